import { isBeforeToday } from '@/core/values/dates';
import type { MealDetailsOrderTotal } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import { selectMealDetails } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import type { MealDetailsState } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { isTotalMissing } from '@/dashboard/menu/totals/orderTotals';
import { getTotalsBarHeight } from '@/dashboard/menu/totals/TotalOwedBar';
import type { V3State } from '@/dashboard/state/v3State';

/** A weekly charge, also one of 0, means that the company counts by the week. */
export const getAmountOwed = ({ daily_user_charge, weekly_user_charge }: MealDetailsOrderTotal) => ({
  isWeekly: weekly_user_charge != null,
  owed: weekly_user_charge ?? daily_user_charge ?? 0,
});

/**
 * Shows the bar on days that aren't over, if the backend has charged for the user's orders or their total can be loaded
 * again.
 */
export function shouldShowOrderFlyout(details: MealDetailsState): boolean {
  const { mealsServiceDetails: service, orderTotal, userOrders } = details;
  const { items, subtotal_other_services: otherServices } = orderTotal;
  if (service?.time && isBeforeToday(service.time, service.timezone)) return false;
  return (
    isTotalMissing(details) ||
    (Boolean(items?.length) &&
      ('weekly_user_charge' in orderTotal || 'daily_user_charge' in orderTotal) &&
      (userOrders.length > 0 || (otherServices ?? 0) > 0))
  );
}

export const selectShowOrderFlyout = (state: V3State) => shouldShowOrderFlyout(selectMealDetails(state));

export const selectTotalsBarHeight = (state: V3State) =>
  selectShowOrderFlyout(state) ? getTotalsBarHeight(1) : 0;
