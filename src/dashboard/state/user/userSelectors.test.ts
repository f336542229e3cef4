/*
 * Runs the user's selectors against states of a real store filled with made profiles. Most rules
 * are rows of one table: a name, a selector, a state and the expected value. Where a row doesn't
 * say otherwise, the makers supply a location with id 12 in company 3. The tests after the table
 * cover the time before the set-up, the identity of results and the subsidies of a day.
 */
import { ORVANE_DOMAIN } from '../constants/menuConstants';
import type { AssignedLocation, UserCompanyInfo } from '../records';
import { makeLocation } from '../testing/dishes';
import { makeCompany, makeUser } from '../testing/makers';
import { makeStore } from '../testing/store';
import type { V3State } from '../v3State';
import * as select from './userSelectors';

/**
 * Leaves the email out when none is given, so that the maker's own one isn't replaced by
 * undefined.
 */
const stateOf = (profile: Partial<UserCompanyInfo>, email?: string) =>
  makeStore({ user: makeUser(profile, email ? { email } : {}) }).getState();

/**
 * Each argument overrides some fields of a default location, and a call without arguments gives a
 * user with no locations.
 */
const at = (...locations: Partial<AssignedLocation>[]) => ({
  assignedLocations: locations.map(makeLocation),
});
/**
 * Guest ordering counts as closed only with all three together; one row adds a single order, and
 * that alone reopens the location.
 */
const closed = { isGuest: true, guestOrderingEnabled: false, upcomingOrderCount: 0 };
const staff = `ann@${ORVANE_DOMAIN}`;
/**
 * The user is an employee at 12 and 13 and a guest at 14, so "All" and a single id can give
 * different answers.
 */
const everywhere = {
  assignedLocations: at({}, { locationId: 13 }, { locationId: 14, isGuest: true }).assignedLocations,
};

// Selectors with further arguments are wrapped, so that each row takes just the state. Some rows
// pin down easily lost details: the administrator's flag and the Pantrio flag must be on the same
// location, the id "12" as text matches no assigned location while the kiosk ratings do accept
// "3", and a user without locations is not closed out.
test.each<[string, (state: V3State) => unknown, V3State, unknown]>([
  [
    'admin anywhere',
    select.selectIsUserCompanyAdminForAnyLocation,
    stateOf(at({}, { isCompanyAdmin: true })),
    true,
  ],
  [
    'admin here',
    (s) => select.selectIsUserCompanyAdminForLocation(s, 12),
    stateOf(at({ isCompanyAdmin: true })),
    true,
  ],
  [
    'admin by an id as text',
    (s) => select.selectIsUserCompanyAdminForLocation(s, '12'),
    stateOf(at({ isCompanyAdmin: true })),
    false,
  ],
  [
    'Pantrio admin, in two places',
    select.selectIsAdminOfPantrioLocation,
    stateOf(at({}, { isCompanyAdmin: true, isPantrioLocation: false })),
    false,
  ],
  ['guest everywhere', select.selectUserIsGuestInAllLocations, stateOf(at({ isGuest: true }, {})), false],
  [
    'closed everywhere',
    select.selectUserLocationsGuestOrderingDisabledForGuest,
    stateOf(at(closed, closed)),
    true,
  ],
  [
    'closed but once',
    select.selectUserLocationsGuestOrderingDisabledForGuest,
    stateOf(at(closed, {})),
    false,
  ],
  [
    'closed without a location',
    select.selectUserLocationsGuestOrderingDisabledForGuest,
    stateOf(at()),
    false,
  ],
  [
    'closed here',
    (s) => select.selectUserLocationGuestOrderingDisabledForGuest(s, 12),
    stateOf(at(closed)),
    true,
  ],
  [
    'closed here, with an order',
    (s) => select.selectUserLocationGuestOrderingDisabledForGuest(s, 12),
    stateOf(at({ ...closed, upcomingOrderCount: 1 })),
    false,
  ],
  [
    'unsubsidised at one of all',
    (s) => select.selectIsGuestUserUnsubsidizedForLocation(s, 'All'),
    stateOf({ ...everywhere, guestSubsidyType: 'unsubsidized' }),
    true,
  ],
  [
    'unsubsidised where an employee',
    (s) => select.selectIsGuestUserUnsubsidizedForLocation(s, 12),
    stateOf({ ...everywhere, guestSubsidyType: 'unsubsidized' }),
    false,
  ],
  [
    'subsidised guest',
    (s) => select.selectIsGuestUserUnsubsidizedForLocation(s, 14),
    stateOf({ ...everywhere, guestSubsidyType: 'company_subsidy' }),
    false,
  ],
  [
    'primary location',
    (s) => select.selectPrimaryLocation(s)?.locationId,
    stateOf(at({ isPrimaryLocation: false }, { locationId: 13 })),
    13,
  ],
  ['company of a location', (s) => select.selectUserCompanyInfoCompanyIdForLocationId(12, s), stateOf({}), 3],
  [
    'company of no location',
    (s) => select.selectUserCompanyInfoCompanyIdForLocationId(99, s),
    stateOf({}),
    null,
  ],
  [
    'kiosk ratings, by an id as text',
    (s) => select.selectIsCompanyKioskRatingsEnabled(s, '3'),
    stateOf({ companies: [makeCompany({ displayKioskRatingsOnAdminClientDashboard: true })] }),
    true,
  ],
  [
    'staff at another company',
    (s) => select.selectIsUserOrvaneUserViewingConsumptionDash(s, 4),
    stateOf({}, staff),
    true,
  ],
  [
    'staff at the own company',
    (s) => select.selectIsUserOrvaneUserViewingConsumptionDash(s, 3),
    stateOf({}, staff),
    false,
  ],
  [
    'view',
    select.selectMenuAndCalendarViewType,
    stateOf({ dash3ViewMenuBy: 'weekly_locations' }),
    { calendarViewType: 'weekly', menusViewType: 'locations' },
  ],
  ['taste profile', select.selectUserTasteProfileIds, stateOf({}), [365]],
])('%s', (_, selector, state, expected) => {
  expect(selector(state)).toEqual(expected);
});

