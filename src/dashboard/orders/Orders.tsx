import { StyleSheet, View } from 'react-native';

import { ORDERS_TABS, ORDERS_TABS_ENUM } from '@/dashboard/data/orders/ordersConstants';
import { OrderSummaryModal } from '@/dashboard/menu/totals/OrderSummaryModal';
import { QuickRateModal } from '@/dashboard/ratings/quick_rate/QuickRateModal';
import { RatingsToast } from '@/dashboard/ratings/quick_rate/toast/RatingsToast';
import { TabHeader } from '@/ui/surfaces/ScreenHeader';
import { Tabs } from '@/ui/surfaces/Tabs';
import { InvoicesForOrders } from './invoices/InvoicesForOrders';
import { PastOrders } from './past/PastOrders';
import { UpcomingOrders } from './upcoming/UpcomingOrders';
import { useOrderState } from './useOrderState';

/** The second tab: what the user has ordered, has eaten and was charged. */
export function Orders() {
  const { pickTab, selectedTab } = useOrderState();
  return (
    <View style={styles.screen}>
      <TabHeader title="Orders">
        <Tabs items={ORDERS_TABS} onChange={pickTab} selected={selectedTab} />
      </TabHeader>
      <View style={styles.content}>
        {selectedTab === ORDERS_TABS_ENUM.upcoming && <UpcomingOrders />}
        {selectedTab === ORDERS_TABS_ENUM.past && <PastOrders />}
        {selectedTab === ORDERS_TABS_ENUM.invoices && <InvoicesForOrders />}
      </View>
      <OrderSummaryModal />
      <RatingsToast />
      <QuickRateModal />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flex: 1 },
});
