import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { useClock } from '@/dashboard/common/useClock';
import { selectCalendarMeals } from '../state/pantrio/pantrioSelectors';
import { useLegacySelector } from '../state/store';

/**
 * Today's date at the calendar's office, as "YYYY-MM-DD". Only the meals contain the time zone, so without meals this
 * is the phone's date.
 */
export const getOfficeToday = (timezone = ''): string =>
  formatDateWithTimezone({ date: Date.now(), format: DATE_FORMATS.YYYYMMDD, timezoneValue: timezone });

export const useOfficeToday = (timezone?: string): string => useClock(() => getOfficeToday(timezone));

export const usePantrioToday = (): string =>
  useOfficeToday(useLegacySelector((state) => selectCalendarMeals(state)[0]?.timezone));
