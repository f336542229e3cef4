import { getPluralText } from '@/core/values/texts';
import { type PageService, useDishPage } from '@/dashboard/common/dishPage';
import { usePageSelector } from '@/dashboard/common/usePageContext';
import type { OrderToastInfo } from '@/dashboard/data/ordering/orderSaving';
import { ORDER_QUANTITY_ACTIONS } from '@/dashboard/state/constants/calendarConstants';
import { isUnsubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { selectIsGuestUserUnsubsidizedForLocation } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { useTimeInSight } from '@/ui/overlays/useTimeInSight';
import { useOrderAndSubsidyInfoState } from './useOrderAndSubsidyInfoState';

const ORDER_TOAST_MS = 3000;

export type OrderToastRecord = Pick<OrderToastInfo, 'action' | 'oldQuantity' | 'quantity'> & {
  mealService: PageService;
};

/** The page's current toast. Null until the new order total has loaded. */
export function useOrderToast(): OrderToastRecord | null {
  const {
    action,
    mealService,
    oldQuantity = 1,
    quantity = 1,
  } = usePageSelector((state, page) => page.selectOrdering(state).orderToast);
  return action && mealService ? { action, mealService, oldQuantity, quantity } : null;
}

/** Hides the toast after a while. A new order starts the time again. */
export function useOrderToastReset(mealService: PageService | undefined): void {
  const dispatch = useV3Dispatch();
  const page = useDishPage();
  const reset = () => dispatch(page.resetOrderToast());
  useTimeInSight(Boolean(mealService), ORDER_TOAST_MS, reset, mealService);
}

export function useOrderToastContentState({ action, mealService, oldQuantity, quantity }: OrderToastRecord) {
  const { isBuyIn, subsidyPercentageUsed } = useOrderAndSubsidyInfoState({ mealService });
  const isUnsubsidizedGuest = useV3Selector((state) =>
    selectIsGuestUserUnsubsidizedForLocation(state, mealService.locationId),
  );
  const isDeleting = action === ORDER_QUANTITY_ACTIONS.DECREASED;
  const count = Math.abs(quantity - oldQuantity);
  return {
    hideSubsidyInfo: isBuyIn || isUnsubsidizedGuest || isUnsubsidizedMeal(mealService.userSubsidyInformation),
    isDeleting,
    subsidyPercentageUsed,
    toastText: `${count} ${getPluralText(count, 'Items', 'Item')} ${isDeleting ? 'Deleted' : 'Ordered'}`,
  };
}
