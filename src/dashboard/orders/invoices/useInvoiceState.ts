import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';

import { inBackground } from '@/core/http/inBackground';
import { selectUserLocationsState } from '@/dashboard/common/useUserLocationsState';
import { setInvoicesTab, setUpMyTransactions } from '@/dashboard/data/orders/invoicesOperations';
import { selectHasListFailed } from '@/dashboard/data/orders/invoicesSelectors';
import { INVOICE_TYPE_ENUM } from '@/dashboard/data/orders/invoicesSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';

export function useInvoiceState() {
  const dispatch = useV3Dispatch();
  const [activeInvoiceType, setActiveInvoiceType] = useState<keyof typeof INVOICE_TYPE_ENUM>(
    INVOICE_TYPE_ENUM.myTransactions,
  );
  const showInvoicesTypeSwitch = useV3Selector(
    (state) => selectUserLocationsState(state).isUserAdminOnAnyLocation,
  );
  const hasFailed = useV3Selector((state) => selectHasListFailed(state, 'mine'));
  useReload(useIsFocused(), () => dispatch(inBackground(setUpMyTransactions())), hasFailed);
  // A layout effect: otherwise the first frame would show the rows of the last visit.
  useLayoutEffect(() => {
    void dispatch(setInvoicesTab());
  }, [dispatch]);
  return { activeInvoiceType, setActiveInvoiceType, showInvoicesTypeSwitch };
}
