import { useEffect } from 'react';
import { useSelector } from 'react-redux';

import type { StateWithSession } from '@/core/resetState';
import { useAuth } from '@/core/session/auth';
import { logoutWithoutRestarting } from '@/core/session/logout';

const selectIsLoggedIn = (state: StateWithSession) => Boolean(state.dashboard.APP.user.cookies?.sso_session);

/** Ends a session that the store still holds, before anybody registers. */
export function useEndHeldSession(): void {
  const { signOut } = useAuth();
  const isLoggedIn = useSelector(selectIsLoggedIn);
  useEffect(() => {
    if (isLoggedIn) logoutWithoutRestarting(signOut).catch(() => undefined);
  }, [isLoggedIn, signOut]);
}
