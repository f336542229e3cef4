import { isAsyncThunkAction, type ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { DATE_FORMATS, formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import { selectCookies } from '@/dashboard/state/user/userSelectors';
import { createV3Thunk } from '@/dashboard/state/v3State';
import { getOrderTotalBreakdown } from '../meals/mealServicesApi';
import { onOrderSave, placeOrderCallback, type PlaceOrderRequest } from '../ordering/orderSaving';
import {
  formatMealDetailsMealServiceWithSubsidy,
  type MealDetailsMealService,
} from './mealDetailsFormatters';
import { selectMealDetails } from './mealDetailsSelectors';
import type { MealDetailsState } from './mealDetailsSlice';

export const placeOrder = createV3Thunk(
  'mealDetails/placeOrder',
  (request: PlaceOrderRequest<MealDetailsMealService>, api) =>
    placeOrderCallback(request, selectMealDetails(api.getState()).originalUserOrders, api),
);

export const loadOrderTotalBreakdown = createV3Thunk(
  'mealDetails/loadOrderTotalBreakdown',
  async (_: void, { getState }) => {
    const { isLoading, mealsServiceDetails: service } = selectMealDetails(getState());
    if (isLoading || !service) throw new Error('No Meal Service Details found.');
    const { locationId, mealType, time: date, timezone: timezoneValue } = service;
    const ask = () =>
      getOrderTotalBreakdown({
        cookies: selectCookies(getState()),
        date: formatDateWithTimezone({ date, format: DATE_FORMATS.YYYYMMDD, timezoneValue }),
        locationId,
        mealType,
        time: formatDateWithTimezone({ date, format: TIME_FORMATS.HHMMSS, timezoneValue }),
      });
    // Try once more after a failure, as the calendar does.
    return ask().catch(ask);
  },
);

export function addOrderingCases(builder: ActionReducerMapBuilder<MealDetailsState>): void {
  builder
    .addCase(loadOrderTotalBreakdown.pending, (state, { meta }) => {
      state.loadIds.orderTotal = meta.requestId;
      state.isOrderTotalLoading = true;
    })
    .addCase(loadOrderTotalBreakdown.fulfilled, (state, { meta, payload: orderTotal }) => {
      if (state.loadIds.orderTotal !== meta.requestId || !state.mealsServiceDetails) return;
      const service = formatMealDetailsMealServiceWithSubsidy(state.mealsServiceDetails, orderTotal);
      state.isOrderTotalLoading = false;
      state.isOrderTotalOutdated = false;
      state.mealsServiceDetails = service;
      state.orderTotal = orderTotal;
      if (state.orderToast.action) state.orderToast.mealService = service;
    })
    .addCase(loadOrderTotalBreakdown.rejected, (state, { meta }) => {
      if (state.loadIds.orderTotal !== meta.requestId) return;
      state.isOrderTotalLoading = false;
      // Otherwise a later total would announce the order long after it was made.
      state.orderToast = {};
    })

    .addMatcher(isAsyncThunkAction(placeOrder), (state, result) =>
      onOrderSave(state, state.mealsServiceDetails ? [state.mealsServiceDetails] : [], result),
    );
}
