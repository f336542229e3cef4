import type { DashboardUser, UserCompanyInfo } from './records';

/**
 * The user changes the profile while answers about it are on their way. A reload brings what the server knew when it
 * was asked, so it leaves alone what was changed since; and a refused filter goes back to what the server has.
 */

type Profile = Partial<UserCompanyInfo>;

const FILTERS = ['dashFilterAvailableItemsOnly', 'dashFilterMatchesTasteProfile'] as const;
export type PersistedFilters = Partial<Record<(typeof FILTERS)[number], boolean>>;

export interface UserState extends DashboardUser {
  /** Under way, oldest first, each with the fields that it may no longer change. */
  reloads: { requestId: string; changedSince: string[] }[];
  /** The filters as the server has them; the profile holds what the user chose. */
  savedFilters: PersistedFilters;
}

export function changeProfile(user: UserState, change: Profile) {
  Object.assign(user.userCompanyInfo, change);
  for (const reload of user.reloads) reload.changedSince.push(...Object.keys(change));
}

export function startReload(user: UserState, requestId: string) {
  const unsavedFilters = FILTERS.filter(
    (filter) => user.userCompanyInfo[filter] !== user.savedFilters[filter],
  );
  user.reloads.push({ requestId, changedSince: unsavedFilters });
}

export function finishReload(user: UserState, requestId: string, answer: Profile = {}) {
  const position = user.reloads.findIndex((reload) => reload.requestId === requestId);
  // The store was emptied meanwhile: this answer is about somebody who has signed out.
  if (position === -1) return;
  const [{ changedSince }] = user.reloads.splice(position, 1);
  const news: Profile = Object.fromEntries(
    Object.entries(answer).filter(([field]) => !changedSince.includes(field)),
  );
  Object.assign(user.userCompanyInfo, news);
  confirmFilters(user, news);
  for (const older of user.reloads.slice(0, position)) older.changedSince.push(...Object.keys(news));
}

const filtersIn = (change: PersistedFilters) =>
  FILTERS.filter((filter) => typeof change[filter] === 'boolean');

export function chooseFilters(user: UserState, chosen: PersistedFilters) {
  for (const filter of filtersIn(chosen)) changeProfile(user, { [filter]: chosen[filter] });
}

export function confirmFilters(user: UserState, saved: PersistedFilters) {
  for (const filter of filtersIn(saved)) user.savedFilters[filter] = saved[filter];
}

/** A filter that was changed again meanwhile is left to the newer save. */
export function undoFilters(user: UserState, refused: PersistedFilters) {
  for (const filter of filtersIn(refused)) {
    if (user.userCompanyInfo[filter] !== refused[filter]) continue;
    changeProfile(user, { [filter]: user.savedFilters[filter] });
  }
}
