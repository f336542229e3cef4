import { getStateFromPath } from '@/core/navigation/deepLinks';
import {
  clearLocalStorage,
  getAuthState,
  getCookies,
  getHasOldPushToken,
  getNavigatedFromDeepLink,
  getV3App,
  removeStoredCookies,
  setAuthState,
  setCookiesInLocalStorage,
  setUsedDashboard3,
  setV3App,
} from '@/core/session/storage';
import { credentials } from '@/platform/credentials';
import { addToTrail } from '@/platform/errorReporting';
import { googleSignOut } from '@/platform/googleSignIn';
import { keyValueStorage } from '@/platform/keyValueStorage';
import { endMessages } from '@/platform/push';
import { restartApplication } from '@/platform/restart';
import { checkLogin } from './checkLogin';

jest.mock('@/platform/errorReporting');
jest.mock('@/platform/googleSignIn');
jest.mock('@/platform/push');
jest.mock('@/platform/restart');

const fetchMock = jest.fn<Promise<Response>, []>();
globalThis.fetch = fetchMock as typeof fetch;

async function start() {
  const calls: string[] = [];
  const record = (name: string) => async () => void calls.push(name);
  const check = checkLogin({
    signIn: record('signIn'),
    signOut: record('signOut'),
    setIsUserOnDashboard3: record('dashboard3'),
  });
  await check.catch(() => calls.push('undecided'));
  return calls;
}

const answer =
  (body: string, status = 200) =>
  () =>
    Promise.resolve(new Response(body, { status }));
const silence = () => Promise.reject(new TypeError('Network request failed'));

beforeEach(async () => {
  fetchMock.mockReset();
  await clearLocalStorage();
  await setAuthState(true);
  await setCookiesInLocalStorage({ sso_session: 'token' });
});

afterEach(() => jest.restoreAllMocks());

test.each([
  ['answers true', answer('true'), ['dashboard3', 'signIn']],
  ['answers false', answer('false'), ['signIn']],
  ['refuses the session', answer('{}', 401), ['signIn']],
  ['is down', answer('', 503), ['signIn']],
  ['answers nonsense', answer('<html>'), ['undecided']],
  ["can't be reached", silence, ['undecided']],
])('when the check %s', async (_, respond, calls) => {
  fetchMock.mockImplementation(respond);
  expect(await start()).toEqual(calls);
  expect(fetchMock).toHaveBeenCalledTimes(1);
  expect(await getCookies()).toEqual({ sso_session: 'token' });
  expect(restartApplication).not.toHaveBeenCalled();
});

test('while the backend fails, the last known interface counts, but not after a clear no', async () => {
  await setUsedDashboard3(true);
  for (const status of [408, 429, 503]) {
    fetchMock.mockImplementation(answer('', status));
    expect(await start()).toEqual(['dashboard3', 'signIn']);
  }
  fetchMock.mockImplementationOnce(answer('false'));
  expect(await start()).toEqual(['signIn']);
  expect(await start()).toEqual(['signIn']);
});

test.each([
  [true, ['dashboard3', 'signIn']],
  [false, ['signIn']],
])("if the user has chosen an interface (%s), the backend isn't asked", async (choice, calls) => {
  await setV3App(choice);
  expect(await start()).toEqual(calls);
  expect(fetchMock).not.toHaveBeenCalled();
});

test.each([
  ['outlived its application', 0],
  ["began on a phone that can't store who is signed in", 1],
])("a session that %s doesn't count", async (_, endings) => {
  jest.mocked(endMessages).mockReset().mockResolvedValue();
  await keyValueStorage.remove('authState');
  if (endings > 0) jest.spyOn(keyValueStorage, 'set').mockRejectedValue(new Error('full'));
  expect(await start()).toEqual(['signOut']);
  expect(await getCookies()).toBeNull();
  expect(endMessages).toHaveBeenCalledTimes(endings);
  expect(fetchMock).not.toHaveBeenCalled();
});

test('on a full phone, a start without a session signs out only once, and keeps the link', async () => {
  jest.mocked(googleSignOut).mockResolvedValue();
  jest.mocked(endMessages).mockRejectedValue(new Error('offline'));
  fetchMock.mockResolvedValue(new Response());
  await removeStoredCookies();
  await setV3App(true);
  const full = () => Promise.reject(new Error('full'));
  for (const name of ['clear', 'remove', 'set'] as const)
    jest.spyOn(keyValueStorage, name).mockImplementation(full);
  getStateFromPath('/v3-dashboard/orders');
  expect(await start()).toEqual(['signOut']);
  expect(restartApplication).not.toHaveBeenCalled();
  expect(addToTrail).toHaveBeenCalledWith('Signed out, because no session was stored');
  expect(googleSignOut).toHaveBeenCalled();
  expect(await getHasOldPushToken()).toBe(true);
  expect((await getNavigatedFromDeepLink())?.path).toBe('v3-dashboard/orders');
  expect([await getAuthState(), await getV3App()]).toEqual([false, null]);
});

test.each([
  ['plain', keyValueStorage, ['signOut']],
  ['encrypted', credentials, ['undecided']],
])('if the %s storage fails, the user stays signed in', async (_, storage, calls) => {
  jest.spyOn(storage, 'get').mockRejectedValueOnce(new Error('locked'));
  expect(await start()).toEqual(calls);
  expect(await getCookies()).toEqual({ sso_session: 'token' });
});
