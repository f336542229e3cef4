import { googleSignOut } from '@/platform/googleSignIn';
import { restartApplication } from '@/platform/restart';
import { config } from '../config';
import { startTimeLimit } from '../timeLimit';
import { clearLocalStorage, setAuthState, setDeeplinkNavigationState } from './storage';

function leaveWebHost(): Promise<Response> {
  const limit = startTimeLimit();
  return limit.within(fetch(`${config.ovBaseUrl}/logout`, { signal: limit.signal }));
}

let runningLogout: Promise<void> | null = null;

async function signOutAndRestart(): Promise<void> {
  // The device signs out even if the web host or Google refuse.
  leaveWebHost().catch(() => undefined);
  await googleSignOut().catch(() => undefined);
  await clearLocalStorage();
  await setAuthState(false);
  await setDeeplinkNavigationState(true);
  await restartApplication();
}

/** The full sign-out. It happens once, however many requests are refused: only a restart that failed allows another. */
export function logout(): Promise<void> {
  runningLogout ??= signOutAndRestart().catch((error: unknown) => {
    runningLogout = null;
    throw error;
  });
  return runningLogout;
}

/** For registration screens opened while signed in. Without a network the session is kept. */
export async function logoutWithoutRestarting(callback: () => void | Promise<void>): Promise<void> {
  await leaveWebHost();
  await clearLocalStorage();
  await setAuthState(false);
  await callback();
}
