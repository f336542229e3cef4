import { startTransition, useEffect, useReducer, useState } from 'react';

import { askUntilLoaded } from '@/core/http/askAgain';
import { forgetOpenedLinks } from '@/core/navigation/deepLinks';
import type { AuthContextValue } from '@/core/session/auth';
import { setUsedDashboard3 } from '@/core/session/storage';
import { setReportedUser } from '@/platform/errorReporting';
import { authReducer, initialAuthState, type RootAuthAction } from './authState';
import { checkLogin } from './checkLogin';
import { initV3Store } from './stores';

function createAuth(dispatch: (action: RootAuthAction) => void, renewStore: () => void): AuthContextValue {
  return {
    // The current screen stays visible until the next one's code has loaded.
    signIn: async () => startTransition(() => dispatch('LOGIN')),
    signOut: async () => {
      renewStore();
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

const beginStart = () => {
  forgetOpenedLinks();
  return initV3Store();
};

/**
 * Who is signed in, and how the screens change that. Each start has a store of its own. What still runs after it keeps the
 * old one, and sends what it has to send with its own session.
 */
export function useAuthState() {
  const [state, dispatch] = useReducer(authReducer, initialAuthState);
  const [store, setStore] = useState(beginStart);
  const [auth] = useState(() => createAuth(dispatch, () => setStore(initV3Store())));
  useEffect(() => void askUntilLoaded(() => checkLogin(auth)), [auth]);
  return { auth, state, store };
}
