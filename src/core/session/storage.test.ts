import { credentials } from '@/platform/credentials';
import { keyValueStorage } from '@/platform/keyValueStorage';
import {
  clearLocalStorage,
  forgetChoices,
  getAuthState,
  getCookies,
  getHasOldPushToken,
  getStartPaths,
  removeStoredCookies,
  setAuthState,
  setCookiesInLocalStorage,
  setHasOldPushToken,
  setStartPaths,
} from './storage';

const full = () => Promise.reject(new Error('full'));
const refuse = (...operations: ('set' | 'remove')[]) => {
  for (const store of [credentials, keyValueStorage])
    for (const operation of operations) jest.spyOn(store, operation).mockImplementation(full);
};

const writeAll = async (name: string) => {
  await setCookiesInLocalStorage({ sso_session: name });
  await setHasOldPushToken(true);
  await setAuthState(true);
  await setStartPaths([name]);
};
const readAll = async () => [
  (await getCookies())?.sso_session,
  await getHasOldPushToken(),
  await getAuthState(),
  (await getStartPaths())?.[0],
];

afterEach(async () => {
  jest.restoreAllMocks();
  await clearLocalStorage();
  await setHasOldPushToken(false);
});

test.each([
  ['the session', removeStoredCookies, [undefined, true, true, 'Ann']],
  ['the choices', forgetChoices, ['Ann', true, true, undefined]],
  ['everything', clearLocalStorage, [undefined, true, null, undefined]],
])('values that the device fails to store are still there until %s is removed', async (_, remove, left) => {
  refuse('set');
  await writeAll('Ann');
  expect(await readAll()).toEqual(['Ann', true, true, 'Ann']);
  await remove();
  expect(await readAll()).toEqual(left);
});

test.each([
  ['the session', removeStoredCookies, [undefined, true, true, 'Ann']],
  ['everything', clearLocalStorage, [undefined, true, null, undefined]],
])("if the device fails to remove %s, the old values still don't come back", async (_, remove, left) => {
  await writeAll('Ann');
  refuse('remove');
  jest.spyOn(keyValueStorage, 'clear').mockImplementation(full);
  await remove();
  expect(await readAll()).toEqual(left);
  await writeAll('Ben');
  expect(await readAll()).toEqual(['Ben', true, true, 'Ben']);
});

test('if storing a new session fails, the older one is removed, and the next one is stored', async () => {
  const store = jest.spyOn(credentials, 'set');
  await setCookiesInLocalStorage({ sso_session: 'Ann' });
  store.mockImplementationOnce(full);
  await setCookiesInLocalStorage({ sso_session: 'Ben' });
  expect(await credentials.get('cookies')).toBeNull();
  expect(await getCookies()).toEqual({ sso_session: 'Ben' });

  await setCookiesInLocalStorage({ sso_session: 'Cleo' });
  expect(await getCookies()).toEqual({ sso_session: 'Cleo' });
  expect(await credentials.get('cookies')).toContain('Cleo');
});

test('a stored value stays if storing the same value again fails', async () => {
  await setAuthState(true);
  refuse('set');
  await setAuthState(true);
  expect(await keyValueStorage.get('authState')).toBe('true');
});
