/*
 * Picks out of the weekly slice what the weekly view shows. Loaded lists are stored by first day,
 * last day and location, and the memoized selectors build that key again from the current filters.
 * A change of week or location thus switches to another stored list without touching the data. The
 * slice must store its lists with the same key function, or they would not be found.
 */
import { createSelector } from '@reduxjs/toolkit';

import { VIEW_BY_MENU_OPTIONS } from '@/dashboard/state/constants/calendarConstants';
import type { WeeklyMealService } from '@/dashboard/state/records';
import { selectMenusViewType } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';
import type { WeeklyUserMealServicesInfo } from '../meals/mealServicesApi';
import { selectSelectedLocationFilter } from './calendarSelectors';

/** The key under which a loaded list is stored. Without a location it is the schedule's view. */
export const getWeeklyViewCalendarDataKey = (
  startDate: string,
  endDate: string,
  locationId?: number | string | null,
) => `${startDate}_${endDate}_${locationId ?? 'schedule_view'}`;

const selectWeeklyViewCalendar = (state: V3State) => state.dashboard.weeklyViewCalendar;
export const selectWeeklyViewCalendarFilters = (state: V3State) => selectWeeklyViewCalendar(state).filters;
export const selectLoadingWeeklyVendorFavorites = (state: V3State) =>
  selectWeeklyViewCalendar(state).loadingWeeklyVendorFavorites;
export const selectWeeklyOrderTotal = (state: V3State) => selectWeeklyViewCalendar(state).orderTotal;
export const selectWeeklyOrderTotalData = (state: V3State) => selectWeeklyOrderTotal(state).data;

/** The location in the keys of the displayed lists. */
const selectLocationOfView = (state: V3State) =>
  selectMenusViewType(state) === VIEW_BY_MENU_OPTIONS.mySchedule ? null : selectSelectedLocationFilter(state);

/**
 * Shared constants, so that a missing list is the same array each time and doesn't look like new
 * data to whoever compares references.
 */
const noServices: WeeklyMealService[] = [];
const noCounts: WeeklyUserMealServicesInfo[] = [];

export const selectWeeklyMealServices = createSelector(
  [
    (state: V3State) => selectWeeklyViewCalendar(state).weeklyMealServices,
    (state: V3State) => selectWeeklyViewCalendar(state).incompleteWeeks,
    selectWeeklyViewCalendarFilters,
    selectLocationOfView,
  ],
  (services, incompleteWeeks, { weekEndDay, weekStartDay }, locationId) => {
    // For the week of 6 May 2024 at location 12 the key is "2024-05-06_2024-05-12_12".
    const key = getWeeklyViewCalendarDataKey(weekStartDay, weekEndDay, locationId);
    // Undefined means that this week was never stored. An empty list counts as loaded.
    const data = services.data[key];
    return {
      ...services,
      data: data ?? noServices,
      isIncomplete: incompleteWeeks[key] ?? false,
      isLoaded: data !== undefined,
    };
  },
);

export const selectWeeklyUserMealServicesInfo = createSelector(
  [
    (state: V3State) => selectWeeklyViewCalendar(state).weeklyUserMealServicesInfo,
    selectWeeklyViewCalendarFilters,
    selectLocationOfView,
  ],
  (counts, { weeksInView }, locationId) => {
    const [first] = weeksInView;
    const last = weeksInView.at(-1);
    // The key spans the whole strip, as in "2024-05-06_2024-05-26_12", so counts loaded for a
    // single week would not be found. With an empty strip the result is undefined, which counts as
    // not loaded.
    const data =
      first && last && counts.data[getWeeklyViewCalendarDataKey(first.startDate, last.endDate, locationId)];
    return { ...counts, data: data ?? noCounts, isLoaded: data !== undefined };
  },
);
