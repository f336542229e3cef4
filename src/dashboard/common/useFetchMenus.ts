import { createSelector } from '@reduxjs/toolkit';

import { deep_equals } from '@/core/values/collections';
import { loadCalendar } from '@/dashboard/data/calendar/calendarLoading';
import { selectCalendarFilterDate } from '@/dashboard/data/calendar/calendarSelectors';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { selectIsMyScheduleView } from './calendarViewSelectors';

const selectLocationIds = createSelector([selectUserCompanyInfoAssignedLocations], (locations) =>
  locations.map(({ locationId }) => locationId),
);

/** What the daily calendar loads: all locations, whichever is selected, or the user's schedule if there is one. */
export const selectDayQuery = createSelector(
  [
    selectCalendarFilterDate,
    selectLocationIds,
    (state: V3State) => selectIsMyScheduleView(state) && selectMyScheduleSettings(state).data.id !== null,
  ],
  (date, locationIds, useUserSchedule) => ({
    date,
    locationIds: useUserSchedule ? undefined : locationIds,
    useUserSchedule,
  }),
  { memoizeOptions: { resultEqualityCheck: deep_equals } },
);

/** Loads the chosen day and cancels a running load. */
export const fetchDay =
  (refresh = false) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    await dispatch(loadCalendar({ ...selectDayQuery(getState()), refresh }));
  };

/** For views that change what the calendar shows. Both functions read the current state when they are called. @public */
export function useFetchMenus() {
  const dispatch = useV3Dispatch();
  return {
    fetchMenus: (refresh = false) => dispatch(fetchDay(refresh)),
    getLocationIds: () => dispatch((_, getState) => selectLocationIds(getState())),
  };
}
