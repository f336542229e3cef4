import { createAction } from '@reduxjs/toolkit';

import { DATE_FORMATS, getToday } from '../../core/dates';
import type { MealService, UserOrder } from '../state/records';
import type { CalendarFilters, SampleMenuFilters } from './calendarSlice';
import type { MealExperience } from './feedbackRecords';

/**
 * The plain actions of the calendar. They stand apart from its slice because its operations send some of them. Two more,
 * which the user's slice sends, stand in `state/calendarActions`.
 */

/** Each given filter replaces its namesake. */
export const setCalendarFilters = createAction<Partial<CalendarFilters>>('calendarSlice/setCalendarFilters');

/** Only the first load of the schedule's view may choose the day. */
export const setCalendarFirstLoad = createAction<boolean>('calendarSlice/setCalendarFirstLoad');

export const resetMealServicesOnDateChange = createAction('calendarSlice/resetMealServicesOnDateChange');

export const resetCalendarDailyView = createAction(
  'calendarSlice/resetCalendarDailyView',
  (options?: { doNotClearDate?: boolean }) => ({
    payload: { doNotClearDate: options?.doNotClearDate ?? false, today: getToday(DATE_FORMATS.YYYYMMDD) },
  }),
);

export const setSampleMenuModalVisibility = createAction<boolean>(
  'calendarSlice/setSampleMenuModalVisibility',
);

export const setSampleMenuModalFilters = createAction<{
  key: keyof SampleMenuFilters;
  value: number | null;
}>('calendarSlice/setSampleMenuModalFilters');

/** Shows a change of the order before it is saved. `item` is the dish that waits for its save, null when none does. */
export const updateOrderLocally = createAction<{
  item: { id: number; mealId: number } | null;
  orders: UserOrder[];
}>('calendarSlice/updateOrderLocally');

export const updateSubsidyRemainingAmount = createAction<MealService[]>(
  'calendarSlice/updateSubsidyRemainingAmount',
);

/** The order that was saved under this request's id has its total. The page may be saving another one by now. */
export const onItemOrderComplete = createAction<string>('calendarSlice/onItemOrderComplete');
export const resetOrderToast = createAction('calendarSlice/resetOrderToast');

export const setRatedMealIdsForCalendar = createAction(
  'calendarSlice/setRatedMealIdsForCalendar',
  ({ mealIds, value = true }: { mealIds: number[]; value?: boolean }) => ({ payload: { mealIds, value } }),
);

/** What the quick-rate modal has changed, by meal id. */
export const updateMealRatingsOnCalendarPage = createAction<{
  mealIdExperienceMap: Partial<Record<number, MealExperience>>;
}>('calendarSlice/updateMealRatingsOnCalendarPage');
