/*
 * Lays out the services of an office for a date from the meal plan and keeps them in
 * world.services, so that a meal stays the same object as long as that entry exists. Requests go
 * through servicesOn, which picks the plans that hold on the date and has layOut add the time, the
 * deadlines and the menus. A meal's id is enough to find it again, because findMeal reads the date
 * and the office from its digits. The phase isn't kept with a service, but worked out from its
 * deadlines and the clock at each call.
 */
import type { DateTime } from 'luxon';

import { addDays, datesBetween, localDate, mondayOf, now, todayOf, weekdayOf } from './clock';
import type { Deadlines, Phase } from './deadlines';
import { deadlinesOf, eveningTimeFor, lunchtimeFor, phaseAt } from './deadlines';
import type { Dish, Partner } from './dishes';
import { partnerOf } from './dishes';
import type { MenuPlan, ServicePlan } from './mealPlan';
import { mealPlan } from './mealPlan';
import type { Location, MealType } from './places';
import { locations } from './places';
import { cuisines, tagNamed } from './tags';
import type { World } from './world';

export interface Meal {
  id: number;
  service: Service;
  partner: Partner;
  plan: MenuPlan;
  name: string;
  cuisineTag: number;
  productType: 'pantrio' | 'refectra';
  isSample: boolean;
  dishes: Dish[];
}

export interface Service {
  location: Location;
  date: string;
  mealType: MealType;
  time: DateTime;
  deadlines: Deadlines;
  plan: ServicePlan;
  meals: Meal[];
}

/**
 * The position in this list is part of each meal's id, so a new order would change the ids.
 */
export const mealTypes: MealType[] = ['Breakfast', 'Lunch', 'Dinner', 'Happy Hour'];

const DAY = 86_400_000;
const FIRST_DAY = Date.UTC(2024, 0, 1);

/** The id contains the days since 2024, and in the last four digits the location, the meal type and the menu. */
function mealId(date: string, locationIndex: number, mealType: MealType, menu: number): number {
  // The third day of 2024, the location at position 2, dinner and the first menu give 2 * 10,000 +
  // 2000 + 200 + 1 = 22201. A location at position 10 would run into the digits of the day.
  const day = Math.round((Date.parse(date) - FIRST_DAY) / DAY);
  return day * 10_000 + locationIndex * 1000 + mealTypes.indexOf(mealType) * 100 + menu + 1;
}

/** The partner's first dish is always there, the others take turns. */
function pick(dishes: Dish[], count: number, day: number): Dish[] {
  const [first, ...others] = dishes;
  if (!first || count >= dishes.length) return dishes;
  // With five dishes A to E, a count of 3 and day 6, the start is 6 % 4 = 2, so the others turn to
  // D, E, B, C and the menu is A, D, E.
  const start = day % others.length;
  return [first, ...others.slice(start), ...others.slice(0, start)].slice(0, count);
}

function hasService(world: World, plan: ServicePlan, date: string): boolean {
  const today = todayOf(world.clock);
  // Services exist from four weeks before this week's Monday to the Sunday at the end of the third
  // week after this one. The dates compare as text, which works because the year comes first.
  if (date < addDays(mondayOf(today), -28) || date > addDays(mondayOf(today), 27)) return false;
  const isFirstDay = date === world.firstDay;
  if (weekdayOf(date) < 6)
    return plan.weekdays.includes(weekdayOf(date)) || (isFirstDay && plan.locationId === 412);
  const isFirstSaturday = date === addDays(mondayOf(world.firstDay), 5);
  if (plan.mealType === 'Lunch') return isFirstDay || isFirstSaturday;
  return isFirstDay && plan.ordering === 'leftovers';
}

