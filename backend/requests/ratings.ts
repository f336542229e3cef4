import type { Fields, Route } from '../http/router';
import { created, fields, isRecord, notFound, numbers, ok, route, text } from '../http/router';
import type { Account } from '../world/accounts';
import { now } from '../world/clock';
import { itemFavourite } from '../world/favourites';
import { findMeal } from '../world/services';
import type { ItemFeedback, MealFeedback, World } from '../world/world';
import { nextId } from '../world/world';
import { itemFeedbackAnswer } from './dishAnswers';
import { mealRating, mealsToRate, unratedServices } from './ratingAnswers';
import { teamComments } from './teamComments';

function stamp(world: World): string {
  return now(world.clock).toISO() ?? '';
}

function opinion(value: unknown): boolean | null {
  return typeof value === 'boolean' ? value : null;
}

/** Absent keys keep their value, null clears a comment. */
function changeMealFeedback(world: World, row: MealFeedback, changes: Fields): void {
  if ('is_positive' in changes) row.is_positive = opinion(changes['is_positive']);
  if ('reasons' in changes) row.reasons = numbers(changes['reasons']);
  if ('comment' in changes) row.comment = text(changes['comment']) || null;
  if ('liked_curation' in changes) row.liked_curation = opinion(changes['liked_curation']);
  row.updatedAt = stamp(world);
}

function changeItemFeedback(world: World, row: ItemFeedback, changes: Fields): void {
  if ('is_positive' in changes) row.is_positive = opinion(changes['is_positive']);
  if ('item_ordered' in changes) row.item_ordered = changes['item_ordered'] === true;
  if ('user_feedback_comment' in changes) {
    row.user_feedback_comment = text(changes['user_feedback_comment']) || null;
  }
  if ('reasons' in changes) row.reasons = numbers(changes['reasons']);
  if (row.is_positive === false) {
    if (row.reasons.length === 0) row.reasons = world.dislikeReasons;
    world.favourites = world.favourites.filter(
      (favourite) => favourite.accountId !== row.accountId || favourite.menu_item !== row.menu_item,
    );
  }
  row.updatedAt = stamp(world);
}

function addItemFeedback(
  world: World,
  person: Account,
  item: number,
  meal: number,
  rest: Fields,
): ItemFeedback {
  const row: ItemFeedback = {
    id: nextId(world),
    accountId: person.id,
    menu_item: item,
    scheduled_meal: meal,
    is_positive: null,
    item_ordered: false,
    reasons: [],
    user_feedback_comment: null,
    updatedAt: '',
  };
  changeItemFeedback(world, row, rest);
  world.itemFeedback.push(row);
  return row;
}

function mealFeedbackAnswer({ id, meal, is_positive, reasons, comment, liked_curation }: MealFeedback) {
  return { id, meal, is_positive, reasons, comment, liked_curation, uneaten_meal_id: null };
}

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
    const isOwn = (row: { accountId: number }) => row.accountId === person.id;
    const meals = world.mealFeedback.filter((row) => isOwn(row) && mealIds.includes(row.meal));
    const items = world.itemFeedback.filter((row) => isOwn(row) && mealIds.includes(row.scheduled_meal));
    const comments = [...meals.map((row) => row.comment), ...items.map((row) => row.user_feedback_comment)];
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
    if (!findMeal(world, meal)) return notFound;
    const row: MealFeedback = {
      id: nextId(world),
      accountId: person.id,
      meal,
      is_positive: null,
      reasons: [],
      comment: null,
      liked_curation: null,
      updatedAt: '',
    };
    changeMealFeedback(world, row, changes);
    world.mealFeedback.push(row);
    world.uneaten = world.uneaten.filter((mark) => mark.accountId !== person.id || mark.meal !== meal);
    return created(mealFeedbackAnswer(row));
  }),
  route('PATCH /api/v5/dashboard/meal_experience_feedback/:id', ({ world, person, params, body }) => {
    const row = world.mealFeedback.find((own) => own.accountId === person.id && String(own.id) === params[0]);
    if (!row) return notFound;
    changeMealFeedback(world, row, fields(body));
    return ok(mealFeedbackAnswer(row));
  }),
  route('GET /api/v5/dashboard/user_item_feedback', ({ world, person, query }) => {
    const [meal, item] = [Number(query.get('meal')), Number(query.get('menu_item'))];
    const rows = world.itemFeedback.filter(
      (row) => row.accountId === person.id && row.scheduled_meal === meal && row.menu_item === item,
    );
    return ok(rows.toReversed().map((row) => itemAnswer(world, person, row)));
  }),
  route('POST /api/v5/dashboard/user_item_feedback', ({ world, person, body }) => {
    const changes = fields(body);
    const [item, meal] = [Number(changes['menu_item']), Number(changes['scheduled_meal'])];
    if (!findMeal(world, meal)) return notFound;
    return created(itemAnswer(world, person, addItemFeedback(world, person, item, meal, changes)));
  }),
  route('PATCH /api/v5/dashboard/user_item_feedback/:id', ({ world, person, params, body }) => {
    const row = world.itemFeedback.find((own) => own.accountId === person.id && String(own.id) === params[0]);
    if (!row) return notFound;
    changeItemFeedback(world, row, fields(body));
    return ok(itemAnswer(world, person, row));
  }),
  route('DELETE /api/v5/dashboard/user_item_feedback/:id', ({ world, person, params }) => {
    const row = world.itemFeedback.find((own) => own.accountId === person.id && String(own.id) === params[0]);
    if (!row) return notFound;
    world.itemFeedback = world.itemFeedback.filter((other) => other !== row);
    return ok();
  }),
  route('POST /api/v5/dashboard/user_item_feedback/like_multiple_items', ({ world, person, body }) => {
    const entries: unknown[] = Array.isArray(body) ? body : [];
    const liked = entries.filter(isRecord).map((entry) => {
      const [item, meal] = [Number(entry['menu_item']), Number(entry['meal'])];
      const known = world.itemFeedback.findLast(
        (row) => row.accountId === person.id && row.menu_item === item && row.scheduled_meal === meal,
      );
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
    world.mealFeedback = world.mealFeedback.filter((row) => row.accountId !== person.id || row.meal !== meal);
    return created({ id: mark.id, meal });
  }),
  route('DELETE /api/v5/dashboard/uneaten_meals/:id', ({ world, person, params }) => {
    const mark = world.uneaten.find((own) => own.accountId === person.id && String(own.id) === params[0]);
    if (!mark) return notFound;
    world.uneaten = world.uneaten.filter((other) => other !== mark);
    return ok();
  }),
];
