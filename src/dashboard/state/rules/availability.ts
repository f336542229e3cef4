import { GUEST_SUBSIDY_TYPES } from '../constants/guestConstants';
import { ITEM_AVAILABILITY_STATUS, PRODUCT_TYPES } from '../constants/menuConstants';
import type {
  Company,
  DishPrice,
  MealServiceOrderTotal,
  MenuItem,
  OrderTotal,
  SubsidyType,
  UserOrder,
  UserSubsidyInformation,
} from '../records';
import {
  getSubsidyInfoForDayOnCalendar,
  getSubsidyInfoFromMealDetailsOrderTotal,
  isFullySubsidizedMeal,
  isPartiallySubsidizedMeal,
  isUnsubsidizedMeal,
} from './subsidy';

type ItemOfMeal = Pick<MenuItem, 'id' | 'mealId'>;
type OrderLines = readonly UserOrder[] | null;

export function isItemAvailable(item: Pick<MenuItem, 'productType' | 'itemAvailability'>): boolean {
  return (
    item.productType === PRODUCT_TYPES.REFECTRA ||
    item.itemAvailability === ITEM_AVAILABILITY_STATUS.available ||
    item.itemAvailability === ITEM_AVAILABILITY_STATUS.limited ||
    item.itemAvailability === ITEM_AVAILABILITY_STATUS.location_available
  );
}

type MealStateOfItem = Pick<
  MenuItem,
  'productType' | 'isLocked' | 'isDelivered' | 'isAfterMealAndOrderingClosed'
>;

export function isItemAvailableForOrder(item: MealStateOfItem & Pick<MenuItem, 'itemAvailability'>): boolean {
  const isOpen =
    item.productType === PRODUCT_TYPES.REFECTRA ||
    (item.productType === PRODUCT_TYPES.PANTRIO && !item.isLocked);
  return isItemAvailable(item) && isOpen && !item.isDelivered && !item.isAfterMealAndOrderingClosed;
}

export function isMenuItemLocked(item: MealStateOfItem): boolean {
  return (
    item.productType === PRODUCT_TYPES.PANTRIO &&
    !!item.isLocked &&
    !item.isDelivered &&
    !item.isAfterMealAndOrderingClosed
  );
}

export function getOrderForItem({
  item,
  userOrders,
}: {
  item: ItemOfMeal;
  userOrders?: OrderLines;
}): UserOrder | undefined {
  return userOrders?.find((order) => order.item === item.id && order.meal === item.mealId);
}

export function getOrderQuantity(record: { item: ItemOfMeal; userOrders?: OrderLines }): number {
  return getOrderForItem(record)?.quantity ?? 0;
}

export function getItemOrderedQuantityFromUserOrdersByItem(
  userOrders: OrderLines | undefined,
  item: ItemOfMeal,
): number {
  return getOrderQuantity({ item, userOrders });
}

export function getItemOrderedQuantityFromUserOrdersByMeal(
  userOrders: OrderLines | undefined,
  mealId: number,
): number {
  let quantity = 0;
  for (const order of userOrders ?? []) if (order.meal === mealId) quantity += order.quantity;
  return quantity;
}

/** The backend's last-minute stock minus what the user has added since the last save. */
export function getLastMinuteQuantityLeft({
  itemOrder,
  lastMinuteQuantityAvailable,
}: {
  itemOrder?: UserOrder | null;
  lastMinuteQuantityAvailable?: number | null;
}): number {
  const available = lastMinuteQuantityAvailable ?? 0;
  if (!itemOrder) return available;
  const { originalQuantity, quantity } = itemOrder;
  const added = originalQuantity == null ? 0 : Math.max(0, quantity - originalQuantity);
  return Math.max(0, available - added);
}

/** `price` can be missing: the dishes of a Refectra meal aren't sold separately. */
type ItemToOrder = Pick<MenuItem, 'lastMinuteQuantityAvailable'> & { price?: Partial<DishPrice> | null };

