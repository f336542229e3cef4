import type { DishPage } from '@/dashboard/common/dishPage';
import { selectShowRatings } from '@/dashboard/menu/card/menuItemRules';
import { selectQuantity } from '@/dashboard/menu/ordering/orderingRules';
import { selectServiceOfMeal, selectSubsidyInformation } from '@/dashboard/menu/subsidyRules';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { isPartiallySubsidizedMeal, isUnsubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import type { V3State } from '@/dashboard/state/v3State';

/**
 * Prices that the user pays stay in sight when the dish can't be ordered any more; those of a buy-in, and those that
 * administrators see under a full subsidy, don't.
 */
function selectShowPriceSection(
  state: V3State,
  page: DishPage,
  { isOpenForOrders, isSample, location, mealId }: MenuItem,
) {
  const subsidy = selectSubsidyInformation(state, page, selectServiceOfMeal(state, page, mealId));
  return (
    isPartiallySubsidizedMeal(subsidy) ||
    isUnsubsidizedMeal(subsidy) ||
    ((subsidy.userBuyIn !== 0 || (location.isCompanyAdmin && !isSample)) && isOpenForOrders === true)
  );
}

/** Which parts a dish's card has, and so how high it is. */
export function selectCardState(state: V3State, page: DishPage, item: MenuItem) {
  const isPantrio = item.productType === PRODUCT_TYPES.PANTRIO;
  const hasOrders = selectQuantity(state, page, item) > 0;
  const showRatings = selectShowRatings(state, item, { isMealDetails: true, isPantrio });
  const canBeOrdered = isPantrio && item.isOpenForOrders === true && !item.isSample;
  const hasNames = canBeOrdered && hasOrders && !item.isOpenForLastMinOrders;
  return {
    hasOrders,
    isPantrio,
    showBottomSection:
      showRatings ||
      hasNames ||
      (isPantrio && (Boolean(item.lastOrderDate) || selectShowPriceSection(state, page, item))),
    showOrderingComponent: canBeOrdered && !showRatings,
    showRatings,
  };
}

export type MealItemCardState = ReturnType<typeof selectCardState>;
