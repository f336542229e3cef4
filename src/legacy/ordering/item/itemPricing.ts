/** What a dish costs the user, and whether one more may be ordered. All amounts are cents. */

import { SUBSIDY_TYPE } from '@/core/enums';
import { byStringCaseInsensitive, sortPure } from '@/core/values/comparators';
import { cents_to_dollars_display } from '@/core/values/money';
import {
  getMealItemPrice as getPriceOfSubsidyType,
  getPriceBeyondFullSubsidy,
  isFullySubsidizedMeal,
  isPartiallySubsidizedMeal,
  isUnsubsidizedMeal,
} from '@/dashboard/state/rules/subsidy';
import type {
  PantrioMeal,
  PantrioItem,
  PantrioOrderLine,
  PantrioSubsidyRule,
} from '../../state/pantrio/pantrioRecords';

export const FREE = 'Free';

export type Units = Pick<PantrioOrderLine, 'quantity'>;
type Lines = readonly Pick<PantrioOrderLine, 'itemId' | 'quantity'>[];
type PricedItem = Pick<PantrioItem, 'price'>;
type StockedItem = Pick<PantrioItem, 'id' | 'lastMinuteQuantityAvailable' | 'price'>;

interface OfRule {
  subsidyRule?: Partial<PantrioSubsidyRule> | null;
}

interface OfSubsidy extends OfRule {
  subsidyAmountRemaining?: number | null;
}

interface OfItem {
  item: PricedItem;
  pantrioShowPricesFullyLoaded?: boolean;
}

/** The price before the subsidy. It is the same for all kinds of subsidy. */
const getBasePrice = ({ item, pantrioShowPricesFullyLoaded }: OfItem): number =>
  pantrioShowPricesFullyLoaded ? item.price.effective : item.price.priceWithServiceFees;

/** The price that counts against the subsidy. */
export const getMealItemPrice = ({ subsidyRule, ...ofItem }: OfItem & OfRule): number =>
  getPriceOfSubsidyType({ ...ofItem, subsidyType: subsidyRule?.subsidyType });

/** What the user pays for one unit. */
export function calculateSubsidizedMealItemPrice({
  subsidyAmountRemaining,
  ...record
}: OfItem & OfSubsidy): number {
  const rule = record.subsidyRule ?? {};
  if (isFullySubsidizedMeal(rule)) return 0;
  const price = getMealItemPrice(record);
  if (isUnsubsidizedMeal(rule) || !subsidyAmountRemaining) return price;
  // Rounding can lose a cent here (7 % off 500 gives 464). The backend calculates the real charge.
  return Math.max(Math.floor(price * (1 - (rule.subsidyPct ?? 0))), price - subsidyAmountRemaining);
}

/**
 * What the user pays for one more unit under a full subsidy. `totalUserBuyIn` is the part of the buy-in that the user
 * hasn't used yet. It is NaN while that is unknown.
 */
export function getBuyInPrice({
  basePrice,
  beyondSubsidy = 0,
  canOrderMore,
  totalUserBuyIn,
}: {
  basePrice: number;
  beyondSubsidy?: number;
  canOrderMore: boolean;
  totalUserBuyIn: number;
}): string | undefined {
  if (!canOrderMore) return undefined;
  if (totalUserBuyIn === 0) return beyondSubsidy > 0 ? cents_to_dollars_display(beyondSubsidy) : FREE;
  return cents_to_dollars_display(totalUserBuyIn > 0 ? Math.min(totalUserBuyIn, basePrice) : basePrice);
}

/** The prices that `MealItemPrice` needs. For the part beyond a full subsidy, they include all taxes. */
export function getItemPrices({
  canOrderMore,
  isUserCompanyAdmin,
  subsidyRemaining,
  totalUserBuyIn,
  ...record
}: OfItem &
  OfSubsidy & {
    canOrderMore: boolean;
    isUserCompanyAdmin: boolean;
    subsidyRemaining: number | undefined;
    totalUserBuyIn: number | undefined;
  }) {
  const basePrice = getBasePrice(record);
  const beyondSubsidy = isUserCompanyAdmin
    ? getPriceBeyondFullSubsidy({
        item: record.item,
        remainingOrderableAmount: subsidyRemaining,
        subsidyType: record.subsidyRule?.subsidyType,
      })
    : 0;
  const rule = record.subsidyRule ?? {};
  // Without a buy-in, nothing of it is left to pay, even before the total has loaded.
  const isAllPaid = isFullySubsidizedMeal(rule) && !rule.userBuyIn;
  const openBuyIn = isAllPaid ? 0 : (rule.userBuyIn ?? NaN) - (totalUserBuyIn ?? NaN);
  return {
    basePrice,
    beyondSubsidy,
    buyInPrice: getBuyInPrice({ basePrice, beyondSubsidy, canOrderMore, totalUserBuyIn: openBuyIn }),
    subsidizedPrice: calculateSubsidizedMealItemPrice(record),
  };
}

/**
 * Prices are shown only while the meal can be ordered and the user pays a part. Administrators may order more than a
 * full subsidy covers, so they always see prices. Otherwise the rows would move when a dish is no longer free.
 */
