import { MEAL_AVAILABILITY_STATUS } from '@/core/enums';
import { byName, sortPure } from '@/core/values/comparators';
import { formatDate } from '@/core/values/dates';
import { isFullySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { getMealItemPrice } from '../../ordering/item/itemPricing';
import { getGuestSpending } from '../../ordering/subsidy/guestSpending';
import { updateItemQuantityForInProgressOrder } from '../../state/pantrio/order/orderEditing';
import type { PantrioItem, PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { selectDidOrderChange, selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { filterMealItems } from '../../state/pantrio/rules/mealItems';
import { calculateTotalNumberOfItemsInOrder } from '../../state/pantrio/rules/orderLines';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';

export type OrderReviewState = ReturnType<typeof useOrderReviewState>;

/** What there is of a dish for the boxes that aren't saved yet. Saved ones are safe. */
function getAvailability(item: PantrioItem, unsavedBoxes: number, isOpenForLastMinOrders: boolean) {
  if (unsavedBoxes <= 0) return undefined;
  const { itemAvailability, lastMinuteQuantityAvailable } = item;
  if (!isOpenForLastMinOrders || unsavedBoxes <= (lastMinuteQuantityAvailable ?? 0)) return itemAvailability;
  return lastMinuteQuantityAvailable ? MEAL_AVAILABILITY_STATUS.limited : MEAL_AVAILABILITY_STATUS.soldOut;
}

/** What the footer and the review show of the edited order. Amounts are cents. */
export function useOrderReviewState(meal: PantrioMeal, isSaving: boolean) {
  const dispatch = useLegacyDispatch();
  const modal = useLegacySelector(selectOrderModal);
  const didOrderChange = useLegacySelector(selectDidOrderChange);
  const { inProgressOrder, orderTotalBreakdown, subsidyRule } = modal;
  const { total = 0, totalUserBuyIn = 0 } = orderTotalBreakdown;
  const isFullySubsidized = isFullySubsidizedMeal(meal.userSubsidyInformation ?? {});
  // Administrators may order beyond a full subsidy, and another device may have used up the free days.
  const isBeyondSubsidy = isFullySubsidized && total > totalUserBuyIn;
  const originalOrder = modal.order ?? [];
  const guestBudget = modal.isGuestView ? (modal.guestRemainingBudget ?? 0) : 0;
  const guestBudgetLeft = guestBudget - getGuestSpending(orderTotalBreakdown);
  const overLimit = guestBudget > 0 ? Math.max(0, -guestBudgetLeft) : 0;

  const setQuantity = (itemId: number, newQuantity: number) => {
    dispatch(updateItemQuantityForInProgressOrder({ itemId, newQuantity }));
    // The next line takes its place.
    noteChangeUnderFinger();
  };
  const shownItems = filterMealItems({ filters: modal.filters, mealItems: meal.items });
  const lines = inProgressOrder.map(({ itemId, quantity }) => {
    const item = meal.items.find(({ id }) => id === itemId);
    const savedQuantity = originalOrder.find((line) => line.itemId === itemId)?.quantity ?? 0;
    // The dish of a line may have left the menu or be filtered out, and with it the page where its boxes are removed.
    // Unsaved ones go first. During last-minute ordering, saved ones can't be given back.
    const isShown = !!item && shownItems.includes(item);
    const hasUnsaved = quantity > savedQuantity;
    const canRemove = !!subsidyRule?.canOrderInMeal && (hasUnsaved || !meal.isOpenForLastMinOrders);
    const onRemove =
      !isShown && canRemove ? () => setQuantity(itemId, hasUnsaved ? savedQuantity : 0) : undefined;
    if (!item) return { itemId, name: 'No longer on the menu', onRemove, quantity };
    return {
      // A full subsidy's rule would add the taxes, which the review lists on their own below the item subtotal.
      amount: getMealItemPrice({ item }) * quantity,
      availability: getAvailability(item, quantity - savedQuantity, meal.isOpenForLastMinOrders),
      itemId,
      name: item.name,
      onRemove,
      quantity,
    };
  });

  return {
    /** On the submit button. 0 where the total says more. */
    buyIn: isBeyondSubsidy ? 0 : totalUserBuyIn,
    /** 0 for anybody but a guest with a limit. */
    guestBudget,
    guestBudgetLeft,
    inProgressOrder,
    isSubmitDisabled: !didOrderChange || !!orderTotalBreakdown.busy || isSaving || overLimit > 0,
    lines: sortPure(lines, byName),
    meal,
    mealDay: formatDate(meal.mealDate, 'dddd'),
    orderTotalBreakdown,
    originalOrder,
    overLimit,
    selectedItemCount: calculateTotalNumberOfItemsInOrder(inProgressOrder),
    showOrderTotal: !isFullySubsidized || isBeyondSubsidy,
    submitButtonText:
      calculateTotalNumberOfItemsInOrder(originalOrder) === 0 ? 'Place Order' : 'Update Order',
  };
}
