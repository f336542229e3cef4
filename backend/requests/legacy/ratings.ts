/*
 * Lets the older interface read, add and change a person's ratings: thumbs for dishes and faces
 * for whole meals. Routes that add a rating first check that the meal is visible to the person,
 * and those that change one look for the person's own row. The functions of `feedbackRows` then
 * write to `world`, and `thumbAnswer` or `faceAnswer` shapes the reply. Other routes list what was
 * rated lately and which meals still wait for a rating.
 */
import type { Call, Route } from '../../http/router';
import { created, fields, notFound, ok, refuse, route } from '../../http/router';
import { pictureAddress } from '../../pictures/addresses';
import { companyPersonAt } from '../../world/accounts';
import { dishes } from '../../world/dishes';
import { savorixOf, sharedRatings } from '../../world/opinions';
import type { Meal } from '../../world/services';
import { dishOf, findMeal, isServed } from '../../world/services';
import type { ItemFeedback, MealFeedback } from '../../world/world';
import {
  addItemFeedback,
  addMealFeedback,
  changeItemFeedback,
  changeMealFeedback,
  ownRow,
} from '../feedbackRows';
import type { Asker } from '../mealServiceAnswers';
import { instant } from '../mealServiceAnswers';
import { ownMeals } from '../ratingAnswers';
import { mealsAsked, visibleMeal } from './meals';

/** The newer interface has these ids built in, all but the last. */
const reasons = [
  { id: 13, name: 'Taste' },
  { id: 5, name: 'Food temp' },
  { id: 4, name: 'Not enough food' },
  { id: 8, name: 'Lacks variety' },
  { id: 7, name: 'Lacks dietary options' },
  { id: 2, name: 'Meal was late' },
  { id: 9, name: 'Other (comment required)' },
];

const DAYS_TO_RATE = 7;

/**
 * Picks the fields to send, so the account id, the reasons and the time of change stay out of the
 * answer.
 */
function thumbAnswer({
  id,
  is_positive,
  item_ordered,
  menu_item,
  scheduled_meal,
  user_feedback_comment,
}: ItemFeedback) {
  return { id, menu_item, scheduled_meal, is_positive, item_ordered, user_feedback_comment };
}

/**
 * `user` is the person's id at the office of the meal, not the account id. A comment of null is
 * sent as an empty string.
 */
function faceAnswer({ world, person }: Asker, { comment, id, is_positive, meal, reasons }: MealFeedback) {
  const user = companyPersonAt(person, findMeal(world, meal)?.service.location.id ?? 0);
  return { id, user, is_positive, comment: comment ?? '', reasons };
}

/** The person's ratings between two days in UTC, the latest first. The query has days without leading zeros. */
function recentRows<Row extends ItemFeedback | MealFeedback>({ person, query }: Call, rows: Row[]): Row[] {
  // Puts a zero before each digit that stands alone, so "3-7" becomes "03-07". `Date.parse` reads
  // a date as UTC if it has the full ISO form.
  const day = (name: string) => (query.get(name) ?? '').replace(/\b\d\b/g, '0$&');
  // Adds a day in milliseconds, so that the end day itself is included. A missing date parses to
  // NaN, every comparison with it is false, and the list is empty.
  const [start, end] = [Date.parse(day('start')), Date.parse(day('end')) + 86_400_000];
  // Uses the last change, so an old rating that is edited counts as recent again.
  const time = (row: Row) => Date.parse(row.updatedAt);
  return rows
    .filter((row) => row.accountId === person.id && start <= time(row) && time(row) < end)
    .toSorted((a, b) => time(b) - time(a));
}

export function recentThumbs(call: Call) {
  return recentRows(call, call.world.itemFeedback).flatMap(({ id, is_positive, menu_item, updatedAt }) => {
    const dish = dishes.get(menu_item);
    // Skips dishes that are no longer found and rows without an opinion, which have no thumb to
    // show.
    if (!dish || is_positive === null) return [];
    const image_url = pictureAddress(call.origin, 'dishes', dish.slug);
    return [{ id, is_positive, timestamp: updatedAt, menu_item: { name: dish.name, image_url } }];
  });
}

