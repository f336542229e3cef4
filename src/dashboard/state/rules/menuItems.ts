import {
  ALLERGEN_FREE_BOX_TAG_ID,
  ALLERGEN_TAG_ID,
  APPETIZERS_TAG_ID,
  CONDIMENT_TAG_ID,
  ENTREE_TAG_ID,
  ITEM_CATEGORY_TYPES_LABELS,
  ITEM_PORTIONING_TIER_LABELS,
  SALAD_TAG_ID,
  SERVED_HOT_TAG_ID,
} from '../constants/menuConstants';
import type { DietaryRestriction, MealService, MenuItem, TagDictionary, UserOrder } from '../records';
import { getOrderQuantity, isItemAvailableForOrder } from './availability';
import { sortByCaseInsensitiveString } from './comparators';

type Tagged = Pick<MenuItem, 'tags'>;

export const isEntree = ({ tags }: Tagged) => tags.includes(ENTREE_TAG_ID);
/** Every dish that isn't an entree is a side, with or without the side tag. */
export const isSide = (item: Tagged) => !isEntree(item);
export const isSalad = ({ tags }: Tagged) => tags.includes(SALAD_TAG_ID);
/** @public */
export const isAppetizers = ({ tags }: Tagged) => tags.includes(APPETIZERS_TAG_ID);
/** @public */
export const isCondiment = ({ tags }: Tagged) => tags.includes(CONDIMENT_TAG_ID);
/** @public */
export const isServedHot = ({ tags }: Tagged) => tags.includes(SERVED_HOT_TAG_ID);
export const isAllergenFreeBox = ({ tags }: Tagged) => tags.includes(ALLERGEN_FREE_BOX_TAG_ID);

export function getMenuItemCategoryType(item: Tagged): string {
  return isEntree(item) ? ITEM_CATEGORY_TYPES_LABELS.ENTREES : ITEM_CATEGORY_TYPES_LABELS.SIDES;
}

export function getMenuItemPortionTier({
  portionTier,
}: {
  portionTier?: string | null;
}): string | null | undefined {
  return portionTier ? (ITEM_PORTIONING_TIER_LABELS[portionTier] ?? portionTier) : portionTier;
}

/** @public */
export const getMenuItemTotalOunces = ({ totalOunces }: Pick<MenuItem, 'totalOunces'>) => totalOunces;

/** 1 for a thumb up, -1 for a thumb down. */
export function getRatingValue({ userItemFeedback }: Pick<MenuItem, 'userItemFeedback'>): 1 | 0 | -1 {
  if (userItemFeedback?.isPositive == null) return 0;
  return userItemFeedback.isPositive ? 1 : -1;
}

type TagMap = TagDictionary['dietary'];
type TasteProfile = readonly Pick<DietaryRestriction, 'category' | 'id'>[];

function getTagIdsFromDietaryProfile(profile: TasteProfile, tags: TagMap = {}): number[] {
  return profile.flatMap(({ id }) => tags[id]?.id ?? []);
}

/**
 * The profile holds dietary needs and allergens in one list. An allergen that is newer than the loaded dictionary still
 * counts, because of its category.
 */
function filterDietaryAndAllergen(profile: TasteProfile, dietaryTags?: TagMap, allergenTags?: TagMap) {
  const allergens = profile.filter(({ category }) => category === ALLERGEN_TAG_ID).map(({ id }) => id);
  return {
    allergens: [...allergens, ...getTagIdsFromDietaryProfile(profile, allergenTags)],
    dietaries: getTagIdsFromDietaryProfile(profile, dietaryTags),
  };
}

/** Whether the dish has none of the user's allergens and meets every dietary need. */
export function itemMatchesTasteProfile(
  { tags }: Tagged,
  profile: TasteProfile | null | undefined,
  dietaryTags?: TagMap,
  allergenTags?: TagMap,
): boolean {
  if (!profile?.length) return true;
  const { allergens, dietaries } = filterDietaryAndAllergen(profile, dietaryTags, allergenTags);
  return !allergens.some((id) => tags.includes(id)) && dietaries.every((id) => tags.includes(id));
}

type RecommendationMap = MealService['recommendationMap'];

export function getRecommendationMapByItemType(
  recommendationMap: Partial<RecommendationMap>,
  item: Tagged,
): RecommendationMap['entree'] {
  return (isEntree(item) ? recommendationMap.entree : recommendationMap.sides) ?? {};
}

export function shouldShowRoomTemperatureWarning(
  item: Tagged & Pick<MenuItem, 'isServedAtRoomTemperature'>,
): boolean {
  return !!item.isServedAtRoomTemperature && isEntree(item) && !isSalad(item);
}

