import { addToTrail } from '@/platform/errorReporting';
import { googleSignOut } from '@/platform/googleSignIn';
import { restartApplication } from '@/platform/restart';
import { config } from '../config';
import { keepRecentLink } from '../navigation/deepLinks';
import { startTimeLimit } from '../timeLimit';
import { unregisterDevice } from './deviceRegistration';
import {
  clearLocalStorage,
  getShutOut,
  setAuthState,
  setDeeplinkNavigationState,
  setShutOut,
} from './storage';

export type SignOutReason =
  | 'the user has chosen it'
  | 'the backend refused the session'
  | 'no session was stored'
  | 'no office is open to the user'
  | 'somebody registers';

const noteReason = (reason: SignOutReason) => addToTrail(`Signed out, because ${reason}`);

function leaveWebHost(): Promise<Response> {
  const url = `${config.ovBaseUrl}/logout`;
  const limit = startTimeLimit(url);
  return limit.within(fetch(url, { signal: limit.signal }));
}

let runningLogout: Promise<void> | null = null;

/** Signs out without a restart, so the screens don't change yet. */
export async function endSession(reason: SignOutReason): Promise<void> {
  noteReason(reason);
  // The device signs out even if the web host or Google refuse.
  leaveWebHost().catch(() => undefined);
  unregisterDevice();
  await googleSignOut().catch(() => undefined);
  await clearLocalStorage();
  if (reason === 'the backend refused the session' || reason === 'no session was stored')
    await keepRecentLink();
  await setAuthState(false);
  await setDeeplinkNavigationState(true);
  if (reason === 'no office is open to the user') await setShutOut(true);
}

async function signOutAndRestart(reason: SignOutReason): Promise<void> {
  await endSession(reason);
  await restartApplication();
}

/**
 * Signs out and restarts the app. If several requests are refused, this happens only once, unless the restart fails.
 */
export function logout(reason: SignOutReason): Promise<void> {
  runningLogout ??= signOutAndRestart(reason).catch((error: unknown) => {
    runningLogout = null;
    throw error;
  });
  return runningLogout;
}

/** Whether the last user was signed out because no office is open to them. True only once. */
export async function wasShutOut(): Promise<boolean> {
  const isShutOut = (await getShutOut()) === true;
  if (isShutOut) await setShutOut(false);
  return isShutOut;
}

/**
 * For a registration screen that opens while somebody is signed in. So far none can. Without a network the session is
 * kept. @public
 */
export async function logoutWithoutRestarting(callback: () => void | Promise<void>): Promise<void> {
  await leaveWebHost();
  noteReason('somebody registers');
  unregisterDevice();
  await clearLocalStorage();
  await setAuthState(false);
  await callback();
}
