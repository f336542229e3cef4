import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { deep_equals } from '@/core/values/collections';
import { useCalendarState } from '@/dashboard/common/useCalendarState';
import { presetFilters, selectTasteProfileFilters } from '@/dashboard/menu/filters/presetFilters';
import { VIEW_BY_CALENDAR_TYPE, VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import {
  selectMenuAndCalendarViewType,
  selectUserDashboardMatchesTasteProfile,
} from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { MyLocationsView } from './daily/MyLocationsView';
import { MyScheduleView } from './daily/MyScheduleView';
import { NoDefaultScheduleConfigured } from './daily/NoDefaultScheduleConfigured';
import { openLinkedDay } from './days/chosenDay';
import { useCalendarReload } from './useCalendarReload';
import { WeeklyViewWrapper } from './weekly/WeeklyViewWrapper';

interface CalendarContentProps {
  shouldShowNoDefaultScheduleConfigured: boolean;
}

/** The calendar below its header: the meals, or a prompt to set up a schedule first. */
export function CalendarContent({ shouldShowNoDefaultScheduleConfigured }: CalendarContentProps) {
  useQueryParamsFromRoute();
  useInitializeFilters();
  return shouldShowNoDefaultScheduleConfigured ? <NoDefaultScheduleConfigured /> : <CalenderBody />;
}

function CalenderBody() {
  useCalendarState();
  useCalendarReload();
  const { calendarViewType, menusViewType } = useV3Selector(selectMenuAndCalendarViewType);
  const DailyView = menusViewType === VIEW_BY_MENU_TYPE.locations ? MyLocationsView : MyScheduleView;
  return calendarViewType === VIEW_BY_CALENDAR_TYPE.weekly ? <WeeklyViewWrapper /> : <DailyView />;
}

/** Opens the day of the link that led to the calendar. */
function useQueryParamsFromRoute(): void {
  const dispatch = useV3Dispatch();
  const { params } = useRoute();
  useEffect(() => {
    if (params && 'date' in params) dispatch(openLinkedDay(params.date));
  }, [dispatch, params]);
}

/**
 * While "My taste profile matches only" is on, the filters follow the taste profile, even if another device changes it:
 * a new allergy must take effect at once. Filters that the user adds are kept.
 */
function useInitializeFilters(): void {
  const dispatch = useV3Dispatch();
  const tasteProfile = useV3Selector(selectTasteProfileFilters, deep_equals);
  const isOn = useV3Selector(selectUserDashboardMatchesTasteProfile);
  useEffect(() => {
    dispatch(presetFilters);
  }, [dispatch, isOn, tasteProfile]);
}
