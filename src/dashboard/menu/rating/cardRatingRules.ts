import type { DishPage } from '@/dashboard/common/dishPage';
import { getMealDetailsParams } from '@/dashboard/common/mealDetailsRoute';
import { RATINGS_VIEWS } from '@/dashboard/data/feedback/ratingsConstants';
import type { QuickRateItemOpenRequest } from '@/dashboard/data/quick_rate/ratingsSlice';
import { shouldOpenQuickRateModal } from '@/dashboard/ratings/meal_experience/mealExperienceRules';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem, UserItemFeedback } from '@/dashboard/state/records';
import { getRatingValue } from '@/dashboard/state/rules/menuItems';
import type { V3State } from '@/dashboard/state/v3State';
import { selectServiceOfMeal } from '../subsidyRules';

export const getMealIdsFromItems = (items: readonly Pick<MenuItem, 'mealId'>[]) => [
  ...new Set(items.map(({ mealId }) => mealId)),
];

const isPantrio = ({ productType }: MenuItem) => productType === PRODUCT_TYPES.PANTRIO;

/** The dishes of the dish's service that have its product type. */
const selectNeighbours = (state: V3State, page: DishPage, item: MenuItem) =>
  selectServiceOfMeal(state, page, item.mealId)?.items[item.productType] ?? [];

/** The dish's feedback as the page holds it now. Undefined when the page has moved on. */
export function selectStoredFeedback(
  state: V3State,
  page: DishPage,
  item: MenuItem,
): UserItemFeedback | undefined {
  const dish = selectNeighbours(state, page, item).find(
    ({ id, mealId }) => id === item.id && mealId === item.mealId,
  );
  return dish && (dish.userItemFeedback ?? {});
}

export const selectIsBeingRated = (state: V3State, page: DishPage, { menuItemId }: MenuItem) =>
  menuItemId in page.selectFeedback(state).itemsCurrentlyRated;

/** Reasons are asked only for a dislike of something that the user has eaten. */
export function selectHideReasons(
  state: V3State,
  page: DishPage,
  item: MenuItem,
  hasOrders: boolean,
): boolean {
  if (getRatingValue(item) !== -1) return true;
  if (isPantrio(item)) return !hasOrders;
  const { data } = page.selectFeedback(state).mealRatings;
  return data.some(({ meal, uneatenMealId }) => meal === item.mealId && Boolean(uneatenMealId));
}

/** Whether more than this dish waits for a rating: among its service's Pantrio menus, or in its own Refectra menu. */
export const selectShouldOpenQuickRate = (state: V3State, page: DishPage, item: MenuItem): boolean =>
  shouldOpenQuickRateModal({
    exceptItem: item,
    isPT: isPantrio(item),
    mealIds: isPantrio(item) ? getMealIdsFromItems(selectNeighbours(state, page, item)) : [item.mealId],
    mealRatings: page.selectFeedback(state).mealRatings,
  });

/** Opens the modal on the dish's menu, followed by the others. Undefined when the page has moved on. */
export function selectQuickRateRequest(
  state: V3State,
  page: DishPage,
  item: MenuItem,
  isLiked: boolean,
): QuickRateItemOpenRequest | undefined {
  const { mealId, mealType, name, productType, time, timezone, vendor } = item;
  const service = selectServiceOfMeal(state, page, mealId);
  if (!service) return undefined;
  const { mealRatings } = page.selectFeedback(state);
  const mealIds = getMealIdsFromItems([item, ...selectNeighbours(state, page, item)]).filter(
    (id) =>
      id === mealId ||
      isPantrio(item) ||
      shouldOpenQuickRateModal({ isPT: false, mealIds: [id], mealRatings }),
  );
  const { locationId } = service;
  const { date } = getMealDetailsParams({ locationId, mealType, time, timezone });
  return {
    mealId,
    mealService: { date, id: null, index: 0, locationId, mealIds, mealType, productType, time, timezone },
    ratedItem: { isLiked, name, vendorName: vendor.name },
    view: isPantrio(item) ? RATINGS_VIEWS.CP_LIST_VIEW : RATINGS_VIEWS.RF_CP_VIEW,
  };
}
