import { catchUpAt } from '@/core/http/catchUp';
import { timeZoneAwareTime, type DateValue } from '@/core/values/dates';
import { DASHBOARD_STATUES } from '../constants/calendarConstants';
import { MEAL_PHASE, PRODUCT_TYPES } from '../constants/menuConstants';
import type { MealLockFlags, OrderingPhase, ProductType } from '../records';

/** The times of a meal as the backend sends them. */
interface MealTimes {
  time: string;
  timezone: string;
  lockTime?: string | null;
  sdoLockTime?: string | null;
  lastMinuteEndTime?: string | null;
}

/** Call this for each loaded meal. The screens then load again when a deadline passes, and when the meal is served. */
export const noteMealTimes = (meal: Omit<MealTimes, 'timezone'>): void =>
  catchUpAt(meal.lockTime, meal.sdoLockTime, meal.lastMinuteEndTime, meal.time);

interface LastMinuteState {
  isLastMinuteOrderingEnabled?: boolean;
  orderingPhase?: OrderingPhase | null;
}

/** These flags belong to the meal: its dishes of one product type all have the same. */
export interface MealOrderingState extends MealTimes, LastMinuteState {
  isSdoEnabled?: boolean;
  isSample?: boolean;
}

interface MealTimezoneAwareTimes {
  deliveryTime: DateValue;
  lockTime: DateValue;
  sdoLockTime: DateValue;
  lastMinOrdersLockTime: DateValue;
}

/** The meal's times in its own zone. A missing time counts as now. */
export function getMealTimezoneAwareTimes({ item }: { item: MealTimes }): MealTimezoneAwareTimes {
  const { timezone } = item;
  return {
    deliveryTime: timeZoneAwareTime({ time: item.time, timezone }),
    lockTime: timeZoneAwareTime({ time: item.lockTime, timezone }),
    sdoLockTime: timeZoneAwareTime({ time: item.sdoLockTime, timezone }),
    lastMinOrdersLockTime: timeZoneAwareTime({ time: item.lastMinuteEndTime, timezone }),
  };
}

export function isMealOpenForLastMinOrder({
  isLastMinuteOrderingEnabled,
  orderingPhase,
}: LastMinuteState): boolean {
  return !!isLastMinuteOrderingEnabled && orderingPhase === MEAL_PHASE.lmo;
}

function isMealOpenForOrder({ orderingPhase }: LastMinuteState): boolean {
  return !!orderingPhase && orderingPhase !== MEAL_PHASE.locked;
}

function isMealLocked({ isSample, orderingPhase }: MealOrderingState): boolean {
  return !isSample && orderingPhase === MEAL_PHASE.locked;
}

/**
 * Undefined if the deadline has already passed on the phone's clock. That clock may be fast, so the phase that came with
 * the menu counts then.
 */
function getLastMinuteStart(item: MealOrderingState, deadline: DateValue, now: number): number | undefined {
  return item.isLastMinuteOrderingEnabled && deadline.isAfter(now) ? deadline.valueOf() : undefined;
}

/**
 * The ordering flags of every dish. The backend decides whether a meal is open; the clock only tells whether the meal
 * is over and ordering has closed.
 */
export function getMealLockAndDeliveryFlags({
  dashboardStatus,
  item,
  productType,
}: {
  dashboardStatus?: string | null;
  item?: MealOrderingState | null;
  productType?: ProductType;
}): MealLockFlags {
  if (!item) return {};
  const times = getMealTimezoneAwareTimes({ item });
  const now = Date.now();
  // Last-minute ordering can end before the meal or after it.
  const isAfterMealAndOrderingClosed =
    times.deliveryTime.isSameOrBefore(now) &&
    (!item.isLastMinuteOrderingEnabled || times.lastMinOrdersLockTime.isSameOrBefore(now));
  const deadline = item.isSdoEnabled ? times.sdoLockTime : times.lockTime;
  const isDelivered = dashboardStatus === DASHBOARD_STATUES.delivered;
  if (productType === PRODUCT_TYPES.REFECTRA) return { isAfterMealAndOrderingClosed, isDelivered };

  return {
    deliveryTime: times.deliveryTime,
    isAfterMealAndOrderingClosed,
    isDelivered,
    isLocked: isMealLocked(item),
    isOpenForLastMinOrders: isMealOpenForLastMinOrder(item),
    isOpenForOrders: isMealOpenForOrder(item),
    isSample: item.isSample,
    lastMinOrdersLockTime: times.lastMinOrdersLockTime,
    lockTime: item.isLastMinuteOrderingEnabled ? times.lastMinOrdersLockTime : deadline,
    normalLockTime: times.lockTime,
    lastMinuteStart: getLastMinuteStart(item, deadline, now),
  };
}