/** One thumb, a face or the "not tried" mark is enough for the older interface. */
function awaitsRating({ world, person }: Asker, meal: Meal): boolean {
  // The meal must be served and the person's own, with neither a shared rating nor an uneaten mark
  // from them. Adding a face removes that mark, but the rating itself then keeps the meal off the
  // list.
  return (
    isServed(world, meal.service) &&
    ownMeals(world, person, meal.service).includes(meal) &&
    !sharedRatings(world, meal).some(({ accountId }) => accountId === person.id) &&
    !world.uneaten.some((mark) => mark.accountId === person.id && mark.meal === meal.id)
  );
}

export const legacyRatingRoutes: Route[] = [
  route('GET /api/v4/quick_rate_meals', (call) => {
    // The two products arrive as separate lists, so they are sorted again together, the latest
    // first.
    const results = (['pantrio', 'refectra'] as const)
      .flatMap((product) => mealsAsked(call, product, [-DAYS_TO_RATE, 0]))
      .filter((meal) => awaitsRating(call, meal))
      .toSorted((a, b) => b.service.time.toMillis() - a.service.time.toMillis())
      .map(({ id, productType }) => ({ id, pantrio: productType === 'pantrio' }));
    return ok({ results });
  }),
  route('GET /api/v4/user_item_feedback', ({ world, person, query }) => {
    const meal = Number(query.get('meal'));
    const rows = world.itemFeedback.filter(
      (row) => row.accountId === person.id && row.scheduled_meal === meal,
    );
    return ok(rows.map(thumbAnswer));
  }),
  route('POST /api/v4/user_item_feedback', (call) => {
    const changes = fields(call.body);
    // No product is given, so dishes of Pantrio and of catering can both be rated.
    const meal = visibleMeal(call, changes['scheduled_meal']);
    if (!meal) return notFound;
    // The dish is looked up in this meal, so an id from another menu is refused before a row is
    // created.
    const dish = dishOf(meal, Number(changes['menu_item']));
    if (!dish) return refuse(400, { detail: 'This meal has no such dish.' });
    return created(thumbAnswer(addItemFeedback(call.world, call.person, dish.id, meal.id, changes)));
  }),
  route('PATCH /api/v4/user_item_feedback/:id', ({ world, person, params, body }) => {
    const row = ownRow(world.itemFeedback, person, params[0]);
    if (!row) return notFound;
    // Changes the stored row in place, so the answer below already has the new values. Fields that
    // are not sent stay as they are.
    changeItemFeedback(world, row, fields(body));
    return ok(thumbAnswer(row));
  }),
  route('GET /api/v4/location_meal_savorix_score', (call) => {
    const meal = visibleMeal(call, call.query.get('meal'));
    return meal ? ok([savorixOf(call.world, meal)]) : notFound;
  }),
  route('GET /api/v4/meal_experience_reasons', () => ok(reasons)),
  route('GET /api/v4/meal_experience_feedback', (call) => {
    const { world, origin } = call;
    // A rating whose meal is not found is dropped. The score belongs to the meal as a whole and
    // not to this row.
    const rows = recentRows(call, world.mealFeedback).flatMap((row) => {
      const meal = findMeal(world, row.meal);
      if (!meal) return [];
      return {
        id: row.id,
        meal_name: meal.name,
        vendor_name: meal.partner.name,
        image_url: pictureAddress(origin, 'partners', meal.partner.slug),
        time: instant(meal.service.time),
        score: savorixOf(world, meal).score,
      };
    });
    return ok(rows);
  }),
  route('POST /api/v4/meal_experience_feedback', (call) => {
    const { world, person, body } = call;
    const changes = fields(body);
    const meal = visibleMeal(call, changes['meal']);
    if (!meal) return notFound;
    // Checked before the row is added, so a refusal leaves nothing behind. The expected id depends
    // on the office of the meal, so one from another company can fail here.
    if (changes['user'] !== companyPersonAt(person, meal.service.location.id)) {
      return refuse(400, { detail: '"user" must be your id in the company that had this meal.' });
    }
    return created(faceAnswer(call, addMealFeedback(world, person, meal.id, changes)));
  }),
  route('PATCH /api/v4/meal_experience_feedback/:id', (call) => {
    const row = ownRow(call.world.mealFeedback, call.person, call.params[0]);
    if (!row) return notFound;
    changeMealFeedback(call.world, row, fields(call.body));
    return ok(faceAnswer(call, row));
  }),
];
