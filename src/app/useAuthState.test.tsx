import { act, renderHook, waitFor } from '@testing-library/react-native';

import { setImpersonateSession } from '@/core/session/impersonation';
import { logoutWithoutRestarting } from '@/core/session/logout';
import { getCookies, setAuthState, setCookiesInLocalStorage, setV3App } from '@/core/session/storage';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { SET_COOKIES } from '@/legacy/state/app/user';
import { v2Store } from './LegacyRoot';
import { v3Store } from './stores';
import { useAuthState } from './useAuthState';

globalThis.fetch = jest.fn(async () => new Response());

test('a sign-out without a restart leaves nothing of the person', async () => {
  const fresh = { v2: v2Store.getState(), v3: v3Store.getState() };
  await setAuthState(true);
  await setV3App(true);
  await setCookiesInLocalStorage({ sso_session: 'token' });
  const { result } = renderHook(() => useAuthState());
  await waitFor(() =>
    expect(result.current.state).toMatchObject({ isAuthenticated: true, isUserOnDashboard3: true }),
  );
  v2Store.dispatch(SET_COOKIES({ sso_session: 'token' }));
  v3Store.dispatch(setImpersonateSession({ name: 'Ann Lee', isImpersonating: true }));
  await v3Store.dispatch(addAppError({ error: new Error('for Ann only') }));
  const { auth } = result.current;

  await act(() => logoutWithoutRestarting(auth.signOut));

  expect(result.current.state).toMatchObject({ isAuthenticated: false, isUserOnDashboard3: false });
  expect(result.current.auth).toBe(auth);
  expect(v2Store.getState()).toEqual(fresh.v2);
  expect(v3Store.getState()).toEqual(fresh.v3);
  expect(await getCookies()).toBeNull();
});
