/*
 * Connects the rating and favourite requests of the meal details page to the reducers that show
 * their results. Each thunk pairs a shared callback with an action type of this page, and
 * addFeedbackCases passes the actions of every thunk to a handler that changes the page's state.
 * The quick-rate modal has thunks of its own for dishes, and their actions are handled here too,
 * so a rating given there also appears on the page.
 */
import { isAsyncThunkAction, type ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { createAbortableThunk } from '@/core/http/abortable';
import { createV3Thunk, type V3State } from '@/dashboard/state/v3State';
import {
  onItemFavoriteForMealDetails,
  onVendorFavorite,
  setUserFavoritePayloadCreator,
  type ItemFavoriteArgument,
  type VendorFavoriteArgument,
} from '../feedback/favorites';
import {
  onAddItemFeedbackForMealDetails,
  onFavoriteState,
  onItemsLiked,
  onRemoveItemFeedbackForMealDetails,
  onUpdateItemFeedbackForMealDetails,
  showItemsLiked,
} from '../feedback/feedbackReducers';
import { onMealExperienceSave } from '../feedback/mealExperience';
import type { MealExperienceFeedback } from '../feedback/ratingsApi';
import {
  addItemFeedbackCallback,
  addMealExperienceFeedbackCallback,
  likeMultipleItemsCallback,
  removeItemFeedbackCallback,
  setUserFavoriteStateCallback,
  updateItemFeedbackCallback,
  updateMealExperienceFeedbackCallback,
  type MealExperienceChange,
} from '../feedback/ratingsCallbacks';
import { getMealDetailsDishes } from '../meals/dishLists';
import * as quickRate from '../quick_rate/ratingsSaving';
import type { MealDetailsState } from './mealDetailsSlice';

/** Faces, thumbs and hearts of the meal details page. They show at once and are undone when the backend refuses them. */

export const addMealExperienceFeedback = createV3Thunk(
  'mealDetails/addMealExperienceFeedback',
  addMealExperienceFeedbackCallback,
);

/** A newer change of the same meal cancels the older request. */
export const updateMealExperienceFeedback = createAbortableThunk<
  V3State,
  MealExperienceFeedback,
  MealExperienceChange
>(
  'mealDetails/updateMealExperienceFeedback',
  updateMealExperienceFeedbackCallback,
  ({ mealExperienceId }) => mealExperienceId,
);

/**
 * The quick-rate modal has thunks with these three names as well. The handlers below take the
 * actions of both, so a change to a thunk's argument or answer has to fit the two sources.
 */
export const addItemFeedback = createV3Thunk('mealDetails/addItemFeedback', addItemFeedbackCallback);
export const updateItemFeedback = createV3Thunk('mealDetails/updateItemFeedback', updateItemFeedbackCallback);
export const removeItemFeedback = createV3Thunk('mealDetails/removeItemFeedback', removeItemFeedbackCallback);

export const likeMultipleItemsOnMealDetails = createV3Thunk(
  'mealDetails/likeMultipleItemsOnMealDetails',
  likeMultipleItemsCallback,
);

/**
 * Shares its payload creator with the partner's heart below. They are separate thunks because
 * their actions need different reducers: one changes a dish, the other every entry of a partner.
 */
export const setUserFavorite = createV3Thunk<{ id: number }, ItemFavoriteArgument>(
  'mealDetails/setUserFavorite',
  setUserFavoritePayloadCreator,
);

export const setUserFavoriteStateOnMealDetails = createV3Thunk(
  'mealDetails/setUserFavoriteStateOnMealDetails',
  setUserFavoriteStateCallback,
);

export const setUserVendorFavorite = createV3Thunk<{ id: number }, VendorFavoriteArgument>(
  'mealDetails/setUserVendorFavorite',
  setUserFavoritePayloadCreator,
);

/**
 * Each matcher accepts the pending, fulfilled and rejected actions of its thunks, so one handler
 * both shows a change and settles or undoes it. Redux Toolkit requires addCase calls to come
 * before addMatcher, so call this after the slice has added its cases.
 */
export function addFeedbackCases(builder: ActionReducerMapBuilder<MealDetailsState>): void {
  builder
    .addMatcher(isAsyncThunkAction(addMealExperienceFeedback), ({ mealRatings }, result) =>
      onMealExperienceSave(mealRatings, result),
    )
    .addMatcher(isAsyncThunkAction(updateMealExperienceFeedback), ({ mealRatings }, result) =>
      onMealExperienceSave(mealRatings, result),
    )
    .addMatcher(
      isAsyncThunkAction(addItemFeedback, quickRate.addItemFeedback),
      onAddItemFeedbackForMealDetails,
    )
    .addMatcher(
      isAsyncThunkAction(updateItemFeedback, quickRate.updateItemFeedback),
      onUpdateItemFeedbackForMealDetails,
    )
    .addMatcher(
      isAsyncThunkAction(removeItemFeedback, quickRate.removeItemFeedback),
      onRemoveItemFeedbackForMealDetails,
    )
    .addMatcher(isAsyncThunkAction(likeMultipleItemsOnMealDetails), (state, result) =>
      onItemsLiked(state, getMealDetailsDishes(state), result),
    )
    .addMatcher(isAsyncThunkAction(quickRate.likeMultipleItemsOnRating), (state, result) =>
      showItemsLiked(state, getMealDetailsDishes(state), result),
    )
    .addMatcher(isAsyncThunkAction(setUserFavorite), onItemFavoriteForMealDetails)
    .addMatcher(isAsyncThunkAction(setUserFavoriteStateOnMealDetails), (state, result) =>
      onFavoriteState(state, getMealDetailsDishes(state), result),
    )
    .addMatcher(isAsyncThunkAction(setUserVendorFavorite), (state, result) => {
      // A partner appears in mealVendors and again in each of its meals, so both are collected for
      // the heart to change everywhere. The new array still holds the draft objects of the state,
      // which is why changes to its entries reach the store. Without a loaded service the list is
      // empty.
      const { mealsServiceDetails: service } = state;
      const vendors = service ? [...service.mealVendors, ...service.meals.map(({ vendor }) => vendor)] : [];
      onVendorFavorite(state, getMealDetailsDishes(state), vendors, result);
    });
}
