import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Load, Loads } from '@/core/http/newestLoad';
import { getMonthYearFromDate, type MonthYear } from '@/core/values/dates';
import type {
  LocationTransaction,
  PendingTransactionMeal,
  UserTransaction,
  UserTransactionDetail,
} from './invoicesRecords';

export const INVOICE_TYPE_ENUM = {
  myTransactions: 'myTransactions',
  officeTransactions: 'officeTransactions',
} as const;

interface TransactionDrawer<Transaction> {
  busy: boolean;
  transaction: Transaction | null;
  visible: boolean;
}

interface PendingTransactionDrawer {
  meal: PendingTransactionMeal | null;
  visible: boolean;
}

export type InvoiceList = 'mine' | 'past' | 'pending';

export interface InvoicesState {
  activeTab: keyof typeof INVOICE_TYPE_ENUM;
  loads: Loads<InvoiceList>;
  myTransactions: {
    busy: boolean;
    selectedMonthYear: MonthYear;
    transactionDetailModal: TransactionDrawer<UserTransactionDetail>;
    transactions: UserTransaction[];
  };
  officeTransactions: {
    pastTransactionBusy: boolean;
    pastTransactionDetailModal: TransactionDrawer<LocationTransaction>;
    pastTransactions: LocationTransaction[];
    /** The office to which `pendingTransactions` belong. */
    pendingLocationId: number | null;
    pendingTransactionBusy: boolean;
    pendingTransactionDetailModal: PendingTransactionDrawer;
    pendingTransactions: PendingTransactionMeal[];
    selectedMonthYear: MonthYear;
  };
}

const closedDrawer = { busy: false, transaction: null, visible: false };

const createInitialState = (): InvoicesState => ({
  activeTab: INVOICE_TYPE_ENUM.myTransactions,
  loads: {},
  myTransactions: {
    busy: true,
    selectedMonthYear: getMonthYearFromDate(Date.now()),
    transactionDetailModal: closedDrawer,
    transactions: [],
  },
  officeTransactions: {
    pastTransactionBusy: true,
    pastTransactionDetailModal: closedDrawer,
    pastTransactions: [],
    pendingLocationId: null,
    pendingTransactionBusy: true,
    pendingTransactionDetailModal: { meal: null, visible: false },
    pendingTransactions: [],
    selectedMonthYear: getMonthYearFromDate(Date.now()),
  },
});

/** Each action sets one member. The operations that load the invoices dispatch them. */
const invoicesSlice = createSlice({
  name: 'orders/invoices',
  initialState: createInitialState,
  reducers: {
    SET_ACTIVE_TAB: (state, { payload }: PayloadAction<InvoicesState['activeTab']>) => {
      state.activeTab = payload;
    },
    LOAD_CHANGED: ({ loads }, { payload }: PayloadAction<Load & { name: InvoiceList }>) => {
      const { name, ...load } = payload;
      loads[name] = load;
    },
    SET_MY_TRANSACTIONS_BUSY: ({ myTransactions }, { payload }: PayloadAction<boolean>) => {
      myTransactions.busy = payload;
    },
    SET_MY_TRANSACTIONS_SELECTED_MONTH_YEAR: ({ myTransactions }, { payload }: PayloadAction<MonthYear>) => {
      myTransactions.selectedMonthYear = payload;
    },
    SET_MY_TRANSACTIONS_TRANSACTIONS: ({ myTransactions }, { payload }: PayloadAction<UserTransaction[]>) => {
      myTransactions.transactions = payload;
    },
    SET_MY_TRANSACTIONS_TRANSACTION_DETAIL_MODAL: (
      { myTransactions },
      { payload }: PayloadAction<Partial<TransactionDrawer<UserTransactionDetail>>>,
    ) => {
      Object.assign(myTransactions.transactionDetailModal, payload);
    },
    SET_OFFICE_TRANSACTIONS_SELECTED_MONTH_YEAR: (
      { officeTransactions },
      { payload }: PayloadAction<MonthYear>,
    ) => {
      officeTransactions.selectedMonthYear = payload;
    },
    SET_OFFICE_TRANSACTIONS_TRANSACTIONS: (
      { officeTransactions },
      { payload }: PayloadAction<LocationTransaction[]>,
    ) => {
      officeTransactions.pastTransactions = payload;
    },
    SET_OFFICE_TRANSACTIONS_TRANSACTION_BUSY: (
      { officeTransactions },
      { payload }: PayloadAction<boolean>,
    ) => {
      officeTransactions.pastTransactionBusy = payload;
    },
    SET_OFFICE_TRANSACTIONS_TRANSACTION_DETAIL_MODAL: (
      { officeTransactions },
      { payload }: PayloadAction<Partial<TransactionDrawer<LocationTransaction>>>,
    ) => {
      Object.assign(officeTransactions.pastTransactionDetailModal, payload);
    },
    SET_OFFICE_TRANSACTIONS_PENDING_TRANSACTIONS: (
      { officeTransactions },
      { payload }: PayloadAction<PendingTransactionMeal[]>,
    ) => {
      officeTransactions.pendingTransactions = payload;
    },
    SET_OFFICE_TRANSACTIONS_PENDING_TRANSACTION_BUSY: (
      { officeTransactions },
      { payload }: PayloadAction<boolean>,
    ) => {
      officeTransactions.pendingTransactionBusy = payload;
    },
    /** Also drops the meals of another office, and one that was opened while the office was changing. */
    SET_OFFICE_TRANSACTIONS_PENDING_LOCATION: (
      { officeTransactions },
      { payload }: PayloadAction<number>,
    ) => {
      if (officeTransactions.pendingLocationId === payload) return;
      officeTransactions.pendingLocationId = payload;
      officeTransactions.pendingTransactions = [];
      officeTransactions.pendingTransactionDetailModal = { meal: null, visible: false };
    },
    /** Replaces the drawer's whole state: without `visible` it stays hidden. */
    SET_OFFICE_TRANSACTIONS_PENDING_TRANSACTION_DETAIL_MODAL: (
      { officeTransactions },
      { payload: { meal = null, visible = false } }: PayloadAction<Partial<PendingTransactionDrawer>>,
    ) => {
      officeTransactions.pendingTransactionDetailModal = { meal, visible };
    },
  },
});

export const invoicesActions = invoicesSlice.actions;
export const invoicesReducer = invoicesSlice.reducer;
