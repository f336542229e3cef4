import { fetchLocationUserMealServices, loadCalendar } from '@/dashboard/data/calendar/calendarLoading';
import { refreshWeeklyViewCalendar } from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { selectIsCalendarWeekly } from './calendarViewSelectors';
import { fetchDay, selectDayQuery } from './useFetchMenus';

/** Brings the day or the week on the calendar up to date. Its cards and their places stay, also when that fails. */
export function refreshCalendar(dispatch: V3Dispatch, getState: () => V3State): void {
  if (selectIsCalendarWeekly(getState())) {
    void dispatch(refreshWeeklyViewCalendar({ isInBackground: true }));
  } else {
    void dispatch(loadCalendar({ ...selectDayQuery(getState()), refresh: true, withOrders: true }));
    void dispatch(fetchLocationUserMealServices({ refetch: true }));
  }
}

/** For a change of the schedule, which decides what the calendar shows. If a load fails, a blocking error appears. */
export const reloadCalendar = () => (dispatch: V3Dispatch, getState: () => V3State) => {
  if (selectIsCalendarWeekly(getState())) {
    void dispatch(refreshWeeklyViewCalendar());
  } else {
    void dispatch(fetchDay());
    void dispatch(fetchLocationUserMealServices({ refetch: true }));
  }
};
