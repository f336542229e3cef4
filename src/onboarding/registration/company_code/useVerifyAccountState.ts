import { useState } from 'react';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { useTextFieldState } from '@/core/textField';
import { validateCompanyCode, validateEmail } from '@/core/values/validators';
import { inviteUserApiCall } from '@/signin/onboardingApi';
import { useGoogleChooser } from '@/signin/useGoogleChooser';
import { useTrack } from '@/signin/useTrack';
import { useCodeRequest } from './useCodeRequest';

export function useVerifyAccountState() {
  const track = useTrack();
  const { send, showFailure, ...request } = useCodeRequest();
  const chooseGoogleAccount = useGoogleChooser('Request Invite', showFailure);
  const [email, handleEmailChange, emailValidation, handleEmailValidate] = useTextFieldState({
    onValidate: validateEmail,
  });
  const [comapnyCode, handleCompanyCodeChange, companyCodeValidation, handleCompanyCodeValidate] =
    useTextFieldState({ onValidate: validateCompanyCode });
  const [showSucessView, setShowSucessView] = useState(false);
  const isSaveDisabled = !emailValidation.valid || !companyCodeValidation.valid || !email || !comapnyCode;

  const handleSave = () => {
    // On phones a tap on the button leaves the focus in the last field, which is therefore not validated yet.
    handleEmailValidate();
    handleCompanyCodeValidate();
    if (!validateEmail(email).valid || !validateCompanyCode(comapnyCode).valid) return;
    void send(async () => {
      await inviteUserApiCall({ email, registration_code: comapnyCode });
      track(EVENTS_TO_LOG_TO_FIREBASE.userRequestingInvite);
      setShowSucessView(true);
    });
  };

  const handleGoogleSignIn = async () => {
    const account = await chooseGoogleAccount();
    if (!account) return;
    track(EVENTS_TO_LOG_TO_FIREBASE.regsiterViaGoogle, { email: account.email });
    navigate(PAGE_NAME.registerWithGoogleCompanyCode, account);
  };

  return {
    ...request,
    comapnyCode,
    companyCodeValidation,
    email,
    emailValidation,
    handleCompanyCodeChange,
    handleCompanyCodeValidate,
    handleEmailChange,
    handleEmailValidate,
    handleGoogleSignIn,
    handleSave,
    hideSucessView: () => setShowSucessView(false),
    isSaveDisabled,
    showSucessView,
  };
}

export type VerifyAccountState = ReturnType<typeof useVerifyAccountState>;
