import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { setImpersonateSession } from '@/core/session/impersonation';
import { getV3App } from '@/core/session/storage';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeCompany, makeUser } from '@/dashboard/state/testing/makers';
import { makeStore } from '@/dashboard/state/testing/store';
import { restartApplication } from '@/platform/restart';
import { MyAccount } from './MyAccount';
import { press, showScreen } from './testing/showScreen';

jest.mock('@/platform/restart');

const staff = { email: 'iris@orvane.example' };

afterEach(() => jest.useRealTimers());

test.each([
  ['an employee', makeUser(), ['Invite Colleague']],
  ['a managed user', makeUser({}, { isManagedUser: true }), []],
  [
    'a company without invitations',
    makeUser({ companies: [makeCompany({ allowEmployeeInvites: false })] }),
    [],
  ],
  ['staff', makeUser({}, staff), ['Invite Colleague', 'Impersonate']],
  [
    'staff who are only guests',
    makeUser({ assignedLocations: [makeLocation({ isGuest: true })] }, staff),
    [],
  ],
])('the rows that depend on the user: %s', (_, user, rows) => {
  showScreen(MyAccount, makeStore({ user }));
  expect(['Invite Colleague', 'Impersonate'].filter((row) => screen.queryByText(row))).toEqual(rows);
});

function tapBadge(times: number, gap = 1900) {
  for (let tap = 0; tap < times; tap += 1) {
    act(() => jest.advanceTimersByTime(gap));
    fireEvent.press(screen.getByTestId('user-badge', { includeHiddenElements: true }));
  }
}

const panel = () => screen.queryByText('Environment:');

test('five quick taps open the panel for staff, and only after a pause again', () => {
  jest.useFakeTimers();
  showScreen(MyAccount, makeStore({ user: makeUser({}, staff) }));
  tapBadge(5, 2000);
  tapBadge(3);
  expect(panel()).not.toBeOnTheScreen();
  tapBadge(1);
  expect(panel()).toBeOnTheScreen();

  press('Close');
  tapBadge(6);
  expect(panel()).not.toBeOnTheScreen();
  tapBadge(1, 2000);
  tapBadge(4);
  expect(panel()).toBeOnTheScreen();
});

test('employees get no panel unless staff impersonate them, and it restarts in the chosen interface', async () => {
  jest.useFakeTimers();
  const { store } = showScreen(MyAccount);
  tapBadge(5);
  expect(panel()).not.toBeOnTheScreen();

  act(() => void store.dispatch(setImpersonateSession({ isImpersonating: true })));
  tapBadge(5);
  press('Use V2 APP');
  await waitFor(() => expect(restartApplication).toHaveBeenCalled());
  expect(await getV3App()).toBe(false);
});
