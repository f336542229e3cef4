import { credentials } from '@/platform/credentials';
import { keyValueStorage } from '@/platform/keyValueStorage';
import type { DeepLinkOrigin } from '../navigation/deepLinks';
import type { ImpersonationSession } from './impersonation';

/** What the device keeps between starts, as JSON. No function here ever throws. */

/** The session's credentials; `sso_session` is the token of every request. */
export interface SessionCookies {
  token?: string;
  sso_session?: string;
  mangled_id?: string;
  is_vendor?: string;
  ov_user?: string;
  csrftoken?: string;
}

export const STORAGE_KEYS = {
  dashboard: {
    orderModal: { isDietaryProfileApplied: 'dashboard.orderModal.isDietaryProfileApplied' },
  },
  profileReminderModal: { lastClosedDate: 'profileReminderModal.lastClosedDate' },
  ratingReminderModal: { lastClosedDate: 'ratingReminderModal.lastClosedDate' },
  firstTimeExperienceModal: { lastClosedDate: 'firstTimeExperienceModal.lastClosedDate' },
  impersonating: 'impersonating',
} as const;

/** The office chosen last for a product of the older interface. */
export const locationKeyOf = (product: 'catering' | 'pantrio') => `${product}location`;

const COOKIES_KEY = 'cookies';
const OLD_PUSH_TOKEN_KEY = 'hasOldPushToken';
const START_PATHS_KEY = 'startPaths';
const DASHBOARD_3_KEY = 'usesDashboard3';

// One queue for both stores: a read or a clear waits for every operation started before it.
let queue: Promise<unknown> = Promise.resolve();

function enqueue<T>(operation: () => Promise<T>): Promise<T | undefined> {
  const result = queue.then(operation).catch(() => undefined);
  queue = result;
  return result;
}

// A sign-out clears the other store, so what must outlast it is kept with the session.
const storeOf = (key: string) =>
  key === COOKIES_KEY || key === OLD_PUSH_TOKEN_KEY ? credentials : keyValueStorage;

/** Values that the device failed to store, or null if it failed to remove one. Reads return these until the app ends. */
const refused = new Map<string, string | null>();

/** Whether the device failed to store or remove something, so that the next start will find older data. */
export const hasUnstoredData = (): boolean => refused.size > 0;

async function remove(key: string): Promise<void> {
  try {
    await storeOf(key).remove(key);
    refused.delete(key);
  } catch {
    refused.set(key, null);
  }
}

export async function setDataInLocalStorage(key: string, value: unknown): Promise<void> {
  await enqueue(async () => {
    const text = JSON.stringify(value);
    try {
      await storeOf(key).set(key, text);
      refused.delete(key);
    } catch {
      refused.set(key, text);
      // Otherwise the next start would read the older value, which may be another user's session.
      if ((await storeOf(key).get(key)) !== text) await storeOf(key).remove(key);
    }
  });
}

/** Null when nothing is stored, undefined when reading or parsing fails. The caller chooses the type. */
export function getDataFromLocalStorage<T>(key: string): Promise<T | null | undefined> {
  return enqueue(async () => {
    const held = refused.get(key);
    const text = held === undefined ? await storeOf(key).get(key) : held;
    return text === null ? null : (JSON.parse(text) as T);
  });
}

export async function clearLocalStorage(): Promise<void> {
  await Promise.all([removeStoredCookies(), enqueue(clearKeyValueStorage)]);
}

async function clearKeyValueStorage(): Promise<void> {
  for (const key of refused.keys()) if (storeOf(key) === keyValueStorage) refused.delete(key);
  try {
    await keyValueStorage.clear();
  } catch {
    await Promise.all((await keyValueStorage.getKeys()).map(remove));
  }
}

/** Removes the session of a previous installation: encrypted storage can survive an uninstallation. */
export async function removeStoredCookies(): Promise<void> {
  await enqueue(() => remove(COOKIES_KEY));
}

function entry<T>(key: string) {
  return {
    get: () => getDataFromLocalStorage<T>(key),
    set: (value: T) => setDataInLocalStorage(key, value),
  };
}

export const { get: getCookies, set: setCookiesInLocalStorage } = entry<SessionCookies>(COOKIES_KEY);
export const { get: getAuthState, set: setAuthState } = entry<boolean>('authState');
export const { get: getV3App, set: setV3App } = entry<boolean>('v3App');
/** Whether the user had the newer interface last. The start relies on it if the backend gives no answer. */
export const { get: getUsedDashboard3, set: setUsedDashboard3 } = entry<boolean>(DASHBOARD_3_KEY);
export const { get: getDeeplinkNavigationState, set: setDeeplinkNavigationState } =
  entry<boolean>('deepLinkNavigationState');
export const { get: getNavigatedFromDeepLink, set: setNavigatedFromDeepLink } =
  entry<Partial<DeepLinkOrigin>>('navigatedFrom');
export const { get: getAppReopend, set: setAppReopend } = entry<boolean>('appReopend');
export const { get: getNavigateToSurvey, set: setNavigateToSurvey } = entry<boolean>('navigateToSurvey');
export const { get: getShutOut, set: setShutOut } = entry<boolean>('shutOut');
/** The requests of the last start: see `earlyRequests.ts`. */
export const { get: getStartPaths, set: setStartPaths } = entry<string[]>(START_PATHS_KEY);
/** Whether the device's push token may still belong to a user who has signed out. */
export const { get: getHasOldPushToken, set: setHasOldPushToken } = entry<boolean>(OLD_PUSH_TOKEN_KEY);
export const { get: getImpersonateSession } = entry<ImpersonationSession>(STORAGE_KEYS.impersonating);

/**
 * Removes what this user chose on the device, and the requests of the last start, before the app starts as another
 * user.
 */
export async function forgetChoices(): Promise<void> {
  const { isDietaryProfileApplied } = STORAGE_KEYS.dashboard.orderModal;
  const locationKeys = [locationKeyOf('catering'), locationKeyOf('pantrio')];
  const keys = [...locationKeys, isDietaryProfileApplied, START_PATHS_KEY, DASHBOARD_3_KEY];
  await Promise.all(keys.map((key) => enqueue(() => remove(key))));
}
