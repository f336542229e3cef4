import {
  type DateInput,
  getDateValueOrToday,
  getEarliestToday,
  getIsoMonthStartAndEnd,
  getMonthYearFromDate,
  getWeekEnd,
  getWeekStart,
} from '@/core/values/dates';
import { date_to_api_query_string, get_start_of_month } from '../dates';

/** An entry of a calendar's list of intervals, on the phone's own calendar. */
export interface CalendarInterval {
  /** The first and the last day, as "YYYY-MM-DD". */
  start: string;
  end: string;
  text: string;
  value: string;
}

const UPCOMING = 'Upcoming Meals';

const generateInterval = (days: {
  startDate: DateInput;
  endDate: DateInput;
  text: string;
}): CalendarInterval => ({
  start: date_to_api_query_string(days.startDate),
  end: date_to_api_query_string(days.endDate),
  text: days.text,
  value: days.text,
});

/** From the earliest date that can be today at an office to the end of the month in twelve weeks. */
export function generateCateringUpcomingInterval(today: DateInput = Date.now()): CalendarInterval {
  const { endDate } = getMonthYearFromDate(getDateValueOrToday(today).add(12, 'week'));
  return generateInterval({ startDate: getEarliestToday(today), endDate, text: UPCOMING });
}

/**
 * This week and the thirteen after it. On a Monday, also the week before, because an office may still be in that one.
 */
export function generatePantrioUpcomingInterval(today: DateInput = Date.now()): CalendarInterval {
  const endDate = getWeekEnd(getDateValueOrToday(today).add(13, 'week'));
  return generateInterval({ startDate: getWeekStart(getEarliestToday(today)), endDate, text: UPCOMING });
}

interface Span {
  start?: string | null;
  end?: string | null;
}

/**
 * Intervals are told apart by their length, because the upcoming one begins on another day each time. Months have at
 * most six weeks.
 */
export const isUpcomingInterval = ({ start, end }: Span): boolean =>
  Boolean(start && end && getDateValueOrToday(end).diff(start, 'days') > 42);

/** Next month and the eleven before it; `withWeekStart` widens each to whole weeks. */
function generateLastYearIntervals(withWeekStart: boolean, today: DateInput): CalendarInterval[] {
  const nextMonth = get_start_of_month(today).add(1, 'month');
  return Array.from({ length: 12 }, (_, monthsBack) => {
    const month = getMonthYearFromDate(nextMonth.subtract(monthsBack, 'month'));
    const { startDate, endDate } = withWeekStart ? getIsoMonthStartAndEnd(month.startDate) : month;
    return generateInterval({ startDate, endDate, text: month.label });
  });
}

export const generateCateringCalendarIntervals = (today: DateInput = Date.now()) => [
  generateCateringUpcomingInterval(today),
  ...generateLastYearIntervals(false, today),
];

export const generatePantrioCalendarIntervals = (today: DateInput = Date.now()) => [
  generatePantrioUpcomingInterval(today),
  ...generateLastYearIntervals(true, today),
];
