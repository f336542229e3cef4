import {
  build_url,
  patch,
  post,
  readBody,
  remove,
  throw_resp_error,
  type RequestOptions,
} from '@/core/http/http';
import { lostAnswer } from '@/core/http/lostAnswers';
import { camel_to_snake, snakeToCamel } from '@/core/values/keyCase';
import { codedError, codeOf, readRefusalBody } from '@/dashboard/state/codedError';
import {
  STRIPE_ERROR_CODE,
  USER_MEAL_SERVICE_ORDER_LIMIT_EXCEEDED_CODE,
  USER_ORDER_CONFLICT_CODE,
} from '@/dashboard/state/constants/menuConstants';
import type { StoredOrder, UserOrder } from '@/dashboard/state/records';
import { trackSave } from '../savingRequests';

const ORDERS_PATH = '/api/v5/dashboard/orders';

export const ORDER_NOT_SAVED = 'Failed to save order.';
const DISH_TAKEN =
  'Sorry, one of the items you were trying to order is no longer available because another user beat you to it. Please refresh the menu page for updated quantities.';

/** Thrown unchanged when an order violates a rule that a modal explains. */
export interface OrderConflict {
  code: string;
  meta?: unknown;
}

export function isOrderConflict(failure: unknown): failure is OrderConflict {
  const code = codeOf(failure);
  return code === USER_ORDER_CONFLICT_CODE || code === USER_MEAL_SERVICE_ORDER_LIMIT_EXCEEDED_CODE;
}

/** The message of a refusal with a code is written for users. */
async function throwRefusedOrder(response: Response, context: string): Promise<never> {
  if (response.status === 400) {
    const { message, stripe_code: code } = await readRefusalBody<{ message: string; stripe_code: string }>(
      response,
    );
    throw codedError(message || ORDER_NOT_SAVED, code || STRIPE_ERROR_CODE.unknown);
  }
  if (response.status === 409) {
    const conflict = await readRefusalBody<OrderConflict>(response);
    if (isOrderConflict(conflict)) throw conflict;
    throw codedError(DISH_TAKEN, conflict.code || STRIPE_ERROR_CODE.unknown);
  }
  return throw_resp_error(response, context);
}

async function readSavedOrder(response: Response): Promise<StoredOrder> {
  if (response.status === 500) throw new Error(ORDER_NOT_SAVED);
  if (!response.ok) return throwRefusedOrder(response, ORDER_NOT_SAVED);
  const saved = snakeToCamel<StoredOrder | null>(await readBody(response));
  if (saved?.id === undefined) throw lostAnswer();
  return saved;
}

export async function postUserOrder({
  cookies,
  order,
}: RequestOptions & { order: UserOrder }): Promise<StoredOrder> {
  return readSavedOrder(await trackSave(post(build_url(ORDERS_PATH), camel_to_snake(order), { cookies })));
}

export async function patchUserOrder({
  cookies,
  orderId,
  payload,
}: RequestOptions & { orderId: number; payload: UserOrder }): Promise<StoredOrder> {
  const url = build_url(`${ORDERS_PATH}/${orderId}`);
  return readSavedOrder(await trackSave(patch(url, camel_to_snake(payload), { cookies })));
}

/** `item` is the id of the deleted line, not a dish. */
export async function deleteUserOrder({
  cookies,
  orderId,
}: RequestOptions & { orderId: number }): Promise<{ isDeleting: true; item: number }> {
  const response = await trackSave(remove(build_url(`${ORDERS_PATH}/${orderId}`), { cookies }));
  if (!response.ok) {
    await throwRefusedOrder(response, `delete user order api call failed with order id ${orderId}`);
  }
  return { isDeleting: true, item: orderId };
}
