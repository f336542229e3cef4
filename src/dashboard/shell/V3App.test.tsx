import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { forgetOpenedLinks, getStateFromPath } from '@/core/navigation/deepLinks';
import { linkScreens } from '@/core/navigation/linkScreens';
import { type AppRoutes, navigate, navigationRef } from '@/core/navigation/navigation';
import {
  clearLocalStorage,
  getNavigatedFromDeepLink,
  setCookiesInLocalStorage,
  setDataInLocalStorage,
  STORAGE_KEYS,
} from '@/core/session/storage';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { setOrderConflictWarningModalVisibility } from '@/dashboard/data/ordering/warningModalsSlice';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { openModal } from '@/dashboard/state/overlays/orderPlacedModalSlice';
import { wireAccount, wireLocation, wireProfile } from '@/dashboard/state/testing/makers';
import { serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import { fetchUserData } from '@/dashboard/state/user/userSlice';
import { setReportedUser } from '@/platform/errorReporting';
import { restartApplication } from '@/platform/restart';
import { V3App } from './V3App';

jest.mock('@/dashboard/calendar/CalendarScreen', () => ({ CalendarScreen: () => null }));
jest.mock('./DashboardSurvey', () => ({ DashboardSurvey: () => null }));
jest.mock('@/platform/device', () => ({ getDeviceId: async () => 'device', operatingSystem: 'ios' }));
jest.mock('@/platform/errorReporting');
jest.mock('@/platform/push', () => ({ getPushToken: async () => 'push token' }));
jest.mock('@/platform/restart');

const REGISTRATION = 'POST /api/v4/notification/user_registration';

interface Start {
  account?: object;
  profile?: object;
  /** What the device keeps, by key. */
  stored?: Record<string, unknown>;
}

async function openDashboard({ account, profile, stored = {} }: Start = {}) {
  forgetOpenedLinks();
  await clearLocalStorage();
  await setCookiesInLocalStorage({ sso_session: 'key' });
  await Promise.all(Object.entries(stored).map(([key, value]) => setDataInLocalStorage(key, value)));
  const sent = serve({
    'GET /me': wireAccount(account),
    'PATCH /me': {},
    'GET /api/v5/dashboard/me/': wireProfile(profile),
    'GET /api/v5/dashboard/user_schedule/41': {
      id: 41,
      out_of_office_days: [],
      primary_location_id: 11,
      work_days: [],
    },
    'GET /api/v4/catering/metatags': {
      results: { allergen: [{ id: 500, name: 'Peanuts' }], cuisine: [], dietary: [] },
    },
    'GET /api/v4/invite_colleague/templates': [],
    [REGISTRATION]: {},
  });
  const store = makeStore();
  let open: (address: string) => void = () => undefined;
  render(
    <Provider store={store}>
      <NavigationContainer<AppRoutes>
        linking={{
          prefixes: ['https://web.example'],
          config: { screens: linkScreens },
          getInitialURL: () => null,
          getStateFromPath,
          subscribe: (listener) => {
            open = listener;
            return () => undefined;
          },
        }}
        navigationInChildEnabled
        ref={navigationRef}
      >
        <V3App />
      </NavigationContainer>
    </Provider>,
  );
  await screen.findByText('Account', { includeHiddenElements: true });
  return {
    openLink: (path: string) => act(async () => open(`https://web.example${path}`)),
    requests: (name: string) => sent.filter(({ request }) => request === name),
    store,
  };
}

const guest = wireLocation({ is_guest: true });
const refectraOnly = { is_pantrio_location: false, is_catering_location: true };
const unfinished = { has_completed_survey: false };
const bySchedule = { dash3_view_menu_by: 'daily_schedule', my_schedule: 41 };

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const currentScreen = () => navigationRef.getCurrentRoute()?.name;

test.each([
  ['an employee', [wireLocation()], ['Calendar', 'Orders', 'Taste Profile', 'Account']],
  ['a guest', [guest], ['Calendar', 'Orders', 'Account']],
  [
    'a guest at one of two offices',
    [guest, wireLocation()],
    ['Calendar', 'Orders', 'Taste Profile', 'Account'],
  ],
  ['somebody without Pantrio', [wireLocation(refectraOnly)], ['Calendar', 'Taste Profile', 'Account']],
  ['a guest without Pantrio', [{ ...guest, ...refectraOnly }], ['Calendar', 'Account']],
])('%s sees their tabs, and no reminder once the profile is complete', async (_, locations, expected) => {
  await openDashboard({ profile: { assigned_locations: locations } });
  const tabs = ['Calendar', 'Orders', 'Taste Profile', 'Account'];
  expect(tabs.filter((tab) => screen.queryByText(tab))).toEqual(expected);
  expect(screen.queryByText('Incomplete Preference Profile')).not.toBeOnTheScreen();
});

test('the first visit begins with the introduction, which ends with the schedule, however fast one taps', async () => {
  const { requests } = await openDashboard({
    account: { dashboardVisited: false },
    profile: { ...unfinished, my_schedule: 41 },
  });
  fireEvent.press(await screen.findByRole('button', { name: 'What’s New?' }));
  for (let page = 0; page < 4; page += 1) press('Next');
  const end = screen.getByRole('button', { name: "Let's get started!" });
  fireEvent.press(end);
  fireEvent.press(end);
  const leave = await screen.findByRole('button', { name: 'Go to Meal Calendar' });
  fireEvent.press(leave);
  fireEvent.press(leave);
  await waitFor(() => expect(screen.queryByText('Harbour Office')).not.toBeOnTheScreen());

  expect(requests('PATCH /me').at(-1)?.body).toEqual({
    data: { type: 'User', attributes: { dashboardVisited: true } },
  });
  // The introduction was enough for this day.
  expect(screen.queryByText('Incomplete Preference Profile')).not.toBeOnTheScreen();
});

test('without a schedule, the introduction announces none', async () => {
  await openDashboard({ account: { dashboardVisited: false } });
  await screen.findByRole('button', { name: 'What’s New?' });
  press('Close');
  await waitFor(() => expect(screen.queryByText('What’s New?')).not.toBeOnTheScreen());
  expect(screen.queryByText('Harbour Office')).not.toBeOnTheScreen();
});

test.each([
  ['one office', [12], {}, false],
  ['one office and no schedule yet', [12], { ...bySchedule, my_schedule: null }, false],
  ['one office and a schedule for it', [11], bySchedule, false],
  ['one office and a schedule for another', [12], bySchedule, true],
  ['one office and an unused schedule for another', [12], { my_schedule: 41 }, false],
  ['two offices', [12, 13], {}, true],
])('without a primary office, users with %s get one question', async (_, ids, schedule, asksForLocation) => {
  const offices = ids.map((location_id) => wireLocation({ is_primary_location: false, location_id }));
  await openDashboard({ profile: { ...unfinished, ...schedule, assigned_locations: offices } });
  const [reminder, drawer] = ['Incomplete Preference Profile', 'Set Your Primary Location'];
  await screen.findByText(asksForLocation ? drawer : reminder);
  expect(screen.queryByText(asksForLocation ? reminder : drawer)).not.toBeOnTheScreen();
});

test('the reminder of an unfinished profile comes back a week after it was closed', async () => {
  const key = 'preferenceProfileReminderModalLastSeen';
  const daysAgo = (days: number) => getToday().subtract(days, 'day').format(DATE_FORMATS.YYYYMMDD);
  const { store } = await openDashboard({ profile: unfinished, stored: { [key]: daysAgo(7) } });
  await act(() => store.dispatch(addAppError({ error: new Error('anything') })));
  expect(screen.queryByText('Incomplete Preference Profile')).not.toBeOnTheScreen();
  screen.unmount();

  await openDashboard({ profile: unfinished, stored: { [key]: daysAgo(8) } });
  await screen.findByText('Incomplete Preference Profile');
  press('Complete My Preference Profile');
  expect(currentScreen()).toBe('PreferenceSurvey');
  await waitFor(() => expect(screen.queryByText('Incomplete Preference Profile')).not.toBeOnTheScreen());
});

test('a user who goes through the profile builder again is not reminded of it before the next start', async () => {
  const { store } = await openDashboard();
  serve({ 'GET /api/v5/dashboard/me/': wireProfile(unfinished) });
  await act(() => store.dispatch(fetchUserData()));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(screen.queryByText('Incomplete Preference Profile')).not.toBeOnTheScreen();
});

// From here on links are followed, after which nobody is reminded before the next start.
test('after a registration the profile builder comes first, then the introduction and the waiting link', async () => {
  const navigatedFrom = { navigatedFromDeeplink: true, originalPath: '', path: 'v3-dashboard/orders' };
  await openDashboard({
    account: { dashboardVisited: false },
    stored: { navigatedFrom, navigateToSurvey: true },
  });
  await waitFor(() => expect(currentScreen()).toBe('PreferenceSurvey'));
  expect(screen.queryByText('What’s New?')).not.toBeOnTheScreen();
  act(() => navigate('Calendar'));
  await screen.findByText('What’s New?');
  expect(currentScreen()).toBe('Orders');
});

test('links open their screen while the dashboard runs, and once only', async () => {
  const { openLink } = await openDashboard();
  await openLink('/v3-dashboard/orders?tab=past');
  expect(screen.getByRole('tab', { name: 'Past' })).toBeSelected();
  await openLink('/v3-dashboard/my-account?navigate=schedule');
  expect(currentScreen()).toBe('My Schedule Settings');
  await openLink('/pantrio/12/findmyorder');
  expect(currentScreen()).toBe('Orders');
  expect(screen.getByRole('tab', { name: 'Upcoming' })).toBeSelected();
  await openLink('/v3-dashboard/calendar');
  expect(currentScreen()).toBe('Calendar');
  expect(await getNavigatedFromDeepLink()).toEqual({});
});

test('the profile builder’s link opens it above the tabs, and no second one', async () => {
  const { openLink } = await openDashboard();
  await openLink('/catering_survey');
  await openLink('/catering_survey');
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(['Tabs', 'PreferenceSurvey']);
  expect(await getNavigatedFromDeepLink()).toEqual({});
});

test('a link to the older interface opens the calendar for a user without orders', async () => {
  const { openLink } = await openDashboard({ profile: { assigned_locations: [wireLocation(refectraOnly)] } });
  await openLink('/catering/12/findmyorder');
  expect(currentScreen()).toBe('Calendar');
});

test('a refused order leads to the orders that stand in its way, also from a page above the tabs', async () => {
  const { store } = await openDashboard();
  const service = { date: '2024-05-06', locationId: 12, mealType: 'Lunch', time: '12:00:00' };
  act(() => navigate('Orders', { tab: 'past' }));
  act(() => navigate('Meal Details', service));
  const refusal = { code: 'user_order_conflict', isVisible: true, meta: { company: 'Acme' } };
  act(() => void store.dispatch(setOrderConflictWarningModalVisibility(refusal)));
  press('View Order');
  expect(currentScreen()).toBe('Orders');
  expect(screen.getByRole('tab', { name: 'Upcoming' })).toBeSelected();
  await waitFor(() => expect(screen.queryByText('You cannot order this item')).not.toBeOnTheScreen());
});

test('a failure shows above an open dialog, once, and stays when the dialog has gone', async () => {
  const { store } = await openDashboard();
  const showDialog = (isVisible: boolean) =>
    act(
      () =>
        void store.dispatch(
          setOrderConflictWarningModalVisibility({ code: 'user_order_conflict', isVisible }),
        ),
    );
  showDialog(true);
  await act(() => store.dispatch(addAppError({ error: new Error('refused') })));
  expect(screen.getAllByText('Something went wrong', { includeHiddenElements: true })).toHaveLength(1);
  expect(screen.getByText('Something went wrong')).toBeVisible();
  showDialog(false);
  await waitFor(() => expect(screen.queryByText('You cannot order this item')).not.toBeOnTheScreen());
  expect(await screen.findByText('Something went wrong')).toBeVisible();
});

test('an error that blocks hides the others. Refused orders leave the screens open, and only a failed load restarts', async () => {
  const { requests, store } = await openDashboard();
  const report = (error: Parameters<typeof addAppError>[0]) => act(() => store.dispatch(addAppError(error)));
  const pressRefresh = () => act(async () => press('Refresh'));
  await report({ error: new Error('first') });
  await report({ error: new Error('second') });
  press('Close');
  expect(screen.getByText('Something went wrong')).toBeVisible();
  expect(store.getState().dashboard.APP.errors).toMatchObject([{ message: 'first' }]);

  await report({ error: new Error('The last box is gone.'), isBlocker: true });
  expect(screen.queryByText('Something went wrong')).not.toBeOnTheScreen();
  const countLoads = () =>
    ['GET /api/v5/dashboard/me/', 'GET /api/v4/pantrio/me/payment_method'].map(
      (name) => requests(name).length,
    );
  const [profiles = 0, cards = 0] = countLoads();
  await pressRefresh();
  expect(countLoads()).toEqual([profiles + 1, cards + 1]);
  expect(await screen.findByText('Something went wrong')).toBeVisible();

  await report({ error: new Error('no menus'), isBlocker: true, showDefaultMessage: true });
  await report({ error: new Error('The last box is gone.'), isBlocker: true });
  await report({ error: new Error('Orders are closed.'), isBlocker: true });
  for (const refusal of ['The last box is gone.', 'Orders are closed.']) {
    expect(screen.getByText(refusal)).toBeVisible();
    await pressRefresh();
  }
  expect(screen.getByText(/informed our team/)).toBeVisible();
  expect(restartApplication).not.toHaveBeenCalled();
  await pressRefresh();
  expect(restartApplication).toHaveBeenCalledTimes(1);
  expect(store.getState().dashboard.APP.errors).toEqual([]);
});

test('staff who impersonate somebody get past every overlay, and leave none marked as seen', async () => {
  const offices = [12, 13].map((location_id) => wireLocation({ is_primary_location: false, location_id }));
  const { requests, store } = await openDashboard({
    account: { dashboardVisited: false },
    profile: { assigned_locations: offices },
    stored: { [STORAGE_KEYS.impersonating]: { isImpersonating: true } },
  });
  await screen.findByText('What’s New?');
  press('Close');
  await waitFor(() => expect(screen.queryByText('What’s New?')).not.toBeOnTheScreen());
  expect(screen.queryByText('Set Your Primary Location')).not.toBeOnTheScreen();

  act(() => void store.dispatch(openModal()));
  press('OK');
  await act(() => store.dispatch(fetchUserData()));
  expect(selectUserCompanyInfo(store.getState()).orderPlacePopupViewed).toBe(true);
  expect(['/me', '/api/v5/dashboard/me/'].flatMap((path) => requests(`PATCH ${path}`))).toEqual([]);

  const failure = { error: new Error('no menus'), isBlocker: true, showDefaultMessage: true };
  await act(() => store.dispatch(addAppError(failure)));
  expect(screen.getByText(/informed our team/)).toBeVisible();
  press('Close');
  await waitFor(() => expect(screen.queryByText(/informed our team/)).not.toBeOnTheScreen());
});

test('push messages go to this device, unless staff look at the application as somebody else', async () => {
  const own = await openDashboard();
  await waitFor(() => expect(own.requests(REGISTRATION)).toHaveLength(1));
  screen.unmount();
  const staff = await openDashboard({ stored: { [STORAGE_KEYS.impersonating]: { name: 'Ann Lee' } } });
  await act(async () => undefined);
  expect(setReportedUser).toHaveBeenLastCalledWith(501);
  expect(staff.requests(REGISTRATION)).toHaveLength(0);
});
