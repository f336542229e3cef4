import { DATE_FORMATS, formatDate, formatDateWithTimezone } from '@/core/values/dates';

/** The date in the phone's time zone. A future charge has none. */
export const chargeDateText = (date: string | null | undefined, format = DATE_FORMATS.MMDDYYYY) =>
  date ? formatDate(date, format) : '-';

/** The date in the meal's time zone. */
export const mealDateText = (
  { time, timezone }: { time: string; timezone: string },
  format = DATE_FORMATS.MMDDYYYY,
) => formatDateWithTimezone({ date: time, format, timezoneValue: timezone });

export const itemText = (count: number) => (count > 1 ? 'Items' : 'Item');
