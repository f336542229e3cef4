// oxlint-disable-next-line no-restricted-imports -- the test plays the payment service through its mock
import { CardField, createToken, initStripe } from '@stripe/stripe-react-native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { config } from '@/core/config';
import { notifySentry } from '@/core/reporting/errorReports';
import {
  selectHasBillingPaymentMethod,
  setBillingModalVisibility,
} from '@/dashboard/state/billing/billingSlice';
import { refusal, serve } from '@/dashboard/state/testing/server';
import { makePages } from '../testing/pages';
import { BillingModalWrapper } from './BillingModal';

jest.mock('@/core/reporting/errorReports');

const SAVE = 'POST /api/v4/pantrio/me/payment_method';
const BANNER = /An error occurred while saving your card information/;

const token = {
  card: { brand: 'Visa', country: 'US', expMonth: 4, expYear: 2030, id: 'card_1', last4: '4242' },
  id: 'tok_1',
};

const complete = { complete: true, validCVC: 'Valid', validExpiryDate: 'Valid', validNumber: 'Valid' };
const typeCard = (report: object) => fireEvent(screen.UNSAFE_getByType(CardField), 'cardChange', report);

/** Opens the form as an order does that needs a card. */
function openForm(answer: unknown) {
  const sent = serve({ [SAVE]: answer });
  const store = makePages();
  const onBillingSuccess = jest.fn();
  render(
    <Provider store={store}>
      <BillingModalWrapper />
    </Provider>,
  );
  act(() => void store.dispatch(setBillingModalVisibility({ isVisible: true, onBillingSuccess })));
  fireEvent.press(screen.getByRole('button', { name: 'Yes' }));
  return { onBillingSuccess, sent, store };
}

async function openPrompt(answer: unknown = { id: 5 }) {
  const opened = openForm(answer);
  // The payment library's field appears once the library has its key.
  await waitFor(() => screen.UNSAFE_getByType(CardField));
  return opened;
}

function fillIn() {
  fireEvent.changeText(screen.getByLabelText('Name on Card'), 'Ann Lee');
  fireEvent.changeText(screen.getByLabelText('Zip'), '94105');
  typeCard(complete);
}

const save = () => fireEvent.press(screen.getByRole('button', { name: 'Save' }));
const isOpen = () => screen.queryByRole('button', { name: 'Save' }) !== null;

jest.useFakeTimers();

beforeEach(() => {
  config.STRIPE_KEY = 'pk_test';
  jest.mocked(initStripe).mockResolvedValue();
  jest.mocked(createToken).mockResolvedValue({ token } as never);
});

it('stores a card and goes on with the order that waited for it', async () => {
  const { onBillingSuccess, sent, store } = await openPrompt();
  fillIn();
  save();
  await waitFor(() => expect(onBillingSuccess).toHaveBeenCalledTimes(1));
  await waitFor(() => expect(isOpen()).toBe(false));
  expect(selectHasBillingPaymentMethod(store.getState())).toBe(true);
  expect(sent.map(({ body }) => body)).toEqual([
    {
      brand: 'Visa',
      country: 'US',
      currency: 'USD',
      exp_month: '4',
      exp_year: '2030',
      last: '4242',
      payment_type: 'credit_card',
      source_id: 'card_1',
      stripe_token: 'tok_1',
    },
  ]);
});

it.each<[string, () => unknown, unknown, number, number?]>([
  [
    'refused by the payment service',
    () => Promise.resolve({ error: { code: 'Failed', message: 'No' } }),
    {},
    0,
  ],
  ['lost on the way to it', () => Promise.reject(new Error('No network')), {}, 0],
  ['left without an answer', () => new Promise(() => {}), {}, 0, 30],
  [
    'refused by the server',
    () => Promise.resolve({ token }),
    refusal(400, { stripe_code: 'expired_card' }),
    1,
  ],
])(
  'keeps the form and the order waiting when the card is %s',
  async (_, answer, serverAnswer, requests, seconds = 0) => {
    jest.mocked(createToken).mockImplementation(answer as typeof createToken);
    const { onBillingSuccess, sent } = await openPrompt(serverAnswer);
    fillIn();
    save();
    await act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
    await screen.findByText(BANNER);
    expect(sent).toHaveLength(requests);
    expect(onBillingSuccess).not.toHaveBeenCalled();
    expect(screen.getByLabelText('Name on Card')).toHaveProp('value', 'Ann Lee');
    fireEvent.press(screen.getByRole('button', { name: 'Close the message' }));
    expect(screen.queryByText(BANNER)).toBeNull();
  },
);

it('closes once the card is stored, also when the order that waited fails', async () => {
  const { onBillingSuccess } = await openPrompt();
  const failure = new Error('The dish is gone');
  onBillingSuccess.mockImplementation(() => {
    throw failure;
  });
  fillIn();
  save();
  await waitFor(() => expect(isOpen()).toBe(false));
  expect(screen.queryByText(BANNER)).toBeNull();
  expect(notifySentry).toHaveBeenCalledWith(failure);
});

it('drops the waiting order when it is closed, and begins again with the question', async () => {
  const { onBillingSuccess, store } = await openPrompt();
  fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
  await waitFor(() => expect(isOpen()).toBe(false));
  act(() => void store.dispatch(setBillingModalVisibility({ isVisible: true })));
  screen.getByRole('button', { name: 'Yes' });
  expect(onBillingSuccess).not.toHaveBeenCalled();
});

it.each([
  ['has no key for the payment service', ''],
  ['has a key that is none', 'pk_wrong'],
])('says so in place of the field when the build %s', async (_, key) => {
  config.STRIPE_KEY = key;
  jest.mocked(initStripe).mockRejectedValue(new Error('Invalid key'));
  openForm({});
  await screen.findByText(/Cards can't be added/);
  expect(screen.UNSAFE_queryByType(CardField)).toBeNull();
});

it('lets only a whole form be saved, and says what is wrong', async () => {
  await openPrompt();
  const isSavable = () => screen.queryByRole('button', { disabled: false, name: 'Save' }) !== null;
  fillIn();
  expect(isSavable()).toBe(true);

  fireEvent.changeText(screen.getByLabelText('Name on Card'), '');
  screen.getByText('Name is required');
  expect(isSavable()).toBe(false);
  fireEvent.changeText(screen.getByLabelText('Name on Card'), 'Ann Lee');

  for (const [zip, isRight] of [
    ['9410', false],
    ['94105-123', false],
    ['94105-1234', true],
  ] as const) {
    fireEvent.changeText(screen.getByLabelText('Zip'), zip);
    expect([isSavable(), screen.queryByText(/Zipcode must be/) === null]).toEqual([isRight, isRight]);
  }

  typeCard({ ...complete, complete: false, validNumber: 'Invalid' });
  typeCard({ ...complete, complete: false, validNumber: 'Incomplete' });
  screen.getByText('Incorrect card Details');
  expect(isSavable()).toBe(false);
  typeCard(complete);
  expect(screen.queryByText('Incorrect card Details')).toBeNull();
});
