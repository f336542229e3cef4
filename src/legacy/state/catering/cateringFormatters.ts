import { catchUpAt } from '@/core/http/catchUp';
import { byNameCaseInsensitive, byNumber, sortPure } from '@/core/values/comparators';
import { formatVendor } from '@/dashboard/state/vendors';
import { categorizeMealsByDate } from '../pantrio/rules/mealLists';
import type { CateringMeal, CateringMealDetail, ScheduledMeal } from './cateringRecords';

const isDelivered = ({ status }: ScheduledMeal) => status === 'Delivered';

/** Today's last served meal, otherwise the next one, otherwise the last one that was served. */
function findMealToFocus(meals: ScheduledMeal[]): ScheduledMeal | undefined {
  if (!meals[0]) return undefined;
  const timezone = meals[0].timezone.time_zone;
  const { pastMeals, todayMeals, futureMeals } = categorizeMealsByDate({ meals, timezone });
  const lastDelivered = (list: ScheduledMeal[]) => list.filter(isDelivered).pop();
  const next = [...todayMeals, ...futureMeals].find((meal) => !isDelivered(meal));
  return lastDelivered(todayMeals) ?? next ?? lastDelivered(pastMeals);
}

export function formatScheduledMeal<Meal extends ScheduledMeal>(meal: Meal): Meal {
  catchUpAt(meal.time);
  return { ...meal, vendor: formatVendor(meal.vendor) };
}

export function formatMeals(meals: ScheduledMeal[]): CateringMeal[] {
  const focusedId = findMealToFocus(meals)?.id;
  return meals.map((meal) => ({ ...formatScheduledMeal(meal), focused: meal.id === focusedId }));
}

export type MealDetailAnswer = Omit<CateringMealDetail, 'savorix'> & {
  savorix?: { score: number } | number | null;
};

const toScoreRecord = (savorix: MealDetailAnswer['savorix']) =>
  typeof savorix === 'number' ? (savorix === 0 ? 0 : { score: savorix }) : savorix;

export const formatMealDetail = (meal: MealDetailAnswer): CateringMealDetail => ({
  ...formatScheduledMeal(meal),
  items: sortPure(
    meal.items,
    (first, second) =>
      byNameCaseInsensitive(first, second) || byNumber(first.total_oz ?? 0, second.total_oz ?? 0),
  ),
  savorix: toScoreRecord(meal.savorix),
});
