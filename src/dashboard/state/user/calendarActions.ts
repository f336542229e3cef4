import { createAction } from '@reduxjs/toolkit';

import type { EntryOf } from '@/core/values/collections';
import type { CalendarFilters } from '@/dashboard/data/calendar/calendarSlice';

/**
 * The calendar's slice handles these actions. They are declared here because saving the user's view resets the
 * calendar's filters, and the calendar's slice imports the user's.
 */

export const setCalendarFilter = createAction<EntryOf<CalendarFilters>>('calendarSlice/setCalendarFilter');

/** The payload says whether the new view is the daily one. The weekly view can't show all locations at once. */
export const resetLocationFilterWhenViewByCalendarChanged = createAction<boolean>(
  'calendarSlice/resetLocationFilterWhenViewByCalendarChanged',
);
