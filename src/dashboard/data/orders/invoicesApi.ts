import { build_query, build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import type { MonthYear } from '@/core/values/dates';
import { snakeToCamel } from '@/core/values/keyCase';
import type {
  LocationTransaction,
  LocationTransactionDetail,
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

/** Throws if the answer isn't a list: the month would seem to have no charges, or the table would break. */
function expectList<Row>(rows: Row[]): Row[] {
  if (!Array.isArray(rows)) throw new TypeError('The transactions are not a list');
  return rows;
}

const officeMonth = ({ locationId, month, year }: OfficeMonthQuery) =>
  build_query({ address_id: locationId, month, year });

export async function getUserTransactions({ cookies, month, year }: MonthQuery): Promise<UserTransaction[]> {
  const path = `me/transactions${build_query({ month, year })}`;
  return expectList(await ask(path, { cookies }, 'pantrio get user transactions'));
}

export async function getUserTransactionDetail({
  cookies,
  transactionId,
}: RequestOptions & Pick<UserTransaction, 'transactionId'>): Promise<UserTransactionDetail> {
  const path = `me/transactions/${encodeURIComponent(transactionId)}`;
  const detail = await ask<UserTransactionDetail>(path, { cookies }, 'pantrio get user transaction details');
  return { ...detail, lineItems: expectList(detail.lineItems ?? []) };
}

export async function getLocationTransactions(query: OfficeMonthQuery): Promise<LocationTransaction[]> {
  const path = `location/transactions${officeMonth(query)}`;
  return expectList(await ask(path, query, 'pantrio get location transactions'));
}

export async function getLocationTransactionDetail({
  cookies,
  transactionId,
}: RequestOptions & Pick<LocationTransaction, 'transactionId'>): Promise<LocationTransactionDetail> {
  const path = `location/transactions/${encodeURIComponent(transactionId)}`;
  const context = `get location transaction detail for ${transactionId}`;
  const { meal, userOrders } = await ask<LocationTransactionDetail>(path, { cookies }, context);
  return { meal, userOrders: expectList(userOrders) };
}

export async function getPendingTransactionOrders(
  query: OfficeMonthQuery,
): Promise<PendingTransactionMeal[]> {
  const { results } = await ask<{ results: PendingTransactionMeal[] }>(
    `pending_transactions${officeMonth(query)}`,
    query,
    'pantrio get pending transactions',
  );
  return expectList(results);
}
