/**
 * Date helpers of the older interface. Those that return a part of a date, such as its month, use UTC. The others use
 * the device's zone.
 */
import { API_DATE_FORMAT } from '@/core/config';
import {
  type DateInput,
  type DateValue,
  formatDate,
  formatDateWithTimezone,
  getDateValueOrToday,
  getMonthYearFromDate,
  getTimeAgo,
  MONTH_NAMES,
  type MonthYear,
  WEEKDAY_NAMES,
} from '@/core/values/dates';

/** @public */
export const month_names = MONTH_NAMES;
/** @public */
export const day_of_week_names = WEEKDAY_NAMES;

const inUtc = (date: DateInput, format: string) =>
  formatDateWithTimezone({ date, format, timezoneValue: 'UTC' });

export const get_double_digit_month_string = (date: DateInput) => inUtc(date, 'MM');
export const get_digit_month = (date: DateInput) => Number(inUtc(date, 'M'));
/** @public */
export const get_full_month_name = (date: DateInput) => inUtc(date, 'MMMM');
/** @public */
export const get_short_month_name = (date: DateInput) => inUtc(date, 'MMM');
export const get_digit_day_of_month = (date: DateInput) => Number(inUtc(date, 'D'));
export const get_day_of_month_postfix = (date: DateInput) => inUtc(date, 'Do').slice(-2);
export const get_full_day_of_week_name = (date: DateInput) => inUtc(date, 'dddd');
export const get_four_digit_year = (date: DateInput) => Number(inUtc(date, 'YYYY'));
export const get_week_of_string = (date: DateInput) => `Week of ${inUtc(date, 'MMM Do')}`;

/** The backend counts weekdays from Sunday = 1, the phone from Sunday = 0. @public */
export const djangoToJSDayOfWeek = (weekday: number) => weekday - 1;

export const time_ago = (date: DateInput) => formatDate(date, '[Rated:] M/D/YY');
export const get_complete_date_string = (date: DateInput) => formatDate(date, 'M/D/YY');
export const date_to_api_query_string = (date: DateInput) => formatDate(date, API_DATE_FORMAT);
export const get_time_ago = (date: DateInput) => getTimeAgo(date);

export const get_start_of_month = (date: DateInput = Date.now()): DateValue =>
  getDateValueOrToday(getMonthYearFromDate(date).startDate);

/** The first days of this month and of those before it, newest first. */
export function get_past_months(count: number): Date[] {
  const thisMonth = get_start_of_month();
  return Array.from({ length: count }, (_, months) => thisMonth.subtract(months, 'month').toDate());
}

export function is_date_in_month_range(date: DateInput, count: number): boolean {
  const thisMonth = get_start_of_month();
  return thisMonth.isSameOrAfter(date) && thisMonth.subtract(count, 'month').isSameOrBefore(date);
}

export const get_month_year_from_date = (date: DateInput): MonthYear => ({
  month: get_digit_month(date),
  year: get_four_digit_year(date),
});

export const get_date_from_month_year = ({ month, year }: MonthYear) => new Date(year, month - 1, 1);

/** Zero for the same month, positive when the second one is later. @public */
export const compare_month_year = (first: MonthYear, second: MonthYear) =>
  get_date_from_month_year(second).getTime() - get_date_from_month_year(first).getTime();
