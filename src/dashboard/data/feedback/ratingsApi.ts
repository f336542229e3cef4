import {
  build_url,
  get,
  patch,
  post,
  readAnswer,
  remove,
  throw_resp_error,
  type RequestOptions,
} from '@/core/http/http';
import { createOnce } from '@/core/http/lostAnswers';
import { camel_to_snake, snakeToCamel } from '@/core/values/keyCase';
import type { RatingMealService } from '@/dashboard/state/records';
import { trackSave } from '../savingRequests';
import type { ItemFeedback, ItemFeedbackPayload, MealFeedback } from './feedbackRecords';
import { formatRatingMealServices, formatUnratedMealServices } from './ratingsFormatters';

/** A face with its reasons and comment. Missing fields aren't sent, so the backend keeps their values. */
export type MealExperiencePayload = Pick<
  MealFeedback,
  'comment' | 'isPositive' | 'likedCuration' | 'reasons'
>;

export type MealExperienceFeedback = MealExperiencePayload & {
  id: number;
  meal: number;
  uneatenMealId?: number | null;
};

export interface RatingsSummary {
  sadRatingsCount: number;
  neutralRatingsCount: number;
  happyRatingsCount: number;
  likesCount: number;
  dislikeCount: number;
  commentCount: number;
}

export interface DishOfMenu {
  meal: number;
  menuItem: number;
}

const path = (end: string) => build_url(`/api/v5/dashboard/${end}`);

export async function getRecentUnratedMealServices({
  cookies,
  useUserSchedule = false,
}: RequestOptions & { useUserSchedule?: boolean }): Promise<RatingMealService[]> {
  const url = path(`ratings/recent_unrated_meal_services?use_user_schedule=${useUserSchedule}`);
  const response = await get(url, { cookies });
  return formatUnratedMealServices(
    await readAnswer(response, 'get recent unrated meal services api call failed'),
  );
}

export async function getRatingsForMeals({
  cookies,
  mealIds,
}: RequestOptions & { mealIds: readonly number[] }): Promise<MealFeedback[]> {
  const response = await get(path(`ratings/get_ratings_for_meals?meal_ids=${mealIds.join(',')}`), {
    cookies,
  });
  const context = `get ratings for meals api call failed with meal_ids ${mealIds.join(', ')}`;
  return formatRatingMealServices(snakeToCamel(await readAnswer(response, context)));
}

export async function getRatingsSummary({
  cookies,
  mealIds = [],
}: RequestOptions & { mealIds?: readonly number[] }): Promise<RatingsSummary> {
  const response = await get(path(`ratings/get_rating_summary?meal_ids=${mealIds.join(',')}`), { cookies });
  return snakeToCamel(await readAnswer(response, 'get ratings summary api call failed'));
}

/** A meal has only one rating, so a lost answer must not lead to a second one. */
export const postMealExperienceFeedback = ({
  cookies,
  payload,
}: RequestOptions & { payload: MealExperiencePayload & { meal: number } }): Promise<MealExperienceFeedback> =>
  createOnce<MealExperienceFeedback>({
    key: `face ${payload.meal}`,
    create: async () => {
      const response = await trackSave(
        post(path('meal_experience_feedback'), camel_to_snake(payload), { cookies }),
      );
      return snakeToCamel(await readAnswer(response, 'create meal experience feedback api call failed'));
    },
    find: async () => {
      const [rating] = await getRatingsForMeals({ cookies, mealIds: [payload.meal] });
      return rating?.id ? { ...rating, id: rating.id } : null;
    },
    change: ({ id }) => {
      const { meal: _, ...changes } = payload;
      return patchMealExperienceFeedback({ cookies, mealExperienceId: id, payload: changes });
    },
  });

