import { timeZoneAwareTime } from '@/core/values/dates';
import { calendarPage } from '@/dashboard/common/dishPage';
import { updateOrderLocally } from '@/dashboard/data/calendar/calendarActions';
import { setLmoBannerVisibility, setSelectedView } from '@/dashboard/state/overlays/lmoBannerSlice';
import type { MenuItem, UserSubsidyInformation } from '@/dashboard/state/records';
import { getMealServiceKey } from '@/dashboard/state/rules/mealServiceKey';
import { loadMetatags } from '@/dashboard/state/tags/metaTagsSlice';
import { makeDish, makeOrder } from '@/dashboard/state/testing/dishes';
import { makePages, makeService } from '../testing/pages';
import {
  getMenuItemPillState,
  getOrderByTime,
  selectIsLocked,
  selectIsRecommended,
  selectShowRatings,
} from './menuItemRules';

const SECONDS = 1000;
const DAY = 86_400 * SECONDS;
const NOON = Date.parse('2024-05-06T19:00:00Z');

beforeEach(() => jest.useFakeTimers({ now: NOON - 3 * DAY }));

const lockedIn = (milliseconds: number): Partial<MenuItem> => ({
  normalLockTime: timeZoneAwareTime({ time: Date.now() + milliseconds, timezone: 'America/Los_Angeles' }),
});

test.each([
  ['a day away, the date itself', DAY, { hours: 0, minutes: 0, orderByTime: '05/04, 12:00 PM' }],
  ['a minute less, the time left', DAY - 60 * SECONDS, { hours: 23, minutes: 59, orderByTime: null }],
])('a deadline shows, %s', (_, distance, shown) => {
  expect(getOrderByTime(makeDish(lockedIn(distance)))).toEqual(shown);
});

test('same-day ordering has its own deadline only where it is offered', () => {
  const dish = { ...lockedIn(3 * 3600 * SECONDS), isSdo: true, sdoLockTime: '2024-05-04T00:00:00Z' };
  expect(getOrderByTime(makeDish(dish)).hours).toBe(3);
  expect(getOrderByTime(makeDish({ ...dish, isSdoEnabled: true })).hours).toBe(5);
});

const soon = () => lockedIn(3600 * SECONDS);
const over = () => lockedIn(-60 * SECONDS);

test.each<[string, () => Partial<MenuItem>, boolean, string]>([
  ['an open dish', soon, false, 'showEndsInPill'],
  [
    'a scarce dish',
    () => ({ ...soon(), itemAvailability: 'limited' }),
    true,
    'showEndsInPill showItemAvailabilityPill',
  ],
  [
    'a dish that is gone',
    () => ({ ...soon(), itemAvailability: 'sold_out' }),
    true,
    'showItemAvailabilityPill',
  ],
  [
    'a full location',
    () => ({ ...soon(), itemAvailability: 'at_location_capacity' }),
    false,
    'showItemAvailabilityPill',
  ],
  [
    'last-minute boxes',
    () => ({ ...over(), isOpenForLastMinOrders: true }),
    true,
    'showLastMinuteItemsLeftPill',
  ],
  ['an ordered dish after its deadline', over, true, 'showCpLevelStatus'],
  ['another one', over, false, ''],
  [
    'a delivered order',
    () => ({ ...over(), isDelivered: true, isOrderedWhenFetched: true }),
    true,
    'isDelivered',
  ],
  [
    'a delivered meal without an order',
    () => ({ ...over(), isDelivered: true, itemAvailability: 'sold_out' }),
    false,
    '',
  ],
  ['an order of another day', () => ({ ...over(), time: '2024-05-01T19:00:00Z' }), true, ''],
])('%s', (_, getFields, hasOrders, shown) => {
  const item = makeDish(getFields());
  const state = getMenuItemPillState({ hasOrders, isPantrio: true, item, orderByTime: getOrderByTime(item) });
  const flags = Object.entries(state).filter(
    ([name, value]) => value === true && name !== 'isOpenForLastMinOrders',
  );
  expect(
    flags
      .map(([name]) => name)
      .toSorted()
      .join(' '),
  ).toBe(shown);
});

function open(
  item: MenuItem,
  { orders = 0, subsidy }: { orders?: number; subsidy?: UserSubsidyInformation } = {},
) {
  const store = makePages({ service: makeService({ items: [item], subsidy }) });
  store.dispatch(updateOrderLocally({ item: null, orders: orders ? [makeOrder(orders)] : [] }));
  return store;
}

test.each<[string, boolean, Partial<MenuItem>, Parameters<typeof open>[1]]>([
  ['can be ordered', false, {}, {}],
  ['is locked with its meal', true, { isLocked: true }, { orders: 1 }],
  ['costs more than is left', true, {}, { subsidy: { remainingOrderableAmount: 1199 } }],
  [
    'costs more than is left, but is ordered',
    false,
    {},
    { orders: 1, subsidy: { remainingOrderableAmount: 0 } },
  ],
  ['was eaten', false, { isDelivered: true, isLocked: true }, {}],
])('a dish that %s is locked: %s', (_, isLocked, fields, given) => {
  const item = makeDish(fields);
  const state = open(item, given).getState();
  expect(selectIsLocked(state, calendarPage, item, { isPantrio: true })).toBe(isLocked);
});

test('while last-minute boxes are left, their banner decides between ordering and rating', () => {
  const item = makeDish({ isDelivered: true });
  const store = open(item);
  const key = getMealServiceKey({ ...item, locationId: 12 });
  const isRated = (isPantrio: boolean) => selectShowRatings(store.getState(), item, { isPantrio });
  expect(isRated(true)).toBe(true);
  store.dispatch(setLmoBannerVisibility({ key, value: true }));
  expect([isRated(true), isRated(false)]).toEqual([false, true]);
  store.dispatch(setSelectedView({ key, value: 'rating' }));
  expect(isRated(true)).toBe(true);
});

test('all of the best dishes are recommended, but none without a score or with what the user avoids', () => {
  const NUTS = 201;
  const dishes = [0.8, 0.8, 0.4].map((recommendationScore, id) => makeDish({ id, recommendationScore }));
  const withNuts = { ...dishes[0]!, tags: [...dishes[0]!.tags, NUTS] };
  const recommendationMap = { entree: { 0: 0.8, 1: 0.8, 2: 0.4 }, sides: {} };
  const store = makePages({
    profile: { dietaryAllergenInfo: [{ id: NUTS, name: 'Nuts', category: 13 }] },
    service: makeService({ recommendationMap }),
  });
  const allergen = { [NUTS]: { id: NUTS, name: 'Nuts' } };
  store.dispatch(loadMetatags.fulfilled({ allergen, cuisine: {}, dietary: {} }, ''));
  const isRecommended = (item: MenuItem) => selectIsRecommended(store.getState(), calendarPage, item);
  expect([...dishes, withNuts, makeDish()].map(isRecommended)).toEqual([true, true, false, false, false]);
});
