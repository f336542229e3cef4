import { useState } from 'react';

import { useTextFieldState } from '@/core/textField';
import { validateConfirmPassword, validatePasswordWithRegex } from '@/core/values/validators';
import { changePasswordApiCall } from '@/signin/signInApi';
import { useSave } from '../../useSave';
import { useGoBack } from '../parts/useGoBack';

export function useResetPasswordState() {
  const goBack = useGoBack();
  const [password, handlePasswordChange, passwordValidation, validatePassword] = useTextFieldState({
    onValidate: validatePasswordWithRegex,
  });
  const [confirmation, handleConfirmationChange, confirmationValidation, handleConfirmationValidate] =
    useTextFieldState({ onValidate: (text) => validateConfirmPassword(text, password) });
  const [isChanged, setIsChanged] = useState(false);
  const { isRefused, isSaving, runSave } = useSave();

  const isConfirmed = validateConfirmPassword(confirmation, password).valid;
  const isSaveDisabled = !passwordValidation.valid || !isConfirmed;

  return {
    confirmation,
    confirmationValidation,
    goBack,
    handleConfirmationChange,
    handleConfirmationValidate,
    handlePasswordChange,
    handlePasswordValidate: () => {
      validatePassword();
      if (confirmation !== '') handleConfirmationValidate();
    },
    handleSave: () => {
      if (isSaveDisabled || isChanged || !validatePassword().valid) return;
      runSave(() => changePasswordApiCall({ password }).then(() => setIsChanged(true)));
    },
    hideModal: () => {
      setIsChanged(false);
      goBack();
    },
    isRefused,
    isSaveDisabled,
    isSaving,
    isSuccessModalVisible: isChanged,
    password,
    passwordValidation,
  };
}
