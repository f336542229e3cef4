import { render } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { build_query, build_url, post } from '@/core/http/http';
import { forgetRecentLink, getStateFromPath } from '@/core/navigation/deepLinks';
import { linkScreens } from '@/core/navigation/linkScreens';
import { navigationRef } from '@/core/navigation/navigation';
import { followRestarts } from '@/core/testing/followRestarts';
import { loadMealDetails } from '@/dashboard/data/meal_details/mealDetailsLoading';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeUser, wireLocation, wireProfile } from '@/dashboard/state/testing/makers';
import { heldAnswer, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { restartApplication } from '@/platform/restart';
import { beAway } from '@/platform/testing/beAway';
import { OverlayNotice } from '@/ui/overlays/overlayNotice';
import { reloadProfile } from './reloadProfile';

jest.mock('@/platform/restart');

const PROFILE = 'GET /api/v5/dashboard/me/';

followRestarts();

/** Somebody whose start has loaded these offices, on this screen. */
function start(offices: number[]) {
  const store = makeStore({
    user: makeUser({ assignedLocations: offices.map((locationId) => makeLocation({ locationId })) }),
  });
  const screen = jest.spyOn(navigationRef, 'getCurrentRoute');
  const open = (name: 'Account' | 'Account Info' | 'Calendar' | 'Orders') =>
    screen.mockReturnValue({ key: name, name });
  open('Calendar');
  /** The profile now names these offices. Returns how often the application has restarted. */
  const load = async (...ids: number[]) => {
    const assigned_locations = ids.map((location_id) => wireLocation({ location_id }));
    serve({ [PROFILE]: wireProfile({ assigned_locations }) });
    await store.dispatch(reloadProfile);
    return jest.mocked(restartApplication).mock.calls.length;
  };
  const comeBack = (...ids: number[]) => {
    beAway(6);
    return load(...ids);
  };
  return { comeBack, load, open, store };
}

test('whoever comes back without one of their offices gets a new start', async () => {
  const { comeBack, load } = start([12, 13]);
  expect(await comeBack(13, 12)).toBe(0);
  // The services have stumbled.
  expect(await comeBack()).toBe(0);
  jest.setSystemTime(Date.now() + 60_000);
  // Somebody is in the middle of something.
  expect(await load(14)).toBe(0);
  jest.setSystemTime(Date.now() - 3_600_000);
  expect(await load(14)).toBe(0);
  expect(await comeBack(14)).toBe(1);
});

test('an office that was added waits until somebody comes back to the calendar', async () => {
  const { comeBack, open } = start([12]);
  open('Orders');
  expect(await comeBack(12, 13)).toBe(0);
  open('Calendar');
  expect(await comeBack(12, 13)).toBe(1);
});

test('nobody gets a second start for the same offices on one day, even if the services disagree', async () => {
  jest.setSystemTime(new Date('2026-03-10T12:00'));
  expect(await start([12]).comeBack(14, 13)).toBe(1);
  expect(await start([12]).comeBack(13, 14)).toBe(1);
  expect(await start([13, 14]).comeBack(12)).toBe(2);
  expect(await start([12]).comeBack(13, 14)).toBe(2);
  expect(await start([13, 14]).comeBack(12)).toBe(2);
  jest.setSystemTime(new Date('2026-03-11T08:00'));
  expect(await start([12]).comeBack(13, 14)).toBe(3);
});

test('a link to a meal at the new office leads to the new start: its page closes at once', async () => {
  const { load, store } = start([12]);
  beAway(6);
  const meal = { date: '2026-03-10', locationId: 14, mealType: 'Lunch', time: '12:00:00' };
  getStateFromPath(`/v3-dashboard/meal-details${build_query(meal)}`, { screens: linkScreens });
  await store.dispatch(loadMealDetails(meal));
  expect(await load(14)).toBe(1);
});

type Start = ReturnType<typeof start>;

/** Each returns what ends it. */
test.each<[what: string, begin: (start: Start) => () => void]>([
  [
    'a form',
    ({ open }) => {
      open('Account Info');
      return () => open('Account');
    },
  ],
  ['a drawer', () => render(<OverlayNotice />).unmount],
  [
    'a running save',
    () => {
      const { answer, send } = heldAnswer();
      serve({ 'POST /orders': answer });
      post(build_url('/orders')).catch(() => undefined);
      return () => send({});
    },
  ],
  [
    'the page of a link',
    () => {
      getStateFromPath('/v3-dashboard/orders', { screens: linkScreens });
      return forgetRecentLink;
    },
  ],
  [
    'another application in front',
    () => {
      Object.assign(AppState, { currentState: 'background' });
      return () => void Object.assign(AppState, { currentState: 'active' });
    },
  ],
])('%s puts the new start off to a later return', async (_, begin) => {
  const opened = start([12]);
  beAway(6);
  const end = begin(opened);
  await jest.advanceTimersByTimeAsync(1);
  expect(await opened.load(14)).toBe(0);
  end();
  await jest.advanceTimersByTimeAsync(1);
  expect(await opened.comeBack(14)).toBe(1);
});
