import type { Dish } from './dishes';
import { companyOf } from './places';
import type { Meal } from './services';
import { dishOf } from './services';
import type { World } from './world';

export interface Box {
  code: string;
  dish: Dish;
  nameOnBox: string;
  accountId: number | null;
  lineId: number | null;
  userName: string | null;
  userEmail: string | null;
}

const colleagues = [
  'Hannah Weiss',
  'Luis Prado',
  'Amara Nwosu',
  'Jonas Keller',
  'Wen Li',
  'Sofia Rossi',
  'Kofi Asante',
  'Elena Brandt',
  'Tom Ashby',
  'Yuki Mori',
];

const letters = 'BCDFGHKLMNPRSTVW';

function codeOf(meal: Meal, number: number): string {
  return `${letters[meal.id % letters.length]}${String((number % 99) + 1).padStart(2, '0')}`;
}

/** A code belongs to one box of an order line for as long as the line exists. */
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
  const domain = companyOf(meal.service.location.companyId).emailDomains[0] ?? '';
  const others = Array.from({ length: 4 + (meal.id % 4) }, (_, position) => {
    const name = colleagues[(meal.id + position) % colleagues.length] ?? '';
    const email = `${name.split(' ')[0]?.toLowerCase()}@${domain}`;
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
