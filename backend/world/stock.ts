import { addDays, mondayOf } from './clock';
import type { Dish } from './dishes';
import type { Meal } from './services';
import { phaseOf } from './services';
import type { World } from './world';

export type Availability =
  | 'available'
  | 'location_available'
  | 'limited'
  | 'sold_out'
  | 'at_location_capacity';

const PLENTY = 40;

/** Always the same number for the same dish of the same meal, and well spread. */
function chance(meal: Meal, dish: Dish): number {
  const mixed = Math.imul(meal.id ^ (dish.id << 7), 2_654_435_761) >>> 0;
  return (mixed >>> 8) % 100;
}

function isLastMinute(world: World, meal: Meal): boolean {
  return phaseOf(world, meal.service) === 'lmo';
}

function stockKey(world: World, meal: Meal, dish: Dish): string {
  return `${meal.id} ${dish.id} ${isLastMinute(world, meal) ? 'last minute' : 'ordinary'}`;
}

/** But for a planned shortage, a menu's first dish never runs short by itself, so that there is always something to order. */
function offered(world: World, meal: Meal, dish: Dish): number {
  const { shortage } = meal.plan;
  if (shortage && meal.service.date === addDays(mondayOf(world.firstDay), 6 + shortage.weekday))
    return shortage.boxes;
  const isFirst = dish === meal.dishes[0];
  const luck = chance(meal, dish);
  if (isLastMinute(world, meal)) return isFirst ? 4 : luck % 8;
  if (isFirst || luck >= 14) return PLENTY;
  return luck < 5 ? 0 : 3;
}

export function boxesLeft(world: World, meal: Meal, dish: Dish): number {
  const stock = offered(world, meal, dish);
  const taken = world.taken.get(stockKey(world, meal, dish)) ?? 0;
  return Math.min(stock, Math.max(0, stock - taken));
}

export function takeBoxes(world: World, meal: Meal, dish: Dish, count: number): void {
  const key = stockKey(world, meal, dish);
  world.taken.set(key, (world.taken.get(key) ?? 0) + count);
}

export function availabilityOf(world: World, meal: Meal, dish: Dish): Availability {
  const left = boxesLeft(world, meal, dish);
  if (left === 0) return chance(meal, dish) === 0 ? 'at_location_capacity' : 'sold_out';
  if (isLastMinute(world, meal)) return 'available';
  return left <= 5 ? 'limited' : 'available';
}
