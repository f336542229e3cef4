/*
 * Turns meal services into the answers that the dashboard reads. The detailed and the weekly
 * answer start from the same service facts and the same meal answer. The detailed one adds the
 * dishes and, for a single service, also its neighbours, score and opinions, while the weekly one
 * adds counts and availability. Delivery status and same-day ordering depend on the world's clock,
 * so the same service can give a different answer later.
 */
import type { DateTime } from 'luxon';

import { pictureAddress } from '../pictures/addresses';
import type { Account } from '../world/accounts';
import { addDays, now } from '../world/clock';
import { isSameDayEnabled, statusAt } from '../world/deadlines';
import type { Partner } from '../world/dishes';
import { mealFavourite } from '../world/favourites';
import { linesOf } from '../world/orders';
import type { Meal, Service } from '../world/services';
import { phaseOf, servicesOn } from '../world/services';
import { availabilityOfMeal } from '../world/stock';
import { billFor } from '../world/subsidies';
import type { World } from '../world/world';
import { dashboardItem } from './dishAnswers';
import { opinionCounts } from './teamComments';

/**
 * The part of a call that the answers need. A whole `Call` fits as well, so routes can pass theirs
 * unchanged.
 */
export interface Asker {
  world: World;
  person: Account;
  origin: string;
}

/** These restaurants are always late, so that this delivery status can be seen, too. */
const latePartners = [26];

/**
 * Milliseconds are left out only when they are zero. A null time stays null.
 */
export function instant(time: DateTime | null): string | null {
  return time && time.toISO({ suppressMilliseconds: true });
}

/**
 * Regular members of this very office may order, guests only with permission, and people without a
 * membership here not at all. Both amounts are null when no rule pays, so that "no subsidy" can be
 * told from a subsidy with 0 left.
 */
export function subsidyAnswer({ world, person }: Pick<Asker, 'world' | 'person'>, service: Service) {
  const bill = billFor(world, person, service.location.companyId, service.date, service.mealType);
  const place = person.memberships.find((membership) => membership.locationId === service.location.id);
  const isPaid = bill.rule.type !== 'none';
  return {
    subsidy_type: bill.rule.type,
    subsidy_pct: bill.rule.percentage,
    can_order_in_meal: place !== undefined && (!place.isGuest || place.mayOrderAsGuest),
    remaining_orderable_amount: isPaid ? bill.remaining : null,
    lowest_level_subsidy_rule_amount: isPaid ? bill.rule.amount : null,
    user_buy_in: bill.rule.buyIn,
  };
}

/**
 * `per_person_oz` is the average weight of a dish times two, whatever the headcount. For an entree
 * of 6 ounces, two sides of 3 and 20 people, the total is 240, and 240 / 20 / 3 * 2 gives 8.
 */
function portioning(meal: Meal, people: number) {
  const ounces = (isEntree: boolean) =>
    meal.dishes.filter((dish) => dish.isEntree === isEntree).reduce((sum, dish) => sum + dish.ounces, 0);
  const [entrees, sides] = [ounces(true) * people, ounces(false) * people];
  return {
    per_person_oz: Math.round(((entrees + sides) / people / Math.max(1, meal.dishes.length)) * 2),
    total_oz: entrees + sides,
    entrees: { total_oz: entrees },
    sides: { total_oz: sides },
    other: { total_oz: 0 },
  };
}

/** The average price in whole dollars. The app shows it unchanged, and "$9.5" would look wrong. */
export function pricePerPerson({ dishes }: Meal): number {
  // Dish prices are in cents: 850 and 1050 average 950, which becomes 10 dollars. `Math.max` makes
  // an empty menu cost 0 instead of dividing by zero.
  const average = dishes.reduce((sum, dish) => sum + dish.price, 0) / Math.max(1, dishes.length);
  return Math.round(average / 100);
}

/**
 * Derived from the id, so a meal has the same headcount in each answer. It lies between 18 and 40,
 * for example 22 for id 50.
 */
export const headcountOf = (meal: Meal) => 18 + (meal.id % 23);

export function vendorAnswer(origin: string, { description, id, name, slug }: Partner) {
  return { id, name, image: pictureAddress(origin, 'partners', slug), description };
}

export function statusOf(world: World, { isSample, partner, service }: Meal): string {
  const isLate = latePartners.includes(partner.id);
  return statusAt(service.time, phaseOf(world, service), isSample, isLate, now(world.clock));
}

