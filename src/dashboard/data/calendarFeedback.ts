/*
 * Saves feedback on the calendar's dishes and writes the results into the calendar's state. The
 * thunks take the cookies from the store and send the requests, and the cases registered at the
 * end react when a request starts, succeeds or fails. Those cases pass the dishes found by
 * `getCalendarDishes` to reducers that are imported from other modules. A saved thumb or comment
 * also goes to the quick-rate modal if it is open, and liking several dishes marks their meals as
 * rated.
 */
import { isAsyncThunkAction, type ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { addAppError } from '../state/appErrorsSlice';
import type { ProductType } from '../state/records';
import { selectCookies } from '../state/userSelectors';
import { createV3Thunk, type V3Dispatch, type V3State } from '../state/v3State';
import { setRatedMealIdsForCalendar } from './calendarActions';
import type { CalendarState } from './calendarSlice';
import { getCalendarDishes } from './dishLists';
import {
  getFavorite,
  onAddItemFeedback,
  onItemFavorite,
  onRemoveItemFeedback,
  onUpdateItemFeedback,
  setUserFavoritePayloadCreator,
  type ItemFavoriteArgument,
  type ItemFeedbackArgument,
} from './feedbackReducers';
import type { ItemFeedback, ItemFeedbackPayload } from './feedbackRecords';
import { onFavoriteState, setVendorFavorite, showLikedItems } from './pageReducers';
import {
  deleteUserItemFeedback,
  patchUserItemFeedback,
  postLikeMultipleUserItemFeedback,
  postUserItemFeedback,
} from './ratingsApi';
import { setUserFavoriteStateCallback } from './ratingsCallbacks';
import { selectQuickRateModalState, updateRatedItemDetails } from './ratingsSlice';

/** Hearts, thumbs and ratings of the calendar's dishes. */

export const setUserFavorite = createV3Thunk(
  'calendarSlice/setUserFavorite',
  (argument: ItemFavoriteArgument, api) => setUserFavoritePayloadCreator(argument, api),
);

/**
 * `vendorId` tells whose hearts change. `vendorFavoriteId` is the value from before the request,
 * which `getFavorite` takes together with the action to find the new one.
 */
interface VendorFavoriteArgument {
  mealId: number;
  menuItem: number;
  productType?: ProductType;
  vendorFavoriteId?: number | null;
  vendorId: number;
}

export const setUserVendorFavorite = createV3Thunk(
  'calendarSlice/setUserVendorFavorite',
  (argument: VendorFavoriteArgument, api) => setUserFavoritePayloadCreator(argument, api),
);

/** After a heart has changed: the server keeps it with the dish's feedback, which is read again. */
export const setUserFavoriteStateOnCalendar = createV3Thunk(
  'calendarSlice/setUserFavoriteStateOnCalendar',
  (argument: ItemFavoriteArgument, api) => setUserFavoriteStateCallback(argument, api),
);

interface Api {
  dispatch: V3Dispatch;
  getState: () => V3State;
}

/** Saves a thumb or a comment. An open quick-rate modal shows it as well. */
async function saveItemFeedback(
  save: () => Promise<ItemFeedback>,
  mealId: number,
  { dispatch, getState }: Api,
) {
  try {
    const saved = await save();
    // The modal is looked up after the save, so what counts is whether it is open by then. The
    // `mealId` of the argument wins over a field of that name in the answer.
    if (selectQuickRateModalState(getState()).isOpen) dispatch(updateRatedItemDetails({ ...saved, mealId }));
    return saved;
  } catch (error) {
    void dispatch(addAppError({ error }));
    // Thrown again so that the thunk ends as rejected and the matchers below see the failure.
    throw error;
  }
}

interface FeedbackToSave extends ItemFeedbackArgument {
  payload: ItemFeedbackPayload;
}

export const addItemFeedbackForCalendar = createV3Thunk(
  'calendarSlice/addItemFeedbackForCalendar',
  ({ mealId, payload }: FeedbackToSave, api) => {
    const cookies = selectCookies(api.getState());
    // The request is passed as a function, so it starts inside the helper's `try` and its failure
    // is reported there.
    return saveItemFeedback(() => postUserItemFeedback({ cookies, payload }), mealId, api);
  },
);

export const updateItemFeedbackForCalendar = createV3Thunk(
  'calendarSlice/updateItemFeedbackForCalendar',
  ({ id, mealId, payload }: FeedbackToSave & { id: number }, api) => {
    const cookies = selectCookies(api.getState());
    // `id` names the feedback to change. The helper needs `mealId` only for the modal.
    return saveItemFeedback(() => patchUserItemFeedback({ cookies, id, payload }), mealId, api);
  },
);

/**
 * Doesn't use `saveItemFeedback`, so a removal neither updates the modal nor adds an app error
 * here.
 */
export const removeItemFeedbackForCalendar = createV3Thunk(
  'calendarSlice/removeItemFeedbackForCalendar',
  ({ id }: ItemFeedbackArgument & { id: number }, { getState }) =>
    deleteUserItemFeedback({ cookies: selectCookies(getState()), id }),
);

interface LikedItems {
  mealIds: number[];
  payload: { meal: number; menuItem: number }[];
  productType?: ProductType;
}

export const likeMultipleItemsOnCalendar = createV3Thunk(
  'calendarSlice/likeMultipleItemsOnCalendar',
  async ({ mealIds, payload }: LikedItems, { dispatch, getState }) => {
    const saved = await postLikeMultipleUserItemFeedback({ cookies: selectCookies(getState()), payload });
    // Reached only after the save has succeeded. A failed request leaves the meals' marks as they
    // were.
    dispatch(setRatedMealIdsForCalendar({ mealIds }));
    return saved;
  },
);

/**
 * The builder requires all `addCase` calls to come before the first `addMatcher`, so new cases
 * belong in the upper part.
 */
export function addFeedbackCases(builder: ActionReducerMapBuilder<CalendarState>): void {
  builder
    .addCase(likeMultipleItemsOnCalendar.pending, (state) => {
      // One flag covers the whole batch. Both endings clear it, so it doesn't stay on after a
      // failure.
      state.isLikingItems = true;
    })
    .addCase(likeMultipleItemsOnCalendar.fulfilled, (state, { payload }) => {
      state.isLikingItems = false;
      // The dishes are updated from the server's answer and not from the arguments of the request.
      showLikedItems(state, getCalendarDishes(state), payload);
    })
    .addCase(likeMultipleItemsOnCalendar.rejected, (state) => {
      state.isLikingItems = false;
    })

    .addMatcher(isAsyncThunkAction(setUserVendorFavorite), (state, result) => {
      const { requestStatus, arg } = result.meta;
      // This matcher runs at the start and at both endings of a request, so the flag is on only
      // from the start until either ending.
      state.isFavoriteLoading = requestStatus === 'pending';
      // A partner's heart is kept with the partners of each service as well as with the dishes, so
      // both are handed over to be changed together.
      const vendors = state.mealsServices.flatMap(({ mealVendors }) => mealVendors);
      const favorite = getFavorite(result, arg.vendorFavoriteId);
      setVendorFavorite(getCalendarDishes(state), vendors, arg.vendorId, favorite);
    })
    .addMatcher(isAsyncThunkAction(setUserFavoriteStateOnCalendar), (state, result) =>
      onFavoriteState(state, getCalendarDishes(state), result),
    )
    .addMatcher(isAsyncThunkAction(setUserFavorite), onItemFavorite)
    .addMatcher(isAsyncThunkAction(addItemFeedbackForCalendar), onAddItemFeedback)
    .addMatcher(isAsyncThunkAction(updateItemFeedbackForCalendar), onUpdateItemFeedback)
    .addMatcher(isAsyncThunkAction(removeItemFeedbackForCalendar), onRemoveItemFeedback);
}
