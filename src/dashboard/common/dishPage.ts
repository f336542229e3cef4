import { NavigationRouteContext } from '@react-navigation/native';
import { createSelector, type UnknownAction } from '@reduxjs/toolkit';
import { use } from 'react';

import { PAGE_NAME } from '@/core/navigation/navigation';
import * as calendarActions from '@/dashboard/data/calendar/calendarActions';
import * as calendarFeedback from '@/dashboard/data/calendar/calendarFeedback';
import * as calendarOrdering from '@/dashboard/data/calendar/calendarOrdering';
import {
  selectCalendar,
  selectCalendarFilter,
  selectCalendarMealServices,
  selectOrderTotal,
} from '@/dashboard/data/calendar/calendarSelectors';
import type { CalendarFilters, CalendarSliceState } from '@/dashboard/data/calendar/calendarSlice';
import * as detailsFeedback from '@/dashboard/data/meal_details/mealDetailsFeedback';
import {
  getSubsidyFromMealDetailsOrderTotal,
  type MealDetailsMealService,
} from '@/dashboard/data/meal_details/mealDetailsFormatters';
import * as detailsOrdering from '@/dashboard/data/meal_details/mealDetailsOrdering';
import {
  selectMealDetails,
  selectMealDetailsFilters,
  selectMealDetailsMealServicesDetails,
  selectOrderTotal as selectMealDetailsOrderTotal,
} from '@/dashboard/data/meal_details/mealDetailsSelectors';
import * as detailsActions from '@/dashboard/data/meal_details/mealDetailsSlice';
import type { OrderingState, PlaceOrderRequest } from '@/dashboard/data/ordering/orderSaving';
import type { MealService, UserOrder } from '@/dashboard/state/records';
import { type DaySubsidyInfo, getSubsidyFromOrderTotal } from '@/dashboard/state/rules/subsidy';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';

export type PageService = MealService | MealDetailsMealService;

type Ordering = OrderingState<PageService>;

type Feedback = Pick<
  CalendarSliceState,
  | 'isFavoriteLoading'
  | 'isLikingItems'
  | 'isLoadingItem'
  | 'itemsCurrentlyRated'
  | 'mealRatings'
  | 'preRatedMealIds'
>;

/** Never rejects: the result tells whether it succeeded. */
type PageOperation = (
  dispatch: V3Dispatch,
  getState: () => V3State,
  extra: undefined,
) => Promise<{ meta: { requestId: string; requestStatus: 'fulfilled' | 'rejected' } }>;

/**
 * The calendar and the meal details page show the same dishes from different parts of the store, so rules and operations
 * take the page as a parameter. Only pass a page its own services.
 */
export interface DishPage {
  name: 'calendar' | 'mealDetails';
  isMealDetails: boolean;

  selectFeedback: (state: V3State) => Feedback;
  selectFilters: (state: V3State) => CalendarFilters | detailsActions.MealDetailsFilters;
  selectIsLoading: (state: V3State) => boolean;
  selectOrdering: (state: V3State) => Ordering;
  selectServices: (state: V3State) => PageService[];
  /** The figures of one service in the loaded order total. */
  selectTotal: (state: V3State, service: PageService, companyId?: number) => DaySubsidyInfo;

  loadOrderTotalBreakdown(): PageOperation;
  /** `requestId` is that of the request which placed the order. */
  onItemOrderComplete(requestId: string): UnknownAction;
  placeOrder(request: PlaceOrderRequest<PageService>): PageOperation;
  resetOrderToast(): UnknownAction;
  updateOrderLocally(change: { item: Ordering['orderingItem']; orders: UserOrder[] }): UnknownAction;
  updateSubsidyRemainingAmount(services: PageService[]): UnknownAction;

  addItemFeedback: typeof detailsFeedback.addItemFeedback;
  likeMultipleItems: typeof detailsFeedback.likeMultipleItemsOnMealDetails;
  removeItemFeedback: typeof detailsFeedback.removeItemFeedback;
  setRatedMealIds(change: { mealIds: number[]; value?: boolean }): UnknownAction;
  updateItemFeedback: typeof detailsFeedback.updateItemFeedback;

