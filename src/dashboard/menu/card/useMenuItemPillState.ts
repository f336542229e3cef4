import { useMemo } from 'react';

import { useDishPage } from '@/dashboard/common/dishPage';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Selector } from '@/dashboard/state/v3State';
import { selectQuantity } from '../ordering/orderingRules';
import { type CardKind, getMenuItemPillState, getOrderByTime, selectShowRatings } from './menuItemRules';

/** The remaining time is calculated when the dish is loaded and doesn't count down. */
export function useMenuItemPillState({
  isMealDetails,
  isPantrio = false,
  item,
}: CardKind & { item: MenuItem }) {
  const page = useDishPage();
  const hasOrders = useV3Selector((state) => selectQuantity(state, page, item) > 0);
  const showRatings = useV3Selector((state) => selectShowRatings(state, item, { isMealDetails, isPantrio }));
  const orderByTime = useMemo(() => getOrderByTime(item), [item]);
  return { ...getMenuItemPillState({ hasOrders, isPantrio, item, orderByTime }), showRatings };
}
