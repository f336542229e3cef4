import type { UnknownAction } from '@reduxjs/toolkit';

import { createAbortableThunk } from '@/core/http/abortable';
import type { RequestOptions } from '@/core/http/http';
import { runNewestLoad } from '@/core/http/newestLoad';
import { getMonthYearFromDate, isSameMonthYear, type MonthYear } from '@/core/values/dates';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import {
  type HeaderLocation,
  selectHeaderSelectedLocationId,
  setLocation,
} from '@/dashboard/state/user/headerSlice';
import { selectCookies } from '@/dashboard/state/user/userSelectors';
import type { V3State, V3Thunk } from '@/dashboard/state/v3State';
import {
  getLocationTransactions,
  getPendingTransactionOrders,
  getUserTransactionDetail,
  getUserTransactions,
} from './invoicesApi';
import type { UserTransaction } from './invoicesRecords';
import {
  selectMyTransactionsModalDetailsState,
  selectMyTransactionsState,
  selectOfficeTransactionsState,
  selectPaymentHistoryState,
} from './invoicesSelectors';
import { invoicesActions as actions, type InvoiceList } from './invoicesSlice';

/** A newer call aborts the signal of the older one, which then must leave the state alone. */
const createLatestOnly = <Argument>(
  name: string,
  run: Parameters<typeof createAbortableThunk<V3State, void, Argument>>[1],
) => createAbortableThunk<V3State, void, Argument>(`orders/invoices/${name}`, run);

interface ListLoad<Row> {
  name: InvoiceList;
  /** Keeps the old rows during the load and after a failure. A toast then reports the failure. */
  keepsRows?: boolean;
  ask: (options: RequestOptions) => Promise<Row[]>;
  setBusy: (isBusy: boolean) => UnknownAction;
  setRows: (rows: Row[]) => UnknownAction;
}

const loadList =
  <Row>({ ask, keepsRows = false, name, setBusy, setRows }: ListLoad<Row>): V3Thunk =>
  (dispatch, getState, isInBackground) =>
    runNewestLoad({
      isInBackground,
      ask: () => ask({ cookies: selectCookies(getState()) }),
      onAnswer: (rows) => {
        dispatch(setRows(rows));
        dispatch(setBusy(false));
      },
      onFailure: () => dispatch(setBusy(false)),
      onStart: () => {
        if (!keepsRows) dispatch(setRows([]));
        dispatch(setBusy(true));
      },
      readLoad: () => selectPaymentHistoryState(getState()).loads[name],
      reportFailure: (error) => keepsRows && dispatch(addAppError({ error })),
      writeLoad: (load) => dispatch(actions.LOAD_CHANGED({ name, ...load })),
    });

export const loadMyTransactionsForMonthYear = (monthYear: MonthYear) =>
  loadList({
    name: 'mine',
    ask: (options) => getUserTransactions({ ...options, ...monthYear }),
    setBusy: actions.SET_MY_TRANSACTIONS_BUSY,
    setRows: actions.SET_MY_TRANSACTIONS_TRANSACTIONS,
  });

export const setUpMyTransactions = (): V3Thunk => async (dispatch, getState) => {
  await dispatch(loadMyTransactionsForMonthYear(selectMyTransactionsState(getState()).selectedMonthYear));
};

export const setMyTransactionsSelectedMonthYear =
  (monthYear: MonthYear): V3Thunk =>
  async (dispatch, getState) => {
    if (isSameMonthYear(selectMyTransactionsState(getState()).selectedMonthYear, monthYear)) return;
    dispatch(actions.SET_MY_TRANSACTIONS_SELECTED_MONTH_YEAR(monthYear));
    await dispatch(loadMyTransactionsForMonthYear(monthYear));
  };

const setInvoiceDrawer = actions.SET_MY_TRANSACTIONS_TRANSACTION_DETAIL_MODAL;

export const closeMyTransactionsTransactionDetailModal = () =>
  setInvoiceDrawer({ busy: false, transaction: null, visible: false });

