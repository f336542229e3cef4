import type { Store } from '@reduxjs/toolkit';
import { act, render, renderHook, waitFor } from '@testing-library/react-native';

import { setImpersonateSession } from '@/core/session/impersonation';
import { logoutWithoutRestarting } from '@/core/session/logout';
import { getCookies, setAuthState, setCookiesInLocalStorage, setV3App } from '@/core/session/storage';
import { loadCalendar } from '@/dashboard/data/calendar/calendarLoading';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { loadMetatags } from '@/dashboard/state/tags/metaTagsSlice';
import { SET_COOKIES } from '@/legacy/state/app/user';
import { loadMetatags as loadLegacyMetatags } from '@/legacy/state/app/userOperations';
import { setupCateringSummary } from '@/legacy/state/summary/cateringSummaryOperations';
import { restartApplication } from '@/platform/restart';
import { App } from './App';
import { initStore } from './LegacyRoot';
import { initV3Store } from './stores';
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

const fetchMock = jest.fn(async () => new Response());
globalThis.fetch = fetchMock;

const v2Store = initStore();
const v3Store = initV3Store();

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

test('what still runs at a sign-out changes nothing for the next person', async () => {
  const fresh = { v2: v2Store.getState(), v3: v3Store.getState() };
  let answer: (response: Response) => void = () => undefined;
  const late = new Promise<Response>((resolve) => (answer = resolve));
  fetchMock.mockImplementation(async () => (await late).clone());
  const { result } = renderHook(() => useAuthState());
  const running = [
    v3Store.dispatch(loadMetatags()),
    v3Store.dispatch(loadCalendar({ date: '2024-05-06', locationIds: [12], useUserSchedule: false })),
    v2Store.dispatch(loadLegacyMetatags()),
    v2Store.dispatch(setupCateringSummary()),
  ];
  await act(() => result.current.auth.signOut());
  const tags = [{ id: 7, name: 'Nuts' }];
  answer(new Response(JSON.stringify({ results: { allergen: tags, cuisine: tags, dietary: tags } })));
  await Promise.all(running);
  expect(v2Store.getState()).toEqual(fresh.v2);
  expect(v3Store.getState()).toEqual(fresh.v3);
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
  expect(mockShownStore?.getState()).toEqual(fresh);
});
