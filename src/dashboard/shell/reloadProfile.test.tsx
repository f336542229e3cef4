import { render } from '@testing-library/react-native';

import { build_url, post } from '@/core/http/http';
import { navigationRef } from '@/core/navigation/navigation';
import { followRestarts } from '@/core/testing/followRestarts';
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

/** A user for whom the start has loaded these offices, with the calendar open. */
function start(offices: number[]) {
  const store = makeStore({
    user: makeUser({ assignedLocations: offices.map((locationId) => makeLocation({ locationId })) }),
  });
  const screen = jest.spyOn(navigationRef, 'getCurrentRoute');
  const open = (name: 'Calendar' | 'Orders') => screen.mockReturnValue({ key: name, name });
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
  return { comeBack, load, open };
}

test('returning to the calendar with other offices restarts the application', async () => {
  const { comeBack, load } = start([12, 13]);
  expect(await comeBack(13, 12)).toBe(0);
  // An empty list is an error of the backend.
  expect(await comeBack()).toBe(0);
  jest.setSystemTime(Date.now() + 60_000);
  // Without an absence before it, a restart could interrupt the user.
  expect(await load(14)).toBe(0);
  expect(await comeBack(14)).toBe(1);
  expect(await start([14]).comeBack(14, 15)).toBe(2);
});

test("the application doesn't restart again if the offices still differ", async () => {
  expect(await start([12]).comeBack(14, 13)).toBe(1);
  expect(await start([12]).comeBack(13, 14)).toBe(1);
});

type Start = ReturnType<typeof start>;

/** Each `begin` returns the function that ends the situation. */
test.each<[what: string, begin: (start: Start) => () => void]>([
  [
    'another page',
    ({ open }) => {
      open('Orders');
      return () => open('Calendar');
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
])('%s puts the restart off until a later return', async (_, begin) => {
  const opened = start([12]);
  beAway(6);
  const end = begin(opened);
  await jest.advanceTimersByTimeAsync(1);
  expect(await opened.load(14)).toBe(0);
  end();
  await jest.advanceTimersByTimeAsync(1);
  expect(await opened.comeBack(14)).toBe(1);
});
