import { createSelector } from '@reduxjs/toolkit';

import {
  type CommonFilters,
  selectCommonFilters,
  setCommonFilters,
} from '@/dashboard/data/calendar/commonFiltersSlice';
import { ALLERGEN_TAG_ID, DIETARY_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import {
  selectUserDashboardMatchesTasteProfile,
  selectUserTasteProfile,
} from '@/dashboard/state/user/userSelectors';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';

export type TagFilters = Pick<CommonFilters, 'allergen' | 'dietary'>;

export const selectTasteProfileFilters = createSelector([selectUserTasteProfile], (tags = []): TagFilters => {
  const idsOf = (kind: number) => tags.filter(({ category }) => category === kind).map(({ id }) => id);
  return { allergen: idsOf(ALLERGEN_TAG_ID), dietary: idsOf(DIETARY_TAG_ID) };
});

/** The taste profile at the last call. It is kept here because the filters outlive the calendar. */
let previous: TagFilters = { allergen: [], dietary: [] };

/**
 * If the user shows only what matches their taste profile, applies the profile as the filter. Tags that the user has
 * added to the previous profile stay.
 */
export function presetFilters(dispatch: V3Dispatch, getState: () => V3State): void {
  const before = previous;
  const profile = selectTasteProfileFilters(getState());
  previous = profile;
  if (!selectUserDashboardMatchesTasteProfile(getState())) return;
  const applied = selectCommonFilters(getState());
  const addOwn = (kind: keyof TagFilters) => {
    const known = [...before[kind], ...profile[kind]];
    const own = applied[kind].filter((id) => !known.includes(id));
    // Returns the same list if possible, so that the menus aren't filtered again.
    return own.length > 0 ? [...profile[kind], ...own] : profile[kind];
  };
  dispatch(setCommonFilters({ allergen: addOwn('allergen'), dietary: addOwn('dietary') }));
}
