import { useEffect, useState } from 'react';

import { navigate, navigationRef, PAGE_NAME } from '@/core/navigation/navigation';
import { getNavigateToSurvey, STORAGE_KEYS } from '@/core/session/storage';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { selectUserLocationsState } from '@/dashboard/common/useUserLocationsState';
import { ONBOARDING_URLS } from '@/dashboard/state/constants/menuConstants';
import { localStorageHelper } from '@/dashboard/state/overlays/onceADay';
import { selectPrimaryLocation, selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import { updateUserDashboardVisited } from '@/dashboard/state/user/userSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';

const ONE_CLICK_ORDERING = 3;

export const useMyScheduleSettingsPrimaryLocationName = () =>
  useV3Selector((state) => selectPrimaryLocation(state)?.locationNameToDisplay);

/**
 * True while somebody new is in the profile builder, which goes on from their registration: the introduction ends with
 * "Go to Meal Calendar", so it waits until they leave the builder.
 */
export function useIsSurveyFirst(): boolean {
  const [isSurveyFirst, setIsSurveyFirst] = useState(true);
  useEffect(() => {
    // Read when the dashboard appears, before `useResumeNavigation` clears it.
    void getNavigateToSurvey().then((isDue) => {
      if (!isDue) setIsSurveyFirst(false);
    });
    let wasOpen = false;
    return navigationRef.addListener('state', () => {
      const isOpen = navigationRef.getCurrentRoute()?.name === PAGE_NAME.preferenceSurvey;
      if (wasOpen && !isOpen) setIsSurveyFirst(false);
      wasOpen = isOpen;
    });
  }, []);
  return isSurveyFirst;
}

/** The introduction's pages, and the sheet that follows it if the user has a schedule. */
export function useFirstTimeExperienceModal() {
  const dispatch = useV3Dispatch();
  const isUserRfOnly = useV3Selector((state) => selectUserLocationsState(state).isUserRfOnly);
  const primaryLocationName = useMyScheduleSettingsPrimaryLocationName();
  const hasSchedule = useV3Selector((state) => Boolean(selectUserCompanyInfo(state).mySchedule));
  const [onboardingIndex, setOnboardingIndex] = useState(0);
  const [showFirstTimeScheduleSettingModal, setShowFirstTimeScheduleSettingModal] = useState(false);
  const onboardingUrls = ONBOARDING_URLS.filter((_, index) => !isUserRfOnly || index !== ONE_CLICK_ORDERING);
  const lastIndex = onboardingUrls.length - 1;

  const markAsVisited = () => {
    const today = getToday(DATE_FORMATS.YYYYMMDD);
    void localStorageHelper.set(STORAGE_KEYS.firstTimeExperienceModal.lastClosedDate, today);
    void dispatch(updateUserDashboardVisited());
  };

  return {
    closeHandler: () => {
      markAsVisited();
      setShowFirstTimeScheduleSettingModal(hasSchedule && Boolean(primaryLocationName));
    },
    closeScheduleHandler: () => {
      markAsVisited();
      setShowFirstTimeScheduleSettingModal(false);
    },
    goToSchedule: () => {
      setShowFirstTimeScheduleSettingModal(false);
      navigate(PAGE_NAME.myScheduleSettings);
    },
    handleLeftSwipe: () => setOnboardingIndex((index) => Math.max(index - 1, 0)),
    handleRightSwipe: () => setOnboardingIndex((index) => Math.min(index + 1, lastIndex)),
    isFirstStep: onboardingIndex === 0,
    isLastStep: onboardingIndex === lastIndex,
    lastIndex,
    onboardingIndex,
    onboardingUrls,
    primaryLocationName,
    showFirstTimeScheduleSettingModal,
  };
}
