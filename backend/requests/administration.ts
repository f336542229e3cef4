/*
 * Answers an office administrator's requests for sample menus, pickup codes, billed transactions
 * and pending meals. Each request is limited to offices that the person administers; most then
 * collect the meals of a range of dates and derive orders or codes from their boxes. Transactions
 * are not stored but computed anew for each request, with today as the border between billed and
 * pending meals.
 */
import type { Call, Route } from '../http/router';
import { notFound, ok, route } from '../http/router';
import type { Account } from '../world/accounts';
import { addDays, datesBetween, isoDate, localDate, now, todayOf } from '../world/clock';
import { boxesOf } from '../world/eaters';
import { companyOf, locations } from '../world/places';
import type { Meal } from '../world/services';
import { findMeal, servicesOn } from '../world/services';
import { billFor, subsidise } from '../world/subsidies';
import type { World } from '../world/world';
import { instant } from './mealServiceAnswers';

/** The offices that the person administers. */
function administered(person: Account): number[] {
  return person.memberships.filter((place) => place.isAdministrator).map((place) => place.locationId);
}

/**
 * Goes through the dates on the outside and the offices within, so the meals keep the order of the
 * dates. transactionsOf relies on this to find the month's first meal.
 */
function ordinaryMeals(world: World, locationIds: number[], dates: string[]): Meal[] {
  return dates
    .flatMap((date) => locationIds.flatMap((id) => servicesOn(world, id, date)))
    .flatMap((service) => service.meals)
    .filter((meal) => meal.productType === 'pantrio' && !meal.isSample);
}

function daysOfMonth(query: URLSearchParams): string[] {
  // Padding turns month "3" of 2026 into "2026-03-01", the form that the date functions and text
  // comparisons need. The zone only serves to find the month's last day.
  const first = `${query.get('year')}-${(query.get('month') ?? '').padStart(2, '0')}-01`;
  return datesBetween(first, isoDate(localDate(first, 'utc').endOf('month')));
}

/** Meals are billed at the end of the day on which they were served; until then they are pending. */
function billedBefore({ world }: Call): string {
  // Today is the first date not yet billed. Dates are compared as text, which works because year,
  // month and day have fixed lengths.
  return todayOf(world.clock);
}

/** The people who ordered in a meal, each with what the company pays of their boxes. */
function ordersOf(world: World, meal: Meal) {
  const boxes = boxesOf(world, meal);
  const { location, mealType } = meal.service;
  // Boxes without an email are dropped here, so they appear in no order and in no amount.
  const eaters = [...new Set(boxes.flatMap((box) => box.userEmail ?? []))];
  return eaters.map((email, index) => {
    const own = boxes.filter((box) => box.userEmail === email);
    const account = world.accounts.find(({ id }) => id === own[0]?.accountId);
    // An eater with an account gets the rule from their own bill for that day and meal type;
    // anyone else gets the company's rule for the meal type.
    const rule = account
      ? billFor(world, account, location.companyId, meal.service.date, mealType).rule
      : companyOf(location.companyId).subsidies[mealType];
    // All boxes of one eater are subsidised together, so the rule sees the whole order and not
    // single boxes.
    const { subsidy, subtotal } = subsidise(
      rule,
      own.map((box) => box.dish.price),
    );
    // The id combines the meal and the eater's place in the list: the second eater of meal 57 gets
    // 5701. Ids stay distinct as long as a meal has no more than 100 eaters. Two boxes of the same
    // dish become one item with quantity 2.
    return {
      transaction_id: meal.id * 100 + index,
      is_guest: account?.memberships.some(({ isGuest }) => isGuest) ?? false,
      user_name: own[0]?.userName ?? '',
      user_email: email,
      user_total: subtotal,
      subsidized_amount: subsidy,
      num_items_ordered: own.length,
      items_ordered: [...new Set(own.map((box) => box.dish))].map((dish) => ({
        quantity: own.filter((box) => box.dish === dish).length,
        name: dish.name,
      })),
    };
  });
}

const mealAnswer = ({ id, partner, service }: Meal) => ({
  id,
  meal_type: service.mealType,
  time: instant(service.time),
  timezone: service.location.timezone,
  vendor: partner.name,
});

