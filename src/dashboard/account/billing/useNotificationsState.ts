import { useEffect } from 'react';

import {
  deleteBillingPaymentMethod,
  deletePaymentMethodShowValidations,
  selectBilling,
} from '@/dashboard/state/billing/billingSlice';
import { getDeleteNotificationData } from '@/dashboard/state/billing/cardRules';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';

const hideChecks = () => deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: false });

/** What follows a tap on "Delete Card": the question, or why the card stays. */
export function useNotificationsState() {
  const dispatch = useV3Dispatch();
  const { deletePaymentMethod, paymentMethod } = useV3Selector(selectBilling);
  const { error, shouldDeleteValidationsVisible } = deletePaymentMethod;
  // The back button can leave an open notice. Once the order is cancelled, the next visit would open on the question.
  useEffect(() => () => void dispatch(hideChecks()), [dispatch]);
  return {
    ...getDeleteNotificationData(paymentMethod, shouldDeleteValidationsVisible, error, 'Pantrio order'),
    onCancelDelete: () => dispatch(hideChecks()),
    onConfirmDelete: () => void dispatch(deleteBillingPaymentMethod()),
  };
}
