import { useState } from 'react';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { useTextFieldState } from '@/core/textField';
import { validateEmail } from '@/core/values/validators';
import { forgotPasswordApiCall } from './signInApi';

export function useForgotPasswordState() {
  const [email, handleEmailChange, emailValidation, handleEmailValidate] = useTextFieldState({
    onValidate: validateEmail,
  });
  const [isSaving, setIsSaving] = useState(false);
  const [verificationConfirmationModalVisibilty, setConfirmationVisibility] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const isSaveDisabled = !emailValidation.valid || !email;

  const navigateToLogin = () => navigate(PAGE_NAME.login);

  const handleSave = async () => {
    if (isSaveDisabled || isSaving) return;
    handleEmailValidate();
    if (!validateEmail(email).valid) return;
    setIsSaving(true);
    const isDone = await forgotPasswordApiCall({ email }).then(
      () => true,
      () => false,
    );
    setIsSaving(false);
    setHasFailed(!isDone);
    setConfirmationVisibility(true);
  };

  /** After a failure the screen stays open and keeps the address. */
  const hideModal = () => {
    setConfirmationVisibility(false);
    if (!hasFailed) navigateToLogin();
  };

  return {
    email,
    emailValidation,
    handleEmailChange,
    handleEmailValidate,
    handleSave,
    hasFailed,
    hideModal,
    isSaveDisabled,
    isSaving,
    navigateToLogin,
    verificationConfirmationModalVisibilty,
  };
}
