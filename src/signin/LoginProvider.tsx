import { createContext, type Dispatch, type ReactNode, use, useReducer, useRef } from 'react';
import { Keyboard } from 'react-native';

import { LOGIN_METHODS } from '@/core/navigation/navigation';
import { getLoginMethod } from './signInApi';

interface LoginMethodState {
  /** Null until the login method of the typed address is known. */
  loginMethod: string | null;
  showPasswordField: boolean;
  /** The address of the single sign-on's page. */
  ssoRedirectUrl: string | null;
}

export interface LoginFormState {
  /** The login method is being requested. */
  isBusy: boolean;
  loginMethodObject: LoginMethodState;
  /** True while the single sign-on's page is open. */
  showWebView: boolean;
}

const ACTIONS = {
  SET_BUSY: 'SET_BUSY',
  SET_LOGIN_METHOD: 'SET_LOGIN_METHOD',
  SET_SHOW_WEBVIEW: 'SET_SHOW_WEBVIEW',
} as const;

export type LoginFormAction =
  | { type: 'SET_BUSY'; payload: boolean }
  | { type: 'SET_LOGIN_METHOD'; payload: Partial<LoginMethodState> }
  | { type: 'SET_SHOW_WEBVIEW'; payload: boolean };

const UNKNOWN_METHOD: LoginMethodState = {
  loginMethod: null,
  showPasswordField: false,
  ssoRedirectUrl: null,
};

const initialState: LoginFormState = { isBusy: false, loginMethodObject: UNKNOWN_METHOD, showWebView: false };

function loginFormReducer(state: LoginFormState, action: LoginFormAction): LoginFormState {
  switch (action.type) {
    case 'SET_BUSY':
      return { ...state, isBusy: action.payload };
    case 'SET_LOGIN_METHOD':
      return { ...state, loginMethodObject: { ...state.loginMethodObject, ...action.payload } };
    case 'SET_SHOW_WEBVIEW':
      return { ...state, showWebView: action.payload };
  }
}

interface LoginForm {
  state: LoginFormState;
  dispatch: Dispatch<LoginFormAction>;
  /** Requests the address's login method and opens what it needs. Rejects when the backend doesn't know it. */
  handLoginMethod: (email: string) => Promise<void>;
  /** Clears the login method of the last address. If its answer still comes, it is ignored. */
  resetLoginMethod: () => void;
  /** Opens the page of a provider that needs no address. */
  openProviderPage: (ssoRedirectUrl: string) => void;
}

const LoginFormContext = createContext<LoginForm | null>(null);

/** Shares the sign-in state between a form and the single sign-on's page beside it. */
export function LoginProvider({ children }: { children: ReactNode }) {
  const [state, dispatch] = useReducer(loginFormReducer, initialState);
  const helpers = useLoginMethodHelperState(dispatch);
  return <LoginFormContext value={{ state, dispatch, ...helpers }}>{children}</LoginFormContext>;
}

function useLoginMethodHelperState(dispatch: Dispatch<LoginFormAction>) {
  const newestLookup = useRef(0);

  const handLoginMethod = async (email: string) => {
    newestLookup.current += 1;
    const lookup = newestLookup.current;
    const isNewest = () => lookup === newestLookup.current;
    Keyboard.dismiss();
    dispatch({ type: 'SET_BUSY', payload: true });
    try {
      const { loginMethod = null, ssoRedirectUrl = null } = await getLoginMethod({ email });
      if (!isNewest()) return;
      const showPasswordField = loginMethod === LOGIN_METHODS.requiresPassword;
      dispatch({ type: 'SET_LOGIN_METHOD', payload: { loginMethod, showPasswordField, ssoRedirectUrl } });
      dispatch({ type: 'SET_SHOW_WEBVIEW', payload: loginMethod === LOGIN_METHODS.ssoRedirect });
      dispatch({ type: 'SET_BUSY', payload: false });
    } catch (error) {
      if (!isNewest()) return;
      dispatch({ type: 'SET_BUSY', payload: false });
      throw error;
    }
  };

  const resetLoginMethod = () => {
    newestLookup.current += 1;
    dispatch({ type: 'SET_BUSY', payload: false });
    dispatch({ type: 'SET_LOGIN_METHOD', payload: UNKNOWN_METHOD });
  };

  const openProviderPage = (ssoRedirectUrl: string) => {
    // A late answer about the address would close the page, in which somebody may be typing.
    newestLookup.current += 1;
    dispatch({ type: 'SET_BUSY', payload: false });
    dispatch({ type: 'SET_SHOW_WEBVIEW', payload: true });
    dispatch({ type: 'SET_LOGIN_METHOD', payload: { ssoRedirectUrl } });
  };

  return { handLoginMethod, openProviderPage, resetLoginMethod };
}

export function useLoginFormContext() {
  const form = use(LoginFormContext);
  if (!form) throw new Error('useMyContext must be used within a MyProvider');
  return { ...form, ...ACTIONS };
}