export const openMyTransactionsTransactionDetailModal = createLatestOnly<UserTransaction['transactionId']>(
  'openMyTransactionsTransactionDetailModal',
  async (transactionId, { dispatch, getState, signal }) => {
    const isAwaited = () => !signal.aborted && selectMyTransactionsModalDetailsState(getState()).visible;
    dispatch(setInvoiceDrawer({ busy: true, transaction: null, visible: true }));
    try {
      const transaction = await getUserTransactionDetail({
        cookies: selectCookies(getState()),
        transactionId,
      });
      if (isAwaited()) dispatch(setInvoiceDrawer({ busy: false, transaction }));
    } catch (error) {
      if (!isAwaited()) return;
      dispatch(closeMyTransactionsTransactionDetailModal());
      await dispatch(addAppError({ error }));
    }
  },
);

export const loadOfficeTransactionsForMonthYear =
  (monthYear: MonthYear): V3Thunk =>
  async (dispatch, getState) => {
    const locationId = selectHeaderSelectedLocationId(getState());
    if (locationId === undefined) return;
    await dispatch(
      loadList({
        name: 'past',
        ask: (options) => getLocationTransactions({ ...options, ...monthYear, locationId }),
        setBusy: actions.SET_OFFICE_TRANSACTIONS_TRANSACTION_BUSY,
        setRows: actions.SET_OFFICE_TRANSACTIONS_TRANSACTIONS,
      }),
    );
  };

/** After a failure the list keeps its meals, unless they were another office's. */
export const loadOfficeTransactionPendingTransactions =
  (monthYear: MonthYear): V3Thunk =>
  async (dispatch, getState) => {
    const locationId = selectHeaderSelectedLocationId(getState());
    if (locationId === undefined) return;
    dispatch(actions.SET_OFFICE_TRANSACTIONS_PENDING_LOCATION(locationId));
    await dispatch(
      loadList({
        name: 'pending',
        keepsRows: selectOfficeTransactionsState(getState()).pendingTransactions.length > 0,
        ask: (options) => getPendingTransactionOrders({ ...options, ...monthYear, locationId }),
        setBusy: actions.SET_OFFICE_TRANSACTIONS_PENDING_TRANSACTION_BUSY,
        setRows: actions.SET_OFFICE_TRANSACTIONS_PENDING_TRANSACTIONS,
      }),
    );
  };

/** Meals in progress are only shown for the current month, so that one is loaded whichever is selected. */
export const setUpOfficeTransactions = (): V3Thunk => async (dispatch, getState) => {
  await Promise.all([
    dispatch(loadOfficeTransactionsForMonthYear(selectOfficeTransactionsState(getState()).selectedMonthYear)),
    dispatch(loadOfficeTransactionPendingTransactions(getMonthYearFromDate(Date.now()))),
  ]);
};

export const setOfficeTransactionsSelectedMonthYear =
  (monthYear: MonthYear): V3Thunk =>
  async (dispatch, getState) => {
    if (isSameMonthYear(selectOfficeTransactionsState(getState()).selectedMonthYear, monthYear)) return;
    dispatch(actions.SET_OFFICE_TRANSACTIONS_SELECTED_MONTH_YEAR(monthYear));
    await dispatch(loadOfficeTransactionsForMonthYear(monthYear));
  };

/** Makes the office the header's location. A refusal is reported unless another office has been chosen since. */
export const chooseOffice = createLatestOnly<HeaderLocation>(
  'chooseOffice',
  async (location, { dispatch, signal }) => {
    const result = await dispatch(setLocation({ location }));
    if (setLocation.rejected.match(result) && !signal.aborted)
      await dispatch(addAppError({ error: result.error }));
  },
);

const setMealDrawer = actions.SET_OFFICE_TRANSACTIONS_PENDING_TRANSACTION_DETAIL_MODAL;

export const closePendingTransactionModal = () => setMealDrawer({ meal: null, visible: false });

export const openPendingTransactionModal =
  (mealId: number): V3Thunk<void> =>
  (dispatch, getState) => {
    const meal = selectOfficeTransactionsState(getState()).pendingTransactions.find(
      ({ id }) => id === mealId,
    );
    if (meal) dispatch(setMealDrawer({ meal, visible: true }));
  };

export const setInvoicesTab = (): V3Thunk => (dispatch) => {
  dispatch(closeMyTransactionsTransactionDetailModal());
  dispatch(closePendingTransactionModal());
  return dispatch(setUpMyTransactions());
};
