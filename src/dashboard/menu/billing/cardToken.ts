import { startTimeLimit } from '@/core/timeLimit';
import type { CardToken } from '@/dashboard/state/billing/billingApi';
import { createCardToken } from '@/platform/cardPayment';

/**
 * Exchanges the card in the form for a token of the payment service. The payment library would wait for more than a
 * minute.
 */
export async function generateStripeToken(): Promise<CardToken> {
  const { card, id } = await startTimeLimit('').within(createCardToken());
  const { brand, expMonth, expYear, ...description } = card;
  return {
    card: { ...description, exp_month: expMonth, exp_year: expYear, type: brand },
    currency: 'USD',
    id,
  };
}
