import { createSelector } from '@reduxjs/toolkit';

import { calculatePercentage as getPercentageOrNull } from '@/core/values/numbers';
import type { DishPage, PageService } from '@/dashboard/common/dishPage';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { SubsidyType, UserOrder } from '@/dashboard/state/records';
import { getGuestBudget, getItemsUserCanStillOrder } from '@/dashboard/state/rules/availability';
import { getMealServiceFromMealId } from '@/dashboard/state/rules/mealServices';
import { isFullySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { selectAssignedLocation, selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';

/** Rules for subsidies and guests' budgets. Money is in whole cents. */

/** 0 when there is nothing to compare. */
export const calculatePercentage = (part?: number | null, whole?: number | null, clamp = false): number =>
  getPercentageOrNull(part, whole, clamp) ?? 0;

export const selectServiceOfMeal = (state: V3State, page: DishPage, mealId: number) =>
  getMealServiceFromMealId({ mealId, mealsServices: page.selectServices(state) });

export interface SubsidyOfMeal {
  pantrioShowPricesFullyLoaded: boolean;
  remainingOrderableAmount?: number | null;
  subsidyPct?: number | null;
  subsidyType?: SubsidyType | null;
  /** The amount that the user pays before the company does; mostly 0. */
  userBuyIn: number;
}

/**
 * The figures for calculating prices. They come from the order total, which changes after a save, so that prices don't
 * change with every tap. Only fully subsidised meals use the service's own figure, which changes at once.
 */
export function selectSubsidyInformation(
  state: V3State,
  page: DishPage,
  service: PageService | undefined,
): SubsidyOfMeal {
  if (!service) return { pantrioShowPricesFullyLoaded: false, userBuyIn: 0 };
  const { remainingOrderableAmount, subsidyPct, subsidyType, userBuyIn } = service.userSubsidyInformation;
  const location = selectAssignedLocation(state, service.locationId);
  const information = {
    pantrioShowPricesFullyLoaded: location?.pantrioShowPricesFullyLoaded ?? false,
    remainingOrderableAmount,
    subsidyPct,
    subsidyType,
    userBuyIn: userBuyIn ?? 0,
  };
  if (isFullySubsidizedMeal({ subsidyType }) && !userBuyIn) return information;

  const { subsidyForMealService } = page.selectTotal(state, service, location?.companyId);
  const remaining = subsidyForMealService.remaining_orderable_amount ?? remainingOrderableAmount;
  return { ...information, remainingOrderableAmount: remaining == null ? remaining : Math.max(0, remaining) };
}

/** Cached for all cards of a service, because it goes through every dish. */
const hasItemToOrder = createSelector(
  [
    (service: PageService) => service,
    (_service: PageService, isUserCompanyAdmin: boolean) => isUserCompanyAdmin,
    (_service: PageService, _isAdmin: boolean, userOrders: UserOrder[]) => userOrders,
    (_service: PageService, _isAdmin: boolean, _orders: UserOrder[], saved: UserOrder[]) => saved,
  ],
  ({ items, userSubsidyInformation }, isUserCompanyAdmin, userOrders, originalUserOrders) =>
    getItemsUserCanStillOrder({
      ...userSubsidyInformation,
      isUserCompanyAdmin,
      mealItems: items[PRODUCT_TYPES.PANTRIO] ?? [],
      originalUserOrders,
      userOrders,
    }).length > 0,
);

export interface BuyInDisplay {
  /** The buy-in is paid: this dish costs nothing more. */
  isFreeAddOn: boolean;
  /** The part of the buy-in that isn't paid yet. */
  remainingBuyInAmount: number;
  showPriceForBuyIn: boolean;
}

export function selectBuyInDisplay(
  state: V3State,
  page: DishPage,
  service: PageService | undefined,
  isCompanyAdmin: boolean,
): BuyInDisplay {
  const { lowestLevelSubsidyRuleAmount, remainingOrderableAmount, subsidyType, userBuyIn } =
    service?.userSubsidyInformation ?? {};
  if (!service || !userBuyIn)
    return { isFreeAddOn: false, remainingBuyInAmount: 0, showPriceForBuyIn: false };

  const { originalUserOrders, userOrders } = page.selectOrdering(state);
  const isSomethingLeft =
    !isFullySubsidizedMeal({ subsidyType }) ||
    hasItemToOrder(service, isCompanyAdmin, userOrders, originalUserOrders);
  // The company's part is used last: anything above it is the user's part.
  const remainingBuyIn = (remainingOrderableAmount ?? 0) - (lowestLevelSubsidyRuleAmount ?? 0);
  return {
    isFreeAddOn: isSomethingLeft && remainingBuyIn <= 0,
    remainingBuyInAmount: Math.min(remainingBuyIn, userBuyIn),
    showPriceForBuyIn: isSomethingLeft,
  };
}

/** Negative when the guest has spent more. Undefined without a budget. */
export function selectGuestBudgetLeft(
  state: V3State,
  page: DishPage,
  service: PageService,
): number | undefined {
  const companyId = selectAssignedLocation(state, service.locationId)?.companyId;
  const budget = getGuestBudget(selectUserCompanyInfo(state).companies, companyId, service.mealType);
  if (budget === undefined) return undefined;
  return budget - (page.selectTotal(state, service, companyId).subtotal ?? 0);
}
