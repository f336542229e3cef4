import { useState } from 'react';

import { useTextFieldState } from '@/core/textField';
import { validateName } from '@/core/values/validators';
import {
  isCateringEnabled,
  isPantrioEnabled,
  type ProductContextData,
  selectUser,
} from '../../state/app/user';
import { update_user } from '../../state/app/userOperations';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { useSave } from '../../useSave';

/** Null if the user's products have no such setting. */
function getAnonymizeDataValue(products: ProductContextData): boolean | null {
  if (isPantrioEnabled(products)) return products.pantrio?.anonymize_data ?? null;
  return isCateringEnabled(products) ? (products.catering?.anonymize_data ?? null) : null;
}

export function useProfileCardState({ openModal }: { openModal: () => void }) {
  const dispatch = useLegacyDispatch();
  const user = useLegacySelector(selectUser);
  const storedName = user.name ?? '';
  const storedAnonymity = getAnonymizeDataValue(user.product_context_data);
  const [name, setName, nameValidation, handleNameValidate] = useTextFieldState({
    initialValue: storedName,
    onValidate: validateName,
  });
  // Save only what the user has changed here, because another device may have changed the rest in the meantime.
  const [isNameTyped, setIsNameTyped] = useState(false);
  const [chosenAnonymity, setChosenAnonymity] = useState<boolean>();
  const anonymizeData = chosenAnonymity ?? storedAnonymity;
  const { hasFailed, isRefused, isSaving, runSave } = useSave();
  // A save is two requests. After a failure one may have gone through, so what is stored here may be wrong.
  const mayDiffer = name !== storedName || anonymizeData !== storedAnonymity || hasFailed;

  const handleSave = () => {
    if (name !== storedName && !handleNameValidate().valid) return;
    runSave(async () => {
      await dispatch(update_user({ anonymize_data: chosenAnonymity, name: isNameTyped ? name : undefined }));
      setIsNameTyped(false);
      setChosenAnonymity(undefined);
      openModal();
    });
  };

  return {
    anonymizeData,
    email: user.email ?? '',
    handleAnonymizeDataChange: () => setChosenAnonymity(!anonymizeData),
    handleNameChange: (text: string) => {
      setIsNameTyped(true);
      setName(text);
    },
    handleNameValidate,
    handleSave,
    isManagedUser: user.isManagedUser,
    isRefused,
    isSaveDisabled: !mayDiffer || !nameValidation.valid,
    isSaving,
    name,
    nameValidation,
  };
}
