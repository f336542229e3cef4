import { createAction } from '@reduxjs/toolkit';

import { DATE_FORMATS, getToday } from '@/core/values/dates';
import type { MealService, UserOrder } from '@/dashboard/state/records';
import type { MealExperience } from '../feedback/feedbackRecords';
import type { CalendarFilters, SampleMenuFilters } from './calendarSlice';

/**
 * The calendar's plain actions. They are declared apart from its slice because its operations dispatch some of them.
 * Two more, which the user's slice dispatches, are in `state/user/calendarActions`.
 */

/** Replaces only the given filters. */
export const setCalendarFilters = createAction<Partial<CalendarFilters>>('calendarSlice/setCalendarFilters');

/** Lets the first load of the schedule's view choose the day. */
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

/** Shows a change of the order before it is saved. `item` is the dish being saved, or null. */
export const updateOrderLocally = createAction<{
  item: { id: number; mealId: number } | null;
  orders: UserOrder[];
}>('calendarSlice/updateOrderLocally');

export const updateSubsidyRemainingAmount = createAction<MealService[]>(
  'calendarSlice/updateSubsidyRemainingAmount',
);

/**
 * Ends the order that this request has saved, once the new total has loaded. The page may already be saving another
 * order.
 */
export const onItemOrderComplete = createAction<string>('calendarSlice/onItemOrderComplete');
export const resetOrderToast = createAction('calendarSlice/resetOrderToast');

export const setRatedMealIdsForCalendar = createAction(
  'calendarSlice/setRatedMealIdsForCalendar',
  ({ mealIds, value = true }: { mealIds: number[]; value?: boolean }) => ({ payload: { mealIds, value } }),
);

/** The changes made in the quick-rate modal, by meal id. */
export const updateMealRatingsOnCalendarPage = createAction<{
  mealIdExperienceMap: Partial<Record<number, MealExperience>>;
}>('calendarSlice/updateMealRatingsOnCalendarPage');
