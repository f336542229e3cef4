import { createAction } from '@reduxjs/toolkit';

/**
 * Sent after a schedule was saved, which changes the user's record. Declared apart from the user's slice because the
 * user's set-up loads the schedule.
 */
export const setUserScheduleIdAndPrimaryLocation = createAction<{
  mySchedule: number | null;
  myScheduleCreatedAt: string;
  primaryLocationId: number | null;
}>('userSlice/setUserScheduleIdAndPrimaryLocation');
