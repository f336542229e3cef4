import type { UnknownAction } from '@reduxjs/toolkit';

import type { RequestOptions } from '@/core/http/http';
import { runNewestLoad } from '@/core/http/newestLoad';
import { getMonthYearFromDate, isSameMonthYear, type MonthYear } from '@/core/values/dates';
import {
  getLocationTransactionDetail,
  getLocationTransactions,
  getPendingTransactionOrders,
  getUserTransactionDetail,
  getUserTransactions,
} from '@/dashboard/data/orders/invoicesApi';
import type { TransactionId } from '@/dashboard/data/orders/invoicesRecords';
import { add_app_error } from '../app/appErrors';
import { selectLocation } from '../app/header';
import { selectCookies, selectIsPantrioAdmin } from '../app/user';
import type { LegacyThunk } from '../store';
import {
  changeMyTransactions,
  changeOfficeTransactions,
  CLOSED_DETAIL,
  loadChanged,
  type PaymentLoad,
  selectMyTransactionsState,
  selectOfficeTransactionsState,
  selectPaymentHistoryState,
  type TransactionDetailModal,
} from './paymentHistorySlice';

interface Progress<Answer> {
  answer?: Answer;
  busy: boolean;
  hasFailed: boolean;
}

/** Sends a request, and stores its start and its end with `store`. */
const load =
  <Answer>(
    name: PaymentLoad,
    request: (options: RequestOptions) => Promise<Answer>,
    store: (progress: Progress<Answer>) => UnknownAction,
  ): LegacyThunk =>
  (dispatch, getState, isInBackground) =>
    runNewestLoad({
      isInBackground,
      ask: () => request({ cookies: selectCookies(getState()) }),
      onAnswer: (answer) => dispatch(store({ answer, busy: false, hasFailed: false })),
      onFailure: () => dispatch(store({ busy: false, hasFailed: true })),
      onStart: () => dispatch(store({ busy: true, hasFailed: false })),
      readLoad: () => selectPaymentHistoryState(getState()).loads[name],
      writeLoad: (newest) => dispatch(loadChanged({ name, ...newest })),
      reportFailure: (error) => dispatch(add_app_error(error)),
    });

/** Runs the operation with the chosen office, if the user is an administrator. */
const forOffice =
  (operation: (locationId: number) => LegacyThunk): LegacyThunk =>
  async (dispatch, getState) => {
    const location = selectLocation(getState(), 'pantrio');
    if (location && selectIsPantrioAdmin(getState())) await dispatch(operation(location.id));
  };

export const loadMyTransactionsForMonthYear = (monthYear: MonthYear) =>
  load(
    'mine',
    (options) => getUserTransactions({ ...options, ...monthYear }),
    ({ answer = [], busy, hasFailed }) => changeMyTransactions({ busy, hasFailed, transactions: answer }),
  );

export const loadOfficeTransactionsForMonthYear = (monthYear: MonthYear) =>
  forOffice((locationId) =>
    load(
      'past',
      (options) => getLocationTransactions({ ...options, ...monthYear, locationId }),
      ({ answer = [], busy, hasFailed }) =>
        changeOfficeTransactions({
          pastTransactionBusy: busy,
          pastTransactionFailed: hasFailed,
          pastTransactions: answer,
        }),
    ),
  );

/** Always loads the current month, because no other month shows these meals. */
const loadOfficeTransactionPendingTransactions = () =>
  forOffice((locationId) => async (dispatch, getState) => {
    if (selectOfficeTransactionsState(getState()).pendingLocationId !== locationId) {
      dispatch(changeOfficeTransactions({ pendingLocationId: locationId, pendingTransactions: [] }));
    }
    const { month, year } = getMonthYearFromDate(Date.now());
    await dispatch(
      load(
        'pending',
        (options) => getPendingTransactionOrders({ ...options, locationId, month, year }),
        ({ answer, busy, hasFailed }) =>
          changeOfficeTransactions({
            pendingTransactionBusy: busy,
            pendingTransactionFailed: hasFailed,
            ...(answer && { pendingTransactions: answer }),
          }),
      ),
    );
  });

/** Loads both tabs, whichever is open. */
export const setUpPaymentHistoryPage = (): LegacyThunk => async (dispatch, getState) => {
  const { myTransactions, officeTransactions } = selectPaymentHistoryState(getState());
  await Promise.all([
    dispatch(loadMyTransactionsForMonthYear(myTransactions.selectedMonthYear)),
    dispatch(loadOfficeTransactionsForMonthYear(officeTransactions.selectedMonthYear)),
    dispatch(loadOfficeTransactionPendingTransactions()),
  ]);
};

export const setMyTransactionsSelectedMonthYear =
  (selectedMonthYear: MonthYear): LegacyThunk =>
  async (dispatch, getState) => {
    if (isSameMonthYear(selectMyTransactionsState(getState()).selectedMonthYear, selectedMonthYear)) return;
    dispatch(changeMyTransactions({ selectedMonthYear }));
    await dispatch(loadMyTransactionsForMonthYear(selectedMonthYear));
  };

export const setOfficeTransactionsSelectedMonthYear =
  (selectedMonthYear: MonthYear): LegacyThunk =>
  async (dispatch, getState) => {
    if (isSameMonthYear(selectOfficeTransactionsState(getState()).selectedMonthYear, selectedMonthYear))
      return;
    dispatch(changeOfficeTransactions({ selectedMonthYear }));
    await dispatch(loadOfficeTransactionsForMonthYear(selectedMonthYear));
  };

function openDetail<Detail>(
  transactionId: TransactionId,
  { answer, busy, hasFailed }: Progress<Detail>,
): TransactionDetailModal<Detail> {
  return { busy, hasFailed, transaction: answer ?? null, transactionId, visible: true };
}

export const openMyTransactionsTransactionDetailModal = (transactionId: TransactionId) =>
  load(
    'myDetail',
    (options) => getUserTransactionDetail({ ...options, transactionId }),
    (progress) => changeMyTransactions({ transactionDetailModal: openDetail(transactionId, progress) }),
  );

export const openOfficeTransactionsTransactionDetailModal = (transactionId: TransactionId) =>
  forOffice(() =>
    load(
      'pastDetail',
      (options) => getLocationTransactionDetail({ ...options, transactionId }),
      (progress) =>
        changeOfficeTransactions({ pastTransactionDetailModal: openDetail(transactionId, progress) }),
    ),
  );

/** Opens a meal from the loaded list. */
export const openPendingTransactionModal =
  (mealId: TransactionId): LegacyThunk<void> =>
  (dispatch, getState) => {
    const meal =
      selectOfficeTransactionsState(getState()).pendingTransactions.find(({ id }) => id === mealId) ?? null;
    dispatch(changeOfficeTransactions({ pendingTransactionDetailModal: { meal, mealId, visible: true } }));
  };

export const closeMyTransactionsTransactionDetailModal = () =>
  changeMyTransactions({ transactionDetailModal: CLOSED_DETAIL });
export const closeOfficeTransactionsTransactionDetailModal = () =>
  changeOfficeTransactions({ pastTransactionDetailModal: CLOSED_DETAIL });
