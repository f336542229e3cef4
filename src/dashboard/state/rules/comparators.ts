import { byDateString, byString } from '@/core/values/comparators';
import { MAJOR_DIETARY_TAGS, MEAL_TYPE_SORT_ORDER } from '../constants/menuConstants';
import type { UserOrder } from '../records';
import { asText, type PlainValue } from '../texts';
import { getItemOrderedQuantityFromUserOrdersByMeal } from './availability';

let collator: Intl.Collator | undefined;

/** In the collator's order. */
const PLAIN_CHARACTERS = ' _-,;:!?.\'"()[]{}@*/\\&#%`^+<=>|~$0123456789abcdefghijklmnopqrstuvwxyz';

/** The end of a text goes first. A letter with an accent, or of another script, has no rank. */
const rankAt = (text: string, index: number) =>
  index < text.length ? PLAIN_CHARACTERS.indexOf(text.charAt(index)) : -Infinity;

/**
 * Ignores case and accents. A collator takes so long to create that the first menus would wait for it, so it only
 * decides between letters that have no rank.
 */
export function sortByCaseInsensitiveString(a: PlainValue, b: PlainValue): number {
  const [first, second] = [asText(a).toLowerCase(), asText(b).toLowerCase()];
  // Menus of one day often share dishes.
  if (first === second) return 0;
  let index = 0;
  while (index < first.length && first[index] === second[index]) index += 1;
  const [rank, otherRank] = [rankAt(first, index), rankAt(second, index)];
  if (rank === -1 || otherRank === -1) {
    collator ??= new Intl.Collator('en', { sensitivity: 'base' });
    return collator.compare(first, second);
  }
  return rank === otherRank ? 0 : rank - otherRank;
}

/** @public */
export const byStringReverse = (a: string, b: string) => sortByCaseInsensitiveString(b, a);

interface Named {
  name?: string | null;
}

export const sortByName = (a: Named, b: Named) => sortByCaseInsensitiveString(a.name, b.name);

interface OfMealType {
  mealType: string;
}

/** A type without a rank goes first. */
export const sortByMealType = (a: OfMealType, b: OfMealType) =>
  MEAL_TYPE_SORT_ORDER.indexOf(a.mealType) - MEAL_TYPE_SORT_ORDER.indexOf(b.mealType);

interface TimedMeal extends OfMealType {
  time: string;
}

export const sortMealServicesForLocations = (a: TimedMeal, b: TimedMeal) =>
  sortByMealType(a, b) || byString(a.time, b.time);

/** The newest first. */
export const sortByDateStrings = byDateString;

interface Updated {
  updatedAt: string;
}

export const sortByUpdatedAt = (a: Updated, b: Updated) => sortByDateStrings(a.updatedAt, b.updatedAt);

interface Dated {
  date: string;
}

/** The oldest first. @public */
export const sortByDate = (a: Dated, b: Dated) => sortByDateStrings(b.date, a.date);

interface Counted {
  orderCount: number;
}

export const sortMenuItemsByOrderCount = (a: Counted, b: Counted) => b.orderCount - a.orderCount;

interface CulinaryPartnerTag {
  label: string;
  orderQuantity: number;
}

export const sortCpTagsByOrderCountAndLabel = (a: CulinaryPartnerTag, b: CulinaryPartnerTag) =>
  b.orderQuantity - a.orderQuantity || sortByCaseInsensitiveString(a.label, b.label);

interface MealOfVendor {
  id: number;
  vendor: Named;
}

/** The meals from which the user ordered most go first. */
export function sortMealsByOrderCountAndByCpLabel(
  a: MealOfVendor,
  b: MealOfVendor,
  userOrders?: readonly UserOrder[] | null,
): number {
  return (
    getItemOrderedQuantityFromUserOrdersByMeal(userOrders, b.id) -
      getItemOrderedQuantityFromUserOrdersByMeal(userOrders, a.id) || sortByName(a.vendor, b.vendor)
  );
}

interface DietaryTag extends Named {
  id: number;
}

export function sortDietaryTagsByMajorDietariesAndAlphabetically(a: DietaryTag, b: DietaryTag): number {
  return (
    Number(MAJOR_DIETARY_TAGS.includes(b.id)) - Number(MAJOR_DIETARY_TAGS.includes(a.id)) || sortByName(a, b)
  );
}
