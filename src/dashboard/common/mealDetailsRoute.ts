import type { MealDetailsRouteParams } from '@/core/navigation/navigation';
import { DATE_FORMATS, formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import { VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import type { MealService } from '@/dashboard/state/records';
import { selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';
import { BACK_TO_PAGE_OPTIONS } from './backLinks';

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

/** How the details page was opened. */
export type MealDetailsOrigin = Pick<MealDetailsRouteParams, 'menusViewType' | 'previousScreenName'>;

/** Whether the details page asks for its service by the user's schedule, at first and after a rating. */
export const selectLoadsBySchedule = (state: V3State, origin?: MealDetailsOrigin): boolean =>
  origin?.previousScreenName === BACK_TO_PAGE_OPTIONS.calendar &&
  origin.menusViewType === VIEW_BY_MENU_TYPE.schedule &&
  Boolean(selectUserCompanyInfo(state).mySchedule);
