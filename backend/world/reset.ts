/*
 * Puts one account back to what createAccounts gives it, after handing back the boxes of its
 * orders and dropping its rows from the shared lists, and then adds its history again.
 */
import { createAccounts } from './accounts';
import { addHistory } from './history';
import { dishOf, findMeal } from './services';
import { takeBoxes } from './stock';
import type { World } from './world';

/** Resets one person to the start of the world. Everybody else stays as they are, and so do all sessions. */
export function resetPerson(world: World, email: string): boolean {
  const account = world.accounts.find((candidate) => candidate.email === email);
  const fresh = createAccounts(world.clock).find((candidate) => candidate.email === email);
  if (!account || !fresh) return false;
  // The boxes go back while the order lines are still there, because the lines hold the meal, the
  // dish and the quantity to return.
  for (const line of world.lines.filter((own) => own.accountId === account.id)) {
    const meal = findMeal(world, line.meal);
    const dish = meal && dishOf(meal, line.item);
    if (meal && dish) takeBoxes(world, meal, dish, -line.quantity);
  }
  const isElses = (row: { accountId: number }) => row.accountId !== account.id;
  world.lines = world.lines.filter(isElses);
  world.itemFeedback = world.itemFeedback.filter(isElses);
  world.mealFeedback = world.mealFeedback.filter(isElses);
  world.favourites = world.favourites.filter(isElses);
  world.uneaten = world.uneaten.filter(isElses);
  // Overwriting the account in place keeps other references to the object valid, such as the one
  // in world.accounts.
  Object.assign(account, fresh);
  addHistory(world, [account]);
  return true;
}
