import { makeUser } from '../testing/makers';
import { heldAnswer, noNetwork, refusal, serve } from '../testing/server';
import { makeStore } from '../testing/store';
import type { CardToken } from './billingApi';
import {
  deleteBillingPaymentMethod,
  deletePaymentMethodShowValidations,
  fetchBillingPaymentMethod,
  resetPaymentMethodSavedNotification,
  selectBilling,
  selectHasBillingPaymentMethod,
  setBillingModalVisibility,
  updateBillingPaymentMethod,
} from './billingSlice';

const PATH = '/api/v4/pantrio/me/payment_method';
const card = { id: 5, brand: 'Visa', obscured_number: '****4242', exp_month: '4', exp_year: '2030' };
const stripeToken: CardToken = {
  id: 'tok_1',
  currency: 'USD',
  card: { id: 'card_1', type: 'Visa', country: 'US', exp_month: 4, exp_year: 2030, last4: '4242' },
};
const noNotice = { error: false, errorCode: '', redirect: false, success: false, visible: false };

function start() {
  const store = makeStore({ user: makeUser() });
  return {
    store,
    billing: () => selectBilling(store.getState()),
    hasCard: () => selectHasBillingPaymentMethod(store.getState()),
  };
}

test.each([
  ['a stored card', card, true],
  ['no card', refusal(404), false],
  ['an empty record', {}, false],
])('%s is found', async (_, answer, expected) => {
  const { billing, hasCard, store } = start();
  serve({ [`GET ${PATH}`]: answer });
  await store.dispatch(fetchBillingPaymentMethod());
  expect(hasCard()).toBe(expected);
  expect(billing()).toMatchObject({ error: null, isLoading: false });
});

test('a saved card is sent in the format of the backend, and a late answer does not lose it', async () => {
  const { billing, store } = start();
  const { answer, send } = heldAnswer();
  const sent = serve({ [`GET ${PATH}`]: answer, [`POST ${PATH}`]: card });
  const fetching = store.dispatch(fetchBillingPaymentMethod());
  await store.dispatch(updateBillingPaymentMethod({ stripeToken }));
  expect(sent[1]!.body).toEqual({
    brand: 'Visa',
    country: 'US',
    currency: 'USD',
    exp_month: '4',
    exp_year: '2030',
    last: '4242',
    payment_type: 'credit_card',
    source_id: 'card_1',
    stripe_token: 'tok_1',
  });
  send(refusal(404));
  await fetching;
  expect(billing()).toMatchObject({ isLoading: false, paymentMethod: { obscuredNumber: '****4242' } });
});

test.each([
  ['a wrong code', refusal(400, { stripe_code: 'incorrect_cvc' }), 'incorrect_cvc'],
  ['no reason', refusal(400), 'unknown'],
  ['a body that is no JSON', new Response('<html>', { status: 400 }), 'unknown'],
  ['an outage', refusal(500), 'unknown'],
])(
  'a card refused for %s leaves the old one and says so, until the next try',
  async (_, answer, errorCode) => {
    const { billing, hasCard, store } = start();
    const answers = [card, answer, card];
    serve({ [`POST ${PATH}`]: () => answers.shift() });
    await store.dispatch(updateBillingPaymentMethod({ stripeToken }));
    await store.dispatch(updateBillingPaymentMethod({ stripeToken }));
    expect(billing()).toMatchObject({
      isLoading: false,
      paymentMethodSavedNotification: { ...noNotice, error: true, errorCode, visible: true },
    });
    expect(hasCard()).toBe(true);
    await store.dispatch(updateBillingPaymentMethod({ stripeToken }));
    expect(billing().paymentMethodSavedNotification).toEqual(noNotice);
    store.dispatch(resetPaymentMethodSavedNotification());
    expect(billing().paymentMethodSavedNotification).toEqual(noNotice);
  },
);

test('a card whose answer was lost is neither refused nor kept from being deleted', async () => {
  const { billing, store } = start();
  serve({ [`GET ${PATH}`]: card, [`DELETE ${PATH}/5`]: noNetwork });
  await store.dispatch(fetchBillingPaymentMethod());
  const before = billing();
  serve({ [`POST ${PATH}`]: noNetwork, [`DELETE ${PATH}/5`]: noNetwork });
  await store.dispatch(updateBillingPaymentMethod({ stripeToken }));
  await store.dispatch(deleteBillingPaymentMethod());
  expect({ ...billing(), error: null }).toEqual(before);
});

test('a failed deletion keeps the card and does not block the next one', async () => {
  const { billing, hasCard, store } = start();
  const answers = [refusal(500), {}];
  const sent = serve({ [`GET ${PATH}`]: card, [`DELETE ${PATH}/5`]: () => answers.shift() });
  await store.dispatch(deleteBillingPaymentMethod());
  expect(sent).toEqual([]);

  await store.dispatch(fetchBillingPaymentMethod());
  store.dispatch(deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: true }));
  await store.dispatch(deleteBillingPaymentMethod());
  expect(billing().deletePaymentMethod).toEqual({
    busy: false,
    error: true,
    shouldDeleteValidationsVisible: false,
  });
  expect(hasCard()).toBe(true);
  store.dispatch(deletePaymentMethodShowValidations({ shouldDeleteValidationsVisible: false }));
  expect(billing().deletePaymentMethod.error).toBe(false);

  await store.dispatch(deleteBillingPaymentMethod());
  expect(hasCard()).toBe(false);
});

test('the prompt keeps what continues the order until it closes', () => {
  const { billing, store } = start();
  const onBillingSuccess = jest.fn();
  store.dispatch(setBillingModalVisibility({ isVisible: true, onBillingSuccess }));
  expect(billing().onBillingSuccess).toBe(onBillingSuccess);
  store.dispatch(setBillingModalVisibility({ isVisible: false }));
  expect(billing()).toMatchObject({ isModalVisible: false, onBillingSuccess: null });
});
