import { getDataFromLocalStorage, setDataInLocalStorage, STORAGE_KEYS } from '@/core/session/storage';
import type { TagDictionary } from '@/dashboard/state/records';
import { CATERING_ALLERGEN_TAG_ID, CATERING_DIETARY_TAG_ID } from '../../../constants';
import { selectMetatags } from '../../app/metatags';
import { selectProductRecord } from '../../app/user';
import type { LegacyState, LegacyThunk } from '../../store';
import type { MealItemFilters } from '../pantrioRecords';
import { selectOrderModal } from '../pantrioSelectors';
import { changeOrderModal, NO_FILTERS, showApplyingDietaryProfileWarningModal } from './orderModalSlice';

const STORAGE_KEY = STORAGE_KEYS.dashboard.orderModal.isDietaryProfileApplied;

const NO_PROFILE: never[] = [];

export const selectDietaryProfile = (state: LegacyState) =>
  selectProductRecord(state, 'pantrio')?.dietary_allergen_info ?? NO_PROFILE;

type DietaryProfile = ReturnType<typeof selectDietaryProfile>;

/**
 * All known allergens and diets. A tag of the profile may be missing in the dictionary, or the dictionary may have
 * failed to load. Then the tag's own category decides.
 */
export function getDietaryTags({ allergen, dietary }: TagDictionary, profile: DietaryProfile) {
  const others = profile.filter(({ id }) => !(id in allergen) && !(id in dietary));
  const ofCategory = (category: number) => others.filter((tag) => tag.category === category);
  return {
    allergens: [...Object.values(allergen), ...ofCategory(CATERING_ALLERGEN_TAG_ID)],
    diets: [...Object.values(dietary), ...ofCategory(CATERING_DIETARY_TAG_ID)],
  };
}

/** The user's profile as filters. Null if one of its tags is neither an allergen nor a diet. */
function getProfileFilters(state: LegacyState): MealItemFilters | null {
  const profile = selectDietaryProfile(state);
  const { allergens, diets } = getDietaryTags(selectMetatags(state), profile);
  const idsIn = (tags: { id: number }[]) =>
    profile.map(({ id }) => id).filter((id) => tags.some((tag) => tag.id === id));
  const isComplete = profile.length > 0 && idsIn([...allergens, ...diets]).length === profile.length;
  return isComplete ? { allergenTagIds: idsIn(allergens), dietaryRestrictionTagIds: idsIn(diets) } : null;
}

/** Replaces the profile's part of the filters, or removes it. Filters that the user has chosen by hand stay. */
const exchangeProfile =
  (profile: MealItemFilters | null): LegacyThunk<void> =>
  (dispatch, getState) => {
    const { filters, profileFilters: old } = selectOrderModal(getState());
    const profileFilters = profile ?? NO_FILTERS;
    const exchange = (list: keyof MealItemFilters) => [
      ...new Set([...profileFilters[list], ...filters[list].filter((id) => !old[list].includes(id))]),
    ];
    dispatch(
      changeOrderModal({
        filters: {
          allergenTagIds: exchange('allergenTagIds'),
          dietaryRestrictionTagIds: exchange('dietaryRestrictionTagIds'),
        },
        isDietaryProfileApplied: profile !== null,
        profileFilters,
      }),
    );
  };

/** Turns the filter by the user's dietary profile on or off. The device remembers the choice. */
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
    const profile = shouldApply ? getProfileFilters(getState()) : null;
    // Without complete filters, don't check the box: a user with an allergy would trust it.
    if (shouldApply && !profile) return;
    dispatch(exchangeProfile(profile));
    void setDataInLocalStorage(STORAGE_KEY, shouldApply);
    dispatch(showApplyingDietaryProfileWarningModal(shouldApply && !bypassModal));
  };

export const restoreOrderModalFiltersFromLocalStorage = (): LegacyThunk => async (dispatch, getState) => {
  if ((await getDataFromLocalStorage(STORAGE_KEY)) !== true) return;
  if (selectDietaryProfile(getState()).length === 0) {
    dispatch(exchangeProfile(null));
    void setDataInLocalStorage(STORAGE_KEY, false);
    return;
  }
  // Uncheck the box if the profile has changed and can't be applied completely. The old profile's filters stay.
  if (!getProfileFilters(getState())) dispatch(changeOrderModal({ isDietaryProfileApplied: false }));
  dispatch(applyDietaryProfileFilters({ bypassModal: true, shouldApply: true }));
};
