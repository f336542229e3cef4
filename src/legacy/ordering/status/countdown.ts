import { timeZoneAwareTime } from '@/core/values/dates';
import { type FormattedDuration, formatDuration } from '@/dashboard/state/durations';
import type { MealOrderingState } from '@/dashboard/state/rules/mealLocks';
import { colors } from '@/ui/theme/legacyTheme';

export interface Countdown extends FormattedDuration {
  /** Whether the countdown ends with advance ordering, so that same-day or last-minute ordering follows. */
  isAdvanceOrdering: boolean;
}

export function getCountdown(meal: MealOrderingState, now = Date.now()): Countdown {
  const secondsUntil = (time: string | null | undefined) =>
    timeZoneAwareTime({ time, timezone: meal.timezone }).diff(now, 'seconds');
  // Without an end time, there is no later ordering phase.
  const laterLock =
    (meal.isLastMinuteOrderingEnabled && meal.lastMinuteEndTime) || (meal.isSdoEnabled && meal.sdoLockTime);
  const untilLock = secondsUntil(meal.lockTime);
  const isAdvanceOrdering = Boolean(laterLock) && untilLock > 0;
  const seconds = laterLock && !isAdvanceOrdering ? secondsUntil(laterLock) : untilLock;
  return { ...formatDuration(seconds), isAdvanceOrdering };
}

const NEUTRAL = { backgroundColor: colors.tannish, color: colors.dark_charcoal };
const WARNING = { backgroundColor: colors.warning_25, color: colors.dark_charcoal };
// Darker than the theme's error colour, to be readable on this background.
const ERROR = { backgroundColor: colors.error_25, color: '#B33500' };

/** The end of advance ordering is less urgent: the meal can still be ordered after it. */
export function getTimeRemainingBgColor({ days, isAdvanceOrdering }: Countdown) {
  if (isAdvanceOrdering) return days <= 0 ? WARNING : NEUTRAL;
  if (days <= 0) return ERROR;
  return days <= 2 ? WARNING : NEUTRAL;
}
