import { isAsyncThunkAction, type ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { createAbortableThunk } from '../../core/abortable';
import type { ProductType } from '../state/records';
import { selectCookies } from '../state/userSelectors';
import { createV3Thunk, type V3State } from '../state/v3State';
import { getMealDetailsDishes } from './dishLists';
import {
  getFavorite,
  onAddItemFeedbackForMealDetails,
  onItemFavoriteForMealDetails,
  onRemoveItemFeedbackForMealDetails,
  onUpdateItemFeedbackForMealDetails,
  setUserFavoritePayloadCreator,
  type ItemFavoriteArgument,
  type ItemFeedbackArgument,
} from './feedbackReducers';
import type { ItemFeedbackPayload } from './feedbackRecords';
import type { MealDetailsState } from './mealDetailsSlice';
import { onMealExperienceSave, type MealExperienceArgument } from './mealExperience';
import { onFavoriteState, setVendorFavorite, showLikedItems } from './pageReducers';
import { postLikeMultipleUserItemFeedback, type DishOfMenu, type MealExperienceFeedback } from './ratingsApi';
import {
  addItemFeedbackCallback,
  addMealExperienceFeedbackCallback,
  removeItemFeedbackCallback,
  setUserFavoriteStateCallback,
  updateItemFeedbackCallback,
  updateMealExperienceFeedbackCallback,
  type MealExperienceChange,
} from './ratingsCallbacks';

/** Faces, thumbs and hearts of the meal details page. They show at once; a refusal takes them back without a word. */

export const addMealExperienceFeedback = createV3Thunk(
  'mealDetails/addMealExperienceFeedback',
  (argument: MealExperienceArgument, api) => addMealExperienceFeedbackCallback(argument, api),
);

/** A newer change of the same meal cancels the older one. */
export const updateMealExperienceFeedback = createAbortableThunk<
  V3State,
  MealExperienceFeedback,
  MealExperienceChange
>(
  'mealDetails/updateMealExperienceFeedback',
  updateMealExperienceFeedbackCallback,
  ({ mealExperienceId }) => mealExperienceId,
);

interface FeedbackToSave extends ItemFeedbackArgument {
  payload: ItemFeedbackPayload;
}

export const addItemFeedback = createV3Thunk('mealDetails/addItemFeedback', (argument: FeedbackToSave, api) =>
  addItemFeedbackCallback(argument, api),
);

export const updateItemFeedback = createV3Thunk(
  'mealDetails/updateItemFeedback',
  (argument: FeedbackToSave & { id: number }, api) => updateItemFeedbackCallback(argument, api),
);

export const removeItemFeedback = createV3Thunk(
  'mealDetails/removeItemFeedback',
  (argument: ItemFeedbackArgument & { id: number }, api) => removeItemFeedbackCallback(argument, api),
);

interface LikedItems {
  mealIds: number[];
  payload: DishOfMenu[];
  productType?: ProductType;
}

export const likeMultipleItemsOnMealDetails = createV3Thunk(
  'mealDetails/likeMultipleItemsOnMealDetails',
  ({ payload }: LikedItems, { getState }) =>
    postLikeMultipleUserItemFeedback({ cookies: selectCookies(getState()), payload }),
);

export const setUserFavorite = createV3Thunk(
  'mealDetails/setUserFavorite',
  (argument: ItemFavoriteArgument, api) => setUserFavoritePayloadCreator(argument, api),
);

export const setUserFavoriteStateOnMealDetails = createV3Thunk(
  'mealDetails/setUserFavoriteStateOnMealDetails',
  (argument: ItemFavoriteArgument, api) => setUserFavoriteStateCallback(argument, api),
);

interface VendorFavoriteArgument {
  /** Given by the heart of a dish's card, not by that of the page. */
  mealId?: number;
  menuItem?: number;
  productType?: ProductType | null;
  vendorFavoriteId?: number | null;
  vendorId: number;
}

export const setUserVendorFavorite = createV3Thunk(
  'mealDetails/setUserVendorFavorite',
  (argument: VendorFavoriteArgument, api) => setUserFavoritePayloadCreator(argument, api),
);

export function addFeedbackCases(builder: ActionReducerMapBuilder<MealDetailsState>): void {
  builder
    .addCase(likeMultipleItemsOnMealDetails.pending, (state) => {
      state.isLikingItems = true;
    })
    .addCase(likeMultipleItemsOnMealDetails.fulfilled, (state, { meta, payload }) => {
      state.isLikingItems = false;
      state.preRatedMealIds = Object.fromEntries(meta.arg.mealIds.map((id) => [id, true]));
      showLikedItems(state, getMealDetailsDishes(state), payload);
    })
    .addCase(likeMultipleItemsOnMealDetails.rejected, (state) => {
      state.isLikingItems = false;
    })

    .addMatcher(isAsyncThunkAction(addMealExperienceFeedback), ({ mealRatings }, result) =>
      onMealExperienceSave(mealRatings, result),
    )
    .addMatcher(isAsyncThunkAction(updateMealExperienceFeedback), ({ mealRatings }, result) =>
      onMealExperienceSave(mealRatings, result),
    )
    .addMatcher(isAsyncThunkAction(addItemFeedback), onAddItemFeedbackForMealDetails)
    .addMatcher(isAsyncThunkAction(updateItemFeedback), onUpdateItemFeedbackForMealDetails)
    .addMatcher(isAsyncThunkAction(removeItemFeedback), onRemoveItemFeedbackForMealDetails)
    .addMatcher(isAsyncThunkAction(setUserFavorite), onItemFavoriteForMealDetails)
    .addMatcher(isAsyncThunkAction(setUserFavoriteStateOnMealDetails), (state, result) =>
      onFavoriteState(state, getMealDetailsDishes(state), result),
    )
    .addMatcher(isAsyncThunkAction(setUserVendorFavorite), (state, result) => {
      const { arg, requestStatus } = result.meta;
      state.isFavoriteLoading = requestStatus === 'pending';
      const { mealsServiceDetails: service } = state;
      const vendors = service ? [...service.mealVendors, ...service.meals.map(({ vendor }) => vendor)] : [];
      const favorite = getFavorite(result, arg.vendorFavoriteId);
      setVendorFavorite(getMealDetailsDishes(state), vendors, arg.vendorId, favorite);
    });
}
