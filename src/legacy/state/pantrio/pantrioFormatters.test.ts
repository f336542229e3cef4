/*
 * Checks how backend answers become records for meals, order lines, grouped company orders and
 * subsidy amounts. The clock is set to one moment before each test, because a meal's flags and the
 * meal that a list opens at depend on the current time. Error reporting is mocked, so a test can
 * look at what was reported.
 */
import { notifySentry } from '@/core/reporting/errorReports';
import { makePantrioItem, makePantrioMealAnswer } from '../testing/pantrioMakers';
import {
  formatMeal,
  formatMealOrder,
  formatMeals,
  formatSubsidyAmountUsed,
  formatUserOrders,
  type CompanyOrderAnswer,
} from './pantrioFormatters';

jest.mock('@/core/reporting/errorReports');

// 13:00 at UTC-7 is 20:00 in UTC. The sample times below are written with the same offset, so they
// can be compared with 13:00 directly.
beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-10T13:00:00-07:00') }));

test("a Sunday's dinner belongs to that Sunday, although it is Monday in UTC", () => {
  // 01:30 UTC on the 16th is 18:30 on the 15th at UTC-7. The 15th is a Sunday, so its week began
  // on Monday the 9th, not on the 16th.
  const meal = formatMeal(makePantrioMealAnswer({ time: '2026-03-16T01:30:00Z' }));
  expect(meal).toMatchObject({ mealDate: '2026-03-15', startOfWeekDate: '2026-03-09', dayOfWeek: 0 });
});

test('a meal carries its flags and its subsidy as a fraction, and holds only plain data', () => {
  const userSubsidyInformation = {
    subsidyType: 'partial_percentage',
    subsidyPct: 75,
    canOrderInMeal: true,
  } as const;
  const meal = formatMeal(makePantrioMealAnswer({ userSubsidyInformation }));
  expect(meal).toMatchObject({ isOpenForOrders: true, isLocked: false, isDelivered: false });
  expect(meal.userSubsidyInformation).toEqual({ ...userSubsidyInformation, subsidyPct: 0.75 });
  // A date object would come back from JSON as text and fail this comparison. A field that is
  // undefined would pass, because toEqual ignores it.
  expect(JSON.parse(JSON.stringify(meal))).toEqual(meal);
});

test('a meal without a subsidy has no such record, and one without a partner an empty one', () => {
  // The overridden keys are in snake case, because they replace fields of the raw answer before
  // formatMeal converts it.
  const answer = { ...(makePantrioMealAnswer() as object), user_subsidy_information: null, vendor: null };
  expect(formatMeal(answer)).not.toHaveProperty('userSubsidyInformation');
  expect(formatMeal(answer).vendor).toEqual({ id: 0, name: '', tags: [] });
});

test('a dish without a price or without tags is left out of its menu and reported', () => {
  // Destructuring removes the price key completely, whereas the tart below keeps its tags key with
  // the value null. Both forms must be caught.
  const { price: _, ...soup } = makePantrioItem({ name: 'Soup' });
  const tart = { ...makePantrioItem({ name: 'Tart' }), tags: null };
  const meal = { ...(makePantrioMealAnswer() as object), items: [makePantrioItem(), soup, tart] };
  expect(formatMeal(meal).items.map(({ name }) => name)).toEqual(['Chicken Pad Thai']);
  // Both dishes are named in one error, in menu order. Jest compares errors by their message, so a
  // new Error object matches here.
  expect(notifySentry).toHaveBeenCalledWith(new Error('Dishes without a price or tags: Soup, Tart'));
});

