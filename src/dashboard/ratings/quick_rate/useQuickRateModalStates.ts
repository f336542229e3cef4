import { shallowEqual } from 'react-redux';

import type { MealDetailsRouteParams } from '@/core/navigation/navigation';
import { useDishPage } from '@/dashboard/common/dishPage';
import { usePreferenceProfileReminderModalState } from '@/dashboard/common/usePreferenceProfileReminderModalState';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useCustomRouter } from '@/ui/useCustomRouter';
import { selectNavigation } from './navigationSelectors';
import type { QuickRateHost } from './quickRateHandOver';
import {
  continueOrFinish,
  goToNextMealService,
  goToNextMenu,
  goToPrevMealService,
  goToPrevMenu,
  requestClose,
} from './quickRateNavigation';

const isMealDetailsParams = (params?: object): params is MealDetailsRouteParams =>
  params !== undefined && 'mealType' in params;

/** What the drawer's title, arrows and footer show and do. */
export function useQuickRateModalStates() {
  const dispatch = useV3Dispatch();
  const { params } = useCustomRouter().route;
  const host: QuickRateHost = {
    isReminderDue: usePreferenceProfileReminderModalState().isVisible,
    page: useDishPage(),
    params: isMealDetailsParams(params) ? params : undefined,
  };
  return {
    ...useV3Selector(selectNavigation, shallowEqual),
    goToNextMealService: () => void dispatch(goToNextMealService(host)),
    goToNextMenu: () => void dispatch(goToNextMenu()),
    goToPrevMealService: () => void dispatch(goToPrevMealService(host)),
    goToPrevMenu: () => void dispatch(goToPrevMenu()),
    onClose: () => void dispatch(requestClose(host)),
    onContinueOrDoneClick: () => void dispatch(continueOrFinish(host)),
  };
}

export type QuickRateNavigation = ReturnType<typeof useQuickRateModalStates>;
