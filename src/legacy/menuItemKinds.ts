import { formatDateWithTimezone } from '@/core/values/dates';
import {
  ALLERGEN_FREE_BOX_TAG_ID,
  ENTREE_TAG_ID,
  SALAD_TAG_ID,
  SIDE_TAG_ID,
} from '@/dashboard/state/constants/menuConstants';

interface TaggedItem {
  tags?: readonly number[] | null;
}

interface WeighedItem {
  base_id: number;
  total_oz?: number | null;
}

export interface CategorizedMealItems<Item> {
  entrees: Item[];
  sides: Item[];
  other: Item[];
}

const hasTag = (tagId: number) => (item: TaggedItem) => item.tags?.includes(tagId) ?? false;

export const is_entree = hasTag(ENTREE_TAG_ID);
export const is_side = hasTag(SIDE_TAG_ID);
/** @public */
export const is_salad = hasTag(SALAD_TAG_ID);
export const is_allergen_free_box = hasTag(ALLERGEN_FREE_BOX_TAG_ID);

export function get_meal_item_category(item: TaggedItem): 'entree' | 'side' | 'other' {
  if (is_entree(item)) return 'entree';
  return is_side(item) ? 'side' : 'other';
}

export function categorize_meal_items<Item extends TaggedItem>(
  items?: readonly Item[] | null,
): CategorizedMealItems<Item> {
  const ofCategory = (category: string) =>
    (items ?? []).filter((item) => get_meal_item_category(item) === category);
  return { entrees: ofCategory('entree'), sides: ofCategory('side'), other: ofCategory('other') };
}

const ounces = (item: { total_oz?: number | null }) => item.total_oz ?? 0;

/** Sorts the heaviest dish first, and keeps the portions of one dish together, also the heaviest first. */
export function categorizeMealItemsByBaseItemAndWeight<Item extends WeighedItem>(
  items: readonly Item[],
): Item[] {
  const weights = new Map<number, number>();
  for (const item of items) {
    weights.set(item.base_id, Math.max(ounces(item), weights.get(item.base_id) ?? 0));
  }
  const weightOfDish = (item: Item) => weights.get(item.base_id) ?? 0;
  return [...items].sort(
    (first, second) =>
      weightOfDish(second) - weightOfDish(first) ||
      first.base_id - second.base_id ||
      ounces(second) - ounces(first),
  );
}

export function categorizeMealItemsToArray<Item extends TaggedItem & WeighedItem>(
  items: readonly Item[],
): Item[] {
  const { entrees, sides, other } = categorize_meal_items(items);
  return [entrees, sides, other].flatMap(categorizeMealItemsByBaseItemAndWeight);
}

export const count_total_oz = (items: readonly { total_oz?: number | null }[]) =>
  items.reduce((total, item) => total + ounces(item), 0);

export function get_portioning_breakdown<Item extends TaggedItem & { total_oz?: number | null }>(
  items: readonly Item[],
) {
  const { entrees, sides, other } = categorize_meal_items(items);
  return { entrees: count_total_oz(entrees), sides: count_total_oz(sides), other: count_total_oz(other) };
}

export const shorten_meal_name = (name: string, limit = 25) =>
  name.length > limit ? `${name.slice(0, limit)}...` : name;

/** The place and time of delivery, without the time zone's abbreviation, which differs between systems. */
export function get_delivery_destination_datetime(meal: { time: string; timezone: { time_zone: string } }) {
  const write = (format: string) =>
    formatDateWithTimezone({ date: meal.time, format, timezoneValue: meal.timezone.time_zone });
  return {
    month: write('MMMM'),
    day_of_month: write('D'),
    day_of_week_full: write('dddd'),
    day_of_week_short: write('ddd'),
    time: write('h:mma'),
  };
}
