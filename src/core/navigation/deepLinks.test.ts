// oxlint-disable-next-line no-restricted-imports -- the build's settings lie outside of all layers
import appConfig from '../../../app.config';
import { clearLocalStorage, getNavigatedFromDeepLink, setNavigatedFromDeepLink } from '../session/storage';
import { DATE_FORMATS, getToday } from '../values/dates';
import {
  armLinkReplay,
  deeplinkNavigator,
  forgetOpenedLinks,
  getStateFromPath,
  isFollowingLink,
  takePendingLink,
} from './deepLinks';
import { linkScreens } from './linkScreens';

beforeEach(async () => {
  forgetOpenedLinks();
  await clearLocalStorage();
});

/** The names of the opened routes from the outside in, and the parameters of the last one. */
function opened(path: string) {
  const names: string[] = [];
  let params: object | undefined;
  let state = getStateFromPath(path, { screens: linkScreens });
  while (state) {
    const route = state.routes.at(-1);
    if (!route) break;
    names.push(route.name);
    params = route.params;
    state = route.state;
  }
  return names.length > 0 ? [names.join(' > '), params] : null;
}

/** Whether Android opens this address in the app. */
function isHandedOver(address: string): boolean {
  const { pathname } = new URL(address, 'https://app.orvane.example');
  const places = appConfig.android?.intentFilters?.flatMap(({ data }) => data ?? []) ?? [];
  return places.some(
    ({ path, pathPrefix }) => pathname === path || (pathPrefix && pathname.startsWith(pathPrefix)),
  );
}

async function replayed(isV3: boolean) {
  const { path = 'not stored', originalPath } = (await getNavigatedFromDeepLink()) ?? {};
  const navigate = jest.fn();
  deeplinkNavigator({ navigate }, path, originalPath, isV3);
  return navigate.mock.lastCall ?? null;
}

const mealDetails =
  '/v3-dashboard/meal-details?date=2024-05-06&time=12%3A00%3A00&locationId=12&mealType=Happy%20Hour&menusViewType=schedule';
const mealDetailsParams = {
  date: '2024-05-06',
  time: '12:00:00',
  locationId: '12',
  mealType: 'Happy Hour',
  menusViewType: 'schedule',
};

test.each([
  [mealDetails, 'Meal Details', mealDetailsParams],
  [mealDetails.replace('%20', '+'), 'Meal Details', mealDetailsParams],
  ['/v3-dashboard/orders/?tab=past', 'Tabs > Orders', { tab: 'past' }],
  ['/v3-dashboard/orders?tab=', 'Tabs > Orders', { tab: 'upcoming' }],
  ['/v3-dashboard/calendar?date=2024-05-06', 'Tabs > Calendar', { date: '2024-05-06' }],
  ['/v3-dashboard/calendar/2024-05-06', 'Tabs > Calendar', { date: '2024-05-06' }],
  ['/v3-dashboard/calendar?date=100%', 'Tabs > Calendar', { date: '100%' }],
  ['/v3-dashboard/tasteProfile', 'Tabs > Taste Profile', undefined],
  ['/v3-dashboard/unknown', 'Tabs > Calendar', {}],
  ['/v3-dashboard/my-account', 'Tabs > Account', undefined],
  ['/v3-dashboard/my-account?utm_campaign=schedule_reminder', 'Tabs > Account', undefined],
  ['/v3-dashboard/my-account?navigate=schedule', 'My Schedule Settings', undefined],
  ['/v3-dashboard/my-account/?from=/calendar&navigate=schedule#top', 'My Schedule Settings', undefined],
  ['/login?from=calendar&next=/v3-dashboard/my-account&x=orders', 'Tabs > Account', undefined],
  ['/v3-dashboard/account', 'Tabs > Account', undefined],
  ['/v3-dashboard/schedule-settings', 'My Schedule Settings', undefined],
  ['/Catering/12/Calendar#top', 'Main > CateringCalendar', { locationId: '12' }],
  ['/catering/12/calendar/?from=mail', 'Main > CateringCalendar', { locationId: '12' }],
  [
    '/pantrio/12/mealdetails?meal=345&rating=true',
    'Main > PantrioMealDetails',
    { mealId: '345', locationId: '12', navigateToRating: 'true' },
  ],
  ['/catering/12/mealdetails?meal=345', 'Main > MealDetails', { id: '345', locationId: '12' }],
  ['/dashboard/pantrio/12/calendar', 'Main > PantrioCalendar', { locationId: '12' }],
  ['/catering/group-preferences', 'Main > LocationPreferences', undefined],
  ['/invite/?utm_source=mail', 'Main > VerifyAccount', undefined],
  ['/guest-ordering/abc', 'Main > GuestOrderingInterstitial', undefined],
  ['/catering_survey', 'Main > PreferenceSurvey', undefined],
  ['/catering_survey?utm_source=mail', 'Main > PreferenceSurvey', undefined],
  ['/catering_survey#/new?u=YWR+&id=7', 'Main > LandingPage', { encodedEmail: 'YWR+', id: '7' }],
  [
    '/catering_survey?utm_source=mail#/new?u=YWRh&id=7',
    'Main > LandingPage',
    { encodedEmail: 'YWRh', id: '7' },
  ],
])('%s opens %s', (path, names, params) => {
  const [openedNames, openedParams] = opened(path) ?? [];
  expect(openedNames).toBe(names);
  expect(openedParams ?? {}).toEqual(params ?? {});
  expect(isHandedOver(path)).toBe(true);
});

