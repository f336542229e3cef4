import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Load, Loads } from '@/core/http/newestLoad';
import { getMonthYearFromDate, type MonthYear } from '@/core/values/dates';
import type {
  LocationTransaction,
  LocationTransactionDetail,
  PendingTransactionMeal,
  TransactionId,
  UserTransaction,
  UserTransactionDetail,
} from '@/dashboard/data/orders/invoicesRecords';
import type { LegacyState } from '../store';

export const PAYMENT_HISTORY_TABS_ENUM = {
  myTransactions: 'myTransactions',
  officeTransactions: 'officeTransactions',
} as const;
export type PaymentHistoryTab = keyof typeof PAYMENT_HISTORY_TABS_ENUM;

/** The data stays in the store when its screen closes. `transactionId` says which transaction it belongs to. */
export interface TransactionDetailModal<Transaction> {
  busy: boolean;
  hasFailed: boolean;
  transaction: Transaction | null;
  transactionId: TransactionId | null;
  visible: boolean;
}

interface MyTransactionsState {
  busy: boolean;
  hasFailed: boolean;
  selectedMonthYear: MonthYear;
  transactionDetailModal: TransactionDetailModal<UserTransactionDetail>;
  transactions: UserTransaction[];
}

interface OfficeTransactionsState {
  pastTransactionBusy: boolean;
  pastTransactionFailed: boolean;
  pastTransactionDetailModal: TransactionDetailModal<LocationTransactionDetail>;
  pastTransactions: LocationTransaction[];
  pendingTransactionBusy: boolean;
  pendingTransactionFailed: boolean;
  pendingTransactionDetailModal: {
    meal: PendingTransactionMeal | null;
    mealId: TransactionId | null;
    visible: boolean;
  };
  pendingTransactions: PendingTransactionMeal[];
  /** The office that `pendingTransactions` belong to. */
  pendingLocationId: number | null;
  selectedMonthYear: MonthYear;
}

export type PaymentLoad = 'mine' | 'myDetail' | 'past' | 'pastDetail' | 'pending';

export interface PaymentHistoryState {
  activeTab: PaymentHistoryTab;
  loads: Loads<PaymentLoad>;
  myTransactions: MyTransactionsState;
  officeTransactions: OfficeTransactionsState;
}

export const CLOSED_DETAIL = {
  busy: false,
  hasFailed: false,
  transaction: null,
  transactionId: null,
  visible: false,
};

function initialState(): PaymentHistoryState {
  const selectedMonthYear = getMonthYearFromDate(Date.now());
  return {
    activeTab: PAYMENT_HISTORY_TABS_ENUM.myTransactions,
    loads: {},
    myTransactions: {
      busy: false,
      hasFailed: false,
      selectedMonthYear,
      transactionDetailModal: CLOSED_DETAIL,
      transactions: [],
    },
    officeTransactions: {
      pastTransactionBusy: false,
      pastTransactionFailed: false,
      pastTransactionDetailModal: CLOSED_DETAIL,
      pastTransactions: [],
      pendingTransactionBusy: false,
      pendingTransactionFailed: false,
      pendingTransactionDetailModal: { meal: null, mealId: null, visible: false },
      pendingTransactions: [],
      pendingLocationId: null,
      selectedMonthYear,
    },
  };
}

const paymentHistorySlice = createSlice({
  name: 'dashboard/pantrio/paymentHistory',
  initialState,
  reducers: {
    setActiveTab(state, { payload }: PayloadAction<PaymentHistoryTab>) {
      state.activeTab = payload;
    },
    loadChanged(state, { payload: { name, ...load } }: PayloadAction<Load & { name: PaymentLoad }>) {
      state.loads[name] = load;
    },
    changeMyTransactions(state, { payload }: PayloadAction<Partial<MyTransactionsState>>) {
      Object.assign(state.myTransactions, payload);
    },
    changeOfficeTransactions(state, { payload }: PayloadAction<Partial<OfficeTransactionsState>>) {
      Object.assign(state.officeTransactions, payload);
    },
  },
});

export const paymentHistoryReducer = paymentHistorySlice.reducer;
export const { changeMyTransactions, changeOfficeTransactions, loadChanged, setActiveTab } =
  paymentHistorySlice.actions;

export const selectPaymentHistoryState = (state: LegacyState): PaymentHistoryState =>
  state.dashboard.pantrio.paymentHistory;
export const selectMyTransactionsState = (state: LegacyState) =>
  selectPaymentHistoryState(state).myTransactions;
export const selectOfficeTransactionsState = (state: LegacyState) =>
  selectPaymentHistoryState(state).officeTransactions;
