/*
 * Reads, saves and deletes the user's payment card over HTTP. A card token is first flattened by
 * `toPaymentMethodBody`, and its result is what `createPaymentMethod` expects as payload. Bodies
 * are turned to snake case on the way out and answers to camel case on the way in. Saving hands
 * `createOnce` both a way to post the card and a way to look for it among what is stored.
 */
import {
  build_url,
  get,
  post,
  readAnswer,
  remove,
  throw_resp_error,
  type RequestOptions,
} from '@/core/http/http';
import { createOnce } from '@/core/http/lostAnswers';
import { camel_to_snake, snakeToCamel } from '@/core/values/keyCase';
import { codedError, readRefusalBody } from '../codedError';
import { STRIPE_ERROR_CODE } from '../constants/menuConstants';
import type { PaymentMethod } from '../records';

const PAYMENT_METHOD_PATH = '/api/v4/pantrio/me/payment_method';

/** The payment service's token for a card. The card number never passes through this application. */
export interface CardToken {
  id: string;
  currency: string;
  card: {
    id: string;
    /** The brand. */
    type: string;
    country: string;
    exp_month: number;
    exp_year: number;
    last4: string;
  };
}

interface PaymentMethodBody {
  brand: string;
  country: string;
  currency: string;
  expMonth: string;
  expYear: string;
  last: string;
  paymentType: 'credit_card';
  sourceId: string;
  stripeToken: string;
}

/**
 * Expiry numbers become strings without padding: month 4 is sent as '4', not '04'.
 */
export const toPaymentMethodBody = ({ card, currency, id }: CardToken): PaymentMethodBody => ({
  brand: card.type,
  country: card.country,
  currency,
  expMonth: String(card.exp_month),
  expYear: String(card.exp_year),
  last: card.last4,
  paymentType: 'credit_card',
  sourceId: card.id,
  stripeToken: id,
});

/** Null when no card is stored. */
export async function getPaymentMethod({ cookies }: RequestOptions): Promise<PaymentMethod | null> {
  const response = await get(build_url(PAYMENT_METHOD_PATH), { cookies });
  // Must come before `readAnswer`, so that a missing card is an ordinary result and not a failed
  // request.
  if (response.status === 404) return null;
  return snakeToCamel(await readAnswer(response, 'get user payment method'));
}

/**
 * Compares what both sides know of a card: its last digits and its expiry. `Number` makes '04'
 * equal '4'. For a null card the first comparison is false, so the later lines never read a null.
 */
const isCard = ({ expMonth, expYear, last }: PaymentMethodBody, card: PaymentMethod | null) =>
  card?.obscuredNumber.endsWith(last) === true &&
  Number(card.expMonth) === Number(expMonth) &&
  Number(card.expYear) === Number(expYear);

export const createPaymentMethod = ({
  cookies,
  payload,
}: RequestOptions & { payload: PaymentMethodBody }): Promise<PaymentMethod> =>
  createOnce<PaymentMethod>({
    key: `card ${payload.last}`,
    create: async () => {
      const response = await post(build_url(PAYMENT_METHOD_PATH), camel_to_snake(payload), { cookies });
      if (response.status === 400) {
        // A refusal without a readable code gives undefined here, and the error then carries
        // 'unknown'.
        const { stripe_code: code } = await readRefusalBody<{ stripe_code: string }>(response);
        throw codedError('Error saving payment method', code || STRIPE_ERROR_CODE.unknown);
      }
      return snakeToCamel(await readAnswer(response, 'save payment method'));
    },
    // Another stored card doesn't count as found: the result is null unless digits and expiry
    // match the payload.
    find: async () => {
      const card = await getPaymentMethod({ cookies });
      return isCard(payload, card) ? card : null;
    },
    change: async (card) => card,
  });

export async function removePaymentMethod({ cookies, id }: RequestOptions & { id: number }): Promise<void> {
  const response = await remove(build_url(`${PAYMENT_METHOD_PATH}/${id}`), { cookies });
  if (!response.ok) await throw_resp_error(response, 'delete user payment method');
}
