import { build_query, build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import type { MonthYear } from '@/core/values/dates';
import { snakeToCamel } from '@/core/values/keyCase';
import type {
  LocationTransaction,
  PendingTransactionMeal,
  UserTransaction,
  UserTransactionDetail,
} from './invoicesRecords';

type MonthQuery = RequestOptions & MonthYear;
type OfficeMonthQuery = MonthQuery & { locationId: number };

async function ask<Answer>(path: string, { cookies }: RequestOptions, context: string): Promise<Answer> {
  const response = await get(build_url(`/api/v4/pantrio/${path}`), { cookies });
  return snakeToCamel<Answer>(await readAnswer(response, context));
}

const officeMonth = ({ locationId, month, year }: OfficeMonthQuery) =>
  build_query({ address_id: locationId, month, year });

export function getUserTransactions({ cookies, month, year }: MonthQuery): Promise<UserTransaction[]> {
  return ask(`me/transactions${build_query({ month, year })}`, { cookies }, 'pantrio get user transactions');
}

export function getUserTransactionDetail({
  cookies,
  transactionId,
}: RequestOptions & Pick<UserTransaction, 'transactionId'>): Promise<UserTransactionDetail> {
  const path = `me/transactions/${encodeURIComponent(transactionId)}`;
  return ask(path, { cookies }, 'pantrio get user transaction details');
}

export function getLocationTransactions(query: OfficeMonthQuery): Promise<LocationTransaction[]> {
  return ask(`location/transactions${officeMonth(query)}`, query, 'pantrio get location transactions');
}

export async function getPendingTransactionOrders(
  query: OfficeMonthQuery,
): Promise<PendingTransactionMeal[]> {
  const { results } = await ask<{ results: PendingTransactionMeal[] }>(
    `pending_transactions${officeMonth(query)}`,
    query,
    'pantrio get pending transactions',
  );
  return results;
}
