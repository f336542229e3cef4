import { DATE_FORMATS, getDateValueOrToday, type DateInput, type DateValue } from '@/core/values/dates';

/** A date value keeps its zone. Anything else is read in the device's. */
const toDateValue = (date: DateInput): DateValue =>
  typeof date === 'object' && 'format' in date ? date : getDateValueOrToday(date);

export const getStartOfWeek = (date: DateInput) => toDateValue(date).startOfWeek();

export const getEndOfWeek = (date: DateInput) => toDateValue(date).endOfWeek();

export const getDateKey = (date: DateInput) => toDateValue(date).format(DATE_FORMATS.YYYYMMDD);
