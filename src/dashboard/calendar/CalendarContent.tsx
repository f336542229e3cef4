import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { DATE_FORMATS, formatDate } from '../../core/dates';
import { EmptyState } from '../../ui/EmptyState';
import { useCalendarState } from '../common/useCalendarState';
import { useFetchMenus } from '../common/useFetchMenus';
import { setCalendarFilters, setCalendarFirstLoad } from '../data/calendarActions';
import { selectCalendar } from '../data/calendarSelectors';
import { setCommonFilters } from '../data/commonFiltersSlice';
import { VIEW_BY_CALENDAR_TYPE, VIEW_BY_MENU_TYPE } from '../state/calendarConstants';
import { ALLERGEN_TAG_ID, DIETARY_TAG_ID } from '../state/menuConstants';
import { selectMenuAndCalendarViewType, selectUserCompanyInfo } from '../state/userSelectors';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '../state/v3State';
import { MyLocationsView } from './MyLocationsView';
import { MyScheduleView } from './MyScheduleView';
import { NoDefaultScheduleConfigured } from './NoDefaultScheduleConfigured';
import { WeeklyPlace } from './WeeklyPlace';

interface CalendarContentProps {
  shouldShowNoDefaultScheduleConfigured: boolean;
}

/** What stands under the header: the meals, or the way to a schedule that has to exist first. */
export function CalendarContent({ shouldShowNoDefaultScheduleConfigured }: CalendarContentProps) {
  useQueryParamsFromRoute();
  useInitializeFilters();
  return shouldShowNoDefaultScheduleConfigured ? <NoDefaultScheduleConfigured /> : <CalenderBody />;
}

function CalenderBody() {
  useCalendarState();
  const { calendarViewType, menusViewType } = useV3Selector(selectMenuAndCalendarViewType);
  const isDayFailed = useV3Selector((state) => {
    const { failedDate, filters } = selectCalendar(state);
    return failedDate === filters.date;
  });
  if (calendarViewType === VIEW_BY_CALENDAR_TYPE.weekly) return <WeeklyPlace />;
  if (isDayFailed) return <DayFailed />;
  return menusViewType === VIEW_BY_MENU_TYPE.locations ? <MyLocationsView /> : <MyScheduleView />;
}

function DayFailed() {
  const { fetchMenus } = useFetchMenus();
  return (
    <EmptyState
      buttonLabel="Try Again"
      onButtonClick={() => void fetchMenus()}
      sentence="The menus of this day could not be loaded."
    />
  );
}

/** Links are typed and cut by people and programs: "2026-02-31" names no day. */
export const isRealDay = (date: unknown): date is string =>
  typeof date === 'string' &&
  /^\d{4}-\d\d-\d\d$/.test(date) &&
  formatDate(date, DATE_FORMATS.YYYYMMDD) === date;

/** Shows the day of the link that opened the calendar. */
function useQueryParamsFromRoute(): void {
  const dispatch = useV3Dispatch();
  const { params } = useRoute();
  useEffect(() => {
    const date = params && 'date' in params ? params.date : undefined;
    if (!isRealDay(date)) return;
    dispatch(setCalendarFirstLoad(false));
    dispatch(setCalendarFilters({ date }));
  }, [dispatch, params]);
}

const presetFilters = (dispatch: V3Dispatch, getState: () => V3State) => {
  const { dashFilterMatchesTasteProfile, dietaryAllergenInfo = [] } = selectUserCompanyInfo(getState());
  if (!dashFilterMatchesTasteProfile) return;
  const idsOf = (kind: number) =>
    dietaryAllergenInfo.filter(({ category }) => category === kind).map(({ id }) => id);
  dispatch(setCommonFilters({ allergen: idsOf(ALLERGEN_TAG_ID), dietary: idsOf(DIETARY_TAG_ID) }));
};

/** Begins with the user's taste profile as the filter, if they keep it on. What they change later is theirs. */
function useInitializeFilters(): void {
  const dispatch = useV3Dispatch();
  useEffect(() => dispatch(presetFilters), [dispatch]);
}
