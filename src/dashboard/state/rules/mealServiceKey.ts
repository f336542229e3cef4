import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { PRODUCT_TYPES } from '../constants/menuConstants';
import type { MealService, ProductType, RatingMealService, UserOrder } from '../records';

/** Identifies one meal service of one location, the same on every screen. */
export function getMealServiceKey({
  locationId,
  mealType,
  time,
}: {
  locationId?: number;
  mealType?: string;
  time?: string;
}): string {
  return `${locationId}_${mealType}_${time}`;
}

/** The fields of an order or rating that identify its meal. */
export interface EatenMeal {
  addressTimezone: string;
  deliveryAddressId: number;
  isPantrio?: boolean;
  meal: number;
  mealTime: string;
  mealType: string;
}

/** Describes an eaten meal for the rating drawer. Without a meal the description is empty. */
export function generateMealService(eatenMeal: EatenMeal): RatingMealService;
export function generateMealService(eatenMeal?: Partial<EatenMeal> | null): Partial<RatingMealService>;
export function generateMealService(eatenMeal?: Partial<EatenMeal> | null): Partial<RatingMealService> {
  if (!eatenMeal?.mealTime || eatenMeal.meal === undefined) return {};
  return {
    date: formatDateWithTimezone({
      date: eatenMeal.mealTime,
      format: DATE_FORMATS.YYYYMMDD,
      timezoneValue: eatenMeal.addressTimezone ?? '',
    }),
    id: null,
    index: 0,
    locationId: eatenMeal.deliveryAddressId,
    mealIds: [eatenMeal.meal],
    mealType: eatenMeal.mealType,
    productType: eatenMeal.isPantrio ? PRODUCT_TYPES.PANTRIO : PRODUCT_TYPES.REFECTRA,
    time: eatenMeal.mealTime,
    timezone: eatenMeal.addressTimezone,
  };
}

/** The menu of a meal service that is shown first: Pantrio for users who have ordered from it. */
export function getDefaultProductType({
  hasBothRFAndPT,
  items = {},
  defaultProductView,
  userOrders = [],
}: {
  hasBothRFAndPT?: boolean;
  items?: MealService['items'];
  defaultProductView?: ProductType | null;
  userOrders?: readonly UserOrder[];
}): ProductType | null | undefined {
  if (hasBothRFAndPT) {
    const pantrioMeals = new Set(items.pantrio?.map(({ mealId }) => mealId));
    return userOrders.some(({ meal }) => pantrioMeals.has(meal)) ? PRODUCT_TYPES.PANTRIO : defaultProductView;
  }
  if (items.refectra) return PRODUCT_TYPES.REFECTRA;
  return items.pantrio ? PRODUCT_TYPES.PANTRIO : undefined;
}
