import { type Dispatch, type SetStateAction, useState } from 'react';

import { DIETARY_PREFERENCE_MODAL_WARNING_TEXTS } from '@/dashboard/common/sharedTexts';
import { selectCommonFilters } from '@/dashboard/data/calendar/commonFiltersSlice';
import { setDietaryPreferencesModalVisibility } from '@/dashboard/state/overlays/dietaryModalSlice';
import {
  selectUserDashboardMatchesTasteProfile,
  selectUserHasCompletedDietarySetup,
} from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { matchTasteProfile, selectIsMatchesTasteProfileOverwritten } from './persistedFilters';
import type { FilterChanges } from './useCalendarAndMealDetailsCommonFilters';

interface Draft {
  changes: FilterChanges;
  setChanges: Dispatch<SetStateAction<FilterChanges>>;
}

const withoutTags = ({ allergen: _allergen, dietary: _dietary, ...others }: FilterChanges) => others;

/** The pill "My taste profile matches only". */
export function useMatchesMyTasteProfile({ changes, setChanges }: Draft) {
  const dispatch = useV3Dispatch();
  const checkState = useV3Selector(selectUserDashboardMatchesTasteProfile) === true;
  const isMatchesTasteProfileOverwritten = useV3Selector(selectIsMatchesTasteProfileOverwritten);
  const hasProfile = useV3Selector(selectUserHasCompletedDietarySetup);
  const { allergen, dietary } = useV3Selector(selectCommonFilters);
  const [showWarning, setShowWarning] = useState(false);

  const onChange = async () => {
    if (!checkState && !hasProfile) {
      const warningText = DIETARY_PREFERENCE_MODAL_WARNING_TEXTS.matchesTasteProfile;
      dispatch(setDietaryPreferencesModalVisibility({ isVisible: true, warningText }));
      return;
    }
    const isOn = isMatchesTasteProfileOverwritten || !checkState;
    setShowWarning(isOn && allergen.length + dietary.length > 0);
    setChanges({ ...withoutTags(changes), dashFilterMatchesTasteProfile: isOn });
    const wasUndone = await dispatch(matchTasteProfile(isOn));
    if (!wasUndone) return;
    setShowWarning(false);
    // The tags that the tap took out of the draft come back, unless the user has chosen others since.
    setChanges((newer) => ({ ...changes, ...newer }));
  };

  return { checkState, isMatchesTasteProfileOverwritten, onChange, setShowWarning, showWarning };
}
