import { useState } from 'react';

import { deep_equals } from '../../core/collections';
import {
  selectDietaryModal,
  setDietaryPreferencesModalVisibility,
  updateUserPreferences,
} from '../state/dietaryModalSlice';
import { selectUserTasteProfile, selectUserTasteProfileIds } from '../state/userSelectors';
import { getUserDietaryPreferences } from '../state/userSlice';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '../state/v3State';
import { type DietarySelection, getTagsToSave, isOfferedTag, toggleDietaryTag } from './dietarySelection';

export const closeDietaryPreferences = () => (dispatch: V3Dispatch) => {
  dispatch(setDietaryPreferencesModalVisibility({ isVisible: false }));
  void dispatch(getUserDietaryPreferences());
};

/** Answers whether it worked. The profile is read afresh: an allergy that was added elsewhere must not get lost. */
const savePreferences =
  (selection: DietarySelection) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<boolean> => {
    const reload = await dispatch(getUserDietaryPreferences());
    if (!getUserDietaryPreferences.fulfilled.match(reload)) return false;
    const selectedTags = getTagsToSave(selectUserTasteProfile(getState()) ?? [], selection);
    const save = await dispatch(updateUserPreferences({ selectedTags }));
    return updateUserPreferences.fulfilled.match(save);
  };

/** Starts from the profile, and again whenever the profile changes. */
export function useDietaryPreferencesModalState() {
  const dispatch = useV3Dispatch();
  const { warningText } = useV3Selector(selectDietaryModal);
  const profileTags = useV3Selector(
    (state) => selectUserTasteProfileIds(state).filter(isOfferedTag),
    deep_equals,
  );
  const [startedFrom, setStartedFrom] = useState(profileTags);
  const [selectedTags, setSelectedTags] = useState(profileTags);
  const [isNoRestrictionsSelected, setIsNoRestrictionsSelected] = useState(false);
  const [saving, setSaving] = useState<'idle' | 'loading' | 'error'>('idle');
  if (startedFrom !== profileTags && saving !== 'loading') {
    setStartedFrom(profileTags);
    setSelectedTags(profileTags);
  }

  const handleSaveDietaryPreference = async () => {
    setSaving('loading');
    const isSaved = await dispatch(savePreferences({ isNoRestrictionsSelected, selectedTags }));
    setSaving(isSaved ? 'idle' : 'error');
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
      setSelectedTags(toggleDietaryTag(selectedTags, value));
    },
    onNoRestrictionsChange: () => {
      setIsNoRestrictionsSelected(!isNoRestrictionsSelected);
      setSelectedTags([]);
    },
    selectedTags,
    warningText,
  };
}
