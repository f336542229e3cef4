import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';

import { cents_to_dollars_display } from '@/core/values/money';
import { isWayBack } from '../../../focus/waysBack';
import { selectIsPantrioAdmin } from '../../../state/app/user';
import type { PantrioMeal, PantrioItem } from '../../../state/pantrio/pantrioRecords';
import { selectOrderModal } from '../../../state/pantrio/pantrioSelectors';
import { validateInput } from '../../../state/pantrio/rules/orderLines';
import { useLegacySelector } from '../../../state/store';
import { getGuestSpending } from '../../subsidy/guestSpending';
import { getItemPrices, getPriceVisibility } from '../itemPricing';
import { getOrderModalSubsidyState } from '../useOrderModalSubsidy';
import { useQuantityAdjustment } from './useQuantityAdjustment';

const geSubmitButtonText = (isPageDirty: boolean) => (isPageDirty ? 'Done' : 'Go Back');

export type AddItemState = ReturnType<typeof useAddItemState>;

export function useAddItemState(meal: PantrioMeal, mealItem: PantrioItem, showInvalidName: () => void) {
  const navigation = useNavigation();
  const modal = useLegacySelector(selectOrderModal);
  const boxes = useQuantityAdjustment(mealItem);
  const nameList = boxes.itemOrder?.namesOnBoxes.join();
  const [nameListAtOpening] = useState(nameList);
  const subsidy = getOrderModalSubsidyState(modal);

  const names = meal.isOpenForLastMinOrders || meal.isSample ? [] : (boxes.itemOrder?.namesOnBoxes ?? []);
  // If the boxes are locked, the user can't correct a name, so an invalid one must not keep them here.
  const hasInvalidName = !boxes.isLocked && names.some(validateInput);
  usePreventRemove(hasInvalidName, ({ data: { action } }) => {
    if (isWayBack(action)) showInvalidName();
    else navigation.dispatch(action);
  });

  const guestBudget = modal.isGuestView ? (modal.guestRemainingBudget ?? 0) : 0;
  const totals = modal.orderTotalBreakdown;
  const { pantrioShowPricesFullyLoaded } = meal;
  const isUserCompanyAdmin = useLegacySelector(selectIsPantrioAdmin);
  const { showBuyInPrice, showPrice } = getPriceVisibility({
    isUserCompanyAdmin,
    meal,
    subsidyRule: subsidy.subsidyRule,
  });
  return {
    ...boxes,
    doneButtonHandler: () => {
      if (hasInvalidName) showInvalidName();
      // After a double tap, the page is already closing.
      else if (navigation.isFocused()) navigation.goBack();
    },
    guestRemainingAmount:
      guestBudget > 0 && totals.total !== undefined
        ? cents_to_dollars_display(guestBudget - getGuestSpending(totals))
        : null,
    inProgressOrder: modal.inProgressOrder,
    names,
    originalOrder: modal.order ?? [],
    price: showPrice
      ? {
          ...getItemPrices({
            ...subsidy,
            canOrderMore: boxes.canOrderMore,
            isUserCompanyAdmin,
            item: mealItem,
            pantrioShowPricesFullyLoaded,
          }),
          isOrderTotalLoading: subsidy.isOrderTotalLoading,
          showBuyInPrice,
        }
      : null,
    shouldShowGuestRemainingBudget: guestBudget > 0,
    submitButtonText: geSubmitButtonText(nameList !== nameListAtOpening),
  };
}
