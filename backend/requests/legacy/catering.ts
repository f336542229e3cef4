/*
 * Answers the older interface's requests for catered meals, as a list or one by one. `mealsAsked`
 * and `visibleMeal` pick the menus that the person may see, and `buffetAnswer` builds the same
 * answer for both routes. It adds status, headcount, price and trays to the facts shared with
 * Pantrio.
 */
import type { Route } from '../../http/router';
import { notFound, ok, route } from '../../http/router';
import { now } from '../../world/clock';
import type { Meal } from '../../world/services';
import { isServed } from '../../world/services';
import type { World } from '../../world/world';
import { dishFacts } from '../dishAnswers';
import type { Asker } from '../mealServiceAnswers';
import { headcountOf, pricePerPerson } from '../mealServiceAnswers';
import { mealFacts, mealsAsked, neighboursOf, priorFeedback, visibleMeal } from './meals';

/** Without dates in the query, the list covers a week before and a week after today. */
const DAYS_AROUND = 7;

function statusOf(world: World, { service }: Meal): string {
  // Comes first, because a served meal is also past its lock and would otherwise read as locked.
  if (isServed(world, service)) return 'Delivered';
  return now(world.clock) < service.deadlines.lock ? 'In progress' : 'Locked';
}

/** Each tray has an id of its own. Ratings use `base_id`, the id of the dish in it. */
function traysOf(asker: Asker, meal: Meal) {
  const trays = meal.dishes.map((dish) => ({ dish, helpings: 12 }));
  const [first] = meal.dishes;
  // The half tray repeats the first dish. For meal 31 with three dishes it gets id 3103 but the
  // `base_id` of tray 3100. At 20 ounces a helping, the full tray holds 240 ounces and the half
  // one 120.
  if (first && meal.plan.hasHalfTray) trays.push({ dish: first, helpings: 6 });
  return trays.map(({ dish, helpings }, position) => ({
    id: meal.id * 100 + position,
    base_id: dish.id,
    ...dishFacts(asker.origin, dish),
    total_oz: dish.ounces * helpings,
    prior_feedback: priorFeedback(asker, meal, dish),
  }));
}

function buffetAnswer(asker: Asker, meal: Meal) {
  return {
    ...mealFacts(asker, meal),
    ...neighboursOf(asker.world, meal),
    name: meal.name,
    timezone: { time_zone: meal.service.location.timezone },
    status: statusOf(asker.world, meal),
    num_people: headcountOf(meal),
    price_per_person: pricePerPerson(meal),
    items: traysOf(asker, meal),
  };
}

export const cateringRoutes: Route[] = [
  route('GET /api/v4/scheduled_meals', (call) =>
    ok(mealsAsked(call, 'refectra', [-DAYS_AROUND, DAYS_AROUND]).map((meal) => buffetAnswer(call, meal))),
  ),
  route('GET /api/v4/scheduled_meals/:id', (call) => {
    // A meal of another office or of Pantrio gives the same answer as an unknown id.
    const meal = visibleMeal(call, call.params[0], 'refectra');
    return meal ? ok(buffetAnswer(call, meal)) : notFound;
  }),
];
