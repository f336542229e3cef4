import type { Account } from './accounts';
import { wireWeekday } from './accounts';
import { addDays, datesBetween, todayOf, weekdayOf } from './clock';
import type { Dish } from './dishes';
import { dishes, suits } from './dishes';
import { addLegacyHistory } from './legacyHistory';
import { addFace, addLine, addThumb, lunchOn } from './pastEvents';
import type { Meal } from './services';
import { findMeal, servicesOn } from './services';
import { nextId } from './world';
import type { World } from './world';

function rate(world: World, account: Account, meal: Meal, day: number): void {
  const line = world.lines.findLast((own) => own.accountId === account.id && own.meal === meal.id);
  if (!line) return;
  const isPositive = day % 5 !== 0;
  const buffets = meal.service.meals.filter((other) => other.productType === 'refectra');
  for (const rated of [meal, ...buffets]) addFace(world, account, rated, isPositive);
  addThumb(world, account, meal, line.item, isPositive);
}

/** The dishes that a person swiped in the profile builder. They differ from person to person. */
function addSwipes(world: World, account: Account): void {
  const ratedAt = world.laidOutAt.minus({ days: 35 }).toISO() ?? '';
  account.surveyRatings = [...dishes.values()]
    .filter((dish) => suits(dish, account.restrictionTags))
    .filter((_, index) => (index + account.id) % 7 === 0)
    .map((dish, index) => ({ dishId: dish.id, isPositive: index % 4 !== 3, weight: 1, ratedAt }));
}

/** Adds a rated lunch with a comma in a side's name, because invoices also separate names and quantities by commas. */
function addSideWithComma(world: World, account: Account): void {
  const hasComma = (dish: Dish) =>
    !dish.isEntree && dish.name.includes(',') && suits(dish, account.restrictionTags);
  for (const rating of world.itemFeedback.filter(({ accountId }) => accountId === account.id).toReversed()) {
    const meal = findMeal(world, rating.scheduled_meal);
    const side = meal?.dishes.find(hasComma);
    if (!meal || !side) continue;
    addLine(world, account, meal, meal.dishes.indexOf(side), 2);
    world.itemFeedback.push({ ...rating, id: nextId(world), menu_item: side.id });
    return;
  }
}

/**
 * Orders today's lunch at Canal Place, which is locked. From tomorrow on: lunch at Mill Yard and, on Thursdays, dinner
 * at Harbor Street.
 */
function addPlannedOrders(world: World, account: Account, today: string): void {
  const [locked] = lunchOn(world, 425, today);
  if (locked) addLine(world, account, locked, 0, 1);
  datesBetween(addDays(today, 1), addDays(today, 21)).forEach((date, index) => {
    const menus = lunchOn(world, 418, date);
    const lunch = menus[index % Math.max(1, menus.length)];
    if (lunch) addLine(world, account, lunch, index % 4, 1);
    const dinner = servicesOn(world, 412, date).find((service) => service.mealType === 'Dinner')?.meals[0];
    if (dinner && weekdayOf(date) === 4) addLine(world, account, dinner, index % 4, 3);
  });
}

function officeOn(account: Account, date: string): number | undefined {
  return account.schedule?.work_days.find((day) => day.day_of_week === wireWeekday(date))?.location_id;
}

/**
 * Regulars have ordered lunch on their office days of the last four weeks, and rated all but the last two. The last one
 * includes a side from a second menu. They have also ordered for the second and the fourth office day from now.
 */
export function addHistory(world: World, accounts: Account[] = world.accounts): void {
  const today = todayOf(world.clock);
  for (const account of accounts.filter(({ surveys }) => surveys.length > 0)) addSwipes(world, account);
  for (const account of accounts.filter(({ habits }) => habits.includes('regular'))) {
    const officeDays = (from: string, to: string) =>
      datesBetween(from, to).flatMap((date) => {
        const office = officeOn(account, date);
        return office === undefined ? [] : [{ date, office }];
      });
    const past = officeDays(addDays(today, -28), addDays(today, -1));
    past.forEach(({ date, office }, index) => {
      const meals = lunchOn(world, office, date);
      const meal = meals[(index + account.id) % Math.max(1, meals.length)];
      if (!meal) return;
      addLine(world, account, meal, index % 3, 1);
      if (index < past.length - 2) rate(world, account, meal, index);
      const other = meals.find((menu) => menu !== meal);
      if (other && index === past.length - 1) addLine(world, account, other, other.dishes.length - 1, 1);
    });
    addSideWithComma(world, account);
    const [, second, , fourth] = officeDays(addDays(today, 1), addDays(today, 14));
    for (const [day, boxes] of [
      [second, 2],
      [fourth, 1],
    ] as const) {
      const meal = day && lunchOn(world, day.office, day.date)[0];
      if (meal) addLine(world, account, meal, 0, boxes);
    }
    world.favourites.push({ id: nextId(world), accountId: account.id, vendor: 21, menu_item: null });
    world.favourites.push({ id: nextId(world), accountId: account.id, vendor: null, menu_item: 2101 });
    if (account.memberships.some((place) => place.isAdministrator) && weekdayOf(today) < 6) {
      const dinner = servicesOn(world, 412, today).find((service) => service.mealType === 'Dinner')?.meals[0];
      if (dinner) addLine(world, account, dinner, 0, 1);
    }
  }
  for (const account of accounts.filter(({ habits }) => habits.includes('plans ahead')))
    addPlannedOrders(world, account, today);
  for (const account of accounts.filter(({ usesNewInterface }) => !usesNewInterface))
    addLegacyHistory(world, account);
}
