import { getUserEnabledDashboardForMobile } from '@/core/http/dashboardCheck';
import type { AuthContextValue } from '@/core/session/auth';
import { unregisterDevice } from '@/core/session/deviceRegistration';
import { endSession } from '@/core/session/logout';
import { readSession } from '@/core/session/resumeSession';
import {
  getAuthState,
  getUsedDashboard3,
  getV3App,
  isForgetful,
  removeStoredCookies,
  type SessionCookies,
  setAuthState,
  setUsedDashboard3,
} from '@/core/session/storage';

type Auth = Pick<AuthContextValue, 'signIn' | 'signOut' | 'setIsUserOnDashboard3'>;

/**
 * Finds out who is signed in and to which generation they belong. Rejects when that is unknown, for instance without a
 * network: the session is kept and the splash stays.
 */
export async function checkLogin(auth: Auth): Promise<void> {
  const isSignedIn = await getAuthState();
  if (isSignedIn !== true) {
    // Undefined means that reading failed, which proves nothing. Otherwise a left-over session belongs to nobody.
    if (isSignedIn !== undefined) {
      await removeStoredCookies();
      await setAuthState(false);
      // A phone that can't store this has also forgotten who was signed in, and would still get their messages.
      if (isForgetful()) unregisterDevice();
    }
    await auth.signOut();
    return;
  }
  const cookies = await readSession();
  if (!cookies?.sso_session) {
    // Without a restart: on a full phone the next start would find the same.
    await endSession('no session was stored');
    await auth.signOut();
    return;
  }
  if (await isOnDashboard3(cookies)) await auth.setIsUserOnDashboard3();
  else void setUsedDashboard3(false);
  await auth.signIn();
}

async function isOnDashboard3(cookies: SessionCookies): Promise<boolean> {
  const choice = (await getV3App()) ?? (await getUserEnabledDashboardForMobile({ cookies, repeats: 0 }));
  return choice ?? (await getUsedDashboard3()) ?? false;
}
