import { DATE_FORMATS, formatDate, getWeekRange } from '@/core/values/dates';
import { setCalendarFilters, setCalendarFirstLoad } from '@/dashboard/data/calendar/calendarActions';
import {
  selectWeeklyUserMealServicesInfo,
  selectWeeklyViewCalendarFilters,
} from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import {
  onNextWeek,
  onPrevWeek,
  setWeekEndAndStartForWeeklyView,
  setWeeksInViewForSelectedDay,
} from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import { ALL_TEXT } from '@/dashboard/state/constants/menuConstants';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector, type V3Dispatch } from '@/dashboard/state/v3State';

function setWeekOf(day: string) {
  const { endDate, startDate } = getWeekRange(day);
  return setWeekEndAndStartForWeeklyView({ weekEndDay: endDate, weekStartDay: startDate });
}

/** Shows the week of that day. From then on the date counts as chosen by the user. */
const selectWeek = (day: string) => (dispatch: V3Dispatch) => {
  dispatch(setCalendarFirstLoad(false));
  dispatch(setCalendarFilters({ date: day, quickFilter: { type: null, value: ALL_TEXT } }));
  dispatch(setWeekOf(day));
};

/** The same for a day that may lie outside of the three weeks in view. */
export const handleWeeklyCalendarStates = (day: string) => (dispatch: V3Dispatch) => {
  dispatch(selectWeek(day));
  dispatch(setWeeksInViewForSelectedDay(day));
};

const getLabel = (date: string | undefined) => (date ? formatDate(date, DATE_FORMATS.MMMDo) : '');

/** The weekly view's three weeks. The functions never change. */
export function useWeekSelectionState() {
  const dispatch = useV3Dispatch();
  const { weeksInView, weekStartDay } = useV3Selector(selectWeeklyViewCalendarFilters);
  const counts = useV3Selector(selectWeeklyUserMealServicesInfo);
  const showOrderInfo = useV3Selector((state) =>
    selectUserCompanyInfoAssignedLocations(state).some(({ isPantrioLocation }) => isPantrioLocation),
  );
  return {
    onNext: () => {
      dispatch(onNextWeek());
    },
    onPrev: () => {
      dispatch(onPrevWeek());
    },
    onWeekSelect: (day: string) => {
      dispatch(selectWeek(day));
    },
    endDateOfWeekInView: getLabel(weeksInView.at(-1)?.endDate),
    /** False while the counts load, and after a failure. */
    hasCounts: counts.isLoaded && !counts.isLoading,
    isLoading: counts.isLoading || (!counts.isLoaded && counts.error === null),
    showOrderInfo,
    startDateOfWeekInView: getLabel(weeksInView.at(0)?.startDate),
    weeklyUserMealServicesInfo: counts.data,
    weekStartDay,
    weeksInView,
  };
}
