import { DATE_FORMATS, formatDate, getToday } from '@/core/values/dates';
import { selectIsCalendarWeekly } from '@/dashboard/common/calendarViewSelectors';
import { presetWeek } from '@/dashboard/common/useWeekSelectionState';
import { selectCalendarFilterDate } from '@/dashboard/data/calendar/calendarSelectors';
import { selectWeeklyViewCalendarFilters } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { fetchUserData } from '@/dashboard/state/user/userSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { openLinkedDay } from './chosenDay';
import { getMonday } from './weekRules';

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
    if (!fetchUserData.fulfilled.match(await dispatch(fetchUserData()))) return false;

    const isWeekly = selectIsCalendarWeekly(getState());
    const wasOnDay = selectCalendarFilterDate(getState()) === dayOfLeaving;
    const { weekStartDay } = selectWeeklyViewCalendarFilters(getState());
    const hasWeekEnded = weekStartDay === getMonday(dayOfLeaving) && weekStartDay !== getMonday(today);
    if (isWeekly ? hasWeekEnded : wasOnDay) dispatch(openLinkedDay(today));
    if (hasWeekEnded && !isWeekly) dispatch(presetWeek(today));
    return true;
  };
