import { byMealTime, byNameCaseInsensitive, byNumber, sortPure } from '@/core/values/comparators';
import { isBeforeToday, isToday } from '@/core/values/dates';
import type { CateringMeal, CateringMealDetail, ScheduledMeal } from './cateringRecords';

const isDelivered = ({ status }: ScheduledMeal) => status === 'Delivered';

/** What was last served today, else what comes next, else what was last served at all. */
function findMealToFocus(meals: ScheduledMeal[]): ScheduledMeal | undefined {
  const timezone = meals[0]?.timezone.time_zone;
  const sorted = sortPure(meals, byMealTime);
  const delivered = sorted.filter(isDelivered).reverse();
  return (
    delivered.find(({ time }) => isToday(time, timezone)) ??
    sorted.find((meal) => !isDelivered(meal) && !isBeforeToday(meal.time, timezone)) ??
    delivered.find(({ time }) => isBeforeToday(time, timezone))
  );
}

export function formatMeals(meals: ScheduledMeal[]): CateringMeal[] {
  const focusedId = findMealToFocus(meals)?.id;
  return meals.map((meal) => ({ ...meal, focused: meal.id === focusedId }));
}

export type MealDetailAnswer = Omit<CateringMealDetail, 'savorix'> & {
  savorix?: { score: number } | number | null;
};

const toScoreRecord = (savorix: MealDetailAnswer['savorix']) =>
  typeof savorix === 'number' ? (savorix === 0 ? 0 : { score: savorix }) : savorix;

export const formatMealDetail = (meal: MealDetailAnswer): CateringMealDetail => ({
  ...meal,
  items: sortPure(
    meal.items,
    (first, second) =>
      byNameCaseInsensitive(first, second) || byNumber(first.total_oz ?? 0, second.total_oz ?? 0),
  ),
  savorix: toScoreRecord(meal.savorix),
});
