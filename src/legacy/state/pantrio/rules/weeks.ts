import { DATE_FORMATS, getDateValueOrToday, type DateInput, type DateValue } from '@/core/values/dates';

/** A date value keeps its zone. Anything else is read in the device's. */
const toDateValue = (date: DateInput): DateValue =>
  typeof date === 'object' && 'format' in date ? date : getDateValueOrToday(date);

export const getStartOfWeek = (date: DateInput) => toDateValue(date).startOfWeek();

export const getEndOfWeek = (date: DateInput) => toDateValue(date).endOfWeek();

export const isDateInWeek = (date: DateInput, week: DateInput) =>
  getStartOfWeek(week).isSameOrBefore(date) && getEndOfWeek(week).isSameOrAfter(date);

/** 0 is Sunday, 6 is Saturday. */
export const getDayOfWeek = (date: DateInput) => toDateValue(date).day();

export const getDateKey = (date: DateInput) => toDateValue(date).format(DATE_FORMATS.YYYYMMDD);
