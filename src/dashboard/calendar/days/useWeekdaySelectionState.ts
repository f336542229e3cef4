import { useEffect, useMemo, useState } from 'react';

import { deep_equals } from '@/core/values/collections';
import { DATE_FORMATS, formatDate, getWeekRange, isDateAWeekend } from '@/core/values/dates';
import { selectIsMyScheduleView, selectKnownDays } from '@/dashboard/common/calendarViewSelectors';
import { setCalendarFirstLoad } from '@/dashboard/data/calendar/calendarActions';
import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import {
  selectCalendar,
  selectCalendarFilter,
  selectCalendarFilterDate,
  selectLocationUserMealServicesCurrentParams,
} from '@/dashboard/data/calendar/calendarSelectors';
import { selectUserCompanyInfoAssignedLocations, selectViewBy } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { pickDay } from './chosenDay';
import {
  type DayServiceSummary,
  getDaysOfWeek,
  getMonday,
  isDayServed,
  type StripView,
  summarizeDay,
} from './weekRules';

export interface WeekDaySelectionState {
  /** The displayed week's Monday, for the label. */
  currentWeek: string;
  /** Monday to Friday, or to Sunday with `showWeekends`; "YYYY-MM-DD". */
  daysInCurrentWeek: string[];
  /** True while the week isn't known. A known week stays visible while it is reloaded. */
  isLoading: boolean;
  /** By date. Unknown days have no entry. */
  locationUserMealServicesForSelectedWeek: Record<string, DayServiceSummary>;
  onDateChange: (date: string) => void;
  onNext: () => void;
  onPrev: () => void;
  selectedDate: string;
  showWeekends: boolean;
}

function selectStripView(state: V3State): StripView {
  if (selectIsMyScheduleView(state)) return null;
  const { selectedLocation } = selectCalendarFilter(state);
  const locations = selectUserCompanyInfoAssignedLocations(state);
  return { locationIds: locations.map(({ locationId }) => locationId), selectedLocation };
}

/** The displayed week. It follows the calendar's date until the arrows move it. */
function useShownWeek(date: string, viewBy: string | undefined) {
  const [shown, setShown] = useState({ date, monday: getMonday(date), viewBy });
  if (shown.date !== date || shown.viewBy !== viewBy) setShown({ date, monday: getMonday(date), viewBy });
  const dispatch = useV3Dispatch();
  const move = (weeks: number) => () => {
    // Otherwise the load of the new week would move the calendar to its first office day.
    dispatch(setCalendarFirstLoad(false));
    setShown((week) => ({ ...week, monday: getWeekRange(week.monday, weeks).startDate }));
  };
  return {
    onNext: move(1),
    onPrev: move(-1),
    showWeekOf: (day: string) => setShown((week) => ({ ...week, monday: getMonday(day) })),
    monday: shown.monday,
  };
}

/** Loads the summary of the displayed week and returns whether it is known. */
function useWeekSummary(isActive: boolean, monday: string, view: StripView): boolean {
  const dispatch = useV3Dispatch();
  const query = useMemo(
    () => ({
      ...getWeekRange(monday),
      locationId: view?.locationIds.join(','),
      useUserSchedule: view === null,
    }),
    [monday, view],
  );
  const isAsked = useV3Selector((state) =>
    deep_equals(selectLocationUserMealServicesCurrentParams(state), query),
  );
  const isUnderWay = useV3Selector((state) => selectCalendar(state).isLoadingLocationUserMealServices);
  const isKnown = useV3Selector((state) => monday in selectKnownDays(state));
  useEffect(() => {
    if (!isActive || isAsked) return;
    void dispatch(fetchLocationUserMealServices(query));
  }, [dispatch, isActive, isAsked, query]);
  return !isKnown && (isUnderWay || !isAsked);
}

/**
 * The strip of days above the daily calendar. It does nothing in the weekly view and while the user has no schedule to
 * show.
 */
export function useWeekdaySelectionState({ isActive }: { isActive: boolean }): WeekDaySelectionState {
  const dispatch = useV3Dispatch();
  const selectedDate = useV3Selector(selectCalendarFilterDate);
  const viewBy = useV3Selector(selectViewBy);
  const view = useV3Selector(selectStripView, deep_equals);

  const { monday, onNext, onPrev, showWeekOf } = useShownWeek(selectedDate, viewBy);
  const days = getDaysOfWeek(monday);
  const isLoading = useWeekSummary(isActive, monday, view);
  const records = useV3Selector((state) => days.map((date) => selectKnownDays(state)[date]), deep_equals);
  // A weekend day that the user selected is shown even when nothing is served.
  const showWeekends =
    records.slice(5).some((day) => isDayServed(day, view === null)) ||
    (isDateAWeekend(selectedDate) && days.includes(selectedDate));

  const known = days.flatMap((date, index) => {
    const record = records[index];
    return record ? [[date, summarizeDay(record, view)] as const] : [];
  });
  const locationUserMealServicesForSelectedWeek = Object.fromEntries(known);
  const onDateChange = (date: string) => {
    showWeekOf(date);
    dispatch(pickDay(date));
  };

  return {
    currentWeek: formatDate(monday, DATE_FORMATS.MMDD),
    daysInCurrentWeek: showWeekends ? days : days.slice(0, 5),
    isLoading,
    locationUserMealServicesForSelectedWeek,
    onDateChange,
    onNext,
    onPrev,
    selectedDate,
    showWeekends,
  };
}
