import { useLayoutEffect, useState } from 'react';

import {
  addMonth,
  DATE_FORMATS,
  getIsoMonthStartAndEnd,
  getMonth,
  getToday,
  getYear,
  subtractMonth,
} from '@/core/values/dates';
import { selectIsMyScheduleView, selectKnownDays } from '@/dashboard/common/calendarViewSelectors';
import {
  fetchCalendarMealServiceData,
  selectCalendarPicker,
} from '@/dashboard/data/calendar/calendarPickerSlice';
import { selectSelectedLocations } from '@/dashboard/data/calendar/calendarSelectors';
import { WEEKDAY_INDEX } from '@/dashboard/state/constants/menuConstants';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { getDayForToday, getMonthGrid, isWeekdayWithoutService, type MonthServices } from './monthRules';

/** The month on show and its meals. `anchor` can be any date of that month. */
function useDateSelectorPopoverState(date: string) {
  const dispatch = useV3Dispatch();
  const [anchor, setAnchor] = useState(date);
  const isMyScheduleView = useV3Selector(selectIsMyScheduleView);
  const selectedLocations = useV3Selector(selectSelectedLocations);
  const { data: mealServiceData, error, isLoading } = useV3Selector(selectCalendarPicker);
  const { endDate, startDate } = getIsoMonthStartAndEnd(anchor);
  // A layout effect, because the store still holds the month that was shown last, which must not flash up.
  useLayoutEffect(() => {
    void dispatch(fetchCalendarMealServiceData({ endDate, startDate, useUserSchedule: isMyScheduleView }));
  }, [dispatch, endDate, isMyScheduleView, startDate]);

  const locations = selectedLocations.filter((id) => id !== null);
  const services: MonthServices = { isMyScheduleView, locations, mealServiceData };
  const hasFailed = error !== null;
  return {
    anchor,
    hasFailed,
    isLoading,
    isSaturdayHasNoService: !hasFailed && isWeekdayWithoutService(anchor, WEEKDAY_INDEX.SATURDAY, services),
    isSundayHasNoService: !hasFailed && isWeekdayWithoutService(anchor, WEEKDAY_INDEX.SUNDAY, services),
    onNextMonthClick: () => setAnchor((day) => addMonth(day).format(DATE_FORMATS.YYYYMMDD)),
    onPrevMonthClick: () => setAnchor((day) => subtractMonth(day).format(DATE_FORMATS.YYYYMMDD)),
    services,
  };
}

/** Looks for a weekend's meals in the picker's month and in the weeks that the calendar has loaded. */
const selectDayForToday = (state: V3State): string =>
  getDayForToday(getToday(DATE_FORMATS.YYYYMMDD), selectIsMyScheduleView(state), [
    selectCalendarPicker(state).data,
    selectKnownDays(state),
  ]);

export interface DatePickerProps {
  /** The calendar's date, "YYYY-MM-DD". */
  date: string;
  onClose: () => void;
  onDateChange: (date: string) => void;
}

export function useDatePicker({ date, onClose, onDateChange }: DatePickerProps) {
  const dispatch = useV3Dispatch();
  const { anchor, ...month } = useDateSelectorPopoverState(date);
  const handleDaySelection = (day: string) => {
    onDateChange(day);
    onClose();
  };
  return {
    ...month,
    currentMonth: getMonth(anchor),
    handleDaySelection,
    selectCurrentDate: () => handleDaySelection(dispatch((_, getState) => selectDayForToday(getState()))),
    selectedDateString: date,
    weeks: getMonthGrid(anchor),
    year: getYear(anchor),
  };
}

export type DatePickerState = ReturnType<typeof useDatePicker>;
