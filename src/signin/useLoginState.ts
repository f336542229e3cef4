import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';

import { GOOGLE_SSO_CONSTANTS } from '@/core/config';
import { getUserEnabledDashboardForMobile } from '@/core/http/dashboardCheck';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { useAuth } from '@/core/session/auth';
import { wasShutOut } from '@/core/session/logout';
import { setCookiesInLocalStorage } from '@/core/session/storage';
import { useTextFieldState } from '@/core/textField';
import { validateEmail, validatePassword } from '@/core/values/validators';
import type { GoogleAccount } from '@/platform/googleSignIn';
import { requestPushPermission } from '@/platform/push';
import { readRefusal } from './refusal';
import { registerDevice } from './registerDevice';
import { generateCookiesObject } from './sessionCookies';
import { type LoginAttributes, signInApiCall } from './signInApi';
import { useGoogleChooser } from './useGoogleChooser';
import { useTrack } from './useTrack';

const SIGN_IN_FAILED = 'There was an error logging in. Please try again.';
const GOOGLE_FAILED = 'Something went wrong';
const NOT_REGISTERED = 'This account is not registered with Orvane, please register your work email account.';
const SHUT_OUT =
  'You were signed out, because no office is open to you at the moment. Please reach out to your program admin for more details.';

const PAGE = 'Login';

const isNotRegistered = (failure: unknown): boolean => {
  const { detail, status } = readRefusal(failure);
  return status === '404' || (typeof detail === 'string' && detail.includes('Invalid user account'));
};

function useInputFieldState() {
  const [email, handleEmailChange, emailValidation, handleEmailValidate] = useTextFieldState({
    onValidate: validateEmail,
  });
  const [password, handlePasswordChange, passwordValidation, handlePasswordValidate] = useTextFieldState({
    onValidate: validatePassword,
  });
  return {
    email,
    emailValidation,
    handleEmailChange,
    handleEmailValidate,
    password,
    passwordValidation,
    handlePasswordChange,
    handlePasswordValidate,
  };
}

/** The login screen's fields, and the sign-in with a password or with Google. */
export function useLoginState() {
  const { setIsUserOnDashboard3, signIn } = useAuth();
  const track = useTrack();
  const fields = useInputFieldState();
  const { emailValidation, password, passwordValidation } = fields;
  // Keyboards add a space after an address that they suggest. Only browsers' fields remove it.
  const email = fields.email.trim();
  const [isSaving, setIsSaving] = useState(false);
  const [errorMessage, setErrorMessage] = useState(SIGN_IN_FAILED);
  const [errorMessageVisibility, setErrorMessageVisibility] = useState(false);
  const scrollRef = useRef<ScrollView>(null);
  const fieldsTop = useRef(0);
  const isSaveDisabled = !emailValidation.valid || !passwordValidation.valid || !email || !password;

  useEffect(() => void requestPushPermission().catch(() => undefined), []);

  const showFailure = (message = SIGN_IN_FAILED) => {
    setErrorMessage(message);
    setErrorMessageVisibility(true);
  };

  const chooseGoogleAccount = useGoogleChooser(PAGE, () => showFailure(GOOGLE_FAILED));
  const explainSignOut = useEffectEvent(() => showFailure(SHUT_OUT));
  useEffect(() => void wasShutOut().then((isShutOut) => isShutOut && explainSignOut()), []);

  const enter = async () => {
    // This stays true, because the form is visible until the next screen's code has loaded.
    setIsSaving(true);
    await signIn();
  };

  const loginApiCall = async (attributes: LoginAttributes, googleAccount?: GoogleAccount) => {
    setIsSaving(true);
    try {
      const cookies = generateCookiesObject((await signInApiCall(attributes)).cookies);
      const isOnDashboard3 = await getUserEnabledDashboardForMobile({ cookies });
      // Stored first, because the device's registration and the first screen read the session.
      await setCookiesInLocalStorage(cookies);
      track(EVENTS_TO_LOG_TO_FIREBASE.userLoggedIn);
      if (googleAccount) {
        track(EVENTS_TO_LOG_TO_FIREBASE.googleSigninSuccess, { email: googleAccount.email, page: PAGE });
      }
      registerDevice(googleAccount?.email ?? email).catch(() => undefined);
      if (isOnDashboard3) await setIsUserOnDashboard3();
      await enter();
    } catch (failure) {
      setIsSaving(false);
      showFailure(isNotRegistered(failure) ? NOT_REGISTERED : SIGN_IN_FAILED);
    }
  };

  const handleSave = () => {
    if (isSaveDisabled || isSaving) return;
    void loginApiCall({ email, password, remember: true });
  };

  const handleGoogleSSO = async () => {
    const account = await chooseGoogleAccount();
    if (!account) return;
    const { webClientId } = GOOGLE_SSO_CONSTANTS;
    await loginApiCall({ google_client_id: webClientId, google_id_token: account.idToken }, account);
  };

  return {
    ...fields,
    errorMessage,
    errorMessageVisibility,
    handleGoogleSSO,
    handleSave,
    hideFailure: () => setErrorMessageVisibility(false),
    isSaveDisabled,
    isSaving,
    /** Keeps the form above the keyboard, which takes a moment to appear. */
    onFocus: () => {
      setTimeout(() => scrollRef.current?.scrollTo({ y: fieldsTop.current }), 100);
    },
    onFieldsLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      fieldsTop.current = nativeEvent.layout.y;
    },
    scrollRef,
    setIsUserOnDashboard3,
    showFailure,
    signIn: enter,
  };
}

export type LoginState = ReturnType<typeof useLoginState>;