export async function patchMealExperienceFeedback({
  cookies,
  mealExperienceId,
  payload,
  signal,
}: RequestOptions & {
  mealExperienceId: number;
  payload: MealExperiencePayload;
  signal?: AbortSignal;
}): Promise<MealExperienceFeedback> {
  const url = path(`meal_experience_feedback/${mealExperienceId}`);
  const response = await trackSave(patch(url, camel_to_snake(payload), { cookies }, signal));
  return snakeToCamel(await readAnswer(response, 'update meal experience feedback api call failed'));
}

/** A dish has only one thumb in each meal, so a lost answer must not lead to a second one. */
export const postUserItemFeedback = ({
  cookies,
  mealId,
  menuItem,
  payload,
}: RequestOptions & {
  mealId: number;
  menuItem: number;
  payload: ItemFeedbackPayload;
}): Promise<ItemFeedback> =>
  createOnce<ItemFeedback>({
    key: `thumb ${mealId} ${menuItem}`,
    create: async () => {
      const response = await trackSave(
        post(path('user_item_feedback'), camel_to_snake(payload), { cookies }),
      );
      return snakeToCamel(await readAnswer(response, 'post user item feedback api call failed'));
    },
    find: async () => (await getUserItemFeedbackForItem({ cookies, mealId, menuItem }))[0],
    change: ({ id }) =>
      patchUserItemFeedback({
        cookies,
        id: Number(id),
        payload: { reasons: [], userFeedbackComment: null, ...payload, id },
      }),
  });

export async function getUserItemFeedbackForItem({
  cookies,
  mealId,
  menuItem,
}: RequestOptions & { mealId: number; menuItem: number }): Promise<ItemFeedback[]> {
  const response = await get(path(`user_item_feedback?meal=${mealId}&menu_item=${menuItem}`), { cookies });
  return snakeToCamel(await readAnswer(response, 'get user item feedback api call failed'));
}

export async function patchUserItemFeedback({
  cookies,
  id,
  payload,
}: RequestOptions & { id: number; payload: ItemFeedbackPayload }): Promise<ItemFeedback> {
  const body = payload.userFeedbackComment === '' ? { ...payload, userFeedbackComment: null } : payload;
  const response = await trackSave(
    patch(path(`user_item_feedback/${id}`), camel_to_snake(body), { cookies }),
  );
  return snakeToCamel(await readAnswer(response, 'patch user item feedback api call failed'));
}

export async function deleteUserItemFeedback({
  cookies,
  id,
}: RequestOptions & { id: number }): Promise<{ id: number }> {
  const response = await trackSave(remove(path(`user_item_feedback/${id}`), { cookies }));
  if (!response.ok) await throw_resp_error(response, 'delete user item feedback api call failed');
  return { id };
}

/** Likes several dishes. A dish that has a thumb keeps the record, and only its value changes. */
export async function postLikeMultipleUserItemFeedback({
  cookies,
  payload,
}: RequestOptions & { payload: readonly DishOfMenu[] }): Promise<ItemFeedback[]> {
  const url = path('user_item_feedback/like_multiple_items');
  const response = await trackSave(post(url, camel_to_snake(payload), { cookies }));
  return snakeToCamel(await readAnswer(response, 'post like multiple user item feedback api call failed'));
}

/** Marks a menu as one that the user didn't try. */
export async function postUneatenMeal({
  cookies,
  payload,
}: RequestOptions & { payload: { meal: number } }): Promise<{ id: number; meal: number }> {
  const response = await trackSave(post(path('uneaten_meals'), camel_to_snake(payload), { cookies }));
  return snakeToCamel(await readAnswer(response, 'post uneaten meal api call failed'));
}

export async function removeUneatenMeal({
  cookies,
  uneatenMealId,
}: RequestOptions & { uneatenMealId: number }): Promise<{ uneatenMealId: number }> {
  const response = await trackSave(remove(path(`uneaten_meals/${uneatenMealId}`), { cookies }));
  if (!response.ok) await throw_resp_error(response, 'delete uneaten meal api call failed');
  return { uneatenMealId };
}
