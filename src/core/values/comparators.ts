import { MEAL_TYPE_DISPLAY_ORDERS } from '../enums';
import { toDateObject } from './dates';

export function byString(first: string, second: string): number {
  if (first === second) return 0;
  return first < second ? -1 : 1;
}

export const byStringCaseInsensitive = (first: string, second: string) =>
  byString(first.toLowerCase(), second.toLowerCase());

export const byStringReverse = (first: string, second: string) => byString(second, first);

export const byName = (first: { name: string }, second: { name: string }) =>
  byString(first.name, second.name);

export const byNameCaseInsensitive = (first: { name: string }, second: { name: string }) =>
  byStringCaseInsensitive(first.name, second.name);

export const byText = (first: { text: string }, second: { text: string }) =>
  byString(first.text, second.text);

/** Largest first. */
export const byNumber = (first: number, second: number) => second - first;

/** An invalid date counts as the oldest, to keep the order stable. */
const toTime = (date: string) => toDateObject(date).getTime() || 0;

/** Latest first. */
export const byDateString = (first: string, second: string) => toTime(second) - toTime(first);

/** Earliest first. Instants compare the same in every time zone. */
export const byMealTime = (first: { time: string }, second: { time: string }) =>
  toTime(first.time) - toTime(second.time);

const mealTypeOrder = (mealType: string) => MEAL_TYPE_DISPLAY_ORDERS[mealType] ?? 99;

/** Breakfast, lunch and dinner, then the rest by name. */
export const byMealType = (first: string, second: string) =>
  mealTypeOrder(first) - mealTypeOrder(second) || byString(first, second);

export function sortPure<Item>(
  list: readonly Item[],
  comparator: (first: Item, second: Item) => number,
): Item[] {
  return [...list].sort(comparator);
}