function fitsBudget(item: ItemToOrder, budget: number | null | undefined): boolean {
  const price = item.price?.effective;
  return price !== undefined && price <= (budget ?? 0);
}

interface OrderMoreRecord {
  guestRemainingBudget?: number | null;
  guestSubsidyType?: string | null;
  isGuest?: boolean;
  isOpenForLastMinOrders?: boolean;
  isUserCompanyAdmin?: boolean;
  item: ItemToOrder;
  itemOrder?: UserOrder | null;
  originalItemOrder?: UserOrder | null;
  remainingOrderableAmount?: number | null;
  subsidyType?: SubsidyType | null;
}

function canOrderMoreOfLastMinMenuItem({
  isOpenForLastMinOrders,
  item,
  itemOrder,
}: OrderMoreRecord): boolean {
  if (!isOpenForLastMinOrders) return true;
  const { lastMinuteQuantityAvailable } = item;
  return getLastMinuteQuantityLeft({ itemOrder, lastMinuteQuantityAvailable }) > 0;
}

/** Whether the user may add one more unit. */
export function canOrderMoreOfMealItem(record: OrderMoreRecord): boolean {
  const { guestRemainingBudget, guestSubsidyType, item, remainingOrderableAmount, subsidyType } = record;
  const paysFromGuestBudget = record.isGuest && guestSubsidyType === GUEST_SUBSIDY_TYPES.unsubsidized;
  // A purchase may use up the budget to the last cent.
  if (paysFromGuestBudget && guestRemainingBudget != null) return fitsBudget(item, guestRemainingBudget);

  if (!canOrderMoreOfLastMinMenuItem(record)) return false;
  return (
    record.isUserCompanyAdmin ||
    isPartiallySubsidizedMeal({ subsidyType }) ||
    isUnsubsidizedMeal({ subsidyType }) ||
    (isFullySubsidizedMeal({ subsidyType }) && fitsBudget(item, remainingOrderableAmount))
  );
}

export function isIncrementButtonDisabled({
  canMoreBeOrdered,
  canOrderInMeal,
  item,
  itemOrder,
  originalItemOrder,
}: {
  canMoreBeOrdered?: boolean;
  canOrderInMeal?: boolean;
  item: Pick<MenuItem, 'itemAvailability'>;
  itemOrder?: UserOrder | null;
  originalItemOrder?: UserOrder | null;
}): boolean {
  if (!canMoreBeOrdered || !canOrderInMeal) return true;
  const isExhausted =
    item.itemAvailability === ITEM_AVAILABILITY_STATUS.soldOut ||
    item.itemAvailability === ITEM_AVAILABILITY_STATUS.atLocationCapacity;
  // A user who lowered the quantity of such a dish may raise it again, up to the saved quantity.
  return isExhausted && itemOrder?.quantity === originalItemOrder?.quantity;
}

export function getItemsUserCanStillOrder<
  Item extends ItemOfMeal & ItemToOrder & Pick<MenuItem, 'isOpenForLastMinOrders'>,
>({
  isUserCompanyAdmin,
  mealItems,
  originalUserOrders,
  remainingOrderableAmount,
  subsidyType,
  userOrders,
}: {
  isUserCompanyAdmin?: boolean;
  mealItems: readonly Item[];
  originalUserOrders?: OrderLines;
  remainingOrderableAmount?: number | null;
  subsidyType?: SubsidyType | null;
  userOrders?: OrderLines;
}): Item[] {
  return mealItems.filter((item) =>
    canOrderMoreOfMealItem({
      isGuest: false,
      isOpenForLastMinOrders: item.isOpenForLastMinOrders,
      isUserCompanyAdmin,
      item,
      itemOrder: getOrderForItem({ item, userOrders }),
      originalItemOrder: getOrderForItem({ item, userOrders: originalUserOrders }),
      remainingOrderableAmount,
      subsidyType,
    }),
  );
}

