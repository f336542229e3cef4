import { byMealTime, byString, sortPure } from '@/core/values/comparators';
import { DATE_FORMATS } from '@/core/values/dates';
import type { CateringMeal } from '../../state/catering/cateringRecords';
import { formatTimeWithTimezone } from '../../widgets/dateFormatters';

export interface CateringDay {
  /** "YYYY-MM-DD" at the office. */
  date: string;
  timezone: string;
  /** Earliest first. */
  meals: CateringMeal[];
}

export function groupMealsByDay(meals: readonly CateringMeal[]): CateringDay[] {
  const days = new Map<string, CateringDay>();
  for (const meal of sortPure(meals, byMealTime)) {
    const timezone = meal.timezone.time_zone;
    const date = formatTimeWithTimezone(meal.time, timezone, DATE_FORMATS.YYYYMMDD);
    const day = days.get(date) ?? { date, timezone, meals: [] };
    day.meals.push(meal);
    days.set(date, day);
  }
  return [...days.values()].sort((first, second) => byString(first.date, second.date));
}

/**
 * The day's first meal with only one partner for its meal type. With several partners, nobody knows which one has the
 * user's food.
 */
export function findUnambiguousMeal(days: readonly CateringDay[], date: string): CateringMeal | undefined {
  const meals = days.find((day) => day.date === date)?.meals ?? [];
  return meals.find(({ meal_type, vendor }) =>
    meals.every((other) => other.meal_type !== meal_type || other.vendor.id === vendor.id),
  );
}
