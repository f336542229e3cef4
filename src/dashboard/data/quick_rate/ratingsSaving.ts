import { isAsyncThunkAction, isFulfilled, type ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { selectCookies } from '@/dashboard/state/user/userSelectors';
import { createV3Thunk } from '@/dashboard/state/v3State';
import { getFavorite, setUserFavoritePayloadCreator, type ItemFavoriteArgument } from '../feedback/favorites';
import { changeFeedbackDraft } from '../feedback/feedbackDraftsSlice';
import {
  changeRatedItem,
  onAddItemFeedback,
  onFavoriteState,
  onRemoveItemFeedback,
  onUpdateItemFeedback,
  showSavedFeedback,
} from '../feedback/feedbackReducers';
import { onMealExperienceSave, setExperience } from '../feedback/mealExperience';
import { postUneatenMeal, removeUneatenMeal } from '../feedback/ratingsApi';
import {
  addItemFeedbackCallback,
  addMealExperienceFeedbackCallback,
  likeMultipleItemsCallback,
  removeItemFeedbackCallback,
  setUserFavoriteStateCallback,
  updateItemFeedbackCallback,
  updateMealExperienceFeedbackCallback,
} from '../feedback/ratingsCallbacks';
import type { RatingsState } from './ratingsSlice';

/** The saves of the quick-rate modal. Faces show at once, everything else when its answer arrives. */

export const addMealExperienceFeedback = createV3Thunk(
  'ratings/addMealExperienceFeedback',
  addMealExperienceFeedbackCallback,
);

export const updateMealExperienceFeedback = createV3Thunk(
  'ratings/updateMealExperienceFeedback',
  updateMealExperienceFeedbackCallback,
);

export const addItemFeedback = createV3Thunk('ratings/addItemFeedback', addItemFeedbackCallback);
export const updateItemFeedback = createV3Thunk('ratings/updateItemFeedback', updateItemFeedbackCallback);
export const removeItemFeedback = createV3Thunk('ratings/removeItemFeedback', removeItemFeedbackCallback);

export const likeMultipleItemsOnRating = createV3Thunk(
  'ratings/likeMultipleItemsOnRating',
  likeMultipleItemsCallback,
);

/** For a heart without a page behind the modal. The drawer's hearts go through their page. @public */
export const setUserFavorite = createV3Thunk<{ id: number }, ItemFavoriteArgument>(
  'ratings/setUserFavorite',
  setUserFavoritePayloadCreator,
);

/** Reloads the feedback after a heart has changed on the page behind the modal. */
export const setUserFavoriteState = createV3Thunk(
  'ratings/setUserFavoriteState',
  setUserFavoriteStateCallback,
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

/** The modal's ratings in the form of a page, for the reducers that both share. The modal has no menus of its own. */
export const asPage = ({ mealRatings }: RatingsState) => ({
  confirmedItemFeedback: {},
  isFavoriteLoading: false,
  itemsCurrentlyRated: mealRatings.updatingItem,
  mealRatings,
  mealsServices: [],
});

export function addSavingCases(builder: ActionReducerMapBuilder<RatingsState>): void {
  builder
    .addCase(likeMultipleItemsOnRating.fulfilled, (state, { meta, payload }) => {
      showSavedFeedback(asPage(state), [], payload);
      const isShown = state.mealRatings.data.some(({ meal }) => meta.arg.mealIds.includes(meal));
      if (isShown) for (const { menuItem } of payload) state.mealRatings.ratedItemIds[menuItem] = true;
    })
    // Hides the banner at the tap itself. If the dishes moved up only after the save, the next tap could rate the wrong
    // one.
    .addCase(changeFeedbackDraft, ({ quickRateModalState }, { payload: { change } }) => {
      if ('isPositive' in change || 'reasons' in change) quickRateModalState.showRatedItemBanner = false;
    })
    .addCase(createUneatenMeal.fulfilled, ({ mealRatings }, { meta, payload }) => {
      setExperience(mealRatings, meta.arg.mealId, { id: null, uneatenMealId: payload.id });
    })
    .addCase(deleteUneatenMeal.fulfilled, ({ mealRatings }, { meta }) => {
      const unrated = { comment: '', id: null, isPositive: null, reasons: [], uneatenMealId: null };
      setExperience(mealRatings, meta.arg.mealId, unrated);
    })

    .addMatcher(isAsyncThunkAction(likeMultipleItemsOnRating), ({ mealRatings }, { meta }) => {
      mealRatings.isRefetching = meta.requestStatus === 'pending';
    })
    .addMatcher(isAsyncThunkAction(createUneatenMeal, deleteUneatenMeal), ({ mealRatings }, { meta }) => {
      mealRatings.isUpdatingUneatenMeal = meta.requestStatus === 'pending';
    })
    .addMatcher(isAsyncThunkAction(addMealExperienceFeedback), ({ mealRatings }, result) =>
      onMealExperienceSave(mealRatings, result),
    )
    .addMatcher(isAsyncThunkAction(updateMealExperienceFeedback), ({ mealRatings }, result) =>
      onMealExperienceSave(mealRatings, result),
    )
    .addMatcher(isAsyncThunkAction(addItemFeedback), (state, result) =>
      onAddItemFeedback(asPage(state), result),
    )
    .addMatcher(isAsyncThunkAction(updateItemFeedback), (state, result) =>
      onUpdateItemFeedback(asPage(state), result),
    )
    .addMatcher(isAsyncThunkAction(removeItemFeedback), (state, result) =>
      onRemoveItemFeedback(asPage(state), result),
    )
    .addMatcher(isAsyncThunkAction(setUserFavorite), (state, result) => {
      const { id } = getFavorite(result, result.meta.arg.itemFavoriteId);
      changeRatedItem(asPage(state), result.meta.arg, (item) => {
        item.itemFavoriteId = id;
      });
    })
    .addMatcher(isAsyncThunkAction(setUserFavoriteState), (state, result) =>
      onFavoriteState(asPage(state), [], result),
    )

    .addMatcher(
      isFulfilled(addItemFeedback, removeItemFeedback, setUserFavoriteState, updateItemFeedback),
      ({ mealRatings }, { meta }) => {
        mealRatings.ratedItemIds[meta.arg.menuItem] = true;
      },
    );
}
