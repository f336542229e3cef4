import { build_query, build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import { snakeToCamel } from '@/core/values/keyCase';
import { formatPickupCodeData, type AdminPickupCodesData } from './adminPickupCodesFormatters';

export async function fetchAdminPickupCodes({
  companyId,
  cookies,
  date,
}: RequestOptions & { companyId: number; date: string }): Promise<AdminPickupCodesData> {
  const query = build_query({ start_date: date, end_date: date, company_id: companyId });
  const response = await get(build_url(`/api/v4/pantrio/pickup_codes${query}`), { cookies });
  const { results } = await readAnswer<{ results: unknown }>(response, 'pantrio get pickup codes');
  return formatPickupCodeData(snakeToCamel(results));
}
