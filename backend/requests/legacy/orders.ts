/*
 * Reads and replaces a person's Pantrio orders for the older interface. A PUT sends the complete
 * order of a meal: `readWishes` parses it, and `replaceOrder` turns it into cancellations and
 * saves on the shared `world`. The route copies the order state beforehand and puts it back on a
 * refusal, so an order changes completely or not at all. The last route tells for each day and
 * meal type whether the person has ordered.
 */
import type { Route } from '../../http/router';
import { isRecord, notFound, ok, refuse, route } from '../../http/router';
import type { Account } from '../../world/accounts';
import { companyPersonAt } from '../../world/accounts';
import { datesBetween } from '../../world/clock';
import { codesOfLine } from '../../world/eaters';
import { cancelOrder, linesOf, saveOrder } from '../../world/orders';
import type { Refusal } from '../../world/orders';
import type { Meal } from '../../world/services';
import { findMeal, servicesOn } from '../../world/services';
import type { OrderLine, World } from '../../world/world';
import { mealsAsked } from './meals';

/**
 * Each box code is split into its first character and a number, so "B12" gives "B" and 12. Names
 * belong to boxes by position, and a box without one gets the person's name.
 */
function lineAnswer(person: Account, meal: Meal, line: OrderLine) {
  return {
    item_id: line.item,
    meal_id: line.meal,
    names_on_boxes: line.names,
    quantity: line.quantity,
    user_id: companyPersonAt(person, meal.service.location.id),
    box_display_labels: codesOfLine(meal, line).map((code, box) => ({
      letter_prefix: code.slice(0, 1),
      eater_number: Number(code.slice(1)),
      eater_name: line.names[box] ?? person.name,
      menu_item_id: line.item,
    })),
  };
}

const orderAnswer = (world: World, person: Account, meal: Meal) =>
  linesOf(world, person, meal).map((line) => lineAnswer(person, meal, line));

interface Wish {
  item: number;
  quantity: number;
  names: string[];
}

/**
 * A body that is not an array gives no wishes, which cancels the whole order. Entries that are not
 * objects are skipped, and a missing item or quantity becomes NaN.
 */
function readWishes(body: unknown): Wish[] {
  const entries: unknown[] = Array.isArray(body) ? body : [];
  return entries.filter(isRecord).map((entry) => ({
    item: Number(entry['item_id']),
    quantity: Number(entry['quantity']),
    names: Array.isArray(entry['names_on_boxes']) ? entry['names_on_boxes'].map(String) : [],
  }));
}

/**
 * Replaces the person's order of a meal with what the older interface sends. Dishes that are missing there are
 * cancelled.
 */
function replaceOrder(world: World, person: Account, meal: Meal, wishes: Wish[]): Refusal | undefined {
  // Stops at the first refusal and leaves earlier cancellations in place, so the caller has to
  // restore the state.
  for (const line of linesOf(world, person, meal)) {
    const refused = wishes.some((wish) => wish.item === line.item) ? undefined : cancelOrder(world, line);
    if (refused) return refused;
  }
  // Reduce quantities first, because that leaves more room under the limit and the subsidy.
  const changes = wishes
    .map((wish) => ({ wish, line: linesOf(world, person, meal).find((line) => line.item === wish.item) }))
    .filter(({ wish, line }) => line?.quantity !== wish.quantity || line.names.join() !== wish.names.join())
    .toSorted(
      (a, b) => a.wish.quantity - (a.line?.quantity ?? 0) - (b.wish.quantity - (b.line?.quantity ?? 0)),
    );
  // Sorted by difference: going from 5 boxes to 2 (-3) comes before a new dish with 1 box (+1).
  // Lines with the same quantity and names are not in the list. A dish not yet ordered has no
  // `line`.
  for (const { wish, line } of changes) {
    const outcome = saveOrder(world, person, { ...wish, meal: meal.id }, line);
    // A `status` marks the outcome as a refusal. The saves before it stay until the caller undoes
    // them.
    if ('status' in outcome) return outcome;
  }
  return undefined;
}

export const legacyOrderRoutes: Route[] = [
  route('GET /api/v4/pantrio/meals/:id/user_orders', ({ world, person, params }) => {
    const meal = findMeal(world, Number(params[0]));
    return meal ? ok(orderAnswer(world, person, meal)) : notFound;
  }),
  route('PUT /api/v4/pantrio/meals/:id/user_orders', ({ world, person, params, body }) => {
    const meal = findMeal(world, Number(params[0]));
    if (!meal) return notFound;
    // Must be taken before the first change. The lines are cloned deeply, so that a change inside
    // a line cannot reach the copy.
    const before = { lines: structuredClone(world.lines), taken: new Map(world.taken) };
    const refused = replaceOrder(world, person, meal, readWishes(body));
    if (!refused) return ok(orderAnswer(world, person, meal));
    // Puts back both parts together, because the lines and `taken` have to match.
    Object.assign(world, before);
    return refuse(refused.status, refused.body);
  }),
  route('GET /api/v4/pantrio/user_orders', (call) =>
    ok(mealsAsked(call, 'pantrio').flatMap((meal) => orderAnswer(call.world, call.person, meal))),
  ),
  route('GET /api/v5/company_meal_service_user_has_ordered', ({ world, person, query }) => {
    // Without a `company_id` the comparison is with null, so no office matches and the answer is
    // empty.
    const offices = person.memberships.filter(
      ({ companyId }) => String(companyId) === query.get('company_id'),
    );
    const days = datesBetween(query.get('start_date') ?? '', query.get('end_date') ?? '').flatMap((date) => {
      const meals = offices
        .flatMap(({ locationId }) => servicesOn(world, locationId, date))
        .flatMap((service) => service.meals)
        .filter(({ productType }) => productType === 'pantrio');
      // One flag for each meal type, even if several menus or offices share it. An order in one of
      // them is enough.
      const flags = [...new Set(meals.map(({ service }) => service.mealType))].map((mealType) => ({
        meal_type: mealType,
        has_order: meals.some(
          (meal) => meal.service.mealType === mealType && linesOf(world, person, meal).length > 0,
        ),
      }));
      // The outer array is for `flatMap`, which removes one level and leaves the pair for
      // `fromEntries`. Days without a Pantrio menu get no key.
      return flags.length > 0 ? [[date, flags]] : [];
    });
    return ok(Object.fromEntries(days));
  }),
];
