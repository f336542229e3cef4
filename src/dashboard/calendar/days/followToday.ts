import { isNotEmpty } from '@/core/values/collections';
import { DATE_FORMATS, getToday, getWeekRange, isDateAWeekend } from '@/core/values/dates';
import {
  hasAnyMeal,
  selectDaySummary,
  selectIsCalendarWeekly,
  selectIsMyScheduleView,
} from '@/dashboard/common/calendarViewSelectors';
import { presetWeek } from '@/dashboard/common/useWeekSelectionState';
import { setCalendarFilters, setCalendarFirstLoad } from '@/dashboard/data/calendar/calendarActions';
import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import {
  selectCalendar,
  selectLocationUserMealServicesCurrentParams,
} from '@/dashboard/data/calendar/calendarSelectors';
import { selectWeeklyViewCalendarFilters } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { fetchUserData } from '@/dashboard/state/user/userSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { showDay } from './chosenDay';
import { skipWeekend } from './weekRules';

/** By schedule a meal at another office doesn't count, but an order does. */
function selectHasMeals(state: V3State, date: string): boolean {
  const isMyScheduleView = selectIsMyScheduleView(state);
  const day = selectDaySummary(state, isMyScheduleView, date) ?? {};
  return isMyScheduleView ? [day.scheduled_location, day.user].some(isNotEmpty) : hasAnyMeal(day);
}

/** Leads where a start at the weekend leads: to Monday, or by schedule to the first office day, which the load chooses. */
const openNextWeek = (monday: string) => (dispatch: V3Dispatch, getState: () => V3State) => {
  const query = selectLocationUserMealServicesCurrentParams(getState());
  dispatch(setCalendarFirstLoad(true));
  dispatch(setCalendarFilters({ date: monday }));
  void dispatch(fetchLocationUserMealServices({ ...query, ...getWeekRange(monday) }));
};

/** A day that is over, or in the weekly view a week, stays only on the day on which it was chosen. */
function selectIsOver(state: V3State, today: string): boolean {
  const { dateChosenOn, filters } = selectCalendar(state);
  const { weekEndDay } = selectWeeklyViewCalendarFilters(state);
  return (selectIsCalendarWeekly(state) ? weekEndDay : filters.date) < today && dateChosenOn !== today;
}

/**
 * Leads whoever returns to a day that is over to the current one. Until the services answer, the old one stays: a day that
 * can't be loaded would leave nothing but an error.
 */
export const followToday = async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
  const today = getToday(DATE_FORMATS.YYYYMMDD);
  const { weekEndDay } = selectWeeklyViewCalendarFilters(getState());
  if (!selectIsCalendarWeekly(getState()) && weekEndDay < today) dispatch(presetWeek(today));
  if (!selectIsOver(getState(), today)) return;
  const hasAnswer = fetchUserData.fulfilled.match(await dispatch(fetchUserData()));
  // Meanwhile another day may have been chosen.
  if (!hasAnswer || !selectIsOver(getState(), today)) return;
  const isOpen =
    selectIsCalendarWeekly(getState()) || !isDateAWeekend(today) || selectHasMeals(getState(), today);
  dispatch(isOpen ? showDay(today) : openNextWeek(skipWeekend(today)));
};
