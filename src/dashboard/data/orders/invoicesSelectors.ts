import type { V3State } from '@/dashboard/state/v3State';
import type { InvoiceList } from './invoicesSlice';

export const selectPaymentHistoryState = (state: V3State) => state.dashboard.orders.invoices;
/** The last load failed, so an empty list has no meaning. */
export const selectHasListFailed = (state: V3State, name: InvoiceList) =>
  selectPaymentHistoryState(state).loads[name]?.status === 'failed';
export const selectMyTransactionsState = (state: V3State) => selectPaymentHistoryState(state).myTransactions;
export const selectMyTransactionsModalDetailsState = (state: V3State) =>
  selectMyTransactionsState(state).transactionDetailModal;
export const selectOfficeTransactionsState = (state: V3State) =>
  selectPaymentHistoryState(state).officeTransactions;
