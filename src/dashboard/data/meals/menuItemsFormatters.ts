import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { getDishesToShow } from '@/dashboard/state/dishesToShow';
import type {
  AssignedLocation,
  MealService,
  MealVendor,
  MenuItem,
  Portioning,
  ProductType,
} from '@/dashboard/state/records';
import { getMealLockAndDeliveryFlags, noteMealTimes } from '@/dashboard/state/rules/mealLocks';
import { isEntree } from '@/dashboard/state/rules/menuItems';
import { formatVendor, type VendorAnswer } from '@/dashboard/state/vendors';

/** The fields that a dish copies from its meal service. */
export type ServiceFields = Pick<
  MealService,
  'mealServiceIsOnUserSchedule' | 'mealType' | 'time' | 'timezone' | 'userSubsidyInformation'
>;

/** The dish as its meal lists it. `id` identifies the line and may be missing. */
export interface Dish extends Omit<
  MenuItem,
  keyof ServiceFields | 'id' | 'isFavorite' | 'itemId' | 'location' | 'mealId' | 'productType' | 'vendor'
> {
  id?: number;
}

/** A meal as the backend lists it. Its dishes copy some of its fields. */
export interface Meal extends Pick<
  MenuItem,
  | 'dashboardStatus'
  | 'isLastMinuteOrderingEnabled'
  | 'isSample'
  | 'isSdoEnabled'
  | 'lastMinuteEndTime'
  | 'mealName'
  | 'numPeople'
  | 'orderingPhase'
  | 'sdoLockTime'
  | 'targetCuisineTag'
  | 'vendorFavoriteId'
> {
  id: number;
  items?: Dish[] | null;
  lockTime?: string | null;
  portioning?: Portioning | null;
  productType: ProductType;
  vendor?: VendorAnswer;
}

export function formatMealVendor({
  isSample,
  mealName,
  targetCuisineTag,
  vendor,
  vendorFavoriteId,
}: Pick<Meal, 'isSample' | 'mealName' | 'targetCuisineTag' | 'vendor' | 'vendorFavoriteId'>): MealVendor {
  return {
    ...formatVendor(vendor),
    isFavorite: Boolean(vendorFavoriteId),
    isSample,
    mealName,
    targetCuisineTag,
    vendorFavoriteId,
  };
}

/** Every field is listed, including optional ones, so that a forgotten one is a compile error. */
type Complete<Whole> = { [Field in keyof Required<Whole>]: Whole[Field] };

/**
 * The dishes of one meal. A day has hundreds, so the values they share are calculated once, above all the meal's times
 * in its zone. Listing the fields is ten times as fast as spreading records.
 */
export function formatMenuItems(
  { items, productType, vendor, ...meal }: Meal,
  { mealType, time, timezone }: Pick<ServiceFields, 'mealType' | 'time' | 'timezone'>,
  location: AssignedLocation,
): MenuItem[] {
  noteMealTimes({ time, ...meal });
  const flags = getMealLockAndDeliveryFlags({
    dashboardStatus: meal.dashboardStatus,
    item: { time, timezone, ...meal },
    productType,
  });
  const vendorOfDish = { isFavorite: Boolean(meal.vendorFavoriteId), ...formatVendor(vendor) };
  const dishes = getDishesToShow(items, productType === PRODUCT_TYPES.PANTRIO);
  return dishes.map((dish, position): Complete<MenuItem> => ({
    id: dish.menuItemId,
    menuItemId: dish.menuItemId,
    itemId: dish.id ?? `${dish.menuItemId}-${position}`,
    mealId: meal.id,
    mealType,
    mealName: meal.mealName,
    time,
    timezone,
    productType,
    location,
    vendor: vendorOfDish,
    vendorFavoriteId: meal.vendorFavoriteId,
    itemFavoriteId: dish.itemFavoriteId,
    isFavorite: Boolean(dish.itemFavoriteId),
    dashboardStatus: meal.dashboardStatus,
    orderingPhase: meal.orderingPhase,
    isLastMinuteOrderingEnabled: meal.isLastMinuteOrderingEnabled,
    isSdoEnabled: meal.isSdoEnabled,
    sdoLockTime: meal.sdoLockTime,
    lastMinuteEndTime: meal.lastMinuteEndTime,
    targetCuisineTag: meal.targetCuisineTag,
    numPeople: meal.numPeople,
    name: dish.name,
    description: dish.description,
    image: dish.image,
    price: dish.price,
    itemAvailability: dish.itemAvailability,
    lastMinuteQuantityAvailable: dish.lastMinuteQuantityAvailable,
    tags: dish.tags,
    displayDietaryTags: dish.displayDietaryTags,
    displayAllergenTags: dish.displayAllergenTags,
    portionTier: dish.portionTier,
    totalOunces: dish.totalOunces,
    recommendationScore: dish.recommendationScore,
    userItemFeedback: dish.userItemFeedback,
    meetsUserDietaryRestrictions: dish.meetsUserDietaryRestrictions,
    meetsUserPortioningTier: dish.meetsUserPortioningTier,
    isNew: dish.isNew,
    isSpicy: dish.isSpicy,
    isServedAtRoomTemperature: dish.isServedAtRoomTemperature,
    isSdo: dish.isSdo,
    isSdoWithLimits: dish.isSdoWithLimits,
    lastOrderDate: dish.lastOrderDate,
    isLiked: dish.isLiked,
    lastRating: dish.lastRating,
    savorix: dish.savorix,
    isAfterMealAndOrderingClosed: flags.isAfterMealAndOrderingClosed,
    isDelivered: flags.isDelivered,
    isLocked: flags.isLocked,
    isOpenForOrders: flags.isOpenForOrders,
    isOpenForLastMinOrders: flags.isOpenForLastMinOrders,
    isSample: meal.isSample,
    deliveryTime: flags.deliveryTime,
    lastMinOrdersLockTime: flags.lastMinOrdersLockTime,
    lockTime: flags.lockTime,
    normalLockTime: flags.normalLockTime,
    lastMinuteStart: flags.lastMinuteStart,
    // Both depend on the user's orders, so the caller provides them.
    isOrderedWhenFetched: false,
    isAvailableWhenFetched: null,
    place: 0,
  }));
}

/** Uses the first score of a menu item that isn't empty. */
export function addRecommendation(recommendationMap: MealService['recommendationMap'], dish: MenuItem): void {
  const scores = isEntree(dish) ? recommendationMap.entree : recommendationMap.sides;
  if (!scores[dish.id]) scores[dish.id] = dish.recommendationScore ?? null;
}
