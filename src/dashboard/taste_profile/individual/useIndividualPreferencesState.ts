import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';

import { inBackground } from '@/core/http/inBackground';
import { hasFailedLoad } from '@/core/http/newestLoad';
import {
  setSelectedLocation,
  setSelectedRecentType,
  setTopPartners,
  setUpIndividualPreferencesPage,
} from '@/dashboard/data/preferences/individualPreferencesOperations';
import {
  selectUserComparedPartners,
  selectUserComparedTags,
  selectUserDishes,
  selectUserPartners,
  selectUserTags,
} from '@/dashboard/data/preferences/individualPreferencesSelectors';
import { selectIndividualPreferences } from '@/dashboard/data/preferences/individualPreferencesSlice';
import type { ComparedLocation } from '@/dashboard/data/preferences/preferencesConstants';
import { countSaves } from '@/dashboard/data/savingRequests';
import { selectEndedSurveyRequests } from '@/dashboard/data/survey/surveySlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';
import { getOtherActivity } from '../widgets/otherActivity';

/**
 * Loads the page when it mounts. The tab stays mounted behind the other tabs and the profile builder, so the page is
 * loaded again when it is back in sight and something was rated, or the builder's saves have ended.
 */
function useLoading() {
  const dispatch = useV3Dispatch();
  const isFocused = useIsFocused();
  const endedRequests = useV3Selector(selectEndedSurveyRequests);
  const hasFailed = useV3Selector((state) => hasFailedLoad(selectIndividualPreferences(state).loads));
  const load = () => void dispatch(inBackground(setUpIndividualPreferencesPage()));
  const noteLoad = useReload(isFocused, load, hasFailed);
  const loaded = useRef<{ endedRequests: number | null; saves: number }>(null);
  const loadIfNeeded = useEffectEvent(() => {
    const saves = countSaves();
    const hasChanged =
      saves !== loaded.current?.saves ||
      (endedRequests !== null && endedRequests !== loaded.current.endedRequests);
    if (loaded.current && !(isFocused && hasChanged)) return;
    loaded.current = { endedRequests, saves };
    noteLoad();
    load();
  });
  useLayoutEffect(() => loadIfNeeded(), [endedRequests, isFocused]);
}

export function useIndividualPreferencesState() {
  const dispatch = useV3Dispatch();
  const { selectedLocation, selectedRecentType, topPartners } = useV3Selector(selectIndividualPreferences);
  useLoading();
  return {
    comparedPartners: useV3Selector(selectUserComparedPartners),
    comparedTags: useV3Selector(selectUserComparedTags),
    compareWith: (location: ComparedLocation) => void dispatch(setSelectedLocation(location)),
    dishes: useV3Selector(selectUserDishes),
    partners: useV3Selector(selectUserPartners),
    selectedLocation,
    selectedRecentType,
    tags: useV3Selector(selectUserTags),
    toggleDishes: () => dispatch(setSelectedRecentType(getOtherActivity(selectedRecentType))),
    togglePartners: () => dispatch(setTopPartners(getOtherActivity(topPartners))),
    topPartners,
  };
}
