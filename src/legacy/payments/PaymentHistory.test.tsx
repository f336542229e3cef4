/*
 * Tests the payment history against served answers and a legacy store. The first two tests share
 * openOfficeTab, which draws the page as an administrator and waits for the meals, and then check
 * how much is drawn and which offices are requested. The last one draws the details page of a
 * pending meal while the answer for its list is held back.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { heldAnswer, serve } from '@/dashboard/state/testing/server';
import { set_location, setIsSwitchingCompany } from '../state/app/header';
import { setUpPaymentHistoryPage } from '../state/payments/paymentHistoryOperations';
import { setActiveTab } from '../state/payments/paymentHistorySlice';
import { CANAL, makeLegacyStore, makeLocation } from '../state/testing/makeLegacyStore';
import { PendingTransactionDetails } from './OfficeDetails';
import { PaymentHistory } from './PaymentHistory';

// Only these two hooks are replaced, since they need a navigator around them. The id 9 belongs to
// the meal that the last test serves.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useRoute: () => ({ params: { transactionId: 9 } }),
}));

const meal = { meal_type: 'Lunch', time: '2026-03-09T19:00:00Z', timezone: 'UTC', vendor: 'Green Fig' };

async function openOfficeTab() {
  // Pins today to March 2026, because the served address names month=3 and year=2026.
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-10T12:00:00Z'));
  // The 600 meals have the same vendor, so the number of "Green Fig" texts found equals the number
  // of rows drawn.
  const sent = serve({
    'GET /api/v4/pantrio/location/transactions?address_id=412&month=3&year=2026': Array.from(
      { length: 600 },
      (_, id) => ({ amount: 100, meal, status: 'delivered', transaction_id: id }),
    ),
  });
  const store = makeLegacyStore({ profile: { is_company_admin: true } });
  store.dispatch(setActiveTab('officeTransactions'));
  render(
    <Provider store={store}>
      <PaymentHistory />
    </Provider>,
  );
  const rows = await screen.findAllByText('Green Fig');
  return { rows, sent, store };
}

test('only the first of 600 meals are rendered', async () => {
  expect((await openOfficeTab()).rows.length).toBeLessThan(50);
});

test("loads each chosen office, but not one of another company, whose permissions aren't known yet", async () => {
  const { sent, store } = await openOfficeTab();
  await act(async () => void store.dispatch(set_location({ pantrio: CANAL })));
  await act(async () => void store.dispatch(setIsSwitchingCompany(true)));
  await act(async () => void store.dispatch(set_location({ pantrio: makeLocation(437, 'Quarry Lane') })));
  // Takes the office's id from each request. Requests without one give an empty array, which
  // flatMap drops.
  const offices = sent.flatMap(({ request }) => /address_id=(\d+)/.exec(request)?.[1] ?? []);
  // Two requests for the first office and two for the second. The third was chosen during the
  // company switch, when the page shows a spinner, so 437 must be missing.
  expect(offices).toEqual(['412', '412', '425', '425']);
});

test("the page of a meal in progress waits for the list if that hasn't loaded", async () => {
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-10T12:00:00Z'));
  const list = heldAnswer();
  serve({ 'GET /api/v4/pantrio/pending_transactions?address_id=412&month=3&year=2026': list.answer });
  const store = makeLegacyStore({ profile: { is_company_admin: true } });
  // Started by hand, because the page with the list isn't drawn here.
  void store.dispatch(setUpPaymentHistoryPage());
  render(
    <Provider store={store}>
      <PendingTransactionDetails />
    </Provider>,
  );
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  list.send({ results: [{ ...meal, id: 9, num_items_ordered: 0 }] });
  expect(await screen.findByText('No user orders for this meal.')).toBeOnTheScreen();
});
