import { addToTrail } from '@/platform/errorReporting';
import { googleSignOut } from '@/platform/googleSignIn';
import { keyValueStorage } from '@/platform/keyValueStorage';
import { restartApplication } from '@/platform/restart';
import { throw_resp_error } from '../http/http';
import { getStateFromPath } from '../navigation/deepLinks';
import { logout, logoutWithoutRestarting, type SignOutReason } from './logout';
import {
  getAuthState,
  getCookies,
  getDeeplinkNavigationState,
  getNavigatedFromDeepLink,
  setCookiesInLocalStorage,
} from './storage';

jest.mock('@/platform/errorReporting');
jest.mock('@/platform/googleSignIn');
jest.mock('@/platform/restart');

const fetchMock = jest.fn<Promise<Response>, []>();
globalThis.fetch = fetchMock as typeof fetch;

beforeEach(async () => {
  fetchMock.mockResolvedValue(new Response());
  jest.mocked(googleSignOut).mockResolvedValue();
  await keyValueStorage.set('quickRateModalLastSeen', '"2024-05-06"');
  await setCookiesInLocalStorage({ sso_session: 'token' });
});

test('a sign-out whose restart failed can be repeated', async () => {
  jest.mocked(restartApplication).mockRejectedValueOnce(new Error('busy'));
  await expect(logout('the user has chosen it')).rejects.toThrow('busy');
});

test('if the backend refuses the session, a recent link opens after the next sign-in, but only once', async () => {
  const signOut = async (reason: SignOutReason) => {
    jest.mocked(restartApplication).mockRejectedValueOnce(new Error('busy'));
    await expect(logout(reason)).rejects.toThrow('busy');
    return (await getNavigatedFromDeepLink())?.path;
  };
  getStateFromPath('/v3-dashboard/orders');
  expect(await signOut('the user has chosen it')).toBeUndefined();

  getStateFromPath('/v3-dashboard/orders');
  expect(await signOut('the backend refused the session')).toBe('v3-dashboard/orders');
  expect(await signOut('the backend refused the session')).toBeUndefined();

  getStateFromPath('/v3-dashboard/orders');
  const later = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 61_000);
  expect(await signOut('the backend refused the session')).toBeUndefined();
  later.mockRestore();
});

test('several refused requests cause one sign-out, which succeeds even if every service fails', async () => {
  fetchMock.mockRejectedValue(new Error('no network'));
  jest.mocked(googleSignOut).mockRejectedValue(new Error('no services'));
  const refuse = (status: number) => throw_resp_error(new Response('', { status })).catch(() => undefined);
  // A restart that succeeds never ends. Until then the screens go on asking.
  jest.mocked(restartApplication).mockImplementationOnce(async () => {
    void refuse(401);
    throw new Error('busy');
  });
  await Promise.all([401, 403, 401].map(refuse));
  expect(restartApplication).toHaveBeenCalledTimes(1);
  expect(addToTrail).toHaveBeenCalledWith('Signed out, because the backend refused the session');
  expect(await getCookies()).toBeNull();
  expect(await keyValueStorage.get('quickRateModalLastSeen')).toBeNull();
  expect([await getAuthState(), await getDeeplinkNavigationState()]).toEqual([false, true]);
});

test('a sign-out without a restart needs the web host to answer', async () => {
  const callback = jest.fn();
  fetchMock.mockRejectedValueOnce(new Error('no network'));
  await expect(logoutWithoutRestarting(callback)).rejects.toThrow();
  expect(callback).not.toHaveBeenCalled();
  expect(await getCookies()).toEqual({ sso_session: 'token' });

  await logoutWithoutRestarting(callback);
  expect(callback).toHaveBeenCalledTimes(1);
  expect(await getCookies()).toBeNull();
});
