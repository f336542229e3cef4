import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { takePendingLink } from '@/core/navigation/deepLinks';
import { navigate, navigationRef, startInMain } from '@/core/navigation/navigation';
import { V2App } from '@/legacy/shell/V2App';
import { set_location } from '@/legacy/state/app/header';
import { HARBOR, makeLegacyStore } from '@/legacy/state/testing/makeLegacyStore';
import { onAddress } from '@/platform/links';
import { linking } from './linking';

/**
 * Links that arrive while the older interface is open. Browser tests can't do that, because there a link reloads the
 * page.
 */

jest.mock('@/platform/links', () => ({
  ...jest.requireActual('@/platform/links'),
  getLaunchAddress: async () => null,
  onAddress: jest.fn(() => jest.fn()),
}));
jest.mock('@/legacy/state/app/setUp', () => ({ mobile_dashboard_app_set_up: () => () => undefined }));
jest.mock('@/legacy/shell/mainScreens', () => {
  const tables = jest.requireActual('@/legacy/shell/mainScreens');
  const blank = () => null;
  for (const [name, row] of Object.values<object>(tables).flatMap((table) => Object.entries(table)))
    if (!/FindMy|NoData/.test(name)) row[0] = () => blank;
  return tables;
});

async function start(store = makeLegacyStore()) {
  render(
    <Provider store={store}>
      <NavigationContainer linking={linking} ref={navigationRef}>
        <V2App />
      </NavigationContainer>
    </Provider>,
  );
  await screen.findByLabelText('Menu');
}

const openLink = (path: string) =>
  act(async () => jest.mocked(onAddress).mock.lastCall![0](`https://app.orvane.example/dashboard/${path}`));

/** The main stack's screens, and the drawer if it is open. */
const openScreens = () =>
  navigationRef
    .getRootState()!
    .routes.flatMap(({ state }) => state!.routes.map(({ name, params }) => [name, params]));

const PANTRIO_ONLY = { locations: [{ ...HARBOR, is_catering_location: false }] };
const FIND = { findMyOrder: true, locationId: '425' };
const CALENDAR = ['PantrioCalendar', undefined];

test.each([
  ['pantrio/425/calendar', {}, [['PantrioCalendar', { locationId: '425' }]]],
  ['pantrio/425/calendar?meal=2', {}, [CALENDAR, ['PantrioMealDetails', { locationId: '425', mealId: '2' }]]],
  ['pantrio/425/findmyorder', {}, [['PantrioCalendar', FIND]]],
  ['catering/425/findmyorder', {}, [['CateringCalendar', FIND]]],
  [
    'catering/425/findmyorder',
    { company: { is_view_my_order_qrcode_enabled: true } },
    [['PantrioCalendar', FIND]],
  ],
  ['catering/425/findmyorder', PANTRIO_ONLY, [CALENDAR]],
])("%s closes the drawer and doesn't open a screen twice (%#)", async (path, user, screens) => {
  await start(makeLegacyStore(user));
  await act(async () => navigate('PantrioMealDetails', { mealId: 1 }));
  await act(async () => navigate('AddItem', { itemId: 5, mealId: 1 }));
  await act(async () => navigate('Modal', { screen: 'Profile' }));
  await openLink(path);
  expect(openScreens()).toEqual(screens);
});

test('the first screen opens below a drawer that was opened during the start', async () => {
  const store = makeLegacyStore();
  store.dispatch(set_location({}));
  await start(store);
  await act(async () => navigate('Modal', { screen: 'Profile' }));
  await act(async () => {
    store.dispatch(set_location({ pantrio: HARBOR }));
    startInMain('PreferenceSurvey');
  });
  expect(openScreens().map(([name]) => name)).toEqual(['PantrioCalendar', 'PreferenceSurvey', 'Profile']);
});

test.each([
  ['pantrio/425/findmyorder', 'pantrio/findmyorder/425'],
  ['pantrio/425/calendar?meal=2', 'pantrio/mealdetails/2/425'],
  ['group-preferences', 'group-preferences'],
  ['guest-ordering/abc', 'guestOrdering'],
])('the splash stays until the offices are chosen, and keeps %s for the calendar', async (link, path) => {
  const store = makeLegacyStore();
  store.dispatch(set_location({}));
  await start(store);
  await act(async () => navigate('Modal', { screen: 'Profile' }));
  await openLink(link);
  expect(navigationRef.getCurrentRoute()?.name).toBe('NoData');

  await act(async () => void store.dispatch(set_location({ pantrio: HARBOR })));
  expect(navigationRef.getCurrentRoute()?.name).toBe('PantrioCalendar');
  expect(await takePendingLink()).toMatchObject({ path });
});
