import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Product } from '../app/user';
import type {
  ItemFeedback,
  RatedDish,
  RatedMeal,
  UserFeedback,
  UserFeedbackCommentModal,
} from './ratingRecords';

export interface RatingChange {
  key: string;
  user_feedback: UserFeedback;
  timestamp: number;
}

/** The stored rating and the unsaved changes are separate, so that no answer and no refusal can undo a later change. */
export interface DishRating {
  stored?: ItemFeedback;
  /** Oldest first. Only the first is being sent. */
  unsaved: RatingChange[];
  /** The value of `saveCount` after this dish's last save. */
  lastSave: number;
  /** Whether the newest thumb was refused and undone. */
  isThumbRefused?: boolean;
}

export interface MealRatings {
  /** False if the meal's ratings haven't loaded. A thumb can create this record before that. */
  isLoaded: boolean;
  dishes: Partial<Record<number, DishRating>>;
}

interface RatingsState extends Record<Product, Partial<Record<number, MealRatings>>> {
  /** Counts all saves. A load compares it to find ratings that were saved after its request was sent. */
  saveCount: number;
  userFeedbackCommentModal: UserFeedbackCommentModal;
}

const initialState: RatingsState = {
  catering: {},
  pantrio: {},
  saveCount: 0,
  userFeedbackCommentModal: { isVisible: false, handleSubmit: null, userFeedbackComment: '' },
};

const mealOf = (state: RatingsState, { product, meal_id }: RatedMeal) =>
  (state[product][meal_id] ??= { isLoaded: false, dishes: {} });

const dishOf = (meal: MealRatings, item_id: number) =>
  (meal.dishes[item_id] ??= { unsaved: [], lastSave: 0 });

const isThumb = ({ user_feedback }: RatingChange) => 'is_positive' in user_feedback;

type Loaded = RatedMeal & { ratings: Record<number, ItemFeedback>; saveCountAtStart: number };

const slice = createSlice({
  name: 'dashboard/APP/client_session_ratings',
  initialState,
  reducers: {
    ratingsLoaded(state, { payload }: PayloadAction<Loaded>) {
      const meal = mealOf(state, payload);
      meal.isLoaded = true;
      for (const item_id of Object.keys({ ...meal.dishes, ...payload.ratings }).map(Number)) {
        const dish = dishOf(meal, item_id);
        if (dish.lastSave <= payload.saveCountAtStart) dish.stored = payload.ratings[item_id];
      }
    },
    ratingChanged(state, { payload }: PayloadAction<RatedDish & { change: RatingChange }>) {
      const dish = dishOf(mealOf(state, payload), payload.item_id);
      dish.unsaved.push(payload.change);
      if (isThumb(payload.change)) dish.isThumbRefused = false;
    },
    /** Ends the save of a change. Without `saved`, the change was refused or is unconfirmed, and is dropped. */
    ratingSaveEnded(
      state,
      { payload }: PayloadAction<RatedDish & { isUnconfirmed?: boolean; saved?: ItemFeedback }>,
    ) {
      const dish = dishOf(mealOf(state, payload), payload.item_id);
      const change = dish.unsaved.shift();
      if (!change) return;
      // A comment brings its thumb again, which may have been stored before.
      const isThumbStored = dish.stored?.is_positive === change.user_feedback.is_positive;
      if (isThumb(change) && !dish.unsaved.some(isThumb))
        dish.isThumbRefused = !payload.saved && !payload.isUnconfirmed && !isThumbStored;
      if (!payload.saved) return;
      state.saveCount += 1;
      dish.stored = payload.saved;
      dish.lastSave = state.saveCount;
    },
    showUserFeedbackCommentModal(state, { payload }: PayloadAction<UserFeedbackCommentModal>) {
      state.userFeedbackCommentModal = payload;
    },
  },
});

export const clientSessionRatingsReducer = slice.reducer;
export const { ratingsLoaded, ratingChanged, ratingSaveEnded, showUserFeedbackCommentModal } = slice.actions;

export const hideUserFeedbackCommentModal = () =>
  showUserFeedbackCommentModal({ isVisible: false, userFeedbackComment: null, handleSubmit: null });
