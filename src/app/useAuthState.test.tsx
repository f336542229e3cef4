import type { Store } from '@reduxjs/toolkit';
import { act, render, waitFor } from '@testing-library/react-native';

import type { AuthContextValue } from '@/core/session/auth';
import { setImpersonateSession } from '@/core/session/impersonation';
import { logoutWithoutRestarting } from '@/core/session/logout';
import { getCookies, setAuthState, setCookiesInLocalStorage, setV3App } from '@/core/session/storage';
import { restartApplication } from '@/platform/restart';
import { App } from './App';

jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  reloadAppAsync: () => Promise.reject(new Error('busy')),
}));
let mockAuth: AuthContextValue;
let mockShownStore: Store | undefined;
jest.mock('@/dashboard/shell/V3App', () => ({
  V3App: () => {
    mockAuth = jest.requireActual('@/core/session/auth').useAuth();
    mockShownStore = jest.requireActual('react-redux').useStore();
    return null;
  },
}));
jest.mock('./RootStackScreen', () => ({ RootStackScreen: () => null }));

globalThis.fetch = async () => new Response();
beforeEach(() => (mockShownStore = undefined));

test.each([
  [
    'a sign-out without a restart',
    async () => {
      await logoutWithoutRestarting(mockAuth.signOut);
      expect(await getCookies()).toBeNull();
    },
  ],
  ['a restart that failed', () => expect(restartApplication()).rejects.toThrow('busy')],
])('after %s, the next person finds nothing of the last', async (_, leave) => {
  await setAuthState(true);
  await setV3App(true);
  await setCookiesInLocalStorage({ sso_session: 'token' });
  render(<App />);
  await waitFor(() => expect(mockShownStore).toBeDefined());
  const fresh = mockShownStore?.getState();
  act(() => void mockShownStore?.dispatch(setImpersonateSession({ name: 'Ann Lee', isImpersonating: true })));
  expect(mockShownStore?.getState()).not.toEqual(fresh);
  await act(leave);
  await act(async () => {
    await mockAuth.setIsUserOnDashboard3();
    await mockAuth.signIn();
  });
  await waitFor(() => expect(mockShownStore?.getState()).toEqual(fresh));
});
