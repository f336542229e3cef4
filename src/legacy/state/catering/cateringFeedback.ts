import { snakeToCamel } from '@/core/values/keyCase';
import { cancelMealFeedbackForm, type SavedMealFeedback } from '../feedback/mealFeedbackForm';
import { type MealFeedbackHome, saveMealFeedbackForm } from '../feedback/mealFeedbackSaving';
import type { UserFeedback } from '../ratings/ratingRecords';
import { saveItemFeedback } from '../ratings/ratingsOperations';
import type { LegacyThunk } from '../store';
import { get_meal_detail } from './cateringApi';
import { load_meal_detail } from './cateringLoading';
import { feedbackFormChanged, selectCateringCalendar } from './cateringSlice';

/** Saves a thumb or a comment. Rejects if that fails. `item_id` is the dish's `base_id`. */
export const submitCateringMenuItemfeedback =
  (meal_id: number, item_id: number, user_feedback: UserFeedback): LegacyThunk =>
  async (dispatch) => {
    await dispatch(saveItemFeedback({ product: 'catering', meal_id, item_id, user_feedback }));
    // Load the meal again, because the user's thumbs change their score in the team's feedback.
    void dispatch(load_meal_detail({ id: meal_id }));
  };

const home: MealFeedbackHome = {
  product: 'catering',
  selectMealId: (state) => selectCateringCalendar(state).meal_id,
  selectForm: (state) => selectCateringCalendar(state).meal_feedback_form,
  setForm: feedbackFormChanged,
  getTeamFeedback: async (id, user) => {
    const { team_feedback } = await get_meal_detail({ meal: { id }, user });
    return snakeToCamel<SavedMealFeedback[] | null | undefined>(team_feedback);
  },
  reloadMeal: (id) => load_meal_detail({ id }),
};

export const updateMealFeedbackForm = feedbackFormChanged;

/** Rejects if saving the form fails. */
export const submitMealFeedbackForm = () => saveMealFeedbackForm(home);

export const cancelMealFeedback = (): LegacyThunk<void> => (dispatch, getState) => {
  const form = home.selectForm(getState());
  if (form) dispatch(feedbackFormChanged(cancelMealFeedbackForm(form)));
};
