import { useEffect } from 'react';

import {
  deleteBillingPaymentMethod,
  deletePaymentMethodShowValidations,
  selectBilling,
} from '@/dashboard/state/billing/billingSlice';
import { getDeleteNotificationData } from '@/dashboard/state/billing/cardRules';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';

const hideChecks = () => deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: false });

/** What a tap on "Delete Card" shows: the confirmation dialog, or why the card can't be deleted. */
export function useNotificationsState() {
  const dispatch = useV3Dispatch();
  const { deletePaymentMethod, paymentMethod } = useV3Selector(selectBilling);
  const { error, shouldDeleteValidationsVisible } = deletePaymentMethod;
  // Without this, a message left open by the back button could come back as the confirmation dialog.
  useEffect(() => () => void dispatch(hideChecks()), [dispatch]);
  return {
    ...getDeleteNotificationData(paymentMethod, shouldDeleteValidationsVisible, error, 'Pantrio order'),
    onCancelDelete: () => dispatch(hideChecks()),
    onConfirmDelete: () => void dispatch(deleteBillingPaymentMethod()),
  };
}
