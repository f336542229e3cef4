import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

import { inBackground } from '@/core/http/inBackground';
import { hasFailedLoad } from '@/core/http/newestLoad';
import {
  setCurrentLocation,
  setSelectedLocation,
  setSelectedRecentType,
  setTopPartners,
  setUpGroupPreferencesPage,
} from '@/dashboard/data/preferences/groupPreferencesOperations';
import {
  selectLocationComparedPartners,
  selectLocationComparedRestrictions,
  selectLocationComparedTags,
  selectLocationDishes,
  selectLocationPartners,
  selectLocationRestrictions,
  selectLocationSummary,
  selectLocationTags,
} from '@/dashboard/data/preferences/groupPreferencesSelectors';
import { selectGroupPreferences } from '@/dashboard/data/preferences/groupPreferencesSlice';
import type { ComparedLocation } from '@/dashboard/data/preferences/preferencesConstants';
import { NO_LOCATION } from '@/dashboard/state/constants/menuConstants';
import type { AssignedLocation } from '@/dashboard/state/records';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';
import { getOtherActivity } from '../widgets/otherActivity';

/** Every visit starts on the location shown last, without a comparison. */
export function useGroupPreferencesState() {
  const dispatch = useV3Dispatch();
  const { currentLocationInfo, loads, selectedLocation, selectedRecentType, topPartners } =
    useV3Selector(selectGroupPreferences);
  const reload = () => {
    void dispatch(inBackground(setUpGroupPreferencesPage()));
    dispatch(inBackground(setSelectedLocation(selectedLocation)));
  };
  useReload(useIsFocused(), reload, hasFailedLoad(loads));
  // A layout effect: otherwise the first frame would show the comparison of the last visit.
  useLayoutEffect(() => {
    void dispatch(setUpGroupPreferencesPage());
    dispatch(setSelectedLocation(NO_LOCATION));
  }, [dispatch]);
  return {
    comparedPartners: useV3Selector(selectLocationComparedPartners),
    comparedRestrictions: useV3Selector(selectLocationComparedRestrictions),
    comparedTags: useV3Selector(selectLocationComparedTags),
    compareWith: (location: ComparedLocation) => dispatch(setSelectedLocation(location)),
    currentLocationId: currentLocationInfo.locationId,
    dishes: useV3Selector(selectLocationDishes),
    partners: useV3Selector(selectLocationPartners),
    restrictions: useV3Selector(selectLocationRestrictions),
    selectedLocation,
    selectedRecentType,
    showLocation: (location: AssignedLocation) => void dispatch(setCurrentLocation(location)),
    summary: useV3Selector(selectLocationSummary),
    tags: useV3Selector(selectLocationTags),
    toggleDishes: () => dispatch(setSelectedRecentType(getOtherActivity(selectedRecentType))),
    togglePartners: () => dispatch(setTopPartners(getOtherActivity(topPartners))),
    topPartners,
  };
}
