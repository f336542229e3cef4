import { createSelector } from '@reduxjs/toolkit';

import { sortPure } from '@/core/values/comparators';
import { DATE_FORMATS, jsToDjangoDayOfWeek, timeZoneAwareTime } from '@/core/values/dates';
import { selectIsMyScheduleView } from '@/dashboard/common/calendarViewSelectors';
import { selectCalendarFilter } from '@/dashboard/data/calendar/calendarSelectors';
import { selectWeeklyMealServices } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import type { WeeklyMealService } from '@/dashboard/state/records';
import { sortMealServicesForLocations } from '@/dashboard/state/rules/comparators';
import { matchesQuickFilter, type QuickFilter } from '@/dashboard/state/rules/quickFilter';
import type { WorkDay } from '@/dashboard/state/user/scheduleSettings';
import { selectMyScheduleWorkDays } from '@/dashboard/state/user/scheduleSlice';
import type { V3State } from '@/dashboard/state/v3State';

export interface WeeklyDayServices {
  /** "YYYY-MM-DD", in the services' own zones. */
  day: string;
  isDayOutOfSchedule: boolean;
  mealServices: WeeklyMealService[];
}

/** A service that loses no meal stays the same record, so that its card isn't redrawn. */
function filterMeals(services: readonly WeeklyMealService[], quickFilter: QuickFilter): WeeklyMealService[] {
  return services.flatMap((service) => {
    const meals = service.meals.filter((meal) => matchesQuickFilter(meal, quickFilter));
    if (meals.length === 0) return [];
    return meals.length === service.meals.length ? service : { ...service, meals };
  });
}

/** The days that have a meal left after the quick filter, the earliest first. */
export function mapMealServicesByDay({
  isMyLocationsView,
  mealsServices,
  quickFilter,
  workDays,
}: {
  isMyLocationsView: boolean;
  mealsServices: readonly WeeklyMealService[];
  quickFilter: QuickFilter;
  workDays: readonly WorkDay[];
}): WeeklyDayServices[] {
  const days = new Map<string, WeeklyDayServices>();
  for (const service of sortPure(filterMeals(mealsServices, quickFilter), sortMealServicesForLocations)) {
    const time = timeZoneAwareTime(service);
    const day = time.format(DATE_FORMATS.YYYYMMDD);
    const isWorkDay = workDays.some(({ dayOfWeek }) => dayOfWeek === jsToDjangoDayOfWeek(time.day()));
    const mealServices = [...(days.get(day)?.mealServices ?? []), service];
    days.set(day, { day, isDayOutOfSchedule: !isMyLocationsView && !isWorkDay, mealServices });
  }
  return sortPure([...days.values()], (one, other) => (one.day < other.day ? -1 : 1));
}

/** Returns the same list until the week, the schedule or the quick filter changes. */
export const selectWeekDays = createSelector(
  [
    selectIsMyScheduleView,
    (state: V3State) => selectWeeklyMealServices(state).data,
    (state: V3State) => selectCalendarFilter(state).quickFilter.type,
    (state: V3State) => selectCalendarFilter(state).quickFilter.value,
    selectMyScheduleWorkDays,
  ],
  (isMyScheduleView, mealsServices, type, value, workDays) =>
    mapMealServicesByDay({
      isMyLocationsView: !isMyScheduleView,
      mealsServices,
      quickFilter: { type, value },
      workDays,
    }),
);