function servingTime(world: World, plan: ServicePlan, location: Location, date: string): DateTime {
  const [hour = 0, minute = 0] = plan.at.split(':').map(Number);
  const usual = localDate(date, location.timezone).set({ hour, minute });
  if (plan.mealType === 'Breakfast') return usual;
  if (plan.mealType === 'Lunch') return lunchtimeFor(usual, world.laidOutAt);
  // Later meals shift with the lunch of the same office, so that they keep to its moved time. The
  // recursion ends after one step, because a lunch plan returns above.
  const lunch = mealPlan.find((other) => other.locationId === plan.locationId && other.mealType === 'Lunch');
  return lunch ? eveningTimeFor(usual, servingTime(world, lunch, location, date)) : usual;
}

function layOut(world: World, plan: ServicePlan, location: Location, date: string): Service {
  const time = servingTime(world, plan, location, date);
  const deadlines = deadlinesOf(time, plan.ordering, world.laidOutAt);
  // The service comes first with an empty list, because each meal points back to it. That makes
  // the two circular, so neither can go into JSON as it is.
  const service: Service = { location, date, mealType: plan.mealType, time, deadlines, plan, meals: [] };
  const day = Math.round(Date.parse(date) / DAY);
  // The index counts the menus that are skipped on this weekday too, so a menu has the same last
  // digits in its id on every date.
  plan.menus.forEach((menu, index) => {
    if (menu.weekdays && !menu.weekdays.includes(weekdayOf(date))) return;
    const partner = partnerOf(menu.partnerId);
    service.meals.push({
      id: mealId(date, locations.indexOf(location), plan.mealType, index),
      service,
      partner,
      plan: menu,
      name: menu.name ?? `${partner.name} ${plan.mealType}`,
      cuisineTag: menu.cuisine ? tagNamed(cuisines, menu.cuisine).id : partner.cuisineTag,
      productType: menu.isBuffet ? 'refectra' : 'pantrio',
      isSample: menu.isSample ?? false,
      dishes: [
        ...pick(
          partner.dishes.filter((dish) => dish.isEntree),
          menu.entrees,
          day,
        ),
        ...pick(
          partner.dishes.filter((dish) => !dish.isEntree),
          menu.sides,
          day,
        ),
      ],
    });
  });
  return service;
}

/** The services of one location on one local date, in the order of the day. */
export function servicesOn(world: World, locationId: number, date: string): Service[] {
  const key = `${locationId} ${date}`;
  const known = world.services.get(key);
  if (known) return known;
  const location = locations.find((candidate) => candidate.id === locationId);
  if (!location || Number.isNaN(Date.parse(date))) return [];
  const services = mealPlan
    .filter((plan) => plan.locationId === locationId && hasService(world, plan, date))
    .map((plan) => layOut(world, plan, location, date))
    .sort((a, b) => a.time.toMillis() - b.time.toMillis());
  // Later calls get this same array, so callers mustn't change it. A change to laidOutAt reaches a
  // date only once its entry is gone.
  world.services.set(key, services);
  return services;
}

/** The menus of one location on these dates, the earliest first. */
export function mealsBetween(world: World, locationId: number, first: string, last: string): Meal[] {
  return datesBetween(first, last)
    .flatMap((date) => servicesOn(world, locationId, date))
    .flatMap(({ meals }) => meals);
}

export function findMeal(world: World, id: number): Meal | undefined {
  // The id 22201 gives day 2, which is 2024-01-03, and position 2 in the locations. A position
  // without a location falls back to the id 0, which no location has, so the result is undefined.
  const date = new Date(FIRST_DAY + Math.floor(id / 10_000) * DAY).toJSON()?.slice(0, 10) ?? '';
  const location = locations[Math.floor((id % 10_000) / 1000)];
  return servicesOn(world, location?.id ?? 0, date)
    .flatMap((service) => service.meals)
    .find((meal) => meal.id === id);
}

export function dishOf(meal: Meal, id: number): Dish | undefined {
  return meal.dishes.find((dish) => dish.id === id);
}

export function phaseOf(world: World, service: Service): Phase {
  return phaseAt(service.deadlines, now(world.clock));
}

export function isServed(world: World, { time }: Service): boolean {
  return time <= now(world.clock);
}
