import { useEffect, useState } from 'react';

import { checkWhetherFirstTimeExperienceModalIsShownToday } from '@/dashboard/state/overlays/onceADay';
import { shouldShowPreferenceProfileReminderModal } from '@/dashboard/state/overlays/reminders';
import { selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { selectUserLocationsState } from './useUserLocationsState';

/** Guests and people whose company restricts its data have no preference profile. */
export function selectMayBeReminded(state: V3State): boolean {
  const { isRestrictedDashboardDataAtAnyCompany, isUserGuestOnly } = selectUserLocationsState(state);
  return (
    !selectUserCompanyInfo(state).hasCompletedSurvey &&
    !isRestrictedDashboardDataAtAnyCompany &&
    !isUserGuestOnly
  );
}

/**
 * Whether to show the reminder of an unfinished preference profile, which comes before any request for a rating. Each
 * caller can dismiss its own.
 */
export function usePreferenceProfileReminderModalState() {
  const mayBeReminded = useV3Selector(selectMayBeReminded);
  const [isDue, setIsVisible] = useState(false);
  useEffect(() => {
    let isCurrent = true;
    const ask = async () => {
      // Never show this reminder and the first-time introduction on the same day.
      if (await checkWhetherFirstTimeExperienceModalIsShownToday()) return;
      const answer = await shouldShowPreferenceProfileReminderModal();
      if (isCurrent) setIsVisible(answer);
    };
    if (mayBeReminded) void ask();
    return () => {
      isCurrent = false;
    };
  }, [mayBeReminded]);
  return { isVisible: mayBeReminded && isDue, setIsVisible };
}
