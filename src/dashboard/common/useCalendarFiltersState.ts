import { getMonth, getWeekEnd, getWeekStart, getYear } from '@/core/values/dates';
import { resetMealServicesOnDateChange, setCalendarFilters } from '@/dashboard/data/calendar/calendarActions';
import { selectCalendarFilter } from '@/dashboard/data/calendar/calendarSelectors';
import type { CalendarFilters } from '@/dashboard/data/calendar/calendarSlice';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import {
  selectMenusViewType,
  selectUserCompanyInfoAssignedLocations,
} from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import {
  selectIsCalendarDatePast,
  selectIsCalendarWeekly,
  selectIsMyScheduleView,
} from './calendarViewSelectors';
import { handleWeeklyCalendarStates } from './useWeekSelectionState';

/** The month of the date's week, or both when the week lies in two. */
export function getCalendarDisplayText(date: string): string {
  const [monday, sunday] = [getWeekStart(date), getWeekEnd(date)];
  const start = { month: getMonth(monday), year: getYear(monday) };
  const end = { month: getMonth(sunday), year: getYear(sunday) };
  if (start.year !== end.year) return `${start.month} ${start.year} - ${end.month} ${end.year}`;
  return start.month === end.month
    ? `${start.month} ${start.year}`
    : `${start.month} - ${end.month} ${start.year}`;
}

/** What is selected in the calendar's header, and how to change it. The functions never change. */
export function useCalendarFiltersState() {
  const dispatch = useV3Dispatch();
  const assignedLocations = useV3Selector(selectUserCompanyInfoAssignedLocations);
  const filters = useV3Selector(selectCalendarFilter);
  const isCalendarWeeklyView = useV3Selector(selectIsCalendarWeekly);
  const isPastDate = useV3Selector(selectIsCalendarDatePast);
  const menusViewType = useV3Selector(selectMenusViewType);
  return {
    dispatchFilter: (...filter: Parameters<typeof setCalendarFilter>[0]) => {
      dispatch(setCalendarFilter(filter));
    },
    dispatchFilters: (changes: Partial<CalendarFilters>) => {
      dispatch(setCalendarFilters(changes));
    },
    handleWeeklyCalendarStates: (day: string) => {
      dispatch(handleWeeklyCalendarStates(day));
    },
    resetStoreForMealService: () => {
      dispatch(resetMealServicesOnDateChange());
    },
    assignedLocations,
    calendarDisplayText: filters.date ? getCalendarDisplayText(filters.date) : null,
    filters,
    hideFilters: isCalendarWeeklyView || isPastDate,
    isCalendarWeeklyView,
    menusViewType,
    showLocationFilter: assignedLocations.length > 1,
  };
}

/** A phone has no browser session: the filters are kept in the store. @public */
export function useFilterFromSessionStorage() {
  const filters = useV3Selector(selectCalendarFilter);
  const isMyScheduleView = useV3Selector(selectIsMyScheduleView);
  return { filters, isMyScheduleView };
}
