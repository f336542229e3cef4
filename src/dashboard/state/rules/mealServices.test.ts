/*
 * Checks which warning a meal gets and how the service of a meal is found.
 */
import { getActionCellMealIndicatorStatus, getMealServiceFromMealId } from './mealServices';

// Being in transit does not hide the warning; a past day or a finished delivery does.
test.each([
  ['sold out', false, 'In Transit', 'sold_out', 'soldOut'],
  ['limited', false, undefined, 'limited', 'limitedSupply'],
  ['available', false, undefined, 'available', undefined],
  ['sold out, of an earlier day', true, undefined, 'sold_out', undefined],
  ['limited, but delivered', false, 'Delivered', 'limited', undefined],
])('a meal that is %s', (_state, isPast, dashboardStatus, availability, indicator) => {
  expect(getActionCellMealIndicatorStatus(isPast, dashboardStatus, availability)).toBe(indicator);
});

test('the service that holds a meal', () => {
  const mealsServices = [{}, { mealIds: [7, 8] }];
  // The first service has no meal ids and must be passed over without an error. The result is the
  // very object from the list, not a copy.
  expect(getMealServiceFromMealId({ mealId: 8, mealsServices })).toBe(mealsServices[1]);
  expect(getMealServiceFromMealId({ mealId: 9, mealsServices })).toBeUndefined();
});
