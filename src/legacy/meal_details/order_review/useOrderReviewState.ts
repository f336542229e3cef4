import { byName, sortPure } from '@/core/values/comparators';
import { formatDate } from '@/core/values/dates';
import { isFullySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { getMealItemPrice } from '../../ordering/item/itemPricing';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { selectDidOrderChange, selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { calculateTotalNumberOfItemsInOrder } from '../../state/pantrio/rules/orderLines';
import { useLegacySelector } from '../../state/store';

export type OrderReviewState = ReturnType<typeof useOrderReviewState>;

/** What the footer and the review show of the edited order. Amounts are cents. */
export function useOrderReviewState(meal: PantrioMeal, isSaving: boolean) {
  const modal = useLegacySelector(selectOrderModal);
  const didOrderChange = useLegacySelector(selectDidOrderChange);
  const { inProgressOrder, orderTotalBreakdown, subsidyRule } = modal;
  const originalOrder = modal.order ?? [];
  const guestBudget = modal.isGuestView ? (modal.guestRemainingBudget ?? 0) : 0;
  const overLimit = guestBudget > 0 ? Math.max(0, (orderTotalBreakdown.total ?? 0) - guestBudget) : 0;

  const lines = inProgressOrder.map(({ itemId, quantity }) => {
    // The dish of a saved line may have left the menu.
    const item = meal.items.find(({ id }) => id === itemId);
    const amount = item && getMealItemPrice({ item, subsidyRule }) * quantity;
    return { amount, itemId, name: item?.name ?? 'No longer on the menu', quantity };
  });

  return {
    /** 0 for anybody but a guest with a limit. */
    guestBudget,
    inProgressOrder,
    isSubmitDisabled: !didOrderChange || !!orderTotalBreakdown.busy || isSaving || overLimit > 0,
    lines: sortPure(lines, byName),
    meal,
    mealDay: formatDate(meal.mealDate, 'dddd'),
    orderTotalBreakdown,
    originalOrder,
    overLimit,
    selectedItemCount: calculateTotalNumberOfItemsInOrder(inProgressOrder),
    showOrderTotal: !isFullySubsidizedMeal(meal.userSubsidyInformation ?? {}),
    submitButtonText:
      calculateTotalNumberOfItemsInOrder(originalOrder) === 0 ? 'Place Order' : 'Update Order',
  };
}
