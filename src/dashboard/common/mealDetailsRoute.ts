import type { MealDetailsRouteParams } from '@/core/navigation/navigation';
import { DATE_FORMATS, formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import { VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import type { MealService } from '@/dashboard/state/records';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import type { V3State } from '@/dashboard/state/v3State';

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

/** Whether the details page, opened with this route parameter, is reloaded by the user's schedule after a rating. */
export const selectRefreshesBySchedule = (state: V3State, menusViewType?: string): boolean =>
  menusViewType === VIEW_BY_MENU_TYPE.schedule && selectMyScheduleSettings(state).data.id !== null;
