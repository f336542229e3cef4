import { useNavigation } from '@react-navigation/native';

import { PAGE_NAME } from '@/core/navigation/navigation';
import type { MonthYear } from '@/core/values/dates';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import {
  openMyTransactionsTransactionDetailModal,
  setMyTransactionsSelectedMonthYear,
  setUpMyTransactions,
} from '@/dashboard/data/orders/invoicesOperations';
import type { UserTransaction } from '@/dashboard/data/orders/invoicesRecords';
import { selectHasListFailed, selectMyTransactionsState } from '@/dashboard/data/orders/invoicesSelectors';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';

export function useMyTransactionsState() {
  const dispatch = useV3Dispatch();
  const navigation = useNavigation();
  const track = useTrackAnalytics();
  const { busy, selectedMonthYear, transactions } = useV3Selector(selectMyTransactionsState);
  return {
    areThereTransactions: transactions.length > 0,
    busy,
    hasFailed: useV3Selector((state) => selectHasListFailed(state, 'mine')),
    selectedMonthYear,
    transactions,
    openBillingInfo: () => navigation.navigate(PAGE_NAME.billingInfo),
    openTransaction: ({ transactionId }: UserTransaction) => {
      void track(V3_TRACKING_EVENTS.orders.ordersInvoicesItemClick);
      void dispatch(openMyTransactionsTransactionDetailModal(transactionId));
    },
    refreshData: () => void dispatch(setUpMyTransactions()),
    selectMonthYear: (monthYear: MonthYear) => void dispatch(setMyTransactionsSelectedMonthYear(monthYear)),
  };
}
