import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useState } from 'react';
import { shallowEqual } from 'react-redux';

import type { MealDetailsRouteParams } from '@/core/navigation/navigation';
import { useDishPage } from '@/dashboard/common/dishPage';
import { requireDietarySetup, useDoesUserHaveAbilityToRate } from '@/dashboard/ratings/abilityToRate';
import { useFeedbackDetails } from '@/dashboard/ratings/item_feedback/useFeedbackDetails';
import type { MenuItem } from '@/dashboard/state/records';
import { getRatingValue } from '@/dashboard/state/rules/menuItems';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { triggerVibration } from '@/ui/haptics';
import { selectHideReasons, selectIsBeingRated } from './cardRatingRules';
import { getCardSource, toggleCardThumb } from './cardRatingSaves';

/** The thumbs of one dish on a page, and its comment drawer. */
export function useMenuItemRatingState({ hasOrders, item }: { hasOrders: boolean; item: MenuItem }) {
  const dispatch = useV3Dispatch();
  const page = useDishPage();
  const params: Partial<MealDetailsRouteParams> | undefined = use(NavigationRouteContext)?.params;
  const navigation = use(NavigationContext);
  const card = {
    hasOrders,
    isFocused: () => navigation?.isFocused() ?? true,
    item,
    origin: params,
    page,
  };
  const details = useFeedbackDetails(getCardSource(card), item.userItemFeedback);
  const doesUserHaveAbilityToRate = useDoesUserHaveAbilityToRate();
  const state = useV3Selector(
    (store) => ({
      hideReasons: selectHideReasons(store, page, item, hasOrders),
      isUpdating: selectIsBeingRated(store, page, item),
    }),
    shallowEqual,
  );

  const thumb = getRatingValue(item);
  const [drawer, setDrawer] = useState<'closed' | 'open' | 'unused'>('unused');
  const closeDrawer = () => setDrawer((last) => (last === 'open' ? 'closed' : last));
  const [lastThumb, setLastThumb] = useState(thumb);
  if (thumb !== lastThumb) {
    setLastThumb(thumb);
    if (thumb === 0) closeDrawer();
  }

  return {
    drawer,
    feedback: { ...details, ...state },
    isThumbDownActive: thumb === -1,
    isThumbUpActive: thumb === 1,
    closeDrawer,
    onCommentClick: () => {
      if (state.isUpdating || !(doesUserHaveAbilityToRate || dispatch(requireDietarySetup()))) return;
      triggerVibration();
      setDrawer('open');
    },
    onThumbsDownClick: async () => {
      triggerVibration();
      const result = await dispatch(toggleCardThumb(card, false, () => setDrawer('open')));
      // The refused dislike is undone, so the drawer's question no longer fits.
      if (result === 'refused') closeDrawer();
    },
    onThumbsUpClick: () => {
      triggerVibration();
      void dispatch(toggleCardThumb(card, true));
    },
  };
}
