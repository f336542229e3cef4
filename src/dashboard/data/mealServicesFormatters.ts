import { snakeToCamel } from '../../core/keyCase';
import { getGuestRemainingBudget, getOrderQuantity, isItemAvailableToOrder } from '../state/availability';
import { getMealLockAndDeliveryFlags } from '../state/mealLocks';
import { isEntree } from '../state/menuItems';
import { PRODUCT_TYPES } from '../state/menuConstants';
import type {
  AssignedLocation,
  Company,
  MealService,
  MealVendor,
  MenuItem,
  OrderTotal,
  OrderTotalCompany,
  Portioning,
  ProductType,
  SubsidyFigures,
  UserOrder,
  UserSubsidyInformation,
  Vendor,
  WeeklyMeal,
  WeeklyMealService,
} from '../state/records';
import { getSubsidyFromOrderTotal } from '../state/subsidy';

/** One location of a day's answer in the server's spelling. Fields that aren't named here pass through. */
export interface WireLocationEntry {
  location_id: number;
  meal_services: { meals: unknown[]; [field: string]: unknown }[];
}

type ServiceFields = Pick<
  MealService,
  'mealServiceIsOnUserSchedule' | 'mealType' | 'time' | 'timezone' | 'userSubsidyInformation'
>;

/** The dish as its meal lists it. `id` names the line and may be absent. */
export interface Dish extends Omit<
  MenuItem,
  keyof ServiceFields | 'id' | 'isFavorite' | 'itemId' | 'location' | 'mealId' | 'productType' | 'vendor'
> {
  id?: number;
}

/** A meal as the server lists it. Its dishes take over its fields. */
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
  vendor: Vendor;
}

export function formatMealVendor({
  isSample,
  mealName,
  targetCuisineTag,
  vendor,
  vendorFavoriteId,
}: Pick<Meal, 'isSample' | 'mealName' | 'targetCuisineTag' | 'vendor' | 'vendorFavoriteId'>): MealVendor {
  return {
    ...vendor,
    isFavorite: Boolean(vendorFavoriteId),
    isSample,
    mealName,
    targetCuisineTag,
    vendorFavoriteId,
  };
}

/** Every field is named, those as well that a record may lack: one that is forgotten here doesn't compile. */
type Complete<Whole> = { [Field in keyof Required<Whole>]: Whole[Field] };

/**
 * The dishes of one meal. What they share is worked out once: a day has hundreds of dishes, and the meal's times in the
 * meal's zone are the dearest part of them. Naming the fields is ten times as fast as spreading records into each other.
 */
export function formatMenuItems(
  { items, productType, vendor, ...meal }: Meal,
  { mealType, time, timezone }: Pick<ServiceFields, 'mealType' | 'time' | 'timezone'>,
  location: AssignedLocation,
): MenuItem[] {
  const flags = getMealLockAndDeliveryFlags({
    dashboardStatus: meal.dashboardStatus,
    item: { time, timezone, ...meal },
    productType,
  });
  const vendorOfDish = { isFavorite: Boolean(meal.vendorFavoriteId), ...vendor };
  return (items ?? []).map((dish, position): Complete<MenuItem> => ({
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
    // Both depend on the user's orders, which the caller knows.
    isOrderedWhenFetched: false,
    isAvailableWhenFetched: null,
  }));
}

/** The first score of a menu item counts, as long as it says something. */
export function addRecommendation(recommendationMap: MealService['recommendationMap'], dish: MenuItem): void {
  const scores = isEntree(dish) ? recommendationMap.entree : recommendationMap.sides;
  if (!scores[dish.id]) scores[dish.id] = dish.recommendationScore ?? null;
}

interface SubsidyQuery {
  companyId: number;
  companyOrderTotal?: OrderTotalCompany;
  mealType: string;
  time: string;
  timezone: string;
  userSubsidyInformation: UserSubsidyInformation;
}

type SubsidyLayer = Pick<MealService, 'subsidyAvailable' | 'userSubsidyInformation' | 'weeklyMealLimits'>;

export function getSubsidyForMealService({
  companyId,
  companyOrderTotal,
  mealType,
  time,
  timezone,
  userSubsidyInformation,
}: SubsidyQuery): SubsidyLayer {
  const { subsidyForMealService, weeklyLimits } = getSubsidyFromOrderTotal({
    companyId,
    companyOrderTotal,
    date: time,
    mealServiceTimezone: timezone,
    mealType,
  });
  const subsidyAvailable: SubsidyFigures = snakeToCamel(subsidyForMealService);
  return {
    subsidyAvailable,
    userSubsidyInformation: { ...userSubsidyInformation, ...subsidyAvailable },
    weeklyMealLimits: weeklyLimits,
  };
}

const findCompanyTotal = (orderTotal: OrderTotal, companyId: number) =>
  orderTotal.companies?.find(({ id }) => id === companyId);

interface DayContext {
  companies: readonly Company[];
  guestSubsidyType?: string | null;
  orderTotal: OrderTotal;
  userOrders: readonly UserOrder[];
}