test.each(['/forgot_password/new', '/login/new-password?u=7', '/accounts/12/orders'])(
  '%s stays in the browser',
  (path) => expect(isHandedOver(path)).toBe(false),
);

test.each([
  '/v3-dashboard',
  '/guest-ordering',
  '/v3-dashboard/meal-details',
  '/v3-dashboard/meal-details?date=2024-05-06',
])('%s opens nothing, now or later', async (path) => {
  expect(opened(path)).toBeNull();
  expect(await replayed(true)).toBeNull();
});

test.each([
  [mealDetails, true, ['Meal Details', mealDetailsParams]],
  [mealDetails.replace('%20', '+'), true, ['Meal Details', mealDetailsParams]],
  ['/v3-dashboard/orders', true, ['Orders', { tab: 'upcoming' }]],
  ['/v3-dashboard/calendar?date=2024-05-06', true, ['Calendar', { date: '2024-05-06' }]],
  ['/v3-dashboard/calendar/2024-05-06', true, ['Calendar', { date: '2024-05-06' }]],
  ['/v3-dashboard/tasteProfile', true, ['Taste Profile']],
  ['/v3-dashboard/my-account', true, ['Account']],
  ['/v3-dashboard/my-account?navigate=schedule', true, ['My Schedule Settings']],
  ['/v3-dashboard/account', true, ['Account']],
  ['/v3-dashboard/schedule-settings', true, ['My Schedule Settings']],
  ['/pantrio/12/findmyorder', true, ['Orders']],
  ['/pantrio/12/findmyorder', false, ['PantrioCalendar', { locationId: '12', findMyOrder: true }]],
  ['/catering/12/calendar', true, null],
  ['/catering/12/calendar', false, ['CateringCalendar', { locationId: '12' }]],
  ['/catering/12/mealdetails?meal=345&rating=true', false, ['MealDetails', { locationId: '12', id: '345' }]],
  ['/dashboard/catering/group-preferences', false, ['LocationPreferences', undefined]],
  ['/guest-ordering/abc', false, ['GuestOrderingInterstitial']],
  ['/catering_survey', true, ['PreferenceSurvey']],
])('%s replayed (dashboard: %s) opens %j', async (path, isV3, call) => {
  opened(path);
  expect(await replayed(isV3)).toEqual(call);
});

test('a link that arrives behind a splash opens once, after it', async () => {
  const splashGone = armLinkReplay();
  opened('/v3-dashboard/orders');
  splashGone();
  expect((await takePendingLink())?.path).toBe('v3-dashboard/orders');
  expect(await takePendingLink()).toBeNull();
});

test('a link that opens its screen at once is not opened again, also not at the next start', async () => {
  armLinkReplay()();
  opened('/v3-dashboard/orders');
  expect(await takePendingLink()).toBeNull();
  opened('/pantrio/12/findmyorder');
  armLinkReplay()();
  expect(await takePendingLink()).toBeNull();
});

test.each([
  ['/v3-dashboard/calendar?date=2024-05-09', undefined],
  ['/v3-dashboard/calendar/2024-05-09', undefined],
  [mealDetails, undefined],
  ['/v3-dashboard/calendar', 'v3-dashboard/calendar'],
  ['/v3-dashboard/orders?tab=past&sent=2024-05-09', 'v3-dashboard/orders/past'],
  ['/pantrio/12/mealdetails?meal=345', 'pantrio/mealdetails/345/12'],
])('%s, tapped before midnight, opens %s after it', async (link, path) => {
  const now = jest.spyOn(Date, 'now').mockReturnValue(new Date(2024, 4, 7, 23, 59).getTime());
  const splashGone = armLinkReplay();
  opened(link);
  splashGone();
  now.mockReturnValue(new Date(2024, 4, 8).getTime());
  expect(await isFollowingLink()).toBe(path !== undefined);
  expect((await takePendingLink())?.path).toBe(path);
  now.mockRestore();
});

test('a link to a date opens on the day of the tap, and also if an earlier release has stored it', async () => {
  const splashGone = armLinkReplay();
  opened(mealDetails);
  splashGone();
  const { tappedOn, ...older } = (await getNavigatedFromDeepLink())!;
  expect(tappedOn).toBe(getToday(DATE_FORMATS.YYYYMMDD));
  expect(await takePendingLink()).toEqual(older);
  armLinkReplay()();
  await setNavigatedFromDeepLink(older);
  expect(await takePendingLink()).toEqual(older);
});

test.each(['/', '/login', '/dashboard/pantrio/12/overview'])(
  '%s opens nothing and leaves a pending link alone',
  async (path) => {
    armLinkReplay()();
    opened('/invite');
    expect(opened(path)).toBeNull();
    expect(await getNavigatedFromDeepLink()).toMatchObject({ path: 'invite' });
  },
);
