/*
 * Works out which menus a person can rate and builds the rating answers for them. It only reads
 * the world: orders, feedback rows and the marks for uneaten menus. One path finds past services
 * with something left to rate, grouped by product type; the other picks menus by id or date, and
 * the route then passes each to `mealRating`. Where a person has several rows for the same menu or
 * dish, the last in the list counts.
 */
import { numbers } from '../http/router';
import { pictureAddress } from '../pictures/addresses';
import type { Account } from '../world/accounts';
import { addDays, datesBetween, isoDate, now } from '../world/clock';
import type { Dish } from '../world/dishes';
import { itemFavourite } from '../world/favourites';
import { linesOf } from '../world/orders';
import type { Meal, Service } from '../world/services';
import { findMeal, servicesOn } from '../world/services';
import { dietary } from '../world/tags';
import type { World } from '../world/world';
import { instant } from './mealServiceAnswers';
import type { Asker } from './mealServiceAnswers';
import { scheduled } from './mealServices';

function latestMealFeedback(world: World, person: Account, meal: Meal) {
  return world.mealFeedback.findLast((row) => row.accountId === person.id && row.meal === meal.id);
}

/**
 * Both ids must match, so the same dish in two menus is rated separately.
 */
function latestItemFeedback(world: World, person: Account, meal: Meal, item: number) {
  return world.itemFeedback.findLast(
    (row) => row.accountId === person.id && row.scheduled_meal === meal.id && row.menu_item === item,
  );
}

/**
 * Whether a menu needs no more ratings: the person didn't eat it, or has given a face and a thumb for each ordered
 * dish.
 */
function isSettled(world: World, person: Account, meal: Meal): boolean {
  if (world.uneaten.some((mark) => mark.accountId === person.id && mark.meal === meal.id)) return true;
  // `every` is true for an empty list, so a menu without ordered lines, such as a buffet, needs no
  // thumbs. A feedback row whose `is_positive` is null doesn't count as a thumb.
  const thumbs = linesOf(world, person, meal).every(
    (line) => typeof latestItemFeedback(world, person, meal, line.item)?.is_positive === 'boolean',
  );
  // Here the row's existence counts, not its value, because null is a valid neutral face for a
  // menu.
  return latestMealFeedback(world, person, meal) !== undefined && thumbs;
}

/** Menus that the person can rate: what they ordered, and the buffets at their offices. */
export function ownMeals(world: World, person: Account, service: Service, bySchedule = false): Meal[] {
  // With the schedule, `includes` compares objects, so `scheduled` must return the same service
  // objects as the caller holds. Without it, only regulars count, and only at the office of their
  // first membership.
  const isAtWork = bySchedule
    ? scheduled(world, person, service.date).includes(service)
    : person.habits.includes('regular') && service.location.id === person.memberships[0]?.locationId;
  // Nobody orders from a buffet, so being at work stands in for an order.
  return service.meals.filter((meal) =>
    meal.productType === 'refectra' ? isAtWork : linesOf(world, person, meal).length > 0,
  );
}

/**
 * The services of the last week that still wait for a rating, the latest first. A service's buffets are an entry of
 * their own, after its ordered menus.
 */
export function unratedServices(world: World, person: Account, bySchedule: boolean) {
  const time = now(world.clock);
  const today = isoDate(time);
  // The dates run up to today, so the time filter is needed to drop services that are still to
  // come.
  const services = datesBetween(addDays(today, -7), today)
    .flatMap((date) => person.memberships.flatMap((place) => servicesOn(world, place.locationId, date)))
    .filter((service) => service.time < time)
    .toSorted((a, b) => b.time.toMillis() - a.time.toMillis());
  const entries = services.flatMap((service) =>
    (['pantrio', 'refectra'] as const).flatMap((productType) => {
      // Splitting by product type inside each service gives up to two entries, with `pantrio`
      // first.
      const meals = ownMeals(world, person, service, bySchedule).filter(
        (meal) => meal.productType === productType,
      );
      // This also drops a group with no menus, since `every` is true for an empty list. One
      // unsettled menu keeps the whole group, including the menus already rated.
      if (meals.every((meal) => isSettled(world, person, meal))) return [];
      const facts = {
        meal_ids: meals.map((meal) => meal.id),
        product_type: productType,
        time: instant(service.time),
        timezone: service.location.timezone,
      };
      // flatMap removes one level of nesting, so the outer brackets are needed to leave a key and
      // its facts as a pair. The underscores keep the key from looking like an integer, so the
      // object keeps the order of insertion, latest first.
      return [[`${service.mealType}_${service.date}_${productType}_${service.location.id}`, facts]];
    }),
  );
  // The limit is on entries, not services: a service with both product types uses up two of the
  // five.
  return Object.fromEntries(entries.slice(0, 5));
}