// It is the 10th at 13:00. A star marks a sample.
test.each([
  ["today's last delivered meal", ['10T12', '10T18', '10T08', '09T12'], ['10T12']],
  ['the next meal, also a locked one', ['11T12', '10T18', '09T12'], ['10T18']],
  ['the next meal that is no sample', ['11T12*', '12T12'], ['12T12']],
  ['the last meal of a past month', ['05T12', '03T12'], ['05T12']],
  ['nothing among samples', ['11T12*'], []],
  ['nothing in an empty list', [], []],
])('a list opens at %s', (_title, times, focused) => {
  // Each title doubles as the meal's name and its time: "11T12*" is cut to "11T12" and becomes
  // 12:00 on March 11. Ids start at 0, so a focused meal with the id 0 is covered too.
  const answer = times.map((mealName, id) => {
    const time = `2026-03-${mealName.slice(0, 5)}:00:00-07:00`;
    // Orders lock 20 hours before the delivery. The meal of the 10th at 18:00 locked on the 9th at
    // 22:00, so it is locked at 13:00, while the one of the 11th at 12:00 stays open until the
    // 10th at 16:00.
    const lockTime = new Date(Date.parse(time) - 20 * 3_600_000).toISOString();
    return makePantrioMealAnswer({ id, isSample: mealName.endsWith('*'), lockTime, mealName, time });
  });
  const meals = formatMeals(answer);
  // The times are not in chronological order, and the formatted list must keep them as they came.
  // Only the search for the focus looks at the time.
  expect(meals.map(({ mealName }) => mealName)).toEqual(times);
  expect(meals.filter((meal) => meal.focused).map(({ mealName }) => mealName)).toEqual(focused);
});

test('an order line keeps only what a save sends back', () => {
  const line = { id: 9, item_id: 1, meal_id: 12, names_on_boxes: ['Ann'], quantity: 1, user_id: 57 };
  // toStrictEqual also fails on a key whose value is undefined, so this proves that a line without
  // labels gets no boxDisplayLabels key.
  expect(formatMealOrder([line])).toStrictEqual([
    { itemId: 1, mealId: 12, namesOnBoxes: ['Ann'], quantity: 1, userId: 57 },
  ]);
});

test("the week's orders are grouped by their own day, meal type, location and partner, the earliest first", () => {
  const order = (itemName: string, fields: Partial<CompanyOrderAnswer> = {}) => ({
    cpName: 'Lotus',
    itemName,
    locationName: 'Harbor',
    mealTime: '2026-03-10T19:00:00Z',
    mealType: 'Lunch',
    pickupCodes: ['A 1'],
    quantity: 1,
    timezone: 'America/Los_Angeles',
    ...fields,
  });
  // The late bowl is first in the input, but 06:30 UTC on the 11th is 23:30 on the 10th in Los
  // Angeles. It therefore shares the day with the lunches and comes after them. Rice joins Curry
  // under Lotus, although other orders stand between them.
  const days = formatUserOrders([
    order('Late bowl', { mealTime: '2026-03-11T06:30:00Z', mealType: 'Dinner' }),
    order('Curry'),
    order('Taco', { cpName: 'Casa' }),
    order('Salad', { locationName: 'Canal' }),
    order('Rice'),
  ]);
  // The expected items have no pickupCodesAvailableTimestamp. The formatter sets that key to
  // undefined here, which toEqual accepts.
  const vendor = (cpName: string, ...names: string[]) => ({
    cpName,
    items: names.map((itemName) => ({
      itemName,
      pickupCodes: ['A 1'],
      quantity: 1,
      timezone: 'America/Los_Angeles',
    })),
  });
  expect(days).toEqual({
    '2026-03-10': {
      Lunch: {
        locations: [
          { locationName: 'Harbor', vendors: [vendor('Lotus', 'Curry', 'Rice'), vendor('Casa', 'Taco')] },
          { locationName: 'Canal', vendors: [vendor('Lotus', 'Salad')] },
        ],
      },
      Dinner: { locations: [{ locationName: 'Harbor', vendors: [vendor('Lotus', 'Late bowl')] }] },
    },
  });
  // toEqual ignores the order of keys, so the order of the meal types needs its own check.
  expect(Object.keys(days['2026-03-10']!)).toEqual(['Lunch', 'Dinner']);
});

test.each([
  [{ lowestLevelSubsidyRuleAmount: 1500, remainingOrderableAmount: 400, userBuyIn: 300 }, 1800, 400],
  [{ lowestLevelSubsidyRuleAmount: 1500 }, 1500, 0],
  [{}, 0, 0],
])('the subsidy %j amounts to %d, of which %d are left', (answer, subsidyAmount, subsidyRemaining) => {
  // In the first row, 1500 from the rule and 300 of buy-in make 1800. The remaining 400 is passed
  // on as it came and not calculated from the other two.
  expect(formatSubsidyAmountUsed(answer)).toMatchObject({ subsidyAmount, subsidyRemaining });
});
