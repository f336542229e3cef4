import type { Account } from './accounts';
import { addDays, mondayOf, todayOf } from './clock';
import { linesOf } from './orders';
import { addFace, addLine, addThumb, lunchOn } from './pastEvents';
import { mealsBetween, servicesOn } from './services';
import { nextId } from './world';
import type { World } from './world';

/**
 * Rates enough that no rating reminder appears, but leaves something to rate: each ordered meal has a face, and each
 * buffet of the first office has a thumb for one dish, but never for the first dish.
 */
function keepUpWithRatings(world: World, account: Account, today: string): void {
  const meals = account.memberships.flatMap(({ locationId }) =>
    mealsBetween(world, locationId, addDays(today, -28), addDays(today, -1)),
  );
  const hasFace = (id: number) =>
    world.mealFeedback.some((row) => row.accountId === account.id && row.meal === id);
  for (const meal of meals) {
    if (linesOf(world, account, meal).length > 0 && !hasFace(meal.id)) addFace(world, account, meal, true);
  }
  meals
    .filter(
      ({ productType, service }) =>
        productType === 'refectra' && service.location.id === account.homeLocationId,
    )
    .forEach((buffet, index) => {
      const dish = buffet.dishes[1 + (index % (buffet.dishes.length - 1))];
      if (account.habits.includes('regular') && dish)
        addThumb(world, account, buffet, dish.id, index % 6 !== 2);
    });
}

/**
 * The company pays three lunches a week. Two of this week's are used, and all three of the last and the next week's.
 */
function takeFreeDays(world: World, account: Account, today: string): void {
  for (const day of [-7, -6, -5, 0, 2, 7, 8, 9]) {
    const date = addDays(mondayOf(today), day);
    const meal = lunchOn(world, account.homeLocationId ?? 0, date)[day + 7];
    const dish = meal?.dishes[0];
    if (!meal || !dish) continue;
    addLine(world, account, meal, 0, 1);
    if (day < 0) addThumb(world, account, meal, dish.id, day !== -6);
  }
}

/**
 * Unusual orders for tests: today breakfast at Mill Yard and lunch from two menus, then six boxes, then a dish that has
 * left the menu.
 */
function orderOddly(world: World, account: Account, today: string): void {
  const breakfast = servicesOn(world, 418, today).find(({ mealType }) => mealType === 'Breakfast')?.meals[0];
  if (breakfast) addLine(world, account, breakfast, 0, 1);
  for (const meal of lunchOn(world, 412, today).slice(0, 2)) addLine(world, account, meal, 0, 1);

  const [next, later] = [1, 2, 3, 4].flatMap((days) => lunchOn(world, 412, addDays(today, days))[0] ?? []);
  if (next) {
    addLine(world, account, next, 0, 4);
    addLine(
      world,
      account,
      next,
      next.dishes.findIndex(({ isEntree }) => !isEntree),
      2,
    );
  }
  const gone = later?.partner.dishes.find((dish) => !later.dishes.includes(dish));
  if (!later || !gone) return;
  addLine(world, account, later, 0, 1);
  world.lines.push({
    id: nextId(world),
    accountId: account.id,
    item: gone.id,
    meal: later.id,
    quantity: 1,
    names: [account.name],
  });
}

/** This person is a guest in the company, with an order for last week's Monday and one for next week's. */
function visitWeekly(world: World, account: Account, today: string): void {
  for (const day of [-7, 7]) {
    const [lunch] = lunchOn(world, account.homeLocationId ?? 0, addDays(mondayOf(today), day));
    if (lunch) addLine(world, account, lunch, 0, 1);
  }
}

/** Adds what only people of the older interface have done. */
export function addLegacyHistory(world: World, account: Account): void {
  const today = todayOf(world.clock);
  if (account.habits.includes('takes free days')) takeFreeDays(world, account, today);
  if (account.habits.includes('orders oddly')) orderOddly(world, account, today);
  if (account.memberships.some((place) => place.isGuest && place.mayOrderAsGuest))
    visitWeekly(world, account, today);
  if (!account.habits.includes('forgets to rate')) keepUpWithRatings(world, account, today);
}
