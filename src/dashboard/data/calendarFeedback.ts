import { isAsyncThunkAction, type ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { addAppError } from '../state/appErrorsSlice';
import type { ProductType } from '../state/records';
import { selectCookies } from '../state/userSelectors';
import { createV3Thunk, type V3Dispatch, type V3State } from '../state/v3State';
import { setRatedMealIdsForCalendar } from './calendarActions';
import type { CalendarState } from './calendarSlice';
import { changeDishes, getCalendarDishes } from './dishLists';
import {
  changeRatedItem,
  confirmItemFeedback,
  endItemRequest,
  getFavorite,
  onAddItemFeedback,
  onItemFavorite,
  onRemoveItemFeedback,
  onUpdateItemFeedback,
  setUserFavoritePayloadCreator,
  startItemRequest,
  type Favorite,
  type ItemFavoriteArgument,
  type ItemFeedbackArgument,
} from './feedbackReducers';
import type { ItemFeedback, ItemFeedbackPayload, MealFeedback } from './feedbackRecords';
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

interface FavoriteStateArgument extends ItemFavoriteArgument {
  payload?: { id: number };
  selectMealRatings: (state: V3State) => { data: MealFeedback[] };
}

/** After a heart has changed: the server keeps it with the dish's feedback, which is read again. */
export const setUserFavoriteStateOnCalendar = createV3Thunk(
  'calendarSlice/setUserFavoriteStateOnCalendar',
  (argument: FavoriteStateArgument, api) => setUserFavoriteStateCallback(argument, api),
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
    if (selectQuickRateModalState(getState()).isOpen) dispatch(updateRatedItemDetails({ ...saved, mealId }));
    return saved;
  } catch (error) {
    void dispatch(addAppError({ error }));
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
    return saveItemFeedback(() => postUserItemFeedback({ cookies, payload }), mealId, api);
  },
);

export const updateItemFeedbackForCalendar = createV3Thunk(
  'calendarSlice/updateItemFeedbackForCalendar',
  ({ id, mealId, payload }: FeedbackToSave & { id: number }, api) => {
    const cookies = selectCookies(api.getState());
    return saveItemFeedback(() => patchUserItemFeedback({ cookies, id, payload }), mealId, api);
  },
);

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
    dispatch(setRatedMealIdsForCalendar({ mealIds }));
    return saved;
  },
);

/** A partner's heart is one and the same on every menu of the day: one without the id would be made a second time. */
function setVendorFavorite(state: CalendarState, vendorId: number, { id, isFavorite }: Favorite): void {
  changeDishes(
    getCalendarDishes(state),
    ({ vendor }) => vendor.id === vendorId,
    (dish) => {
      dish.vendor.isFavorite = isFavorite;
      dish.vendorFavoriteId = id;
    },
  );
  for (const vendor of state.mealsServices.flatMap(({ mealVendors }) => mealVendors)) {
    if (vendor.id === vendorId) Object.assign(vendor, { isFavorite, vendorFavoriteId: id });
  }
}

export function addFeedbackCases(builder: ActionReducerMapBuilder<CalendarState>): void {
  builder
    .addCase(setUserFavoriteStateOnCalendar.pending, (state, { meta }) => {
      startItemRequest(state, meta.arg, meta.requestId);
    })
    .addCase(setUserFavoriteStateOnCalendar.fulfilled, (state, { meta, payload }) => {
      const { arg } = meta;
      if (!endItemRequest(state, arg, meta)) return;
      changeRatedItem(state, arg, (item) => {
        item.itemFavoriteId = arg.itemFavoriteId;
      });
      if (arg.itemFavoriteId && payload) confirmItemFeedback(state, getCalendarDishes(state), arg, payload);
    })
    .addCase(setUserFavoriteStateOnCalendar.rejected, (state, { meta }) => {
      endItemRequest(state, meta.arg, meta);
    })

    .addCase(likeMultipleItemsOnCalendar.pending, (state) => {
      state.isLikingItems = true;
    })
    .addCase(likeMultipleItemsOnCalendar.fulfilled, (state, { payload }) => {
      state.isLikingItems = false;
      const dishes = getCalendarDishes(state);
      for (const { id, isPositive, menuItem, reasons, scheduledMeal: mealId } of payload) {
        const feedback = { id, isPositive, reasons };
        confirmItemFeedback(state, dishes, { mealId, menuItem }, feedback);
        changeRatedItem(state, { mealId, menuItem }, (item) => Object.assign(item, feedback));
      }
    })
    .addCase(likeMultipleItemsOnCalendar.rejected, (state) => {
      state.isLikingItems = false;
    })

    .addMatcher(isAsyncThunkAction(setUserVendorFavorite), (state, result) => {
      const { requestStatus, arg } = result.meta;
      state.isFavoriteLoading = requestStatus === 'pending';
      setVendorFavorite(state, arg.vendorId, getFavorite(result, arg.vendorFavoriteId));
    })
    .addMatcher(isAsyncThunkAction(setUserFavorite), onItemFavorite)
    .addMatcher(isAsyncThunkAction(addItemFeedbackForCalendar), onAddItemFeedback)
    .addMatcher(isAsyncThunkAction(updateItemFeedbackForCalendar), onUpdateItemFeedback)
    .addMatcher(isAsyncThunkAction(removeItemFeedbackForCalendar), onRemoveItemFeedback);
}
