/*
 * Checks the description of an eaten meal, the key of a meal service and the choice of the menu
 * that is shown first.
 */
import { makeDish, makeOrder } from '../testing/dishes';
import { generateMealService, getDefaultProductType, getMealServiceKey } from './mealServiceKey';

test('a meal eaten late belongs to its own local day', () => {
  // 06:30 UTC on 7 May is 23:30 on 6 May in Los Angeles. The date is therefore a day earlier than
  // the one in the meal time, which itself is passed on unchanged.
  const eatenMeal = {
    addressTimezone: 'America/Los_Angeles',
    deliveryAddressId: 12,
    isPantrio: false,
    meal: 7,
    mealTime: '2024-05-07T06:30:00Z',
    mealType: 'Dinner',
  };
  expect(generateMealService(eatenMeal)).toEqual({
    date: '2024-05-06',
    id: null,
    index: 0,
    locationId: 12,
    mealIds: [7],
    mealType: 'Dinner',
    productType: 'refectra',
    time: '2024-05-07T06:30:00Z',
    timezone: 'America/Los_Angeles',
  });
  expect(generateMealService({})).toEqual({});
});

test('the key tells services of the same meal type apart by their time', () => {
  expect(getMealServiceKey({ locationId: 12, mealType: 'Lunch', time: '2024-05-06T19:00:00Z' })).toBe(
    '12_Lunch_2024-05-06T19:00:00Z',
  );
});

const pantrio = [makeDish({ mealId: 7 })];

// Each record is spread over the defaults, so its items replace the Pantrio menu altogether. An
// empty Refectra list is still a menu and wins. With only one kind of menu the default view,
// Refectra, is not consulted.
test.each<[string, Parameters<typeof getDefaultProductType>[0], string | undefined]>([
  ['an order in the Pantrio menu', { hasBothRFAndPT: true, userOrders: [makeOrder(1)] }, 'pantrio'],
  ['an order elsewhere', { hasBothRFAndPT: true, userOrders: [makeOrder(1, { meal: 8 })] }, 'refectra'],
  ['only one kind of menu', { hasBothRFAndPT: false }, 'pantrio'],
  ['an empty Refectra menu', { items: { refectra: [] } }, 'refectra'],
  ['no menu', { items: {} }, undefined],
])('with %s', (_case, record, shownFirst) => {
  expect(getDefaultProductType({ items: { pantrio }, defaultProductView: 'refectra', ...record })).toBe(
    shownFirst,
  );
});
