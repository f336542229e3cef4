import { createSlice } from '@reduxjs/toolkit';

import type { V3State } from '../v3State';

export interface OrderPlacedModalState {
  isVisible: boolean;
}

const initialState: OrderPlacedModalState = { isVisible: false };

const orderPlacedModalSlice = createSlice({
  name: 'orderPlacedModal',
  initialState,
  reducers: {
    openModal: () => ({ isVisible: true }),
    closeModal: () => ({ isVisible: false }),
  },
});

export const { closeModal, openModal } = orderPlacedModalSlice.actions;
export const orderPlacedModalReducer = orderPlacedModalSlice.reducer;

export const selectOrderPlacedModal = (state: V3State) => state.dashboard.shared.orderPlacedModal;
export const selectIsOrderPlacedModalVisible = (state: V3State) => selectOrderPlacedModal(state).isVisible;
