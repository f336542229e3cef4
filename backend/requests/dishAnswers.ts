/*
 * Turns a dish into the pieces of a menu answer: its facts, its prices, its score and the person's
 * own history with it. `dashboardItem` joins the result of `dishFacts` with that of `offerOf`,
 * which gathers price, stock, score and last order. Order lines and feedback rows are read from
 * the shared `world` at each call, so a new rating shows in the next answer.
 */
import { pictureAddress } from '../pictures/addresses';
import { now } from '../world/clock';
import type { Dish } from '../world/dishes';
import { suits } from '../world/dishes';
import { itemFavourite } from '../world/favourites';
import { findMeal } from '../world/services';
import type { Meal } from '../world/services';
import { availabilityOf, boxesLeft } from '../world/stock';
import type { Asker } from './mealServiceAnswers';

/** The part of a full price that is neither tax nor transaction fee. */
export function priceWithFees(price: number): number {
  // Rounds to a whole unit: 1134 gives 1050.
  return Math.round(price / 1.08);
}

/**
 * Adds the feedback rows in `world` to the rating count and percentage that the dish carries. With
 * 200 ratings at 90 and three new rows, two of them likes, that is 182 likes of 203, a score of
 * 90.
 */
export function scoreOf({ world }: Pick<Asker, 'world'>, dish: Dish) {
  // A row without an opinion must not raise the count, or it would pass for a dislike.
  const fresh = world.itemFeedback.filter((row) => row.menu_item === dish.id && row.is_positive !== null);
  const freshLikes = fresh.filter((row) => row.is_positive).length;
  const likes = Math.round((dish.ratings * dish.score) / 100) + freshLikes;
  const count = dish.ratings + fresh.length;
  return {
    score: Math.round((likes / count) * 100),
    ratings_count: count,
    like_count: likes,
    dislike_count: count - likes,
  };
}

export function itemFeedbackAnswer(row: {
  id: number;
  is_positive: boolean | null;
  reasons: number[];
  user_feedback_comment: string | null;
}) {
  const { id, is_positive, reasons, user_feedback_comment } = row;
  return { id, is_positive, reasons, user_feedback_comment };
}

/** When the person last ordered this dish, and how they rated it. */
function lastOrder({ world, person }: Asker, dish: Dish) {
  // Lines whose meal is not found drop out through the empty array, and meals still to come do not
  // count as a last order.
  const last = world.lines
    .filter((line) => line.accountId === person.id && line.item === dish.id)
    .flatMap((line) => findMeal(world, line.meal)?.service ?? [])
    .filter((service) => service.time < now(world.clock))
    .toSorted((a, b) => b.time.toMillis() - a.time.toMillis())[0];
  // New rows are pushed at the end, so the last match is the one added latest, whichever meal it
  // was for.
  const rating = world.itemFeedback.findLast(
    (row) => row.accountId === person.id && row.menu_item === dish.id,
  );
  return { last_order_date: last?.time.toISO() ?? null, last_rating: rating?.is_positive ?? null };
}

export function priceAnswer({ price }: Dish) {
  // Works backwards from the full price: 1134 gives 1050 with fees and a base of 1000.
  const withFees = priceWithFees(price);
  return { base: Math.round(withFees / 1.05), effective: price, price_with_service_fees: withFees };
}

/** The fields of a dish that every menu contains. */
export function dishFacts(origin: string, dish: Dish) {
  return {
    name: dish.name,
    description: dish.description,
    image: pictureAddress(origin, 'dishes', dish.slug),
    tags: dish.tags,
    is_new: dish.isNew,
    is_spicy: dish.isSpicy,
    is_served_at_room_temperature: dish.isServedAtRoomTemperature,
    display_dietary_tags: dish.dietaryTags,
    display_allergen_tags: dish.allergenTags,
  };
}

/** The additional fields of a dish in a menu that can be ordered. */
export function offerOf(asker: Asker, meal: Meal, dish: Dish) {
  return {
    price: priceAnswer(dish),
    item_availability: availabilityOf(asker.world, meal, dish),
    last_minute_quantity_available: boxesLeft(asker.world, meal, dish),
    total_ounces: dish.ounces,
    savorix: scoreOf(asker, dish),
    ...lastOrder(asker, dish),
  };
}

export function dashboardItem(asker: Asker, meal: Meal, dish: Dish) {
  const { world, person, origin } = asker;
  // Limited to this meal, whereas `last_rating` in the offer may come from another one.
  const feedback = world.itemFeedback.findLast(
    (row) => row.accountId === person.id && row.menu_item === dish.id && row.scheduled_meal === meal.id,
  );
  const offer = offerOf(asker, meal, dish);
  // The id joins meal and position: the third dish of meal 42 gets 4202. The dish must be in
  // `meal.dishes`, because `indexOf` would otherwise give -1. The recommendation adds 0.0 to 0.9
  // that stays the same for a person and dish: dish 3 and person 5 give 26 % 10, so 0.6.
  return {
    id: meal.id * 100 + meal.dishes.indexOf(dish),
    menu_item_id: dish.id,
    ...dishFacts(origin, dish),
    ...offer,
    item_favorite_id: itemFavourite(world, person, dish.id)?.id ?? null,
    recommendation_score: dish.score + ((dish.id * 7 + person.id) % 10) / 10,
    portion_tier: dish.ounces >= 15 ? 'HEAVY' : dish.ounces <= 10 ? 'LIGHT' : 'STANDARD',
    user_item_feedback: feedback ? itemFeedbackAnswer(feedback) : null,
    meets_user_dietary_restrictions: suits(dish, person.restrictionTags),
    meets_user_portioning_tier: dish.ounces < 16,
    is_sdo: meal.service.plan.ordering === 'same day' || meal.service.plan.ordering === 'reopens',
    is_sdo_with_limits: dish.hasSameDayLimits,
    is_liked: offer.last_rating,
  };
}
