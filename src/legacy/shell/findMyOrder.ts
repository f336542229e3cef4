import { EVENTS_TO_LOG_TO_FIREBASE } from '../../core/analyticsEvents';
import type { RouteName } from '../../core/navigation';
import type { LegacyUser } from '../state/user';

/** Which of the two services the user can have ordered from. */
export function getProductAvailableForFindMyOrder({ catering, pantrio }: LegacyUser['product_context_data']) {
  return {
    isPantrioAvailable: (pantrio?.company.locations.length ?? 0) > 0,
    isRefectraAvailable: (catering?.company.locations.length ?? 0) > 0,
  };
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
  /** Chosen in the header for the link's product, if any. */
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

/** Leads from a find-my-order link to the calendar that goes on to today's order. */
export function handleFindMyOrderDeeplink(link: FindMyOrderLink): void {
  const { defaultPage, locationId, navigation, selectedLocation, targetPage, track } = link;
  if (!selectedLocation) {
    navigation.navigate(defaultPage);
    return;
  }
  void track(EVENTS_TO_LOG_TO_FIREBASE.findMyOrderNavigation);
  navigation.reset({ index: 0, routes: [{ name: targetPage, params: { locationId, findMyOrder: true } }] });
}
