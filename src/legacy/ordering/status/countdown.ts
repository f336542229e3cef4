import { timeZoneAwareTime } from '@/core/values/dates';
import { type FormattedDuration, formatDuration } from '@/dashboard/state/durations';
import type { MealOrderingState } from '@/dashboard/state/rules/mealLocks';
import { colors } from '@/ui/theme/legacyTheme';

export interface Countdown extends FormattedDuration {
  /** It counts to the end of advance ordering, which same-day or last-minute ordering follows. */
  isAdvanceOrdering: boolean;
}

export function getCountdown(meal: MealOrderingState, now = Date.now()): Countdown {
  const secondsUntil = (time: string | null | undefined) =>
    timeZoneAwareTime({ time, timezone: meal.timezone }).diff(now, 'seconds');
  // A window without an end is no window.
  const laterLock =
    (meal.isLastMinuteOrderingEnabled && meal.lastMinuteEndTime) || (meal.isSdoEnabled && meal.sdoLockTime);
  const untilLock = secondsUntil(meal.lockTime);
  const isAdvanceOrdering = Boolean(laterLock) && untilLock > 0;
  const seconds = laterLock && !isAdvanceOrdering ? secondsUntil(laterLock) : untilLock;
  return { ...formatDuration(seconds), isAdvanceOrdering };
}

const NEUTRAL = { backgroundColor: colors.tannish, color: colors.dark_charcoal };
const WARNING = { backgroundColor: colors.warning_25, color: colors.dark_charcoal };
// Darker than the theme's error colour, which isn't legible on this ground.
const ERROR = { backgroundColor: colors.error_25, color: '#B33500' };

/** The end of advance ordering is less urgent: the meal can still be ordered after it. */
export function getTimeRemainingBgColor({ days, isAdvanceOrdering }: Countdown) {
  if (isAdvanceOrdering) return days <= 0 ? WARNING : NEUTRAL;
  if (days <= 0) return ERROR;
  return days <= 2 ? WARNING : NEUTRAL;
}
