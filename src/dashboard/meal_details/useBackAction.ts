import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

import { BACK_TO_PAGE_OPTIONS } from '@/dashboard/common/backLinks';
import { refreshCalendar } from '@/dashboard/common/reloadCalendar';
import { countSaves, finishRequests } from '@/dashboard/data/savingRequests';
import { useV3Dispatch, type V3Dispatch } from '@/dashboard/state/v3State';
import { onBackButton } from '@/platform/backButton';

const updateCalendar =
  (savesAtOpening: number, isReloadAsked: boolean) =>
  async (dispatch: V3Dispatch): Promise<void> => {
    // An administrator's order waits for more taps. Sent later, it would move its dish on the calendar under the finger.
    await finishRequests();
    const hasChanges = countSaves() !== savesAtOpening;
    if (hasChanges || isReloadAsked) dispatch(refreshCalendar);
  };

/**
 * The action of the back arrow and of Android's back button, which reloads the calendar that the page was opened from.
 * After an order or a rating the calendar is reloaded however the page was opened or left.
 */
export function useBackAction(backToPage: string | null | undefined, closePage: () => void): () => void {
  const dispatch = useV3Dispatch();
  const isReloadAsked = useRef(false);
  useEffect(() => {
    const savesAtOpening = countSaves();
    return () => void dispatch(updateCalendar(savesAtOpening, isReloadAsked.current));
  }, [dispatch]);

  const goBack = useCallback(() => {
    isReloadAsked.current = backToPage === BACK_TO_PAGE_OPTIONS.calendar;
    closePage();
  }, [backToPage, closePage]);
  // A screen above the page, such as the guide, keeps the button for itself.
  useFocusEffect(useCallback(() => onBackButton(goBack), [goBack]));
  return goBack;
}
