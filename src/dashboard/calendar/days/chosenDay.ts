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

/** Selects a day for good: the calendar no longer looks for the first office day. */
export const pickDay = (date: string) => (dispatch: V3Dispatch, getState: () => V3State) => {
  dispatch(setCalendarFirstLoad(false));
  if (date === selectCalendarFilterDate(getState())) return;
  dispatch(resetMealServicesOnDateChange());
  dispatch(setCalendarFilters({ date }));
  void dispatch(fetchLocationUserMealServices({ refetch: true }));
};

/** Links can be wrong: "2026-02-31" isn't a day. */
const isRealDay = (date: unknown): date is string =>
  typeof date === 'string' &&
  /^\d{4}-\d\d-\d\d$/.test(date) &&
  formatDate(date, DATE_FORMATS.YYYYMMDD) === date;

/** In milliseconds since 1970. */
let linkFollowedAt = 0;

/** Whether a link has chosen the day since then. */
export const hasFollowedLinkSince = (instant: number): boolean => linkFollowedAt > instant;

export const openLinkedDay = (date: unknown) => (dispatch: V3Dispatch) => {
  if (!isRealDay(date)) return;
  linkFollowedAt = Date.now();
  dispatch(showDay(date));
};

/** Shows the day, or its week. */
export const showDay = (date: string) => (dispatch: V3Dispatch, getState: () => V3State) => {
  if (selectIsCalendarWeekly(getState())) return dispatch(handleWeeklyCalendarStates(date));
  dispatch(setCalendarFirstLoad(false));
  dispatch(setCalendarFilters({ date }));
};
