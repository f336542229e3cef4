import { type DishPage, getDishPage, type PageService } from '@/dashboard/common/dishPage';
import { hasUnsavedOrder } from '@/dashboard/data/ordering/orderSaving';
import { selectHasBillingPaymentMethod } from '@/dashboard/state/billing/billingSlice';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { AssignedLocation, MenuItem, SubsidyType, UserOrder } from '@/dashboard/state/records';
import {
  canOrderMoreOfMealItem,
  getOrderForItem,
  isIncrementButtonDisabled,
} from '@/dashboard/state/rules/availability';
import { calculateSubsidizedMealItemPrice, isFullySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import {
  selectUserCompanyInfo,
  selectUserCompanyInfoAssignedLocations,
} from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';
import { selectGuestBudgetLeft, selectServiceOfMeal, selectSubsidyInformation } from '../subsidyRules';

/** Rules for ordering one dish. Each selector returns one simple value, so that few views redraw. */

type Dish = Pick<MenuItem, 'id' | 'mealId'>;

export const selectUserOrder = (state: V3State, page: DishPage, item: Dish) =>
  getOrderForItem({ item, userOrders: page.selectOrdering(state).userOrders });

export const selectSavedOrder = (state: V3State, page: DishPage, item: Dish) =>
  getOrderForItem({ item, userOrders: page.selectOrdering(state).originalUserOrders });

/** Refectra menus are served as a whole: their dishes can't be ordered. */
export const selectQuantity = (state: V3State, page: DishPage, item: MenuItem): number =>
  item.productType === PRODUCT_TYPES.REFECTRA ? 0 : (selectUserOrder(state, page, item)?.quantity ?? 0);

const isDish = (item: Dish, other: Dish | null) => other?.id === item.id && other.mealId === item.mealId;

/** The dish's order has an unsaved change. */
export const selectIsItemBeingOrdered = (state: V3State, page: DishPage, item: Dish): boolean =>
  isDish(item, page.selectOrdering(state).orderingItem);

export function selectIsOtherItemBeingOrdered(state: V3State, page: DishPage, item: Dish): boolean {
  const { orderingItem } = page.selectOrdering(state);
  return orderingItem !== null && !isDish(item, orderingItem);
}

/**
 * Whether the page takes no orders at the moment. It also waits while the other page saves an order, because both may
 * show the same dish, and until its own prices include that order.
 */
export function selectIsPageBusy(state: V3State, page: DishPage): boolean {
  const { isOrderTotalLoading, isOrderTotalOutdated, isPlacingOrderLoading } = page.selectOrdering(state);
  return (
    isPlacingOrderLoading !== null ||
    (isOrderTotalLoading && isOrderTotalOutdated) ||
    hasUnsavedOrder(getDishPage(!page.isMealDetails).selectOrdering(state))
  );
}

/**
 * The page stores only the menu item that is being saved, which can be on two menus. `orderingItem` tells them apart.
 */
export const selectIsItemBeingSaved = (state: V3State, page: DishPage, item: Dish): boolean =>
  page.selectOrdering(state).isPlacingOrderLoading === item.id &&
  !selectIsOtherItemBeingOrdered(state, page, item);

/** Last-minute boxes are made at once, so saved ones can't be returned. */
export function isDecrementButtonDisabled({
  isOpenForLastMinOrders,
  isPlacingOrderLoading,
  itemOrder,
  originalItemOrder,
}: {
  isOpenForLastMinOrders?: boolean;
  isPlacingOrderLoading: boolean;
  itemOrder?: UserOrder;
  originalItemOrder?: UserOrder;
}): boolean {
  if (isPlacingOrderLoading) return true;
  if (!isOpenForLastMinOrders) return !itemOrder?.quantity;
  return !originalItemOrder || itemOrder?.quantity === originalItemOrder.quantity;
}

interface ItemCardValidation {
  isDecrementDisabled: boolean;
  isIncrementDisabled: boolean;
  subsidyType?: SubsidyType | null;
}

export function getItemCardValidationState({
  assignedLocations,
  guestRemainingBudget,
  guestSubsidyType,
  isPlacingOrderLoading,
  item,
  itemMealService,
  originalUserOrders,
  userOrder,
}: {
  assignedLocations: readonly AssignedLocation[];
  guestRemainingBudget?: number;
  guestSubsidyType?: string | null;
  isPlacingOrderLoading: boolean;
  item: MenuItem;
  itemMealService: Pick<PageService, 'locationId' | 'userSubsidyInformation'>;
  originalUserOrders: readonly UserOrder[];
  userOrder?: UserOrder;
}): ItemCardValidation {
  const { canOrderInMeal, remainingOrderableAmount, subsidyType } = itemMealService.userSubsidyInformation;
  const location = assignedLocations.find(({ locationId }) => locationId === itemMealService.locationId);
  const originalItemOrder = getOrderForItem({ item, userOrders: originalUserOrders });
  const { isOpenForLastMinOrders } = item;
  const canMoreBeOrdered = canOrderMoreOfMealItem({
    guestRemainingBudget,
    guestSubsidyType,
    isGuest: location?.isGuest,
    isOpenForLastMinOrders,
    isUserCompanyAdmin: location?.isCompanyAdmin,
    item,
    itemOrder: userOrder,
    originalItemOrder,
    remainingOrderableAmount,
    subsidyType,
  });
  return {
    isDecrementDisabled: isDecrementButtonDisabled({
      isOpenForLastMinOrders,
      isPlacingOrderLoading,
      itemOrder: userOrder,
      originalItemOrder,
    }),
    isIncrementDisabled: isIncrementButtonDisabled({
      canMoreBeOrdered,
      canOrderInMeal,
      item,
      itemOrder: userOrder,
      originalItemOrder,
    }),
    subsidyType,
  };
}

/** A dish can't be ordered once its menus have left the page. */
const notLoaded: ItemCardValidation = { isDecrementDisabled: true, isIncrementDisabled: true };

export function selectValidation(state: V3State, page: DishPage, item: MenuItem): ItemCardValidation {
  const itemMealService = selectServiceOfMeal(state, page, item.mealId);
  if (!itemMealService) return notLoaded;
  return getItemCardValidationState({
    assignedLocations: selectUserCompanyInfoAssignedLocations(state),
    guestRemainingBudget: selectGuestBudgetLeft(state, page, itemMealService),
    guestSubsidyType: selectUserCompanyInfo(state).guestSubsidyType,
    isPlacingOrderLoading: selectIsPageBusy(state, page),
    item,
    itemMealService,
    originalUserOrders: page.selectOrdering(state).originalUserOrders,
    userOrder: selectUserOrder(state, page, item),
  });
}

/** An order that costs the user something needs a stored card. Administrators order on the company's account. */
export function selectIsCardMissing(state: V3State, page: DishPage, item: MenuItem): boolean {
  const service = selectServiceOfMeal(state, page, item.mealId);
  const subsidy = selectSubsidyInformation(state, page, service);
  const { subsidyType, userBuyIn } = subsidy;
  const isFree = isFullySubsidizedMeal({ subsidyType }) && !userBuyIn;
  if (isFree || selectHasBillingPaymentMethod(state)) return false;
  const isAdministrator = selectUserCompanyInfoAssignedLocations(state).some(
    ({ isCompanyAdmin, locationId }) => isCompanyAdmin && locationId === service?.locationId,
  );
  // The backend also charges taxes, which the prices of some offices leave out.
  const charge = calculateSubsidizedMealItemPrice({ ...subsidy, item, pantrioShowPricesFullyLoaded: true });
  return !isAdministrator && (userBuyIn !== 0 || charge > 0);
}

/** Whether to warn that users who order aren't counted for the service's buffet. Due before the page's first order. */
export const selectIsHybridWarningDue = (state: V3State, page: DishPage, item: MenuItem): boolean =>
  page.selectOrdering(state).userOrders.length === 0 &&
  selectServiceOfMeal(state, page, item.mealId)?.hasBothRFAndPT === true;

/** Boxes can be named until they are made. */
export const selectShowNameOnBoxes = (state: V3State, page: DishPage, item: MenuItem): boolean =>
  item.isOpenForOrders === true &&
  !item.isOpenForLastMinOrders &&
  selectUserOrder(state, page, item) !== undefined;
