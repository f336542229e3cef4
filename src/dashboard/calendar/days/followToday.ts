import { isNotEmpty } from '@/core/values/collections';
import { DATE_FORMATS, formatDate, getToday, getWeekRange, isDateAWeekend } from '@/core/values/dates';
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
  selectCalendarFilterDate,
  selectLocationUserMealServicesCurrentParams,
} from '@/dashboard/data/calendar/calendarSelectors';
import { selectWeeklyViewCalendarFilters } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { fetchUserData } from '@/dashboard/state/user/userSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { hasFollowedLinkSince, showDay } from './chosenDay';
import { getMonday, skipWeekend } from './weekRules';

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

/**
 * Whoever left the calendar on that instant's day, or in its week, and returns later finds the current one. Until the
 * services answer, the old one stays: a day that can't be loaded would leave nothing but an error. Ends with whether they
 * did.
 */
export const followToday =
  (leftAt: number) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<boolean> => {
    const today = getToday(DATE_FORMATS.YYYYMMDD);
    const dayOfLeaving = formatDate(leftAt, DATE_FORMATS.YYYYMMDD);
    if (dayOfLeaving === today) return true;
    const date = selectCalendarFilterDate(getState());
    if (!fetchUserData.fulfilled.match(await dispatch(fetchUserData()))) return false;

    // Whoever returns through a link finds its day, even one that is over.
    const isLinked = hasFollowedLinkSince(leftAt);
    // Also a day that was still ahead, as Monday is for whoever leaves at the weekend. One that was chosen meanwhile stays.
    const isDayOver = dayOfLeaving <= date && date < today && date === selectCalendarFilterDate(getState());
    const { weekStartDay } = selectWeeklyViewCalendarFilters(getState());
    const hasWeekEnded = weekStartDay === getMonday(dayOfLeaving) && weekStartDay !== getMonday(today);
    if (selectIsCalendarWeekly(getState())) {
      if (hasWeekEnded && !isLinked) dispatch(showDay(today));
      return true;
    }
    if (isDayOver && !isLinked) {
      const isOpen = !isDateAWeekend(today) || selectHasMeals(getState(), today);
      dispatch(isOpen ? showDay(today) : openNextWeek(skipWeekend(today)));
    }
    if (hasWeekEnded) dispatch(presetWeek(today));
    return true;
  };
