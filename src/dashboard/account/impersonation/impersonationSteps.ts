import type { RequestOptions } from '@/core/http/http';
import { unregisterDevice } from '@/core/session/deviceRegistration';
import type { ImpersonationSession } from '@/core/session/impersonation';
import {
  clearLocalStorage,
  forgetChoices,
  setCookiesInLocalStorage,
  setDataInLocalStorage,
  STORAGE_KEYS,
} from '@/core/session/storage';
import { restartApplication } from '@/platform/restart';
import { generateCookiesObject } from '@/signin/sessionCookies';
import { generateParams } from '@/signin/signInApi';
import { impersonate, type ImpersonationCandidate } from './impersonationApi';

interface ImpersonationRequest extends RequestOptions {
  candidate: ImpersonationCandidate;
  /** Called when the session arrives. False cancels the impersonation, for example if the user has left the screen. */
  isStillWanted: () => boolean;
}

/** Restarts the application as that user. If the backend refuses, it throws and has stored nothing. */
export async function startImpersonation({
  candidate,
  cookies,
  isStillWanted,
}: ImpersonationRequest): Promise<void> {
  const param = generateParams('Impersonate', { userId: candidate.id });
  const { data } = await impersonate({ cookies, param });
  if (!isStillWanted()) return;
  const session: ImpersonationSession = { ...candidate, isImpersonating: true };
  await forgetChoices();
  await setCookiesInLocalStorage(generateCookiesObject(data.cookies));
  await setDataInLocalStorage(STORAGE_KEYS.impersonating, session);
  await restartApplication();
}

/** Starts the application signed out, because the impersonation has replaced the staff member's own session. */
export async function endImpersonation(): Promise<void> {
  unregisterDevice();
  await clearLocalStorage();
  await restartApplication();
}
