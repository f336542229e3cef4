import { useNavigation } from '@react-navigation/core';
import { useStore } from 'react-redux';

import { deeplinkNavigator, takePendingLink } from '@/core/navigation/deepLinks';
import { getParamFromDeepLink } from '@/core/navigation/linkPaths';
import { navigationRef, openLinkedScreen, PAGE_NAME } from '@/core/navigation/navigation';
import { getNavigateToSurvey } from '@/core/session/storage';
import { type Product, selectProductRecord } from '../state/app/user';
import type { LegacyState } from '../state/store';
import { type LinkedNavigation, selectLinkedLocation } from './useProductScreen';

/**
 * Whether the company's find-my-order links come from QR codes, which don't say whether they mean Pantrio or catering.
 */
export const selectIsQrCodeEnabled = (state: LegacyState, product: Product): boolean =>
  Boolean(selectProductRecord(state, product)?.company.is_view_my_order_qrcode_enabled);

/**
 * Returns no link while a new user's profile builder is open or about to open. The link opens when the builder closes.
 */
async function takeLink() {
  const isSurveyDue = await getNavigateToSurvey();
  const isSurveyOpen = navigationRef.getCurrentRoute()?.name === PAGE_NAME.preferenceSurvey;
  return isSurveyDue || isSurveyOpen ? null : takePendingLink();
}

const openLink = (path: string) => deeplinkNavigator({ navigate: openLinkedScreen }, path);

/** For an overview, once it is set up: opens the link that started the application, if one is waiting. */
export async function replayPendingLink(): Promise<void> {
  const link = await takeLink();
  if (link) openLink(link.path);
}

/** The same for a calendar. It handles a QR code's find-my-order link itself, whichever product the link names. */
export function useCalendarLinkReplay(product: Product): () => Promise<void> {
  const store = useStore<LegacyState>();
  const navigation = useNavigation<LinkedNavigation>();
  return async () => {
    const link = await takeLink();
    if (!link) return;
    const state = store.getState();
    if (!/(pantrio|catering)\/findmyorder/.test(link.path) || !selectIsQrCodeEnabled(state, product)) {
      openLink(link.path);
      return;
    }
    // If the calendar is covered, drop the link. Otherwise it would open a meal on a later visit.
    if (!navigation.isFocused()) return;
    const location = selectLinkedLocation(state, product, getParamFromDeepLink(link.path).locationId);
    navigation.setParams({ findMyOrder: true, locationId: location?.id });
  };
}
