import { act, renderHook } from '@testing-library/react-native';
import { useEffect } from 'react';

import { config } from '@/core/config';
import { getUserEnabledDashboardForMobile } from '@/core/http/dashboardCheck';
import { getStateFromPath } from '@/core/navigation/deepLinks';
import {
  clearLocalStorage,
  getCookies,
  getNavigatedFromDeepLink,
  getV3App,
  setV3App,
} from '@/core/session/storage';
import { readWebCookies } from '@/platform/webCookies';
import { LoginProvider, useLoginFormContext } from './LoginProvider';
import { useSSoWebViewState } from './useSSoWebViewState';

jest.mock('@/core/http/dashboardCheck');
jest.mock('@/platform/webCookies', () => ({
  clearWebCookies: jest.fn(async () => undefined),
  readWebCookies: jest.fn(),
}));

const names = ['token', 'sso_session', 'mangled_id', 'is_vendor', 'ov_user'];
const session = Object.fromEntries(names.map((name) => [name, { value: name }]));
const OWN_PAGE = `${config.apiUrlBase}/auth/sso/complete`;

const signIn = jest.fn(async () => undefined);
const setIsUserOnDashboard3 = jest.fn(async () => undefined);

async function openDrawer(handleAfterLogin?: () => Promise<void>) {
  const { result } = renderHook(
    () => {
      const form = useLoginFormContext();
      const state = useSSoWebViewState({ handleAfterLogin, setIsUserOnDashboard3, signIn });
      const { dispatch } = form;
      useEffect(() => dispatch({ type: 'SET_SHOW_WEBVIEW', payload: true }), [dispatch]);
      return state;
    },
    { wrapper: LoginProvider },
  );
  const visit = (url: string) => act(async () => result.current.handleNavigationStateChange(url));
  return { result, visit };
}

beforeEach(async () => {
  jest.mocked(readWebCookies).mockResolvedValue(session);
  jest.mocked(getUserEnabledDashboardForMobile).mockResolvedValue(true);
  await clearLocalStorage();
  await setV3App(false);
});

test('a page that reports itself twice signs in once, and only a followed link is kept from before', async () => {
  getStateFromPath('/v3-dashboard/orders');
  const { result, visit } = await openDrawer();
  await act(async () => {
    result.current.handleNavigationStateChange(OWN_PAGE);
    result.current.handleNavigationStateChange(OWN_PAGE);
  });
  await visit(OWN_PAGE);
  expect(signIn).toHaveBeenCalledTimes(1);
  expect(setIsUserOnDashboard3).toHaveBeenCalledTimes(1);
  expect(await getCookies()).toEqual(Object.fromEntries(names.map((name) => [name, name])));
  expect(await getV3App()).toBeNull();
  expect(await getNavigatedFromDeepLink()).toMatchObject({ path: 'v3-dashboard/orders' });
  expect(result.current.isVisible).toBe(false);
});

test('a session on a page that isn’t the operator’s is ignored', async () => {
  const { visit } = await openDrawer();
  await visit('https://api.orvane.example.evil.example/auth/sso/complete');
  expect(signIn).not.toHaveBeenCalled();
  expect(await getV3App()).toBe(false);
});

test('an incomplete session and a failed check change nothing, and the next page tries again', async () => {
  const { result, visit } = await openDrawer();
  jest.mocked(readWebCookies).mockResolvedValueOnce({ sso_session: { value: 's' } });
  await visit(OWN_PAGE);
  expect(result.current.progress).toBe('waiting');
  jest
    .mocked(getUserEnabledDashboardForMobile)
    .mockRejectedValueOnce(new TypeError('Network request failed'));
  await visit(OWN_PAGE);
  expect(result.current.progress).toBe('failed');
  expect(await getV3App()).toBe(false);
  expect(signIn).not.toHaveBeenCalled();
  await visit(OWN_PAGE);
  expect(signIn).toHaveBeenCalledTimes(1);
});

test('after a registration, the user is signed in even if the check for the interface fails', async () => {
  const { visit } = await openDrawer(async () => undefined);
  jest
    .mocked(getUserEnabledDashboardForMobile)
    .mockRejectedValueOnce(new TypeError('Network request failed'));
  await visit(OWN_PAGE);
  expect(signIn).toHaveBeenCalledTimes(1);
  expect(setIsUserOnDashboard3).not.toHaveBeenCalled();
});

test.each([
  ['answer', async () => true],
  ['failure', () => Promise.reject(new TypeError('Network request failed'))],
])(
  'after closing the drawer, a late %s neither signs the user in nor appears at the next opening',
  async (_, answer) => {
    const { result, visit } = await openDrawer();
    let send = () => {};
    jest.mocked(getUserEnabledDashboardForMobile).mockImplementationOnce(async () => {
      await new Promise<void>((resolve) => {
        send = resolve;
      });
      return answer();
    });
    await visit(OWN_PAGE);
    await act(async () => result.current.onClose());
    await act(async () => send());
    expect(signIn).not.toHaveBeenCalled();
    expect(await getCookies()).toBeNull();
    expect(result.current.progress).toBe('waiting');
  },
);
