import type { SessionCookies } from '../session/storage';
import { wait } from './askAgain';
import { build_url, get, isRefusal, readBody } from './http';

const RETRY_MS = 1_500;

/** A slower failure isn't repeated, because the sign-in waits for it and would seem to hang. */
const QUICK_MS = 3_000;

/**
 * Whether the user's company has the V3 dashboard. A refused request means no, and doesn't sign the user out. Undefined
 * if the backend fails. The request is repeated, because a sign-in has no earlier answer to fall back on.
 */
export async function getUserEnabledDashboardForMobile({
  cookies,
  repeats = 2,
}: {
  cookies: SessionCookies;
  repeats?: number;
}): Promise<boolean | undefined> {
  const askedAt = Date.now();
  const response = await get(build_url('/api/v5/dashboard/uses_mobile_dashboard_3'), { cookies });
  if (response.ok) return Boolean(await readBody(response));
  if (isRefusal(response.status)) return false;
  if (repeats === 0 || Date.now() - askedAt > QUICK_MS) return undefined;
  await wait(RETRY_MS);
  return getUserEnabledDashboardForMobile({ cookies, repeats: repeats - 1 });
}
