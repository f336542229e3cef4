/*
 * Loads, saves and holds the user's schedule settings. A load gives the defaults when the user has
 * no schedule id and asks the backend otherwise. A save updates the schedule when the profile has
 * an id and creates one when it hasn't, then passes the new id and primary location on to the
 * user's record. The slice's `loadId` keeps the two apart: a load writes its request id there, a
 * successful save clears it, and a late answer that no longer matches is dropped once a real
 * schedule is held.
 */
import { createSlice } from '@reduxjs/toolkit';

import type { SessionCookies } from '@/core/session/storage';
import { deep_equals } from '@/core/values/collections';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { addAppError } from '../appErrorsSlice';
import { createV3Thunk, type V3State } from '../v3State';
import { setCalendarFilter } from './calendarActions';
import { getScheduleSettings, postScheduleSettings, updateScheduleSettings } from './scheduleApi';
import { DEFAULT_SCHEDULE, type ScheduleSettings } from './scheduleSettings';
import { setUserScheduleIdAndPrimaryLocation } from './userScheduleAction';
import { selectCookies, selectFirstLocationToShow, selectUserCompanyInfo } from './userSelectors';

export interface ScheduleSettingsState {
  data: ScheduleSettings;
  error: string | null;
  isLoading: boolean;
  isSaving: boolean;
  showToast: boolean;
  /** The latest load: older answers are ignored. */
  loadId: string | null;
}

const initialState: ScheduleSettingsState = {
  data: DEFAULT_SCHEDULE,
  error: null,
  isLoading: false,
  isSaving: false,
  showToast: false,
  loadId: null,
};

export const selectMyScheduleSettings = (state: V3State) => state.dashboard.myScheduleSettings;
export const selectMyScheduleWorkDays = (state: V3State) => selectMyScheduleSettings(state).data.workDays;

interface ScheduleLoad {
  /** During the set-up the session isn't in the store yet. */
  paramCookies?: SessionCookies;
  userScheduleId?: number;
}

export const fetchScheduleSettings = createV3Thunk(
  'myScheduleSettings/fetchScheduleSettings',
  async (load: ScheduleLoad | undefined, { getState }) => {
    // An id from the caller wins over the one in the profile, which the set-up may not have stored
    // yet.
    const userScheduleId = load?.userScheduleId ?? selectUserCompanyInfo(getState()).mySchedule;
    // Without an id the load still succeeds, with the defaults and without a request. Their null
    // id later tells a save that no real schedule was loaded.
    if (!userScheduleId) return DEFAULT_SCHEDULE;
    // The store's cookies come first. Those of the caller only fill the gap while the store has
    // none.
    return getScheduleSettings({ cookies: selectCookies(getState()) ?? load?.paramCookies, userScheduleId });
  },
);

interface ScheduleSave {
  hideToast?: boolean;
  payload: Omit<ScheduleSettings, 'id'> & { id?: number | null };
}

export const saveScheduleSettings = createV3Thunk(
  'myScheduleSettings/saveScheduleSettings',
  async ({ payload }: ScheduleSave, { dispatch, getState }) => {
    const cookies = selectCookies(getState());
    const { mySchedule, myScheduleCreatedAt } = selectUserCompanyInfo(getState());
    // A new schedule is posted without an id, while an update gets the payload as it came.
    const { id: _id, ...newSchedule } = payload;
    try {
      if (mySchedule && selectMyScheduleSettings(getState()).data.id === null) {
        // The payload was built on the defaults then: saving it would overwrite the user's real schedule.
        throw new Error('Your schedule could not be loaded, so it was not saved. Please open it again.');
      }
      // The dispatch below stores the id of a created schedule in the profile, so the next save
      // updates it instead of creating a second one.
      const saved = mySchedule
        ? await updateScheduleSettings({ cookies, payload, userScheduleId: mySchedule })
        : await postScheduleSettings({ cookies, payload: newSchedule });
      // Must be read before the dispatch, which can change the primary location and with it the
      // selector's answer.
      const oldLocation = selectFirstLocationToShow(getState());
      dispatch(
        setUserScheduleIdAndPrimaryLocation({
          mySchedule: saved.id,
          myScheduleCreatedAt: myScheduleCreatedAt || getToday(DATE_FORMATS.YYYYMMDD),
          primaryLocationId: saved.primaryLocationId,
        }),
      );
      // Otherwise "My Locations" would still open the old primary location, and take orders there.
      if (getState().dashboard.calendar.filters.selectedLocation === oldLocation)
        dispatch(setCalendarFilter(['selectedLocation', selectFirstLocationToShow(getState())]));
      return saved;
    } catch (error) {
      // The error is reported and then thrown again, so that the save ends as rejected and
      // `isSaving` is cleared. Swallowed here, it would pass for a success without a schedule.
      await dispatch(addAppError({ error }));
      throw error;
    }
  },
);

const scheduleSlice = createSlice({
  name: 'myScheduleSettings',
  initialState,
  reducers: {
    hideSuccessToast: (state) => {
      state.showToast = false;
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(fetchScheduleSettings.pending, (state, { meta }) => {
        state.error = null;
        state.isLoading = true;
        // The newest load takes over, and from here on the answers of earlier ones no longer
        // match.
        state.loadId = meta.requestId;
      })
      .addCase(fetchScheduleSettings.fulfilled, (state, { meta, payload }) => {
        // The newer load can still fail, and an older schedule is better than none.
        if (state.loadId !== meta.requestId && state.data.id !== null) return;
        // An equal schedule keeps its record, so that views which use the schedule are not redrawn.
        if (!deep_equals(state.data, payload)) state.data = payload;
        state.isLoading = false;
      })
      .addCase(fetchScheduleSettings.rejected, (state, { error, meta }) => {
        // The failure of a replaced load says nothing about the newer one. After a save `loadId`
        // is null, so a late failure can't put an error beside the saved schedule either.
        if (state.loadId !== meta.requestId) return;
        state.error = error.message ?? '';
        state.isLoading = false;
      })
      .addCase(saveScheduleSettings.pending, (state) => {
        state.error = null;
        state.isSaving = true;
      })
      .addCase(saveScheduleSettings.fulfilled, (state, { meta, payload }) => {
        // Only the backend's answer gets into the store; until it arrives the previous settings
        // stay in place.
        state.data = payload;
        state.isSaving = false;
        if (!meta.arg.hideToast) state.showToast = true;
        // A running load may have been answered before the save.
        state.loadId = null;
        state.isLoading = false;
      })
      .addCase(saveScheduleSettings.rejected, (state, { error }) => {
        state.error = error.message ?? '';
        state.isSaving = false;
      });
  },
});

export const { hideSuccessToast } = scheduleSlice.actions;
export const scheduleReducer = scheduleSlice.reducer;
