import type { DateInput, DateValue } from '@/core/values/dates';
import { getMealTimezoneAwareTimes } from '@/dashboard/state/rules/mealLocks';
import type { MealOrderingFlags, MealTimeline } from '../pantrioRecords';

/** The times are in the meal's zone. */
export interface LegacyMealLockFlags extends MealOrderingFlags {
  deliveryTime: DateValue;
  lockTime: DateValue;
  lastMinOrdersLockTime: DateValue;
}

interface MealAt<Meal> {
  meal: Meal;
  /** The current time, from the view's clock. */
  now?: DateInput;
}

/** The state of a meal by the phone's clock. The newer interface gets it from the backend. */
export function getMealLockAndDeliveryFlags(query: MealAt<MealTimeline>): LegacyMealLockFlags;
export function getMealLockAndDeliveryFlags(
  query: MealAt<MealTimeline | null | undefined>,
): Partial<LegacyMealLockFlags>;
export function getMealLockAndDeliveryFlags({
  meal,
  now = Date.now(),
}: MealAt<MealTimeline | null | undefined>): Partial<LegacyMealLockFlags> {
  if (!meal) return {};
  const { isLastMinuteOrderingEnabled, isSample, isSdoEnabled } = meal;
  const { deliveryTime, lastMinOrdersLockTime, lockTime, sdoLockTime } = getMealTimezoneAwareTimes({
    // Without an end time, last-minute ordering ends with the deadline before it.
    item: {
      ...meal,
      lastMinuteEndTime: meal.lastMinuteEndTime ?? meal.sdoLockTime ?? meal.lockTime,
      sdoLockTime: meal.sdoLockTime ?? meal.lockTime,
    },
  });
  const isBetween = (start: DateValue, end: DateValue) => start.isBefore(now) && end.isAfter(now);

  const isOpen =
    lockTime.isAfter(now) ||
    (isSdoEnabled && isBetween(lockTime, sdoLockTime)) ||
    (isLastMinuteOrderingEnabled && isBetween(lockTime, lastMinOrdersLockTime));
  const isLastMinute =
    isLastMinuteOrderingEnabled && isBetween(isSdoEnabled ? sdoLockTime : lockTime, lastMinOrdersLockTime);
  const isLocked = () => {
    if (isLastMinuteOrderingEnabled) return lastMinOrdersLockTime.isBefore(now);
    return isSdoEnabled ? sdoLockTime.isBefore(now) : isBetween(lockTime, deliveryTime);
  };

  return {
    deliveryTime,
    isDelivered: !isSample && deliveryTime.isSameOrBefore(now),
    isLocked: !isSample && isLocked(),
    isOpenForLastMinOrders: !isSample && isLastMinute,
    isOpenForOrders: !isSample && isOpen,
    isSample,
    lastMinOrdersLockTime,
    lockTime,
    locksSoon: !isSample && meal.locksSoon,
  };
}

export function getOrderButtonText({
  isDelivered,
  isLocked,
  isOpenForLastMinOrders,
  isSample,
  itemsOrdered,
}: Partial<MealOrderingFlags> & { itemsOrdered: number }): string {
  if (isSample) return 'Review Menu';
  if (isDelivered && !isOpenForLastMinOrders) return 'Rate Now';
  if (isLocked) return 'View';
  return itemsOrdered > 0 ? 'Update Order' : 'Place Order';
}

export const getMealStatusText = ({ status, itemsOrdered }: { status: string; itemsOrdered: number }) =>
  status === 'Delivered' && itemsOrdered === 0 ? 'Done' : status;
