import { useState } from 'react';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { describeRefusedCode } from '../failureMessages';

/** A request with a company code: the overlay while it runs, and the dialog when it fails. */
export function useCodeRequest() {
  const [isSaving, setIsSaving] = useState(false);
  const [errorMessage, setErrorMessage] = useState<string[] | null>(null);

  const showFailure = (failure: unknown) => setErrorMessage(describeRefusedCode(failure));

  const send = async (request: () => Promise<void>) => {
    if (isSaving) return;
    setIsSaving(true);
    await request().catch(showFailure);
    setIsSaving(false);
  };

  const hideModal = () => setErrorMessage(null);
  const leaveFor = (page: 'Login' | 'ForgotPassword') => {
    hideModal();
    navigate(page);
  };

  return {
    /** Null while the dialog is closed. */
    errorMessage,
    hideModal,
    isSaving,
    navigateToForgotPassword: () => leaveFor(PAGE_NAME.forgotPassword),
    navigateToLogin: () => leaveFor(PAGE_NAME.login),
    send,
    showFailure,
  };
}
