import { reloadCalendar } from '@/dashboard/common/reloadCalendar';
import { VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import type { AssignedLocation } from '@/dashboard/state/records';
import type { ScheduleSettings } from '@/dashboard/state/user/scheduleSettings';
import {
  fetchScheduleSettings,
  saveScheduleSettings,
  selectMyScheduleSettings,
} from '@/dashboard/state/user/scheduleSlice';
import {
  selectUserCompanyInfo,
  selectUserCompanyInfoAssignedLocations,
} from '@/dashboard/state/user/userSelectors';
import { updateViewByMenus } from '@/dashboard/state/user/userSlice';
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

/** Saves the schedule around this location and shows the calendar by it. Resolves to whether it was saved. */
export const savePrimaryLocation =
  (locationId: number) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<boolean> => {
    const getStored = () => selectMyScheduleSettings(getState()).data;
    const hasLoadFailed = selectUserCompanyInfo(getState()).mySchedule && getStored().id === null;
    if (hasLoadFailed) await dispatch(fetchScheduleSettings());

    const locations = selectUserCompanyInfoAssignedLocations(getState());
    const payload = withPrimaryLocation(toForm(getStored()), locationId, locations);
    const result = await dispatch(saveScheduleSettings({ hideToast: true, payload }));
    if (saveScheduleSettings.rejected.match(result)) return false;
    void dispatch(updateViewByMenus({ viewMenusType: VIEW_BY_MENU_TYPE.schedule }));
    dispatch(reloadCalendar());
    return true;
  };
