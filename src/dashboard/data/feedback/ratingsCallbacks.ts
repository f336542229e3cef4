/*
 * Turns the argument of each feedback operation into a call of the ratings API, with the cookies
 * taken from the state. The two reads go through `askAfterSaves`, while the writes call the API
 * directly. The thumbs of a single dish also pass through `reportingFailure`, which raises the
 * error and then rejects again, so the operation still ends as refused. The other operations raise
 * no error here and simply pass their rejection on.
 */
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
} from './ratingsApi';

/** The payload functions shared by the operations of the calendar, the meal details page and the quick-rate modal. */

interface Api {
  getState: () => V3State;
}

/**
 * The cookies are read inside the function given to `askAfterSaves`, so they come from the state
 * at the moment the request is made.
 */
export const fetchRatingsForMealsCallback = (
  { mealIds }: { mealIds: readonly number[] },
  { getState }: Api,
) => askAfterSaves(() => getRatingsForMeals({ cookies: selectCookies(getState()), mealIds }));

export const addMealExperienceFeedbackCallback = (
  { comment, isPositive, likedCuration, meal, reasons }: MealExperienceArgument,
  { getState }: Api,
) =>
  postMealExperienceFeedback({
    cookies: selectCookies(getState()),
    payload: { comment, isPositive, likedCuration, meal, reasons },
  });

export type MealExperienceChange = MealExperienceArgument & { mealExperienceId: number };

/**
 * The payload has no `meal`, unlike the one for a creation: `mealExperienceId` names the record.
 * The signal is handed on so that aborting the operation reaches the request.
 */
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
  /**
   * Optional in `ItemFeedbackArgument`, but required here because a creation or an update has
   * nothing to send without it.
   */
  payload: ItemFeedbackPayload;
}

interface SavingApi extends Api {
  dispatch: V3Dispatch;
}

/** A refused thumb raises the error toast here, once, whichever page saved it. */
const reportingFailure = <Answer>(dispatch: V3Dispatch, saving: Promise<Answer>): Promise<Answer> =>
  saving.catch((error: unknown) => {
    // The dispatch isn't awaited, so the rejection below doesn't wait for the toast.
    void dispatch(addAppError({ error }));
    // Without this the promise would resolve to undefined, and a refused save would count as
    // fulfilled.
    throw error;
  });

export const addItemFeedbackCallback = (
  { mealId, menuItem, payload }: FeedbackToSave,
  { dispatch, getState }: SavingApi,
) =>
  reportingFailure(
    dispatch,
    postUserItemFeedback({ cookies: selectCookies(getState()), mealId, menuItem, payload }),
  );

/**
 * The intersection narrows `id`, which may be null or missing in the base argument, to a number: a
 * patch needs a record to change.
 */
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

/**
 * Only `payload` goes into the request. A failure raises no toast at this point.
 */
export const likeMultipleItemsCallback = ({ payload }: LikedItems, { getState }: Api) =>
  postLikeMultipleUserItemFeedback({ cookies: selectCookies(getState()), payload });

/** Reloads the dish's feedback after a new heart. After a removed one there is nothing to load. */
export async function setUserFavoriteStateCallback(
  { itemFavoriteId, mealId, menuItem }: ItemFavoriteArgument,
  { getState }: Api,
): Promise<ItemFeedback | undefined> {
  if (!itemFavoriteId) return undefined;
  const cookies = selectCookies(getState());
  // Only the first entry counts. An empty list gives undefined, which the return type allows.
  const [feedback] = await askAfterSaves(() => getUserItemFeedbackForItem({ cookies, mealId, menuItem }));
  return feedback;
}
