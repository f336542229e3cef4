import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { selectUserLocationsState } from '@/dashboard/common/useUserLocationsState';
import { useV3Selector } from '@/dashboard/state/v3State';
import { useCustomRouter } from '@/ui/useCustomRouter';

/**
 * The target of links to screens of the older interface. Except for the profile builder's, these links are about an
 * order.
 */
export function FindMyOrder() {
  const hasOrders = useV3Selector((state) => !selectUserLocationsState(state).isUserRfOnly);
  const { navigation, route } = useCustomRouter();
  const isForSurvey = getFocusedRouteNameFromRoute(route) === PAGE_NAME.preferenceSurvey;
  useEffect(() => {
    void resetDeeplinkObj();
    if (!isForSurvey) {
      if (hasOrders) return navigate(PAGE_NAME.orders, { tab: 'upcoming' });
      return navigate(PAGE_NAME.calendar);
    }
    // This empty screen must not stay below the builder.
    navigation.goBack();
    navigate(PAGE_NAME.preferenceSurvey);
  }, [hasOrders, isForSurvey, navigation]);
  return null;
}
