import { useSyncExternalStore } from 'react';

import { navigationRef, type RouteName } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { selectActiveLocation } from '../../state/app/header';
import { selectUser } from '../../state/app/user';
import { dismissProfileReminder, dismissRatingReminder } from '../../state/reminders/remindersOperations';
import { selectReminderModal } from '../../state/reminders/remindersSlice';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';

const WITHOUT_REMINDERS: RouteName[] = ['PaymentHistory', 'PreferenceSurvey'];
/** Screens where meals can be rated anyway, or where the user is in the middle of an order. */
const WITHOUT_RATING_REMINDER: RouteName[] = [
  ...WITHOUT_REMINDERS,
  'AddItem',
  'CateringOverview',
  'MealDetails',
  'PantrioMealDetails',
  'PantrioOverview',
];

const followRoute = (onChange: () => void) => navigationRef.addListener('state', onChange);

const useIsOnRoute = (routes: RouteName[]) =>
  useSyncExternalStore(followRoute, () => {
    const current = navigationRef.isReady() && navigationRef.getCurrentRoute()?.name;
    return routes.some((name) => name === current);
  });

export function useReminderModalState() {
  const dispatch = useLegacyDispatch();
  const trackEvent = useTrackAnalytics();
  const userId = useLegacySelector((state) => selectUser(state).id);
  const isProfileDue = useLegacySelector(
    (state) => selectReminderModal(state).isProfileModalVisible && !selectActiveLocation(state)?.is_guest,
  );
  const isRatingDue = useLegacySelector((state) => selectReminderModal(state).isRateRecentMealsVisible);
  const isProfileHeldBack = useIsOnRoute(WITHOUT_REMINDERS);
  const isRatingHeldBack = useIsOnRoute(WITHOUT_RATING_REMINDER);
  const isPreferenceModalVisible = isProfileDue && !isProfileHeldBack;
  const { reminderModalDismissed } = EVENTS_TO_LOG_TO_FIREBASE;

  return {
    isPreferenceModalVisible,
    isQuickRatingModalVisible: isRatingDue && !isRatingHeldBack && !isPreferenceModalVisible,
    // The two events spell their properties differently.
    toogleVisibilityOfProfileModal: () => {
      void trackEvent(reminderModalDismissed, { userid: userId, reminderfor: 'prefSurvey' });
      dispatch(dismissProfileReminder());
    },
    toogleVisibilityOfRatingModal: () => {
      void trackEvent(reminderModalDismissed, { userId, reminderFor: 'quickRate' });
      dispatch(dismissRatingReminder());
    },
  };
}