/** The last day's meals are still pending. The month's first meal has an adjustment for a box that was billed later. */
function transactionsOf(call: Call) {
  // On the 10th, meals up to the 9th become transactions: those of the 9th are "pending", older
  // ones "delivered". Today's meals are left to the route for pending transactions.
  const billed = monthsMeals(call).filter((meal) => meal.service.date < billedBefore(call));
  const transactions = billed.map((meal) => ({
    transaction_id: meal.id,
    transaction_date: instant(meal.service.time.set({ hour: 23, minute: 59 })),
    amount: ordersOf(call.world, meal).reduce((sum, order) => sum + order.subsidized_amount, 0),
    status: meal.service.date === addDays(billedBefore(call), -1) ? 'pending' : 'delivered',
    quote_type: 'billable',
    meal: mealAnswer(meal),
  }));
  const [first, ...later] = transactions;
  // Without a billed meal there is nothing that an adjustment could be copied from.
  if (!first) return [];
  // Keeps the date, status and meal of the first transaction. Its id is ten times the meal's, so
  // 57 leads to 570.
  const adjustment = {
    ...first,
    transaction_id: first.transaction_id * 10,
    amount: 1250,
    quote_type: 'adjustment',
  };
  // The latest meal comes first, which puts the adjustment just before the month's first meal at
  // the end.
  return [first, adjustment, ...later].toReversed();
}

function monthsMeals(call: Call): Meal[] {
  const location = Number(call.query.get('address_id'));
  // An office that the person doesn't administer gives an empty month, not an error.
  return administered(call.person).includes(location)
    ? ordinaryMeals(call.world, [location], daysOfMonth(call.query))
    : [];
}

export const administrationRoutes: Route[] = [
  route('GET /api/v5/dashboard/sample_menus', ({ world, person }) => {
    const today = isoDate(now(world.clock));
    const samples = datesBetween(today, addDays(today, 14))
      .flatMap((date) => administered(person).flatMap((id) => servicesOn(world, id, date)))
      .flatMap((service) => service.meals)
      .filter((meal) => meal.isSample);
    return ok(
      samples.map(({ id, name, partner, service }) => ({
        id,
        company_id: service.location.companyId,
        location_id: service.location.id,
        meal_type: service.mealType,
        time: instant(service.time),
        timezone: service.location.timezone,
        menu_name: name,
        cp_name: partner.name,
      })),
    );
  }),
  route('GET /api/v4/pantrio/pickup_codes', ({ world, person, query }) => {
    const company = Number(query.get('company_id'));
    // The person may administer offices of several companies, so the company's offices are found
    // first and then intersected with the person's own.
    const offices = locations
      .filter((location) => location.companyId === company)
      .map((location) => location.id);
    const dates = datesBetween(query.get('start_date') ?? '', query.get('end_date') ?? '');
    const meals = ordinaryMeals(
      world,
      administered(person).filter((id) => offices.includes(id)),
      dates,
    );
    // The number after the meal's id counts boxes here, whereas in ordersOf it counts eaters, so
    // equal ids in the two answers don't mean the same thing. A box without a user name is listed
    // without the two user fields.
    const results = meals.flatMap((meal) =>
      boxesOf(world, meal).map((box, index) => ({
        id: meal.id * 100 + index,
        pickup_code: box.code,
        menu_item: box.dish.name,
        eater_name: box.nameOnBox,
        ...(box.userName && { user_name: box.userName, user_email: box.userEmail }),
        location_name: meal.service.location.name,
        meal_type: meal.service.mealType,
        meal_time: instant(meal.service.time),
        timezone: meal.service.location.timezone,
        vendor: { id: meal.partner.id, name: meal.partner.name },
      })),
    );
    return ok({ results });
  }),
  route('GET /api/v4/pantrio/location/transactions', (call) => ok(transactionsOf(call))),
  route('GET /api/v4/pantrio/location/transactions/:id', ({ world, person, params }) => {
    const meal = findMeal(world, Number(params[0]));
    // Someone else's office gets the same answer as an unknown meal, so the reply doesn't tell the
    // two apart.
    if (!meal || !administered(person).includes(meal.service.location.id)) return notFound;
    return ok({ meal: mealAnswer(meal), user_orders: ordersOf(world, meal) });
  }),
  route('GET /api/v4/pantrio/pending_transactions', (call) => {
    // The counterpart of the filter in transactionsOf: with the same border, each meal of the
    // month falls on exactly one side.
    const pending = monthsMeals(call).filter((meal) => meal.service.date >= billedBefore(call));
    const results = pending.map((meal) => {
      const orders = ordersOf(call.world, meal);
      return {
        ...mealAnswer(meal),
        num_items_ordered: orders.reduce((sum, order) => sum + order.num_items_ordered, 0),
        user_orders: orders,
      };
    });
    return ok({ results });
  }),
];
