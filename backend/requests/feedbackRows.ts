/*
 * Creates and changes the rows in which people rate meals and single dishes. The `add` functions
 * build a row with neutral defaults, send the request's fields through the matching `change`
 * function and then store the row in `world`. Both ways therefore treat fields alike and end with
 * a new `updatedAt`. Rating also touches other shared state: a disliked dish leaves the
 * favourites, and a rated meal loses its uneaten mark.
 */
import type { Fields } from '../http/router';
import { numbers, text } from '../http/router';
import type { Account } from '../world/accounts';
import { now } from '../world/clock';
import type { ItemFeedback, MealFeedback, World } from '../world/world';
import { nextId } from '../world/world';

function stamp(world: World): string {
  return now(world.clock).toISO() ?? '';
}

/**
 * Anything but a real boolean, such as the string "true", becomes null, which means no opinion.
 */
function opinion(value: unknown): boolean | null {
  return typeof value === 'boolean' ? value : null;
}

/** Absent keys keep their value, null clears a comment. */
export function changeMealFeedback(world: World, row: MealFeedback, changes: Fields): void {
  if ('is_positive' in changes) row.is_positive = opinion(changes['is_positive']);
  if ('reasons' in changes) row.reasons = numbers(changes['reasons']);
  if ('comment' in changes) row.comment = text(changes['comment']) || null;
  if ('liked_curation' in changes) row.liked_curation = opinion(changes['liked_curation']);
  row.updatedAt = stamp(world);
}

export function changeItemFeedback(world: World, row: ItemFeedback, changes: Fields): void {
  if ('is_positive' in changes) row.is_positive = opinion(changes['is_positive']);
  if ('item_ordered' in changes) row.item_ordered = changes['item_ordered'] === true;
  if ('user_feedback_comment' in changes) {
    row.user_feedback_comment = text(changes['user_feedback_comment']) || null;
  }
  if ('reasons' in changes) row.reasons = numbers(changes['reasons']);
  // Checks the row after the changes, not the request. Reasons must be set before this, or the
  // defaults would be replaced or missed. A later change of the comment alone also passes here
  // while the row is still a dislike.
  if (row.is_positive === false) {
    if (row.reasons.length === 0) row.reasons = world.dislikeReasons;
    world.favourites = world.favourites.filter(
      (favourite) => favourite.accountId !== row.accountId || favourite.menu_item !== row.menu_item,
    );
  }
  row.updatedAt = stamp(world);
}

export function addItemFeedback(
  world: World,
  person: Account,
  item: number,
  meal: number,
  rest: Fields,
): ItemFeedback {
  const row: ItemFeedback = {
    id: nextId(world),
    accountId: person.id,
    menu_item: item,
    scheduled_meal: meal,
    is_positive: null,
    item_ordered: false,
    reasons: [],
    user_feedback_comment: null,
    updatedAt: '',
  };
  // The row is filled before it is stored, so the empty `updatedAt` does not reach the list.
  changeItemFeedback(world, row, rest);
  world.itemFeedback.push(row);
  return row;
}

export function addMealFeedback(world: World, person: Account, meal: number, changes: Fields): MealFeedback {
  const row: MealFeedback = {
    id: nextId(world),
    accountId: person.id,
    meal,
    is_positive: null,
    reasons: [],
    comment: null,
    liked_curation: null,
    updatedAt: '',
  };
  changeMealFeedback(world, row, changes);
  world.mealFeedback.push(row);
  // Drops just this person's mark for this meal, since a rating replaces it.
  world.uneaten = world.uneaten.filter((mark) => mark.accountId !== person.id || mark.meal !== meal);
  return row;
}

/**
 * A row of somebody else gives the same undefined as an id that does not exist. The id is compared
 * as text, so "07" does not find row 7.
 */
export function ownRow<Row extends { id: number; accountId: number }>(
  rows: Row[],
  person: Account,
  id: string | undefined,
): Row | undefined {
  return rows.find((row) => row.accountId === person.id && String(row.id) === id);
}
