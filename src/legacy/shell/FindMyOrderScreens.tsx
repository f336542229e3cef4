/*
 * Forwards a find-my-order link to the right page of one product and draws nothing itself. On
 * mount it works out a calendar and a fallback page from the user's products, then passes them to
 * `handleFindMyOrderDeeplink` with the location from the link. The two exported screens differ
 * only in their product.
 */
import {
  CommonActions,
  type RouteProp,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import type { LegacyRoutes } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { selectLocation } from '../state/app/header';
import { type Product, selectProductContextData } from '../state/app/user';
import { useLegacySelector } from '../state/store';
import {
  getNavigateToFindMyOrder,
  getProductAvailableForFindMyOrder,
  handleFindMyOrderDeeplink,
} from './findMyOrder';
import { PRODUCT_ROUTES } from './productRoutes';

/** Opens for a find-my-order link, and is replaced at once by the calendar, which opens the order. */
function FindMyOrder({ product }: { product: Product }) {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<LegacyRoutes, 'CateringFindMyorder' | 'PantrioFindMyOrder'>>();
  const track = useTrackAnalytics();
  const products = useLegacySelector(selectProductContextData);
  const selectedLocation = useLegacySelector((state) => selectLocation(state, product));

  // As an effect event, this reads the current products and location without being a dependency,
  // so the effect below runs only once per opening.
  const moveOn = useEffectEvent(() => {
    const { calendar, overview } = PRODUCT_ROUTES[product];
    const company = products[product]?.company;
    const availableCalendar = getNavigateToFindMyOrder({
      ...getProductAvailableForFindMyOrder(products),
      defaultPage: overview,
    });
    // If the company is missing or has no locations, the fallback is the available calendar
    // instead of the overview. The target is that calendar only if the company has its QR code
    // setting on, and otherwise the product's own calendar.
    handleFindMyOrderDeeplink({
      defaultPage: company?.locations.length ? overview : availableCalendar,
      locationId: params.locationId,
      navigation: {
        // `popTo` returns to the page if it is already in the stack, and otherwise puts it in
        // place of this empty screen.
        navigate: (name) => navigation.dispatch(StackActions.popTo(name)),
        reset: (state) => navigation.dispatch(CommonActions.reset(state)),
      },
      selectedLocation,
      targetPage: company?.is_view_my_order_qrcode_enabled ? availableCalendar : calendar,
      track,
    });
  });
  useEffect(() => moveOn(), []);
  return null;
}

export const PantrioFindMyOrder = () => <FindMyOrder product="pantrio" />;
export const CateringFindMyorder = () => <FindMyOrder product="catering" />;
