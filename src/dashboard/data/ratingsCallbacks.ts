import { selectCookies } from '../state/userSelectors';
import type { V3State } from '../state/v3State';
import type { ItemFeedback, ItemFeedbackPayload } from './feedbackRecords';
import type { MealExperienceArgument } from './mealExperience';
import {
  deleteUserItemFeedback,
  getRatingsForMeals,
  getUserItemFeedbackForItem,
  patchMealExperienceFeedback,
  patchUserItemFeedback,
  postMealExperienceFeedback,
  postUserItemFeedback,
} from './ratingsApi';
import { askUntilFresh } from './savingRequests';

/** The bodies of operations that the calendar, the meal details page and the quick-rate modal each have as their own. */

interface Api {
  getState: () => V3State;
}

export const fetchRatingsForMealsCallback = (
  { mealIds }: { mealIds: readonly number[] },
  { getState }: Api,
) => askUntilFresh(() => getRatingsForMeals({ cookies: selectCookies(getState()), mealIds }));

export const addMealExperienceFeedbackCallback = (
  { comment, isPositive, likedCuration, meal, reasons }: MealExperienceArgument,
  { getState }: Api,
) =>
  postMealExperienceFeedback({
    cookies: selectCookies(getState()),
    payload: { comment, isPositive, likedCuration, meal, reasons },
  });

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

export const addItemFeedbackCallback = ({ payload }: { payload: ItemFeedbackPayload }, { getState }: Api) =>
  postUserItemFeedback({ cookies: selectCookies(getState()), payload });

export const updateItemFeedbackCallback = (
  { id, payload }: { id: number; payload: ItemFeedbackPayload },
  { getState }: Api,
) => patchUserItemFeedback({ cookies: selectCookies(getState()), id, payload });

export const removeItemFeedbackCallback = ({ id }: { id: number }, { getState }: Api) =>
  deleteUserItemFeedback({ cookies: selectCookies(getState()), id });

/** After a new heart the server's record of the dish is read again. A removed one leaves nothing to ask for. */
export async function setUserFavoriteStateCallback(
  { itemFavoriteId, mealId, menuItem }: { itemFavoriteId?: number | null; mealId: number; menuItem: number },
  { getState }: Api,
): Promise<ItemFeedback | undefined> {
  if (!itemFavoriteId) return undefined;
  const cookies = selectCookies(getState());
  const [feedback] = await getUserItemFeedbackForItem({ cookies, mealId, menuItem });
  return feedback;
}
