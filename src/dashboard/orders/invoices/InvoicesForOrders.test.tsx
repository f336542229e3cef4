import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { Provider } from 'react-redux';

import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { markOutdated } from '@/platform/absence';
import { InvoicesForOrders } from './InvoicesForOrders';

const mockNavigate = jest.fn();
const mockTrack = jest.fn();
jest.mock('@react-navigation/native', () => ({
  useIsFocused: () => true,
  useNavigation: () => ({ navigate: mockNavigate }),
}));
jest.mock('@/core/reporting/analytics', () => ({ useTrackAnalytics: () => mockTrack }));
jest.useFakeTimers({
  doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'],
  now: new Date(2026, 2, 10, 8),
});

const MINE = 'GET /api/v4/pantrio/me/transactions?month=3&year=2026';
const PAST = 'GET /api/v4/pantrio/location/transactions?address_id=12&month=3&year=2026';
const PENDING = 'GET /api/v4/pantrio/pending_transactions?address_id=12&month=3&year=2026';
const NO_CHARGES = "You don't have transactions for this month.";

const charge = { amount: 525, charge_date: null, status: 'pending', transaction_id: 71 };
const dinner = {
  id: 5,
  meal_type: 'Dinner',
  num_items_ordered: 0,
  time: '2026-03-12T09:30:00Z',
  timezone: 'Pacific/Honolulu',
  vendor: 'Green Fork',
};

const settle = () => act(() => jest.advanceTimersByTimeAsync(500));

async function tap(text: RegExp | string) {
  fireEvent.press(screen.getByText(text));
  await settle();
}

async function pull() {
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  await settle();
}

/** The test may change `answers` later. */
async function open(answers: Record<string, unknown>) {
  answers['POST /api/v4/catering/switch_selected_company_person'] = {};
  const sent = serve(answers);
  const assignedLocations = [
    makeLocation({ isCompanyAdmin: true, locationId: 12, locationName: 'Harbour' }),
    makeLocation({ locationId: 13, locationName: 'Hill' }),
  ];
  render(
    <Provider store={makeStore({ user: makeUser({ assignedLocations }) })}>
      <InvoicesForOrders />
    </Provider>,
  );
  await settle();
  return sent;
}

async function chooseOffice() {
  await tap('Office Invoices');
  await tap('Select Location');
  expect(screen.queryByText('Hill')).toBeNull();
  await tap('Harbour');
}

test('a failed list does not read as an empty one, and both "Refresh" and a pull load it again', async () => {
  const answers: Record<string, unknown> = { [MINE]: refusal(500) };
  await open(answers);
  expect(screen.queryByText(NO_CHARGES)).toBeNull();

  answers[MINE] = [charge];
  await tap('Refresh');
  expect(screen.getByRole('button', { name: /Invoice 71/ })).toHaveTextContent('71-$5.25Pending');

  answers[MINE] = [];
  await pull();
  expect(screen.getByText(NO_CHARGES)).toBeOnTheScreen();
});

test('both lists stay as they are while they load again after an absence', async () => {
  const answers: Record<string, unknown> = { [MINE]: [charge], [PAST]: [], [PENDING]: { results: [] } };
  const returnTo = async (request: string, text: RegExp | string) => {
    answers[request] = heldAnswer().answer;
    act(() => markOutdated());
    await settle();
    expect(screen.getByText(text)).toBeOnTheScreen();
  };
  await open(answers);
  await returnTo(MINE, '71');
  await chooseOffice();
  await returnTo(PAST, /^This location has no transactions/);
});

test('a tap on a charge is tracked and opens its invoice', async () => {
  const line_items = [{ description: 'Delivery fee', meal_id: 5, total_charge: 525 }];
  await open({ [MINE]: [charge], 'GET /api/v4/pantrio/me/transactions/71': { ...charge, line_items } });
  await tap('71');
  expect(screen.getByText('Delivery fee')).toBeOnTheScreen();
  expect(mockTrack.mock.calls.map(([event]) => event)).toEqual(['app3_orders_invoices_item_click']);
});

test("after a failed pull an office's meals in progress stay, and its past meals say that they failed", async () => {
  const answers: Record<string, unknown> = { [PAST]: [], [PENDING]: { results: [dinner] } };
  await open(answers);
  await chooseOffice();
  expect(screen.getByText(/^This location has no transactions/)).toBeOnTheScreen();

  answers[PAST] = answers[PENDING] = refusal(500);
  await pull();
  expect(screen.getByText('Green Fork')).toBeOnTheScreen();
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();
  expect(screen.queryByText(/^This location has no transactions/)).toBeNull();

  await tap('March 2026');
  await tap('February 2026');
  expect(screen.queryByText('Meals in Progress')).toBeNull();
});

test("a meal that nobody ordered from opens without a request and leads on, all in the office's zone", async () => {
  const sent = await open({ [PENDING]: { results: [dinner] } });
  await chooseOffice();
  const requests = sent.length;
  await tap('03/11');
  expect(screen.getByText('03/11/26')).toBeOnTheScreen();
  expect(screen.getByText('No user orders for this meal.')).toBeOnTheScreen();
  expect(sent).toHaveLength(requests);

  await tap('View Order');
  expect(screen.queryByText('Orders Details')).toBeNull();
  expect(mockNavigate).toHaveBeenCalledWith('Meal Details', {
    date: '2026-03-11',
    locationId: 12,
    mealType: 'Dinner',
    previousScreenName: 'orders',
    time: '23:30:00',
  });
});
