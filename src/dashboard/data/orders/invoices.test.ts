import { invoicesActions, invoicesReducer } from './invoicesSlice';

const initial = invoicesReducer(undefined, { type: 'start' });

test.each([
  [
    'an ended load of a detail keeps its drawer open',
    [
      invoicesActions.SET_MY_TRANSACTIONS_TRANSACTION_DETAIL_MODAL({ busy: true, visible: true }),
      invoicesActions.SET_MY_TRANSACTIONS_TRANSACTION_DETAIL_MODAL({ busy: false }),
    ],
    { myTransactions: { transactionDetailModal: { busy: false, transaction: null, visible: true } } },
  ],
  [
    'a meal in progress without a word about its drawer leaves it hidden',
    [
      invoicesActions.SET_OFFICE_TRANSACTIONS_PENDING_TRANSACTION_DETAIL_MODAL({ visible: true }),
      invoicesActions.SET_OFFICE_TRANSACTIONS_PENDING_TRANSACTION_DETAIL_MODAL({ meal: null }),
    ],
    { officeTransactions: { pendingTransactionDetailModal: { meal: null, visible: false } } },
  ],
  [
    "the office's month is its own",
    [invoicesActions.SET_OFFICE_TRANSACTIONS_SELECTED_MONTH_YEAR({ month: 2, year: 2020 })],
    { myTransactions: initial.myTransactions, officeTransactions: { selectedMonthYear: { year: 2020 } } },
  ],
])('%s', (_, actions, expected) => {
  expect(actions.reduce(invoicesReducer, initial)).toMatchObject(expected);
});
