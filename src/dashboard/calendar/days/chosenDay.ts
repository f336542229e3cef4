import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import { selectIsCalendarWeekly } from '@/dashboard/common/calendarViewSelectors';
import { handleWeeklyCalendarStates } from '@/dashboard/common/useWeekSelectionState';
import {
  resetMealServicesOnDateChange,
  setCalendarFilters,
  setCalendarFirstLoad,
} from '@/dashboard/data/calendar/calendarActions';
import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import { selectCalendarFilterDate } from '@/dashboard/data/calendar/calendarSelectors';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';

/**
 * Shows the day, or its week in the weekly view. After this, a load no longer moves the calendar to the first office
 * day.
 */
export const showDay = (date: string) => (dispatch: V3Dispatch, getState: () => V3State) => {
  if (selectIsCalendarWeekly(getState())) return dispatch(handleWeeklyCalendarStates(date));
  dispatch(setCalendarFirstLoad(false));
  // Clear the old dishes: until the new day has loaded, a dialog that is still open could order one of them.
  if (date !== selectCalendarFilterDate(getState())) dispatch(resetMealServicesOnDateChange());
  dispatch(setCalendarFilters({ date }));
};

/** For a day that the user taps. It also brings the strip of days up to date. */
export const pickDay = (date: string) => (dispatch: V3Dispatch, getState: () => V3State) => {
  const isOtherDay = date !== selectCalendarFilterDate(getState());
  dispatch(showDay(date));
  if (isOtherDay) void dispatch(fetchLocationUserMealServices({ refetch: true }));
};

/** Links can be wrong: "2026-02-31" isn't a day. */
const isRealDay = (date: unknown): date is string =>
  typeof date === 'string' &&
  /^\d{4}-\d\d-\d\d$/.test(date) &&
  formatDate(date, DATE_FORMATS.YYYYMMDD) === date;

export const openLinkedDay = (date: unknown) => (dispatch: V3Dispatch) => {
  if (isRealDay(date)) dispatch(showDay(date));
};
