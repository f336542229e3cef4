/** Selectors that return `Figures` create a new object on each call, so read them with `shallowEqual`. */

import type { Figures } from '@/dashboard/data/preferences/figures';
import { selectActiveLocation, selectActiveProductRecord } from '../app/header';
import type { LegacyState } from '../store';
import type { LocationStatistics } from './groupPreferencesSlice';
import { type ComparedLocation, isComparing, type LoadName, type Page } from './preferencesPage';

/**
 * The type parameter keeps the type of the one page that is asked for, so a constant page name
 * gives access to that page's own fields.
 */
export const selectPage = <Key extends Page>(state: LegacyState, page: Key) => state.dashboard.catering[page];

/**
 * A load without an entry counts as not failed, so `toFigures` reports its missing value as
 * loading.
 */
export const selectHasFailed = (state: LegacyState, page: Page, name: LoadName) =>
  selectPage(state, page).loads[name]?.status === 'failed';

/** If a reload fails, the old figures stay. */
function toFigures<Value>(value: Value | null | undefined, hasFailed: boolean): Figures<Value> {
  // The loose comparison catches null and undefined alike, while 0 or an empty list is a ready
  // value. `hasFailed` matters only when there is no value.
  return value == null ? { status: hasFailed ? 'failed' : 'loading' } : { status: 'ready', value };
}

/** Returns null if nothing is compared. */
function whileComparing<Value>(state: LegacyState, page: Page, select: (locationId: number) => Value) {
  const { selectedLocation } = selectPage(state, page);
  // The id is read only after `isComparing` has accepted the location. Null means that there is no
  // comparison, which differs from figures that are still loading.
  return isComparing(selectedLocation) ? select(selectedLocation.id) : null;
}

/**
 * As constants these two keep their literal types, so `page === GROUP` also tells the compiler
 * which page's fields a branch may read.
 */
const PERSONAL = 'individualPreferences';
const GROUP = 'groupPreferences';

export function selectRecentItems(state: LegacyState) {
  const { recentlyDislikedItems, recentlyLikedItems, selectedRecentType } = selectPage(state, PERSONAL);
  // A type other than 'liked' gives the disliked dishes. Both lists depend on the one load
  // 'dishes', so its failure shows for whichever list is missing.
  const items = selectedRecentType === 'liked' ? recentlyLikedItems : recentlyDislikedItems;
  return toFigures(items, selectHasFailed(state, PERSONAL, 'dishes'));
}

const selectUserPartners = (state: LegacyState) =>
  toFigures(selectPage(state, PERSONAL).culinaryPartners.user, selectHasFailed(state, PERSONAL, 'partners'));

const selectUserTags = (state: LegacyState) =>
  toFigures(selectPage(state, PERSONAL).topPreferences.user, selectHasFailed(state, PERSONAL, 'tags'));

/** True until the first of the user's three loads has ended. */
export const selectIsPersonalPageWaiting = (state: LegacyState) =>
  [selectRecentItems, selectUserPartners, selectUserTags].every(
    (select) => select(state).status === 'loading',
  );

/**
 * Gives the first part of the load's name for a statistic. Liked and disliked dishes share a load,
 * so a failure of `dishes/412` counts for both at location 412.
 */
const SUBJECTS = {
  culinaryPartners: 'partners',
  dietaryAllergenInfo: 'restrictions',
  mostDislikedItems: 'dishes',
  mostLikedItems: 'dishes',
  topPreferences: 'tags',
} as const;

/** For the chosen location by default. */
function selectStatistic<Name extends keyof LocationStatistics>(
  state: LegacyState,
  name: Name,
  locationId = selectActiveLocation(state)?.id,
): Figures<LocationStatistics[Name]> {
  // Without an active location there is no key to look up, so the figures count as loading and not
  // as failed.
  if (locationId === undefined) return { status: 'loading' };
  // The cast admits undefined, because a location whose statistics haven't arrived has no entry
  // here.
  const value = selectPage(state, GROUP)[name][locationId] as LocationStatistics[Name] | undefined;
  return toFigures(value, selectHasFailed(state, GROUP, `${SUBJECTS[name]}/${locationId}`));
}

/**
 * Passes the compared location's id in place of the default, so the user's own and the compared
 * figures come from the same records and differ only in the key.
 */
const selectComparedStatistic = <Name extends keyof LocationStatistics>(state: LegacyState, name: Name) =>
  whileComparing(state, GROUP, (locationId) => selectStatistic(state, name, locationId));

export function selectLocationInfo(state: LegacyState) {
  const info = selectPage(state, GROUP).currentLocationInfo;
  // Info about another location counts as missing, so after a switch the previous location's info
  // isn't shown as the current one. If there is neither info nor an active location, the ids are
  // equal, but the empty info still gives loading or failed.
  const isCurrent = info?.id === selectActiveLocation(state)?.id;
  return toFigures(isCurrent ? info : null, selectHasFailed(state, GROUP, 'info'));
}

/**
 * Follows the location page's own choice of liked or disliked, which is separate from the choice
 * that `selectRecentItems` reads.
 */
export const selectPopularItems = (state: LegacyState) =>
  selectStatistic(
    state,
    selectPage(state, GROUP).selectedRecentType === 'liked' ? 'mostLikedItems' : 'mostDislikedItems',
  );

export const selectRestrictions = (state: LegacyState) => selectStatistic(state, 'dietaryAllergenInfo');

export const selectComparedRestrictions = (state: LegacyState) =>
  selectComparedStatistic(state, 'dietaryAllergenInfo');

export const selectPartners = (state: LegacyState, page: Page) =>
  page === GROUP ? selectStatistic(state, 'culinaryPartners') : selectUserPartners(state);

/**
 * The personal page holds its compared partners in a single field and not by location, so the
 * callback ignores the id and the load's name has none.
 */
export const selectComparedPartners = (state: LegacyState, page: Page) =>
  page === GROUP
    ? selectComparedStatistic(state, 'culinaryPartners')
    : whileComparing(state, page, () =>
        toFigures(
          selectPage(state, page).culinaryPartners.location,
          selectHasFailed(state, page, 'comparedPartners'),
        ),
      );

export const selectTags = (state: LegacyState, page: Page) =>
  page === GROUP ? selectStatistic(state, 'topPreferences') : selectUserTags(state);

/**
 * Unlike the compared partners, the personal page's compared tags are stored by location. The id
 * is therefore part of the load's name too, such as `tags/412`.
 */
export const selectComparedTags = (state: LegacyState, page: Page) =>
  page === GROUP
    ? selectComparedStatistic(state, 'topPreferences')
    : whileComparing(state, page, (locationId) =>
        toFigures(
          selectPage(state, page).topPreferences.locations[locationId],
          selectHasFailed(state, page, `tags/${locationId}`),
        ),
      );

/** For the personal page the user's own offices, for the location page all of the company's. */
export const selectComparableLocations = (state: LegacyState, page: Page): Figures<ComparedLocation[]> =>
  page === GROUP
    ? toFigures(selectPage(state, page).companyLocations, selectHasFailed(state, page, 'companyLocations'))
    : toFigures(selectActiveProductRecord(state)?.company.locations, false);
