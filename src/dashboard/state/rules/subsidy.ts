/*
 * Works out what a subsidy means for a meal: the price of a unit, whether a dish is affordable,
 * and what is left after a change to the order. Each meal service holds two amounts:
 * subsidyAvailable keeps the one that was loaded, and userSubsidyInformation the one that moves
 * while the user orders. The functions that change them return new services and leave their input
 * alone. Another group reads the backend's order totals by company, local day and meal type, and
 * turns them into the figures and weekly limits of a meal.
 */
import { SUBSIDY_TYPE } from '@/core/enums';
import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { ORDER_QUANTITY_ACTIONS, type OrderQuantityAction } from '../constants/calendarConstants';
import { GUEST_SUBSIDY_TYPES } from '../constants/guestConstants';
import { SUBSIDY_INFORMATION_TYPE } from '../constants/menuConstants';
import type {
  MealService,
  MealServiceOrderTotal,
  MenuItem,
  OrderTotal,
  OrderTotalCompany,
  OrderTotalMealType,
  OrderTotalSubsidyFigures,
  SubsidyType,
  UserSubsidyInformation,
  WeeklyMealLimits,
} from '../records';
import { getMealServiceFromMealId, isMenuItemInMealService } from './mealServices';

interface OfSubsidyType {
  subsidyType?: SubsidyType | null;
}

type PricedItem = Pick<MenuItem, 'price'>;

export function isFullySubsidizedMeal({ subsidyType }: OfSubsidyType): boolean {
  return subsidyType === SUBSIDY_TYPE.full;
}

export function isPartiallySubsidizedMeal({ subsidyType }: OfSubsidyType): boolean {
  return subsidyType === SUBSIDY_TYPE.partialDollar || subsidyType === SUBSIDY_TYPE.partialPercentage;
}

export function isSubsidizedMeal(subsidy: OfSubsidyType): boolean {
  return isFullySubsidizedMeal(subsidy) || isPartiallySubsidizedMeal(subsidy);
}

/**
 * A missing type counts as no subsidy, just like "none".
 */
export function isUnsubsidizedMeal({ subsidyType }: OfSubsidyType): boolean {
  return !subsidyType || subsidyType === SUBSIDY_TYPE.none;
}

/** The price that is shown, before any subsidy. */
export function getMealItemPrice({
  pantrioShowPricesFullyLoaded = false,
  item,
  subsidyType,
}: OfSubsidyType & { pantrioShowPricesFullyLoaded?: boolean; item: PricedItem }): number {
  // Under a full subsidy the price without service fees is used, the same one that is taken off
  // the remaining amount below.
  return isFullySubsidizedMeal({ subsidyType }) || pantrioShowPricesFullyLoaded
    ? item.price.effective
    : item.price.priceWithServiceFees;
}

/** What the user pays for one unit. */
export function calculateSubsidizedMealItemPrice({
  pantrioShowPricesFullyLoaded,
  item,
  remainingOrderableAmount,
  subsidyPct,
  subsidyType,
}: OfSubsidyType & {
  pantrioShowPricesFullyLoaded?: boolean;
  item: PricedItem;
  remainingOrderableAmount?: number | null;
  subsidyPct?: number | null;
}): number {
  // Nothing is paid under a full subsidy, even if the remaining amount is 0 or unknown.
  // getPriceBeyondFullSubsidy deals with what exceeds it.
  if (isFullySubsidizedMeal({ subsidyType })) return 0;
  const basePrice = getMealItemPrice({ pantrioShowPricesFullyLoaded, item, subsidyType });
  // An amount of 0, null or undefined all mean that nothing can be taken off.
  if (isUnsubsidizedMeal({ subsidyType }) || !remainingOrderableAmount) return basePrice;

  // Floating point can lose a cent here (80 % off 1000 leaves 199). The amount is only displayed: the backend does the
  // charging.
  const discountedPrice = Math.floor((1 - (subsidyPct ?? 0) / 100) * basePrice);
  // The higher price wins, so the subsidy never pays more than is left. For 1000 with 75 % off and
  // 100 left, that is the larger of 250 and 900. Without a percentage the discounted price is the
  // whole price.
  return Math.max(discountedPrice, basePrice - remainingOrderableAmount);
}

/** What one more unit costs an administrator, who may order more than a full subsidy covers. */
export function getPriceBeyondFullSubsidy({
  item,
  remainingOrderableAmount,
  subsidyType,
}: OfSubsidyType & { item: PricedItem; remainingOrderableAmount?: number | null }): number {
  // An unknown remaining amount gives no extra cost, whereas 0 makes the whole price payable.
  if (!isFullySubsidizedMeal({ subsidyType }) || remainingOrderableAmount == null) return 0;
  // With 500 left, a dish of 1200 costs 700 more; one of 400 costs nothing.
  return Math.max(0, item.price.effective - remainingOrderableAmount);
}