function formatMealService(
  service: ServiceFields & { locationId: number },
  meals: readonly Meal[],
  location: AssignedLocation,
  { companies, guestSubsidyType, orderTotal, userOrders }: DayContext,
): MealService {
  const { mealType, time, timezone } = service;
  const { companyId } = location;
  const subsidy = getSubsidyForMealService({
    ...service,
    companyId,
    companyOrderTotal: findCompanyTotal(orderTotal, companyId),
  });
  const guestRemainingBudget = getGuestRemainingBudget({
    companies,
    companyId,
    isMealDetailsPage: false,
    mealType,
    orderTotal,
    time,
    timezone,
  });

  const items: MealService['items'] = {};
  const recommendationMap: MealService['recommendationMap'] = { entree: {}, sides: {} };
  for (const meal of meals) {
    const dishes = (items[meal.productType] ??= []);
    for (const dish of formatMenuItems(meal, service, location)) {
      addRecommendation(recommendationMap, dish);
      const isPantrio = dish.productType === PRODUCT_TYPES.PANTRIO;
      dish.isOrderedWhenFetched = isPantrio && getOrderQuantity({ item: dish, userOrders }) > 0;
      dish.isAvailableWhenFetched = isPantrio
        ? isItemAvailableToOrder(dish, {
            guestRemainingBudget,
            guestSubsidyType,
            originalUserOrders: userOrders,
            userOrders,
            userSubsidyInformation: subsidy.userSubsidyInformation,
          })
        : null;
      dishes.push(dish);
    }
  }

  return {
    ...service,
    items,
    mealIds: meals.map(({ id }) => id),
    mealVendors: meals.map(formatMealVendor),
    deliveryStatus: Object.fromEntries(
      meals.map(({ dashboardStatus, id, vendor }) => [id, { cp: vendor.name, dashboardStatus }]),
    ),
    numPeople: meals.reduce((sum, { numPeople }) => sum + (numPeople ?? 0), 0),
    portioningMap: Object.fromEntries(meals.map(({ id, portioning }) => [id, portioning])),
    recommendationMap,
    hasBothRFAndPT: PRODUCT_TYPES.REFECTRA in items && PRODUCT_TYPES.PANTRIO in items,
    locationNameToDisplay: location.locationNameToDisplay,
    ...subsidy,
  };
}

/** The day's meal services, location by location. A location that the user has lost meanwhile is left out. */
export function formatMealServices({
  assignedLocations,
  mealServicesResponse,
  ...day
}: DayContext & {
  assignedLocations: readonly AssignedLocation[];
  mealServicesResponse: readonly WireLocationEntry[];
}): MealService[] {
  return mealServicesResponse.flatMap(({ meal_services, ...entry }) => {
    const location = assignedLocations.find(({ locationId }) => locationId === entry.location_id);
    if (!location) return [];
    return meal_services.map(({ meals, ...fields }) => {
      const service = snakeToCamel<ServiceFields & { locationId: number }>({ ...entry, ...fields });
      return formatMealService(service, snakeToCamel(meals), location, day);
    });
  });
}

const hasSameEntries = (first: object, second: object) => {
  const entries = Object.entries(first);
  const others = new Map(Object.entries(second));
  return entries.length === others.size && entries.every(([key, value]) => others.get(key) === value);
};

/**
 * Lays a fresh order total over loaded services. One that it says nothing new about stays the same record, so that its
 * views needn't draw again.
 */
export function formatMealServicesWithSubsidy({
  assignedLocations,
  mealsServices,
  orderTotal,
}: {
  assignedLocations: readonly AssignedLocation[];
  mealsServices: readonly MealService[];
  orderTotal: OrderTotal;
}): MealService[] {
  return mealsServices.map((service) => {
    const location = assignedLocations.find(({ locationId }) => locationId === service.locationId);
    if (!location) return service;
    const { companyId } = location;
    const subsidy = getSubsidyForMealService({
      ...service,
      companyId,
      companyOrderTotal: findCompanyTotal(orderTotal, companyId),
    });
    const isUnchanged =
      hasSameEntries(subsidy.subsidyAvailable, service.subsidyAvailable) &&
      hasSameEntries(subsidy.userSubsidyInformation, service.userSubsidyInformation) &&
      hasSameEntries(subsidy.weeklyMealLimits ?? {}, service.weeklyMealLimits ?? {});
    return isUnchanged ? service : { ...service, ...subsidy };
  });
}

/** One location of a week's answer, in this application's spelling. */
export interface WeeklyLocationEntry {
  locationId: number;
  mealServices: (Pick<
    WeeklyMealService,
    'mealServiceIsOnUserSchedule' | 'mealType' | 'time' | 'timezone' | 'userSubsidyInformation'
  > & { meals: Omit<WeeklyMeal, 'timezone'>[] })[];
}

export function formatWeeklyMealServices({
  assignedLocations,
  mealServicesResponse,
}: {
  assignedLocations: readonly AssignedLocation[];
  mealServicesResponse: readonly WeeklyLocationEntry[];
}): WeeklyMealService[] {
  return mealServicesResponse.flatMap(({ mealServices, ...entry }) => {
    const location = assignedLocations.find(({ locationId }) => locationId === entry.locationId);
    if (!location) return [];
    const { companyId, isGuest, locationNameToDisplay } = location;
    return mealServices.map(({ meals, ...service }) => ({
      ...entry,
      ...service,
      companyId,
      isGuest,
      locationNameToDisplay,
      meals: meals.map((meal) => ({ ...meal, timezone: service.timezone })),
      mealIds: meals.map(({ id }) => id),
      mealVendors: meals.map(formatMealVendor),
      deliveryStatus: {},
      hasBothRFAndPT: new Set(meals.map(({ productType }) => productType)).size > 1,
      numPeople: meals.reduce((sum, { numPeople }) => sum + (numPeople ?? 0), 0),
      orderCount: meals.reduce((sum, { orderCount }) => sum + (orderCount ?? 0), 0),
    }));
  });
}
