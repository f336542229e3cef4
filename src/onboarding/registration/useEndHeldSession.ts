/*
 * Logs out of a session found in the store when the component that uses the hook mounts, or when
 * one appears later.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';

import { useAuth } from '@/core/session/auth';
import { logoutWithoutRestarting } from '@/core/session/logout';
import { selectCookies } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';

/**
 * A boolean, so that a changed cookie value alone doesn't start another logout.
 */
const selectIsLoggedIn = (state: V3State) => Boolean(selectCookies(state)?.sso_session);

/** Ends a session that the store still holds, before anybody registers. */
export function useEndHeldSession(): void {
  const { signOut } = useAuth();
  const isLoggedIn = useSelector(selectIsLoggedIn);
  useEffect(() => {
    // Without the catch, a failed logout would become an unhandled rejection.
    if (isLoggedIn) logoutWithoutRestarting(signOut).catch(() => undefined);
  }, [isLoggedIn, signOut]);
}
