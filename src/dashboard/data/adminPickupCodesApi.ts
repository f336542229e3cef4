import { build_query, build_url, get, throw_resp_error } from '../../core/http';
import { snakeToCamel } from '../../core/keyCase';
import type { SessionCookies } from '../../core/storage';
import { formatPickupCodeData, type AdminPickupCodesData } from './adminPickupCodesFormatters';

export async function fetchAdminPickupCodes({
  companyId,
  cookies,
  date,
}: {
  companyId: number;
  cookies: SessionCookies | null;
  date: string;
}): Promise<AdminPickupCodesData> {
  const query = build_query({ start_date: date, end_date: date, company_id: companyId });
  const response = await get(build_url(`/api/v4/pantrio/pickup_codes${query}`), { cookies });
  if (!response.ok) await throw_resp_error(response, 'pantrio get pickup codes');
  const { results } = (await response.json()) as { results: unknown };
  return formatPickupCodeData(snakeToCamel(results));
}