/** Negative if only the first value is true. */
const trueFirst = (a: boolean | null | undefined, b: boolean | null | undefined) => Number(!!b) - Number(!!a);

type DietaryFit = Pick<MenuItem, 'meetsUserDietaryRestrictions' | 'meetsUserPortioningTier'>;

const sortByDietaryRestriction = (a: DietaryFit, b: DietaryFit) =>
  trueFirst(a.meetsUserDietaryRestrictions, b.meetsUserDietaryRestrictions);

const sortByDietaryPortioning = (a: DietaryFit, b: DietaryFit) =>
  trueFirst(a.meetsUserPortioningTier, b.meetsUserPortioningTier);

const sortByDietaryRestrictionAndPortioning = (a: DietaryFit, b: DietaryFit) =>
  trueFirst(
    a.meetsUserDietaryRestrictions && a.meetsUserPortioningTier,
    b.meetsUserDietaryRestrictions && b.meetsUserPortioningTier,
  );

type Scored = Pick<MenuItem, 'recommendationScore'>;

function sortByRecommendation(a: Scored, b: Scored): number {
  if (a.recommendationScore == null || b.recommendationScore == null) return 0;
  return b.recommendationScore - a.recommendationScore;
}

const compareNames = (a: Pick<MenuItem, 'name'>, b: Pick<MenuItem, 'name'>) =>
  sortByCaseInsensitiveString(a.name, b.name);

type SortableItem = Tagged &
  DietaryFit &
  Scored &
  Pick<MenuItem, 'name' | 'isOrderedWhenFetched' | 'isAvailableWhenFetched' | 'place'>;

/**
 * Sorts in place. Uses the orders and availability from when the menu was loaded, so that no dish moves while the user
 * is tapping.
 */
export function sortMenuItems<Item extends SortableItem>({ items }: { items: Item[] }): Item[] {
  return items.sort(
    (a, b) =>
      (a.place ?? 0) - (b.place ?? 0) ||
      trueFirst(a.isOrderedWhenFetched, b.isOrderedWhenFetched) ||
      trueFirst(isEntree(a), isEntree(b)) ||
      trueFirst(a.isAvailableWhenFetched, b.isAvailableWhenFetched) ||
      sortByDietaryRestrictionAndPortioning(a, b) ||
      sortByDietaryRestriction(a, b) ||
      sortByDietaryPortioning(a, b) ||
      sortByRecommendation(a, b) ||
      compareNames(a, b),
  );
}

const keyOf = ({ id, mealId }: MenuItem) => `${mealId} ${id}`;
/** A buffet can set out one dish in two trays. Without an id of its own a line's `itemId` changes with the menu. */
const lineKeyOf = (dish: MenuItem) => `${keyOf(dish)} ${dish.itemId}`;

/**
 * Keeps the dishes of a reloaded list in place, because the user may be tapping, even those that "Available items only"
 * would now hide. When the list closes for orders, the ordered dishes move to the front, to be rated.
 */
export function keepPlaces(
  shown: readonly MenuItem[][],
  loaded: readonly MenuItem[][],
  isAvailableOnly: boolean | undefined,
): void {
  const dishes = shown.flatMap((list) => sortMenuItems({ items: [...list] }));
  const places = new Map<string, number>();
  dishes.forEach((dish, place) => places.set(keyOf(dish), place).set(lineKeyOf(dish), place));
  const available = new Set(
    dishes.filter((dish) => dish.isAvailableWhenFetched || dish.isOrderedWhenFetched).map(keyOf),
  );
  const end = dishes.length;
  for (const list of loaded) {
    const isClosed = !list.some(({ isOpenForOrders }) => isOpenForOrders);
    for (const dish of list) {
      const place = places.get(lineKeyOf(dish)) ?? places.get(keyOf(dish)) ?? end;
      dish.place = isClosed && dish.isOrderedWhenFetched ? place - end - 1 : place;
      const isKept = isItemAvailableForOrder(dish) || (isAvailableOnly && !isClosed);
      if (isKept && available.has(keyOf(dish))) dish.isAvailableWhenFetched = true;
    }
  }
}

/** Sorts in place: the dish that the user ordered most of goes first. @public */
export function sortMenuItemsByOrderedAndUnordered<Item extends Pick<MenuItem, 'id' | 'mealId'>>({
  items,
  userOrders,
}: {
  items: Item[];
  userOrders?: readonly UserOrder[] | null;
}): Item[] {
  return items.sort(
    (a, b) => getOrderQuantity({ item: b, userOrders }) - getOrderQuantity({ item: a, userOrders }),
  );
}
