import { useState } from 'react';

import { validateZip } from '@/dashboard/state/billing/cardRules';
import type { CardEntry } from '@/platform/cardPayment';

/**
 * The form's fields. Name and zip are only validated here; the card stays in the payment library's own field, which
 * reports its progress.
 */
export function usePaymentMethodFormState() {
  const [name, setName] = useState<string>();
  const [zipCode, setZipCode] = useState('');
  const [card, setCard] = useState<CardEntry>();
  const [isCardWrong, setIsCardWrong] = useState(false);

  const isZipValid = validateZip(zipCode).valid;
  return {
    changeCard: (entry: CardEntry) => {
      setCard(entry);
      // Deleting a wrong digit doesn't correct the card: the message stays until the number is complete.
      setIsCardWrong((wasWrong) => !entry.isComplete && (wasWrong || entry.isInvalid));
    },
    isCardWrong,
    isComplete: Boolean(name?.trim()) && isZipValid && card?.isComplete === true,
    isNameMissing: name === '',
    isZipWrong: zipCode !== '' && !isZipValid,
    name,
    setName,
    setZipCode,
    zipCode,
  };
}

export type PaymentMethodFormState = ReturnType<typeof usePaymentMethodFormState>;
