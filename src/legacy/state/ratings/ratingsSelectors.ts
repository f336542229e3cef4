import { weakMapMemoize } from '@reduxjs/toolkit';

import type { LegacyState } from '../store';
import type { ClientSessionRating, RatedDish, RatedMeal } from './ratingRecords';
import type { DishRating } from './ratingsSlice';

export const selectRatingsState = (state: LegacyState) => state.dashboard.APP.client_session_ratings;

export const selectMealRatings = (state: LegacyState, { product, meal_id }: RatedMeal) =>
  selectRatingsState(state)[product][meal_id];

/** Names the dish's changes for `add_app_error`. */
export const nameRating = ({ item_id, meal_id, product }: RatedDish) =>
  `rating ${product} ${meal_id} ${item_id}`;

export const selectDishRating = (state: LegacyState, dish: RatedDish) =>
  selectMealRatings(state, dish)?.dishes[dish.item_id];

const toSessionRating = weakMapMemoize(({ stored, unsaved }: DishRating): ClientSessionRating | undefined =>
  unsaved.reduce<ClientSessionRating | undefined>(
    (rating, { user_feedback, timestamp }) => ({ ...rating, ...user_feedback, busy: true, timestamp }),
    stored && { ...stored, busy: false },
  ),
);

/**
 * The user's rating of a dish in this meal, with all unsaved changes. It stays the same object while other dishes are
 * rated, so that a new thumb renders only its own row.
 */
export function selectSessionRating(state: LegacyState, dish: RatedDish): ClientSessionRating | undefined {
  const rating = selectDishRating(state, dish);
  return rating && toSessionRating(rating);
}

/** Whether the backend has a rating by this user for any dish of the meal. */
export const selectHasStoredRating = (state: LegacyState, meal: RatedMeal) =>
  Object.values(selectMealRatings(state, meal)?.dishes ?? {}).some((dish) => dish?.stored);

export const selectUserFeedbackCommentModal = (state: LegacyState) =>
  selectRatingsState(state).userFeedbackCommentModal;
