import { createSlice } from '@reduxjs/toolkit';

import { isBeforeToday } from '@/core/values/dates';
import type { OrderTotal } from '@/dashboard/state/records';
import { selectCookies } from '@/dashboard/state/user/userSelectors';
import { createV3Thunk, type V3State } from '@/dashboard/state/v3State';
import { getOrderTotalBreakdown } from '../meals/mealServicesApi';
import { askAfterSaves } from '../savingRequests';

/** The cost of one day's orders, shown over the Orders tab. */
export interface OrderSummaryState {
  isLoadingOrderSummary: boolean;
  isModalVisible: boolean;
  /** The latest load: older answers are ignored. */
  loadId: string | null;
  orderSummary: OrderTotal;
  /** "YYYY-MM-DD" */
  selectedDate: string | null;
}

const initialState: OrderSummaryState = {
  isLoadingOrderSummary: false,
  isModalVisible: false,
  loadId: null,
  orderSummary: {},
  selectedDate: null,
};

export const loadOrderSummary = createV3Thunk(
  'orderSummarySlice/loadOrderSummary',
  ({ date }: { date: string }, { getState }) => {
    const ask = () => getOrderTotalBreakdown({ cookies: selectCookies(getState()), date });
    // Only ratings can be on their way for a day that is over, and they change no total.
    return isBeforeToday(date) ? ask() : askAfterSaves(ask);
  },
);

const orderSummarySlice = createSlice({
  name: 'orderSummarySlice',
  initialState,
  reducers: { closeOrderSummaryModal: () => initialState },
  extraReducers: (builder) => {
    builder
      // Clears the total: another day's must not show under this day's heading while it loads.
      .addCase(loadOrderSummary.pending, (_, { meta }) => ({
        ...initialState,
        isLoadingOrderSummary: true,
        isModalVisible: true,
        loadId: meta.requestId,
      }))
      .addCase(loadOrderSummary.fulfilled, (state, { meta, payload }) => {
        if (state.loadId !== meta.requestId) return;
        state.isLoadingOrderSummary = false;
        state.orderSummary = payload;
        state.selectedDate = meta.arg.date;
      })
      .addCase(loadOrderSummary.rejected, (state, { meta }) => {
        if (state.loadId === meta.requestId) state.isLoadingOrderSummary = false;
      });
  },
});

export const { closeOrderSummaryModal } = orderSummarySlice.actions;
export const orderSummaryReducer = orderSummarySlice.reducer;

export const selectOrderSummary = (state: V3State) => state.dashboard.orders.orderSummary;
