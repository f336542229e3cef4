import { setCalendarFilters } from '@/dashboard/data/calendar/calendarActions';
import type { CalendarFilters } from '@/dashboard/data/calendar/calendarSlice';
import { SELECTED_ALL_LOCATIONS, VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import { selectPrimaryLocation } from '@/dashboard/state/user/userSelectors';
import { updateViewByMenus } from '@/dashboard/state/user/userSlice';
import { useV3Dispatch, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';

const showLocation = (selectedLocation: CalendarFilters['selectedLocation']) => (dispatch: V3Dispatch) => {
  void dispatch(updateViewByMenus({ viewMenusType: VIEW_BY_MENU_TYPE.locations }));
  dispatch(setCalendarFilters({ selectedLocation }));
};

/** Switches from the schedule's view to the locations view of the same day. */
export function useShowLocations() {
  const dispatch = useV3Dispatch();
  return {
    showAllLocations: () => dispatch(showLocation(SELECTED_ALL_LOCATIONS)),
    showPrimaryLocation: () =>
      dispatch((_: V3Dispatch, getState: () => V3State) => {
        const primary = selectPrimaryLocation(getState())?.locationId;
        dispatch(showLocation(primary ?? SELECTED_ALL_LOCATIONS));
      }),
  };
}
