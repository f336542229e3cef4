import { shallowEqual } from 'react-redux';

import { useDishPage } from '@/dashboard/common/dishPage';
import { toggleItemFavorite } from '@/dashboard/ratings/favoriteOperations';
import { MEAL_PHASE } from '@/dashboard/state/constants/menuConstants';
import { optimizeCloudinaryHref } from '@/dashboard/state/dishImages';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { selectQuantity } from '../ordering/orderingRules';
import { selectIsLocked, selectIsRecommended, selectLmoBannerView } from './menuItemRules';

const PICTURE = { crop: 'scale', quality: 'auto:low', width: 288 };

/** The dish's picture and what is drawn on it. */
export function useMenuItemImageState(item: MenuItem) {
  const page = useDishPage();
  const dispatch = useV3Dispatch();
  const state = useV3Selector((store) => {
    const quantity = selectQuantity(store, page, item);
    return {
      isRecommended: selectIsRecommended(store, page, item),
      quantity,
      showLockedIcon:
        quantity === 0 &&
        selectLmoBannerView(store, item) === 'ordering' &&
        selectIsLocked(store, page, item, {}),
    };
  }, shallowEqual);
  const markAsFavorite = () => {
    void dispatch(toggleItemFavorite(item, page));
  };
  return {
    ...state,
    hasOrders: state.quantity > 0,
    image: optimizeCloudinaryHref(item.image, PICTURE),
    markAsFavorite,
    showSdoItemToolTip:
      item.isSdoEnabled === true && item.isSdoWithLimits === true && item.orderingPhase === MEAL_PHASE.normal,
  };
}
