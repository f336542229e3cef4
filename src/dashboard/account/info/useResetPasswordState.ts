import { useState } from 'react';
import { Keyboard } from 'react-native';

import {
  VALID_VALIDATION,
  validateConfirmPassword,
  validatePasswordWithRegex,
} from '@/core/values/validators';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { changePasswordApiCall } from '@/signin/signInApi';

export function useResetPasswordState() {
  const dispatch = useV3Dispatch();
  const [newPassword, setNewPassword] = useState('');
  const [confirmPassword, setConfirmPassword] = useState('');
  const [isSaving, setIsSaving] = useState(false);

  const password = validatePasswordWithRegex(newPassword);
  const confirmation = validateConfirmPassword(confirmPassword, newPassword);

  const handleSave = async () => {
    Keyboard.dismiss();
    setIsSaving(true);
    try {
      await changePasswordApiCall({ password: newPassword });
      setNewPassword('');
      setConfirmPassword('');
    } catch (error) {
      await dispatch(addAppError({ error }));
    }
    setIsSaving(false);
  };

  return {
    confirmPassword,
    // An empty field shows no message.
    confirmPasswordValidation: confirmPassword === '' ? VALID_VALIDATION : confirmation,
    handleConfirmPasswordChange: setConfirmPassword,
    handleNewPasswordChange: setNewPassword,
    handleSave,
    isSaveDisabled: !password.valid || !confirmation.valid,
    isSaving,
    newPassword,
    newPasswordValidation: newPassword === '' ? VALID_VALIDATION : password,
  };
}
