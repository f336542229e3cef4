import type { UnknownAction } from '@reduxjs/toolkit';

import { askUntilLoaded } from '../http/askAgain';
import { setImpersonateSession } from './impersonation';
import { getCookies, getImpersonateSession, type SessionCookies, setAuthState } from './storage';

/** Null when no session is stored. Rejects when that can't be read, which proves nothing. */
export async function readSession(): Promise<SessionCookies | null> {
  const cookies = await getCookies();
  if (cookies === undefined) throw new Error('The stored session could not be read');
  return cookies;
}

/** The first step in both interfaces' set-up: marks the device as signed in, and reads the stored session. */
export async function resumeSession(dispatch: (action: UnknownAction) => unknown) {
  await setAuthState(true);
  // Encrypted storage can fail for a moment. If it doesn't recover, the splash offers to sign out.
  const cookies = await askUntilLoaded(readSession);
  const impersonation = await getImpersonateSession();
  if (impersonation) dispatch(setImpersonateSession(impersonation));
  return { cookies, isImpersonating: Boolean(impersonation) };
}
