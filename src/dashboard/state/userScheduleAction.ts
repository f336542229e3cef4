import { createAction } from '@reduxjs/toolkit';

/**
 * A saved schedule changes the user's record. The action stands apart from the user's slice because the user's set-up
 * loads the schedule.
 */
export const setUserScheduleIdAndPrimaryLocation = createAction<{
  mySchedule: number | null;
  myScheduleCreatedAt: string;
  primaryLocationId: number | null;
}>('userSlice/setUserScheduleIdAndPrimaryLocation');
