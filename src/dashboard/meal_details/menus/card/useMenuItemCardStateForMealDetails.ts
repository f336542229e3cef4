import { shallowEqual } from 'react-redux';

import { usePageSelector } from '@/dashboard/common/usePageContext';
import { selectShowRatings } from '@/dashboard/menu/card/menuItemRules';
import { useShowPriceSection } from '@/dashboard/menu/card/useShowPriceSection';
import { selectQuantity } from '@/dashboard/menu/ordering/orderingRules';
import type { MenuItem } from '@/dashboard/state/records';

/** What decides the card's frame and height. Every card of the page asks this, also those far from the screen. */
export function useMenuItemCardStateForMealDetails(item: MenuItem, isPantrio: boolean) {
  const showPriceSection = useShowPriceSection(item, isPantrio);
  const { hasOrders, showRatings } = usePageSelector(
    (state, page) => ({
      hasOrders: selectQuantity(state, page, item) > 0,
      showRatings: selectShowRatings(state, item, { isMealDetails: true, isPantrio }),
    }),
    shallowEqual,
  );
  const canBeOrdered = isPantrio && item.isOpenForOrders === true && !item.isSample;
  const hasNames = canBeOrdered && hasOrders && !item.isOpenForLastMinOrders;
  return {
    hasOrders,
    showBottomSection:
      showRatings || showPriceSection || hasNames || (isPantrio && Boolean(item.lastOrderDate)),
    showOrderingComponent: canBeOrdered && !showRatings,
    showRatings,
  };
}

export type MealItemCardState = ReturnType<typeof useMenuItemCardStateForMealDetails>;
