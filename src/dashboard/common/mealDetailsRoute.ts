import type { MealDetailsRouteParams } from '@/core/navigation/navigation';
import { DATE_FORMATS, formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import type { MealService } from '@/dashboard/state/records';

type ServiceOfOnePlace = Pick<MealService, 'locationId' | 'mealType' | 'time' | 'timezone'>;

/** The route parameters of a meal service's details page. Date and time are in the meal service's zone. */
export function getMealDetailsParams({
  locationId,
  mealType,
  time,
  timezone,
}: ServiceOfOnePlace): Pick<MealDetailsRouteParams, 'date' | 'locationId' | 'mealType' | 'time'> {
  const write = (format: string) => formatDateWithTimezone({ date: time, format, timezoneValue: timezone });
  return { date: write(DATE_FORMATS.YYYYMMDD), locationId, mealType, time: write(TIME_FORMATS.HHMMSS) };
}
