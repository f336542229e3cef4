import { selectIsCalendarWeekly } from '@/dashboard/common/calendarViewSelectors';
import { fetchDay } from '@/dashboard/common/useFetchMenus';
import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import { refreshWeeklyViewCalendar } from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';

/**
 * Makes the calendar follow a saved schedule. Not for a failed save: without a network the calendar's error blocks the
 * application, and the restart would cost the edits.
 */
export const reloadCalendar = () => (dispatch: V3Dispatch, getState: () => V3State) => {
  if (selectIsCalendarWeekly(getState())) {
    void dispatch(refreshWeeklyViewCalendar());
    return;
  }
  void dispatch(fetchDay());
  void dispatch(fetchLocationUserMealServices({ refetch: true }));
};
