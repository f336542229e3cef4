import { build_url, get } from './http';
import type { SessionCookies } from './storage';

/** Whether the user's company has the V3 dashboard. A refusal means no, and never signs anybody out. */
export async function getUserEnabledDashboardForMobile({
  cookies,
}: {
  cookies: SessionCookies;
}): Promise<boolean> {
  const response = await get(build_url('/api/v5/dashboard/uses_mobile_dashboard_3'), { cookies });
  return response.ok && Boolean(await response.json());
}
