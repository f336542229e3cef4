import { act, renderHook, waitFor } from '@testing-library/react-native';

import { setImpersonateSession } from '@/core/session/impersonation';
import { logoutWithoutRestarting } from '@/core/session/logout';
import { getCookies, setAuthState, setCookiesInLocalStorage, setV3App } from '@/core/session/storage';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { SET_COOKIES } from '@/legacy/state/app/user';
import { stores } from './stores';
import { useAuthState } from './useAuthState';

globalThis.fetch = jest.fn(async () => new Response());

test('a sign-out without a restart leaves nothing of the person', async () => {
  const fresh = { v2: stores.v2.getState(), v3: stores.v3.getState() };
  await setAuthState(true);
  await setV3App(true);
  await setCookiesInLocalStorage({ sso_session: 'token' });
  const { result } = renderHook(() => useAuthState());
  await waitFor(() =>
    expect(result.current.state).toMatchObject({ isAuthenticated: true, isUserOnDashboard3: true }),
  );
  stores.v2.dispatch(SET_COOKIES({ sso_session: 'token' }));
  stores.v3.dispatch(setImpersonateSession({ name: 'Ann Lee', isImpersonating: true }));
  await stores.v3.dispatch(addAppError({ error: new Error('for Ann only') }));
  const { auth } = result.current;

  await act(() => logoutWithoutRestarting(auth.signOut));

  expect(result.current.state).toMatchObject({ isAuthenticated: false, isUserOnDashboard3: false });
  expect(result.current.auth).toBe(auth);
  expect(stores.v2.getState()).toEqual(fresh.v2);
  expect(stores.v3.getState()).toEqual(fresh.v3);
  expect(await getCookies()).toBeNull();
});
