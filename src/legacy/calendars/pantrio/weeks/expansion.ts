/**
 * Which weeks and days of the calendar are expanded at first. The keys have the format "YYYY-MM-DD", which sorts by
 * date.
 */

import { groupBy } from '@/core/values/collections';
import { DATE_FORMATS, getAllDatesInTheRange } from '@/core/values/dates';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { getDateKey, getStartOfWeek } from '../../../state/pantrio/rules/weeks';

/** Weeks or days without an entry are collapsed. */
type ExpandMap = Partial<Record<string, boolean>>;

const MONDAY = 1;
const MOST_MEALS_OF_AN_OPEN_WEEK = 7;
const MOST_MEALS_OF_AN_OPEN_DAY = 3;

export const getWeekKey = (day: string) => getDateKey(getStartOfWeek(day));

export const getStartOfWeeksInRange = (start: string | null, end: string | null): string[] =>
  start && end
    ? getAllDatesInTheRange({
        startDate: getWeekKey(start),
        endDate: end,
        format: DATE_FORMATS.YYYYMMDD,
        specificDay: MONDAY,
      })
    : [];

export const mapMealsByWeek = (meals: readonly PantrioMeal[]) =>
  groupBy(meals, (meal) => meal.startOfWeekDate);
export const mapMealsByDay = (meals: readonly PantrioMeal[]) => groupBy(meals, (meal) => meal.mealDate);

/** The week of the first meal from today on. */
export const getFirstFutureWeek = (meals: readonly PantrioMeal[], today: string) =>
  meals.find(({ mealDate }) => mealDate >= today)?.startOfWeekDate;

export function getWeekExpandMap(
  meals: readonly PantrioMeal[],
  selectedWeek: string | null,
  today: string,
): ExpandMap {
  const currentWeek = getWeekKey(today);
  const firstFutureWeek = getFirstFutureWeek(meals, today);
  const isOpen = (week: string, count: number) => {
    if (selectedWeek) return week === selectedWeek;
    return week === firstFutureWeek || (week !== currentWeek && count <= MOST_MEALS_OF_AN_OPEN_WEEK);
  };
  return Object.fromEntries(
    Array.from(mapMealsByWeek(meals), ([week, { length }]) => [week, isOpen(week, length)]),
  );
}

interface WeekOfDays {
  meals: readonly PantrioMeal[];
  isCurrentWeek: boolean;
  isNextWeek: boolean;
  selectedDay: string | null;
  today: string;
}

/** A day keeps the state that it has in `before`, unless the user has opened a meal since. */
export function getDaysExpanded(
  { meals, isCurrentWeek, isNextWeek, selectedDay, today }: WeekOfDays,
  before: ExpandMap = {},
): ExpandMap {
  const startsOpen = (day: string, mealsOfDay: PantrioMeal[]) => {
    if (day === today || isNextWeek) return true;
    if (!isCurrentWeek) return mealsOfDay.length <= MOST_MEALS_OF_AN_OPEN_DAY;
    return (
      mealsOfDay.some((meal) => meal.focused) || day > today || meals.length <= MOST_MEALS_OF_AN_OPEN_WEEK
    );
  };
  return Object.fromEntries(
    Array.from(mapMealsByDay(meals), ([day, mealsOfDay]) => [
      day,
      selectedDay ? day >= selectedDay : (before[day] ?? startsOpen(day, mealsOfDay)),
    ]),
  );
}
