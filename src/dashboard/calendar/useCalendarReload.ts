import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';

import { selectIsCalendarWeekly } from '@/dashboard/common/calendarViewSelectors';
import { calendarPage } from '@/dashboard/common/dishPage';
import { selectDayQuery } from '@/dashboard/common/useFetchMenus';
import { fetchLocationUserMealServices, loadCalendar } from '@/dashboard/data/calendar/calendarLoading';
import { refreshWeeklyViewCalendar } from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import { selectHasUnsavedOrder } from '@/dashboard/menu/ordering/orderingRules';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';
import { followToday } from './days/followToday';

const reloadDay = (dispatch: V3Dispatch, getState: () => V3State): void => {
  void dispatch(loadCalendar({ ...selectDayQuery(getState()), refresh: true, withOrders: true }));
  void dispatch(fetchLocationUserMealServices({ refetch: true }));
};

const reloadWeek = (dispatch: V3Dispatch) => dispatch(refreshWeeklyViewCalendar({ isInBackground: true }));

/** Loads the day or the week again once it may be outdated, and no order is on its way. */
export function useCalendarReload(): void {
  const dispatch = useV3Dispatch();
  const isFocused = useIsFocused();
  const isWeekly = useV3Selector(selectIsCalendarWeekly);
  const isSaving = useV3Selector((state) => selectHasUnsavedOrder(state, calendarPage));
  // The loads after an absence may be repeated, when the user has chosen another day already.
  const followedAfter = useRef<number>(null);
  const follow = async (leftAt: number) => {
    if (followedAfter.current === leftAt) return;
    if (await dispatch(followToday(leftAt))) followedAfter.current = leftAt;
  };
  useReload(true, follow);
  useReload(isFocused && !isSaving, () => dispatch(isWeekly ? reloadWeek : reloadDay));
}
