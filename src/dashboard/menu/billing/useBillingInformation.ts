import { useState } from 'react';

import { notifySentry } from '@/core/reporting/errorReports';
import {
  setErrorPaymentMethodSavedNotification,
  updateBillingPaymentMethod,
} from '@/dashboard/state/billing/billingSlice';
import { useV3Dispatch, type V3Dispatch } from '@/dashboard/state/v3State';
import { generateStripeToken } from './cardToken';

/** True once the card is stored. Every failure before that shows the same banner. */
const saveCard = () => async (dispatch: V3Dispatch) => {
  try {
    const stripeToken = await generateStripeToken();
    return updateBillingPaymentMethod.fulfilled.match(
      await dispatch(updateBillingPaymentMethod({ stripeToken })),
    );
  } catch (error) {
    dispatch(setErrorPaymentMethodSavedNotification(error));
    return false;
  }
};

export function useBillingInformation(
  onBillingSuccess: (() => void) | null | undefined,
  closeBillingModal: () => void,
) {
  const dispatch = useV3Dispatch();
  const [isSaving, setIsSaving] = useState(false);
  const handleSubmit = async () => {
    setIsSaving(true);
    const isStored = await dispatch(saveCard());
    setIsSaving(false);
    if (!isStored) return;
    try {
      onBillingSuccess?.();
    } catch (error) {
      // The card is stored, even if the waiting order fails.
      void notifySentry(error);
    }
    closeBillingModal();
  };
  return { handleSubmit, isSaving };
}
