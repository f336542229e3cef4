import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import { refreshWeeklyViewCalendar } from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { selectIsCalendarWeekly } from './calendarViewSelectors';
import { fetchDay } from './useFetchMenus';

/** Loads the calendar's week or day again. */
export const reloadMenus = () => (dispatch: V3Dispatch, getState: () => V3State) =>
  void (selectIsCalendarWeekly(getState()) ? dispatch(refreshWeeklyViewCalendar()) : dispatch(fetchDay()));

/** After a change on another screen, which the marks on the strip of days must follow too. A failure blocks. */
export const reloadCalendar = () => (dispatch: V3Dispatch, getState: () => V3State) => {
  dispatch(reloadMenus());
  if (!selectIsCalendarWeekly(getState())) void dispatch(fetchLocationUserMealServices({ refetch: true }));
};
