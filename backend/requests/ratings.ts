/*
 * Serves the calls that read, give, change and withdraw ratings of menus and dishes. Larger
 * answers are built elsewhere; these handlers check the input, find the row and choose the reply.
 * Changes to an existing row first look it up with `ownRow` and answer `notFound` if that gives
 * nothing. Marking a menu as uneaten removes the person's feedback on it, so both kinds of row
 * have to be kept in step.
 */
import type { Route } from '../http/router';
import { created, fields, isRecord, notFound, numbers, ok, route } from '../http/router';
import type { Account } from '../world/accounts';
import { itemFavourite } from '../world/favourites';
import { findMeal } from '../world/services';
import type { ItemFeedback, MealFeedback, World } from '../world/world';
import { nextId } from '../world/world';
import { itemFeedbackAnswer } from './dishAnswers';
import {
  addItemFeedback,
  addMealFeedback,
  changeItemFeedback,
  changeMealFeedback,
  ownRow,
} from './feedbackRows';
import { mealRating, mealsToRate, unratedServices } from './ratingAnswers';
import { teamComments } from './teamComments';

/**
 * `uneaten_meal_id` is a fixed null here and isn't looked up. `mealRating` is where the mark's
 * real id is read.
 */
function mealFeedbackAnswer({ id, meal, is_positive, reasons, comment, liked_curation }: MealFeedback) {
  return { id, meal, is_positive, reasons, comment, liked_curation, uneaten_meal_id: null };
}

/**
 * The favourite isn't part of the feedback row, so it is looked up for each answer. `rest` is
 * spread last, so its fields win over those of the same name from `itemFeedbackAnswer`.
 */
function itemAnswer(world: World, person: Account, row: ItemFeedback) {
  const { menu_item, scheduled_meal, item_ordered } = row;
  const favourite = itemFavourite(world, person, menu_item);
  const rest = { menu_item, scheduled_meal, item_ordered, item_favorite_id: favourite?.id ?? null };
  return { ...itemFeedbackAnswer(row), ...rest };
}

