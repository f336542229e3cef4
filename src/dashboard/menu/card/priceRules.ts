import type { DishPage } from '@/dashboard/common/dishPage';
import type { MenuItem } from '@/dashboard/state/records';
import {
  calculateSubsidizedMealItemPrice,
  getPriceBeyondFullSubsidy,
  isFullySubsidizedMeal,
  isPartiallySubsidizedMeal,
  isUnsubsidizedMeal,
} from '@/dashboard/state/rules/subsidy';
import type { V3State } from '@/dashboard/state/v3State';
import { centsToDollarsDisplay } from '@/ui/money';
import { selectBuyInDisplay, selectServiceOfMeal, selectSubsidyInformation } from '../subsidyRules';

export interface MenuItemPriceDisplay {
  basePrice: string;
  /** What the user pays, "Free" or "Free Add-On". */
  displayPrice: string | null;
  showCrossedOutPrice: boolean;
  showPrice: boolean;
}

export function selectPriceDisplay(state: V3State, page: DishPage, item: MenuItem): MenuItemPriceDisplay {
  const { isOpenForOrders = false, isSample = false, location, mealId, price } = item;
  const service = selectServiceOfMeal(state, page, mealId);
  const subsidy = selectSubsidyInformation(state, page, service);
  const baseCents = subsidy.pantrioShowPricesFullyLoaded ? price.effective : price.priceWithServiceFees;
  const basePrice = centsToDollarsDisplay(baseCents);
  const isPaidByUser = isPartiallySubsidizedMeal(subsidy) || isUnsubsidizedMeal(subsidy);
  const beyondSubsidy = location.isCompanyAdmin
    ? getPriceBeyondFullSubsidy({ ...service?.userSubsidyInformation, item })
    : 0;

  if (subsidy.userBuyIn) {
    const { isFreeAddOn, remainingBuyInAmount, showPriceForBuyIn } = selectBuyInDisplay(
      state,
      page,
      service,
      location.isCompanyAdmin,
    );
    const freeText = location.isCompanyAdmin ? null : 'Free Add-On';
    // Everybody may order more than a partial subsidy covers.
    const beyond = isPartiallySubsidizedMeal(subsidy)
      ? baseCents - (subsidy.remainingOrderableAmount ?? baseCents)
      : beyondSubsidy;
    return {
      basePrice,
      displayPrice:
        isFreeAddOn && beyond <= 0
          ? freeText
          : centsToDollarsDisplay(Math.max(beyond, Math.min(baseCents, remainingBuyInAmount))),
      showCrossedOutPrice: false,
      showPrice: isOpenForOrders && (isPaidByUser || showPriceForBuyIn),
    };
  }
  // Shows a price even while everything is free. If it appeared only when the subsidy is used up, the cards would grow
  // under a tapping finger.
  if (location.isCompanyAdmin && isFullySubsidizedMeal(subsidy)) {
    const displayPrice = beyondSubsidy > 0 ? centsToDollarsDisplay(beyondSubsidy) : 'Free';
    return { basePrice, displayPrice, showCrossedOutPrice: false, showPrice: isOpenForOrders && !isSample };
  }
  const displayPrice = centsToDollarsDisplay(calculateSubsidizedMealItemPrice({ ...subsidy, item }));
  return {
    basePrice,
    displayPrice,
    showCrossedOutPrice: displayPrice !== basePrice,
    showPrice: isOpenForOrders && isPaidByUser,
  };
}
