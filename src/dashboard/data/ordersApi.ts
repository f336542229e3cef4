import { build_url, get, throw_resp_error } from '../../core/http';
import { snakeToCamel } from '../../core/keyCase';
import type { SessionCookies } from '../../core/storage';
import { formatPastOrder, formatUserOrders } from './ordersFormatters';

interface SpanQuery {
  cookies: SessionCookies | null;
  /** "YYYY-MM-DD" */
  startDate: string;
  endDate: string;
}

export async function getUserOrders({ cookies, endDate, startDate }: SpanQuery) {
  const url = build_url(`/api/v5/user_orders?start_date=${startDate}&end_date=${endDate}`);
  const response = await get(url, { cookies });
  if (!response.ok) await throw_resp_error(response, 'upcoming orders get');
  return formatUserOrders(snakeToCamel(await response.json()));
}

/** The meals of which the user ordered something, with the ordered dishes only. */
export async function getPastOrders({ cookies, endDate, startDate }: SpanQuery) {
  const query = `start_date=${startDate}&end_date=${endDate}&exclude_unordered_pt_meals=True&only_ordered_items=true`;
  const url = build_url(`/api/v5/dashboard/ratings/get_ratings_for_meals?${query}`);
  const response = await get(url, { cookies });
  if (!response.ok) await throw_resp_error(response, 'get past meals');
  return formatPastOrder(snakeToCamel(await response.json()));
}
