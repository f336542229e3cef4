import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import {
  DIETARY_TAG_ID,
  MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF,
  NON_MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF,
} from '../constants/menuConstants';
import { createDietaryTags } from '../user/userApi';
import { selectCookies, selectUserTasteProfile } from '../user/userSelectors';
import { getUserDietaryPreferences, setTasteProfile } from '../user/userSlice';
import { createV3Thunk, type V3State } from '../v3State';

export interface DietaryModalState {
  isVisible: boolean;
  /** The reason why the overlay opened. */
  warningText: string;
  isLoading: boolean;
  onClose: (() => void) | null;
}

const initialState: DietaryModalState = {
  isVisible: false,
  warningText: '',
  isLoading: false,
  onClose: null,
};

export const selectDietaryModal = (state: V3State) => state.dashboard.shared.dietaryModal;

const OFFERED_DIETS = [
  ...MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF,
  ...NON_MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF,
].map(({ label, value }) => ({ category: DIETARY_TAG_ID, id: value, name: label }));

export const updateUserPreferences = createV3Thunk(
  'dietaryPreferencesModal/updateUserPreferences',
  async ({ selectedTags }: { selectedTags: number[] }, { dispatch, getState }) => {
    await createDietaryTags({ cookies: selectCookies(getState()), payload: { tags: selectedTags } });
    const known = [...(selectUserTasteProfile(getState()) ?? []), ...OFFERED_DIETS];
    dispatch(setTasteProfile(selectedTags.flatMap((id) => known.find((tag) => tag.id === id) ?? [])));
    // The tags are saved, even if reloading the profile fails.
    await dispatch(getUserDietaryPreferences());
    return true;
  },
);

const dietaryModalSlice = createSlice({
  name: 'dietaryPreferencesModal',
  initialState,
  reducers: {
    setDietaryPreferencesModalVisibility: (
      state,
      { payload }: PayloadAction<{ isVisible?: boolean; warningText?: string }>,
    ) => {
      state.isVisible = payload.isVisible ?? false;
      state.warningText = payload.warningText ?? '';
    },
    resetDietaryModalState: () => initialState,
  },
  extraReducers: (builder) => {
    builder
      .addCase(updateUserPreferences.pending, (state) => {
        state.isLoading = true;
      })
      .addCase(updateUserPreferences.fulfilled, (state) => {
        state.isLoading = false;
        state.isVisible = false;
      })
      .addCase(updateUserPreferences.rejected, (state) => {
        state.isLoading = false;
      });
  },
});

export const { resetDietaryModalState, setDietaryPreferencesModalVisibility } = dietaryModalSlice.actions;
export const dietaryModalReducer = dietaryModalSlice.reducer;
