import type { Store } from '@reduxjs/toolkit';
import { act, render, renderHook, waitFor } from '@testing-library/react-native';

import { setImpersonateSession } from '@/core/session/impersonation';
import { logoutWithoutRestarting } from '@/core/session/logout';
import { getCookies, setAuthState, setCookiesInLocalStorage, setV3App } from '@/core/session/storage';
import { restartApplication } from '@/platform/restart';
import { App } from './App';
import { useAuthState } from './useAuthState';

jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  reloadAppAsync: () => Promise.reject(new Error('busy')),
}));
let mockShownStore: Store | undefined;
jest.mock('./RootScreens', () => ({
  RootScreens: () => {
    mockShownStore = jest.requireActual('react-redux').useStore();
    return null;
  },
}));

globalThis.fetch = async () => new Response();

test('a sign-out without a restart leaves nothing of the person', async () => {
  await setAuthState(true);
  await setV3App(true);
  await setCookiesInLocalStorage({ sso_session: 'token' });
  const { result } = renderHook(() => useAuthState());
  await waitFor(() =>
    expect(result.current.state).toMatchObject({ isAuthenticated: true, isUserOnDashboard3: true }),
  );
  const { auth, store } = result.current;
  const fresh = store.getState();
  store.dispatch(setImpersonateSession({ name: 'Ann Lee', isImpersonating: true }));

  await act(() => logoutWithoutRestarting(auth.signOut));

  expect(result.current.state).toMatchObject({ isAuthenticated: false, isUserOnDashboard3: false });
  expect(result.current.auth).toBe(auth);
  expect(result.current.store.getState()).toEqual(fresh);
  expect(await getCookies()).toBeNull();
});

test('when a restart fails, the next person finds nothing of the last', async () => {
  await setAuthState(true);
  await setV3App(true);
  await setCookiesInLocalStorage({ sso_session: 'token' });
  render(<App />);
  await waitFor(() => expect(mockShownStore).toBeDefined());
  const fresh = mockShownStore?.getState();
  act(() => void mockShownStore?.dispatch(setImpersonateSession({ name: 'Ann Lee', isImpersonating: true })));
  expect(mockShownStore?.getState()).not.toEqual(fresh);
  await act(() => expect(restartApplication()).rejects.toThrow('busy'));
  // The screens wait for the address that started the application.
  await waitFor(() => expect(mockShownStore?.getState()).toEqual(fresh));
});
