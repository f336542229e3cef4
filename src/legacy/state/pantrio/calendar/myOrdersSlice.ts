import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { CompanyUserOrders } from '../pantrioRecords';

/** The user's orders of one week. */
export interface MyOrdersModalState {
  hasFailed: boolean;
  /** Null until the first load starts. */
  isBusy: boolean | null;
  /** The latest load. Answers to older ones are dropped. */
  loadId: string | null;
  orders: CompanyUserOrders;
}

const initialState: MyOrdersModalState = { hasFailed: false, isBusy: null, loadId: null, orders: {} };

const myOrdersSlice = createSlice({
  name: 'dashboard/pantrio/calendar/myOrders',
  initialState,
  reducers: {
    myOrdersRequested: (state, { payload }: PayloadAction<string>) => {
      state.loadId = payload;
      // Orders that were loaded before stay while they load again, even if that fails. This also applies to a week
      // without orders.
      state.isBusy = state.hasFailed || state.isBusy !== false;
      state.hasFailed = false;
    },
    myOrdersLoaded: (state, { payload }: PayloadAction<CompanyUserOrders>) => {
      state.hasFailed = false;
      state.isBusy = false;
      state.orders = payload;
    },
    myOrdersFailed: (state) => {
      if (!state.isBusy) return;
      state.hasFailed = true;
      state.isBusy = false;
    },
    resetMyOrders: () => initialState,
  },
});

export const { myOrdersFailed, myOrdersLoaded, myOrdersRequested, resetMyOrders } = myOrdersSlice.actions;
export const myOrdersReducer = myOrdersSlice.reducer;
