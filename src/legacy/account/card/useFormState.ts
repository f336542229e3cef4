/*
 * Holds the state of the card form and turns its buttons into store actions. A save first checks
 * name and zip, then gets a token from the payment library, and sends only that token to the
 * server. The form closes after a successful save and otherwise stays open, with the error kept in
 * the store.
 */
import { useState } from 'react';

import { STRIPE_ERROR_CODE } from '@/core/enums';
import { useTextFieldState } from '@/core/textField';
import { validateName, type ValidationResult } from '@/core/values/validators';
import { generateStripeToken } from '@/dashboard/menu/billing/cardToken';
import { validateZip } from '@/dashboard/state/billing/cardRules';
import type { CardEntry } from '@/platform/cardPayment';
import { savePaymentMethod } from '../../state/account/cardOperations';
import {
  clearSavedPaymentMethodErrorCode,
  deletePaymentMethodShowValidations,
  hideSavedPaymentMethodNotification,
  selectMyAccountState,
  showSavedPaymentMethodErrorNotification,
} from '../../state/account/myAccountSlice';
import { type LegacyState, useLegacyDispatch, useLegacySelector } from '../../state/store';
import { useSave } from '../../useSave';

const ZIP_REFUSED: ValidationResult = {
  errorMessage: 'Please check this input and try again.',
  valid: false,
};

/**
 * The server can refuse a zip that has the right form, so this error comes from the last save and
 * not from the local check.
 */
const selectIsZipInvalidAfterSave = (state: LegacyState) =>
  selectMyAccountState(state).paymentMethodSavedNotification.error === STRIPE_ERROR_CODE.incorrectZip;

/** Validates only name and zip. The card itself stays in the payment library's field, which reports its state. */
export function useFormState({ onStopEditing }: { onStopEditing: () => void }) {
  const dispatch = useLegacyDispatch();
  const isDeleting = useLegacySelector((state) => selectMyAccountState(state).deletePaymentMethod.busy);
  const isZipInvalidAfterSave = useLegacySelector(selectIsZipInvalidAfterSave);
  const [nameOnCard, handleNameOnCardChange, nameValidation, handleNameOnCardValidate] = useTextFieldState({
    onValidate: validateName,
  });
  const [zip, setZip, zipValidation, handleZipValidate] = useTextFieldState({ onValidate: validateZip });
  const [isCardComplete, setIsCardComplete] = useState(false);
  const { isSaving, runSave } = useSave();

  // The local check goes first: "9411" gets its own message, and ZIP_REFUSED appears only for a
  // well-formed zip that the save has refused.
  const formValidation = {
    nameOnCard: nameValidation,
    zip: isZipInvalidAfterSave && zipValidation.valid ? ZIP_REFUSED : zipValidation,
  };
  const isFilled = isCardComplete && nameOnCard !== '' && zip !== '';

  const saveCard = async () => {
    // A rejection and a missing token both end as the unknown error, and nothing is sent.
    const stripeToken = await generateStripeToken().catch(() => null);
    if (!stripeToken) dispatch(showSavedPaymentMethodErrorNotification({ error: STRIPE_ERROR_CODE.unknown }));
    else if (await dispatch(savePaymentMethod({ stripeToken }))) onStopEditing();
  };

  return {
    formValidation,
    handleCancel: () => {
      dispatch(hideSavedPaymentMethodNotification());
      dispatch(clearSavedPaymentMethodErrorCode());
      onStopEditing();
    },
    handleCardObjChange: ({ isComplete }: CardEntry) => setIsCardComplete(isComplete),
    handleDelete: () =>
      dispatch(deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: true })),
    handleNameOnCardChange,
    handleNameOnCardValidate,
    // The array is built before every() runs, so both fields are checked and show their messages,
    // even if the name already fails.
    handleSubmit: () => {
      // A field is checked when it loses the focus, so the last one hasn't been checked yet.
      if ([handleNameOnCardValidate(), handleZipValidate()].every(({ valid }) => valid)) runSave(saveCard);
    },
    // The refusal was about the old text. If it stayed, the zip would remain invalid and "Save"
    // disabled.
    handleZipChange: (text: string) => {
      if (isZipInvalidAfterSave) dispatch(clearSavedPaymentMethodErrorCode());
      setZip(text);
    },
    handleZipValidate,
    isDeleting,
    isLoading: isSaving || isDeleting,
    isSubmitDisabled: !isFilled || !formValidation.nameOnCard.valid || !formValidation.zip.valid || isSaving,
    nameOnCard,
    zip,
  };
}
