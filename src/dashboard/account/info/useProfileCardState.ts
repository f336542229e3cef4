import { useState } from 'react';
import { Keyboard } from 'react-native';

import { VALID_VALIDATION, validateName } from '@/core/values/validators';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { selectUser } from '@/dashboard/state/user/userSelectors';
import { updateUser } from '@/dashboard/state/user/userSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';

export function useProfileCardState() {
  const dispatch = useV3Dispatch();
  const user = useV3Selector(selectUser);
  const storedName = user.name ?? '';
  const storedAnonymity = user.userCompanyInfo.anonymizeData ?? false;
  // Only what the user has typed or chosen here is saved: another device may have changed the rest since it was loaded.
  const [typedName, setTypedName] = useState<string>();
  const [chosenAnonymity, setChosenAnonymity] = useState<boolean>();
  const [save, setSave] = useState<'idle' | 'running' | 'failed'>('idle');

  const name = typedName ?? storedName;
  const anonymizeData = chosenAnonymity ?? storedAnonymity;
  const nameValidation = typedName === undefined ? VALID_VALIDATION : validateName(typedName);
  // A save sends two requests. If one fails, the other may have worked, so the stored values can't be trusted.
  const mayDiffer = name !== storedName || anonymizeData !== storedAnonymity || save === 'failed';

  const handleSave = async () => {
    Keyboard.dismiss();
    setSave('running');
    const result = await dispatch(updateUser({ anonymizeData: chosenAnonymity, name: typedName }));
    if (updateUser.rejected.match(result)) {
      setSave('failed');
      await dispatch(addAppError({ error: result.error }));
      return;
    }
    setSave('idle');
    // What was typed or chosen during the save stays.
    setTypedName((typed) => (typed === typedName ? undefined : typed));
    setChosenAnonymity((chosen) => (chosen === chosenAnonymity ? undefined : chosen));
  };

  return {
    anonymizeData,
    email: user.email ?? '',
    handleAnonymizeDataChange: setChosenAnonymity,
    handleNameChange: setTypedName,
    handleSave,
    isManagedUser: user.isManagedUser,
    isSaveDisabled: !mayDiffer || !nameValidation.valid,
    isSaving: save === 'running',
    name,
    nameValidation,
  };
}
