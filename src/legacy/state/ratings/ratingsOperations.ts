import { nanoid } from '@reduxjs/toolkit';

import { createOnce, isLostAnswer } from '@/core/http/lostAnswers';
import { add_app_error } from '../app/appErrors';
import { selectUser } from '../app/user';
import type { LegacyThunk } from '../store';
import type { ItemFeedback, RatedMeal } from './ratingRecords';
import {
  get_current_session_ratings,
  patch_item_rating,
  post_item_rating,
  type RatingRequest,
} from './ratingsApi';
import { nameRating, selectDishRating, selectMealRatings, selectRatingsState } from './ratingsSelectors';
import { ratingChanged, ratingSaveEnded, ratingsLoaded } from './ratingsSlice';

/** Loads the user's ratings of a meal. Rejects if that fails. */
export const loadSessionRatings =
  ({ product, meal_id }: RatedMeal): LegacyThunk =>
  async (dispatch, getState) => {
    const user = selectUser(getState());
    const saveCountAtStart = selectRatingsState(getState()).saveCount;
    const ratings = await get_current_session_ratings({ meal_id, user });
    dispatch(ratingsLoaded({ product, meal_id, ratings, saveCountAtStart }));
  };

/** The same for screens that can show a meal without its ratings. Never rejects. */
export const set_current_session_ratings =
  (meal: RatedMeal): LegacyThunk =>
  async (dispatch) => {
    try {
      await dispatch(loadSessionRatings(meal));
    } catch (error) {
      void dispatch(add_app_error(error as Error));
    }
  };

/** Creates the dish's rating, or changes it if there is one already. To know that, the ratings must have loaded. */
const sendChange =
  (request: RatingRequest): LegacyThunk<Promise<ItemFeedback>> =>
  async (dispatch, getState) => {
    if (!selectMealRatings(getState(), request)?.isLoaded) await dispatch(loadSessionRatings(request));
    const user = selectUser(getState());
    const { item_id, meal_id } = request;
    const change = ({ id }: ItemFeedback) => patch_item_rating({ ...request, rating_id: id, user });
    const stored = selectDishRating(getState(), request)?.stored;
    if (stored) return change(stored);
    return createOnce({
      key: `rating ${meal_id} ${item_id}`,
      create: () => post_item_rating({ ...request, user }),
      find: async () => (await get_current_session_ratings({ meal_id, user }))[item_id],
      change,
    });
  };

/** The saves that haven't ended, by the key of their change. */
const runningSaves = new Map<string, Promise<void>>();

/**
 * Use only this to rate a dish. The change is visible at once. If the save fails, it is undone and the promise rejects.
 * The changes of one dish are sent one by one, because a thumb and its comment would otherwise create two ratings.
 */
export const saveItemFeedback =
  (request: RatingRequest): LegacyThunk =>
  (dispatch, getState) => {
    const { product, meal_id, item_id, user_feedback } = request;
    const dish = { product, meal_id, item_id };
    const key = nanoid();
    const previous = selectDishRating(getState(), dish)?.unsaved.at(-1);
    dispatch(ratingChanged({ ...dish, change: { key, user_feedback, timestamp: Date.now() } }));

    async function saveInTurn() {
      await (previous && runningSaves.get(previous.key)?.catch(() => undefined));
      try {
        const saved = await dispatch(sendChange(request));
        dispatch(ratingSaveEnded({ ...dish, saved }));
      } catch (error) {
        void dispatch(add_app_error(error, nameRating(dish)));
        const isUnconfirmed = isLostAnswer(error);
        dispatch(ratingSaveEnded({ ...dish, isUnconfirmed }));
        // No screen loads again what a reminder's sheet shows.
        if (isUnconfirmed) void dispatch(set_current_session_ratings(dish));
        throw error;
      }
    }

    const save = saveInTurn().finally(() => runningSaves.delete(key));
    runningSaves.set(key, save);
    return save;
  };

/** For thumbs, whose rows show the result themselves. Resolves to true if the change was saved, and never rejects. */
export const set_feedback_on_meal_item =
  (request: RatingRequest): LegacyThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(saveItemFeedback(request)).then(
      () => true,
      () => false,
    );
