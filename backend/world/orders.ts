/*
 * Places, changes and cancels orders, keeping the stock of boxes in step with the order lines. A
 * request passes through a chain of checks, each of which returns a refusal with an HTTP status
 * and body, or undefined to let it pass. Only after the last check are boxes taken and the line
 * written, so a refused order leaves no trace. Cancelling goes the other way: it checks the
 * deadline, gives the boxes back and drops the line.
 */
import type { Account } from './accounts';
import { now } from './clock';
import type { Dish } from './dishes';
import { companyOf } from './places';
import type { Meal } from './services';
import { dishOf, findMeal, phaseOf } from './services';
import { boxesLeft, takeBoxes } from './stock';
import { billFor, linesOn, pricesOf, subsidise } from './subsidies';
import { nextId } from './world';
import type { OrderLine, World } from './world';

export interface Refusal {
  status: number;
  body: Record<string, unknown>;
}

export interface OrderRequest {
  item: number;
  meal: number;
  quantity: number;
  names: string[];
}

/**
 * Lines whose meal can no longer be found are left out, and so is a service that starts at this
 * very moment.
 */
export function upcomingLines(world: World, account: Account): OrderLine[] {
  const time = now(world.clock);
  return world.lines.filter((line) => {
    const service = findMeal(world, line.meal)?.service;
    return line.accountId === account.id && service !== undefined && service.time > time;
  });
}

export function linesOf(world: World, account: Account, meal: Meal): OrderLine[] {
  return world.lines.filter((line) => line.accountId === account.id && line.meal === meal.id);
}

export const boxesIn = (lines: OrderLine[]) => lines.reduce((count, line) => count + line.quantity, 0);

function refusal(message: string): Refusal {
  return { status: 400, body: { message } };
}

/**
 * Used for new, changed and cancelled orders alike, so after the deadline an order can be neither
 * reduced nor withdrawn.
 */
function closedMessage(world: World, meal: Meal): Refusal | undefined {
  if (phaseOf(world, meal.service) !== 'locked') return undefined;
  return refusal(`Orders for ${meal.service.mealType.toLowerCase()} by ${meal.partner.name} are closed.`);
}

/**
 * A person can eat only in one place, so an order of the same meal type at another office on that day is a conflict.
 */
function conflict(world: World, account: Account, meal: Meal): Refusal | undefined {
  const { date, mealType, location } = meal.service;
  // Another menu at the same office is no conflict; limitExceeded deals with that case. With a
  // lunch order at office 412, a lunch at 418 on the same date is refused.
  const other = world.lines
    .filter((line) => line.accountId === account.id)
    .map((line) => findMeal(world, line.meal)?.service)
    .find(
      (service) =>
        service?.date === date && service.mealType === mealType && service.location.id !== location.id,
    );
  if (!other) return undefined;
  const meta = { company: companyOf(other.location.companyId).name, meal_type: mealType };
  return { status: 409, body: { code: 'user_order_conflict', meta } };
}

function limitExceeded(
  world: World,
  account: Account,
  meal: Meal,
  dish: Dish,
  added: number,
): Refusal | undefined {
  const { date, mealType, location } = meal.service;
  const limitType = dish.isEntree ? 'entree' : 'non_entree';
  const limit = companyOf(location.companyId).limits[limitType];
  // Entrees and other dishes have separate limits, so only lines of the same kind as the new dish
  // count. Lines whose meal or dish cannot be found drop out here.
  const counted = linesOn(world, account, location.companyId, date, mealType).flatMap((line) => {
    const orderedMeal = findMeal(world, line.meal);
    const orderedDish = orderedMeal && dishOf(orderedMeal, line.item);
    return orderedMeal && orderedDish?.isEntree === dish.isEntree
      ? [{ line, vendor: orderedMeal.partner.name }]
      : [];
  });
  // The lines already hold the old quantity of an order being changed, so only the added boxes go
  // on top. With a limit of 2 and one box ordered, one more passes and two more are refused.
  if (counted.reduce((sum, { line }) => sum + line.quantity, 0) + added <= limit) return undefined;
  const vendors = [...new Set(counted.map(({ vendor }) => vendor))];
  const meta = {
    limit,
    limit_type: limitType,
    meal_type: mealType,
    meals: vendors.map((vendor) => ({ vendor })),
  };
  return { status: 409, body: { code: 'user_meal_service_order_limit_exceeded', meta } };
}

