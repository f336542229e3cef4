import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useStore } from 'react-redux';

import { DATE_FORMATS, formatDate, getToday } from '@/core/values/dates';
import { selectIsCalendarWeekly } from '@/dashboard/common/calendarViewSelectors';
import { calendarPage } from '@/dashboard/common/dishPage';
import { selectDayQuery } from '@/dashboard/common/useFetchMenus';
import { presetWeek } from '@/dashboard/common/useWeekSelectionState';
import { fetchLocationUserMealServices, loadCalendar } from '@/dashboard/data/calendar/calendarLoading';
import { selectWeeklyViewCalendarFilters } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { refreshWeeklyViewCalendar } from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import { selectHasUnsavedOrder } from '@/dashboard/menu/ordering/orderingRules';
import { useV3Dispatch, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { onReturn } from '@/platform/absence';
import { openLinkedDay } from './days/chosenDay';
import { getMonday } from './days/weekRules';

const LONG_ABSENCE_MS = 5 * 60_000;

/** The selected week was the current one when the user left, and no longer is. */
function hasWeekEnded(state: V3State, leftAt: number, today: string): boolean {
  const { weekStartDay } = selectWeeklyViewCalendarFilters(state);
  const wasThisWeek = weekStartDay === getMonday(formatDate(leftAt, DATE_FORMATS.YYYYMMDD));
  return wasThisWeek && weekStartDay !== getMonday(today);
}

const catchUpOnDay = (leftAt: number) => (dispatch: V3Dispatch, getState: () => V3State) => {
  const query = selectDayQuery(getState());
  const today = getToday(DATE_FORMATS.YYYYMMDD);
  const wasToday = query.date === formatDate(leftAt, DATE_FORMATS.YYYYMMDD);
  if (wasToday && query.date !== today) dispatch(openLinkedDay(today));
  else void dispatch(loadCalendar({ ...query, refresh: true, withOrders: true }));
  void dispatch(fetchLocationUserMealServices({ refetch: true }));
  if (hasWeekEnded(getState(), leftAt, today)) dispatch(presetWeek(today));
};

const catchUpOnWeek = (leftAt: number) => (dispatch: V3Dispatch, getState: () => V3State) => {
  const today = getToday(DATE_FORMATS.YYYYMMDD);
  void dispatch(refreshWeeklyViewCalendar({ isInBackground: true }));
  if (hasWeekEnded(getState(), leftAt, today)) dispatch(openLinkedDay(today));
};

/**
 * After a long absence deadlines have passed and orders may have changed. The calendar then loads again what it shows,
 * as soon as it has the focus and no order is on its way.
 */
export function useCatchUpOnReturn(): void {
  const navigation = useNavigation();
  const store = useStore<V3State>();
  const dispatch = useV3Dispatch();
  useEffect(() => {
    // The beginning of the first absence that hasn't been caught up on.
    let missedSince: number | null = null;
    const attempt = () => {
      if (missedSince === null || !navigation.isFocused()) return;
      if (selectHasUnsavedOrder(store.getState(), calendarPage)) return;
      const leftAt = missedSince;
      missedSince = null;
      const catchUp = selectIsCalendarWeekly(store.getState()) ? catchUpOnWeek : catchUpOnDay;
      dispatch(catchUp(leftAt));
    };
    const stops = [
      onReturn((leftAt) => {
        if (missedSince === null && Date.now() - leftAt >= LONG_ABSENCE_MS) missedSince = leftAt;
        attempt();
      }),
      navigation.addListener('focus', attempt),
      store.subscribe(attempt),
    ];
    return () => stops.forEach((stop) => stop());
  }, [dispatch, navigation, store]);
}
