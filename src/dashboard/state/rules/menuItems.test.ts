/*
 * Checks the rules for the dishes of a menu: warnings, ratings, the match with a taste profile and
 * the order. The later tests load a menu twice: keepPlaces takes the earlier menus first and the
 * new ones second, and changes the new dishes in place. It has to run before sortMenuItems, which
 * sorts by the fields that it carries over.
 */
import type { MenuItem } from '../records';
import { makeDish } from '../testing/dishes';
import {
  getRatingValue,
  itemMatchesTasteProfile,
  keepPlaces,
  shouldShowRoomTemperatureWarning,
  sortMenuItems,
} from './menuItems';

const ENTREE = 15;
const SIDE = 22;
const SALAD = 31;

// The salad has the entree tag as well, so that tag alone does not call for a warning.
test.each([
  ['an entree', [ENTREE, SIDE], true],
  ['a salad entree', [ENTREE, SALAD], false],
  ['a side', [SIDE], false],
])('%s at room temperature needs a warning: %s', (_kind, tags, needsWarning) => {
  expect(shouldShowRoomTemperatureWarning({ tags, isServedAtRoomTemperature: true })).toBe(needsWarning);
});

// Null means no opinion and must not be taken for false, which is a bad rating.
test.each([
  [undefined, 0],
  [{ isPositive: null }, 0],
  [{ isPositive: false }, -1],
  [{ isPositive: true }, 1],
])('the feedback %j rates a dish %i', (userItemFeedback, value) => {
  expect(getRatingValue({ userItemFeedback })).toBe(value);
});

// Category 12 lists needs, and the dish must meet all of them: it has 365, but missing 373 is
// enough to fail. Category 13 lists allergens, and one that it has is enough to fail. An id that
// the dictionary lacks is ignored as a need, yet still excludes the dish as an allergen.
test.each([
  ['nothing', 12, [], true],
  ['a need that it meets', 12, [365], true],
  ['a need that it misses', 12, [365, 373], false],
  ['a need that the dictionary lacks', 12, [999], true],
  ['an allergen that it has', 13, [40], false],
  ['an allergen that it lacks', 13, [41], true],
  ['an allergen that it has and the dictionary lacks', 13, [42], false],
])('a vegan dish with peanuts and sesame for a profile of %s', (_profile, category, ids, isMatch) => {
  const dietary = { 365: { id: 365, name: 'Vegan' }, 373: { id: 373, name: 'Vegetarian' } };
  const allergen = { 40: { id: 40, name: 'Peanuts' }, 41: { id: 41, name: 'Milk' } };
  const profile = ids.map((id) => ({ category, id }));
  expect(itemMatchesTasteProfile({ tags: [ENTREE, 365, 40, 42] }, profile, dietary, allergen)).toBe(isMatch);
});

// Each dish comes before the next one because of a single field. All fields that count less favour the next one.
test('the order of a menu', () => {
  const best: Partial<MenuItem> = {
    tags: [ENTREE],
    isAvailableWhenFetched: true,
    meetsUserDietaryRestrictions: true,
    meetsUserPortioningTier: true,
    recommendationScore: 0.9,
  };
  const fitsNothing = { meetsUserDietaryRestrictions: false, meetsUserPortioningTier: false };
  // Listed in the expected order. The ordered side leads although it has none of the other
  // advantages. An entree that is not available still precedes an available side, and the diet
  // counts more than the portion.
  const menu = [
    makeDish({ name: 'ordered side', tags: [SIDE], isOrderedWhenFetched: true }),
    makeDish({ ...best, name: 'higher score' }),
    makeDish({ ...best, name: 'a, without regard to its case', recommendationScore: 0 }),
    makeDish({ ...best, name: 'B', recommendationScore: 0 }),
    makeDish({ ...best, name: 'fits the diet only', meetsUserPortioningTier: false }),
    makeDish({ ...best, name: 'fits the portion only', meetsUserDietaryRestrictions: false }),
    makeDish({ ...best, ...fitsNothing, name: 'fits nothing' }),
    makeDish({ ...best, name: 'not available', isAvailableWhenFetched: null }),
    makeDish({ ...best, name: 'side', tags: [SIDE] }),
  ];
  const items = [...menu].reverse();
  expect(sortMenuItems({ items }).map(({ name }) => name)).toEqual(menu.map(({ name }) => name));
  // The list was reversed, so this dish stood last. Finding it first shows that the passed array
  // itself is sorted.
  expect(items[0]).toBe(menu[0]);
});

test('a dish without a score is sorted by its name, even beside a dish with a score', () => {
  // The score of 0.9 would put B first, but scores count only when both dishes have one.
  const items = [makeDish({ name: 'B', recommendationScore: 0.9 }), makeDish({ name: 'a' })];
  expect(sortMenuItems({ items }).map(({ name }) => name)).toEqual(['a', 'B']);
});

test('a dish that a buffet sets out in two trays keeps both of its places', () => {
  // Creates new dishes on each call, because keepPlaces changes the loaded ones and the earlier
  // menu must not change with them. Both trays have the id 1, but only tray 11 fits the portion:
  // it goes before Apple, and tray 13 after it by name. If both trays took over the same place,
  // they would end up side by side.
  const load = () => [
    makeDish({ id: 1, itemId: 11, name: 'Pasta', meetsUserPortioningTier: true }),
    makeDish({ id: 2, itemId: 12, name: 'Apple' }),
    makeDish({ id: 1, itemId: 13, name: 'Pasta' }),
  ];
  const loaded = load();
  keepPlaces([load()], [loaded], false);
  expect(sortMenuItems({ items: loaded }).map(({ itemId }) => itemId)).toEqual([11, 12, 13]);
});

// The columns are the case, whether the list shows only available dishes, the fields that all
// three dishes now have, and the expected result for each dish.
test.each<[string, boolean, Partial<MenuItem>, boolean[]]>([
  ['only the first still counts', false, {}, [true, false, false]],
  ['all still count while the list shows nothing else', true, {}, [true, true, true]],
  [
    'none counts once all menus are closed',
    true,
    { isLocked: true, isOpenForOrders: false },
    [false, false, false],
  ],
])(
  'of a dish that an order has made too dear, one that is sold out and one that is closed, %s as available',
  (_, isAvailableOnly, now, areAvailable) => {
    // The fields are spread last, so that the third case can close all three dishes.
    const menu = (fields: Partial<MenuItem>) => [
      makeDish({ id: 1, ...fields }),
      makeDish({ id: 2, itemAvailability: 'sold_out', ...fields }),
      makeDish({ id: 3, isLocked: true, isOpenForOrders: false, ...fields }),
    ];
    // The new load calls no dish available and the earlier one calls all of them so. Each true in
    // the result was therefore carried over.
    const loaded = menu({ ...now, isAvailableWhenFetched: false });
    keepPlaces([menu({ isAvailableWhenFetched: true })], [loaded], isAvailableOnly);
    expect(loaded.map((dish) => dish.isAvailableWhenFetched)).toEqual(areAvailable);
  },
);

test('a sold-out dish whose order was cancelled stays among the available ones, also when somebody else has taken the box', () => {
  const soldOut: Partial<MenuItem> = { isAvailableWhenFetched: false, itemAvailability: 'sold_out' };
  const loaded = [makeDish(soldOut)];
  // The earlier load did not call the dish available either. That it was ordered then is enough to
  // keep it in the list.
  keepPlaces([[makeDish({ ...soldOut, isOrderedWhenFetched: true })]], [loaded], true);
  expect(loaded[0]?.isAvailableWhenFetched).toBe(true);
});
