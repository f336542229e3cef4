import type { UnknownAction } from '@reduxjs/toolkit';

import { setImpersonateSession } from './impersonation';
import { getCookies, getImpersonateSession, setAuthState } from './storage';

/** How each generation's set-up begins: marks the device as signed in, and reads the stored session. */
export async function resumeSession(dispatch: (action: UnknownAction) => unknown) {
  await setAuthState(true);
  const cookies = await getCookies();
  const impersonation = await getImpersonateSession();
  if (impersonation) dispatch(setImpersonateSession(impersonation));
  return { cookies: cookies ?? null, isImpersonating: Boolean(impersonation) };
}
