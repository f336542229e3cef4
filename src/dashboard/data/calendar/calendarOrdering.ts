import { isAsyncThunkAction, isFulfilled, type ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import type { MealService, MenuItem, UserOrder } from '@/dashboard/state/records';
import { getMealServiceFromMealId } from '@/dashboard/state/rules/mealServices';
import { selectCookies, selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { createV3Thunk } from '@/dashboard/state/v3State';
import * as details from '../meal_details/mealDetailsOrdering';
import { changeDishes, getCalendarDishes } from '../meals/dishLists';
import { getOrderTotalBreakdown } from '../meals/mealServicesApi';
import { formatMealServicesWithSubsidy } from '../meals/mealServicesFormatters';
import {
  isSameDish,
  onOrderSave,
  placeOrderCallback,
  type PlaceOrderRequest,
  takeSavedOrder,
} from '../ordering/orderSaving';
import { fetchLocationUserMealServices } from './calendarLoading';
import { selectCalendar, selectCalendarFilterDate } from './calendarSelectors';
import type { CalendarSliceState } from './calendarSlice';

export const placeOrder = createV3Thunk(
  'calendarSlice/placeOrder',
  async (request: PlaceOrderRequest<MealService>, { dispatch, getState }) => {
    const { originalUserOrders } = selectCalendar(getState());
    const saved = await placeOrderCallback(request, originalUserOrders, { dispatch, getState });
    if (saved.isDeleting || saved.oldQuantity === 0)
      void dispatch(fetchLocationUserMealServices({ refetch: true }));
    return saved;
  },
);

export const loadOrderTotalBreakdown = createV3Thunk(
  'calendarSlice/loadOrderTotalBreakdown',
  async (_: void, { dispatch, getState }) => {
    const date = selectCalendarFilterDate(getState());
    const ask = () => getOrderTotalBreakdown({ cookies: selectCookies(getState()), date });
    try {
      // Try once more, because an old total leaves old prices on the other dishes.
      const orderTotal = await ask().catch(ask);
      return { assignedLocations: selectUserCompanyInfoAssignedLocations(getState()), date, orderTotal };
    } catch (error) {
      // Not a blocking error, because the order itself was saved. Without an order, a tap on the totals has started this
      // load, and their summary shows the failure.
      if (selectCalendar(getState()).isPlacingOrderLoading !== null) void dispatch(addAppError({ error }));
      throw error;
    }
  },
);

/**
 * Sets or removes the strip's mark that a meal type is ordered, on the local day of the meal service. Each meal type can
 * be ordered at only one service a day.
 */
function markOrder(
  state: CalendarSliceState,
  { mealType, time, timezone }: Pick<MealService, 'mealType' | 'time' | 'timezone'>,
  isOrdered: boolean,
): void {
  const date = formatDateWithTimezone({ date: time, format: DATE_FORMATS.YYYYMMDD, timezoneValue: timezone });
  const day = state.locationUserMealServices[date];
  const orders = day?.user ?? [];
  if (!day || orders.some(({ meal_type }) => meal_type === mealType) === isOrdered) return;
  day.user = isOrdered
    ? [...orders, { meal_type: mealType }]
    : orders.filter(({ meal_type }) => meal_type !== mealType);
}

/**
 * Subtracted from a dish's place to move the dish before all others, and added to move it back. No menu has this many
 * dishes.
 */
const AHEAD = 10_000;
const goFirst = (place: number) => (place < 0 ? place : place - AHEAD);
const goBack = (place: number) => (place < 0 ? place + AHEAD : place);

function moveDish(
  state: CalendarSliceState,
  { item, meal }: UserOrder,
  move: (place: number) => number,
): void {
  const isDish = ({ id, mealId }: MenuItem) => id === item && mealId === meal;
  changeDishes(getCalendarDishes(state), isDish, (dish) => void (dish.place = move(dish.place ?? 0)));
}

export function addOrderingCases(builder: ActionReducerMapBuilder<CalendarSliceState>): void {
  builder
    // While the meal details page is open, the calendar keeps its cards behind it. Move an ordered dish to the front
    // there now, not under the finger of a user who has come back.
    .addCase(details.placeOrder.pending, (state, { meta: { arg } }) => {
      if (arg.itemOrder.quantity > 0) moveDish(state, arg.itemOrder, goFirst);
    })
    .addCase(details.placeOrder.rejected, (state, { meta: { arg } }) => {
      // If only further boxes were refused, the dish is still ordered and stays in front.
      const isOrdered = state.originalUserOrders.some((line) => isSameDish(line, arg.itemOrder));
      if (!isOrdered) moveDish(state, arg.itemOrder, goBack);
    })
    .addCase(details.placeOrder.fulfilled, (state, { payload }) => {
      takeSavedOrder(state, state.mealsServices, payload);
    })

    .addCase(loadOrderTotalBreakdown.pending, (state, { meta }) => {
      state.loadIds.orderTotal = meta.requestId;
      state.isOrderTotalLoading = true;
    })
    .addCase(loadOrderTotalBreakdown.fulfilled, (state, { meta, payload }) => {
      if (state.loadIds.orderTotal !== meta.requestId) return;
      state.isOrderTotalLoading = false;
      const { assignedLocations, date, orderTotal } = payload;
      if (date !== state.filters.date) return;
      const mealsServices = formatMealServicesWithSubsidy({
        assignedLocations,
        mealsServices: state.mealsServices,
        orderTotal,
      });
      state.mealsServices = mealsServices;
      state.orderTotal = orderTotal;
      state.isOrderTotalOutdated = false;
      const mealId = state.orderToast.mealIds?.[0];
      if (mealId === undefined) return;
      state.orderToast.mealService = getMealServiceFromMealId({ mealId, mealsServices });
    })
    .addCase(loadOrderTotalBreakdown.rejected, (state, { meta }) => {
      if (state.loadIds.orderTotal !== meta.requestId) return;
      state.isOrderTotalLoading = false;
      // Otherwise a later total would announce the order long after it was made.
      state.orderToast = {};
    })

    .addMatcher(isAsyncThunkAction(placeOrder), (state, result) =>
      onOrderSave(state, state.mealsServices, result),
    )
    .addMatcher(isFulfilled(placeOrder, details.placeOrder), (state, { meta, payload }) => {
      markOrder(state, meta.arg.mealService, !payload.isDeleting || payload.hasOthers);
    });
}
