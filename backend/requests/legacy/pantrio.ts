/*
 * Answers the older interface's requests for Pantrio menus: a list, a single meal and the ids of
 * meals eaten lately. `mealAnswer` puts a meal together from the shared meal facts, the deadlines,
 * the stock and the person's orders, and `dishAnswer` does so for each dish. The status needs a
 * step of its own, `legacyStatus`, which translates the newer states by phase and time.
 */
import type { Route } from '../../http/router';
import { notFound, ok, route } from '../../http/router';
import { now } from '../../world/clock';
import type { Dish } from '../../world/dishes';
import { boxesIn, linesOf } from '../../world/orders';
import type { Meal } from '../../world/services';
import { isServed, phaseOf } from '../../world/services';
import { availabilityOfMeal, capacityOf } from '../../world/stock';
import type { World } from '../../world/world';
import { dishFacts, offerOf } from '../dishAnswers';
import type { Asker } from '../mealServiceAnswers';
import { deadlineAnswers, statusOf, subsidyAnswer } from '../mealServiceAnswers';
import { mealFacts, mealsAsked, neighboursOf, priorFeedback, visibleMeal } from './meals';

/**
 * Both spans are defaults, and `start` or `end` in the query replaces its side.
 */
const UPCOMING_DAYS = 7;
const RECENT_DAYS = 14;

/** The older interface has its own delivery states for the time before the meal leaves the kitchen. */
function legacyStatus(world: World, meal: Meal): string {
  // The copy is marked as no sample, so that a sample menu gets its status in the same way as a
  // real one.
  const status = statusOf(world, { ...meal, isSample: false });
  const phase = phaseOf(world, meal.service);
  // The order of the checks matters. Delivered and late meals keep their status even in the "lmo"
  // phase, and the lines below can then assume neither.
  if (status === 'Delivered' || status === 'Running Late') return status;
  if (phase !== 'locked') return phase === 'lmo' ? 'Last Min Ordering' : 'Place Order';
  if (status !== 'Being Prepped') return 'In Transit';
  // Reached by locked meals still being prepared. For a meal at 12:00 the state is "Locked" until
  // 10:00 and "Order Prep" after that.
  return meal.service.time.minus({ hours: 2 }) < now(world.clock) ? 'Order Prep' : 'Locked';
}

function locksSoon(world: World, { service }: Meal): boolean {
  // In hours with fractions. Exactly 0 or 24 hours left does not count as soon, nor does a lock in
  // the past.
  const hoursLeft = (service.deadlines.lock.toMillis() - now(world.clock).toMillis()) / 3_600_000;
  return hoursLeft > 0 && hoursLeft < 24;
}

function dishAnswer(asker: Asker, meal: Meal, dish: Dish) {
  const { world, person, origin } = asker;
  // Relies on meal ids growing with their dates. `order_count` is the number of these lines, so
  // three boxes in one line count once.
  const earlier = world.lines.filter(
    (line) => line.accountId === person.id && line.item === dish.id && line.meal < meal.id,
  );
  return {
    id: dish.id,
    ...dishFacts(origin, dish),
    ...offerOf(asker, meal, dish),
    order_count: earlier.length,
    prior_feedback: priorFeedback(asker, meal, dish),
  };
}

function mealAnswer(asker: Asker, meal: Meal) {
  const { world, person } = asker;
  const { service } = meal;
  // The catered meal of the same service, if there is one. Its id is sent just for a hybrid plan.
  const buffet = service.meals.find(({ productType }) => productType === 'refectra');
  // `ordered_items` concerns this menu, while `user_has_order_in_meal_service` looks at the other
  // menus of the service and leaves this one out.
  return {
    ...mealFacts(asker, meal),
    ...deadlineAnswers(world, service),
    ...neighboursOf(world, meal),
    timezone: service.location.timezone,
    status: legacyStatus(world, meal),
    is_sample: meal.isSample,
    locks_soon: locksSoon(world, meal),
    ordered_items: boxesIn(linesOf(world, person, meal)),
    total_items: meal.dishes.length,
    meal_availability: availabilityOfMeal(world, meal),
    meal_service_availability: capacityOf(world, service),
    user_subsidy_information: subsidyAnswer(asker, service),
    user_has_order_in_meal_service: service.meals.some(
      (other) => other !== meal && linesOf(world, person, other).length > 0,
    ),
    hybrid_order_id: meal.plan.isHybrid && buffet ? buffet.id : null,
    items: meal.dishes.map((dish) => dishAnswer(asker, meal, dish)),
  };
}

export const pantrioRoutes: Route[] = [
  route('GET /api/v4/pantrio/meals', (call) => {
    const { world, query } = call;
    // Keeps a served meal as long as its service is in the "lmo" phase. The filter applies if the
    // query has `upcoming` at all, whatever its value.
    const isAhead = ({ service }: Meal) => !isServed(world, service) || phaseOf(world, service) === 'lmo';
    const meals = mealsAsked(call, 'pantrio', [0, UPCOMING_DAYS]);
    return ok((query.has('upcoming') ? meals.filter(isAhead) : meals).map((meal) => mealAnswer(call, meal)));
  }),
  route('GET /api/v4/pantrio/meals/:id', (call) => {
    const meal = visibleMeal(call, call.params[0], 'pantrio');
    return meal ? ok(mealAnswer(call, meal)) : notFound;
  }),
  route('GET /api/v4/pantrio/recent_meals', (call) => {
    const { world, person } = call;
    // The span ends today, so meals of today that are not yet served have to be removed.
    const eaten = mealsAsked(call, 'pantrio', [-RECENT_DAYS, 0]).filter(
      (meal) => isServed(world, meal.service) && linesOf(world, person, meal).length > 0,
    );
    // Oldest first: the application opens at the last one.
    return ok({ results: { recent_meals: eaten.map(({ id }) => id) } });
  }),
];
