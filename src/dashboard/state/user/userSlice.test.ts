/*
 * Runs the thunks of the user's slice against a fake server and checks what the profile holds
 * afterwards. Most tests are about requests that overlap: a held answer stays open until the test
 * sends it, so the test decides whether a reload or a save finishes first. The rest cover the
 * chosen view with its filters, an account that is saved by two requests, and the primary location
 * after a schedule was saved.
 */
import { makeUser, wireAccount, wireLocation, wireProfile } from '../testing/makers';
import { heldAnswer, refusal, serve } from '../testing/server';
import { makeStore } from '../testing/store';
import { setCalendarFilter } from './calendarActions';
import { setUserScheduleIdAndPrimaryLocation } from './userScheduleAction';
import { selectUserCompanyInfo } from './userSelectors';
import {
  fetchUserData,
  getUserDietaryPreferences,
  updateUser,
  updateUserDashboardPersistedFilters,
  updateUserOrderPlacePopupViewed,
  updateViewByMenus,
} from './userSlice';

/**
 * The fake server finds its answer by method and path. An entry is an answer or a function that
 * makes one for each request.
 */
const GET_PROFILE = 'GET /api/v5/dashboard/me/';
const PATCH_PROFILE = 'PATCH /api/v5/dashboard/me/';

/**
 * `profile` is a function because state is replaced on each change; a value read once would stay
 * at the old record.
 */
function start(profile: Parameters<typeof makeUser>[0] = {}) {
  const store = makeStore({ user: makeUser(profile) });
  return { store, profile: () => selectUserCompanyInfo(store.getState()) };
}

const filter = (isOn: boolean) =>
  updateUserDashboardPersistedFilters({ payload: { dashFilterAvailableItemsOnly: isOn } });

test('a reload after an order brings the new count, not new locations or another view', async () => {
  const { profile, store } = start();
  // Kept for a comparison by identity below, which also fails if the locations are replaced by an
  // equal list.
  const before = profile().assignedLocations;
  serve({
    [GET_PROFILE]: wireProfile({
      upcoming_order_count: 5,
      dash3_view_menu_by: 'weekly_schedule',
      assigned_locations: [wireLocation({ location_id: 99 })],
    }),
  });
  await store.dispatch(fetchUserData());
  // The answer says "weekly_schedule", but the view stays as the user has it; only the count is
  // taken over.
  expect(profile()).toMatchObject({ upcomingOrderCount: 5, dash3ViewMenuBy: 'daily_locations' });
  expect(profile().assignedLocations).toBe(before);
});

test('a late reload leaves alone what was changed since it was asked for', async () => {
  const { profile, store } = start();
  const { answer, send } = heldAnswer();
  serve({ [GET_PROFILE]: answer, [PATCH_PROFILE]: {} });
  // Not awaited: the reload has to be under way while both changes below are made and saved.
  const reload = store.dispatch(fetchUserData());
  await store.dispatch(filter(true));
  await store.dispatch(updateUserOrderPlacePopupViewed());
  // This profile was asked for before the changes and doesn't contain them. Taken over whole it
  // would undo both, yet its count of 3 is wanted.
  send(wireProfile({ upcoming_order_count: 3 }));
  await reload;
  expect(profile()).toMatchObject({
    dashFilterAvailableItemsOnly: true,
    orderPlacePopupViewed: true,
    upcomingOrderCount: 3,
  });
});

test('a reload that overtakes the save of a filter does not switch it back', async () => {
  const { profile, store } = start();
  const { answer, send } = heldAnswer();
  serve({ [GET_PROFILE]: wireProfile(), [PATCH_PROFILE]: answer });
  const save = store.dispatch(filter(true));
  // The reload finishes while the save is still open, and its profile has the filter off. The
  // user's choice must stay visible.
  await store.dispatch(fetchUserData());
  expect(profile().dashFilterAvailableItemsOnly).toBe(true);
  // Once the save is refused there is nothing left to protect, and the filter goes back to off.
  send(refusal(500));
  await save;
  expect(profile().dashFilterAvailableItemsOnly).toBe(false);
});

test('of two reloads the newer one counts, whichever answers last', async () => {
  const { profile, store } = start();
  const older = heldAnswer();
  // Handed out in the order of the requests: the first reload gets the held answer, the second a
  // count of 4 at once.
  const answers = [older.answer, wireProfile({ upcoming_order_count: 4 })];
  serve({ [GET_PROFILE]: () => answers.shift() });
  const olderReload = store.dispatch(fetchUserData());
  await store.dispatch(fetchUserData());
  // The older count of 3 arrives last and must not replace the 4.
  older.send(wireProfile({ upcoming_order_count: 3 }));
  await olderReload;
  expect(profile().upcomingOrderCount).toBe(4);
});

test('the dietary reload changes nothing else', async () => {
  const { profile, store } = start({ hasCompletedDietarySetup: false });
  // The count of 9 in the answer is bait: the profile has to stay at 2.
  serve({ [GET_PROFILE]: wireProfile({ dietary_allergen_info: [], upcoming_order_count: 9 }) });
  await store.dispatch(getUserDietaryPreferences());
  expect(profile()).toMatchObject({
    dietaryAllergenInfo: [],
    hasCompletedDietarySetup: true,
    upcomingOrderCount: 2,
  });
});

