import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import { selectIsCalendarWeekly } from '@/dashboard/common/calendarViewSelectors';
import { handleWeeklyCalendarStates } from '@/dashboard/common/useWeekSelectionState';
import {
  resetMealServicesOnDateChange,
  setCalendarFilters,
  setCalendarFirstLoad,
} from '@/dashboard/data/calendar/calendarActions';
import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import { selectCalendarFilter } from '@/dashboard/data/calendar/calendarSelectors';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';

/** Selects a day for good: the calendar no longer looks for the first office day. */
export const pickDay = (date: string) => (dispatch: V3Dispatch, getState: () => V3State) => {
  dispatch(setCalendarFirstLoad(false));
  const { date: shownDate, quickFilter } = selectCalendarFilter(getState());
  if (date === shownDate) {
    // An older day that is tapped again stays today, too.
    dispatch(setCalendarFilters({ date, quickFilter }));
    return;
  }
  dispatch(resetMealServicesOnDateChange());
  dispatch(setCalendarFilters({ date }));
  void dispatch(fetchLocationUserMealServices({ refetch: true }));
};

/** Links can be wrong: "2026-02-31" isn't a day. */
const isRealDay = (date: unknown): date is string =>
  typeof date === 'string' &&
  /^\d{4}-\d\d-\d\d$/.test(date) &&
  formatDate(date, DATE_FORMATS.YYYYMMDD) === date;

export const openLinkedDay = (date: unknown) => (dispatch: V3Dispatch) => {
  if (isRealDay(date)) dispatch(showDay(date));
};

/** Shows the day, or its week. */
export const showDay = (date: string) => (dispatch: V3Dispatch, getState: () => V3State) => {
  if (selectIsCalendarWeekly(getState())) return dispatch(handleWeeklyCalendarStates(date));
  dispatch(setCalendarFirstLoad(false));
  // Until the day has loaded, a dialog that is still open could order a dish of the last one.
  if (date !== selectCalendarFilter(getState()).date) dispatch(resetMealServicesOnDateChange());
  dispatch(setCalendarFilters({ date }));
};
