import { useState } from 'react';

import { validateEmail } from '@/core/values/validators';
import { useLoginFormContext } from './LoginProvider';

interface LoginMethodOptions {
  email: string;
  handleEmailChange: (email: string) => void;
  handleEmailValidate: () => void;
  showFailure: () => void;
}

/** The first step of signing in: finding the login method of the typed address. */
export function useLoginMethodState({
  email,
  handleEmailChange,
  handleEmailValidate,
  showFailure,
}: LoginMethodOptions) {
  const { handLoginMethod, resetLoginMethod, state } = useLoginFormContext();
  const { loginMethod, showPasswordField } = state.loginMethodObject;
  const [lastEmailUsed, setLastEmailUsed] = useState(email);

  const getLoginOptionsForEmail = async () => {
    if (!validateEmail(email).valid) {
      handleEmailValidate();
      return;
    }
    setLastEmailUsed(email);
    try {
      await handLoginMethod(email);
    } catch {
      showFailure();
    }
  };

  const changeEmail = (text: string) => {
    const isAsked = state.isBusy || loginMethod !== null;
    if (isAsked && text !== lastEmailUsed) resetLoginMethod();
    handleEmailChange(text);
  };

  return { changeEmail, getLoginOptionsForEmail, isBusy: state.isBusy, showPasswordField };
}
