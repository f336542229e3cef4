import {
  onItemOrderComplete,
  updateOrderLocally,
  updateSubsidyRemainingAmount,
} from '@/dashboard/data/calendar/calendarActions';
import { loadOrderTotalBreakdown, placeOrder } from '@/dashboard/data/calendar/calendarOrdering';
import {
  selectCalendar,
  selectCalendarMealServices,
  selectOrderTotal,
} from '@/dashboard/data/calendar/calendarSelectors';
import type { CalendarSliceState } from '@/dashboard/data/calendar/calendarSlice';
import {
  getSubsidyFromMealDetailsOrderTotal,
  type MealDetailsMealService,
} from '@/dashboard/data/meal_details/mealDetailsFormatters';
import {
  loadOrderTotalBreakdown as loadMealDetailsOrderTotal,
  placeOrder as placeMealDetailsOrder,
} from '@/dashboard/data/meal_details/mealDetailsOrdering';
import {
  selectMealDetails,
  selectOrderTotal as selectMealDetailsOrderTotal,
} from '@/dashboard/data/meal_details/mealDetailsSelectors';
import {
  onMealDetailsItemOrderComplete,
  updateOrderLocally as updateMealDetailsOrderLocally,
  updateSubsidyRemainingAmount as updateMealDetailsSubsidy,
} from '@/dashboard/data/meal_details/mealDetailsSlice';
import type { PlaceOrderRequest } from '@/dashboard/data/ordering/orderSaving';
import type { MealService, UserOrder } from '@/dashboard/state/records';
import { type DaySubsidyInfo, getSubsidyFromOrderTotal } from '@/dashboard/state/rules/subsidy';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { selectDetailedServices, useIsMealDetailsPage } from './usePageContext';

export type PageService = MealService | MealDetailsMealService;

type Ordering = Pick<
  CalendarSliceState,
  'isPlacingOrderLoading' | 'orderingItem' | 'originalUserOrders' | 'userOrders'
>;

/** Never rejects: the result tells whether it succeeded. */
type PageOperation = (
  dispatch: V3Dispatch,
  getState: () => V3State,
  extra: undefined,
) => Promise<{ meta: { requestId: string; requestStatus: 'fulfilled' | 'rejected' } }>;

/**
 * The calendar and the meal details page show the same dishes from different parts of the store. Rules and operations
 * therefore take the page that contains the dish. Only pass a page services that it has returned itself.
 */
export interface DishPage {
  isMealDetails: boolean;
  selectOrdering: (state: V3State) => Ordering;
  selectServices: (state: V3State) => PageService[];
  /** The figures of one service in the loaded order total. */
  selectTotal: (state: V3State, service: PageService, companyId?: number) => DaySubsidyInfo;

  loadOrderTotalBreakdown(): PageOperation;
  /** `requestId` is that of the request which placed the order. */
  onItemOrderComplete(requestId: string): { type: string };
  placeOrder(request: PlaceOrderRequest<PageService>): PageOperation;
  updateOrderLocally(change: { item: Ordering['orderingItem']; orders: UserOrder[] }): {
    type: string;
  };
  updateSubsidyRemainingAmount(services: PageService[]): { type: string };
}

export const calendarPage: DishPage = {
  isMealDetails: false,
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
  loadOrderTotalBreakdown,
  onItemOrderComplete,
  placeOrder,
  updateOrderLocally,
  updateSubsidyRemainingAmount,
};

export const mealDetailsPage: DishPage = {
  isMealDetails: true,
  selectOrdering: selectMealDetails,
  selectServices: selectDetailedServices,
  selectTotal: (state) =>
    getSubsidyFromMealDetailsOrderTotal({ orderTotal: selectMealDetailsOrderTotal(state) }),
  loadOrderTotalBreakdown: loadMealDetailsOrderTotal,
  onItemOrderComplete: onMealDetailsItemOrderComplete,
  placeOrder: placeMealDetailsOrder,
  updateOrderLocally: updateMealDetailsOrderLocally,
  updateSubsidyRemainingAmount: updateMealDetailsSubsidy,
};

/** The page that contains the calling view. */
export const useDishPage = () => (useIsMealDetailsPage() ? mealDetailsPage : calendarPage);
