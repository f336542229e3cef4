import { cancelMealFeedbackForm } from '../feedback/mealFeedbackForm';
import { type MealFeedbackHome, saveMealFeedbackForm } from '../feedback/mealFeedbackSaving';
import type { UserFeedback } from '../ratings/ratingRecords';
import { set_feedback_on_meal_item } from '../ratings/ratingsOperations';
import type { LegacyThunk } from '../store';
import { load_meal_detail } from './cateringLoading';
import { feedbackFormChanged, selectCateringCalendar } from './cateringSlice';

/** Saves a thumb or a comment, and rejects when that fails. A dish is rated under its `base_id`. */
export const submitCateringMenuItemfeedback =
  (meal_id: number, item_id: number, user_feedback: UserFeedback): LegacyThunk =>
  async (dispatch) => {
    const isSaved = await dispatch(
      set_feedback_on_meal_item({ product: 'catering', meal_id, item_id, user_feedback }),
    );
    if (!isSaved) throw new Error('The rating was not saved.');
    // The user's score in the team's feedback follows their thumbs.
    void dispatch(load_meal_detail({ id: meal_id }));
  };

const home: MealFeedbackHome = {
  product: 'catering',
  selectMealId: (state) => selectCateringCalendar(state).meal_id,
  selectForm: (state) => selectCateringCalendar(state).meal_feedback_form,
  setForm: feedbackFormChanged,
  reloadMeal: (id) => load_meal_detail({ id }),
};

export const updateMealFeedbackForm = feedbackFormChanged;

/** Resolves whether the form was saved. */
export const submitMealFeedbackForm = () => saveMealFeedbackForm(home);

export const cancelMealFeedback = (): LegacyThunk<void> => (dispatch, getState) => {
  const form = home.selectForm(getState());
  if (form) dispatch(feedbackFormChanged(cancelMealFeedbackForm(form)));
};
