/*
 * Decides how a meal's dishes are filtered, sorted and locked. formatAndSortMealItems sorts
 * through sortMealItems, which puts ordered dishes first and takes the comparator for the rest
 * from the meal's ordering state, and then overwrites the availability at a full location.
 * keepItemPlaces instead follows the sequence already on screen. The functions return new meals or
 * lists and don't change the dishes they receive.
 */
import { MEAL_SERVICE_AVAILABILITY_STATUS } from '@/core/enums';
import { byName, byNumber, sortPure } from '@/core/values/comparators';
import { is_allergen_free_box } from '../../../menuItemKinds';
import type { MealItemFilters, PantrioItem, PantrioMeal, PantrioOrderLine } from '../pantrioRecords';

export function isMenuItemLocked({
  canMoreBeOrdered,
  isLockedMeal,
  isOpenForLastMinOrders,
  isOrdered,
  lastMinuteQuantityAvailable,
}: {
  canMoreBeOrdered: boolean;
  isLockedMeal: boolean;
  isOpenForLastMinOrders: boolean;
  isOrdered: boolean;
  lastMinuteQuantityAvailable?: number | null;
}): boolean {
  // The order of the checks matters: a locked meal overrides everything, and last-minute ordering
  // ignores both the normal supply and existing orders.
  if (isLockedMeal) return true;
  // Only an exact 0 locks the dish. A missing or null count leaves it open.
  if (isOpenForLastMinOrders) return lastMinuteQuantityAvailable === 0;
  // A dish that the user has already ordered stays open even if no more of it can be ordered.
  return !canMoreBeOrdered && !isOrdered;
}

export function filterMealItems<Item extends Pick<PantrioItem, 'tags'>>({
  filters: { allergenTagIds, dietaryRestrictionTagIds },
  mealItems,
}: {
  filters: MealItemFilters;
  mealItems: readonly Item[];
}): Item[] {
  // One matching allergen excludes a dish, while every chosen diet must be present. Empty filter
  // lists let all dishes through.
  return mealItems.filter(
    ({ tags }) =>
      !allergenTagIds.some((id) => tags.includes(id)) &&
      dietaryRestrictionTagIds.every((id) => tags.includes(id)),
  );
}

type Comparator = (first: PantrioItem, second: PantrioItem) => number;

/**
 * Gives 0 when both or neither are such boxes, so the next comparator after "||" decides.
 */
const allergenFreeBoxLast: Comparator = (first, second) =>
  Number(is_allergen_free_box(first)) - Number(is_allergen_free_box(second));

/**
 * A missing count is treated as 0. Equal counts give no further preference, so the name plays no
 * part here.
 */
const byBoxesLeft: Comparator = (first, second) => {
  const firstLeft = first.lastMinuteQuantityAvailable ?? 0;
  const secondLeft = second.lastMinuteQuantityAvailable ?? 0;
  const areBothInStock = firstLeft > 0 && secondLeft > 0;
  // The box goes last only among dishes in stock. With 3 left it comes after a dish with 1, but
  // before a dish with 0, where the counts decide.
  return (areBothInStock && allergenFreeBoxLast(first, second)) || byNumber(firstLeft, secondLeft);
};

/**
 * Higher prices and scores come first. The -1 places a dish without a score below one that scored
 * 0.
 */
const byPriceAndScore: Comparator = (first, second) =>
  byNumber(first.price.base, second.price.base) ||
  byNumber(first.savorix?.score ?? -1, second.savorix?.score ?? -1);

function getMenuOrder({ isOpenForLastMinOrders, isOpenForOrders }: PantrioMeal): Comparator {
  if (isOpenForOrders && isOpenForLastMinOrders) return byBoxesLeft;
  // For a closed menu the middle term is false, so the comparison falls through to the name and
  // ignores price and score.
  return (first, second) =>
    allergenFreeBoxLast(first, second) ||
    (isOpenForOrders && byPriceAndScore(first, second)) ||
    byName(first, second);
}

interface MealWithOrder<Meal> {
  meal: Meal;
  order: readonly PantrioOrderLine[];
}

/** Ordered dishes come first. */
export function sortMealItems<Meal extends PantrioMeal>({ meal, order }: MealWithOrder<Meal>): Meal {
  // The flags become 1 or 0, and subtracting the first from the second moves ordered dishes to the
  // front. This outranks the menu order, so an ordered allergen-free box precedes dishes that are
  // not ordered.
  const isOrdered = ({ id }: PantrioItem) => Number(order.some(({ itemId }) => itemId === id));
  const inMenuOrder = getMenuOrder(meal);
  const items = sortPure(
    meal.items,
    (first, second) => isOrdered(second) - isOrdered(first) || inMenuOrder(first, second),
  );
  return { ...meal, items };
}

/**
 * Keeps the order of the dishes while the meal is open, because the user may be tapping during a load. New dishes are
 * added at the end. After the deadline, ordered dishes come first again.
 */
export function keepItemPlaces(meal: PantrioMeal, shown: PantrioMeal | null): PantrioMeal {
  if (!meal.isOpenForOrders) return meal;
  const places = new Map(shown?.items.map(({ id }, place) => [id, place]));
  // An unknown dish gets the place after the last known one: with 5 dishes shown it gets 5.
  // Several new dishes tie and keep their order from the loaded meal. If nothing was shown, all
  // places are 0 and the loaded order stays.
  const placeOf = ({ id }: PantrioItem) => places.get(id) ?? places.size;
  return { ...meal, items: sortPure(meal.items, (first, second) => placeOf(first) - placeOf(second)) };
}

/**
 * If the location has reached its capacity, all dishes are unavailable. Last-minute boxes are already there, so they
 * don't count.
 */
export function formatAndSortMealItems<Meal extends PantrioMeal>(mealWithOrder: MealWithOrder<Meal>): Meal {
  const meal = sortMealItems(mealWithOrder);
  const { atLocationCapacity } = MEAL_SERVICE_AVAILABILITY_STATUS;
  if (meal.mealServiceAvailability !== atLocationCapacity || meal.isOpenForLastMinOrders) return meal;
  return { ...meal, items: meal.items.map((item) => ({ ...item, itemAvailability: atLocationCapacity })) };
}
