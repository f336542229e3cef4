import type { ItemAvailability, MenuItem, OrderTotal } from '../records';
import { makeDish, makeLocation, makeOrder } from '../testing/dishes';
import {
  canOrderMoreOfMealItem,
  getGuestRemainingBudget,
  getItemOrderedQuantityFromUserOrdersByMeal,
  getItemsUserCanStillOrder,
  getLastMinuteQuantityLeft,
  isIncrementButtonDisabled,
  isItemAvailableForOrder,
  isItemAvailableToOrder,
  isMenuItemLocked,
} from './availability';
import { updateMealItemOrderQuantity } from './orderLines';

const costing = (effective: number) =>
  makeDish({ price: { base: effective, effective, priceWithServiceFees: effective } });

test.each<[string, Partial<MenuItem>, boolean, boolean]>([
  ['open', {}, true, false],
  ['locked', { isLocked: true }, false, true],
  ['locked, but delivered', { isLocked: true, isDelivered: true }, false, false],
  ['over', { isAfterMealAndOrderingClosed: true }, false, false],
  ['sold out', { itemAvailability: 'sold_out' }, false, false],
  ['of unknown stock', { itemAvailability: undefined }, false, false],
  ['Refectra, whatever its stock', { productType: 'refectra', itemAvailability: 'sold_out' }, true, false],
  ['Refectra, delivered', { productType: 'refectra', isDelivered: true }, false, false],
])('a dish that is %s', (_state, fields, isAvailable, isLocked) => {
  const dish = makeDish(fields);
  expect(isItemAvailableForOrder(dish)).toBe(isAvailable);
  expect(isMenuItemLocked(dish)).toBe(isLocked);
});

test.each([
  ['no line', undefined, 3],
  ['two units added', makeOrder(3, { originalQuantity: 1 }), 1],
  ['more added than there were', makeOrder(5, { originalQuantity: 1 }), 0],
  ['all of a new line added', makeOrder(2, { originalQuantity: 0 }), 1],
  ['nothing saved in this view', makeOrder(5), 3],
  ['units given back', makeOrder(1, { originalQuantity: 2 }), 3],
])('last-minute stock of 3 with %s', (_state, itemOrder, left) => {
  expect(getLastMinuteQuantityLeft({ itemOrder, lastMinuteQuantityAvailable: 3 })).toBe(left);
});

const unsubsidizedGuest = { isGuest: true, guestSubsidyType: 'unsubsidized' };
const soldOutLastMinute = { isOpenForLastMinOrders: true };

test.each<[string, Omit<Parameters<typeof canOrderMoreOfMealItem>[0], 'item'>, number, boolean]>([
  ['a full subsidy that just covers it', { subsidyType: 'full', remainingOrderableAmount: 1200 }, 1200, true],
  ['a full subsidy one cent short', { subsidyType: 'full', remainingOrderableAmount: 1200 }, 1201, false],
  ['an administrator', { subsidyType: 'full', isUserCompanyAdmin: true }, 1201, true],
  ['a partial subsidy', { subsidyType: 'partial_dollar', remainingOrderableAmount: 0 }, 1200, true],
  ['no subsidy', {}, 1200, true],
  ['no last-minute stock', { ...soldOutLastMinute, isUserCompanyAdmin: true }, 1200, false],
  ['a guest with just enough', { ...unsubsidizedGuest, guestRemainingBudget: 500 }, 500, true],
  ['a guest one cent short', { ...unsubsidizedGuest, guestRemainingBudget: 500 }, 501, false],
  ['a guest who used up all', { ...unsubsidizedGuest, guestRemainingBudget: 0 }, 500, false],
  ['a guest who overspent', { ...unsubsidizedGuest, guestRemainingBudget: -200 }, 500, false],
  ['a guest of unknown budget', { ...unsubsidizedGuest, subsidyType: 'none' }, 500, true],
  [
    'a guest, whom the last-minute stock does not stop',
    { ...unsubsidizedGuest, ...soldOutLastMinute, guestRemainingBudget: 500 },
    500,
    true,
  ],
])('one more with %s', (_who, record, price, isAllowed) => {
  expect(canOrderMoreOfMealItem({ ...record, item: costing(price) })).toBe(isAllowed);
});

test.each<[string, ItemAvailability, number, boolean, boolean]>([
  ['sold out and lowered from 2 to 1', 'sold_out', 1, true, false],
  ['sold out and back at 2', 'sold_out', 2, true, true],
  ['available', 'available', 2, true, false],
  ['in a meal in which the user may not order', 'available', 1, false, true],
])(
  'the increase button of a dish that is %s',
  (_state, itemAvailability, quantity, canOrderInMeal, isDisabled) => {
    expect(
      isIncrementButtonDisabled({
        canMoreBeOrdered: true,
        canOrderInMeal,
        item: { itemAvailability },
        itemOrder: makeOrder(quantity),
        originalItemOrder: makeOrder(2),
      }),
    ).toBe(isDisabled);
  },
);

