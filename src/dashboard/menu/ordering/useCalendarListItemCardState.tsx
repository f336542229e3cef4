import { useState } from 'react';
import { shallowEqual } from 'react-redux';

import { useDishPage } from '@/dashboard/common/dishPage';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { selectItemDetailsModalVisibility } from '@/dashboard/state/overlays/itemDetailsSlice';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { triggerVibration, VIBRATION_METHODS } from '@/ui/haptics';
import { useIsMounted } from '@/ui/useIsMounted';
import { MenuItemConfirmationPopup } from './MenuItemConfirmationPopup';
import {
  decreaseOrder,
  increaseOrder,
  type OrderNotices,
  reportNotOrdered,
  selectCanDecrease,
  selectCanIncrease,
} from './orderingGates';
import {
  selectIsItemBeingSaved,
  selectIsOtherItemBeingOrdered,
  selectIsPageBusy,
  selectQuantity,
  selectValidation,
} from './orderingRules';
import { trackEventHandler } from './orderTracking';
import { useConfirmation } from './useConfirmation';

/** The state of a dish's ordering control. It only redraws when one of these values changes. */
export function useCalendarListItemCardState(item: MenuItem, isLargeCard: boolean) {
  const page = useDishPage();
  const isMounted = useIsMounted();
  const dispatch = useV3Dispatch();
  const track = useTrackAnalytics();
  const [isAskingForCard, setIsAskingForCard] = useState(false);
  const [dialog, ask] = useConfirmation({ cancelText: 'Cancel', saveText: 'Order' });
  const state = useV3Selector((store) => {
    const { isDecrementDisabled, isIncrementDisabled } = selectValidation(store, page, item);
    return {
      // While the details modal is open, only its card shows the spinner.
      isBeingSaved:
        selectIsItemBeingSaved(store, page, item) &&
        (isLargeCard || !selectItemDetailsModalVisibility(store)),
      isDecrementDisabled,
      isIncrementDisabled,
      isPageBusy: selectIsOtherItemBeingOrdered(store, page, item) || selectIsPageBusy(store, page),
      quantity: selectQuantity(store, page, item),
    };
  }, shallowEqual);

  const press = (increase: boolean) =>
    dispatch((_, getState) => {
      const store = getState();
      const mayPress = increase ? selectCanIncrease : selectCanDecrease;
      if (!mayPress(store, page, item)) return;
      triggerVibration({ vibrationMethod: VIBRATION_METHODS.impactMedium });
      const quantity = selectQuantity(store, page, item) + (increase ? 1 : -1);
      void dispatch(trackEventHandler({ increase, page, quantity, track }));
      if (increase) {
        const confirm = async (notices: OrderNotices) => {
          if (isMounted()) return ask(<MenuItemConfirmationPopup {...notices} />);
          void dispatch(reportNotOrdered(item, new Error('The card with the question has gone')));
          return false;
        };
        void dispatch(increaseOrder({ confirm, item, onAskingForCard: setIsAskingForCard, page }));
      } else {
        dispatch(decreaseOrder({ item, page }));
      }
    });
  return { ...state, dialog, isBusy: state.isBeingSaved || isAskingForCard, press };
}
