import { byMealTime, sortPure } from '@/core/values/comparators';
import { timeZoneAwareTime } from '@/core/values/dates';
import type { CalendarFilters, MealServicesOrders, PantrioMeal } from '../pantrioRecords';

/** Groups meals into past, today's and future ones in the given time zone, the earliest first. For both products. */
export function categorizeMealsByDate<Meal extends { time: string }>({
  meals,
  timezone,
}: {
  meals: readonly Meal[];
  timezone: string;
}): { pastMeals: Meal[]; todayMeals: Meal[]; futureMeals: Meal[] } {
  const now = timeZoneAwareTime({ timezone });
  const sorted = sortPure(meals, byMealTime);
  return {
    pastMeals: sorted.filter(({ time }) => now.isAfter(time, 'day')),
    todayMeals: sorted.filter(({ time }) => now.isSame(time, 'day')),
    futureMeals: sorted.filter(({ time }) => now.isBefore(time, 'day')),
  };
}

const getDailyMealTypeMealsMapKey = ({ mealDate, mealType }: PantrioMeal) => `${mealDate}_${mealType}`;

/** Meals that share a day and a meal type are numbered in the order of the list. */
export function addOptionNumberToMeals(
  meals: readonly PantrioMeal[],
): (PantrioMeal & { optionNumber: number | null })[] {
  const options: Record<string, number[]> = {};
  for (const meal of meals) (options[getDailyMealTypeMealsMapKey(meal)] ??= []).push(meal.id);
  return meals.map((meal) => {
    const ids = options[getDailyMealTypeMealsMapKey(meal)] ?? [];
    return { ...meal, optionNumber: ids.length > 1 ? ids.indexOf(meal.id) + 1 : null };
  });
}

export const findMealInMealArray = <Meal extends { id: number }>({
  meals,
  mealId,
}: {
  meals: readonly Meal[];
  mealId: number;
}) => meals.find(({ id }) => id === mealId);

export function filterMeals({
  filters: { cuisineTagIds, mealTypes, onlyMealsWithoutOrders },
  meals,
  mealServicesOrders,
}: {
  filters: CalendarFilters;
  meals: readonly PantrioMeal[];
  mealServicesOrders: MealServicesOrders;
}): PantrioMeal[] {
  const isInOrderedService = (meal: PantrioMeal) =>
    mealServicesOrders[meal.mealDate]?.some(
      ({ hasOrder, mealType }) => hasOrder && mealType === meal.mealType,
    );
  return meals.filter(
    (meal) =>
      !(onlyMealsWithoutOrders && isInOrderedService(meal)) &&
      (mealTypes.length === 0 || mealTypes.includes(meal.mealType)) &&
      cuisineTagIds.every((id) => meal.vendor.tags.includes(id)),
  );
}

/** Hiding empty weeks doesn't count, because it hides no meals. */
export const areFiltersActive = ({ cuisineTagIds, mealTypes, onlyMealsWithoutOrders }: CalendarFilters) =>
  cuisineTagIds.length > 0 || mealTypes.length > 0 || onlyMealsWithoutOrders;

export const getFiltersFromQuery = (query: Record<string, unknown>) => ({
  onlyMealsWithoutOrders: 'incompleteOrdersOnly' in query,
});
