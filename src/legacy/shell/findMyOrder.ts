import type { RouteName } from '@/core/navigation/navigation';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { isCateringEnabled, isPantrioEnabled, type ProductContextData } from '../state/app/user';

/** The products that the user can order from. */
export function getProductAvailableForFindMyOrder(products: ProductContextData) {
  return { isPantrioAvailable: isPantrioEnabled(products), isRefectraAvailable: isCateringEnabled(products) };
}

export function getNavigateToFindMyOrder({
  isPantrioAvailable,
  isRefectraAvailable,
  defaultPage,
}: ReturnType<typeof getProductAvailableForFindMyOrder> & { defaultPage: RouteName }): RouteName {
  if (isPantrioAvailable) return 'PantrioCalendar';
  return isRefectraAvailable ? 'CateringCalendar' : defaultPage;
}

interface FindMyOrderLink {
  /** The location selected in the header for the link's product, if any. */
  selectedLocation: object | null | undefined;
  navigation: {
    navigate: (name: RouteName) => void;
    reset: (state: { index: number; routes: { name: RouteName; params: object }[] }) => void;
  };
  locationId: string;
  track: (eventName: string) => Promise<void>;
  defaultPage: RouteName;
  targetPage: RouteName;
}

/** Opens today's order in the calendar for a find-my-order link. */
export function handleFindMyOrderDeeplink(link: FindMyOrderLink): void {
  const { defaultPage, locationId, navigation, selectedLocation, targetPage, track } = link;
  if (!selectedLocation) {
    navigation.navigate(defaultPage);
    return;
  }
  void track(EVENTS_TO_LOG_TO_FIREBASE.findMyOrderNavigation);
  navigation.reset({ index: 0, routes: [{ name: targetPage, params: { locationId, findMyOrder: true } }] });
}
