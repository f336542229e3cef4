import { DIETARY_PREFERENCE_MODAL_WARNING_TEXTS } from '@/dashboard/common/sharedTexts';
import { selectUserLocationsState } from '@/dashboard/common/useUserLocationsState';
import { setDietaryPreferencesModalVisibility } from '@/dashboard/state/overlays/dietaryModalSlice';
import {
  selectUserHasCompletedDietarySetup,
  selectUserIsGuestInAllLocations,
} from '@/dashboard/state/user/userSelectors';
import { useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';

const selectHasAbilityToRate = (state: V3State): boolean =>
  selectUserHasCompletedDietarySetup(state) ||
  selectUserLocationsState(state).isRestrictedDashboardDataAtAnyCompany ||
  selectUserIsGuestInAllLocations(state);

export const useDoesUserHaveAbilityToRate = () => useV3Selector(selectHasAbilityToRate);

/** True when the user has completed the dietary set-up. Otherwise it opens the dialog that asks for it. */
export const requireDietarySetup =
  () =>
  (dispatch: V3Dispatch, getState: () => V3State): boolean => {
    if (selectUserHasCompletedDietarySetup(getState())) return true;
    const warningText = DIETARY_PREFERENCE_MODAL_WARNING_TEXTS.ratings;
    dispatch(setDietaryPreferencesModalVisibility({ isVisible: true, warningText }));
    return false;
  };
