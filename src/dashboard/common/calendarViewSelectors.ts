import { createSelector } from '@reduxjs/toolkit';

import { sortPure } from '@/core/values/comparators';
import { isBeforeToday } from '@/core/values/dates';
import {
  selectCalendar,
  selectCalendarFilterDate,
  selectCalendarMealServices,
  selectMealServicesForLocationAndDate,
} from '@/dashboard/data/calendar/calendarSelectors';
import type { DayMealServices, LocationUserMealServices } from '@/dashboard/data/meals/mealServicesApi';
import { VIEW_BY_CALENDAR_TYPE, VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import type { MealService } from '@/dashboard/state/records';
import { sortMealServicesForLocations } from '@/dashboard/state/rules/comparators';
import { selectCalendarViewType, selectMenusViewType } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';

export const selectIsCalendarWeekly = (state: V3State) =>
  selectCalendarViewType(state) === VIEW_BY_CALENDAR_TYPE.weekly;

export const selectIsMyScheduleView = (state: V3State) =>
  selectMenusViewType(state) === VIEW_BY_MENU_TYPE.schedule;

/** Also true between choosing a day and loading it, while the store still holds the menus of another day. */
export function selectIsDayLoading(state: V3State): boolean {
  const { filters, isLoading, loadedDate } = selectCalendar(state);
  return isLoading || loadedDate !== filters.date;
}

/** The offices' clocks decide: a phone that is ahead of them must not switch off the filters of today's menus. */
export function selectIsCalendarDatePast(state: V3State): boolean {
  const services = selectIsDayLoading(state) ? [] : selectCalendarMealServices(state);
  return services.length > 0
    ? services.every(({ time, timezone }) => isBeforeToday(time, timezone))
    : isBeforeToday(selectCalendarFilterDate(state));
}

const noDays: LocationUserMealServices = {};

/** The summaries of the loaded days. Empty while they still belong to the other menus view, whose records differ. */
export function selectKnownDays(state: V3State): LocationUserMealServices {
  const { isLocationUserMealServicesUsingUserSchedule, locationUserMealServices } = selectCalendar(state);
  return isLocationUserMealServicesUsingUserSchedule === selectIsMyScheduleView(state)
    ? locationUserMealServices
    : noDays;
}

/** The chosen day's summary: an empty record when nothing is served, and undefined while its week isn't known. */
export const selectDaySummary = (state: V3State): DayMealServices | undefined =>
  selectKnownDays(state)[selectCalendarFilterDate(state)];

/** `day` has the meals by location. The backend also lists locations without any. */
export const hasAnyMeal = (day: DayMealServices) =>
  Object.values(day).some((meals) => Array.isArray(meals) && meals.length > 0);

/** An empty list of meals means that there are none only once the week's summary has loaded as well. */
export function selectIsListLoading(state: V3State, services: MealService[]): boolean {
  if (selectIsDayLoading(state)) return true;
  return (
    services.length === 0 &&
    selectCalendar(state).isLoadingLocationUserMealServices &&
    selectDaySummary(state) === undefined
  );
}

const sortServices = (services: MealService[]) => sortPure(services, sortMealServicesForLocations);

export const selectSortedMealServices = createSelector([selectCalendarMealServices], sortServices);

const selectSortedServicesOfLocation = createSelector([selectMealServicesForLocationAndDate], sortServices);

export const selectLocationMealServices = (state: V3State, locationId: number) =>
  selectSortedServicesOfLocation(state, locationId, selectCalendarFilterDate(state));
