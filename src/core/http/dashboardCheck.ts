import type { SessionCookies } from '../session/storage';
import { build_url, get, isRefusal, readBody } from './http';

/**
 * Whether the user's company has the V3 dashboard. A refused request means no and doesn't sign the user out. Undefined
 * while the service fails.
 */
export async function getUserEnabledDashboardForMobile({
  cookies,
}: {
  cookies: SessionCookies;
}): Promise<boolean | undefined> {
  const response = await get(build_url('/api/v5/dashboard/uses_mobile_dashboard_3'), { cookies });
  if (response.ok) return Boolean(await readBody(response));
  return isRefusal(response.status) ? false : undefined;
}
