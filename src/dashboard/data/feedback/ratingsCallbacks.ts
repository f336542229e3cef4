import { addAppError } from '@/dashboard/state/appErrorsSlice';
import type { ProductType } from '@/dashboard/state/records';
import { selectCookies } from '@/dashboard/state/user/userSelectors';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { askAfterSaves } from '../savingRequests';
import type { ItemFavoriteArgument } from './favorites';
import type { ItemFeedback, ItemFeedbackPayload } from './feedbackRecords';
import type { ItemFeedbackArgument } from './feedbackReducers';
import type { MealExperienceArgument } from './mealExperience';
import {
  deleteUserItemFeedback,
  getRatingsForMeals,
  getUserItemFeedbackForItem,
  patchMealExperienceFeedback,
  patchUserItemFeedback,
  postLikeMultipleUserItemFeedback,
  postMealExperienceFeedback,
  postUserItemFeedback,
  type DishOfMenu,
  type MealExperienceFeedback,
} from './ratingsApi';

/** The payload functions shared by the operations of the calendar, the meal details page and the quick-rate modal. */

interface Api {
  getState: () => V3State;
}

export const fetchRatingsForMealsCallback = (
  { mealIds }: { mealIds: readonly number[] },
  { getState }: Api,
) => askAfterSaves(() => getRatingsForMeals({ cookies: selectCookies(getState()), mealIds }));

/** By meal: the id of its first rating, while that is being saved. */
const firstFaces = new Map<number, Promise<number | undefined>>();

/**
 * A meal has only one rating. A change made before the first save has returned its id waits for that id, so that no
 * second rating is created.
 */
export async function addMealExperienceFeedbackCallback(
  { comment, isPositive, likedCuration, meal, reasons }: MealExperienceArgument,
  { getState }: Api,
): Promise<MealExperienceFeedback> {
  const cookies = selectCookies(getState());
  const payload = { comment, isPositive, likedCuration, reasons };
  const earlier = firstFaces.get(meal);
  const save = async () => {
    const mealExperienceId = await earlier;
    return mealExperienceId === undefined
      ? postMealExperienceFeedback({ cookies, payload: { ...payload, meal } })
      : patchMealExperienceFeedback({ cookies, mealExperienceId, payload });
  };
  const saving = save();
  const savedId = saving.then(
    ({ id }) => id,
    () => earlier,
  );
  firstFaces.set(meal, savedId);
  try {
    return await saving;
  } finally {
    if (firstFaces.get(meal) === savedId) firstFaces.delete(meal);
  }
}

export type MealExperienceChange = MealExperienceArgument & { mealExperienceId: number };

export const updateMealExperienceFeedbackCallback = (
  { comment, isPositive, likedCuration, mealExperienceId, reasons }: MealExperienceChange,
  { getState, signal }: Api & { signal: AbortSignal },
) =>
  patchMealExperienceFeedback({
    cookies: selectCookies(getState()),
    mealExperienceId,
    payload: { comment, isPositive, likedCuration, reasons },
    signal,
  });

export interface FeedbackToSave extends ItemFeedbackArgument {
  payload: ItemFeedbackPayload;
}

interface SavingApi extends Api {
  dispatch: V3Dispatch;
}

/** A refused thumb raises the error toast here, once, whichever page saved it. */
const reportingFailure = <Answer>(dispatch: V3Dispatch, saving: Promise<Answer>): Promise<Answer> =>
  saving.catch((error: unknown) => {
    void dispatch(addAppError({ error }));
    throw error;
  });

export const addItemFeedbackCallback = ({ payload }: FeedbackToSave, { dispatch, getState }: SavingApi) =>
  reportingFailure(dispatch, postUserItemFeedback({ cookies: selectCookies(getState()), payload }));

export const updateItemFeedbackCallback = (
  { id, payload }: FeedbackToSave & { id: number },
  { dispatch, getState }: SavingApi,
) => reportingFailure(dispatch, patchUserItemFeedback({ cookies: selectCookies(getState()), id, payload }));

export const removeItemFeedbackCallback = (
  { id }: ItemFeedbackArgument & { id: number },
  { dispatch, getState }: SavingApi,
) => reportingFailure(dispatch, deleteUserItemFeedback({ cookies: selectCookies(getState()), id }));

interface LikedItems {
  mealIds: number[];
  payload: DishOfMenu[];
  productType?: ProductType;
}

export const likeMultipleItemsCallback = ({ payload }: LikedItems, { getState }: Api) =>
  postLikeMultipleUserItemFeedback({ cookies: selectCookies(getState()), payload });

/** Reloads the dish's feedback after a new heart. After a removed one there is nothing to load. */
export async function setUserFavoriteStateCallback(
  { itemFavoriteId, mealId, menuItem }: ItemFavoriteArgument,
  { getState }: Api,
): Promise<ItemFeedback | undefined> {
  if (!itemFavoriteId) return undefined;
  const cookies = selectCookies(getState());
  const [feedback] = await askAfterSaves(() => getUserItemFeedbackForItem({ cookies, mealId, menuItem }));
  return feedback;
}