export function deadlineAnswers(world: World, { deadlines }: Service) {
  // Same-day ordering is checked against the time now, while last-minute ordering counts as
  // enabled whenever an end is set.
  const takesSameDayOrders = isSameDayEnabled(deadlines, now(world.clock));
  return {
    is_last_minute_ordering_enabled: deadlines.lastMinuteEnd !== null,
    is_sdo_enabled: takesSameDayOrders,
    lock_time: instant(deadlines.lock),
    sdo_lock_time: takesSameDayOrders ? instant(deadlines.sameDayLock) : null,
    last_minute_end_time: instant(deadlines.lastMinuteEnd),
  };
}

function mealAnswer({ world, person, origin }: Asker, meal: Meal) {
  const { service } = meal;
  const people = headcountOf(meal);
  return {
    id: meal.id,
    product_type: meal.productType,
    vendor: vendorAnswer(origin, meal.partner),
    vendor_favorite_id: mealFavourite(world, person, meal.partner.id)?.id ?? null,
    is_sample: meal.isSample,
    meal_name: meal.name,
    target_cuisine_tag: meal.cuisineTag,
    dashboard_status: statusOf(world, meal),
    num_people: people,
    price_per_person: meal.productType === 'refectra' ? pricePerPerson(meal) : null,
    portioning: meal.productType === 'refectra' ? portioning(meal, people) : null,
    ordering_phase: phaseOf(world, service),
    ...deadlineAnswers(world, service),
  };
}

/** The services before and after this one at the same office, up to ten days away. */
function neighbour(world: World, service: Service, step: 1 | -1) {
  // The search starts at 0 days because the same day can have an earlier or later service.
  // Multiplying by `step` lets one comparison serve both directions: for -1, a service four hours
  // earlier gives a positive number. The service itself gives 0 and is skipped. `find` takes the
  // first match, so the day's services have to come in order of time.
  for (let days = 0; days <= 10; days += 1) {
    const services = servicesOn(world, service.location.id, addDays(service.date, days * step));
    const inOrder = step === 1 ? services : services.toReversed();
    const next = inOrder.find((other) => (other.time.toMillis() - service.time.toMillis()) * step > 0);
    if (next) {
      return {
        date: next.date,
        time: next.time.toFormat('HH:mm:ss'),
        location_id: next.location.id,
        meal_type: next.mealType,
      };
    }
  }
  return null;
}

function serviceFacts(asker: Asker, service: Service, isOnSchedule: boolean) {
  return {
    location_id: service.location.id,
    meal_type: service.mealType,
    time: instant(service.time),
    timezone: service.location.timezone,
    meal_service_is_on_user_schedule: isOnSchedule,
    // Buffets cost the user nothing, so they have no subsidy.
    user_subsidy_information: service.meals.some((meal) => meal.productType === 'pantrio')
      ? subsidyAnswer(asker, service)
      : null,
  };
}

export function serviceAnswer(asker: Asker, service: Service, isOnSchedule: boolean, isSingle: boolean) {
  const { world } = asker;
  const scores = service.meals.flatMap((meal) => meal.dishes.map((dish) => dish.score));
  // Spreading `false` adds no keys, so the neighbours, score and opinions are worked out and sent
  // just for a single service.
  return {
    ...serviceFacts(asker, service, isOnSchedule),
    meals: service.meals.map((meal) => ({
      ...mealAnswer(asker, meal),
      items: meal.dishes.map((dish) => dashboardItem(asker, meal, dish)),
    })),
    ...(isSingle && {
      previous_meal_service: neighbour(world, service, -1),
      next_meal_service: neighbour(world, service, 1),
      meal_service_savorix: Math.round(
        scores.reduce((sum, score) => sum + score, 0) / Math.max(1, scores.length),
      ),
      ...opinionCounts(world, service),
    }),
  };
}

export function weeklyServiceAnswer(asker: Asker, service: Service, isOnSchedule: boolean) {
  const { world, person } = asker;
  // `price_per_person` comes after the spread of `mealAnswer` and replaces its null for meals that
  // aren't 'refectra', so the order of the keys matters. `order_count` counts lines, not boxes.
  return {
    ...serviceFacts(asker, service, isOnSchedule),
    meals: service.meals.map((meal) => ({
      ...mealAnswer(asker, meal),
      order_count: linesOf(world, person, meal).length,
      meal_availability: availabilityOfMeal(world, meal),
      entrees_count: meal.dishes.filter((dish) => dish.isEntree).length,
      others_count: meal.dishes.filter((dish) => !dish.isEntree).length,
      headcount: headcountOf(meal),
      price_per_person: pricePerPerson(meal),
    })),
  };
}
