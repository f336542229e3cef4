import { selectDetailedServices, useIsMealDetailsPage } from '../common/usePageContext';
import {
  onItemOrderComplete,
  updateOrderLocally,
  updateSubsidyRemainingAmount,
} from '../data/calendarActions';
import { loadOrderTotalBreakdown, placeOrder } from '../data/calendarOrdering';
import { selectCalendar, selectCalendarMealServices, selectOrderTotal } from '../data/calendarSelectors';
import type { CalendarState } from '../data/calendarSlice';
import {
  getSubsidyFromMealDetailsOrderTotal,
  type MealDetailsMealService,
} from '../data/mealDetailsFormatters';
import {
  loadOrderTotalBreakdown as loadMealDetailsOrderTotal,
  placeOrder as placeMealDetailsOrder,
} from '../data/mealDetailsOrdering';
import {
  selectMealDetails,
  selectOrderTotal as selectMealDetailsOrderTotal,
} from '../data/mealDetailsSelectors';
import {
  onMealDetailsItemOrderComplete,
  updateOrderLocally as updateMealDetailsOrderLocally,
  updateSubsidyRemainingAmount as updateMealDetailsSubsidy,
} from '../data/mealDetailsSlice';
import type { PlaceOrderRequest } from '../data/orderSaving';
import type { MealService, UserOrder } from '../state/records';
import { type DaySubsidyInfo, getSubsidyFromOrderTotal } from '../state/subsidy';
import type { V3Dispatch, V3State } from '../state/v3State';

export type PageService = MealService | MealDetailsMealService;

type Ordering = Pick<
  CalendarState,
  'isPlacingOrderLoading' | 'orderingItem' | 'originalUserOrders' | 'userOrders'
>;

/** It never throws: the result tells how it went. */
type PageOperation = (
  dispatch: V3Dispatch,
  getState: () => V3State,
  extra: undefined,
) => Promise<{ meta: { requestId: string; requestStatus: 'fulfilled' | 'rejected' } }>;

/**
 * The calendar and the meal details page show the same dishes, each from its own part of the store. Rules and operations
 * take the page on which their dish stands. A page is given back only the services that came from it.
 */
export interface DishPage {
  isMealDetails: boolean;
  selectOrdering: (state: V3State) => Ordering;
  selectServices: (state: V3State) => PageService[];
  /** What the loaded order total says of one service. */
  selectTotal: (state: V3State, service: PageService, companyId?: number) => DaySubsidyInfo;

  loadOrderTotalBreakdown(): PageOperation;
  /** Takes the request's id under which the order was placed. */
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

/** The page that the calling view stands on. */
export const useDishPage = () => (useIsMealDetailsPage() ? mealDetailsPage : calendarPage);
