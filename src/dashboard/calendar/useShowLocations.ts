import { useMemo } from 'react';

import { setCalendarFilters } from '../data/calendarActions';
import type { CalendarFilters } from '../data/calendarSlice';
import { SELECTED_ALL_LOCATIONS, VIEW_BY_MENU_TYPE } from '../state/calendarConstants';
import { selectPrimaryLocation } from '../state/userSelectors';
import { updateViewByMenus } from '../state/userSlice';
import { useV3Dispatch, type V3Dispatch, type V3State } from '../state/v3State';

const showLocation = (selectedLocation: CalendarFilters['selectedLocation']) => (dispatch: V3Dispatch) => {
  void dispatch(updateViewByMenus({ viewMenusType: VIEW_BY_MENU_TYPE.locations }));
  dispatch(setCalendarFilters({ selectedLocation }));
};

/** Switches from the schedule's view to the locations view of the same day. */
export function useShowLocations() {
  const dispatch = useV3Dispatch();
  return useMemo(
    () => ({
      showAllLocations: () => dispatch(showLocation(SELECTED_ALL_LOCATIONS)),
      showPrimaryLocation: () =>
        dispatch((_: V3Dispatch, getState: () => V3State) => {
          const primary = selectPrimaryLocation(getState())?.locationId;
          dispatch(showLocation(primary ?? SELECTED_ALL_LOCATIONS));
        }),
    }),
    [dispatch],
  );
}
