import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { selectCookies } from '@/dashboard/state/user/userSelectors';
import { createV3Thunk, type V3State } from '@/dashboard/state/v3State';
import { askUntilFresh } from '../savingRequests';
import { getUserOrders } from './ordersApi';
import type { ByDate, PickupBox, UpcomingOrder } from './ordersFormatters';

export interface UpcomingOrdersState {
  /** The last load failed, so an empty list has no meaning. */
  hasFailed: boolean;
  /** True until the first load has ended. */
  isLoading: boolean;
  isPickupCodesModalVisible: boolean;
  /** The latest load: older answers are ignored. */
  loadId: string | null;
  /** The order whose pickup codes the drawer shows. */
  orderDetailsForPickupCodesModal: UpcomingOrder | null;
  orders: ByDate<UpcomingOrder>;
  pickupCodesBoxInfo: PickupBox[];
}

const initialState: UpcomingOrdersState = {
  hasFailed: false,
  isLoading: true,
  isPickupCodesModalVisible: false,
  loadId: null,
  orderDetailsForPickupCodesModal: null,
  orders: {},
  pickupCodesBoxInfo: [],
};

export const setUpUpcomingOrders = createV3Thunk(
  'upcomingOrderSlice/setUpUpcomingOrders',
  ({ endDate, startDate }: { startDate: string; endDate: string; isInBackground?: boolean }, { getState }) =>
    askUntilFresh(() => getUserOrders({ cookies: selectCookies(getState()), endDate, startDate })),
);

/** The drawer may have been open for long: it shows the order's codes of now, and closes when the order is over. */
function renewDrawer(state: UpcomingOrdersState): void {
  const shown = state.orderDetailsForPickupCodesModal;
  if (!shown) return;
  const orders = Object.values(state.orders)
    .flat()
    .filter(
      ({ cpName, itemName, locationId, mealTime }) =>
        cpName === shown.cpName &&
        itemName === shown.itemName &&
        locationId === shown.locationId &&
        mealTime === shown.mealTime,
    );
  // A partner can have the same dish on two menus. Only the codes tell those orders apart, and they can change.
  const order =
    orders.find(({ pickupCodes }) => pickupCodes.some((code) => shown.pickupCodes.includes(code))) ??
    orders[0];
  if (order) {
    state.orderDetailsForPickupCodesModal = order;
    state.pickupCodesBoxInfo = order.boxInfo;
  } else {
    state.isPickupCodesModalVisible = false;
  }
}

const upcomingOrdersSlice = createSlice({
  name: 'upcomingOrderSlice',
  initialState,
  reducers: {
    setPickupCodesModalVisibility: (state, { payload }: PayloadAction<boolean>) => {
      state.isPickupCodesModalVisible = payload;
    },
    setPickupCodesBoxInfo: (state, { payload }: PayloadAction<PickupBox[]>) => {
      state.pickupCodesBoxInfo = payload;
    },
    setOrderDetailsForPickupCodesModal: (state, { payload }: PayloadAction<UpcomingOrder>) => {
      state.orderDetailsForPickupCodesModal = payload;
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(setUpUpcomingOrders.pending, (state, { meta }) => {
        state.loadId = meta.requestId;
        if (meta.arg.isInBackground) return;
        state.hasFailed = false;
        state.isLoading = true;
      })
      .addCase(setUpUpcomingOrders.fulfilled, (state, { meta, payload }) => {
        if (state.loadId !== meta.requestId) return;
        state.hasFailed = false;
        state.isLoading = false;
        state.orders = payload;
        renewDrawer(state);
      })
      .addCase(setUpUpcomingOrders.rejected, (state, { meta }) => {
        if (state.loadId !== meta.requestId) return;
        // In the background a failure leaves the list as it is, also an empty one.
        if (state.isLoading) state.hasFailed = true;
        state.isLoading = false;
      });
  },
});

export const { setOrderDetailsForPickupCodesModal, setPickupCodesBoxInfo, setPickupCodesModalVisibility } =
  upcomingOrdersSlice.actions;
export const upcomingOrdersReducer = upcomingOrdersSlice.reducer;

export const selectOrders = (state: V3State) => state.dashboard.orders;
export const selectUpcomingOrders = (state: V3State) => selectOrders(state).upcomingOrders;