export function getPriceVisibility({
  isUserCompanyAdmin,
  meal,
  subsidyRule,
}: OfRule & {
  isUserCompanyAdmin: boolean;
  meal: Pick<PantrioMeal, 'isOpenForLastMinOrders' | 'isOpenForOrders'>;
}) {
  const rule = subsidyRule ?? {};
  const showBuyInPrice = isFullySubsidizedMeal(rule) && (isUserCompanyAdmin || !!rule.userBuyIn);
  const userPays = showBuyInPrice || isPartiallySubsidizedMeal(rule) || isUnsubsidizedMeal(rule);
  return { showBuyInPrice, showPrice: userPays && (meal.isOpenForOrders || meal.isOpenForLastMinOrders) };
}

interface OrderMoreRecord extends OfSubsidy {
  isOpenForLastMinOrders?: boolean;
  isUserCompanyAdmin?: boolean;
  /** The dish's line in the edited order. */
  itemOrder?: Units;
  mealItem: Omit<StockedItem, 'id'>;
  /** The dish's line in the saved order. */
  originalItemOrder?: Units;
}

function canOrderMoreOfLastMinMenuItem({
  isOpenForLastMinOrders,
  itemOrder,
  mealItem,
  originalItemOrder,
}: OrderMoreRecord): boolean {
  const quantity = itemOrder?.quantity ?? 0;
  // The first unit is allowed here even if there is none left: `isMenuItemLocked` checks that case.
  if (!isOpenForLastMinOrders || (!originalItemOrder && quantity === 0)) return true;
  return quantity - (originalItemOrder?.quantity ?? 0) < (mealItem.lastMinuteQuantityAvailable ?? 0);
}

/** Whether the user may add one more unit. */
export function canOrderMoreOfMealItem(record: OrderMoreRecord): boolean {
  const rule = record.subsidyRule ?? {};
  if (!canOrderMoreOfLastMinMenuItem(record)) return false;
  if (record.isUserCompanyAdmin || isPartiallySubsidizedMeal(rule) || isUnsubsidizedMeal(rule)) return true;
  return (
    isFullySubsidizedMeal(rule) && record.mealItem.price.effective <= (record.subsidyAmountRemaining ?? 0)
  );
}

interface OrderRecord extends OfSubsidy {
  inProgressOrder: Lines;
  isOpenForLastMinOrders?: boolean;
  isUserCompanyAdmin?: boolean;
  originalOrder?: Lines | null;
}

const byItemId = (lines?: Lines | null) => new Map(lines?.map((line) => [line.itemId, line]));

export function getItemsUserCanStillOrder<Item extends StockedItem>({
  inProgressOrder,
  mealItems,
  originalOrder,
  ...record
}: OrderRecord & { mealItems: readonly Item[] }): Item[] {
  const [edited, saved] = [byItemId(inProgressOrder), byItemId(originalOrder)];
  return mealItems.filter((mealItem) =>
    canOrderMoreOfMealItem({
      ...record,
      itemOrder: edited.get(mealItem.id),
      mealItem,
      originalItemOrder: saved.get(mealItem.id),
    }),
  );
}

/**
 * The dishes that the user can order without paying anything.
 * @public
 */
export function getItemsFullyCoveredBySubsidy<Item extends StockedItem>({
  items,
  ...record
}: OrderRecord & { items: readonly Item[] }): Item[] {
  const rule = record.subsidyRule ?? {};
  if (isFullySubsidizedMeal(rule)) return getItemsUserCanStillOrder({ ...record, mealItems: items });
  if (rule.subsidyType !== SUBSIDY_TYPE.partialDollar) return [];
  return items.filter((item) => calculateSubsidizedMealItemPrice({ ...record, item }) === 0);
}

function calculateSubsidyAmountUsedOnThisMeal({ subsidyRule, subtotal }: OfRule & { subtotal: number }) {
  const rule = subsidyRule ?? {};
  if (isFullySubsidizedMeal(rule)) return subtotal;
  if (isUnsubsidizedMeal(rule)) return 0;
  return Math.min(Math.ceil(subtotal * (rule.subsidyPct ?? 0)), rule.subsidyRemaining ?? 0);
}

/**
 * Estimates the totals from the menu's prices, without a request.
 * @public
 */
export function calculateOrderTotalWithoutTransactionFee({
  inProgressOrder,
  items,
  subsidyRule,
}: OfRule & { inProgressOrder: Lines; items: readonly StockedItem[] }) {
  const subtotal = inProgressOrder.reduce(
    (sum, { itemId, quantity }) =>
      sum + quantity * (items.find(({ id }) => id === itemId)?.price.effective ?? 0),
    0,
  );
  const subsidyAmountUsedOnThisMeal = calculateSubsidyAmountUsedOnThisMeal({ subsidyRule, subtotal });
  return {
    subsidyAmountUsedOnThisMeal,
    subtotal,
    total: Math.max(0, subtotal - subsidyAmountUsedOnThisMeal),
  };
}

/**
 * Most expensive first.
 * @public
 */
export function sortMealItemsByPrice<Item extends Pick<PantrioItem, 'name' | 'price'>>({
  mealItems,
  subsidyRule,
}: OfRule & { mealItems: readonly Item[] }): Item[] {
  const priceOf = (item: Item) => getMealItemPrice({ item, subsidyRule });
  return sortPure(mealItems, (a, b) => priceOf(b) - priceOf(a) || byStringCaseInsensitive(a.name, b.name));
}