// Each row has the server's answers in order, the taps, and the value that must remain. A refusal
// goes back to the last value the backend accepted, not simply to the opposite of the tap: on
// accepted and off refused leaves it on. In the last row the refusal of the first tap must not
// undo the later ones.
test.each([
  ['refused', [refusal(500)], [true], false],
  ['refused when it was on already', [{}, refusal(500)], [true, true], true],
  ['switched on and off, both refused', [refusal(500), refusal(500)], [true, false], false],
  ['switched on and off, only the second refused', [{}, refusal(500)], [true, false], true],
  ['switched on, off and on, only the first refused', [refusal(500), {}, {}], [true, false, true], true],
])('a filter %s shows what the backend has', async (_, answers: unknown[], taps, expected) => {
  const { profile, store } = start();
  serve({ [PATCH_PROFILE]: () => answers.shift() });
  // All taps are sent without waiting, so their saves overlap.
  const saves = taps.map((isOn) => store.dispatch(filter(isOn)));
  // The last tap shows at once, before any answer has come.
  expect(profile().dashFilterAvailableItemsOnly).toBe(taps.at(-1));
  await Promise.all(saves);
  expect(profile()).toMatchObject({
    dashFilterAvailableItemsOnly: expected,
    dashFilterMatchesTasteProfile: false,
  });
});

test('the menus view changes inside the calendar view, the whole view also resets the filters first', async () => {
  const { profile, store } = start({ dash3ViewMenuBy: 'weekly_schedule' });
  const quickFilter = { type: 'cp', value: 7 } as const;
  store.dispatch(setCalendarFilter(['selectedLocation', 'All']));
  store.dispatch(setCalendarFilter(['quickFilter', quickFilter]));
  // Records the filters at the moment when each request arrives, which proves that a reset comes
  // before the save and not after it.
  const filtersWhenSent: unknown[] = [];
  const sent = serve({
    [PATCH_PROFILE]: () => filtersWhenSent.push(store.getState().dashboard.calendar.filters),
  });

  // Replaces only the second half of the view: "weekly_schedule" becomes "weekly_locations".
  await store.dispatch(updateViewByMenus({ viewMenusType: 'locations' }));
  expect(profile().dash3ViewMenuBy).toBe('weekly_locations');
  await store.dispatch(updateViewByMenus({ dash3ViewMenuBy: 'daily_locations' }));
  expect(profile().dash3ViewMenuBy).toBe('daily_locations');

  expect(sent.map(({ body }) => body)).toEqual([
    { dash_3_view_menu_by: 'weekly_locations' },
    { dash_3_view_menu_by: 'daily_locations' },
  ]);
  // The first change leaves the quick filter alone. The second sets the whole view, and the quick
  // filter is already cleared when its request goes out.
  expect(filtersWhenSent).toMatchObject([
    { quickFilter, selectedLocation: 'All' },
    { quickFilter: { type: null, value: 'All' }, selectedLocation: 'All' },
  ]);

  await store.dispatch(updateViewByMenus({ dash3ViewMenuBy: 'weekly_locations' }));
  // The weekly view starts without a selected location, whereas the daily one above has "All".
  expect(filtersWhenSent[2]).toMatchObject({ selectedLocation: null });
});

const SAVE_NAME = 'PATCH /me';
const SAVE_ANONYMITY = 'PUT /api/v4/catering/me';

// The name and the setting go to different paths and can fail separately. Each row shows that a
// refusal leaves only its own half at the old value.
test.each([
  ['both', {}, ['Ann B. Lee', true]],
  ['the name alone', { [SAVE_ANONYMITY]: refusal(500) }, ['Ann B. Lee', false]],
  ['the setting alone', { [SAVE_NAME]: refusal(500) }, ['Ann Lee', true]],
])('the account takes %s when that is saved', async (_, failures, expected) => {
  const { profile, store } = start();
  // The failures are spread last, so that a refusal replaces the good answer for the same path.
  const sent = serve({
    [SAVE_NAME]: wireAccount({ name: 'Ann B. Lee' }),
    [SAVE_ANONYMITY]: { results: { anonymize_data: true } },
    ...failures,
  });
  await store.dispatch(updateUser({ anonymizeData: true, name: 'Ann B. Lee' }));
  expect([store.getState().dashboard.APP.user.name, profile().anonymizeData]).toEqual(expected);
  // Both requests go out in every row, the setting first, so its refusal doesn't keep the name
  // from being saved.
  expect(sent.map(({ body }) => body)).toEqual([
    { anonymize_data: true },
    { data: { attributes: { name: 'Ann B. Lee' }, type: 'User' } },
  ]);
});

// The schedule is for location 13, which isn't the one in the profile, so that one loses its mark
// as primary.
test('a saved schedule marks its location as the primary one', () => {
  const { profile, store } = start();
  const schedule = { mySchedule: 9, myScheduleCreatedAt: '2024-05-06', primaryLocationId: 13 };
  store.dispatch(setUserScheduleIdAndPrimaryLocation(schedule));
  expect(profile()).toMatchObject({ mySchedule: 9, assignedLocations: [{ isPrimaryLocation: false }] });
});
