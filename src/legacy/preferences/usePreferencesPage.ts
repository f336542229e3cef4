/*
 * Connects a preferences page to the store: it loads the page's data when the screen is ready, and
 * hands the view a refresh and a way to choose the compared location. The page's key picks its
 * operations and its analytics event from `PAGES`, so both pages share one hook. Results don't
 * come back through the hook, but reach the sections through the store.
 */
import { useIsFocused } from '@react-navigation/core';
import { useEffect } from 'react';

import { hasFailedLoad } from '@/core/http/newestLoad';
import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE as EVENTS } from '@/core/reporting/analyticsEvents';
import { useSetUp } from '../focus/useSetUp';
import { selectActiveLocation, selectHeader } from '../state/app/header';
import { useProductContext } from '../state/app/productHooks';
import { selectUser } from '../state/app/user';
import * as group from '../state/preferences/groupPreferencesOperations';
import * as individual from '../state/preferences/individualPreferencesOperations';
import type { ComparedLocation, Page } from '../state/preferences/preferencesPage';
import { selectPage } from '../state/preferences/preferencesSelectors';
import { useLegacyDispatch, useLegacySelector } from '../state/store';

const PAGES = {
  individualPreferences: {
    setUp: individual.setUpIndividualPreferencesPage,
    compare: individual.setSelectedLocation,
    comparisonEvent: EVENTS.comparedProfileWithLocation,
  },
  groupPreferences: {
    setUp: group.setUpGroupPreferencesPage,
    compare: group.setSelectedLocation,
    comparisonEvent: EVENTS.comparedLocationWithLocation,
  },
};

/** Loads the page's data once a location is chosen, and again for another location or product. */
export function usePreferencesPage(page: Page) {
  const { compare, comparisonEvent, setUp } = PAGES[page];
  const dispatch = useLegacyDispatch();
  const track = useTrackAnalytics();
  const userId = useLegacySelector((state) => selectUser(state).id);
  const product = useProductContext();
  const locationId = useLegacySelector((state) => selectActiveLocation(state)?.id);
  // The id is undefined until a location has been chosen, and the set-up waits for that.
  const hasLocation = locationId !== undefined;
  const isSwitchingCompany = useLegacySelector((state) => selectHeader(state).isSwitchingCompany);
  // Returns no promise, because each section shows its own spinner.
  const refreshPage = () => void dispatch(setUp());

  // Runs once, when the page opens. `void` keeps the effect from returning a value, which React
  // would take for a cleanup function.
  useEffect(() => void resetDeeplinkObj(), []);
  const hasFailed = useLegacySelector((state) => hasFailedLoad(selectPage(state, page).loads));
  // The personal page needs the account, which may load only after the first screen.
  const isReady = useIsFocused() && hasLocation && !isSwitchingCompany;
  // The user's id is in the list because it can change from missing to known while the location
  // and the product stay the same.
  useSetUp(isReady, [product, locationId, userId], setUp(), { hasFailed });
  return {
    hasLocation,
    refreshPage,
    // The event is sent for each choice, whether or not the comparison then loads. Neither call is
    // awaited.
    setCompareLocation: (location: ComparedLocation) => {
      void track(comparisonEvent, { userId });
      void dispatch(compare(location));
    },
  };
}
