import type { DashboardUser, UserCompanyInfo } from '../records';

/**
 * The user can change the profile while requests for it are running. A reload therefore doesn't overwrite fields that
 * were changed after it started, and a filter that couldn't be saved returns to the backend's value.
 */

type Profile = Partial<UserCompanyInfo>;

const FILTERS = ['dashFilterAvailableItemsOnly', 'dashFilterMatchesTasteProfile'] as const;
type PersistedFilter = (typeof FILTERS)[number];
export type PersistedFilters = Partial<Record<PersistedFilter, boolean>>;

export interface UserState extends DashboardUser {
  /** Running reloads, oldest first, each with the fields that it may no longer change. */
  reloads: { requestId: string; changedSince: string[] }[];
  /** The filters as the backend has them; the profile holds what the user chose. */
  savedFilters: PersistedFilters;
  /** The running saves of each filter, oldest first. */
  filterSaves: Partial<Record<PersistedFilter, { requestId: string; value?: boolean }[]>>;
}

export function changeProfile(user: UserState, change: Profile) {
  Object.assign(user.userCompanyInfo, change);
  for (const reload of user.reloads) reload.changedSince.push(...Object.keys(change));
}

export function startReload(user: UserState, requestId: string) {
  const unsavedFilters = FILTERS.filter((filter) => user.filterSaves[filter]?.length);
  user.reloads.push({ requestId, changedSince: unsavedFilters });
}

export function finishReload(user: UserState, requestId: string, answer: Profile = {}) {
  const position = user.reloads.findIndex((running) => running.requestId === requestId);
  const reload = user.reloads[position];
  if (!reload) return;
  user.reloads.splice(position, 1);
  const news: Profile = Object.fromEntries(
    Object.entries(answer).filter(([field]) => !reload.changedSince.includes(field)),
  );
  Object.assign(user.userCompanyInfo, news);
  confirmFilters(user, news);
  for (const older of user.reloads.slice(0, position)) older.changedSince.push(...Object.keys(news));
}

export const isTrueOrFalse = (value: unknown): value is boolean => typeof value === 'boolean';

const filtersIn = (change: PersistedFilters) => FILTERS.filter((filter) => isTrueOrFalse(change[filter]));

export function chooseFilters(user: UserState, requestId: string, chosen: PersistedFilters) {
  for (const filter of filtersIn(chosen)) {
    user.filterSaves[filter] = [...(user.filterSaves[filter] ?? []), { requestId, value: chosen[filter] }];
    changeProfile(user, { [filter]: chosen[filter] });
  }
}

export function confirmFilters(user: UserState, saved: PersistedFilters) {
  for (const filter of filtersIn(saved)) user.savedFilters[filter] = saved[filter];
}

/** The last choice whose save is still running is shown; without one, the backend's value. */
export function finishFilterSave(
  user: UserState,
  requestId: string,
  chosen: PersistedFilters,
  isSaved: boolean,
) {
  for (const filter of filtersIn(chosen)) {
    const saves = user.filterSaves[filter] ?? [];
    const position = saves.findIndex((save) => save.requestId === requestId);
    // A newer choice has already been saved.
    if (position === -1) continue;
    if (isSaved) user.savedFilters[filter] = chosen[filter];
    const underWay = isSaved
      ? saves.slice(position + 1)
      : saves.filter((save) => save.requestId !== requestId);
    user.filterSaves[filter] = underWay;
    changeProfile(user, { [filter]: underWay.at(-1)?.value ?? user.savedFilters[filter] });
  }
}
