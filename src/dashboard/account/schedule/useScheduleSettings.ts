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
  // The toast of an earlier attempt would be taken for this one's outcome.
  dispatch(hideSuccessToast());
  const result = await dispatch(saveScheduleSettings({ payload }));
  // Not after a failed save: without a network the calendar's error would block, and the restart cost the edits.
  if (!saveScheduleSettings.fulfilled.match(result)) return false;
  dispatch(reloadCalendar());
  return true;
};

/** The stored schedule with the user's edits on it, which stay until they are saved, also when it loads again. */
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
  // The primary location may be chosen only now, for days without a place.
  return { baseline, edit, form: toForm({ ...baseline, ...edits }), noteSaved };
}

export function useScheduleSettings() {
  const dispatch = useV3Dispatch();
  const assignedLocations = useV3Selector(selectUserCompanyInfoAssignedLocations);
  const { data, isSaving, showToast } = useV3Selector(selectMyScheduleSettings);
  const load = () => dispatch(fetchScheduleSettings());
  const { refresh, status } = useLoad(async () => fetchScheduleSettings.fulfilled.match(await load()));
  useReload(status === 'success' && !isSaving, async () => {
    // It tells of a first schedule that was stored without an answer, which couldn't be saved again otherwise.
    await dispatch(fetchUserData());
    await load();
  });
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