export const ratingRoutes: Route[] = [
  route('GET /api/v5/dashboard/ratings/recent_unrated_meal_services', ({ world, person, query }) =>
    ok(unratedServices(world, person, query.get('use_user_schedule') === 'true')),
  ),
  route('GET /api/v5/dashboard/ratings/get_ratings_for_meals', (call) =>
    ok(mealsToRate(call, call.query).map((meal) => mealRating(call, meal, call.query))),
  ),
  route('GET /api/v5/dashboard/ratings/get_rating_summary', ({ world, person, query }) => {
    const mealIds = numbers(query.get('meal_ids'));
    // Asks only for `accountId`, so it fits menu and dish rows alike.
    const isOwn = (row: { accountId: number }) => row.accountId === person.id;
    // The counts below are of rows, not menus: every matching row counts, not just the last one.
    const meals = world.mealFeedback.filter((row) => isOwn(row) && mealIds.includes(row.meal));
    const items = world.itemFeedback.filter((row) => isOwn(row) && mealIds.includes(row.scheduled_meal));
    const comments = [...meals.map((row) => row.comment), ...items.map((row) => row.user_feedback_comment)];
    // For a menu, null is the neutral face, so the comparisons must be strict; a test for falsy
    // would count neutral as sad. Faces of true, null and null give 1 happy, 2 neutral and 0 sad.
    // Null and empty comments aren't counted.
    return ok({
      sad_ratings_count: meals.filter((row) => row.is_positive === false).length,
      neutral_ratings_count: meals.filter((row) => row.is_positive === null).length,
      happy_ratings_count: meals.filter((row) => row.is_positive === true).length,
      likes_count: items.filter((row) => row.is_positive === true).length,
      dislike_count: items.filter((row) => row.is_positive === false).length,
      comment_count: comments.filter(Boolean).length,
    });
  }),
  route('GET /api/v5/dashboard/ratings/get_team_comments_and_ratings', (call) =>
    ok(teamComments(call, numbers(call.query.get('meal_ids')))),
  ),
  route('POST /api/v5/dashboard/meal_experience_feedback', ({ world, person, body }) => {
    const changes = fields(body);
    const meal = Number(changes['meal']);
    // Checked before adding, so that no feedback is stored for a menu that isn't found.
    if (!findMeal(world, meal)) return notFound;
    return created(mealFeedbackAnswer(addMealFeedback(world, person, meal, changes)));
  }),
  route('PATCH /api/v5/dashboard/meal_experience_feedback/:id', ({ world, person, params, body }) => {
    const row = ownRow(world.mealFeedback, person, params[0]);
    if (!row) return notFound;
    // The row is edited in place, and the reply below is built from the same object.
    changeMealFeedback(world, row, fields(body));
    return ok(mealFeedbackAnswer(row));
  }),
  route('GET /api/v5/dashboard/user_item_feedback', ({ world, person, query }) => {
    const [meal, item] = [Number(query.get('meal')), Number(query.get('menu_item'))];
    const rows = world.itemFeedback.filter(
      (row) => row.accountId === person.id && row.scheduled_meal === meal && row.menu_item === item,
    );
    // Gives the whole history, with the last row of the list first. `toReversed` returns a copy.
    return ok(rows.toReversed().map((row) => itemAnswer(world, person, row)));
  }),
  route('POST /api/v5/dashboard/user_item_feedback', ({ world, person, body }) => {
    const changes = fields(body);
    // Both ids are plain numbers, so the compiler wouldn't notice a swap. `addItemFeedback` takes
    // the dish first, then the menu.
    const [item, meal] = [Number(changes['menu_item']), Number(changes['scheduled_meal'])];
    if (!findMeal(world, meal)) return notFound;
    return created(itemAnswer(world, person, addItemFeedback(world, person, item, meal, changes)));
  }),
  route('PATCH /api/v5/dashboard/user_item_feedback/:id', ({ world, person, params, body }) => {
    const row = ownRow(world.itemFeedback, person, params[0]);
    if (!row) return notFound;
    changeItemFeedback(world, row, fields(body));
    return ok(itemAnswer(world, person, row));
  }),
  route('DELETE /api/v5/dashboard/user_item_feedback/:id', ({ world, person, params }) => {
    const row = ownRow(world.itemFeedback, person, params[0]);
    if (!row) return notFound;
    world.itemFeedback = world.itemFeedback.filter((other) => other !== row);
    return ok();
  }),
  route('POST /api/v5/dashboard/user_item_feedback/like_multiple_items', ({ world, person, body }) => {
    // Here the body itself is the list. Anything else counts as empty and gives an empty answer,
    // and entries that aren't records are skipped.
    const entries: unknown[] = Array.isArray(body) ? body : [];
    const liked = entries.filter(isRecord).map((entry) => {
      const [item, meal] = [Number(entry['menu_item']), Number(entry['meal'])];
      // An existing row is reused, so liking a dish that already has feedback in this menu changes
      // its last row instead of adding another.
      const known = world.itemFeedback.findLast(
        (row) => row.accountId === person.id && row.menu_item === item && row.scheduled_meal === meal,
      );
      // The empty list is passed along so that reasons given with an earlier thumb don't stay
      // beside the new one.
      if (known) changeItemFeedback(world, known, { is_positive: true, reasons: [] });
      return known ?? addItemFeedback(world, person, item, meal, { is_positive: true });
    });
    return ok(liked.map((row) => itemAnswer(world, person, row)));
  }),
  route('POST /api/v5/dashboard/uneaten_meals', ({ world, person, body }) => {
    const meal = Number(fields(body)['meal']);
    if (!findMeal(world, meal)) return notFound;
    const mark = { id: nextId(world), accountId: person.id, meal };
    world.uneaten.push(mark);
    // A row stays if it belongs to someone else or to another menu, so only this person's feedback
    // on this menu goes. Their dish feedback is left alone.
    world.mealFeedback = world.mealFeedback.filter((row) => row.accountId !== person.id || row.meal !== meal);
    return created({ id: mark.id, meal });
  }),
  route('DELETE /api/v5/dashboard/uneaten_meals/:id', ({ world, person, params }) => {
    const mark = ownRow(world.uneaten, person, params[0]);
    if (!mark) return notFound;
    // This doesn't bring back the feedback that the mark removed, so `isSettled` asks for a new
    // face.
    world.uneaten = world.uneaten.filter((other) => other !== mark);
    return ok();
  }),
];
