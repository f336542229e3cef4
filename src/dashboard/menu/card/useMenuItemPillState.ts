import { shallowEqual } from 'react-redux';

import { useMinute } from '@/dashboard/common/useClock';
import { usePageSelector } from '@/dashboard/common/usePageContext';
import type { MenuItem } from '@/dashboard/state/records';
import { selectQuantity } from '../ordering/orderingRules';
import { type CardKind, getMenuItemPillState, getOrderByTime, selectShowRatings } from './menuItemRules';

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
  const minute = useMinute();
  const orderByTime = getOrderByTime(item, minute);
  return { ...getMenuItemPillState({ hasOrders, isPantrio, item, orderByTime }), showRatings };
}
