import { createSelector } from '@reduxjs/toolkit';

import { isNotEmpty } from '@/core/values/collections';
import {
  selectCalendar,
  selectCalendarMealServices,
  selectSelectedLocationFilter,
} from '@/dashboard/data/calendar/calendarSelectors';
import type { DayMealServices } from '@/dashboard/data/meals/mealServicesApi';
import { SELECTED_ALL_LOCATIONS } from '@/dashboard/state/constants/calendarConstants';
import {
  selectIsAdminOfPantrioLocation,
  selectUserCompanyInfoAssignedLocations,
  selectUserLocationGuestOrderingDisabledForGuest,
  selectUserLocationsGuestOrderingDisabledForGuest,
} from '@/dashboard/state/user/userSelectors';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';
import {
  hasAnyMeal,
  selectDaySummary,
  selectIsCalendarDatePast,
  selectIsDayLoading,
  selectIsListLoading,
  selectIsMyScheduleView,
  selectLocationMealServices,
  selectSortedMealServices,
} from './calendarViewSelectors';

const hasMealsInSchedule = ({ primary_location, scheduled_location, user }: DayMealServices) =>
  [scheduled_location, primary_location, user].some(isNotEmpty);

/** A day is empty only if its loaded week says so, and never once its menus have loaded. */
function selectIsDayServed(state: V3State): boolean {
  const day = selectDaySummary(state);
  if (!day || selectIsDayLoading(state) || selectCalendarMealServices(state).length > 0) return true;
  return selectIsMyScheduleView(state) ? hasMealsInSchedule(day) : hasAnyMeal(day);
}

const selectShownLocations = createSelector(
  [selectSelectedLocationFilter, selectUserCompanyInfoAssignedLocations],
  (selected, locations) =>
    selected === SELECTED_ALL_LOCATIONS
      ? locations
      : locations.filter(({ locationId }) => locationId === selected),
);

function selectIsNothingAtSelectedLocation(state: V3State): boolean {
  const selected = selectSelectedLocationFilter(state);
  const day = selectDaySummary(state);
  return typeof selected === 'number' && day !== undefined && !isNotEmpty(day[selected]);
}

export function useMyLocationsViewState() {
  const selected = useV3Selector(selectSelectedLocationFilter);
  return {
    doesDayHaveMealServices: useV3Selector(selectIsDayServed),
    isAdminOfPTLocation: useV3Selector(selectIsAdminOfPantrioLocation),
    isGuestOrderingDisabledForSelectedLocation: useV3Selector((state) =>
      selectUserLocationGuestOrderingDisabledForGuest(state, selected),
    ),
    isPastDate: useV3Selector(selectIsCalendarDatePast),
    locations: useV3Selector(selectShownLocations),
    noMealServiceForTheSelectedLocation: useV3Selector(selectIsNothingAtSelectedLocation),
    showGuestOrderingDisabledForAllLocations: useV3Selector(
      (state) =>
        selected === SELECTED_ALL_LOCATIONS && selectUserLocationsGuestOrderingDisabledForGuest(state),
    ),
    userOrderForDay: useV3Selector((state) => selectDaySummary(state)?.user),
  };
}

/** A day that isn't known yet counts as an ordinary office day. */
export function useMyScheduleViewState() {
  const day = useV3Selector(selectDaySummary);
  return {
    doesDayHaveMealServices: useV3Selector(selectIsDayServed),
    isAdminOfPTLocation: useV3Selector(selectIsAdminOfPantrioLocation),
    isOffSchedule: day !== undefined && day.day_on_schedule !== true,
    noMealServiceForTheScheduledLocation: day !== undefined && !isNotEmpty(day.scheduled_location),
    userOrderForDay: day?.user,
  };
}

export function useLocationMealServicesState(locationId: number) {
  const mealServices = useV3Selector((state) => selectLocationMealServices(state, locationId));
  const isLoading = useV3Selector((state) => selectIsListLoading(state, mealServices));
  const isGuestOrderingDisabledForSelectedLocation = useV3Selector((state) =>
    selectUserLocationGuestOrderingDisabledForGuest(state, locationId),
  );
  const isIncomplete = useV3Selector((state) => selectCalendar(state).unreadableAt.includes(locationId));
  return {
    isGuestOrderingDisabledForSelectedLocation,
    isIncomplete,
    isLoading,
    isMealServicesEmpty: !isLoading && !isIncomplete && mealServices.length === 0,
    mealServices,
  };
}

export function useMyScheduleMealServicesState() {
  const mealServices = useV3Selector(selectSortedMealServices);
  const isLoading = useV3Selector((state) => selectIsListLoading(state, mealServices));
  const isIncomplete = useV3Selector((state) => selectCalendar(state).unreadableAt.length > 0);
  const isMealServicesEmpty = !isLoading && !isIncomplete && mealServices.length === 0;
  return { isIncomplete, isLoading, isMealServicesEmpty, mealServices };
}
