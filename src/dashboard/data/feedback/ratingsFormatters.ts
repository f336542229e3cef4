/*
 * Shapes two answers of the ratings API for the state: unrated meal services get fields parsed
 * from their keys, and rated ones get a sorted list of dishes.
 */
import { sortPure } from '@/core/values/comparators';
import { snakeToCamel } from '@/core/values/keyCase';
import type { RatingMealService } from '@/dashboard/state/records';
import { sortMenuItemsByOrderCount } from '@/dashboard/state/rules/comparators';
import type { ItemFeedback, MealFeedback } from './feedbackRecords';

/** The keys of this answer identify meal services, so they aren't converted. */
export function formatUnratedMealServices(answer: Record<string, unknown>): RatingMealService[] {
  return Object.entries(answer).map(([id, service], index) => {
    // The third part is skipped: "Lunch_2026-03-11_x_42" gives Lunch, 2026-03-11 and 42.
    const [mealType = '', date = '', , locationId] = id.split('_');
    const fields =
      snakeToCamel<Pick<RatingMealService, 'mealIds' | 'productType' | 'time' | 'timezone'>>(service);
    // The parsed values come after the spread, so they win over fields of the same name.
    return { ...fields, date, id, index, locationId: Number(locationId), mealType };
  });
}

/**
 * A missing count sorts as 0.
 */
const mostOrderedFirst = (first: ItemFeedback, second: ItemFeedback) =>
  sortMenuItemsByOrderCount({ orderCount: first.orderCount ?? 0 }, { orderCount: second.orderCount ?? 0 });

export function formatRatingMealServices(
  ratings: readonly (Omit<MealFeedback, 'items'> & { items?: ItemFeedback[] | null })[],
): MealFeedback[] {
  return ratings.map((rating) => ({ ...rating, items: sortPure(rating.items ?? [], mostOrderedFirst) }));
}
