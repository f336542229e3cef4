import { createSlice } from '@reduxjs/toolkit';

import { selectCookies } from '@/dashboard/state/user/userSelectors';
import { createV3Thunk, type V3State } from '@/dashboard/state/v3State';
import { getLocationUserMealServices, type LocationUserMealServices } from '../meals/mealServicesApi';
import { addEmptyDays } from './calendarLoading';
import { selectSelectedLocations } from './calendarSelectors';

/** Which days of the date picker's month have meals. */
export interface CalendarPickerState {
  data: LocationUserMealServices;
  isLoading: boolean;
  /** The last load failed, so a missing record doesn't mean a day without meals. */
  error: string | null;
  /** The latest load. Older answers are ignored: the picker may show another month by now. */
  loadId: string | null;
}

const initialState: CalendarPickerState = { data: {}, isLoading: false, error: null, loadId: null };

interface PickerSpan {
  startDate: string;
  endDate: string;
  useUserSchedule?: boolean;
}

export const fetchCalendarMealServiceData = createV3Thunk(
  'calendarPicker/fetchCalendarMealServiceData',
  (span: PickerSpan, { getState }) => {
    const locationId = selectSelectedLocations(getState()).join(',');
    return getLocationUserMealServices({ ...span, cookies: selectCookies(getState()), locationId });
  },
);

const calendarPickerSlice = createSlice({
  name: 'calendarPicker',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder
      .addCase(fetchCalendarMealServiceData.pending, (state, { meta }) => {
        state.loadId = meta.requestId;
        state.isLoading = true;
        state.data = {};
        state.error = null;
      })
      .addCase(fetchCalendarMealServiceData.fulfilled, (state, { meta, payload }) => {
        if (state.loadId !== meta.requestId) return;
        state.data = addEmptyDays(meta.arg, payload);
        state.isLoading = false;
      })
      .addCase(fetchCalendarMealServiceData.rejected, (state, { error, meta }) => {
        if (state.loadId !== meta.requestId) return;
        state.error = error.message ?? '';
        state.isLoading = false;
      });
  },
});

export const calendarPickerReducer = calendarPickerSlice.reducer;

export const selectCalendarPicker = (state: V3State) => state.dashboard.calendarPicker;
