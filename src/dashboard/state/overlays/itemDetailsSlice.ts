import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { MenuItem } from '../records';
import type { V3State } from '../v3State';

/** The dish in the details modal. It is kept until the reset, so that the modal isn't empty while it closes. */
export interface ItemDetailsModalState {
  isPantrio: boolean;
  isVisible: boolean;
  itemId: MenuItem['itemId'] | null;
  mealId: number | null;
  mealService: null;
}

const initialState: ItemDetailsModalState = {
  isPantrio: false,
  isVisible: false,
  itemId: null,
  mealId: null,
  mealService: null,
};

const itemDetailsSlice = createSlice({
  name: 'itemDetails',
  initialState,
  reducers: {
    setItemDetailsModalState: (state, { payload }: PayloadAction<Partial<ItemDetailsModalState>>) => ({
      ...state,
      ...payload,
    }),
    resetItemDetailsState: () => initialState,
  },
});

export const { resetItemDetailsState, setItemDetailsModalState } = itemDetailsSlice.actions;
export const itemDetailsReducer = itemDetailsSlice.reducer;

export const selectItemDetailsModal = (state: V3State) => state.dashboard.shared.itemDetails;
export const selectItemDetailsModalVisibility = (state: V3State) => selectItemDetailsModal(state).isVisible;
