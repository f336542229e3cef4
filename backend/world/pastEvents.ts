/** Builds past orders and ratings. They skip the checks for new orders, such as deadlines. */

import type { Account } from './accounts';
import type { Meal } from './services';
import { servicesOn } from './services';
import { takeBoxes } from './stock';
import { nextId } from './world';
import type { World } from './world';

/** The menus of that day's lunch from which an account can order. */
export function lunchOn(world: World, locationId: number, date: string): Meal[] {
  // A day without lunch gives an empty list, so callers need no check for a missing service.
  const lunch = servicesOn(world, locationId, date).find((service) => service.mealType === 'Lunch');
  return lunch?.meals.filter((meal) => meal.productType === 'pantrio' && !meal.isSample) ?? [];
}

/**
 * The dish is a position in meal.dishes and not an id, unlike the item of addThumb. A position
 * beyond the menu adds nothing and takes no boxes.
 */
export function addLine(world: World, account: Account, meal: Meal, dish: number, quantity: number): void {
  const chosen = meal.dishes[dish];
  if (!chosen) return;
  takeBoxes(world, meal, chosen, quantity);
  const names = Array<string>(quantity).fill(account.name);
  world.lines.push({
    id: nextId(world),
    accountId: account.id,
    item: chosen.id,
    meal: meal.id,
    quantity,
    names,
  });
}

/**
 * Counts from the service and not from the world's clock, so the rating gets a time that fits its
 * meal.
 */
const ratedAt = (meal: Meal) => meal.service.time.plus({ hours: 2 }).toISO() ?? '';

/**
 * Appends without looking for an earlier face of this account, so a second call for the same meal
 * gives two ratings.
 */
export function addFace(world: World, account: Account, meal: Meal, isPositive: boolean): void {
  world.mealFeedback.push({
    id: nextId(world),
    accountId: account.id,
    meal: meal.id,
    is_positive: isPositive,
    reasons: [],
    comment: null,
    liked_curation: null,
    updatedAt: ratedAt(meal),
  });
}

/**
 * The item must be the dish's id, because sharedRatings passes it on as the rated item.
 */
export function addThumb(
  world: World,
  account: Account,
  meal: Meal,
  item: number,
  isPositive: boolean,
): void {
  world.itemFeedback.push({
    id: nextId(world),
    accountId: account.id,
    menu_item: item,
    scheduled_meal: meal.id,
    is_positive: isPositive,
    item_ordered: meal.productType === 'pantrio',
    reasons: isPositive ? [] : [14],
    user_feedback_comment: null,
    updatedAt: ratedAt(meal),
  });
}
