import { useEffect } from 'react';

import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { selectUserLocationsState } from '@/dashboard/common/useUserLocationsState';
import { useV3Selector } from '@/dashboard/state/v3State';

/** The target of links to the older generation's screens: most of them are about an order. */
export function FindMyOrder() {
  const hasOrders = useV3Selector((state) => !selectUserLocationsState(state).isUserRfOnly);
  useEffect(() => {
    void resetDeeplinkObj();
    navigate(hasOrders ? PAGE_NAME.orders : PAGE_NAME.calendar);
  }, [hasOrders]);
  return null;
}
