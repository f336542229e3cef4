import type { PantrioSubsidyRule } from '../../state/pantrio/pantrioRecords';
import {
  calculateOrderTotalWithoutTransactionFee,
  calculateSubsidizedMealItemPrice,
  canOrderMoreOfMealItem,
  getBuyInPrice,
  getItemPrices,
  getItemsFullyCoveredBySubsidy,
  getItemsUserCanStillOrder,
  getMealItemPrice,
  getPriceVisibility,
  sortMealItemsByPrice,
} from './itemPricing';

type Rule = Partial<PantrioSubsidyRule> | null;

const dish = (id: number, name: string, effective: number, priceWithServiceFees: number) => ({
  id,
  lastMinuteQuantityAvailable: 1,
  name,
  price: { base: effective - 100, effective, priceWithServiceFees },
});
const [bowl, salad, soup] = [
  dish(1, 'bowl', 1000, 1150),
  dish(2, 'Salad', 1000, 1100),
  dish(3, 'Soup', 450, 500),
];
const full: Rule = { subsidyType: 'full' };
const percent = (subsidyPct: number): Rule => ({ subsidyPct, subsidyType: 'partial_percentage' });
const dollars: Rule = { subsidyPct: 1, subsidyType: 'partial_dollar' };

test.each<[Rule, number | null, number, number, boolean]>([
  [full, 1000, 1000, 0, true],
  [full, 999, 1000, 0, false],
  [{ subsidyType: 'none' }, 2000, 1150, 1150, true],
  [null, 2000, 1150, 1150, true],
  [percent(0.25), 2000, 1150, 862, true],
  [percent(0.25), 200, 1150, 950, true],
  [percent(0.25), 0, 1150, 1150, true],
  [percent(0.25), null, 1150, 1150, true],
  [dollars, 300, 1150, 850, true],
  [dollars, 2000, 1150, 0, true],
])('%j with %p left: %i counts, the user pays %i, may add: %p', (subsidyRule, left, counts, pays, mayAdd) => {
  const record = { item: bowl, mealItem: bowl, subsidyAmountRemaining: left, subsidyRule };
  expect(getMealItemPrice(record)).toBe(counts);
  expect(calculateSubsidizedMealItemPrice(record)).toBe(pays);
  expect(canOrderMoreOfMealItem(record)).toBe(mayAdd);
});

test.each([
  [bowl, 0.25, true, 750],
  [soup, 0.07, false, 464],
])('the subsidised price follows the location and rounds down (%#)', (item, share, isLoaded, pays) => {
  const subsidy = { subsidyAmountRemaining: 2000, subsidyRule: percent(share) };
  expect(calculateSubsidizedMealItemPrice({ ...subsidy, item, pantrioShowPricesFullyLoaded: isLoaded })).toBe(
    pays,
  );
});

test.each([
  [2, 2, 1, true],
  [3, 2, 1, false],
  [undefined, 2, 0, true],
  [undefined, undefined, 0, true],
  [1, undefined, 2, true],
  [2, undefined, 2, false],
])(
  'last minute, %p edited, %p saved, %i in stock: an administrator may add: %p',
  (edited, saved, stock, mayAdd) => {
    const [itemOrder, originalItemOrder] = [edited, saved].map((quantity) =>
      quantity ? { quantity } : undefined,
    );
    expect(
      canOrderMoreOfMealItem({
        isOpenForLastMinOrders: true,
        isUserCompanyAdmin: true,
        itemOrder,
        mealItem: { ...bowl, lastMinuteQuantityAvailable: stock },
        originalItemOrder,
        subsidyAmountRemaining: 0,
        subsidyRule: full,
      }),
    ).toBe(mayAdd);
  },
);

test.each([
  [300, true, '$3.00'],
  [2000, true, '$11.50'],
  [0, true, 'Free'],
  [-1, true, '$11.50'],
  [NaN, true, '$11.50'],
  [300, false, undefined],
])('an open buy-in of %p, may add: %p, reads %p', (totalUserBuyIn, canOrderMore, text) => {
  expect(getBuyInPrice({ basePrice: 1150, canOrderMore, totalUserBuyIn })).toBe(text);
});

test.each([
  [true, 1000, 'Free'],
  [true, 125, '$8.75'],
  [false, 125, 'Free'],
])(
  'for an administrator (%p) with %i cents of a full subsidy left, one more is %s',
  (isAdmin, left, text) => {
    const subsidy = { subsidyRemaining: left, subsidyRule: { ...full, userBuyIn: 300 }, totalUserBuyIn: 300 };
    const record = { ...subsidy, canOrderMore: true, isUserCompanyAdmin: isAdmin, item: bowl };
    expect(getItemPrices(record).buyInPrice).toBe(text);
  },
);

test('an administrator orders free without a buy-in, also while there is no total', () => {
  const subsidy = { subsidyRemaining: undefined, subsidyRule: { ...full, userBuyIn: 0 } };
  const record = { ...subsidy, canOrderMore: true, isUserCompanyAdmin: true, item: bowl };
  expect(getItemPrices({ ...record, totalUserBuyIn: undefined }).buyInPrice).toBe('Free');
});

test.each<[Rule, boolean, boolean, boolean, boolean?]>([
  [full, true, false, false],
  [full, true, true, true, true],
  [{ ...full, userBuyIn: 300 }, true, true, true],
  [{ ...dollars, userBuyIn: 300 }, true, true, false],
  [null, true, true, false],
  [null, false, false, false],
])(
  '%j, open: %p, shows a price: %p, as buy-in: %p',
  (subsidyRule, isOpenForOrders, showPrice, showBuyInPrice, isUserCompanyAdmin = false) => {
    const meal = { isOpenForLastMinOrders: false, isOpenForOrders };
    expect(getPriceVisibility({ isUserCompanyAdmin, meal, subsidyRule })).toEqual({
      showBuyInPrice,
      showPrice,
    });
  },
);

test('each dish is judged by its own edited and saved line', () => {
  const stillToOrder = getItemsUserCanStillOrder({
    inProgressOrder: [1, 2].map((itemId) => ({ itemId, quantity: 1 })),
    isOpenForLastMinOrders: true,
    mealItems: [bowl, salad, soup],
    originalOrder: [{ itemId: 2, quantity: 1 }],
  });
  expect(stillToOrder).toEqual([salad, soup]);
});

test.each<[Rule, number, object[], object[]]>([
  [full, 0, [soup], [bowl, salad, soup]],
  [{ ...dollars, subsidyRemaining: 600 }, 1400, [soup], [bowl, salad, soup]],
  [{ ...percent(0.25), subsidyRemaining: 600 }, 1500, [], [bowl, salad, soup]],
])('total, covered dishes and price order under %j', (subsidyRule, total, covered, sorted) => {
  const inProgressOrder = [1, 99].map((itemId) => ({ itemId, quantity: 2 }));
  const record = { inProgressOrder, items: [soup, salad, bowl], subsidyAmountRemaining: 600, subsidyRule };
  expect(calculateOrderTotalWithoutTransactionFee(record)).toMatchObject({ subtotal: 2000, total });
  expect(getItemsFullyCoveredBySubsidy(record)).toEqual(covered);
  expect(sortMealItemsByPrice({ mealItems: record.items, subsidyRule })).toEqual(sorted);
});
