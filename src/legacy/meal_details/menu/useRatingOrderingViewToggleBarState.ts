import { useEffect, useEffectEvent } from 'react';

import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { useChangeUnderFinger } from '@/ui/doubleTaps';
import { selectUser } from '../../state/app/user';
import { updateOrderModalState } from '../../state/pantrio/order/orderModalSlice';
import { selectDidOrderChange, selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { type LegacyState, useLegacyDispatch, useLegacySelector } from '../../state/store';

const EVENTS = EVENTS_TO_LOG_TO_FIREBASE.lmo;

function selectShowBanner(state: LegacyState): boolean {
  const { meal, order } = selectOrderModal(state);
  return !!meal?.isOpenForLastMinOrders && meal.isDelivered && !!order?.length;
}

export function useRatingOrderingViewToggleBarState(askToAbandonChanges: () => void) {
  const dispatch = useLegacyDispatch();
  const trackEvent = useTrackAnalytics();
  const showBanner = useLegacySelector(selectShowBanner);
  const didOrderChange = useLegacySelector(selectDidOrderChange);
  const isModalInRatingState = useLegacySelector((state) => selectOrderModal(state).isModalInRatingState);
  useChangeUnderFinger(isModalInRatingState);
  const mealId = useLegacySelector((state) => selectOrderModal(state).mealId);
  const userId = useLegacySelector((state) => selectUser(state).id);

  const track = (eventName: string) => void trackEvent(eventName, { mealId, userId });
  const trackShowing = useEffectEvent(() => track(EVENTS.menuLmoRateBannerSee));
  useEffect(() => {
    if (showBanner) trackShowing();
  }, [showBanner]);

  const switchView = () => {
    track(isModalInRatingState ? EVENTS.menuLmoBannerOrdermoreClick : EVENTS.menuLmoBannerRatenowClick);
    dispatch(updateOrderModalState(!isModalInRatingState));
  };
  return {
    handleOrderModalState: !isModalInRatingState && didOrderChange ? askToAbandonChanges : switchView,
    isModalInRatingState,
    showBanner,
  };
}
