import { deep_equals } from '@/core/values/collections';
import {
  selectCommonFilters,
  setCommonFilter,
  setCommonFilters,
} from '@/dashboard/data/calendar/commonFiltersSlice';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import type { PersistedFilters } from '@/dashboard/state/user/profileChanges';
import { selectUserDashboardMatchesTasteProfile } from '@/dashboard/state/user/userSelectors';
import { updateUserDashboardPersistedFilters } from '@/dashboard/state/user/userSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { selectTasteProfileFilters } from '../presetFilters';

/** The two filters that the backend keeps. They take effect at once, and their saves may outlive the filter modal. */

/** Resolves to whether it was refused. */
export const updatePersistedFilter = (payload: PersistedFilters) => async (dispatch: V3Dispatch) => {
  const result = await dispatch(updateUserDashboardPersistedFilters({ payload }));
  if (!updateUserDashboardPersistedFilters.rejected.match(result)) return false;
  void dispatch(addAppError({ error: result.error }));
  return true;
};

/** The setting is on, but the user has since applied other diets or allergens. */
export function selectIsMatchesTasteProfileOverwritten(state: V3State): boolean {
  if (!selectUserDashboardMatchesTasteProfile(state)) return false;
  const { allergen, dietary } = selectCommonFilters(state);
  return !deep_equals({ allergen, dietary }, selectTasteProfileFilters(state));
}

/** Replaces the applied diets and allergens with the profile's, or with none. Resolves to whether that was undone. */
export const matchTasteProfile = (isOn: boolean) => async (dispatch: V3Dispatch, getState: () => V3State) => {
  const wasOn = Boolean(selectUserDashboardMatchesTasteProfile(getState()));
  const before = selectCommonFilters(getState());
  const lists = isOn ? selectTasteProfileFilters(getState()) : { allergen: [], dietary: [] };
  dispatch(setCommonFilters(lists));
  const isRefused = await dispatch(updatePersistedFilter({ dashFilterMatchesTasteProfile: isOn }));
  // If another tap has changed the setting meanwhile, the lists belong to that tap.
  if (!isRefused || Boolean(selectUserDashboardMatchesTasteProfile(getState())) !== wasOn) return false;
  for (const kind of ['allergen', 'dietary'] as const) {
    const isUnchanged = deep_equals(selectCommonFilters(getState())[kind], lists[kind]);
    if (isUnchanged) dispatch(setCommonFilter([kind, before[kind]]));
  }
  return true;
};
