import { startTransition, useEffect, useReducer, useState } from 'react';

import { askUntilLoaded } from '@/core/http/askAgain';
import { forgetOpenedLinks } from '@/core/navigation/deepLinks';
import type { AuthContextValue } from '@/core/session/auth';
import { setUsedDashboard3 } from '@/core/session/storage';
import { setReportedUser } from '@/platform/errorReporting';
import { authReducer, initialAuthState, type RootAuthAction } from './authState';
import { checkLogin } from './checkLogin';

function createAuth(dispatch: (action: RootAuthAction) => void): AuthContextValue {
  return {
    // The current screen stays visible until the next one's code has loaded.
    signIn: async () => startTransition(() => dispatch('LOGIN')),
    signOut: async () => {
      setReportedUser(null);
      dispatch('LOGOUT');
    },
    loading: async () => dispatch('LOADING'),
    setIsUserOnDashboard3: async () => {
      void setUsedDashboard3(true);
      dispatch('setUserOnDashboard3');
    },
    showEnvironmentInfoModal: async () => dispatch('showModal'),
    hideEnvironmentInfoModal: async () => dispatch('hideModal'),
  };
}

/** Who is signed in, and how the screens change that. */
export function useAuthState() {
  const [state, dispatch] = useReducer(authReducer, initialAuthState);
  const [auth] = useState(() => {
    forgetOpenedLinks();
    return createAuth(dispatch);
  });
  useEffect(() => void askUntilLoaded(() => checkLogin(auth)), [auth]);
  return { auth, state };
}
