import { useEffect, useRef } from 'react';

import { resetCalendarDailyView } from '@/dashboard/data/calendar/calendarActions';
import { selectCalendar, selectSelectedLocationFilter } from '@/dashboard/data/calendar/calendarSelectors';
import { selectWeeklyViewCalendarFilters } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import {
  fetchWeeklyLocationUserMealServicesInfo,
  loadWeeklyCalendar,
  loadWeeklyOrderTotal,
  resetWeeklyViewCalendar,
} from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import { fetchBillingPaymentMethod } from '@/dashboard/state/billing/billingSlice';
import { VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import { selectFirstLocationToShow, selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import { updateViewByMenus } from '@/dashboard/state/user/userSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import {
  selectIsCalendarDatePast,
  selectIsCalendarWeekly,
  selectIsDayLoading,
  selectIsMyScheduleView,
} from './calendarViewSelectors';
import { fetchDay, selectDayQuery } from './useFetchMenus';

/** Loads the chosen day. Loads it again after a reset of the calendar, even if the query is still the same. */
function useDailyLoad(isDaily: boolean): void {
  const dispatch = useV3Dispatch();
  const query = useV3Selector(selectDayQuery);
  const isAsked = useV3Selector((state) => selectCalendar(state).loadIds.day !== undefined);
  const askedQuery = useRef<typeof query>(undefined);
  useEffect(() => {
    if (!isDaily || (isAsked && query === askedQuery.current)) return;
    askedQuery.current = query;
    void dispatch(fetchDay());
  }, [dispatch, isAsked, isDaily, query]);
}

function useWeeklyLoads(isWeekly: boolean): void {
  const dispatch = useV3Dispatch();
  const useUserSchedule = useV3Selector(selectIsMyScheduleView);
  const selectedLocation = useV3Selector(selectSelectedLocationFilter);
  const firstLocation = useV3Selector(selectFirstLocationToShow);
  const { weekEndDay, weeksInView, weekStartDay } = useV3Selector(selectWeeklyViewCalendarFilters);
  const firstDay = weeksInView.at(0)?.startDate;
  const lastDay = weeksInView.at(-1)?.endDate;
  const locationId = useUserSchedule ? undefined : selectedLocation;
  // A week is shown for one location, never for all of them.
  const hasPlace = useUserSchedule || typeof selectedLocation === 'number';
  const isReady = isWeekly && hasPlace;

  useEffect(() => {
    if (isWeekly && !hasPlace) dispatch(setCalendarFilter(['selectedLocation', firstLocation]));
  }, [dispatch, firstLocation, hasPlace, isWeekly]);

  useEffect(() => {
    if (!isReady) return;
    const week = { startDate: weekStartDay, endDate: weekEndDay };
    void dispatch(loadWeeklyCalendar({ ...week, locationId, useUserSchedule }));
  }, [dispatch, isReady, locationId, useUserSchedule, weekEndDay, weekStartDay]);

  useEffect(() => {
    if (!isReady || !firstDay || !lastDay) return;
    const weeks = { startDate: firstDay, endDate: lastDay };
    void dispatch(fetchWeeklyLocationUserMealServicesInfo({ ...weeks, locationId, useUserSchedule }));
  }, [dispatch, firstDay, isReady, lastDay, locationId, useUserSchedule]);

  useEffect(() => {
    if (!isWeekly) return;
    void dispatch(loadWeeklyOrderTotal({ date: weekStartDay }));
  }, [dispatch, isWeekly, weekStartDay]);
}

/** Loads what the calendar's view, date and location need, as long as the calling view is mounted. */
export function useCalendarState() {
  const dispatch = useV3Dispatch();
  const isWeeklyCalendar = useV3Selector(selectIsCalendarWeekly);
  const isDayLoading = useV3Selector(selectIsDayLoading);
  const isPastDate = useV3Selector(selectIsCalendarDatePast);

  useDailyLoad(!isWeeklyCalendar);
  useWeeklyLoads(isWeeklyCalendar);
  useEffect(() => {
    void dispatch(fetchBillingPaymentMethod());
    return () => {
      dispatch(resetCalendarDailyView());
      dispatch(resetWeeklyViewCalendar());
    };
  }, [dispatch]);

  return {
    hideFilters: !isWeeklyCalendar && isPastDate,
    isLoading: !isWeeklyCalendar && isDayLoading,
    isWeeklyCalendar,
  };
}

export function useCalendarContentState() {
  const shouldShowNoDefaultScheduleConfigured = useV3Selector(
    (state) => selectIsMyScheduleView(state) && !selectUserCompanyInfo(state).mySchedule,
  );
  return { shouldShowNoDefaultScheduleConfigured };
}

/** For views that differ on a past day. @public */
export const useIsBeforeTodayOnCalendar = () => useV3Selector(selectIsCalendarDatePast);

export function useNoDefaultScheduleConfiguredState() {
  const dispatch = useV3Dispatch();
  const onViewMenusByLocation = () => {
    void dispatch(updateViewByMenus({ viewMenusType: VIEW_BY_MENU_TYPE.locations }));
  };
  return { onViewMenusByLocation };
}
