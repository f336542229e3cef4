import { useEffect, useRef, useState } from 'react';

import { getUserEnabledDashboardForMobile } from '@/core/http/dashboardCheck';
import { isLostAnswer } from '@/core/http/lostAnswers';
import { type CreateAccountParams, LOGIN_METHODS, navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { useAuth } from '@/core/session/auth';
import { setCookiesInLocalStorage, setNavigateToSurvey } from '@/core/session/storage';
import { getRandomString } from '@/core/values/randomText';
import { useLoginFormContext } from '@/signin/LoginProvider';
import { registerUserApiCall } from '@/signin/onboardingApi';
import { readRefusal } from '@/signin/refusal';
import { generateCookiesObject } from '@/signin/sessionCookies';
import { signInApiCall } from '@/signin/signInApi';
import { useGoogleChooser } from '@/signin/useGoogleChooser';
import { useTrack } from '@/signin/useTrack';
import { type AccountFailure, describeRefusedAccount } from '../failureMessages';
import { useAccountFields } from './useAccountFields';

/** The backend needs a password for every account. Users who sign in without one never see this. */
const generatePassword = () => getRandomString(8);

/** Registers the user and signs them in: with a password, with Google or through their company's page. */
export function useCreateAccountState(params: CreateAccountParams) {
  const { email = '', googleSso, isRestrictedView, locations = [], name: nameFromGoogle } = params;
  const { loginMethod = null, ssoRedirectUrl = null } = params.loginMethod ?? {};
  const isUserSso = loginMethod === LOGIN_METHODS.ssoRedirect;
  const showPasswordField = !googleSso && !isUserSso;

  const { setIsUserOnDashboard3, signIn } = useAuth();
  const { SET_LOGIN_METHOD, SET_SHOW_WEBVIEW, dispatch } = useLoginFormContext();
  const track = useTrack();
  const { checkAll, checkName, clearPasswords, ...fields } = useAccountFields({
    locations,
    nameFromGoogle,
    showPasswordField,
  });
  const [isSaving, setIsSaving] = useState(false);
  const [failure, setFailure] = useState<AccountFailure | null>(null);
  const chooseGoogleAccount = useGoogleChooser('Create Account', (error) =>
    setFailure(describeRefusedAccount(error)),
  );
  const [showDifferentEmailErrorMessage, setShowDifferentEmailErrorMessage] = useState(false);
  const [generatedPassword] = useState(generatePassword);
  const [isRegistered, setIsRegistered] = useState(false);
  // A ref, because Google's answer comes to the handler of an earlier render, which has the state of that time.
  const isTaken = useRef(false);

  useEffect(() => {
    dispatch({ type: SET_LOGIN_METHOD, payload: { loginMethod, ssoRedirectUrl } });
  }, [SET_LOGIN_METHOD, dispatch, loginMethod, ssoRedirectUrl]);

  /** The profile builder opens after the next sign-in, and asks for allergies. */
  const planSurvey = async () => {
    if (!isRestrictedView) await setNavigateToSurvey(true);
  };

  const endSaving = (shown: AccountFailure | null) => {
    isTaken.current = false;
    setIsSaving(false);
    setFailure(shown);
  };

  const enter = async () => {
    // This stays true, because the form is visible until the next screen's code has loaded.
    setIsSaving(true);
    await signIn();
  };

  const signInWith = async (password: string) => {
    const login = await signInApiCall({ email, password, remember: true });
    const cookies = generateCookiesObject(login.cookies);
    await setCookiesInLocalStorage(cookies);
    // The account exists, so go on without an answer. The user may then get the older interface until the next start.
    const isOnDashboard3 = await getUserEnabledDashboardForMobile({ cookies }).catch(() => false);
    if (isOnDashboard3) await setIsUserOnDashboard3();
    await enter();
  };

  const openCompanyPage = () => dispatch({ type: SET_SHOW_WEBVIEW, payload: true });

  const createAccount = async (name: string, password: string) => {
    const location = fields.selectedLocation;
    if (isTaken.current || !location) return;
    isTaken.current = true;
    setIsSaving(true);
    try {
      await registerUserApiCall({
        company_pk: location.company_id,
        email,
        locationId: location.id,
        name,
        password,
        useRestrictedView: isRestrictedView,
      });
      track(EVENTS_TO_LOG_TO_FIREBASE.userRegistered);
      await planSurvey();
      if (isUserSso) {
        endSaving(null);
        setIsRegistered(true);
        openCompanyPage();
      } else {
        await signInWith(password);
      }
    } catch (error) {
      // The account may exist. If the user then signs in on the login page, the app must still ask for allergies.
      if (isLostAnswer(error)) await planSurvey();
      // After a refusal, the user must type the passwords again. After other failures, they stay.
      if (readRefusal(error).errors) clearPasswords();
      endSaving(isLostAnswer(error) ? null : describeRefusedAccount(error));
    }
  };

  const handleSave = () => {
    if (!checkAll() || fields.isSaveDisabled) return;
    // The account exists, but the user has closed their company's page without signing in.
    if (isRegistered) openCompanyPage();
    else void createAccount(fields.name, showPasswordField ? fields.newPassword : generatedPassword);
  };

  const handleGoogleSigIn = async () => {
    // An empty name is taken from the Google account.
    if (fields.name !== '' && !checkName()) return;
    const account = await chooseGoogleAccount();
    if (!account) return;
    const isInvited = account.email.toLowerCase() === email.toLowerCase();
    const name = isInvited ? fields.name || account.name : '';
    fields.handleNameChange(name);
    setShowDifferentEmailErrorMessage(!isInvited);
    if (isInvited) await createAccount(name, generatedPassword);
    else track(EVENTS_TO_LOG_TO_FIREBASE.googleTokenMismatched);
  };

  return {
    ...fields,
    email,
    /** Null while the dialog is closed. */
    failure,
    planSurvey,
    handleGoogleSigIn,
    handleSave,
    hideModal: () => setFailure(null),
    /** The account exists, so its name and office can't be changed here any more. */
    isRegistered,
    isSaving,
    locations,
    navigateToLogin: () => {
      setFailure(null);
      navigate(PAGE_NAME.login);
    },
    setIsUserOnDashboard3,
    showDifferentEmailErrorMessage,
    showPasswordField,
    signIn: enter,
  };
}

export type CreateAccountState = ReturnType<typeof useCreateAccountState>;
