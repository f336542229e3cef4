import { createSelector } from '@reduxjs/toolkit';
import { useState } from 'react';

import { isLostAnswer } from '@/core/http/lostAnswers';
import {
  selectDietaryModal,
  setDietaryPreferencesModalVisibility,
  updateUserPreferences,
} from '@/dashboard/state/overlays/dietaryModalSlice';
import { selectUserTasteProfile, selectUserTasteProfileIds } from '@/dashboard/state/user/userSelectors';
import { getUserDietaryPreferences } from '@/dashboard/state/user/userSlice';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import {
  addChoices,
  applyChoices,
  type DietaryChoices,
  type DietarySelection,
  getTagsToSave,
  isOfferedTag,
  toggleDietaryTag,
} from './dietarySelection';

export const closeDietaryPreferences = () => (dispatch: V3Dispatch) => {
  dispatch(setDietaryPreferencesModalVisibility({ isVisible: false }));
  void dispatch(getUserDietaryPreferences());
};

/** Returns whether it was refused. Reloads the profile first, so that what was added on another device isn't lost. */
const savePreferences =
  (selection: DietarySelection) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<boolean> => {
    const reload = await dispatch(getUserDietaryPreferences());
    if (!getUserDietaryPreferences.fulfilled.match(reload)) return true;
    const selectedTags = getTagsToSave(selectUserTasteProfile(getState()) ?? [], selection);
    const save = await dispatch(updateUserPreferences({ selectedTags }));
    return updateUserPreferences.rejected.match(save) && !isLostAnswer(save.error);
  };

const selectOfferedTags = createSelector([selectUserTasteProfileIds], (tags) => tags.filter(isOfferedTag));

/** The tags of the profile, with the user's choices. */
export function useDietaryPreferencesModalState() {
  const dispatch = useV3Dispatch();
  const { warningText } = useV3Selector(selectDietaryModal);
  const profileTags = useV3Selector(selectOfferedTags);
  const [choices, setChoices] = useState<DietaryChoices>({});
  const [isNoRestrictionsSelected, setIsNoRestrictionsSelected] = useState(false);
  const selectedTags = isNoRestrictionsSelected ? [] : applyChoices(profileTags, choices);
  const [saving, setSaving] = useState<'idle' | 'loading' | 'error'>('idle');

  const handleSaveDietaryPreference = async () => {
    setSaving('loading');
    const isRefused = await dispatch(savePreferences({ choices, isNoRestrictionsSelected }));
    setSaving(isRefused ? 'error' : 'idle');
  };

  return {
    handleCloseModal: () => {
      dispatch(closeDietaryPreferences());
    },
    handleSaveDietaryPreference,
    hasFailed: saving === 'error',
    isLoading: saving === 'loading',
    isNoRestrictionsSelected,
    onDietaryTagChange: ({ value }: { value: number }) => {
      setIsNoRestrictionsSelected(false);
      setChoices(addChoices(choices, selectedTags, toggleDietaryTag(selectedTags, value)));
    },
    onNoRestrictionsChange: () => {
      setIsNoRestrictionsSelected(!isNoRestrictionsSelected);
      setChoices(addChoices(choices, selectedTags, []));
    },
    selectedTags,
    warningText,
  };
}
