import { DateTime } from 'luxon';

/**
 * The local backend's own time. It follows the machine's clock until a switch sets it.
 * The date on which the world was created is its "first day": see `hasService` in `services.ts`.
 */
export interface Clock {
  read: () => number;
  offset: number;
}

export function createClock(read: () => number = Date.now): Clock {
  return { read, offset: 0 };
}

export function now(clock: Clock): DateTime {
  return DateTime.fromMillis(clock.read() + clock.offset, { zone: 'utc' });
}

export function moveClockTo(clock: Clock, instant: DateTime): void {
  clock.offset = instant.toMillis() - clock.read();
}

export function isoDate(time: DateTime): string {
  return time.toFormat('yyyy-MM-dd');
}

/** Today's date in Los Angeles, from which the world's days are counted. */
export function todayOf(clock: Clock): string {
  return isoDate(now(clock).setZone('America/Los_Angeles'));
}

export function localDate(date: string, zone: string): DateTime {
  return DateTime.fromISO(date, { zone });
}

/** Every date from the first to the last, both included; none when either is no date. */
export function datesBetween(first: string, last: string): string[] {
  const dates: string[] = [];
  const end = DateTime.fromISO(last, { zone: 'utc' });
  for (let day = DateTime.fromISO(first, { zone: 'utc' }); day <= end; day = day.plus({ days: 1 })) {
    dates.push(isoDate(day));
    if (dates.length > 400) break;
  }
  return dates;
}

export function mondayOf(date: string): string {
  return isoDate(DateTime.fromISO(date, { zone: 'utc' }).startOf('week'));
}

export function addDays(date: string, days: number): string {
  return isoDate(DateTime.fromISO(date, { zone: 'utc' }).plus({ days }));
}

/** 1 = Monday to 7 = Sunday. */
export function weekdayOf(date: string): number {
  return DateTime.fromISO(date, { zone: 'utc' }).weekday;
}