type ItemAtLocation = ItemOfMeal &
  ItemToOrder &
  MealStateOfItem &
  Pick<MenuItem, 'itemAvailability' | 'isOpenForLastMinOrders'> & {
    location?: Partial<MenuItem['location']> | null;
  };

/** Whether this user can order the dish at all, judged when its menu arrives. */
export function isItemAvailableToOrder(
  item: ItemAtLocation,
  {
    guestRemainingBudget,
    guestSubsidyType,
    originalUserOrders,
    userOrders,
    userSubsidyInformation,
  }: {
    guestRemainingBudget?: number | null;
    guestSubsidyType?: string | null;
    originalUserOrders?: OrderLines;
    userOrders?: OrderLines;
    userSubsidyInformation?: UserSubsidyInformation | null;
  },
): boolean {
  const { location } = item;
  if (!location || Object.keys(location).length === 0 || !isItemAvailable(item)) return false;

  if (location.isGuest && guestSubsidyType === GUEST_SUBSIDY_TYPES.unsubsidized) {
    const price = item.price?.effective ?? 0;
    if (guestRemainingBudget != null && price > guestRemainingBudget) return false;
  }

  const itemOrder = getOrderForItem({ item, userOrders });
  const originalItemOrder = getOrderForItem({ item, userOrders: originalUserOrders });
  const canMoreBeOrdered = canOrderMoreOfMealItem({
    guestRemainingBudget,
    guestSubsidyType,
    isGuest: location.isGuest,
    isOpenForLastMinOrders: item.isOpenForLastMinOrders,
    isUserCompanyAdmin: location.isCompanyAdmin,
    item,
    itemOrder,
    originalItemOrder,
    remainingOrderableAmount: userSubsidyInformation?.remainingOrderableAmount,
    subsidyType: userSubsidyInformation?.subsidyType,
  });
  const isIncreaseDisabled = isIncrementButtonDisabled({
    canMoreBeOrdered,
    canOrderInMeal: userSubsidyInformation?.canOrderInMeal,
    item,
    itemOrder,
    originalItemOrder,
  });
  const holdsAllItCan = isIncreaseDisabled && (itemOrder?.quantity ?? 0) > 0;
  return !isMenuItemLocked(item) && !holdsAllItCan;
}

/** Undefined when the company sets its guests no limit for the meal type: 0 is none. */
export function getGuestBudget(
  companies: readonly Pick<Company, 'companyId' | 'guestMealServiceLimits'>[] | undefined,
  companyId: number | undefined,
  mealType: string,
): number | undefined {
  const limits = companies?.find((company) => company.companyId === companyId)?.guestMealServiceLimits;
  const limit = limits?.find((entry) => entry.mealType?.toLowerCase() === mealType.toLowerCase());
  return limit?.maxBudgetCents || undefined;
}

/** What is left of a guest's budget for one meal type of a day: all of it until an order total has the meal type. */
export function getGuestRemainingBudget({
  companies,
  companyId,
  isMealDetailsPage,
  mealType,
  orderTotal,
  time,
  timezone,
}: {
  companies?: readonly Pick<Company, 'companyId' | 'guestMealServiceLimits'>[];
  companyId?: number;
  isMealDetailsPage?: boolean;
  mealType: string;
  orderTotal?: (OrderTotal & Partial<Pick<MealServiceOrderTotal, 'total_this_service'>>) | null;
  time: string;
  timezone: string;
}): number | undefined {
  const budget = getGuestBudget(companies, companyId, mealType);
  if (budget == null) return undefined;

  const spent = isMealDetailsPage
    ? getSubsidyInfoFromMealDetailsOrderTotal({ orderTotal })
    : getSubsidyInfoForDayOnCalendar({
        companyId,
        date: time,
        mealServiceTimezone: timezone,
        mealType,
        orderTotal,
      })?.subtotal;
  return budget - (spent ?? 0);
}
