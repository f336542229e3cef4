/** Shared by the older interface's requests for Pantrio and for catering. */

import type { Call } from '../../http/router';
import { belongsTo, companyPersonAt } from '../../world/accounts';
import { addDays, todayOf } from '../../world/clock';
import type { Dish } from '../../world/dishes';
import { figuresOf, isFace, isThumb, savorixOf, sharedRatings } from '../../world/opinions';
import type { Meal } from '../../world/services';
import { findMeal, mealsBetween } from '../../world/services';
import type { World } from '../../world/world';
import type { Asker } from '../mealServiceAnswers';
import { instant, vendorAnswer } from '../mealServiceAnswers';

type Product = Meal['productType'];

/**
 * The menus of the query's office, the earliest first. Without dates in the query, `from` and `to` count days from
 * today.
 */
export function mealsAsked({ world, person, query }: Call, product: Product, [from, to] = [0, 0]): Meal[] {
  const office = Number(query.get('address_id') ?? query.get('company_address'));
  if (!belongsTo(person, office)) return [];
  const today = todayOf(world.clock);
  const [start, end] = [query.get('start') ?? addDays(today, from), query.get('end') ?? addDays(today, to)];
  return mealsBetween(world, office, start, end).filter(({ productType }) => productType === product);
}

/** Returns the meal only if it belongs to one of the person's offices. */
export function visibleMeal({ world, person }: Asker, id: unknown, product?: Product): Meal | undefined {
  const meal = findMeal(world, Number(id));
  const isVisible = meal && belongsTo(person, meal.service.location.id);
  return isVisible && (!product || meal.productType === product) ? meal : undefined;
}

/** The same product's menus before and after this one at its office. */
export function neighboursOf(world: World, meal: Meal) {
  const { date, location } = meal.service;
  const menus = mealsBetween(world, location.id, addDays(date, -7), addDays(date, 7)).filter(
    ({ productType }) => productType === meal.productType,
  );
  const position = menus.indexOf(meal);
  return { previous_meal: menus[position - 1]?.id ?? null, next_meal: menus[position + 1]?.id ?? null };
}

/** One entry for each face. The score comes from the same person's thumbs, or from the face if there are none. */
function teamFeedback(world: World, meal: Meal) {
  const ratings = sharedRatings(world, meal);
  const rows = world.mealFeedback.filter((row) => row.meal === meal.id);
  // Faces of people with an account come first, in the order of their rows.
  return ratings.filter(isFace).map((face, position) => {
    const row = rows[position];
    const account = world.accounts.find(({ id }) => id === face.accountId);
    const thumbs = ratings.filter((rating) => isThumb(rating) && rating.username === face.username);
    return {
      id: row?.id ?? meal.id * 100 + position,
      user: (account && companyPersonAt(account, meal.service.location.id)) ?? 6000 + position,
      name: face.username,
      score: figuresOf(thumbs.length > 0 ? thumbs : [face]).score,
      comment: face.comment ?? '',
      is_positive: face.isPositive,
      reasons: row?.reasons ?? [],
    };
  });
}

export function mealFacts({ world, origin }: Asker, meal: Meal) {
  return {
    id: meal.id,
    meal_name: meal.name,
    meal_type: meal.service.mealType,
    time: instant(meal.service.time),
    tags: [meal.cuisineTag],
    vendor: { ...vendorAnswer(origin, meal.partner), tags: [meal.partner.cuisineTag] },
    savorix: savorixOf(world, meal),
    team_feedback: teamFeedback(world, meal),
  };
}

/** The person's rating of the dish in an earlier meal. */
export function priorFeedback({ world, person }: Asker, meal: Meal, dish: Dish) {
  const row = world.itemFeedback.findLast(
    // The ids of meals grow with their dates.
    (own) => own.accountId === person.id && own.menu_item === dish.id && own.scheduled_meal < meal.id,
  );
  return row ? { is_positive: row.is_positive, user_feedback_comment: row.user_feedback_comment } : null;
}