// This store is made without a user. The raw selector shows that the profile is missing, while the
// others already give values that a view can work with.
test('before the set-up there is no profile, but a list of no locations', () => {
  const state = makeStore().getState();
  expect(select.selectUserCompanyLocations(state)).toBeUndefined();
  expect(select.selectUserCompanyInfoAssignedLocations(state)).toEqual([]);
  expect(select.selectMenusViewType(state)).toBe('schedule');
});

// Compares by identity, because views and memoised selectors take a new list or record for a
// change even if its contents are equal.
test('unchanged state gives the same list and the same record', () => {
  const store = makeStore();
  const read = () => [
    select.selectUserCompanyInfoAssignedLocations(store.getState()),
    select.selectUserTasteProfileIds(store.getState()),
    select.selectMenuAndCalendarViewType(store.getState()),
  ];
  const before = read();
  store.dispatch({ type: 'something else' });
  read().forEach((value, index) => expect(value).toBe(before[index]));
});

/**
 * Only the number of items under a product counts, so one empty item is enough to make the service
 * offer that product.
 */
const service = (subsidyType: string, productType = 'pantrio') => ({
  hasBothRFAndPT: false,
  items: { [productType]: [{}] },
  userSubsidyInformation: { subsidyType },
});

// One service by percentage spoils the whole day. A day with only Refectra has no Pantrio service
// left to judge, and neither has an empty one; both give false.
test.each([
  ['full and partial dollar', [service('full'), service('partial_dollar')], true],
  ['one by percentage', [service('full'), service('partial_percentage')], false],
  ['only Refectra', [service('full', 'refectra')], false],
  ['nothing', [], false],
])('what the user can afford matters on a day of %s', (_, mealsServices, expected) => {
  const store = makeStore();
  // Goes through the calendar's own action, so that the services end up where the selector reads
  // them.
  store.dispatch({ type: 'calendarSlice/updateSubsidyRemainingAmount', payload: mealsServices });
  const state = store.getState();
  expect(select.selectIsOnlyPartialDollarOrFullSubsidy(state, false)).toBe(expected);
  // The page of a single meal reads other state, which nothing has filled here, so the day's
  // services must not count.
  expect(select.selectIsOnlyPartialDollarOrFullSubsidy(state, true)).toBe(false);
});
