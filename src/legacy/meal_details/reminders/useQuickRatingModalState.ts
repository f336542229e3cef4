import { navigateInMain } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import {
  type ReminderMealDetail,
  selectReminderModal,
  setNextMeal,
  setPreviousMeal,
} from '../../state/reminders/remindersSlice';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';

export const PRODUCT_NAMES = { catering: 'Catering', pantrio: 'Pantrio' } as const;

export function useQuickRatingModalState(hideModal: () => void) {
  const dispatch = useLegacyDispatch();
  const trackEvent = useTrackAnalytics();
  const { activeMealIndex, mealDetailByMealId, mealIds } = useLegacySelector(selectReminderModal);
  const active = mealIds[activeMealIndex];
  return {
    activeMeal: active && mealDetailByMealId[active.id],
    activeMealIndex,
    mealCount: mealIds.length,
    showPreviousMeal: () => void dispatch(setPreviousMeal()),
    showNextMeal: () => {
      void trackEvent(EVENTS_TO_LOG_TO_FIREBASE.reminderModalRateAnotherMealClicked);
      dispatch(setNextMeal());
    },
    viewDetails: ({ id, product }: ReminderMealDetail) => {
      hideModal();
      void trackEvent(EVENTS_TO_LOG_TO_FIREBASE.reminderModalRatingClickViewDetails, {
        product: PRODUCT_NAMES[product],
      });
      if (product === 'pantrio') navigateInMain('PantrioMealDetails', { mealId: id });
      else navigateInMain('MealDetails', { id });
    },
  };
}
