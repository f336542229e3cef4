import { catchUpAt } from '@/core/http/catchUp';
import { snakeToCamel } from '@/core/values/keyCase';
import { formatMealServices, formatWeeklyMealServices } from '@/dashboard/data/meals/mealServicesFormatters';
import { formatUserOrders, type UpcomingOrder } from '@/dashboard/data/orders/ordersFormatters';
import { wireLocationEntry, wireMeal, wireService } from '@/dashboard/data/testing/wire';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { formatMeals } from '@/legacy/state/catering/cateringFormatters';
import {
  type CompanyOrderAnswer,
  formatMeal,
  formatUserOrders as formatCompanyOrders,
} from '@/legacy/state/pantrio/pantrioFormatters';
import { makeCateringMeal } from '@/legacy/state/testing/cateringMeals';
import { makePantrioMealAnswer } from '@/legacy/state/testing/pantrioMakers';

jest.mock('@/core/http/catchUp', () => ({ catchUpAt: jest.fn() }));

const DEADLINE = '2099-03-10T16:00:00-07:00';
const NOON = '2099-03-11T12:00:00-07:00';

const order = { mealTime: NOON, pickupCodesAvailableTimestamp: DEADLINE, timezone: 'America/Los_Angeles' };
const assignedLocations = [makeLocation()];

test.each<[string, () => unknown, string[]]>([
  [
    "the day's menus",
    () =>
      formatMealServices({
        assignedLocations,
        companies: [],
        mealServicesResponse: [
          wireLocationEntry(wireService({ meals: [wireMeal({ lock_time: DEADLINE })], time: NOON })),
        ],
        orderTotal: {},
        userOrders: [],
      }),
    [DEADLINE, NOON],
  ],
  [
    "the week's menus",
    () =>
      formatWeeklyMealServices({
        assignedLocations,
        mealServicesResponse: snakeToCamel([
          wireLocationEntry(wireService({ meals: [wireMeal({ lock_time: DEADLINE })], time: NOON })),
        ]),
      }),
    [DEADLINE, NOON],
  ],
  ['the upcoming orders', () => formatUserOrders([order as UpcomingOrder]), [DEADLINE]],
  [
    'the older menus',
    () => formatMeal(makePantrioMealAnswer({ lockTime: DEADLINE, time: NOON })),
    [DEADLINE, NOON],
  ],
  ['the older orders', () => formatCompanyOrders([order as CompanyOrderAnswer]), [DEADLINE]],
  ['the older buffets', () => formatMeals([makeCateringMeal(1, { time: NOON })]), [NOON]],
])('loading %s notes the times at which they change', (_, load, times) => {
  load();
  expect(jest.mocked(catchUpAt).mock.calls.flat()).toEqual(expect.arrayContaining(times));
});
