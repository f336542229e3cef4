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

/** How many boxes of a dish are available. Only boxes that aren't saved yet need this. */
function getAvailability(item: PantrioItem, unsavedBoxes: number, isOpenForLastMinOrders: boolean) {
  if (unsavedBoxes <= 0) return undefined;
  const { itemAvailability, lastMinuteQuantityAvailable } = item;
  if (!isOpenForLastMinOrders || unsavedBoxes <= (lastMinuteQuantityAvailable ?? 0)) return itemAvailability;
  return lastMinuteQuantityAvailable ? MEAL_AVAILABILITY_STATUS.limited : MEAL_AVAILABILITY_STATUS.soldOut;
}

/** The data for the footer and the review of the edited order. Amounts are in cents. */
export function useOrderReviewState(meal: PantrioMeal, isSaving: boolean) {
  const dispatch = useLegacyDispatch();
  const modal = useLegacySelector(selectOrderModal);
  const didOrderChange = useLegacySelector(selectDidOrderChange);
  const { inProgressOrder, orderTotalBreakdown, subsidyRule } = modal;
  const { total = 0, totalUserBuyIn = 0 } = orderTotalBreakdown;
  const isFullySubsidized = isFullySubsidizedMeal(meal.userSubsidyInformation ?? {});
  // The order can cost more than a full subsidy: for administrators, or if another device has used the free days.
  const isBeyondSubsidy = isFullySubsidized && total > totalUserBuyIn;
  const originalOrder = modal.order ?? [];
  const guestBudget = modal.isGuestView ? (modal.guestRemainingBudget ?? 0) : 0;
  const guestBudgetLeft = guestBudget - getGuestSpending(orderTotalBreakdown);
  const overLimit = guestBudget > 0 ? Math.max(0, -guestBudgetLeft) : 0;

  const setQuantity = (itemId: number, newQuantity: number) => {
    dispatch(updateItemQuantityForInProgressOrder({ itemId, newQuantity }));
    // The next line moves under the finger.
    noteChangeUnderFinger();
  };
  const shownItems = filterMealItems({ filters: modal.filters, mealItems: meal.items });
  const lines = inProgressOrder.map(({ itemId, quantity }) => {
    const item = meal.items.find(({ id }) => id === itemId);
    const savedQuantity = originalOrder.find((line) => line.itemId === itemId)?.quantity ?? 0;
    // The review itself removes boxes if the dish's page can't be opened, because the dish has left the menu or is
    // filtered out. Unsaved boxes are removed first. During last-minute ordering, saved boxes can't be cancelled.
    const isShown = !!item && shownItems.includes(item);
    const hasUnsaved = quantity > savedQuantity;
    const canRemove = !!subsidyRule?.canOrderInMeal && (hasUnsaved || !meal.isOpenForLastMinOrders);
    const onRemove =
      !isShown && canRemove ? () => setQuantity(itemId, hasUnsaved ? savedQuantity : 0) : undefined;
    if (!item) return { itemId, name: 'No longer on the menu', onRemove, quantity };
    return {
      // Without the subsidy rule, because for a full subsidy it would add the taxes. The review lists those separately.
      amount: getMealItemPrice({ item }) * quantity,
      availability: getAvailability(item, quantity - savedQuantity, meal.isOpenForLastMinOrders),
      itemId,
      name: item.name,
      onRemove,
      quantity,
    };
  });

  return {
    /** Shown on the submit button. 0 if the total already contains it. */
    buyIn: isBeyondSubsidy ? 0 : totalUserBuyIn,
    /** 0 unless the user is a guest with a limit. */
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
