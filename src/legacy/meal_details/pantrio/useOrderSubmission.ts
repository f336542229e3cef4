/*
 * Carries a Pantrio order from its review through the save to the dialog about the result. `step`
 * starts as null, is 'saving' while `submitOrder` runs and then holds the outcome it resolves
 * with. The actions offered after a save go through `dismiss`, which sets `step` back to null and
 * closes the saved notice before they leave the page or load it again. The checks during render
 * drop a review or a failure that no longer has a meal on the page.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';

import { navigate } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { selectUser } from '../../state/app/user';
import { setupPantrioCalendar } from '../../state/pantrio/order/orderLoading';
import { closeOrderSavedNotification } from '../../state/pantrio/order/orderModalSlice';
import { nameOrder } from '../../state/pantrio/order/orderSaving';
import { type SubmitOutcome, submitOrder } from '../../state/pantrio/order/orderSubmitting';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { useRefusalInSight } from '../../useRefusalInSight';
import type { Leaving } from './useLeaving';
import type { MealNavigation } from './useMealLoading';

export type OrderSubmission = ReturnType<typeof useOrderSubmission>;

/** The order's review, the save and the dialogs about its result. They stay while the meal loads again after a save. */
export function useOrderSubmission(mealId: number, isMealShown: boolean, leaving: Leaving) {
  const dispatch = useLegacyDispatch();
  const navigation = useNavigation<MealNavigation>();
  const track = useTrackAnalytics();
  const userId = useLegacySelector((state) => selectUser(state).id);
  const { goBackAfterDialog, goBackUnasked } = leaving;
  useRefusalInSight(nameOrder(mealId));
  const [step, setStep] = useState<SubmitOutcome | 'saving'>(null);
  const [isReviewOpen, setIsReviewOpen] = useState(false);
  // The review closes whenever the meal loads again.
  if (isReviewOpen && !isMealShown) setIsReviewOpen(false);
  // If the meal is cancelled, the order can't be sent again.
  if (step === 'failed' && !isMealShown) setStep(null);

  const handleOnGuestOrderModalClose = () => {
    // Without the focus, closing the guest dialog must neither go back nor open the calendar,
    // because that would move a screen the user has opened since.
    if (!navigation.isFocused()) return;
    goBackUnasked();
    navigate('PantrioCalendar');
  };

  // A ref changes at once, while state changes only with the next render. So a second press in
  // between finds `true` here and sends no second order.
  const isRunning = useRef(false);
  const save = async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    setStep('saving');
    const outcome = await dispatch(submitOrder(track, handleOnGuestOrderModalClose));
    isRunning.current = false;
    setStep(outcome);
    // Only a failure closes the review. `step` stays 'failed' until a dialog is dismissed or the
    // meal disappears.
    if (outcome === 'failed') setIsReviewOpen(false);
  };

  const dismiss = () => {
    setStep(null);
    dispatch(closeOrderSavedNotification());
  };

  return {
    step,
    isReviewOpen,
    setIsReviewOpen,
    handleSaveOrder: () => void save(),
    dismiss,
    giveUp: () => {
      dismiss();
      goBackAfterDialog();
    },
    enterCard: () => {
      void track(EVENTS_TO_LOG_TO_FIREBASE.menuAddPaymentMethod, { userId });
      dismiss();
      navigation.navigate('MyAccount', { mealId });
    },
    refreshPage: () => {
      dismiss();
      // The store notes the failure.
      dispatch(setupPantrioCalendar({ query: { meal: mealId } })).catch(() => undefined);
    },
    goToCalendar: () => {
      dismiss();
      navigate('PantrioCalendar');
    },
  };
}
