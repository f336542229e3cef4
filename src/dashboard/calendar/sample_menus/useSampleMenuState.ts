import { useEffect, useState } from 'react';

import {
  setSampleMenuModalFilters,
  setSampleMenuModalVisibility,
} from '@/dashboard/data/calendar/calendarActions';
import { loadSampleMenusForAdmin } from '@/dashboard/data/calendar/calendarLoading';
import { selectCalendarSampleMenus } from '@/dashboard/data/calendar/calendarSelectors';
import { SAMPLE_MENU_FILTER_KEYS } from '@/dashboard/data/calendar/calendarSlice';
import { selectMenuAndCalendarViewType } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector, type V3Dispatch } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';
import { selectSampleMenuPlaces } from './sampleMenuSelectors';

const chooseLocation = (value: number | null) =>
  setSampleMenuModalFilters({ key: SAMPLE_MENU_FILTER_KEYS.selectedLocation, value });

/** A company starts at its first location. Null stands for the first company. */
const chooseCompany = (value: number | null) => (dispatch: V3Dispatch) => {
  dispatch(setSampleMenuModalFilters({ key: SAMPLE_MENU_FILTER_KEYS.selectedCompany, value }));
  dispatch(chooseLocation(null));
};

export function useSampleMenuBanner() {
  const dispatch = useV3Dispatch();
  const menusCount = useV3Selector((state) => selectCalendarSampleMenus(state).sampleMenus.length);
  const view = useV3Selector(selectMenuAndCalendarViewType);
  useReload(true, () => dispatch(loadSampleMenusForAdmin()));
  // A change of view resets the calendar, and this list with it.
  useEffect(() => void dispatch(loadSampleMenusForAdmin()), [dispatch, view]);
  return {
    isVisible: menusCount > 0,
    menusCount,
    onViewClick: () => {
      dispatch(chooseCompany(null));
      dispatch(setSampleMenuModalVisibility(true));
    },
  };
}

export function useSampleMenuFilterState() {
  const dispatch = useV3Dispatch();
  const { selectedCompany, ...places } = useV3Selector(selectSampleMenuPlaces);
  const [isLocationDrawerVisible, setIsLocationDrawerVisible] = useState(false);
  return {
    ...places,
    hasMultipleCompanies: places.companyOptions.length > 1,
    isLocationDrawerVisible,
    setIsLocationDrawerVisible,
    onCompanyChange: (companyId: number) => {
      if (companyId !== selectedCompany) dispatch(chooseCompany(companyId));
      setIsLocationDrawerVisible(false);
    },
    onLocationChange: (locationId: number) => dispatch(chooseLocation(locationId)),
  };
}