function unaffordable(
  world: World,
  account: Account,
  meal: Meal,
  dish: Dish,
  added: number,
): Refusal | undefined {
  const { date, mealType, location } = meal.service;
  const bill = billFor(world, account, location.companyId, date, mealType);
  const cost = dish.price * added;
  // Unsubsidized guests are judged by the budget alone and leave before the card check. Reaching
  // the budget exactly is allowed, and a meal type without a budget has no ceiling.
  if (account.guestSubsidy === 'unsubsidized') {
    const budget = companyOf(location.companyId).guestBudgets[mealType];
    return budget !== undefined && bill.subtotal + cost > budget
      ? refusal('This is more than your guest budget for the meal.')
      : undefined;
  }
  if (bill.rule.type === 'full' && cost > bill.remaining) {
    return refusal('This is more than your company pays for the meal.');
  }
  const prices = [...pricesOf(bill.lines), ...Array<number>(added).fill(dish.price)];
  // The order is free if the subsidy grows by the whole cost. If a dish of 12 raises it by 12, no
  // card is needed; if it raises it by 10, the person pays 2 and needs one.
  const isFree = subsidise(bill.rule, prices).subsidy - bill.subsidy === cost;
  return isFree || account.card ? undefined : refusal('Please add a payment card before you order.');
}

/** Every reason to refuse more boxes of a dish, the most important first. */
function refusalOfMore(
  world: World,
  account: Account,
  meal: Meal,
  dish: Dish,
  added: number,
): Refusal | undefined {
  const membership = account.memberships.find(
    (candidate) => candidate.locationId === meal.service.location.id,
  );
  // Stock comes before the administrator's exemption, because nobody can be given boxes that are
  // not there. Administrators skip only the three checks below.
  if (boxesLeft(world, meal, dish) < added)
    return { status: 409, body: { code: 'item_unavailable', meta: {} } };
  if (membership?.isAdministrator) return undefined;
  return (
    conflict(world, account, meal) ??
    limitExceeded(world, account, meal, dish, added) ??
    unaffordable(world, account, meal, dish, added)
  );
}

/** Adds a line or changes the given one. If the order is refused, this changes nothing and returns the reason. */
export function saveOrder(
  world: World,
  account: Account,
  request: OrderRequest,
  line?: OrderLine,
): OrderLine | Refusal {
  const meal = findMeal(world, request.meal);
  const dish = meal && dishOf(meal, request.item);
  const membership = account.memberships.find((place) => place.locationId === meal?.service.location.id);
  if (!meal || !dish || !membership || (membership.isGuest && !membership.mayOrderAsGuest)) {
    return refusal('This dish is not on your menu.');
  }
  if (meal.isSample || meal.productType === 'refectra') return refusal('This menu is not open for orders.');
  if (!Number.isInteger(request.quantity) || request.quantity < 1)
    return refusal('At least one box is needed.');
  // Only the difference counts. Going from 3 boxes to 5 checks and takes 2; going from 5 to 3
  // gives -2, which skips the checks for more boxes and returns 2 to the stock.
  const added = request.quantity - (line?.quantity ?? 0);
  const refused =
    closedMessage(world, meal) ?? (added > 0 ? refusalOfMore(world, account, meal, dish, added) : undefined);
  if (refused) return refused;
  takeBoxes(world, meal, dish, added);
  // There is one name per box: missing names become the account's own, and surplus names are
  // dropped.
  const names = Array.from({ length: request.quantity }, (_, box) => request.names[box] ?? account.name);
  const saved = line ?? {
    id: nextId(world),
    accountId: account.id,
    item: dish.id,
    meal: meal.id,
    quantity: 0,
    names,
  };
  saved.quantity = request.quantity;
  saved.names = names;
  // A given line has been changed in place and must not be added a second time.
  if (!line) world.lines.push(saved);
  return saved;
}

/**
 * Undefined means that the order is cancelled. If the meal has left the world, the line still
 * goes, without a deadline check or a return of boxes.
 */
export function cancelOrder(world: World, line: OrderLine): Refusal | undefined {
  const meal = findMeal(world, line.meal);
  const refused = meal && closedMessage(world, meal);
  if (refused) return refused;
  const dish = meal && dishOf(meal, line.item);
  if (meal && dish) takeBoxes(world, meal, dish, -line.quantity);
  // The line is found by identity, so callers must pass the object from world.lines and not a
  // copy. The array is replaced, so one held from before still contains the line.
  world.lines = world.lines.filter((candidate) => candidate !== line);
  return undefined;
}
