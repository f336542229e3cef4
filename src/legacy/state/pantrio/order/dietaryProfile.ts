import { getDataFromLocalStorage, setDataInLocalStorage, STORAGE_KEYS } from '@/core/session/storage';
import { CATERING_ALLERGEN_TAG_ID, CATERING_DIETARY_TAG_ID } from '../../../constants';
import { selectMetatags } from '../../app/metatags';
import { selectProductRecord } from '../../app/user';
import type { LegacyState, LegacyThunk } from '../../store';
import type { MealItemFilters } from '../pantrioRecords';
import { selectOrderModal } from '../pantrioSelectors';
import { changeOrderModal, showApplyingDietaryProfileWarningModal } from './orderModalSlice';

const STORAGE_KEY = STORAGE_KEYS.dashboard.orderModal.isDietaryProfileApplied;
const NO_FILTERS: MealItemFilters = { allergenTagIds: [], dietaryRestrictionTagIds: [] };

const NO_PROFILE: never[] = [];

export const selectDietaryProfile = (state: LegacyState) =>
  selectProductRecord(state, 'pantrio')?.dietary_allergen_info ?? NO_PROFILE;

/** Null when no entry of the profile is known as an allergen or a diet. */
function getProfileFilters(state: LegacyState): MealItemFilters | null {
  const { allergen, dietary } = selectMetatags(state);
  // The dictionaries are empty when their load has failed.
  const hasDictionaries = Object.keys({ ...allergen, ...dietary }).length > 0;
  const idsOf = (dictionary: object, category: number) =>
    selectDietaryProfile(state)
      .filter((entry) => (hasDictionaries ? entry.id in dictionary : entry.category === category))
      .map(({ id }) => id);
  const allergenTagIds = idsOf(allergen, CATERING_ALLERGEN_TAG_ID);
  const dietaryRestrictionTagIds = idsOf(dietary, CATERING_DIETARY_TAG_ID);
  const isEmpty = allergenTagIds.length + dietaryRestrictionTagIds.length === 0;
  return isEmpty ? null : { allergenTagIds, dietaryRestrictionTagIds };
}

/** Filters the menu by the user's dietary profile, or ends that. The device remembers the choice. */
export const applyDietaryProfileFilters =
  ({
    bypassModal = false,
    shouldApply,
  }: {
    bypassModal?: boolean;
    shouldApply: boolean;
  }): LegacyThunk<void> =>
  (dispatch, getState) => {
    if (selectDietaryProfile(getState()).length === 0) {
      dispatch(showApplyingDietaryProfileWarningModal(true));
      return;
    }
    const filters = shouldApply ? getProfileFilters(getState()) : NO_FILTERS;
    // Nobody with an allergy may see a tick above a menu that isn't filtered.
    if (!filters) return;
    dispatch(changeOrderModal({ filters, isDietaryProfileApplied: shouldApply }));
    void setDataInLocalStorage(STORAGE_KEY, shouldApply);
    dispatch(showApplyingDietaryProfileWarningModal(shouldApply && !bypassModal));
  };

export const restoreOrderModalFiltersFromLocalStorage = (): LegacyThunk => async (dispatch, getState) => {
  if ((await getDataFromLocalStorage(STORAGE_KEY)) !== true) return;
  // The profile may have changed since it was applied, and the tick must not vouch for the old one.
  if (selectOrderModal(getState()).isDietaryProfileApplied && !getProfileFilters(getState()))
    dispatch(changeOrderModal({ filters: NO_FILTERS, isDietaryProfileApplied: false }));
  if (selectDietaryProfile(getState()).length === 0) void setDataInLocalStorage(STORAGE_KEY, false);
  else dispatch(applyDietaryProfileFilters({ bypassModal: true, shouldApply: true }));
};
