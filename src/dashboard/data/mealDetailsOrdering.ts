import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { DATE_FORMATS, formatDateWithTimezone, TIME_FORMATS } from '../../core/dates';
import { selectCookies } from '../state/userSelectors';
import { createV3Thunk } from '../state/v3State';
import {
  formatMealDetailsMealServiceWithSubsidy,
  type MealDetailsMealService,
} from './mealDetailsFormatters';
import { selectMealDetails, selectOriginalUserOrderForItemId } from './mealDetailsSelectors';
import type { MealDetailsState } from './mealDetailsSlice';
import { getOrderTotalBreakdown } from './mealServicesApi';
import { applySavedOrder, placeOrderCallback, type PlaceOrderRequest } from './orderSaving';

export const placeOrder = createV3Thunk(
  'mealDetails/placeOrder',
  ({ itemOrder }: PlaceOrderRequest<MealDetailsMealService>, api) => {
    const savedLine = selectOriginalUserOrderForItemId(api.getState(), itemOrder.item, itemOrder.meal);
    return placeOrderCallback(itemOrder, savedLine, api);
  },
);

export const loadOrderTotalBreakdown = createV3Thunk(
  'mealDetails/loadOrderTotalBreakdown',
  async (_: void, { getState }) => {
    const { isLoading, mealsServiceDetails: service } = selectMealDetails(getState());
    if (isLoading || !service) throw new Error('No Meal Service Details found.');
    const { locationId, mealType, time: date, timezone: timezoneValue } = service;
    return getOrderTotalBreakdown({
      cookies: selectCookies(getState()),
      date: formatDateWithTimezone({ date, format: DATE_FORMATS.YYYYMMDD, timezoneValue }),
      locationId,
      mealType,
      time: formatDateWithTimezone({ date, format: TIME_FORMATS.HHMMSS, timezoneValue }),
    });
  },
);

export function addOrderingCases(builder: ActionReducerMapBuilder<MealDetailsState>): void {
  builder
    .addCase(placeOrder.pending, (state, { meta }) => {
      state.isPlacingOrderLoading = meta.arg.itemOrder.item;
    })
    .addCase(placeOrder.fulfilled, (state, { meta, payload: saved }) => {
      const { itemOrder, orderQuantityAction: action } = meta.arg;
      const { oldQuantity, quantity } = saved;
      const isMealLoaded = state.mealsServiceDetails?.mealIds.includes(itemOrder.meal) ?? false;
      if (isMealLoaded && oldQuantity !== quantity) state.orderToast = { action, oldQuantity, quantity };
      state.userOrders = applySavedOrder(state.userOrders, saved, isMealLoaded);
      state.originalUserOrders = applySavedOrder(state.originalUserOrders, saved, isMealLoaded);
    })
    .addCase(placeOrder.rejected, (state, { meta }) => {
      // By now the page may show another service, where another order is being saved.
      if (state.isPlacingOrderLoading === meta.arg.itemOrder.item) state.isPlacingOrderLoading = null;
    })

    .addCase(loadOrderTotalBreakdown.pending, (state, { meta }) => {
      state.loadIds.orderTotal = meta.requestId;
      state.isOrderTotalLoading = true;
    })
    .addCase(loadOrderTotalBreakdown.fulfilled, (state, { meta, payload: orderTotal }) => {
      if (state.loadIds.orderTotal !== meta.requestId || !state.mealsServiceDetails) return;
      const service = formatMealDetailsMealServiceWithSubsidy(state.mealsServiceDetails, orderTotal);
      state.isOrderTotalLoading = false;
      state.mealsServiceDetails = service;
      state.orderTotal = orderTotal;
      if (state.orderToast.action) state.orderToast.mealService = service;
    })
    .addCase(loadOrderTotalBreakdown.rejected, (state, { meta }) => {
      if (state.loadIds.orderTotal === meta.requestId) state.isOrderTotalLoading = false;
    });
}
