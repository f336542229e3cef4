import { DateTime } from 'luxon';

import type { Ordering } from './mealPlan';

export interface Deadlines {
  lock: DateTime;
  /** Ninety minutes before the meal, for menus that take orders on the day itself. */
  sameDayLock: DateTime;
  lastMinuteEnd: DateTime | null;
  ordering: Ordering;
}

export type Phase = 'normal' | 'sdo' | 'lmo' | 'locked';

/**
 * Lunch on the world's first day. When the local backend starts in the afternoon, lunch is served four hours later, on
 * the half-hour and on the same date, so that there is something to order.
 */
export function lunchtimeFor(usual: DateTime, laidOutAt: DateTime): DateTime {
  const start = laidOutAt.setZone(usual.zone);
  if (!start.hasSame(usual, 'day') || start <= usual.minus({ minutes: 135 })) return usual;
  const later = start.plus({ hours: 4 });
  const halfHour = later.startOf('hour').plus({ minutes: later.minute < 30 ? 30 : 60 });
  return DateTime.min(halfHour, usual.set({ hour: 23, minute: 50 }));
}

/** If lunch was moved into the evening, evening meals come after it. */
export function eveningTimeFor(usual: DateTime, lunch: DateTime): DateTime {
  return DateTime.max(usual, DateTime.min(lunch.plus({ minutes: 90 }), usual.set({ hour: 23, minute: 58 })));
}

/** Ninety minutes before the meal, or less when the meal was moved close to midnight. */
function sameDayDeadline(time: DateTime, laidOutAt: DateTime): DateTime {
  const minutesAhead = time.diff(laidOutAt, 'minutes').minutes;
  return time.minus({ minutes: minutesAhead > 0 ? Math.min(90, Math.ceil(minutesAhead / 4)) : 90 });
}

export function deadlinesOf(time: DateTime, ordering: Ordering, laidOutAt: DateTime): Deadlines {
  const sameDayLock = sameDayDeadline(time, laidOutAt);
  const lastMinuteEnds: Partial<Record<Ordering, DateTime>> = {
    'last minute': sameDayLock.plus(time.diff(sameDayLock).toMillis() / 2),
    leftovers: time.plus({ hours: 8 }),
  };
  return {
    lock: time.minus({ days: 1 }).set({ hour: 16, minute: 0 }),
    sameDayLock,
    lastMinuteEnd: lastMinuteEnds[ordering] ?? null,
    ordering,
  };
}

export function isSameDayEnabled({ lock, ordering }: Deadlines, now: DateTime): boolean {
  return ordering === 'same day' || (ordering === 'reopens' && now >= lock);
}

export function phaseAt(deadlines: Deadlines, now: DateTime): Phase {
  if (now < deadlines.lock) return 'normal';
  if (isSameDayEnabled(deadlines, now) && now < deadlines.sameDayLock) return 'sdo';
  if (deadlines.lastMinuteEnd && now < deadlines.lastMinuteEnd) return 'lmo';
  return 'locked';
}

export function statusAt(
  time: DateTime,
  phase: Phase,
  isSample: boolean,
  isLate: boolean,
  now: DateTime,
): string {
  const minutesToGo = time.diff(now, 'minutes').minutes;
  if (isSample) return 'Sample';
  if (isLate && minutesToGo <= 5 && minutesToGo > -20) return 'Running Late';
  if (minutesToGo <= 0) return 'Delivered';
  if (phase !== 'locked') return 'Order Prep';
  if (minutesToGo <= 5) return 'Ready for Delivery';
  return minutesToGo <= 30 ? 'In Transit' : 'Being Prepped';
}
