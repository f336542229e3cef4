import { DATE_FORMATS, formatDate, formatDateWithTimezone } from '@/core/values/dates';

/** In the phone's zone. A charge that is still to come has no date. */
export const chargeDateText = (date: string | null | undefined, format = DATE_FORMATS.MMDDYYYY) =>
  date ? formatDate(date, format) : '-';

/** In the meal's zone. */
export const mealDateText = (
  { time, timezone }: { time: string; timezone: string },
  format = DATE_FORMATS.MMDDYYYY,
) => formatDateWithTimezone({ date: time, format, timezoneValue: timezone });

export const itemText = (count: number) => (count > 1 ? 'Items' : 'Item');
