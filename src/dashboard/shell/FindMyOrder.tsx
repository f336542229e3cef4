import { useEffect } from 'react';

import { resetDeeplinkObj } from '../../core/deepLinks';
import { navigate, PAGE_NAME } from '../../core/navigation';
import { selectUserLocationsState } from '../common/useUserLocationsState';
import { useV3Selector } from '../state/v3State';

/** Where links to screens of the older generation arrive: most of them are about an order. */
export function FindMyOrder() {
  const hasOrders = useV3Selector((state) => !selectUserLocationsState(state).isUserRfOnly);
  useEffect(() => {
    void resetDeeplinkObj();
    navigate(hasOrders ? PAGE_NAME.orders : PAGE_NAME.calendar);
  }, [hasOrders]);
  return null;
}
