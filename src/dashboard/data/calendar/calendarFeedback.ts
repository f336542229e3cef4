import { isAsyncThunkAction, type ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { createV3Thunk, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import {
  onItemFavorite,
  onVendorFavorite,
  setUserFavoritePayloadCreator,
  type ItemFavoriteArgument,
  type VendorFavoriteArgument,
} from '../feedback/favorites';
import type { ItemFeedback } from '../feedback/feedbackRecords';
import {
  onAddItemFeedback,
  onFavoriteState,
  onItemsLiked,
  onRemoveItemFeedback,
  onUpdateItemFeedback,
  showItemsLiked,
} from '../feedback/feedbackReducers';
import {
  addItemFeedbackCallback,
  likeMultipleItemsCallback,
  removeItemFeedbackCallback,
  setUserFavoriteStateCallback,
  updateItemFeedbackCallback,
  type FeedbackToSave,
} from '../feedback/ratingsCallbacks';
import * as details from '../meal_details/mealDetailsFeedback';
import { getCalendarDishes } from '../meals/dishLists';
import * as quickRate from '../quick_rate/ratingsSaving';
import { selectQuickRateModalState, updateRatedItemDetails } from '../quick_rate/ratingsSlice';
import type { CalendarSliceState } from './calendarSlice';

/** Hearts, thumbs and ratings of the calendar's dishes. */

export const setUserFavorite = createV3Thunk<{ id: number }, ItemFavoriteArgument>(
  'calendarSlice/setUserFavorite',
  setUserFavoritePayloadCreator,
);

export const setUserVendorFavorite = createV3Thunk<{ id: number }, VendorFavoriteArgument>(
  'calendarSlice/setUserVendorFavorite',
  setUserFavoritePayloadCreator,
);

/** After a heart has changed: reloads the dish's feedback, which contains the heart. */
export const setUserFavoriteStateOnCalendar = createV3Thunk(
  'calendarSlice/setUserFavoriteStateOnCalendar',
  setUserFavoriteStateCallback,
);

interface Api {
  dispatch: V3Dispatch;
  getState: () => V3State;
}

/** Also updates an open quick-rate modal. */
async function shareItemFeedback(
  saving: Promise<ItemFeedback>,
  mealId: number,
  { dispatch, getState }: Api,
): Promise<ItemFeedback> {
  const saved = await saving;
  if (selectQuickRateModalState(getState()).isOpen) dispatch(updateRatedItemDetails({ ...saved, mealId }));
  return saved;
}

export const addItemFeedbackForCalendar = createV3Thunk(
  'calendarSlice/addItemFeedbackForCalendar',
  (argument: FeedbackToSave, api) =>
    shareItemFeedback(addItemFeedbackCallback(argument, api), argument.mealId, api),
);

export const updateItemFeedbackForCalendar = createV3Thunk(
  'calendarSlice/updateItemFeedbackForCalendar',
  (argument: FeedbackToSave & { id: number }, api) =>
    shareItemFeedback(updateItemFeedbackCallback(argument, api), argument.mealId, api),
);

export const removeItemFeedbackForCalendar = createV3Thunk(
  'calendarSlice/removeItemFeedbackForCalendar',
  removeItemFeedbackCallback,
);

export const likeMultipleItemsOnCalendar = createV3Thunk(
  'calendarSlice/likeMultipleItemsOnCalendar',
  likeMultipleItemsCallback,
);

export function addFeedbackCases(builder: ActionReducerMapBuilder<CalendarSliceState>): void {
  builder
    .addMatcher(isAsyncThunkAction(setUserFavorite, details.setUserFavorite), onItemFavorite)
    .addMatcher(isAsyncThunkAction(setUserVendorFavorite, details.setUserVendorFavorite), (state, result) => {
      const vendors = state.mealsServices.flatMap(({ mealVendors }) => mealVendors);
      onVendorFavorite(state, getCalendarDishes(state), vendors, result);
    })
    .addMatcher(
      isAsyncThunkAction(setUserFavoriteStateOnCalendar, details.setUserFavoriteStateOnMealDetails),
      (state, result) => onFavoriteState(state, getCalendarDishes(state), result),
    )
    .addMatcher(
      isAsyncThunkAction(addItemFeedbackForCalendar, details.addItemFeedback, quickRate.addItemFeedback),
      onAddItemFeedback,
    )
    .addMatcher(
      isAsyncThunkAction(
        updateItemFeedbackForCalendar,
        details.updateItemFeedback,
        quickRate.updateItemFeedback,
      ),
      onUpdateItemFeedback,
    )
    .addMatcher(
      isAsyncThunkAction(
        removeItemFeedbackForCalendar,
        details.removeItemFeedback,
        quickRate.removeItemFeedback,
      ),
      onRemoveItemFeedback,
    )
    .addMatcher(
      isAsyncThunkAction(likeMultipleItemsOnCalendar, details.likeMultipleItemsOnMealDetails),
      (state, result) => onItemsLiked(state, getCalendarDishes(state), result),
    )
    .addMatcher(isAsyncThunkAction(quickRate.likeMultipleItemsOnRating), (state, result) =>
      showItemsLiked(state, getCalendarDishes(state), result),
    );
}
