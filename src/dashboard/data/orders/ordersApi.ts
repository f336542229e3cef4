import { build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import { snakeToCamel } from '@/core/values/keyCase';
import { formatPastOrder, formatUserOrders } from './ordersFormatters';

interface SpanQuery extends RequestOptions {
  /** "YYYY-MM-DD" */
  startDate: string;
  endDate: string;
}

export async function getUserOrders({ cookies, endDate, startDate }: SpanQuery) {
  const url = build_url(`/api/v5/user_orders?start_date=${startDate}&end_date=${endDate}`);
  const response = await get(url, { cookies });
  return formatUserOrders(snakeToCamel(await readAnswer(response, 'upcoming orders get')));
}

/** The meals from which the user ordered, with only the ordered dishes. */
export async function getPastOrders({ cookies, endDate, startDate }: SpanQuery) {
  const query = `start_date=${startDate}&end_date=${endDate}&exclude_unordered_pt_meals=True&only_ordered_items=true`;
  const url = build_url(`/api/v5/dashboard/ratings/get_ratings_for_meals?${query}`);
  const response = await get(url, { cookies });
  return formatPastOrder(snakeToCamel(await readAnswer(response, 'get past meals')));
}
