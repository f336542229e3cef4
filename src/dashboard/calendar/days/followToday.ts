import { isNotEmpty } from '@/core/values/collections';
import { DATE_FORMATS, getToday, getWeekRange, isDateAWeekend, skipWeekend } from '@/core/values/dates';
import {
  hasAnyMeal,
  selectIsCalendarWeekly,
  selectIsMyScheduleView,
  selectKnownDays,
} from '@/dashboard/common/calendarViewSelectors';
import { presetWeek } from '@/dashboard/common/useWeekSelectionState';
import {
  resetOrderToast,
  setCalendarFirstLoad,
  setIsDayOutdated,
} from '@/dashboard/data/calendar/calendarActions';
import { fetchLocationUserMealServices, findFirstOfficeDay } from '@/dashboard/data/calendar/calendarLoading';
import {
  selectCalendar,
  selectLocationUserMealServicesCurrentParams,
} from '@/dashboard/data/calendar/calendarSelectors';
import { selectWeeklyViewCalendarFilters } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import { fetchUserData } from '@/dashboard/state/user/userSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { showDay } from './chosenDay';

/** By schedule a meal at another office doesn't count, but an order does. */
function selectHasMeals(state: V3State, date: string): boolean {
  const day = selectKnownDays(state)[date] ?? {};
  return selectIsMyScheduleView(state)
    ? [day.scheduled_location, day.user].some(isNotEmpty)
    : hasAnyMeal(day);
}

/**
 * The day to order for: today, or by schedule the next office day, as at a start. Null while the week isn't known that
 * tells it.
 */
function selectCurrentDay(state: V3State, today: string): string | null {
  if (isDateAWeekend(today) && selectHasMeals(state, today)) return today;
  const startDate = skipWeekend(today);
  const hasSchedule = selectIsMyScheduleView(state) && selectMyScheduleSettings(state).data.id !== null;
  if (!hasSchedule) return startDate;
  const days = selectKnownDays(state);
  if (!days[startDate]) return null;
  const { endDate } = getWeekRange(startDate);
  return findFirstOfficeDay(days, { startDate, endDate }) ?? startDate;
}

/** Opens a day of a week that isn't known. The load then chooses the first office day. */
const openUnknownWeek = (date: string) => (dispatch: V3Dispatch, getState: () => V3State) => {
  const query = selectLocationUserMealServicesCurrentParams(getState());
  dispatch(showDay(date));
  dispatch(setCalendarFirstLoad(true));
  void dispatch(fetchLocationUserMealServices({ ...query, ...getWeekRange(date) }));
};

/** A chosen day lasts for the day on which it was chosen. In the weekly view only a week that is over gives way. */
function selectIsOutdated(state: V3State, today: string): boolean {
  const { dateChosenOn, filters } = selectCalendar(state);
  if (dateChosenOn === today) return false;
  if (selectIsCalendarWeekly(state)) return selectWeeklyViewCalendarFilters(state).weekEndDay < today;
  return selectCurrentDay(state, today) !== filters.date;
}

/** Today's lunch can always be ordered, even if another day is the one to order for. */
const holdOutdatedDay = (today: string) => (dispatch: V3Dispatch, getState: () => V3State) => {
  const isOutdated = selectIsOutdated(getState(), today);
  dispatch(setIsDayOutdated(isOutdated && selectCalendar(getState()).filters.date !== today));
  return isOutdated;
};

const RETRY_MS = 5_000;
/** One for all calls: in an outage timers of their own would multiply. */
let nextTry: ReturnType<typeof setTimeout> | undefined;

function followLater(dispatch: V3Dispatch): void {
  clearTimeout(nextTry);
  nextTry = setTimeout(() => {
    void dispatch(followToday);
  }, RETRY_MS);
}

/**
 * Leads whoever returns to a day that was chosen earlier to the current one. Until the services answer, the old one stays
 * but takes no orders: a day that can't be loaded would leave nothing but an error.
 */
export const followToday = async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
  let today = getToday(DATE_FORMATS.YYYYMMDD);
  const { weekEndDay } = selectWeeklyViewCalendarFilters(getState());
  if (!selectIsCalendarWeekly(getState()) && weekEndDay < today) dispatch(presetWeek(today));
  if (!dispatch(holdOutdatedDay(today))) return;
  const hasAnswer = fetchUserData.fulfilled.match(await dispatch(fetchUserData()));
  if (!hasAnswer) followLater(dispatch);
  // Meanwhile another day may have been chosen, or have begun: a phone can hold the answer back until its next use.
  today = getToday(DATE_FORMATS.YYYYMMDD);
  if (!hasAnswer || !dispatch(holdOutdatedDay(today))) return;
  // The toast tells of an order for the day that goes.
  dispatch(resetOrderToast());
  const day = selectIsCalendarWeekly(getState()) ? today : selectCurrentDay(getState(), today);
  dispatch(day ? showDay(day) : openUnknownWeek(skipWeekend(today)));
};
