import { useEffect } from 'react';

import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import {
  deleteBillingPaymentMethod,
  deletePaymentMethodShowValidations,
  selectBilling,
} from '@/dashboard/state/billing/billingSlice';
import type { PaymentMethod } from '@/dashboard/state/records';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';

interface DeleteNotificationData {
  errorToastMessage?: string;
  isConfirmationModalVisible: boolean;
}

const notice = (errorToastMessage: string) => ({ errorToastMessage, isConfirmationModalVisible: false });

function getDeleteNotificationData(
  paymentMethod: PaymentMethod | null,
  areChecksVisible: boolean,
  hasDeleteFailed: boolean,
): DeleteNotificationData {
  if (hasDeleteFailed)
    return notice('An error occurred while deleting your card information. Please try again.');
  if (!areChecksVisible || !paymentMethod?.id) return { isConfirmationModalVisible: false };
  const { date, timezone = '' } = paymentMethod.unpaidMeal ?? {};
  if (!date) return { isConfirmationModalVisible: true };
  const lastDay = formatDateWithTimezone({ date, format: DATE_FORMATS.MMMDDYYYY, timezoneValue: timezone });
  return notice(
    `You have at least one future unbilled Pantrio order from today through ${lastDay}. You can only delete your current payment method when you have no future unbilled Pantrio meals. Thank you`,
  );
}

const hideChecks = () => deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: false });

/** What follows a tap on "Delete Card": the question, or why the card stays. */
export function useNotificationsState() {
  const dispatch = useV3Dispatch();
  const { deletePaymentMethod, paymentMethod } = useV3Selector(selectBilling);
  const { error, shouldDeleteValidationsVisible } = deletePaymentMethod;
  // The back button can leave an open notice. Once the order is cancelled, the next visit would open on the question.
  useEffect(() => () => void dispatch(hideChecks()), [dispatch]);
  return {
    ...getDeleteNotificationData(paymentMethod, shouldDeleteValidationsVisible, error),
    onCancelDelete: () => dispatch(hideChecks()),
    onConfirmDelete: () => void dispatch(deleteBillingPaymentMethod()),
  };
}
