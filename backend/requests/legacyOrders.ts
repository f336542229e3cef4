/*
 * Reads and replaces a person's order of one meal as a whole list, on top of functions that save
 * or cancel a single line. A replacement cancels what is no longer wished, then saves what
 * changed, and stops at the first refusal. Since that can leave the work half done, the route
 * copies the order state beforehand and puts it back after a refusal.
 */
import type { Route } from '../http/router';
import { isRecord, notFound, ok, refuse, route } from '../http/router';
import type { Account } from '../world/accounts';
import { codesOfLine } from '../world/eaters';
import { cancelOrder, saveOrder } from '../world/orders';
import type { Refusal } from '../world/orders';
import type { Meal } from '../world/services';
import { findMeal } from '../world/services';
import type { OrderLine, World } from '../world/world';

function ownLines(world: World, person: Account, meal: Meal): OrderLine[] {
  return world.lines.filter((line) => line.accountId === person.id && line.meal === meal.id);
}

function lineAnswer(person: Account, meal: Meal, line: OrderLine) {
  const place = person.memberships.find((membership) => membership.locationId === meal.service.location.id);
  // A box code such as "B12" splits into the letter B and the number 12. Codes and names are
  // matched by position, and a box without a name gets the person's.
  return {
    item_id: line.item,
    meal_id: line.meal,
    names_on_boxes: line.names,
    quantity: line.quantity,
    user_id: place?.companyPersonId ?? null,
    box_display_labels: codesOfLine(meal, line).map((code, box) => ({
      letter_prefix: code.slice(0, 1),
      eater_number: Number(code.slice(1)),
      eater_name: line.names[box] ?? person.name,
      menu_item_id: line.item,
    })),
  };
}

interface Wish {
  item: number;
  quantity: number;
  names: string[];
}

function readWishes(body: unknown): Wish[] {
  const entries: unknown[] = Array.isArray(body) ? body : [];
  return entries.filter(isRecord).map((entry) => ({
    item: Number(entry['item_id']),
    quantity: Number(entry['quantity']),
    names: Array.isArray(entry['names_on_boxes']) ? entry['names_on_boxes'].map(String) : [],
  }));
}

/** Makes the person's order of a meal what the older interface sends: what is missing there is cancelled. */
function replaceOrder(world: World, person: Account, meal: Meal, wishes: Wish[]): Refusal | undefined {
  // `ownLines` builds a new array, so cancelling can take lines out of the world without upsetting
  // this loop.
  for (const line of ownLines(world, person, meal)) {
    const refused = wishes.some((wish) => wish.item === line.item) ? undefined : cancelOrder(world, line);
    if (refused) return refused;
  }
  // Fewer boxes first: they make room under the limit and the subsidy.
  const changes = wishes
    .map((wish) => ({ wish, line: ownLines(world, person, meal).find((line) => line.item === wish.item) }))
    .filter(({ wish, line }) => line?.quantity !== wish.quantity || line.names.join() !== wish.names.join())
    .toSorted(
      (a, b) => a.wish.quantity - (a.line?.quantity ?? 0) - (b.wish.quantity - (b.line?.quantity ?? 0)),
    );
  // The sorting goes by the change in boxes: from 5 to 2 counts as -3 and is saved before a new
  // item with 3 boxes, which counts as +3. Lines with the same quantity and names as before aren't
  // in the list.
  for (const { wish, line } of changes) {
    const outcome = saveOrder(world, person, { ...wish, meal: meal.id }, line);
    if ('status' in outcome) return outcome;
  }
  return undefined;
}

export const legacyOrderRoutes: Route[] = [
  route('GET /api/v4/pantrio/meals/:id/user_orders', ({ world, person, params }) => {
    const meal = findMeal(world, Number(params[0]));
    return meal ? ok(ownLines(world, person, meal).map((line) => lineAnswer(person, meal, line))) : notFound;
  }),
  route('PUT /api/v4/pantrio/meals/:id/user_orders', ({ world, person, params, body }) => {
    const meal = findMeal(world, Number(params[0]));
    if (!meal) return notFound;
    // The deep clone keeps the old lines intact even if a save changes a line object in place.
    const before = { lines: structuredClone(world.lines), taken: new Map(world.taken) };
    const refused = replaceOrder(world, person, meal, readWishes(body));
    if (!refused) return ok(ownLines(world, person, meal).map((line) => lineAnswer(person, meal, line)));
    Object.assign(world, before);
    return refuse(refused.status, refused.body);
  }),
];