export function getIsItemAffordable({
  item,
  userSubsidyInformation,
}: {
  item: PricedItem;
  userSubsidyInformation: UserSubsidyInformation;
}): boolean {
  const { subsidyType, remainingOrderableAmount } = userSubsidyInformation;
  // A percentage subsidy or none at all sets no limit here, because the user can pay the rest.
  if (subsidyType !== SUBSIDY_TYPE.full && subsidyType !== SUBSIDY_TYPE.partialDollar) return true;
  // An unknown amount counts as 0, so only a dish that costs nothing would fit.
  return item.price.effective <= (remainingOrderableAmount ?? 0);
}

type SubsidisedService = Pick<MealService, 'mealIds' | 'subsidyAvailable' | 'userSubsidyInformation'>;

/** Changes the remaining subsidy by one unit of the dish immediately, before the backend has answered. */
export function getMealServiceRemainingSubsidy<Service extends SubsidisedService>({
  action,
  item,
  mealsServices,
  subsidyType,
}: OfSubsidyType & {
  action: OrderQuantityAction;
  item: Pick<MenuItem, 'mealId' | 'price'>;
  mealsServices: Service[];
}): Service[] {
  // Only a full subsidy can be moved by the plain price of a unit. Otherwise the same array is
  // returned, so comparing references shows no change.
  if (isUnsubsidizedMeal({ subsidyType }) || isPartiallySubsidizedMeal({ subsidyType })) return mealsServices;

  return mealsServices.map((mealService) => {
    // Other services keep their identity; only the one that serves the dish is copied.
    if (!isMenuItemInMealService({ item, mealService })) return mealService;
    const { subsidyAvailable, userSubsidyInformation } = mealService;
    const remaining = userSubsidyInformation.remainingOrderableAmount ?? 0;
    // Without a loaded amount, the amount before the first change is the one to restore.
    const loaded = subsidyAvailable.remainingOrderableAmount ?? remaining;
    // Kept between 0 and the loaded amount. With 500 loaded, a dish of 700 takes it to 0, and
    // removing the dish gives 500 again, not 700.
    const moved =
      action === ORDER_QUANTITY_ACTIONS.INCREASED
        ? Math.max(0, remaining - item.price.effective)
        : Math.min(loaded, remaining + item.price.effective);
    // The loaded amount is written back as well. Later changes then find the true starting point
    // instead of taking the already reduced amount for it, and getMealServicesWithOriginalSubsidy
    // can restore it.
    return {
      ...mealService,
      subsidyAvailable: { ...subsidyAvailable, remainingOrderableAmount: loaded },
      userSubsidyInformation: { ...userSubsidyInformation, remainingOrderableAmount: moved },
    };
  });
}

/** Restores the loaded subsidy after a change was undone or couldn't be saved. */
export function getMealServicesWithOriginalSubsidy<Service extends SubsidisedService>({
  item,
  mealsServices,
}: {
  item: Pick<MenuItem, 'mealId'>;
  mealsServices: readonly Service[];
}): Service[] {
  return mealsServices.map((mealService) => {
    const loaded = mealService.subsidyAvailable.remainingOrderableAmount;
    // Without a loaded amount nothing has changed yet.
    if (loaded == null || !isMenuItemInMealService({ item, mealService })) return mealService;
    return {
      ...mealService,
      userSubsidyInformation: { ...mealService.userSubsidyInformation, remainingOrderableAmount: loaded },
    };
  });
}

/**
 * Gives the loaded amount, whatever the user has ordered since, or undefined if no service has the
 * meal.
 */
export function getOriginalSubsidyForMealService({
  item,
  mealsServices,
}: {
  item: Pick<MenuItem, 'mealId'>;
  mealsServices: readonly SubsidisedService[];
}): number | null | undefined {
  const mealService = getMealServiceFromMealId({ mealId: item.mealId, mealsServices });
  return mealService?.subsidyAvailable.remainingOrderableAmount;
}

export type SubsidyInformationType = (typeof SUBSIDY_INFORMATION_TYPE)[keyof typeof SUBSIDY_INFORMATION_TYPE];

export function getSubsidyInformationTypeFromMealService(mealService: {
  weeklyMealLimits?: WeeklyMealLimits | null;
}): SubsidyInformationType {
  // Counts keys, not values: limits whose figures are null still count as weekly limits, while an
  // empty object doesn't.
  return Object.keys(mealService.weeklyMealLimits ?? {}).length > 0
    ? SUBSIDY_INFORMATION_TYPE.WEEKLY_LIMITS
    : SUBSIDY_INFORMATION_TYPE.PERCENTAGE;
}

