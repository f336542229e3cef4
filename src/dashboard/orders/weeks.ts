import {
  addWeeks,
  DATE_FORMATS,
  getAllDatesInTheRange,
  getEarliestToday,
  getWeekEnd,
} from '@/core/values/dates';
import { getMonday } from '@/dashboard/calendar/days/weekRules';

/** The weeks by which both lists of orders are divided. All dates are "YYYY-MM-DD". */

const MONDAY = 1;
const WEEKS_AHEAD = 13;

export interface Interval {
  startDate: string;
  endDate: string;
}

/** This week and the thirteen that follow it. */
export const generateUpcomingOrderInterval = (today: string): Interval => ({
  startDate: getMonday(today),
  endDate: getWeekEnd(addWeeks(today, WEEKS_AHEAD)).format(DATE_FORMATS.YYYYMMDD),
});

/** The dates to load. They begin on the earliest day that is still today at some office. */
export const getUpcomingSpan = (today: string): Interval => ({
  ...generateUpcomingOrderInterval(today),
  startDate: getEarliestToday(today),
});

/** Steps by the calendar: a week in which the clocks change doesn't have 168 hours. */
export const getStartOfWeeksInRange = (startDate: string, endDate: string): string[] =>
  getAllDatesInTheRange({
    startDate: getMonday(startDate),
    endDate,
    format: DATE_FORMATS.YYYYMMDD,
    specificDay: MONDAY,
  });

export interface Week {
  monday: string;
  days: string[];
}

/** The weeks of the interval that contain any of these days. */
export function getWeeksOfDays(days: readonly string[], { endDate, startDate }: Interval): Week[] {
  const mondays = days.map(getMonday);
  return getStartOfWeeksInRange(startDate, endDate)
    .map((monday) => ({ days: days.filter((_, index) => mondays[index] === monday), monday }))
    .filter((week) => week.days.length > 0);
}