  setUserFavorite: typeof detailsFeedback.setUserFavorite;
  setUserFavoriteState: typeof detailsFeedback.setUserFavoriteStateOnMealDetails;
  setUserVendorFavorite: typeof detailsFeedback.setUserVendorFavorite;
}

export const calendarPage: DishPage = {
  name: 'calendar',
  isMealDetails: false,

  selectFeedback: selectCalendar,
  selectFilters: selectCalendarFilter,
  selectIsLoading: (state) => selectCalendar(state).isLoading,
  selectOrdering: selectCalendar,
  selectServices: selectCalendarMealServices,
  selectTotal: (state, { mealType, time, timezone }, companyId) =>
    getSubsidyFromOrderTotal({
      companyId,
      date: time,
      mealServiceTimezone: timezone,
      mealType,
      orderTotal: selectOrderTotal(state),
    }),

  loadOrderTotalBreakdown: calendarOrdering.loadOrderTotalBreakdown,
  onItemOrderComplete: calendarActions.onItemOrderComplete,
  placeOrder: calendarOrdering.placeOrder,
  resetOrderToast: calendarActions.resetOrderToast,
  updateOrderLocally: calendarActions.updateOrderLocally,
  updateSubsidyRemainingAmount: calendarActions.updateSubsidyRemainingAmount,

  addItemFeedback: calendarFeedback.addItemFeedbackForCalendar,
  likeMultipleItems: calendarFeedback.likeMultipleItemsOnCalendar,
  removeItemFeedback: calendarFeedback.removeItemFeedbackForCalendar,
  setRatedMealIds: calendarActions.setRatedMealIdsForCalendar,
  updateItemFeedback: calendarFeedback.updateItemFeedbackForCalendar,

  setUserFavorite: calendarFeedback.setUserFavorite,
  setUserFavoriteState: calendarFeedback.setUserFavoriteStateOnCalendar,
  setUserVendorFavorite: calendarFeedback.setUserVendorFavorite,
};

export const mealDetailsPage: DishPage = {
  name: 'mealDetails',
  isMealDetails: true,

  selectFeedback: selectMealDetails,
  selectFilters: selectMealDetailsFilters,
  selectIsLoading: (state) => selectMealDetails(state).isLoading === true,
  selectOrdering: selectMealDetails,
  // One entry, or none until the service has loaded.
  selectServices: createSelector([selectMealDetailsMealServicesDetails], (service) =>
    service ? [service] : [],
  ),
  selectTotal: (state) =>
    getSubsidyFromMealDetailsOrderTotal({ orderTotal: selectMealDetailsOrderTotal(state) }),

  loadOrderTotalBreakdown: detailsOrdering.loadOrderTotalBreakdown,
  onItemOrderComplete: detailsActions.onMealDetailsItemOrderComplete,
  placeOrder: detailsOrdering.placeOrder,
  resetOrderToast: detailsActions.resetMealDetailsOrderToast,
  updateOrderLocally: detailsActions.updateOrderLocally,
  updateSubsidyRemainingAmount: detailsActions.updateSubsidyRemainingAmount,

  addItemFeedback: detailsFeedback.addItemFeedback,
  likeMultipleItems: detailsFeedback.likeMultipleItemsOnMealDetails,
  removeItemFeedback: detailsFeedback.removeItemFeedback,
  setRatedMealIds: detailsActions.setRatedMealIdsForMealDetails,
  updateItemFeedback: detailsFeedback.updateItemFeedback,

  setUserFavorite: detailsFeedback.setUserFavorite,
  setUserFavoriteState: detailsFeedback.setUserFavoriteStateOnMealDetails,
  setUserVendorFavorite: detailsFeedback.setUserVendorFavorite,
};

export const getDishPage = (isMealDetails: boolean) => (isMealDetails ? mealDetailsPage : calendarPage);

/** The page that contains the calling view. Other tabs, and the overlays at the root, use the calendar's state. */
export const useDishPage = () => getDishPage(use(NavigationRouteContext)?.name === PAGE_NAME.mealDetails);
