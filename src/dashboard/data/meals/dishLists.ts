import { isDraft, original } from '@reduxjs/toolkit';

import type { MealService, MenuItem } from '@/dashboard/state/records';

type Items = MealService['items'];

/** Where a page keeps its dishes. */
export interface CalendarDishes {
  mealsServices: Pick<MealService, 'items'>[];
}

export interface MealDetailsDishes {
  mealsServiceDetails: { items: Items; meals: { items: Items }[] } | null;
}

export const getCalendarDishes = ({ mealsServices }: CalendarDishes): MenuItem[][] =>
  mealsServices.flatMap(({ items }) => Object.values(items));

/** The store holds each dish twice: in its meal, and in the list of its product type. */
export const getMealDetailsDishes = ({ mealsServiceDetails: service }: MealDetailsDishes): MenuItem[][] =>
  service ? [service, ...service.meals].flatMap(({ items }) => Object.values(items)) : [];

/**
 * Searches the original dishes and lets Immer draft only those that match. There are hundreds, and only one or two
 * change.
 */
export function changeDishes(
  lists: MenuItem[][],
  isMatch: (dish: MenuItem) => boolean,
  change: (dish: MenuItem) => void,
): void {
  for (const list of lists) {
    const dishes = (isDraft(list) ? original(list) : undefined) ?? list;
    dishes.forEach((dish, index) => {
      const draft = isMatch(dish) && list[index];
      if (draft) change(draft);
    });
  }
}
