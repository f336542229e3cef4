import { DATE_FORMATS, TIME_FORMATS, timeZoneAwareTime } from '@/core/values/dates';
import {
  DASHBOARD_STATUES,
  MEAL_AVAILABILITY,
  type MealIndicatorStatus,
  MENU_STATUS_TYPES,
  type MenuStatusType,
} from '@/dashboard/state/constants/calendarConstants';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { formatDuration } from '@/dashboard/state/durations';
import type { WeeklyMeal } from '@/dashboard/state/records';
import { getActionCellMealIndicatorStatus } from '@/dashboard/state/rules/mealServices';

export interface Countdown {
  hours: number;
  minutes: number;
  /** The deadline's date and time, while it is at least a day away. */
  orderByTime: string | null;
}

export interface WeeklyMenuStatus {
  action: 'Place Order' | 'Rate Now' | 'Update Order' | 'View Menu';
  availability?: MealIndicatorStatus;
  /** While at least a minute is left for ordering. */
  countdown?: Countdown;
  delivery?: MenuStatusType;
  isVeiled: boolean;
}

const DELIVERY_PILLS: Partial<Record<string, MenuStatusType>> = {
  [DASHBOARD_STATUES.beingPrepped]: MENU_STATUS_TYPES.beingPrepped,
  [DASHBOARD_STATUES.delivered]: MENU_STATUS_TYPES.delivered,
  [DASHBOARD_STATUES.inTransit]: MENU_STATUS_TYPES.inTransit,
  [DASHBOARD_STATUES.orderPrep]: MENU_STATUS_TYPES.beingPrepped,
  [DASHBOARD_STATUES.readyForDelivery]: MENU_STATUS_TYPES.inTransit,
  [DASHBOARD_STATUES.runningLate]: MENU_STATUS_TYPES.runningLate,
};

function getCountdown({ isSdoEnabled, lockTime, sdoLockTime, timezone }: WeeklyMeal, now: number) {
  const time = isSdoEnabled ? sdoLockTime : lockTime;
  if (!time) return undefined;
  const deadline = timeZoneAwareTime({ time, timezone });
  const seconds = deadline.diff(now, 'seconds');
  if (seconds < 60) return undefined;
  const { days, hours, minutes } = formatDuration(seconds);
  const format = `${DATE_FORMATS.MMDD}, ${TIME_FORMATS.hhmmA}`;
  return { hours, minutes, orderByTime: days > 0 ? deadline.format(format) : null };
}

function isLastMinuteOpen(
  { isLastMinuteOrderingEnabled, lastMinuteEndTime, timezone }: WeeklyMeal,
  now: number,
) {
  if (!isLastMinuteOrderingEnabled || !lastMinuteEndTime) return false;
  return timeZoneAwareTime({ time: lastMinuteEndTime, timezone }).isSameOrAfter(now);
}

function getActionButtonContent(isPast: boolean, canOrder: boolean, orderCount = 0) {
  if (isPast) return 'Rate Now';
  if (!canOrder) return 'View Menu';
  return orderCount ? 'Update Order' : 'Place Order';
}

/** What the card of a meal that is served at `time` says at the instant `now`. */
export function getMenuStatusForWeeklyView(meal: WeeklyMeal, time: string, now: number): WeeklyMenuStatus {
  const { dashboardStatus = '', mealAvailability, orderCount, productType, timezone } = meal;
  const isPantrio = productType === PRODUCT_TYPES.PANTRIO;
  const isPast = timeZoneAwareTime({ time, timezone }).isBefore(now, 'day');
  const isSoldOut = mealAvailability === MEAL_AVAILABILITY.soldOut;
  const countdown = isPantrio ? getCountdown(meal, now) : undefined;
  const canOrder = isPantrio && !isSoldOut && (countdown !== undefined || isLastMinuteOpen(meal, now));
  return {
    action: getActionButtonContent(isPast, canOrder, orderCount),
    availability: isPantrio
      ? getActionCellMealIndicatorStatus(isPast, dashboardStatus, mealAvailability)
      : undefined,
    countdown,
    delivery:
      countdown && dashboardStatus !== DASHBOARD_STATUES.delivered
        ? undefined
        : DELIVERY_PILLS[dashboardStatus],
    isVeiled: isSoldOut && !isPast,
  };
}