export function checkIfSubsidyInformationShouldBeVisible({
  guestSubsidyType,
  isAvailableForOrdering,
  userSubsidyInformation,
}: {
  guestSubsidyType?: string | null;
  isAvailableForOrdering: boolean;
  userSubsidyInformation?: UserSubsidyInformation | null;
}): boolean {
  return (
    !isUnsubsidizedMeal({ subsidyType: userSubsidyInformation?.subsidyType }) &&
    isAvailableForOrdering &&
    (!guestSubsidyType || guestSubsidyType === GUEST_SUBSIDY_TYPES.companySubsidy)
  );
}

export interface OrderTotalQuery {
  companyId?: number;
  /** The company's entry, if the caller already has it. */
  companyOrderTotal?: Partial<OrderTotalCompany> | null;
  /** The meal's time. It counts for the local day of the meal, whatever the phone's zone. */
  date: string;
  mealServiceTimezone: string;
  mealType: string;
  orderTotal?: OrderTotal | null;
}

/**
 * Gives an empty object if there is no total to search, and undefined if the total has no entry
 * for the company, day or meal type.
 */
export function getSubsidyInfoForDayOnCalendar({
  companyId,
  companyOrderTotal,
  date,
  mealServiceTimezone,
  mealType,
  orderTotal,
}: OrderTotalQuery): Partial<OrderTotalMealType> | undefined {
  // An empty company entry is treated as absent, so the search falls back to the order total.
  const ownTotal = companyOrderTotal && Object.keys(companyOrderTotal).length > 0 ? companyOrderTotal : null;
  if (!ownTotal && !orderTotal?.companies) return {};

  // The caller's own entry goes first, and its company id isn't compared.
  const company = ownTotal ?? orderTotal?.companies?.find(({ id }) => id === companyId);
  if (!company?.days) return undefined;
  // Days are keyed by local date. A meal at 06:30 UTC on 7 May is at 23:30 on 6 May in Los
  // Angeles, so it is found under 2024-05-06.
  const day = formatDateWithTimezone({
    date,
    format: DATE_FORMATS.YYYYMMDD,
    timezoneValue: mealServiceTimezone,
  });
  return company.days[day]?.meal_types?.[mealType];
}

type SubsidyForMealService = Pick<
  OrderTotalSubsidyFigures,
  'lowest_level_subsidy_rule_amount' | 'remaining_orderable_amount' | 'subsidy_remaining'
>;

export interface DaySubsidyInfo {
  /** Only the figures that the order total has, null being none, under the backend's own names. */
  subsidyForMealService: SubsidyForMealService;
  subtotal?: number;
  weeklyLimits: WeeklyMealLimits | null;
}

/** Reads the figures of an order total's meal type, or of a single meal service's own total. */
export function pickSubsidyFigures(figures: OrderTotalSubsidyFigures): Omit<DaySubsidyInfo, 'subtotal'> {
  const subsidyForMealService: SubsidyForMealService = {};
  const keys = [
    'lowest_level_subsidy_rule_amount',
    'remaining_orderable_amount',
    'subsidy_remaining',
  ] as const;
  // Null and undefined figures are left out, but 0 is kept, because it says that nothing is left.
  for (const key of keys) if (figures[key] != null) subsidyForMealService[key] = figures[key];

  // The presence of the key decides, not its value: null days used still give weekly limits.
  const hasWeeklyLimits = 'full_subsidy_days_used' in figures;
  return {
    subsidyForMealService,
    weeklyLimits: hasWeeklyLimits
      ? {
          fullSubsidyDaysAvailable: figures.full_subsidy_days_available,
          fullSubsidyDaysUsed: figures.full_subsidy_days_used,
        }
      : null,
  };
}

/**
 * Both kinds of empty lookup become an empty object here, so the result has the same shape with or
 * without figures.
 */
export function getSubsidyFromOrderTotal(query: OrderTotalQuery): DaySubsidyInfo {
  const figures = getSubsidyInfoForDayOnCalendar(query) ?? {};
  return { ...pickSubsidyFigures(figures), subtotal: figures.subtotal };
}

export function getSubsidyInfoFromMealDetailsOrderTotal({
  orderTotal,
}: {
  orderTotal?: Partial<Pick<MealServiceOrderTotal, 'total_this_service'>> | null;
}): number | undefined {
  return orderTotal?.total_this_service;
}
