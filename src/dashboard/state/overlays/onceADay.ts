import {
  clearLocalStorage,
  getDataFromLocalStorage,
  setDataInLocalStorage,
  STORAGE_KEYS,
} from '@/core/session/storage';
import { isToday } from '@/core/values/dates';
import { PREFERENCE_PROFILE_REMINDER_MODAL_LAST_SEEN_KEY } from '../constants/menuConstants';

/** Overlays that appear at most once a day store the day on which they were last closed. */

export const localStorageHelper = {
  get: getDataFromLocalStorage,
  set: setDataInLocalStorage,
  clear: clearLocalStorage,
  remove: (_key: string) => null,
};

// The web dashboard keeps its calendar filters for the browser session. A phone has no such session.
/** @public */
export const sessionStorageHelper = { get: (_key: string) => null, set: () => undefined };
/** @public */
export const setSessionStorageFilters = (_filters: unknown, _key: string) => undefined;

export async function isStoredDayToday(key: string): Promise<boolean> {
  const day = await localStorageHelper.get<unknown>(key);
  return typeof day === 'string' && isToday(day);
}

export const checkWhetherFirstTimeExperienceModalIsShownToday = () =>
  isStoredDayToday(STORAGE_KEYS.firstTimeExperienceModal.lastClosedDate);

export const checkWhetherPreferenceProfileReminderModalIsShownToday = () =>
  isStoredDayToday(PREFERENCE_PROFILE_REMINDER_MODAL_LAST_SEEN_KEY);
