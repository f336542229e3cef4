/*
 * Puts together the page of an office's tastes. It has the same frame, hook and comparison as the
 * personal page, but its key makes the shared sections work on the office's figures, and it adds
 * the liked dishes and the restrictions.
 */
import { useState } from 'react';

import { selectActiveProductRecord } from '../state/app/header';
import { useLegacySelector } from '../state/store';
import { RestrictedProfileBuilderWrapper } from '../widgets/accessWrappers';
import { AllergenDietaryRestrictions } from './AllergenDietaryRestrictions';
import { CompareLocation } from './CompareLocation';
import { MostLiked } from './dishLists';
import { FoldingIdentity } from './identity/FoldingIdentity';
import { LOCATION_PICTURE, LocationInfo } from './identity/LocationInfo';
import { TopCulinaryPartners } from './partners/TopCulinaryPartners';
import { PreferencesFrame } from './PreferencesFrame';
import { TopPreferenceCards } from './TopPreferences';
import { usePreferencesPage } from './usePreferencesPage';

/**
 * With this key, CompareLocation leaves the current office out of its list.
 */
const page = 'groupPreferences';

/** "Location Preference Profile": the tastes of the chosen office, compared with those of another one. */
export function LocationPreferences() {
  const { hasLocation, refreshPage, setCompareLocation } = usePreferencesPage(page);
  const name = useLegacySelector((state) => selectActiveProductRecord(state)?.company.name);
  // Held above the frame, so the state doesn't depend on the sections staying mounted.
  const [isExpanded, setIsExpanded] = useState(false);
  // Waits only for an office to be known. The restrictions are passed as a function, so their
  // element isn't created until the wrapper calls it.
  return (
    <PreferencesFrame isWaiting={!hasLocation} refreshPage={refreshPage}>
      <FoldingIdentity
        isExpanded={isExpanded}
        name={name}
        picture={LOCATION_PICTURE}
        setIsExpanded={setIsExpanded}
      >
        <LocationInfo />
      </FoldingIdentity>
      <MostLiked />
      <CompareLocation page={page} setSelectedLocation={setCompareLocation} />
      <TopCulinaryPartners page={page} />
      <RestrictedProfileBuilderWrapper>
        {() => <AllergenDietaryRestrictions />}
      </RestrictedProfileBuilderWrapper>
      <TopPreferenceCards page={page} />
    </PreferencesFrame>
  );
}
