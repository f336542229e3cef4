import { useMemo } from 'react';
import { shallowEqual } from 'react-redux';

import { usePageSelector } from '@/dashboard/common/usePageContext';
import type { MenuItem } from '@/dashboard/state/records';
import { selectQuantity } from '../ordering/orderingRules';
import { type CardKind, getMenuItemPillState, getOrderByTime, selectShowRatings } from './menuItemRules';

/** The remaining time is calculated when the dish is loaded and doesn't count down. */
export function useMenuItemPillState({
  isMealDetails,
  isPantrio = false,
  item,
}: CardKind & { item: MenuItem }) {
  const { hasOrders, showRatings } = usePageSelector(
    (state, page) => ({
      hasOrders: selectQuantity(state, page, item) > 0,
      showRatings: selectShowRatings(state, item, { isMealDetails, isPantrio }),
    }),
    shallowEqual,
  );
  const orderByTime = useMemo(() => getOrderByTime(item), [item]);
  return { ...getMenuItemPillState({ hasOrders, isPantrio, item, orderByTime }), showRatings };
}
