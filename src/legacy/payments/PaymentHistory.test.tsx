import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { markOutdated } from '@/platform/absence';
import { set_location, setIsSwitchingCompany } from '../state/app/header';
import { setUpPaymentHistoryPage } from '../state/payments/paymentHistoryOperations';
import { setActiveTab } from '../state/payments/paymentHistorySlice';
import { CANAL, makeLegacyStore, makeLocation } from '../state/testing/makeLegacyStore';
import { MyTransactionDetails } from './MyTransactionDetails';
import { PendingTransactionDetails } from './OfficeDetails';
import { PaymentHistory } from './PaymentHistory';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useRoute: () => ({ params: { transactionId: 9 } }),
}));

const meal = { meal_type: 'Lunch', time: '2026-03-09T19:00:00Z', timezone: 'UTC', vendor: 'Green Fig' };

async function openOfficeTab() {
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-10T12:00:00Z'));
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

test("loads each office that is picked, but not another company's, whose rights aren't known yet", async () => {
  const { sent, store } = await openOfficeTab();
  await act(async () => void store.dispatch(set_location({ pantrio: CANAL })));
  await act(async () => void store.dispatch(setIsSwitchingCompany(true)));
  await act(async () => void store.dispatch(set_location({ pantrio: makeLocation(437, 'Quarry Lane') })));
  const offices = sent.flatMap(({ request }) => /address_id=(\d+)/.exec(request)?.[1] ?? []);
  expect(offices).toEqual(['412', '412', '425', '425']);
});

test('a meal in progress waits for the list when it is opened before the list has loaded', async () => {
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-10T12:00:00Z'));
  const list = heldAnswer();
  serve({ 'GET /api/v4/pantrio/pending_transactions?address_id=412&month=3&year=2026': list.answer });
  const store = makeLegacyStore({ profile: { is_company_admin: true } });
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

describe('a page that stays open', () => {
  const comeBack = () => act(async () => markOutdated());

  test('shows who has ordered since, and stays when the meal has left the list', async () => {
    jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-10T12:00:00Z'));
    const orderOf = (user_name: string) => ({ num_items_ordered: 1, user_name });
    const listed = (...names: string[]) => ({
      results: [{ ...meal, id: 9, num_items_ordered: 1, user_orders: names.map(orderOf) }],
    });
    const answers = [listed('Ann'), listed('Ann', 'Bo'), { results: [] }];
    serve({
      'GET /api/v4/pantrio/pending_transactions?address_id=412&month=3&year=2026': () => answers.shift(),
    });
    const store = makeLegacyStore({ profile: { is_company_admin: true } });
    await store.dispatch(setUpPaymentHistoryPage());
    render(
      <Provider store={store}>
        <PendingTransactionDetails />
      </Provider>,
    );
    expect(screen.queryByText('Bo')).toBeNull();
    await comeBack();
    expect(screen.getByText('Bo')).toBeOnTheScreen();
    await comeBack();
    expect(answers).toEqual([]);
    expect(screen.getByText('Bo')).toBeOnTheScreen();
  });

  test('asks again for a charge that failed, but not while the company changes', async () => {
    const answers = [refusal(500), { transaction_id: 9, line_items: [] }];
    const sent = serve({ 'GET /api/v4/pantrio/me/transactions/9': () => answers.shift() });
    const store = makeLegacyStore();
    render(
      <Provider store={store}>
        <MyTransactionDetails />
      </Provider>,
    );
    expect(await screen.findByRole('alert')).toBeOnTheScreen();
    act(() => void store.dispatch(setIsSwitchingCompany(true)));
    await comeBack();
    expect(sent).toHaveLength(1);
    act(() => void store.dispatch(setIsSwitchingCompany(false)));
    expect(await screen.findByText('Transaction ID')).toBeOnTheScreen();
  });
});
