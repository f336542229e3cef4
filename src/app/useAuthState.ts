import { startTransition, useEffect, useReducer, useState } from 'react';

import type { AuthContextValue } from '@/core/session/auth';
import { setReportedUser } from '@/platform/errorReporting';
import { authReducer, initialAuthState, type RootAuthAction } from './authState';
import { checkLogin } from './checkLogin';
import { resetStores } from './stores';

const RETRY_MS = 3_000;

function createAuth(dispatch: (action: RootAuthAction) => void): AuthContextValue {
  return {
    // The current screen stays visible until the next one's code has loaded.
    signIn: async () => startTransition(() => dispatch('LOGIN')),
    signOut: async () => {
      resetStores();
      setReportedUser(null);
      dispatch('LOGOUT');
    },
    loading: async () => dispatch('LOADING'),
    setIsUserOnDashboard3: async () => dispatch('setUserOnDashboard3'),
    showEnvironmentInfoModal: async () => dispatch('showModal'),
    hideEnvironmentInfoModal: async () => dispatch('hideModal'),
  };
}

/** Who is signed in, and how the screens change that. */
export function useAuthState() {
  const [state, dispatch] = useReducer(authReducer, initialAuthState);
  const [auth] = useState(() => createAuth(dispatch));
  useEffect(() => {
    let retry: ReturnType<typeof setTimeout> | undefined;
    let isGone = false;
    // The splash shown meanwhile has its own time limit.
    const check = async () => {
      const isDecided = await checkLogin(auth);
      if (!isDecided && !isGone) retry = setTimeout(() => void check(), RETRY_MS);
    };
    void check();
    return () => {
      isGone = true;
      clearTimeout(retry);
    };
  }, [auth]);
  return { state, auth };
}
