import { useState } from 'react';

import type { CardEntry } from '../../../platform/cardPayment';

const ZIP_CODE = /^\d{5}(-\d{4})?$/;

/**
 * What the form asks for. Name and zip are only checked here; the card stays in the payment service's own field, which
 * tells how far it is.
 */
export function usePaymentMethodFormState() {
  const [name, setName] = useState<string>();
  const [zipCode, setZipCode] = useState('');
  const [isZipLeft, setIsZipLeft] = useState(false);
  const [card, setCard] = useState<CardEntry>();
  const [isCardWrong, setIsCardWrong] = useState(false);

  const isZipValid = ZIP_CODE.test(zipCode);
  return {
    changeCard: (entry: CardEntry) => {
      setCard(entry);
      // Deleting a wrong digit doesn't make the card right: the message stays until it is complete.
      setIsCardWrong((wasWrong) => !entry.isComplete && (wasWrong || entry.isInvalid));
    },
    isCardWrong,
    isComplete: Boolean(name?.trim()) && isZipValid && card?.isComplete === true,
    isNameMissing: name === '',
    /** Only once the field was left: nobody is wrong while still typing. */
    isZipWrong: isZipLeft && zipCode !== '' && !isZipValid,
    leaveZip: () => setIsZipLeft(true),
    name,
    setName,
    setZipCode,
    zipCode,
  };
}

export type PaymentMethodFormState = ReturnType<typeof usePaymentMethodFormState>;