/** The menus with the query's ids, or those of the person's past services between two dates. */
export function mealsToRate(
  { world, person }: Pick<Asker, 'world' | 'person'>,
  query: URLSearchParams,
): Meal[] {
  // Ids win over dates, and the filters below don't apply to them. An id without a menu is
  // skipped.
  if (query.has('meal_ids')) return numbers(query.get('meal_ids')).flatMap((id) => findMeal(world, id) ?? []);
  const time = now(world.clock);
  // The flag is compared with `True`, capital included, while the other flags here expect `true`.
  // With any other value, unordered menus are returned too.
  return datesBetween(query.get('start_date') ?? '', query.get('end_date') ?? '')
    .flatMap((date) => person.memberships.flatMap((place) => servicesOn(world, place.locationId, date)))
    .filter((service) => service.time < time)
    .flatMap((service) =>
      query.get('exclude_unordered_pt_meals') === 'True' ? ownMeals(world, person, service) : service.meals,
    );
}

function dishRating({ world, person, origin }: Asker, meal: Meal, dish: Dish) {
  const feedback = latestItemFeedback(world, person, meal, dish.id);
  // A dish can be on several lines: quantities 1 and 2 give 3. With no lines the sum is 0, which
  // makes `item_ordered` false.
  const orderCount = linesOf(world, person, meal)
    .filter((line) => line.item === dish.id)
    .reduce((count, line) => count + line.quantity, 0);
  // `??` replaces only null and undefined, so a thumb down stays false and isn't turned into null.
  // The dietary tags follow the order of `dietary`, not that of the dish.
  return {
    menu_item: dish.id,
    scheduled_meal: meal.id,
    id: feedback?.id ?? null,
    is_positive: feedback?.is_positive ?? null,
    reasons: feedback?.reasons ?? [],
    user_feedback_comment: feedback?.user_feedback_comment ?? null,
    item_favorite_id: itemFavourite(world, person, dish.id)?.id ?? null,
    order_count: orderCount,
    item_ordered: orderCount > 0,
    name: dish.name,
    image_url: pictureAddress(origin, 'dishes', dish.slug),
    category: dish.isEntree ? 'Entrees' : 'Sides',
    vendor_name: meal.partner.name,
    dietary_tags: dietary.map(({ id }) => id).filter((id) => dish.tags.includes(id)),
    product_type: meal.productType,
  };
}

export function mealRating(asker: Asker, meal: Meal, query: URLSearchParams) {
  const { world, person } = asker;
  const feedback = latestMealFeedback(world, person, meal);
  const mark = world.uneaten.findLast((own) => own.accountId === person.id && own.meal === meal.id);
  const items = meal.dishes.map((dish) => dishRating(asker, meal, dish));
  const hasOrders = items.some((item) => item.item_ordered);
  // On the past list a forgotten menu has no `items` key at all. Otherwise that list shows ordered
  // dishes only, unless there are none: with 2 of 5 dishes ordered it shows 2, with none ordered,
  // as for a buffet, all 5.
  const isPastList = query.get('only_ordered_items') === 'true';
  const { location, mealType, time } = meal.service;
  return {
    meal: meal.id,
    id: feedback?.id ?? null,
    is_positive: feedback?.is_positive ?? null,
    reasons: feedback?.reasons ?? [],
    comment: feedback?.comment ?? null,
    liked_curation: feedback?.liked_curation ?? null,
    uneaten_meal_id: mark?.id ?? null,
    is_pantrio: meal.productType === 'pantrio',
    has_any_orders: hasOrders,
    meal_time: instant(time),
    address_timezone: location.timezone,
    meal_type: mealType,
    delivery_address_id: location.id,
    delivery_address: location.name,
    vendor_name: meal.partner.name,
    cuisine_id: meal.cuisineTag,
    ...(!(isPastList && meal.plan.isForgotten) && {
      items: isPastList && hasOrders ? items.filter((item) => item.item_ordered) : items,
    }),
  };
}
