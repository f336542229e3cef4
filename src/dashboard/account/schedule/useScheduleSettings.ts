import { useState } from 'react';

import { reloadCalendar } from '@/dashboard/common/reloadCalendar';
import type { ScheduleSettings } from '@/dashboard/state/user/scheduleSettings';
import {
  fetchScheduleSettings,
  hideSuccessToast,
  saveScheduleSettings,
  selectMyScheduleSettings,
} from '@/dashboard/state/user/scheduleSlice';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { fetchUserData } from '@/dashboard/state/user/userSlice';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { useLoad } from '@/ui/pages/useLoad';
import { useReload } from '@/ui/pages/useReload';
import { canSave, type DispatchScheduleSettings, scheduleSettingsReducer, toForm } from './scheduleForm';

const save = (payload: ScheduleSettings) => async (dispatch: V3Dispatch, getState: () => V3State) => {
  if (selectMyScheduleSettings(getState()).isSaving) return false;
  // The toast of an earlier save would look like the result of this one.
  dispatch(hideSuccessToast());
  const result = await dispatch(saveScheduleSettings({ payload }));
  // Don't reload after a failed save: without a network the calendar would show a blocking error, and the restart that
  // it offers would lose the edits.
  if (!saveScheduleSettings.fulfilled.match(result)) return false;
  dispatch(reloadCalendar());
  return true;
};

/** The stored schedule with the user's unsaved edits, which also survive a reload of the schedule. */
function useForm(stored: ScheduleSettings) {
  const [edits, setEdits] = useState<Partial<ScheduleSettings>>({});
  const baseline = toForm(stored);
  const edit: DispatchScheduleSettings = (update) =>
    setEdits((latest) => {
      const form = { ...baseline, ...latest };
      const { workDays } = scheduleSettingsReducer(form, update);
      return { ...latest, ...update, ...(workDays !== form.workDays && { workDays }) };
    });
  const noteSaved = () => setEdits((latest) => (latest === edits ? {} : latest));
  // `toForm` runs again because days without a location need the primary one, which the user may have just chosen.
  return { baseline, edit, form: toForm({ ...baseline, ...edits }), noteSaved };
}

export function useScheduleSettings() {
  const dispatch = useV3Dispatch();
  const assignedLocations = useV3Selector(selectUserCompanyInfoAssignedLocations);
  const { data, isSaving, showToast } = useV3Selector(selectMyScheduleSettings);
  const load = async () => fetchScheduleSettings.fulfilled.match(await dispatch(fetchScheduleSettings()));
  const { refresh, reload, status } = useLoad(load, async () => {
    // The profile has the schedule's id, which the app doesn't know if the answer to the first save was lost.
    await dispatch(fetchUserData());
    return load();
  });
  useReload(!isSaving, reload);
  const { baseline, edit, form, noteSaved } = useForm(data);
  return {
    assignedLocations,
    disableSave: !canSave(form, baseline, assignedLocations),
    dispatchScheduleSettings: edit,
    hasHybridLocations: assignedLocations.some(
      ({ isCateringLocation, isPantrioLocation }) => isCateringLocation && isPantrioLocation,
    ),
    hasLoadFailed: status === 'error',
    isLoading: status === 'loading',
    isSaving,
    onRefresh: refresh,
    onSave: async () => {
      if (await dispatch(save(form))) noteSaved();
    },
    onToastClose: () => void dispatch(hideSuccessToast()),
    scheduleSettings: form,
    showSuccessToast: showToast,
  };
}
