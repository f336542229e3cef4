/*
 * Rules for the billing form and for deleting a card, as pure functions without access to the
 * store. The caller passes in the card and the flags and gets back a validation result or a
 * description of what to show.
 */
import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { VALID_VALIDATION, type ValidationResult } from '@/core/values/validators';
import type { PaymentMethod } from '../records';

export const ZIP_FORMAT_MESSAGE = 'Zipcode must be in the format 12345 or 12345-6789.';

/**
 * The anchors make the whole text count: '12345' and '12345-6789' pass, while '1234', '12345-' and
 * an empty text fail.
 */
export const validateZip = (zip: string): ValidationResult =>
  /^\d{5}(-\d{4})?$/.test(zip) ? VALID_VALIDATION : { errorMessage: ZIP_FORMAT_MESSAGE, valid: false };

interface DeleteNotificationData {
  errorToastMessage?: string;
  isConfirmationModalVisible: boolean;
}

/**
 * A message excludes the dialog, so the two are never shown together.
 */
const notice = (errorToastMessage: string) => ({ errorToastMessage, isConfirmationModalVisible: false });

/**
 * What a tap on "Delete" shows: the confirmation dialog, or why the card can't be deleted. `unbilled` names what hasn't
 * been charged yet.
 */
export function getDeleteNotificationData(
  paymentMethod: PaymentMethod | null,
  areChecksVisible: boolean,
  hasDeleteFailed: boolean,
  unbilled: string,
): DeleteNotificationData {
  // Comes first, so that a failure is shown even when the checks are hidden, as they are once a
  // deletion has started.
  if (hasDeleteFailed)
    return notice('An error occurred while deleting your card information. Please try again.');
  if (!areChecksVisible || !paymentMethod?.id) return { isConfirmationModalVisible: false };
  const { date, timezone = '' } = paymentMethod.unpaidMeal ?? {};
  // Without the date of an unpaid meal nothing stands in the way, and the user is asked to
  // confirm.
  if (!date) return { isConfirmationModalVisible: true };
  const lastDay = formatDateWithTimezone({ date, format: DATE_FORMATS.MMMDDYYYY, timezoneValue: timezone });
  return notice(
    `You have at least one future unbilled ${unbilled} from today through ${lastDay}. You can only delete your current payment method when you have no future unbilled Pantrio meals. Thank you`,
  );
}
