import { reloadCalendar } from '@/dashboard/common/reloadCalendar';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import type { AssignedLocation } from '@/dashboard/state/records';
import type { ScheduleSettings } from '@/dashboard/state/user/scheduleSettings';
import { fetchScheduleSettings, saveScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { fetchUserData, updateViewByMenus } from '@/dashboard/state/user/userSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { findLocation, getDefaultWorkDays, toForm } from '../scheduleForm';

/** Hours and absences stay. Days at a location that is no longer the user's move to the new primary one. */
function withPrimaryLocation(
  schedule: ScheduleSettings,
  primaryLocationId: number,
  locations: AssignedLocation[],
): ScheduleSettings {
  const days = schedule.workDays.map((day) =>
    findLocation(locations, day.locationId) ? day : { ...day, locationId: primaryLocationId },
  );
  return {
    ...schedule,
    primaryLocationId,
    workDays: days.length > 0 ? days : getDefaultWorkDays(primaryLocationId),
  };
}

/**
 * Saves the schedule with this primary location and opens the calendar's schedule view. Resolves to whether the save
 * worked.
 */
export const savePrimaryLocation =
  (locationId: number) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<boolean> => {
    // The save replaces the whole schedule, so load the newest one first: another device may have changed or created it.
    // The profile says whether there is a schedule.
    const profile = await dispatch(fetchUserData());
    const stored = 'error' in profile ? profile : await dispatch(fetchScheduleSettings());
    if ('error' in stored) {
      await dispatch(addAppError({ error: stored.error }));
      return false;
    }

    const locations = selectUserCompanyInfoAssignedLocations(getState());
    const payload = withPrimaryLocation(toForm(stored.payload), locationId, locations);
    const result = await dispatch(saveScheduleSettings({ hideToast: true, payload }));
    if (saveScheduleSettings.rejected.match(result)) return false;
    void dispatch(updateViewByMenus({ viewMenusType: VIEW_BY_MENU_TYPE.schedule }));
    dispatch(reloadCalendar());
    return true;
  };
