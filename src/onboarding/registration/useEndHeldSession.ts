import { useEffect } from 'react';
import { useSelector } from 'react-redux';

import { useAuth } from '@/core/session/auth';
import { logoutWithoutRestarting } from '@/core/session/logout';
import type { SessionCookies } from '@/core/session/storage';

/** Both generations' stores keep the session in the same place. */
interface StateWithSession {
  dashboard: { APP: { user: { cookies: SessionCookies | null } } };
}

const selectIsLoggedIn = (state: StateWithSession) => Boolean(state.dashboard.APP.user.cookies?.sso_session);

/** Ends a session that the store still holds, before anybody registers. */
export function useEndHeldSession(): void {
  const { signOut } = useAuth();
  const isLoggedIn = useSelector(selectIsLoggedIn);
  useEffect(() => {
    if (isLoggedIn) logoutWithoutRestarting(signOut).catch(() => undefined);
  }, [isLoggedIn, signOut]);
}
