import { byName, sortPure } from '@/core/values/comparators';
import { formatDate } from '@/core/values/dates';
import { isFullySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { getMealItemPrice } from '../../ordering/item/itemPricing';
import { updateItemQuantityForInProgressOrder } from '../../state/pantrio/order/orderEditing';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { selectDidOrderChange, selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { calculateTotalNumberOfItemsInOrder } from '../../state/pantrio/rules/orderLines';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';

export type OrderReviewState = ReturnType<typeof useOrderReviewState>;

/** What the footer and the review show of the edited order. Amounts are cents. */
export function useOrderReviewState(meal: PantrioMeal, isSaving: boolean) {
  const dispatch = useLegacyDispatch();
  const modal = useLegacySelector(selectOrderModal);
  const didOrderChange = useLegacySelector(selectDidOrderChange);
  const { inProgressOrder, orderTotalBreakdown, subsidyRule } = modal;
  const originalOrder = modal.order ?? [];
  const guestBudget = modal.isGuestView ? (modal.guestRemainingBudget ?? 0) : 0;
  const overLimit = guestBudget > 0 ? Math.max(0, (orderTotalBreakdown.total ?? 0) - guestBudget) : 0;

  // During last-minute ordering, saved boxes can't be given back.
  const canGiveBack = !!subsidyRule?.canOrderInMeal && !meal.isOpenForLastMinOrders;
  const remove = (itemId: number) => {
    dispatch(updateItemQuantityForInProgressOrder({ itemId, newQuantity: 0 }));
    // The next line takes its place.
    noteChangeUnderFinger();
  };
  const lines = inProgressOrder.map(({ itemId, quantity }) => {
    const item = meal.items.find(({ id }) => id === itemId);
    if (item)
      return {
        amount: getMealItemPrice({ item, subsidyRule }) * quantity,
        itemId,
        name: item.name,
        quantity,
      };
    // The dish of a saved line may have left the menu, and with it the page where its boxes are removed.
    const onRemove = canGiveBack ? () => remove(itemId) : undefined;
    return { itemId, name: 'No longer on the menu', onRemove, quantity };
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
