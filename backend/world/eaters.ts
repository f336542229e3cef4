/*
 * Works out who gets which box of a meal. Real order lines come first, then invented colleagues,
 * then spare boxes if the menu has a last-minute phase. Names, dishes and codes of the invented
 * boxes are calculated from ids and positions and not stored, so repeated calls agree as long as
 * the world's data stays the same.
 */
import type { Dish } from './dishes';
import type { Location } from './places';
import { companyOf, locations } from './places';
import type { Meal } from './services';
import { dishOf } from './services';
import type { World } from './world';

/**
 * Boxes without an order line have neither account nor line id; spare ones lack the user's name
 * and email too.
 */
export interface Box {
  code: string;
  dish: Dish;
  nameOnBox: string;
  accountId: number | null;
  lineId: number | null;
  userName: string | null;
  userEmail: string | null;
}

const firstNames =
  `Hannah Luis Amara Jonas Wen Sofia Kofi Elena Tom Yuki Clara Idris Marta Owen Leila Pavel Ruth Diego Anika
  Callum Zara Henrik Imani Victor Nadia Emil Bridget`.split(/\s+/);
const lastNames =
  `Weiss Prado Nwosu Keller Li Rossi Asante Brandt Ashby Mori Duval Farouk Kowalski Pryce Rahimi Novotny
  Abbott Serrano Desai Fraser Malik Solberg Carter Almeida Haas Tanaka Doyle Varga Osei`.split(/\s+/);

/**
 * Also the distance between the seats of neighbouring menus: the second menu starts at seat 9, so
 * no two menus of a service share a seat.
 */
const MOST_PER_MENU = 9;

/** Makes up a colleague. Each office has its own. */
export function colleagueAt(location: Location, seat: number) {
  const domain = companyOf(location.companyId).emailDomains[0] ?? '';
  const first = firstNames[seat % firstNames.length];
  // The lists have 27 and 29 names, so a full name returns only after 783 seats. The location must
  // be the very object from the list, because indexOf compares by identity.
  const last = lastNames[(seat + locations.indexOf(location) * 5) % lastNames.length];
  return { email: `${first}.${last}@${domain}`.toLowerCase(), name: `${first} ${last}` };
}

/** The colleagues who order this menu. Those at the same meal service choose different menus. */
function colleaguesAt(world: World, { id, plan, service }: Meal) {
  if (plan.isPassedOver && service.date === world.firstDay) return [];
  const menu = service.plan.menus.indexOf(plan);
  // Gives seven to nine colleagues, depending on the meal's id.
  return Array.from({ length: MOST_PER_MENU - (id % 3) }, (_, position) =>
    colleagueAt(service.location, menu * MOST_PER_MENU + position),
  );
}

const letters = 'BCDFGHKLMNPRSTVW';

/**
 * The number wraps within 01 to 99: 0 gives 01, and 99 gives 01 again.
 */
function codeOf(meal: Meal, number: number): string {
  return `${letters[meal.id % letters.length]}${String((number % 99) + 1).padStart(2, '0')}`;
}

/** The codes stay the same as long as the order line exists. */
export function codesOfLine(meal: Meal, line: { id: number; quantity: number }): string[] {
  return Array.from({ length: line.quantity }, (_, box) => codeOf(meal, 20 + line.id * 7 + box));
}

/** Every box of a meal: the orders of the world's people, those of colleagues, and spare ones for late orders. */
export function boxesOf(world: World, meal: Meal): Box[] {
  const dishAt = (position: number) => meal.dishes[position % meal.dishes.length];
  const ordered = world.lines
    .filter((line) => line.meal === meal.id)
    .flatMap((line) => {
      const account = world.accounts.find((candidate) => candidate.id === line.accountId);
      const dish = dishOf(meal, line.item);
      // Lines are left out if their account is gone or the meal doesn't have their dish.
      if (!account || !dish) return [];
      return codesOfLine(meal, line).map((code, box) => ({
        code,
        dish,
        nameOnBox: line.names[box] ?? account.name,
        accountId: account.id,
        lineId: line.id,
        userName: account.name,
        userEmail: account.email,
      }));
    });
  const others = colleaguesAt(world, meal).map(({ email, name }, position) => {
    // Adding the meal's id lets colleagues at different meals start at different dishes.
    const dish = dishAt(meal.id + position);
    const person = { accountId: null, lineId: null, userName: name, userEmail: email };
    return dish ? [{ code: codeOf(meal, position), dish, nameOnBox: name, ...person }] : [];
  });
  const spare = Array.from({ length: meal.service.deadlines.lastMinuteEnd ? 2 : 0 }, (_, position) => {
    const dish = dishAt(position);
    const nobody = { accountId: null, lineId: null, userName: null, userEmail: null };
    return dish
      ? [{ code: codeOf(meal, 12 + position), dish, nameOnBox: 'Last Minute Order', ...nobody }]
      : [];
  });
  return [...ordered, ...others.flat(), ...spare.flat()];
}
