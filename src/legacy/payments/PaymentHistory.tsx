/*
 * Decides which payment history a user sees and has its data loaded. The outer component shows a
 * spinner during a switch of company and otherwise mounts the inner one, which sets the page up
 * and picks a tab. The active tab is kept in the store, not in the component.
 */
import { useIsFocused } from '@react-navigation/native';

import { hasFailedLoad } from '@/core/http/newestLoad';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { Loading } from '@/ui/surfaces/Loading';
import { useSetUp } from '../focus/useSetUp';
import { selectHeader, selectLocation } from '../state/app/header';
import { selectIsPantrioAdmin, selectUser } from '../state/app/user';
import { setUpPaymentHistoryPage } from '../state/payments/paymentHistoryOperations';
import {
  PAYMENT_HISTORY_TABS_ENUM,
  type PaymentHistoryTab,
  selectPaymentHistoryState,
  setActiveTab,
} from '../state/payments/paymentHistorySlice';
import { useLegacyDispatch, useLegacySelector } from '../state/store';
import { TabHeader } from '../widgets/TabHeader';
import { MyTransactions } from './MyTransactions';
import { OfficeTransactions } from './OfficeTransactions';

const { myTransactions, officeTransactions } = PAYMENT_HISTORY_TABS_ENUM;

const TABS = [
  { id: myTransactions, label: 'My Transactions' },
  { id: officeTransactions, label: 'Office Transactions' },
];

export function PaymentHistory() {
  // Until the restart, the app still has the old company's permissions. The new company could refuse a request, which
  // would sign the user out.
  const isSwitchingCompany = useLegacySelector((state) => selectHeader(state).isSwitchingCompany);
  // The set-up is a hook of Transactions, so leaving that component unmounted is what holds the
  // requests back.
  return isSwitchingCompany ? <Loading /> : <Transactions />;
}

function Transactions() {
  const dispatch = useLegacyDispatch();
  const track = useTrackAnalytics();
  const userId = useLegacySelector((state) => selectUser(state).id);
  const isAdmin = useLegacySelector(selectIsPantrioAdmin);
  const locationId = useLegacySelector((state) => selectLocation(state, 'pantrio')?.id);
  const activeTab = useLegacySelector((state) => selectPaymentHistoryState(state).activeTab);

  const hasFailed = useLegacySelector((state) => hasFailedLoad(selectPaymentHistoryState(state).loads));
  // The office's id is a dependency, so choosing another office sets the page up again.
  useSetUp(useIsFocused(), [locationId], setUpPaymentHistoryPage(), { hasFailed });

  function setTab(tab: PaymentHistoryTab) {
    // Only the office tab is reported, and the tab changes without waiting for the report.
    if (tab === officeTransactions) void track(EVENTS_TO_LOG_TO_FIREBASE.officeTransactionViewed, { userId });
    dispatch(setActiveTab(tab));
  }

  // The role is checked again beside the tab, since the stored tab alone doesn't prove that the
  // user is an administrator. Others see their own transactions and no tabs.
  return (
    <>
      {isAdmin && <TabHeader activeTab={activeTab} setTab={setTab} tabs={TABS} />}
      {isAdmin && activeTab === officeTransactions ? <OfficeTransactions /> : <MyTransactions />}
    </>
  );
}
