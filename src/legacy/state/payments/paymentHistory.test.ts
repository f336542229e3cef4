/** @jest-environment ./src/core/testing/deviceZoneEnvironment.js */

import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { set_location } from '../app/header';
import { CANAL, makeLegacyStore } from '../testing/makeLegacyStore';
import {
  closeMyTransactionsTransactionDetailModal,
  closeOfficeTransactionsTransactionDetailModal,
  openMyTransactionsTransactionDetailModal,
  openOfficeTransactionsTransactionDetailModal,
  setMyTransactionsSelectedMonthYear,
  setOfficeTransactionsSelectedMonthYear,
  setUpPaymentHistoryPage,
} from './paymentHistoryOperations';
import { selectMyTransactionsState, selectOfficeTransactionsState } from './paymentHistorySlice';

declare const setDeviceZone: (zone: string) => void;

const API = 'GET /api/v4/pantrio';
const mine = (month: number) => `${API}/me/transactions?month=${month}&year=2026`;
const past = (office: number, month: number) =>
  `${API}/location/transactions?address_id=${office}&month=${month}&year=2026`;
const pending = (office: number) => `${API}/pending_transactions?address_id=${office}&month=3&year=2026`;

const makeAdminStore = () => makeLegacyStore({ profile: { is_company_admin: true } });

beforeEach(() => jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-10T12:00:00Z')));

test("opens on the device's month, also in its last hours in America", () => {
  setDeviceZone('America/Los_Angeles');
  jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-04-01T03:00:00Z'));
  const state = makeLegacyStore().getState();
  setDeviceZone('UTC');
  const selected = { selectedMonthYear: { month: 3, year: 2026 } };
  expect([selectMyTransactionsState(state), selectOfficeTransactionsState(state)]).toMatchObject([
    selected,
    selected,
  ]);
});

test("nothing of the office is asked for by somebody who isn't its administrator", async () => {
  const sent = serve({ [mine(3)]: [] });
  const store = makeLegacyStore();
  await store.dispatch(setUpPaymentHistoryPage());
  await store.dispatch(openOfficeTransactionsTransactionDetailModal(1));
  expect(sent.map(({ request }) => request)).toEqual([mine(3)]);
});

test.each([
  ['an answer', [{ transaction_id: 2 }]],
  ['a failure', refusal(500)],
])('%s for the month that was left changes nothing', async (_, lateAnswer) => {
  const [february, january] = [heldAnswer(), heldAnswer()];
  serve({ [mine(2)]: february.answer, [mine(1)]: january.answer });
  const store = makeLegacyStore();
  const loads = [2, 1].map((month) =>
    store.dispatch(setMyTransactionsSelectedMonthYear({ month, year: 2026 })),
  );
  february.send(lateAnswer);
  await loads[0];
  expect(selectMyTransactionsState(store.getState())).toMatchObject({
    busy: true,
    hasFailed: false,
    transactions: [],
  });
  january.send([{ transaction_id: 1 }]);
  await loads[1];
  expect(selectMyTransactionsState(store.getState())).toMatchObject({
    busy: false,
    transactions: [{ transactionId: 1 }],
  });
});

test("the meals in progress are always this month's, and never another office's", async () => {
  serve({
    [past(412, 1)]: [],
    [pending(412)]: { results: [{ id: 9 }] },
    [past(425, 1)]: { detail: 'no list' },
    [pending(425)]: refusal(503),
  });
  const store = makeAdminStore();
  await store.dispatch(setOfficeTransactionsSelectedMonthYear({ month: 1, year: 2026 }));
  await store.dispatch(setUpPaymentHistoryPage());
  expect(selectOfficeTransactionsState(store.getState()).pendingTransactions).toEqual([{ id: 9 }]);

  store.dispatch(set_location({ pantrio: CANAL }));
  await store.dispatch(setUpPaymentHistoryPage());
  expect(selectOfficeTransactionsState(store.getState())).toMatchObject({
    pastTransactionFailed: true,
    pendingTransactionFailed: true,
    pendingTransactions: [],
  });
});

test('only the transaction that was opened last is shown, until it is closed', async () => {
  const first = heldAnswer();
  serve({
    [`${API}/me/transactions/1`]: first.answer,
    [`${API}/me/transactions/2`]: { transaction_id: 2, line_items: [] },
  });
  const store = makeAdminStore();
  const opening = store.dispatch(openMyTransactionsTransactionDetailModal(1));
  await store.dispatch(openMyTransactionsTransactionDetailModal(2));
  first.send({ transaction_id: 1, line_items: [] });
  await opening;
  await store.dispatch(openOfficeTransactionsTransactionDetailModal(3));
  const details = () => [
    selectMyTransactionsState(store.getState()).transactionDetailModal,
    selectOfficeTransactionsState(store.getState()).pastTransactionDetailModal,
  ];
  expect(details()).toMatchObject([
    { transaction: { transactionId: 2 } },
    { hasFailed: true, transaction: null },
  ]);

  store.dispatch(closeMyTransactionsTransactionDetailModal());
  store.dispatch(closeOfficeTransactionsTransactionDetailModal());
  expect(details()).toMatchObject([{ visible: false }, { visible: false }]);
});
