import { calendarPage, type DishPage, mealDetailsPage } from '@/dashboard/common/dishPage';
import { setCalendarFilters, updateOrderLocally } from '@/dashboard/data/calendar/calendarActions';
import type { CalendarFilters } from '@/dashboard/data/calendar/calendarSlice';
import { type CommonFilters, setCommonFilters } from '@/dashboard/data/calendar/commonFiltersSlice';
import { setActiveProductType, setMealDetailsFilter } from '@/dashboard/data/meal_details/mealDetailsSlice';
import type { MenuItem, UserCompanyInfo, UserSubsidyInformation } from '@/dashboard/state/records';
import { loadMetatags } from '@/dashboard/state/tags/metaTagsSlice';
import { makeDish, makeLocation, makeOrder } from '@/dashboard/state/testing/dishes';
import { makePages, makeService } from '../testing/pages';
import { selectMenuItemFilter } from './menuItemFilters';

const [ENTREE, NUTS, VEGAN] = [15, 201, 365];
const PAST_DAY = '2024-05-06';

const dish = (name: string, fields: Partial<MenuItem> = {}) =>
  makeDish({ id: fields.id ?? name.length, name, ...fields });

const bowl = dish('Bowl', { tags: [ENTREE, VEGAN], targetCuisineTag: 40 });
const stew = dish('Nut stew', {
  price: { base: 0, effective: 2100, priceWithServiceFees: 0 },
  tags: [ENTREE, NUTS],
});
const cookie = dish('Cookie', {
  itemAvailability: 'sold_out',
  tags: [VEGAN],
  vendor: { id: 12, name: 'Green Fig' },
});
const buffet = dish('Buffet dish', { itemAvailability: undefined, productType: 'refectra', tags: [] });
const items = [bowl, stew, cookie, buffet];
const everything = 'Bowl, Nut stew, Cookie, Buffet dish';

function open({
  common = {},
  menu = items,
  ordered = [],
  profile = {},
  quickFilter = { type: null, value: 'All' },
  subsidy,
}: {
  common?: Partial<CommonFilters>;
  menu?: MenuItem[];
  ordered?: MenuItem[];
  profile?: Partial<UserCompanyInfo>;
  quickFilter?: CalendarFilters['quickFilter'];
  subsidy?: UserSubsidyInformation;
}) {
  const orders = ordered.map(({ id }) => makeOrder(1, { item: id }));
  const store = makePages({ orders, profile, service: makeService({ items: menu, subsidy }) });
  const tags = {
    allergen: { [NUTS]: { id: NUTS, name: 'Nuts' } },
    cuisine: {},
    dietary: { [VEGAN]: { id: VEGAN, name: 'Vegan' } },
  };
  store.dispatch(loadMetatags.fulfilled(tags, ''));
  store.dispatch(setCommonFilters(common));
  store.dispatch(setCalendarFilters({ quickFilter }));
  store.dispatch(setActiveProductType('pantrio'));
  store.dispatch(setMealDetailsFilter(['quickFilter', quickFilter]));
  const list = (page: DishPage) =>
    selectMenuItemFilter(
      store.getState(),
      page,
    )({ items: menu })
      .map(({ name }) => name)
      .join(', ');
  return {
    onCalendar: () => list(calendarPage),
    onMealDetails: () => list(mealDetailsPage),
    store,
  };
}

const availableOnly = { profile: { dashFilterAvailableItemsOnly: true } };
const affordableOnly = { common: { itemsICanAfford: true } };
const guestWithoutBudget = {
  menu: items.map((item) => ({ ...item, location: makeLocation({ isGuest: true }) })),
  profile: { ...availableOnly.profile, guestSubsidyType: 'unsubsidized' },
};
const delivered = items.map((item) => ({ ...item, isDelivered: true }));
const atOwnCompany = items.map((item) => ({ ...item, location: makeLocation({ isCompanyAdmin: true }) }));

test.each<[string, Parameters<typeof open>[0], string]>([
  ['no filter', {}, everything],
  ['entrees', { common: { itemCategory: 'Entree' } }, 'Bowl, Nut stew'],
  ['sides, which is all the rest', { common: { itemCategory: 'Sides' } }, 'Cookie, Buffet dish'],
  ['an allergen', { common: { allergen: [NUTS] } }, 'Bowl, Cookie, Buffet dish'],
  ['a diet', { common: { dietary: [VEGAN] } }, 'Bowl, Cookie'],
  ['a diet that nobody knows', { common: { dietary: [2] } }, everything],
  ['an allergen that the dictionary lacks', { common: { allergen: [ENTREE] } }, 'Cookie, Buffet dish'],
  ['a cuisine', { quickFilter: { type: 'cuisine', value: 40 } }, 'Bowl'],
  ["a partner's regular menu", { quickFilter: { type: 'cp', value: '12-false' } }, 'Cookie'],
  ["a partner's sample menu", { quickFilter: { type: 'cp', value: '12-true' } }, ''],
  ['what can be ordered', availableOnly, 'Bowl, Nut stew, Buffet dish'],
  ['what a guest without a budget can order', guestWithoutBudget, 'Bowl, Nut stew, Buffet dish'],
  [
    'what could be ordered when the menu was loaded',
    { ...availableOnly, menu: [{ ...cookie, isAvailableWhenFetched: true }] },
    'Cookie',
  ],
  [
    'what was ordered when the menu was loaded, also once it is cancelled',
    { ...availableOnly, menu: [{ ...cookie, isOrderedWhenFetched: true }] },
    'Cookie',
  ],
  [
    'what can be ordered again after a cancellation',
    { ...availableOnly, menu: [{ ...bowl, isAvailableWhenFetched: false }] },
    'Bowl',
  ],
  ['what can be ordered, after delivery', { ...availableOnly, menu: delivered }, everything],
  ['what the subsidy covers', affordableOnly, 'Bowl, Cookie, Buffet dish'],
  [
    'what a percentage covers',
    { ...affordableOnly, subsidy: { subsidyType: 'partial_percentage' } },
    everything,
  ],
  ['what an administrator can afford', { ...affordableOnly, menu: atOwnCompany }, everything],
  ['what was ordered, against every filter', { common: { allergen: [NUTS] }, ordered: [stew] }, everything],
])('both pages filter alike: %s', (_, choice, names) => {
  const page = open(choice);
  expect([page.onCalendar(), page.onMealDetails()]).toEqual([names, names]);
});

test('a past day switches off the filters of its own page only', () => {
  const page = open({ common: { allergen: [NUTS] } });
  page.store.dispatch(setCalendarFilters({ date: PAST_DAY }));
  expect([page.onCalendar(), page.onMealDetails()]).toEqual([everything, 'Bowl, Cookie, Buffet dish']);
});

test('the meal details page filters nothing after the delivery', () => {
  const page = open(availableOnly);
  page.store.dispatch(setActiveProductType('refectra'));
  expect(page.onMealDetails()).toBe(everything);
});

test('the filter function stays the same when an order changes nothing that it reads', () => {
  const { store } = open({ common: { dietary: [VEGAN] }, ordered: [bowl] });
  const before = selectMenuItemFilter(store.getState(), calendarPage);
  store.dispatch(updateOrderLocally({ item: null, orders: [makeOrder(3, { item: bowl.id })] }));
  expect(selectMenuItemFilter(store.getState(), calendarPage)).toBe(before);
  store.dispatch(updateOrderLocally({ item: null, orders: [] }));
  expect(selectMenuItemFilter(store.getState(), calendarPage)).not.toBe(before);
});
