import { createV3Thunk, type V3State } from '../state/v3State';
import { selectCookies, selectUserCompanyInfo } from '../state/userSelectors';
import { setUserFavoritePayloadCreator, type ItemFavoriteArgument } from './feedbackReducers';
import type { ItemFeedbackPayload } from './feedbackRecords';
import { askUntilFresh } from './freshAnswers';
import type { MealExperienceArgument } from './mealExperience';
import {
  getRatingsSummary,
  getRecentUnratedMealServices,
  postLikeMultipleUserItemFeedback,
  postUneatenMeal,
  removeUneatenMeal,
  type DishOfMenu,
} from './ratingsApi';
import {
  addItemFeedbackCallback,
  addMealExperienceFeedbackCallback,
  fetchRatingsForMealsCallback,
  removeItemFeedbackCallback,
  setUserFavoriteStateCallback,
  updateItemFeedbackCallback,
  updateMealExperienceFeedbackCallback,
  type MealExperienceChange,
} from './ratingsCallbacks';

/** What the quick-rate modal asks for and saves. A failure shows only in its state. */

export const fetchRecentUnratedMealServices = createV3Thunk(
  'ratings/fetchRecentUnratedMealServices',
  ({ useUserSchedule }: { useUserSchedule?: boolean }, { getState }) => {
    const hasSchedule = Boolean(selectUserCompanyInfo(getState()).mySchedule);
    const cookies = selectCookies(getState());
    return getRecentUnratedMealServices({ cookies, useUserSchedule: useUserSchedule && hasSchedule });
  },
);

const selectLastSave = (state: V3State) => state.dashboard.shared.ratings.lastSave;

export const fetchRatingsForMeals = createV3Thunk(
  'ratings/fetchRatingsForMeals',
  (argument: { mealIds: number[] }, api) =>
    askUntilFresh(
      () => fetchRatingsForMealsCallback(argument, api),
      () => selectLastSave(api.getState()),
    ),
);

export const refetchRatingsForAMeal = createV3Thunk(
  'ratings/refetchRatingsForAMeal',
  ({ mealId }: { mealId: number }, api) =>
    askUntilFresh(
      () => fetchRatingsForMealsCallback({ mealIds: [mealId] }, api),
      () => selectLastSave(api.getState()),
    ),
);

interface SummaryRequest {
  mealIds: number[];
  mealService: { date?: string | null };
  mealType: string | null;
}

export const fetchRatingsSummary = createV3Thunk(
  'ratings/fetchRatingsSummary',
  ({ mealIds }: SummaryRequest, { getState }) =>
    getRatingsSummary({ cookies: selectCookies(getState()), mealIds }),
);

export const addMealExperienceFeedback = createV3Thunk(
  'ratings/addMealExperienceFeedback',
  (argument: MealExperienceArgument, api) => addMealExperienceFeedbackCallback(argument, api),
);

export const updateMealExperienceFeedback = createV3Thunk(
  'ratings/updateMealExperienceFeedback',
  (argument: MealExperienceChange, api) => updateMealExperienceFeedbackCallback(argument, api),
);

interface DishOfMeal {
  mealId: number;
  menuItem: number;
}

export const addItemFeedback = createV3Thunk(
  'ratings/addItemFeedback',
  (argument: DishOfMeal & { payload: ItemFeedbackPayload }, api) => addItemFeedbackCallback(argument, api),
);

export const updateItemFeedback = createV3Thunk(
  'ratings/updateItemFeedback',
  (argument: DishOfMeal & { id: number; payload: ItemFeedbackPayload }, api) =>
    updateItemFeedbackCallback(argument, api),
);

export const removeItemFeedback = createV3Thunk(
  'ratings/removeItemFeedback',
  (argument: DishOfMeal & { id: number }, api) => removeItemFeedbackCallback(argument, api),
);

export const likeMultipleItemsOnRating = createV3Thunk(
  'ratings/likeMultipleItemsOnRating',
  ({ payload }: { mealIds: number[]; payload: DishOfMenu[] }, { getState }) =>
    postLikeMultipleUserItemFeedback({ cookies: selectCookies(getState()), payload }),
);

export const setUserFavorite = createV3Thunk(
  'ratings/setUserFavorite',
  (argument: ItemFavoriteArgument, api) => setUserFavoritePayloadCreator(argument, api),
);

/** After a heart has changed on the page behind the modal. */
export const setUserFavoriteState = createV3Thunk(
  'ratings/setUserFavoriteState',
  (argument: ItemFavoriteArgument, api) => setUserFavoriteStateCallback(argument, api),
);

export const createUneatenMeal = createV3Thunk(
  'ratings/createUneatenMeal',
  ({ mealId }: { mealId: number }, { getState }) =>
    postUneatenMeal({ cookies: selectCookies(getState()), payload: { meal: mealId } }),
);

export const deleteUneatenMeal = createV3Thunk(
  'ratings/deleteUneatenMeal',
  ({ uneatenMealId }: { mealId: number; uneatenMealId: number }, { getState }) =>
    removeUneatenMeal({ cookies: selectCookies(getState()), uneatenMealId }),
);
