import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

import { inBackground } from '@/core/http/inBackground';
import { getMonthYearFromDate, isSameMonthYear, type MonthYear } from '@/core/values/dates';
import { useClock } from '@/dashboard/common/useClock';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import {
  openPendingTransactionModal,
  setOfficeTransactionsSelectedMonthYear,
  setUpOfficeTransactions,
} from '@/dashboard/data/orders/invoicesOperations';
import type { PendingTransactionMeal } from '@/dashboard/data/orders/invoicesRecords';
import {
  selectHasListFailed,
  selectOfficeTransactionsState,
} from '@/dashboard/data/orders/invoicesSelectors';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { selectHeaderSelectedLocationId } from '@/dashboard/state/user/headerSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';

export function useOfficeTransactionState() {
  const dispatch = useV3Dispatch();
  const track = useTrackAnalytics();
  const office = useV3Selector(selectOfficeTransactionsState);
  const locationId = useV3Selector(selectHeaderSelectedLocationId);
  const isCurrentMonth = useClock(() =>
    isSameMonthYear(office.selectedMonthYear, getMonthYearFromDate(Date.now())),
  );
  const hasPastFailed = useV3Selector((state) => selectHasListFailed(state, 'past'));
  const hasPendingFailed = useV3Selector((state) => selectHasListFailed(state, 'pending'));
  const hasFailed = hasPastFailed || hasPendingFailed;
  useReload(useIsFocused(), () => dispatch(inBackground(setUpOfficeTransactions())), hasFailed);
  // A layout effect: otherwise the first frame would show one office's rows under the name of the next.
  useLayoutEffect(() => {
    if (locationId !== undefined) void dispatch(setUpOfficeTransactions());
  }, [dispatch, locationId]);
  return {
    ...office,
    hasPastFailed,
    hasPendingFailed,
    isCurrentMonth,
    showTransactions: locationId !== undefined,
    handleOpenPendingTransactionModal: ({ id }: PendingTransactionMeal) => {
      void track(V3_TRACKING_EVENTS.orders.ordersInvoicesItemClick);
      dispatch(openPendingTransactionModal(id));
    },
    refreshData: () => void dispatch(setUpOfficeTransactions()),
    selectMonthYear: (monthYear: MonthYear) =>
      void dispatch(setOfficeTransactionsSelectedMonthYear(monthYear)),
  };
}
