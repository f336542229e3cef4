import { build_url, readBody, throw_resp_error, type RequestOptions } from '@/core/http/http';
import { camel_to_snake, snakeToCamel } from '@/core/values/keyCase';
import { codedError, codeOf, readRefusalBody } from '@/dashboard/state/codedError';
import {
  STRIPE_ERROR_CODE,
  USER_MEAL_SERVICE_ORDER_LIMIT_EXCEEDED_CODE,
  USER_ORDER_CONFLICT_CODE,
} from '@/dashboard/state/constants/menuConstants';
import type { UserOrder } from '@/dashboard/state/records';
import { patch, post, remove } from '../savingRequests';

const ORDERS_PATH = '/api/v5/dashboard/orders';

export const ORDER_NOT_SAVED = 'Failed to save order.';
const ORDER_NOT_CONFIRMED = "We couldn't confirm your order. Please refresh and check it.";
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

/** The order may have been saved or not: its answer was lost, unreadable or too late. */
function throwUnconfirmed(): never {
  throw codedError(ORDER_NOT_CONFIRMED, 'unconfirmed');
}

/** With these a gateway says the same of the answer that it waited for. */
const LOST_BEHIND_GATEWAY = [502, 504];

async function awaitAnswer(request: Promise<Response>): Promise<Response> {
  const response = await request.catch(throwUnconfirmed);
  return LOST_BEHIND_GATEWAY.includes(response.status) ? throwUnconfirmed() : response;
}

async function readSavedOrder(request: Promise<Response>): Promise<UserOrder> {
  const response = await awaitAnswer(request);
  if (response.status === 500) throw new Error(ORDER_NOT_SAVED);
  if (!response.ok) return throwRefusedOrder(response, ORDER_NOT_SAVED);
  const saved = snakeToCamel<UserOrder | null>(await readBody(response).catch(throwUnconfirmed));
  return saved?.id === undefined ? throwUnconfirmed() : saved;
}

export async function postUserOrder({
  cookies,
  order,
}: RequestOptions & { order: UserOrder }): Promise<UserOrder> {
  return readSavedOrder(post(build_url(ORDERS_PATH), camel_to_snake(order), { cookies }));
}

export async function patchUserOrder({
  cookies,
  orderId,
  payload,
}: RequestOptions & { orderId: number; payload: UserOrder }): Promise<UserOrder> {
  return readSavedOrder(patch(build_url(`${ORDERS_PATH}/${orderId}`), camel_to_snake(payload), { cookies }));
}

/** `item` is the id of the deleted line, not a dish. */
export async function deleteUserOrder({
  cookies,
  orderId,
}: RequestOptions & { orderId: number }): Promise<{ isDeleting: true; item: number }> {
  const response = await awaitAnswer(remove(build_url(`${ORDERS_PATH}/${orderId}`), { cookies }));
  if (!response.ok) {
    await throwRefusedOrder(response, `delete user order api call failed with order id ${orderId}`);
  }
  return { isDeleting: true, item: orderId };
}