describe('when the menu arrives', () => {
  const fullSubsidy = { subsidyType: 'full', canOrderInMeal: true, remainingOrderableAmount: 100 } as const;
  const guestLocation = makeLocation({ isGuest: true });

  test.each<[string, Partial<MenuItem>, Parameters<typeof isItemAvailableToOrder>[1], boolean]>([
    ['too dear, but nothing ordered', {}, {}, true],
    ['too dear, and the user holds one', {}, { userOrders: [makeOrder(1)] }, false],
    ['the same dish ordered in another meal', {}, { userOrders: [makeOrder(1, { meal: 8 })] }, true],
    ['locked', { isLocked: true }, {}, false],
    ['sold out', { itemAvailability: 'sold_out' }, {}, false],
    ['within the guest budget', { location: guestLocation }, { guestRemainingBudget: 1200 }, true],
    ['beyond the guest budget', { location: guestLocation }, { guestRemainingBudget: 1199 }, false],
    [
      'beyond a guest budget that is used up',
      { location: guestLocation },
      { guestRemainingBudget: 0 },
      false,
    ],
    ['for a guest without a budget', { location: guestLocation }, {}, true],
  ])('a dish that is %s', (_state, fields, record, isAvailable) => {
    expect(
      isItemAvailableToOrder(makeDish(fields), {
        guestSubsidyType: 'unsubsidized',
        originalUserOrders: record.userOrders,
        userSubsidyInformation: fullSubsidy,
        ...record,
      }),
    ).toBe(isAvailable);
  });

  test('without its location a dish cannot be ordered', () => {
    const dish = { ...makeDish(), location: undefined };
    expect(isItemAvailableToOrder(dish, { userSubsidyInformation: fullSubsidy })).toBe(false);
  });
});

test('what the rest of the subsidy still covers', () => {
  const mealItems = [costing(800), costing(801)];
  expect(
    getItemsUserCanStillOrder({ mealItems, remainingOrderableAmount: 800, subsidyType: 'full' }),
  ).toEqual([mealItems[0]]);
});

describe('the rest of a guest budget', () => {
  const mealTypeTotal = { num_items: 2, subtotal: 1700, items: [] };
  const day = { subtotal: 1700, subsidy: 0, meal_types: { Dinner: mealTypeTotal } };
  const orderTotal: OrderTotal = {
    companies: [{ id: 3, name: 'Acme', subtotal: 1700, subsidy: 0, days: { '2024-05-06': day } }],
  };
  const query = {
    companies: [
      {
        companyId: 3,
        guestMealServiceLimits: [
          { mealType: null, maxBudgetCents: 900 },
          { mealType: 'dinner', maxBudgetCents: 1500 },
          { mealType: 'Breakfast', maxBudgetCents: 0 },
        ],
      },
    ],
    companyId: 3,
    mealType: 'Dinner',
    orderTotal,
    // Already the next day in UTC.
    time: '2024-05-07T02:30:00Z',
    timezone: 'America/Los_Angeles',
  };

  test.each<[string, Partial<Parameters<typeof getGuestRemainingBudget>[0]>, number | undefined]>([
    ['an evening counts on its own local day', {}, -200],
    [
      'the meal details tell what was spent',
      { isMealDetailsPage: true, orderTotal: { total_this_service: 0 } },
      1500,
    ],
    ['nothing ordered on that day', { time: '2024-05-08T02:30:00Z' }, 1500],
    ['no limit for the meal type', { mealType: 'Lunch' }, undefined],
    ['a limit of 0, which is none', { mealType: 'Breakfast' }, undefined],
    ['no order total', { orderTotal: null }, 1500],
  ])('%s', (_case, fields, left) => {
    expect(getGuestRemainingBudget({ ...query, ...fields })).toBe(left);
  });
});

test.each([
  [4, ['A', 'B', 'A', 'A']],
  [2, ['A', 'B']],
  [1, ['A']],
  [0, []],
])('a line for A and B changed to %i boxes', (newQuantity, names) => {
  const currentItemOrder = makeOrder(2, { names: ['A', 'B'], originalQuantity: 2 });
  expect(updateMealItemOrderQuantity({ currentItemOrder, nameOnBox: 'A', newQuantity })).toEqual({
    ...currentItemOrder,
    names,
    quantity: newQuantity,
  });
});

test('units ordered of one meal', () => {
  const lines = [makeOrder(2), makeOrder(1, { item: 813 }), makeOrder(4, { meal: 8 })];
  expect(getItemOrderedQuantityFromUserOrdersByMeal(lines, 7)).toBe(3);
});
