import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';

import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import type { TabRoutes } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { ORDERS_TABS, ORDERS_TABS_ENUM } from '@/dashboard/data/orders/ordersConstants';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { useCustomRouter } from '@/ui/useCustomRouter';

type OrdersTab = keyof typeof ORDERS_TABS_ENUM;

const TRACKING_EVENTS: Record<OrdersTab, string> = {
  upcoming: V3_TRACKING_EVENTS.orders.ordersUpcomingClick,
  past: V3_TRACKING_EVENTS.orders.ordersPastClick,
  invoices: V3_TRACKING_EVENTS.orders.ordersInvoicesClick,
};

const findTab = (name?: string | null) => ORDERS_TABS.find(({ value }) => value === name)?.value;

export function useOrderState() {
  const track = useTrackAnalytics();
  const { navigation } = useCustomRouter();
  const tab = useRoute<RouteProp<TabRoutes, 'Orders'>>().params?.tab;
  // Starts with the sub-tab of the link. Otherwise "Upcoming" would load first.
  const [selectedTab, setSelectedTab] = useState(findTab(tab) ?? ORDERS_TABS_ENUM.upcoming);

  useEffect(() => void resetDeeplinkObj(), []);

  // A link's sub-tab is applied once: it must not return over one that the user picks later.
  useFocusEffect(
    useCallback(() => {
      if (!tab) return;
      setSelectedTab((shown) => findTab(tab) ?? shown);
      navigation.setParams({ tab: undefined });
    }, [navigation, tab]),
  );

  const pickTab = (value: string) => {
    const picked = findTab(value);
    if (!picked || picked === selectedTab) return;
    void track(TRACKING_EVENTS[picked]);
    setSelectedTab(picked);
  };

  return { pickTab, selectedTab };
}
