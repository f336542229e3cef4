/*
 * Puts together the page of the user's own tastes. usePreferencesPage supplies the refresh for the
 * frame and the setter for the compared location, and the shared sections are told by the page's
 * key which figures to show.
 */
import { useState } from 'react';

import { selectUser } from '../state/app/user';
import { selectIsPersonalPageWaiting } from '../state/preferences/preferencesSelectors';
import { useLegacySelector } from '../state/store';
import { CompareLocation } from './CompareLocation';
import { RecentActivity } from './dishLists';
import { FoldingIdentity } from './identity/FoldingIdentity';
import { Profile, PROFILE_PICTURE } from './identity/Profile';
import { TopCulinaryPartners } from './partners/TopCulinaryPartners';
import { PreferencesFrame } from './PreferencesFrame';
import { TopPreferenceCards } from './TopPreferences';
import { usePreferencesPage } from './usePreferencesPage';

/**
 * The hook and the sections must get the same key, or a choice made in CompareLocation would
 * belong to another page than the figures below it.
 */
const page = 'individualPreferences';

/** "My Preference Profile": the user's tastes, compared with those of an office. */
export function IndividualPreferences() {
  const { refreshPage, setCompareLocation } = usePreferencesPage(page);
  // Passed to the frame, which holds the sections. The name is read separately, for the folding
  // header.
  const isWaiting = useLegacySelector(selectIsPersonalPageWaiting);
  const name = useLegacySelector((state) => selectUser(state).name);
  // Kept here, because the sections unmount while the page loads.
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <PreferencesFrame isWaiting={isWaiting} refreshPage={refreshPage}>
      <FoldingIdentity
        isExpanded={isExpanded}
        name={name}
        picture={PROFILE_PICTURE}
        setIsExpanded={setIsExpanded}
      >
        <Profile />
      </FoldingIdentity>
      <RecentActivity />
      <CompareLocation page={page} setSelectedLocation={setCompareLocation} />
      <TopCulinaryPartners page={page} />
      <TopPreferenceCards page={page} />
    </PreferencesFrame>
  );
}
