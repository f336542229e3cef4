import { getUserEnabledDashboardForMobile } from '@/core/http/dashboardCheck';
import type { AuthContextValue } from '@/core/session/auth';
import { unregisterDevice } from '@/core/session/deviceRegistration';
import { endSession } from '@/core/session/logout';
import { readSession } from '@/core/session/resumeSession';
import {
  getAuthState,
  getUsedDashboard3,
  getV3App,
  hasUnstoredData,
  removeStoredCookies,
  type SessionCookies,
  setAuthState,
  setUsedDashboard3,
} from '@/core/session/storage';

type Auth = Pick<AuthContextValue, 'signIn' | 'signOut' | 'setIsUserOnDashboard3'>;

/**
 * Finds out who is signed in and which interface they use. Rejects when that is unknown, for instance without a
 * network: then the session is kept and the splash stays.
 */
export async function checkLogin(auth: Auth): Promise<void> {
  const isSignedIn = await getAuthState();
  if (isSignedIn !== true) {
    // Undefined means that reading failed, so somebody may be signed in. Otherwise nobody is, and an old session can
    // be removed.
    if (isSignedIn !== undefined) {
      await removeStoredCookies();
      await setAuthState(false);
      // If the device can't store anything, it may also have lost the last sign-in. That user's messages must not come.
      if (hasUnstoredData()) unregisterDevice();
    }
    await auth.signOut();
    return;
  }
  const cookies = await readSession();
  if (!cookies?.sso_session) {
    // Don't restart: a device that can't store the sign-out would end up here at every start.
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
