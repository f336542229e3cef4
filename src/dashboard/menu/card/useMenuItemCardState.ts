import { shallowEqual } from 'react-redux';

import { useDishPage } from '@/dashboard/common/dishPage';
import { setItemDetailsModalState } from '@/dashboard/state/overlays/itemDetailsSlice';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { selectQuantity } from '../ordering/orderingRules';
import { selectIsLocked, selectLmoBannerView } from './menuItemRules';

/**
 * The part of a card that depends on its dish's order. The order of another dish only changes it by using up the
 * subsidy.
 */
export function useMenuItemCardState(item: MenuItem, isPantrio = false, isMealDetails = false) {
  const page = useDishPage();
  const dispatch = useV3Dispatch();
  const state = useV3Selector(
    (store) => ({
      isLocked: selectIsLocked(store, page, item, { isMealDetails, isPantrio }),
      lmoBannerSelectedView: selectLmoBannerView(store, item),
      quantity: selectQuantity(store, page, item),
    }),
    shallowEqual,
  );
  const { itemId, mealId } = item;
  const onMenuItemClick = () => {
    dispatch(setItemDetailsModalState({ isPantrio, isVisible: true, itemId, mealId }));
  };
  return { ...state, hasOrders: state.quantity > 0, isSample: item.isSample ?? false, onMenuItemClick };
}
