import type { OrderTotalCompany, OrderTotalDay, OrderTotalMealType } from '@/dashboard/state/records';
import { getTotalsOwed, pruneOrderTotal } from './orderTotals';

const DAY = '2024-05-06';
const meal = (num_items: number): OrderTotalMealType => ({
  items: [],
  num_items,
  subtotal: 1200 * num_items,
});
const day = (fields: Partial<OrderTotalDay> = {}): OrderTotalDay => ({
  meal_types: { Lunch: meal(1) },
  subsidy: 0,
  subtotal: 0,
  ...fields,
});
const company = (fields: Partial<OrderTotalCompany> = {}): OrderTotalCompany => ({
  days: { [DAY]: day() },
  id: 3,
  name: 'Acme',
  subsidy: 0,
  subtotal: 0,
  ...fields,
});

test.each([
  ['nothing loaded', undefined, [0, false, 0, false]],
  [
    'a charge of 0, which is told as well',
    [company({ days: { [DAY]: day({ daily_user_charge: 0 }) } })],
    [0, true, 0, false],
  ],
  ['no charge', [company()], [0, false, 0, false]],
  [
    'days of two companies',
    [
      company({
        days: { [DAY]: day({ daily_user_charge: 750 }), '2024-05-07': day({ daily_user_charge: 50 }) },
      }),
      company({ days: { [DAY]: day({ daily_user_charge: 200 }) } }),
    ],
    [1000, true, 0, false],
  ],
  [
    'weeks of two companies',
    [company({ weekly_user_charge: 500 }), company({ weekly_user_charge: 700 })],
    [0, false, 1200, true],
  ],
  [
    'a day here and a week there',
    [company({ days: { [DAY]: day({ daily_user_charge: 300 }) } }), company({ weekly_user_charge: 0 })],
    [300, true, 0, true],
  ],
])('what is owed for %s', (_, companies, owed) => {
  const { dailyOwed, hasDailySubsidy, hasWeeklySubsidy, weeklyOwed } = getTotalsOwed({ companies });
  expect([dailyOwed, hasDailySubsidy, weeklyOwed, hasWeeklySubsidy]).toEqual(owed);
});

test('the summary drops meal types without orders, and then empty days and companies', () => {
  const emptyDay = day({ meal_types: { Dinner: meal(0) } });
  const companies = [
    company({
      days: { [DAY]: day({ meal_types: { Dinner: meal(0), Lunch: meal(2) } }), '2024-05-07': emptyDay },
    }),
    company({ days: { [DAY]: emptyDay }, id: 4 }),
  ];
  expect(pruneOrderTotal({ companies })).toEqual({
    companies: [company({ days: { [DAY]: day({ meal_types: { Lunch: meal(2) } }) } })],
  });
});
