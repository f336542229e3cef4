/*
 * Decides how many boxes of a dish are left and which label it gets. The stock isn't stored:
 * offered derives it from the plan, the phase and a number fixed for each dish of a meal, and
 * world.taken holds only what orders took away. takeBoxes doesn't check the stock, so callers have
 * to ask boxesLeft first.
 */
import { addDays, mondayOf } from './clock';
import type { Dish } from './dishes';
import type { Meal, Service } from './services';
import { phaseOf } from './services';
import type { World } from './world';

export type Availability =
  | 'available'
  | 'location_available'
  | 'limited'
  | 'sold_out'
  | 'at_location_capacity';

const PLENTY = 40;

/** A pseudo-random number, the same for the same dish of the same meal. */
function chance(meal: Meal, dish: Dish): number {
  const mixed = Math.imul(meal.id ^ (dish.id << 7), 2_654_435_761) >>> 0;
  return (mixed >>> 8) % 100;
}

function isLastMinute(world: World, meal: Meal): boolean {
  return phaseOf(world, meal.service) === 'lmo';
}

/**
 * Ordinary and last-minute boxes are counted apart, so the last-minute stock starts untouched by
 * earlier orders.
 */
function stockKey(world: World, meal: Meal, dish: Dish): string {
  return `${meal.id} ${dish.id} ${isLastMinute(world, meal) ? 'last minute' : 'ordinary'}`;
}

function isInSecondWeekOn(world: World, service: Service, weekday: number): boolean {
  // Weekday 1 is the Monday of the week after the first day's, so 3 means nine days after the
  // first Monday.
  return service.date === addDays(mondayOf(world.firstDay), 6 + weekday);
}

export function capacityOf(world: World, service: Service) {
  const { capacity } = service.plan;
  if (capacity && isInSecondWeekOn(world, service, capacity.reached)) return 'at_location_capacity';
  return capacity && isInSecondWeekOn(world, service, capacity.nearly)
    ? 'location_limited'
    : 'location_available';
}

/** A menu's first dish is always available, except in a planned shortage, so that there is something to order. */
function offered(world: World, meal: Meal, dish: Dish): number {
  const { shortage } = meal.plan;
  // A planned shortage goes before the capacity, so its boxes count even on a day when the office
  // is full.
  if (shortage && isInSecondWeekOn(world, meal.service, shortage.weekday)) return shortage.boxes;
  if (capacityOf(world, meal.service) === 'at_location_capacity') return 0;
  const isFirst = dish === meal.dishes[0];
  const luck = chance(meal, dish);
  if (isLastMinute(world, meal)) return isFirst ? 4 : luck % 8;
  if (isFirst || luck >= 14) return PLENTY;
  // Of the 100 possible numbers, 0 to 4 mean sold out, 5 to 13 leave three boxes and the rest give
  // plenty.
  return luck < 5 ? 0 : 3;
}

export function boxesLeft(world: World, meal: Meal, dish: Dish): number {
  const stock = offered(world, meal, dish);
  const taken = world.taken.get(stockKey(world, meal, dish)) ?? 0;
  // Returned boxes can make the count negative if they were taken in the other phase. The outer
  // limit then keeps a stock of 4 at 4.
  return Math.min(stock, Math.max(0, stock - taken));
}

export function takeBoxes(world: World, meal: Meal, dish: Dish, count: number): void {
  const key = stockKey(world, meal, dish);
  world.taken.set(key, (world.taken.get(key) ?? 0) + count);
}

export function availabilityOf(world: World, meal: Meal, dish: Dish): Availability {
  if (capacityOf(world, meal.service) === 'at_location_capacity') return 'at_location_capacity';
  const left = boxesLeft(world, meal, dish);
  if (left === 0) return chance(meal, dish) === 0 ? 'at_location_capacity' : 'sold_out';
  // Last-minute stocks never exceed 7 without a planned shortage, so the limit below would mark
  // most of them as limited.
  if (isLastMinute(world, meal)) return 'available';
  return left <= 5 ? 'limited' : 'available';
}

export function availabilityOfMeal(world: World, meal: Meal): Availability {
  if (meal.dishes.every((dish) => boxesLeft(world, meal, dish) === 0)) return 'sold_out';
  const plentiful = meal.dishes.filter((dish) => availabilityOf(world, meal, dish) === 'available');
  return plentiful.length <= 2 ? 'limited' : 'available';
}
