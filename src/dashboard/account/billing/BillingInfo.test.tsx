import { act, screen, waitFor } from '@testing-library/react-native';

import {
  fetchBillingPaymentMethod,
  updateBillingPaymentMethod,
} from '@/dashboard/state/billing/billingSlice';
import { makeUser } from '@/dashboard/state/testing/makers';
import { refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { press, showScreen, type } from '../testing/showScreen';
import { BillingInfo } from './BillingInfo';

const PATH = '/api/v4/pantrio/me/payment_method';
const [LOAD, SAVE, DELETE] = [`GET ${PATH}`, `POST ${PATH}`, `DELETE ${PATH}/5`];

const card = { brand: 'Visa', exp_month: '8', exp_year: '2031', id: 5, obscured_number: '****4242' };

async function askToDelete() {
  await screen.findByText('Visa ending in 4242');
  press('Edit');
  press('Delete Card');
}

test('a failed load is not taken for a missing card', async () => {
  serve({ [LOAD]: refusal(500) });
  showScreen(BillingInfo);
  await screen.findByText('Something went wrong');
  serve({ [LOAD]: card });
  press('Refresh');
  await screen.findByText('Exp: 8/31');
});

test('a card in the store stays after a failed load, and can be deleted after a failed attempt', async () => {
  const store = makeStore({ user: makeUser() });
  serve({ [LOAD]: card });
  await store.dispatch(fetchBillingPaymentMethod());
  serve({ [LOAD]: refusal(500), [DELETE]: refusal(500) });
  showScreen(BillingInfo, store);
  await askToDelete();
  press('Yes, Delete');
  await screen.findByText(/^An error occurred while deleting/);

  serve({ [DELETE]: {} });
  press('Close');
  press('Delete Card');
  press('Yes, Delete');
  await screen.findByLabelText('Name on Card');
  await waitFor(() => expect(screen.queryByText(/Delete Card/)).not.toBeOnTheScreen());
});

test("a card with an unbilled order can't be deleted, and the message with the order's date ends with the visit", async () => {
  serve({
    [LOAD]: { ...card, unpaid_meal: { date: '2026-03-18T01:30:00Z', timezone: 'America/Los_Angeles' } },
  });
  const { store } = showScreen(BillingInfo);
  await askToDelete();
  screen.getByText(/from today through Mar 17, 2026\. /);
  expect(screen.queryByText('Delete Card?')).toBeNull();

  screen.unmount();
  serve({ [LOAD]: card });
  showScreen(BillingInfo, store);
  await screen.findByLabelText('Name on Card');
  expect(screen.queryByText('Delete Card?')).toBeNull();
});

test('without a card the screen opens with the form, which stays after a refused save', async () => {
  serve({ [SAVE]: refusal(400) });
  const { store } = showScreen(BillingInfo);
  await screen.findByLabelText('Name on Card');
  expect(screen.queryByText('Delete Card')).toBeNull();
  type('Name on Card', 'Ann Lee');
  const stripeToken = {
    card: { country: 'US', exp_month: 4, exp_year: 2030, id: 'card_1', last4: '0002', type: 'Visa' },
    currency: 'USD',
    id: 'tok_1',
  };
  act(() => void store.dispatch(updateBillingPaymentMethod({ stripeToken })));
  await screen.findByText(/^An error occurred while saving/);
  expect(screen.getByLabelText('Name on Card')).toHaveDisplayValue('Ann Lee');
});
