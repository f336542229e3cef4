import type { V3State } from '@/dashboard/state/v3State';

export const selectPaymentHistoryState = (state: V3State) => state.dashboard.orders.invoices;
export const selectMyTransactionsState = (state: V3State) => selectPaymentHistoryState(state).myTransactions;
export const selectMyTransactionsModalDetailsState = (state: V3State) =>
  selectMyTransactionsState(state).transactionDetailModal;
export const selectOfficeTransactionsState = (state: V3State) =>
  selectPaymentHistoryState(state).officeTransactions;
