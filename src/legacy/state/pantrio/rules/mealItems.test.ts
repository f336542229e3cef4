/*
 * Checks the order of a menu, the unavailable state at a full location, the diet and allergen
 * filter, and the lock of a single dish. The menu tests share five dishes whose prices, scores and
 * stock differ, so that each sort rule gives another sequence.
 */
import { ALLERGEN_FREE_BOX_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import { makePantrioItem, makePantrioMeal, makePantrioOrderLine } from '../../testing/pantrioMakers';
import type { PantrioMeal } from '../pantrioRecords';
import { filterMealItems, formatAndSortMealItems, isMenuItemLocked } from './mealItems';

/**
 * The arguments are what the sort rules compare: the base price in cents, the score, which may be
 * null, and the number of last-minute boxes left.
 */
const dish = (
  id: number,
  name: string,
  base: number,
  score: number | null,
  left: number,
  tags: number[] = [],
) =>
  makePantrioItem({
    id,
    name,
    tags,
    lastMinuteQuantityAvailable: left,
    price: { base, effective: 1, priceWithServiceFees: 1 },
    savorix: { score, likeCount: 0, dislikeCount: 0, ratingsCount: 0 },
  });

/**
 * The box has the highest price and score, so only the rule for allergen-free boxes can put it
 * last. Curry, Soup and Ramen share a price, which leaves their order to the score and the name.
 */
const items = [
  dish(1, 'Box', 2000, 99, 3, [ALLERGEN_FREE_BOX_TAG_ID]),
  dish(2, 'Curry', 1000, null, 1),
  dish(3, 'Soup', 1000, 0, 0),
  dish(4, 'Ramen', 1000, 0, 5),
  dish(5, 'Tuna', 1500, 10, 0),
];

const getMenu = (fields: Partial<PantrioMeal>, orderedIds: number[] = []) =>
  formatAndSortMealItems({
    meal: makePantrioMeal({ items, ...fields }),
    order: orderedIds.map((itemId) => makePantrioOrderLine({ itemId })),
  }).items;

// In the first row, Tuna leads with 1500. Ramen and Soup both score 0 and go by name, ahead of
// Curry, which has no score. In the last row, the box follows Curry although it has 3 left against
// 1, but precedes Soup and Tuna, which have none.
test.each<[string, Partial<PantrioMeal>, number[], string]>([
  ['an open menu goes by price, score and name', {}, [], 'Tuna Ramen Soup Curry Box'],
  ['ordered dishes come first', {}, [1, 2], 'Curry Box Tuna Ramen Soup'],
  ['a closed menu goes by name', { isOpenForOrders: false }, [], 'Curry Ramen Soup Tuna Box'],
  [
    'a last-minute menu goes by the boxes left',
    { isOpenForLastMinOrders: true },
    [],
    'Ramen Curry Box Soup Tuna',
  ],
])('%s', (_title, fields, orderedIds, names) => {
  expect(getMenu(fields, orderedIds).map(({ name }) => name)).toEqual(names.split(' '));
});

test.each([
  [false, 'at_location_capacity'],
  [true, 'available'],
])(
  'at a full location with last-minute ordering %s, a dish is "%s"',
  (isOpenForLastMinOrders, availability) => {
    const menu = getMenu({ isOpenForLastMinOrders, mealServiceAvailability: 'at_location_capacity' });
    // The set shrinks to one value only if every dish has the same availability.
    expect(new Set(menu.map(({ itemAvailability }) => itemAvailability))).toEqual(new Set([availability]));
  },
);

test('a dish needs every chosen diet and none of the chosen allergens', () => {
  const filters = { allergenTagIds: [7, 8], dietaryRestrictionTagIds: [1, 2] };
  // The second dish meets both diets but has the allergen 8, and the third lacks diet 2.
  const mealItems = [{ tags: [1, 2, 3] }, { tags: [1, 2, 8] }, { tags: [1] }];
  expect(filterMealItems({ filters, mealItems })).toEqual([{ tags: [1, 2, 3] }]);
});

test.each([
  [{}, false],
  [{ isLockedMeal: true }, true],
  [{ canMoreBeOrdered: false }, true],
  [{ canMoreBeOrdered: false, isOrdered: true }, false],
  [{ isOpenForLastMinOrders: true, isOrdered: true, lastMinuteQuantityAvailable: 0 }, true],
  [{ isOpenForLastMinOrders: true, canMoreBeOrdered: false }, false],
])('a dish with %j is locked: %s', (state, isLocked) => {
  // Each row overrides an open, unordered dish. The last-minute rows show that the boxes left
  // decide there: an ordered dish with 0 left is locked, and an exhausted normal supply doesn't
  // matter.
  const open = {
    canMoreBeOrdered: true,
    isLockedMeal: false,
    isOpenForLastMinOrders: false,
    isOrdered: false,
  };
  expect(isMenuItemLocked({ ...open, ...state })).toBe(isLocked);
});
