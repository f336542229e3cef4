/** Date formats of the older screens. Dates are in the device's time zone by default. */

import {
  type DateInput,
  formatDate,
  formatDateWithTimezone,
  MONTH_NAMES,
  type MonthYear,
} from '@/core/values/dates';
import { get_date_from_month_year } from '../dates';

// The date can be missing in the overviews' lists.
export const longDate = (date?: DateInput | null) => (date ? formatDate(date, 'dddd, MMMM DD YYYY') : '');
export const longDateShortDay = (date?: DateInput | null) =>
  date ? formatDate(date, 'ddd, MMMM DD YYYY') : '';

/** @public */
export const longDateNoYear = (date: DateInput) => formatDate(date, 'dddd, MMMM DD');
/** @public */
export const longDateNoYearWithTime = (date: DateInput) => formatDate(date, 'dddd, MMMM D - h:mmA');
/** @public */
export const dayNameDay = (date: DateInput) => formatDate(date, 'ddd DD');
/** @public */
export const dayOfWeek = (date: DateInput) => formatDate(date, 'Do');
export const monthDay = (date: DateInput) => formatDate(date, 'MMM Do');
/** @public */
export const formatTime = (date: DateInput) => formatDate(date, 'h:mmA');
/** @public */
export const getDayAndDate = (date: DateInput) => formatDate(date, 'ddd D');

export const formatTimeWithTimezone = (date: DateInput, timezoneValue: string, format: string) =>
  formatDateWithTimezone({ date, format, timezoneValue });

export const datePickerFormat = (month: MonthYear) =>
  formatDate(get_date_from_month_year(month), 'MMMM YYYY');

export function fromDatePickerFormat(text: string): MonthYear {
  const [name = '', year] = text.split(' ');
  return { month: MONTH_NAMES.indexOf(name) + 1, year: Number(year) };
}
