/*
 * Runs the complete dashboard set-up against a simulated server and checks the resulting store,
 * the requests sent and whether the user was signed out. Each test calls setUp with the answers
 * that differ from the defaults. Timers are simulated, so repeated requests take no real time.
 */
import { wireAccount, wireLocation, wireProfile, session } from './testing/makers';
import { noNetwork, refusal, serve } from './testing/server';
import { makeStore } from './testing/store';
import { dashboardAppSetup } from './userSetup';

const METATAGS = { results: { allergen: [{ id: 7, name: 'Nuts' }], cuisine: [], dietary: [] } };
const TEMPLATES = { results: { invite_to_register: 'Join us' } };
const SCHEDULE = { id: 9, primary_location_id: 12, default_product_view: 'pantrio', work_days: [] };

jest.useFakeTimers();

/**
 * Has to return a promise, because the set-up calls catch on the result. The tests share this
 * mock, so their call counts depend on its calls being cleared between tests.
 */
const signOut = jest.fn(async () => undefined);

/**
 * Answers are keyed by method and path, and those passed in replace the defaults. A function as an
 * answer gives a new result for each request.
 */
async function setUp(answers: Record<string, unknown>, cookies: object | null = session) {
  const store = makeStore();
  const sent = serve({
    'GET /me': wireAccount(),
    'GET /api/v5/dashboard/me/': wireProfile(),
    'GET /api/v4/catering/metatags': METATAGS,
    'GET /api/v4/invite_colleague/templates': TEMPLATES,
    'GET /api/v5/dashboard/user_schedule/9': SCHEDULE,
    ...answers,
  });
  // Not awaited yet: the pauses between repeated requests pass only when the timers are advanced,
  // so awaiting here could hang. Ten simulated seconds cover the repeats that these tests need.
  const settingUp = store.dispatch(
    dashboardAppSetup({ isMobile: true, redirectToLoginOnMobile: signOut, req: { cookies } }),
  );
  await jest.advanceTimersByTimeAsync(10_000);
  await settingUp;
  return { dashboard: store.getState().dashboard, sent };
}

const profileWith = (fields: object) => ({ 'GET /api/v5/dashboard/me/': wireProfile(fields) });

test('an employee is known, with tags, schedule and invitation template', async () => {
  // The null view checks the fallback to the daily schedule as well.
  const { dashboard, sent } = await setUp(profileWith({ my_schedule: 9, dash3_view_menu_by: null }));
  expect(signOut).not.toHaveBeenCalled();
  expect(dashboard.APP.user).toMatchObject({
    id: 501,
    multiUserId: 77,
    name: 'Ann Lee',
    cookies: session,
    userCompanyInfo: { dash3ViewMenuBy: 'daily_schedule', upcomingOrderCount: 2 },
  });
  expect(dashboard.myScheduleSettings.data.defaultProductView).toBe('pantrio');
  expect(dashboard.APP.metatags.allergen[7]!.name).toBe('Nuts');
  expect(dashboard.inviteColleague.emailTemplates.inviteToRegister).toBe('Join us');
  // The schedule is asked for before the store knows the session.
  expect(sent.map(({ token }) => token)).toEqual(Array(5).fill('Token key'));
});

test('a schedule that keeps failing ends neither the set-up nor the session', async () => {
  const answers = {
    ...profileWith({ my_schedule: 9 }),
    'GET /api/v5/dashboard/user_schedule/9': refusal(500),
  };
  const { dashboard } = await setUp(answers);
  expect(dashboard.APP.user.id).toBe(501);
  // A null id together with isLoading false shows that loading was given up and isn't still under
  // way.
  expect(dashboard.myScheduleSettings).toMatchObject({ data: { id: null }, isLoading: false });
  expect(dashboard.APP.errors).toEqual([]);
});

test('a schedule that comes behind the first screen counts as well', async () => {
  // Each request takes the next entry, so the first two fail and the third brings the schedule.
  const schedules = [refusal(500), refusal(500), SCHEDULE];
  const { dashboard } = await setUp({
    ...profileWith({ my_schedule: 9 }),
    'GET /api/v5/dashboard/user_schedule/9': () => schedules.shift(),
  });
  expect(dashboard.myScheduleSettings.data.id).toBe(9);
});

const closed = wireLocation({ is_guest: true, guest_ordering_enabled: false });

// Each row breaks one condition for shutting a guest out: a location is open, an order is still to
// come, the access is undefined and not false, or one location of several isn't closed.
test.each([
  [
    'a guest who may order',
    { assigned_locations: [wireLocation({ is_guest: true })], upcoming_order_count: 0 },
  ],
  ['a guest without access but with an order', { assigned_locations: [closed], upcoming_order_count: 1 }],
  [
    'a guest whose access is not told',
    {
      assigned_locations: [wireLocation({ is_guest: true, guest_ordering_enabled: undefined })],
      upcoming_order_count: 0,
    },
  ],
  [
    'an administrator who is a guest elsewhere',
    { assigned_locations: [closed, wireLocation({ is_company_admin: true })], upcoming_order_count: 0 },
  ],
])('%s is let in', async (_, profile) => {
  const { dashboard } = await setUp(profileWith(profile));
  expect(dashboard.APP.user.id).toBe(501);
  expect(signOut).not.toHaveBeenCalled();
});

// The two rows reach the sign-out by different conditions: all locations closed with no order
// left, and no locations at all.
test.each([
  ['a guest without access', profileWith({ assigned_locations: [closed], upcoming_order_count: 0 })],
  ['a user without locations', profileWith({ assigned_locations: null })],
])('%s is signed out and not stored', async (_, answers) => {
  const { dashboard } = await setUp(answers);
  expect(signOut).toHaveBeenCalledTimes(1);
  expect(dashboard.APP.user.id).toBeNull();
});

test.each([
  ['GET /me', wireAccount()],
  ['GET /api/v5/dashboard/me/', wireProfile({ my_schedule: 9 })],
  ['GET /api/v5/dashboard/user_schedule/9', SCHEDULE],
  ['GET /api/v4/catering/metatags', METATAGS],
])('%s is asked for again until it comes', async (path, answer) => {
  // The first request gets no connection, the second a 503 and the third the real answer.
  const answers = [noNetwork, refusal(503), answer];
  const { dashboard } = await setUp({
    ...profileWith({ my_schedule: 9 }),
    // Stands last so that it also replaces the profile's entry. The profile in the table therefore
    // names schedule 9 itself.
    [path]: () => answers.shift(),
  });
  expect(signOut).not.toHaveBeenCalled();
  expect(dashboard).toMatchObject({
    APP: { metatags: { allergen: { 7: { name: 'Nuts' } } }, user: { id: 501 } },
    myScheduleSettings: { data: { defaultProductView: 'pantrio' } },
  });
});

test('a stored session without a token signs out without asking for the user', async () => {
  // The cookies exist but lack sso_session. The tags don't wait for the user, so theirs is the one
  // request sent.
  const { sent } = await setUp({}, { token: 'other' });
  expect(signOut).toHaveBeenCalledTimes(1);
  expect(sent.map(({ request }) => request)).toEqual(['GET /api/v4/catering/metatags']);
});
