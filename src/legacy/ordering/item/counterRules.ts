import { MEAL_AVAILABILITY_STATUS, MEAL_SERVICE_AVAILABILITY_STATUS } from '@/core/enums';
import { selectIsPantrioAdmin } from '../../state/app/user';
import type { PantrioItem, PantrioOrderLine } from '../../state/pantrio/pantrioRecords';
import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { isMenuItemLocked } from '../../state/pantrio/rules/mealItems';
import type { LegacyState } from '../../state/store';
import { canOrderMoreOfMealItem, type Units } from './itemPricing';
import { getOrderModalSubsidyState } from './useOrderModalSubsidy';

const getItemInprogressOrder = (itemId: number, lines: readonly PantrioOrderLine[] | null) =>
  lines?.find((line) => line.itemId === itemId);

interface Counter {
  canMoreBeOrdered: boolean;
  canOrderInMeal: boolean;
  isLocked: boolean;
  isLockedMeal: boolean;
  isOpenForLastMinOrders: boolean;
  itemOrder?: Units;
  mealItem: PantrioItem;
  originalItemOrder?: Units;
}

const countAddedBoxes = ({ itemOrder, originalItemOrder }: Counter) =>
  (itemOrder?.quantity ?? 0) - (originalItemOrder?.quantity ?? 0);

function isIncrementButtonDisabled(counter: Counter): boolean {
  if (!counter.canMoreBeOrdered || counter.isLocked || !counter.canOrderInMeal) return true;
  const { itemAvailability } = counter.mealItem;
  const isExhausted =
    itemAvailability === MEAL_AVAILABILITY_STATUS.soldOut ||
    itemAvailability === MEAL_SERVICE_AVAILABILITY_STATUS.atLocationCapacity;
  // A user who lowered the quantity of such a dish may raise it again, up to the saved quantity.
  return isExhausted && countAddedBoxes(counter) >= 0;
}

function isDecrementButtonDisabled(counter: Counter): boolean {
  // A dish that has sold out since can always be removed. Otherwise the order could never be saved.
  if (!counter.canOrderInMeal || counter.isLockedMeal || !counter.itemOrder?.quantity) return true;
  // During last-minute ordering, saved boxes can't be given back.
  return counter.isOpenForLastMinOrders && countAddedBoxes(counter) <= 0;
}

/** A dish's line in the edited order, and what the user may change about it. */
export function selectCounter(state: LegacyState, mealItem: PantrioItem) {
  const modal = selectOrderModal(state);
  const isOpenForLastMinOrders = !!modal.meal?.isOpenForLastMinOrders;
  const itemOrder = getItemInprogressOrder(mealItem.id, modal.inProgressOrder);
  const originalItemOrder = getItemInprogressOrder(mealItem.id, modal.order);
  const quantity = itemOrder?.quantity ?? 0;
  const dish = { isOpenForLastMinOrders, itemOrder, mealItem, originalItemOrder };
  const canOrderMore = canOrderMoreOfMealItem({
    ...dish,
    ...getOrderModalSubsidyState(modal),
    isUserCompanyAdmin: selectIsPantrioAdmin(state),
  });
  const isLockedMeal = !!modal.meal?.isLocked;
  // Saved boxes that the user has removed are still theirs until the save. So they can add them again even if the dish
  // is sold out.
  const hasOwnBoxesLeft = quantity < (originalItemOrder?.quantity ?? 0);
  const isLocked = isMenuItemLocked({
    canMoreBeOrdered: canOrderMore,
    isLockedMeal,
    isOpenForLastMinOrders,
    isOrdered: quantity > 0,
    lastMinuteQuantityAvailable: hasOwnBoxesLeft ? null : mealItem.lastMinuteQuantityAvailable,
  });
  const canOrderInMeal = !!modal.subsidyRule?.canOrderInMeal;
  const counter = { ...dish, canMoreBeOrdered: canOrderMore, canOrderInMeal, isLocked, isLockedMeal };
  return {
    canOrderInMeal,
    canOrderMore,
    isDecrementDisabled: isDecrementButtonDisabled(counter),
    isIncrementDisabled: isIncrementButtonDisabled(counter),
    isLocked,
    itemOrder,
    originalItemOrder,
    quantity,
  };
}
