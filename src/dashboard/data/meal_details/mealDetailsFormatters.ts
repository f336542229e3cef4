import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type {
  AssignedLocation,
  Company,
  MealService,
  MealServiceOrderTotal,
  UserOrder,
  UserSubsidyInformation,
} from '@/dashboard/state/records';
import {
  getGuestRemainingBudget,
  getOrderQuantity,
  isItemAvailableToOrder,
} from '@/dashboard/state/rules/availability';
import { isMealOpenForLastMinOrder } from '@/dashboard/state/rules/mealLocks';
import { getRecommendationMapByItemType } from '@/dashboard/state/rules/menuItems';
import { getSubsidyInfoFromMealDetailsOrderTotal, pickSubsidyFigures } from '@/dashboard/state/rules/subsidy';
import { formatVendor } from '@/dashboard/state/vendors';
import type { FavoriteVendor } from '../feedback/favorites';
import { layOverSubsidy } from '../meals/mealServicesFormatters';
import {
  addRecommendation,
  formatMealVendor,
  formatMenuItems,
  type Meal,
} from '../meals/menuItemsFormatters';

/** The fields by which the page's route identifies a meal service. */
export interface NeighbouringService {
  date: string;
  time: string;
  locationId: number;
  mealType: string;
}

interface ServiceFields {
  locationId?: number;
  mealServiceSavorix?: number | null;
  mealType: string;
  nextMealService?: Partial<NeighbouringService> | null;
  previousMealService?: Partial<NeighbouringService> | null;
  time: string;
  timezone: string;
  uniqueItemRatingCount?: number;
  userCommentsCount?: number;
  userSubsidyInformation: UserSubsidyInformation;
}

/** One entry with one meal service. The other fields of a service pass through. */
export type MealServiceAnswer = { mealServices?: (ServiceFields & { meals: Meal[] })[] }[];

export interface MealOfDetails extends Omit<Meal, 'items' | 'vendor' | 'vendorFavoriteId'> {
  isOpenForLastMinOrders: boolean;
  /** Its dishes, under its product type. */
  items: MealService['items'];
  /** In dollars. */
  pricePerPerson?: number;
  vendor: FavoriteVendor;
}

/** The meal service that the details page shows. Each dish stands in its meal and in the list of its product type. */
export interface MealDetailsMealService
  extends Omit<MealService, 'deliveryStatus'>, Omit<ServiceFields, 'locationId'> {
  isAfterMealAndOrderingClosed: boolean;
  isDelivered: boolean;
  meals: MealOfDetails[];
}

/** The total of one service. Empty until it is loaded. */
export type MealDetailsOrderTotal = Partial<MealServiceOrderTotal>;

export function getSubsidyFromMealDetailsOrderTotal({ orderTotal }: { orderTotal: MealDetailsOrderTotal }) {
  return {
    ...pickSubsidyFigures(orderTotal),
    subtotal: getSubsidyInfoFromMealDetailsOrderTotal({ orderTotal }),
  };
}

const getSubsidy = (userSubsidyInformation: UserSubsidyInformation, orderTotal: MealDetailsOrderTotal) =>
  layOverSubsidy(userSubsidyInformation, getSubsidyFromMealDetailsOrderTotal({ orderTotal }));

export const formatMealDetailsMealServiceWithSubsidy = (
  service: MealDetailsMealService,
  orderTotal: MealDetailsOrderTotal,
): MealDetailsMealService => ({
  ...service,
  ...getSubsidy(service.userSubsidyInformation, orderTotal),
});

export interface MealServiceContext {
  companies: readonly Company[];
  guestSubsidyType?: string | null;
  location: AssignedLocation;
  mealServicesResponse: MealServiceAnswer;
  orderTotal: MealDetailsOrderTotal;
  /** The scores already shown: they are kept on a refresh, so that the dishes don't change places. */
  paramRecommendationScore?: MealService['recommendationMap'];
  userOrders: readonly UserOrder[];
}

/** Null when the answer contains no meal service. */
export function formatMealServiceForMealDetailsPage({
  companies,
  guestSubsidyType,
  location,
  mealServicesResponse,
  orderTotal,
  paramRecommendationScore,
  userOrders,
}: MealServiceContext): MealDetailsMealService | null {
  const answer = mealServicesResponse[0]?.mealServices?.[0];
  if (!answer?.meals) return null;
  const { meals: answeredMeals, ...service } = answer;
  const subsidy = getSubsidy(service.userSubsidyInformation, orderTotal);
  const guestRemainingBudget = getGuestRemainingBudget({
    ...service,
    companies,
    companyId: location.companyId,
    isMealDetailsPage: true,
    orderTotal,
  });

  const items: MealService['items'] = {};
  const recommendationMap: MealService['recommendationMap'] = { entree: {}, sides: {} };
  const meals = answeredMeals.map((meal): MealOfDetails => {
    const dishes = formatMenuItems(meal, service, location);
    for (const dish of dishes) {
      const shownScores = getRecommendationMapByItemType(paramRecommendationScore ?? {}, dish);
      dish.recommendationScore = shownScores[dish.id] ?? dish.recommendationScore;
      addRecommendation(recommendationMap, dish);
      dish.isOrderedWhenFetched = getOrderQuantity({ item: dish, userOrders }) > 0;
      dish.isAvailableWhenFetched = isItemAvailableToOrder(dish, {
        guestRemainingBudget,
        guestSubsidyType,
        originalUserOrders: userOrders,
        userOrders,
        userSubsidyInformation: subsidy.userSubsidyInformation,
      });
    }
    items[meal.productType] = [...(items[meal.productType] ?? []), ...dishes];
    const { vendorFavoriteId } = meal;
    return {
      ...meal,
      isOpenForLastMinOrders: isMealOpenForLastMinOrder(meal),
      items: { [meal.productType]: dishes },
      vendor: { isFavorite: Boolean(vendorFavoriteId), vendorFavoriteId, ...formatVendor(meal.vendor) },
    };
  });
  const dishes = Object.values(items).flat();
  const refectraMeals = answeredMeals.filter(({ productType }) => productType === PRODUCT_TYPES.REFECTRA);

  return {
    ...service,
    ...subsidy,
    hasBothRFAndPT: PRODUCT_TYPES.REFECTRA in items && PRODUCT_TYPES.PANTRIO in items,
    isAfterMealAndOrderingClosed: dishes.every((dish) => dish.isAfterMealAndOrderingClosed),
    isDelivered: dishes.every((dish) => dish.isDelivered),
    items,
    locationId: service.locationId ?? location.locationId,
    locationNameToDisplay: location.locationNameToDisplay,
    mealIds: answeredMeals.map(({ id }) => id),
    mealVendors: answeredMeals.map(formatMealVendor),
    meals,
    numPeople: answeredMeals.reduce((sum, { numPeople }) => sum + (numPeople ?? 0), 0),
    portioningMap: Object.fromEntries(refectraMeals.map(({ id, portioning }) => [id, portioning])),
    recommendationMap,
  };
}
