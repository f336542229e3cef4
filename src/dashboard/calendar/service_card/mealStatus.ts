import { isToday, timeZoneAwareTime } from '@/core/values/dates';
import {
  DASHBOARD_STATUES,
  MEAL_SERVICE_STATUS,
  mealStatusColors,
} from '@/dashboard/state/constants/calendarConstants';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MealService, ProductType, UserOrder } from '@/dashboard/state/records';

const { delivered, inTransit, readyForDelivery, runningLate } = DASHBOARD_STATUES;

type MealServiceStatus = (typeof MEAL_SERVICE_STATUS)[keyof typeof MEAL_SERVICE_STATUS];

export const MEAL_SERVICE_STATUS_COLORS: Record<MealServiceStatus, string> = {
  [MEAL_SERVICE_STATUS.onTrack]: mealStatusColors.delivered,
  [MEAL_SERVICE_STATUS.delayed]: mealStatusColors.runningLate,
  [MEAL_SERVICE_STATUS.partial]: mealStatusColors.partial,
};

/** Summarises the deliveries of one meal service. */
export function getMealServiceStatus(
  deliveries: readonly (string | undefined)[],
  isMealAhead: boolean,
): MealServiceStatus | null {
  const isDelivered = (status?: string) => status === delivered || status === readyForDelivery;
  const isLate = (status?: string) => status === runningLate || (!isMealAhead && !isDelivered(status));
  if (isMealAhead && deliveries.every((status) => isDelivered(status) || status === inTransit)) {
    return MEAL_SERVICE_STATUS.onTrack;
  }
  if (deliveries.every(isLate)) return MEAL_SERVICE_STATUS.delayed;
  return deliveries.some(isLate) ? MEAL_SERVICE_STATUS.partial : null;
}

/** Only for today. Meals that are ordered dish by dish count only if the user has ordered from them. */
export function getDailyViewMealStatus({
  activeProductType,
  mealService,
  userOrders,
}: {
  activeProductType?: ProductType | null;
  mealService: Pick<MealService, 'deliveryStatus' | 'mealIds' | 'time' | 'timezone'>;
  userOrders: readonly UserOrder[];
}): MealServiceStatus | null {
  const { deliveryStatus, mealIds, time, timezone } = mealService;
  if (!isToday(time, timezone)) return null;
  const isServedToAll = activeProductType === PRODUCT_TYPES.REFECTRA;
  const meals = isServedToAll
    ? mealIds
    : userOrders.map(({ meal }) => meal).filter((meal) => mealIds.includes(meal));
  if (meals.length === 0) return null;
  const deliveries = meals.map((meal) => deliveryStatus[meal]?.dashboardStatus);
  return getMealServiceStatus(deliveries, timeZoneAwareTime({ time, timezone }).isAfter(Date.now()));
}
