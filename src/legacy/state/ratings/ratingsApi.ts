/*
 * Loads, creates and changes a user's dish ratings over HTTP with that user's cookies. The load
 * returns the ratings by dish, which lets the caller decide between creating and changing. Both
 * kinds of save pass their answer through the same check, so they resolve only to a rating with an
 * id. No state is kept here, so the order of saves is up to the caller.
 */
import { build_query, build_url, get, patch, post, readAnswer } from '@/core/http/http';
import { lostAnswer } from '@/core/http/lostAnswers';
import type { LegacyUser } from '../app/user';
import type { ItemFeedback, RatedDish, UserFeedback } from './ratingRecords';

const PATH = '/api/v4/user_item_feedback';

interface Session {
  user: Pick<LegacyUser, 'cookies'>;
}

export interface RatingRequest extends RatedDish {
  user_feedback: UserFeedback;
  /** Undefined if the screen doesn't know it. */
  item_ordered?: boolean;
}

/** The user's ratings of a meal by dish. Of two for the same dish, the later one counts. */
export async function get_current_session_ratings({
  meal_id,
  user,
}: Session & { meal_id: number }): Promise<Record<number, ItemFeedback>> {
  const url = build_url(PATH + build_query({ current_user: 1, meal: meal_id }));
  const response = await get(url, { cookies: user.cookies });
  const rows = await readAnswer<ItemFeedback[]>(response, 'get_current_session_ratings GET request');
  // A dish without a rating has no key, so looking it up gives undefined.
  return Object.fromEntries(rows.map((row) => [row.menu_item, row]));
}

/** An answer without the rating's id doesn't prove that the rating was saved. */
async function readSavedRating(response: Response, context: string): Promise<ItemFeedback> {
  const row = await readAnswer<ItemFeedback | null>(response, context);
  // Catches a null answer as well as a row without an id. The caller then treats the save as
  // unconfirmed and not as refused.
  if (!row?.id) throw lostAnswer();
  return row;
}

export async function post_item_rating({
  item_id,
  meal_id,
  user_feedback,
  item_ordered,
  user,
}: Session & RatingRequest) {
  const body = { menu_item: item_id, scheduled_meal: meal_id, item_ordered, ...user_feedback };
  const response = await post(build_url(PATH), body, { cookies: user.cookies });
  return readSavedRating(response, 'post_item_rating POST request');
}

export async function patch_item_rating({
  product,
  item_id,
  meal_id,
  user_feedback,
  rating_id,
  user,
}: Session & RatingRequest & { rating_id: number }) {
  // For a Pantrio dish this is false, and spreading false adds nothing, so the body holds only the
  // changed fields.
  const ids = product === 'catering' && { id: rating_id, menu_item: item_id, scheduled_meal: meal_id };
  const body = { ...ids, ...user_feedback };
  const response = await patch(build_url(`${PATH}/${rating_id}`), body, { cookies: user.cookies });
  return readSavedRating(response, 'patch_item_rating PATCH request');
}
