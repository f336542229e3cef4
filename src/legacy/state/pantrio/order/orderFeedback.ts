import { cancelMealFeedbackForm } from '../../feedback/mealFeedbackForm';
import { saveMealFeedbackForm } from '../../feedback/mealFeedbackSaving';
import { set_feedback_on_meal_item } from '../../ratings/ratingsOperations';
import type { LegacyThunk } from '../../store';
import { selectOrderModal } from '../pantrioSelectors';
import { loadMealDetail } from './orderLoading';
import { updateMealFeedbackForm } from './orderModalSlice';

/** For the team's feedback. What the user said is saved whether or not this succeeds. */
const reloadMeal =
  (mealId: number): LegacyThunk =>
  (dispatch) =>
    dispatch(loadMealDetail({ mealId })).catch(() => undefined);

/** Resolves whether the form was saved. */
export const submitMealFeedback = () =>
  saveMealFeedbackForm({
    product: 'pantrio',
    reloadMeal,
    selectForm: (state) => selectOrderModal(state).mealFeedbackForm,
    selectMealId: (state) => selectOrderModal(state).mealId,
    setForm: updateMealFeedbackForm,
  });

export const cancelMealFeedback = (): LegacyThunk<void> => (dispatch, getState) => {
  const form = selectOrderModal(getState()).mealFeedbackForm;
  if (form) dispatch(updateMealFeedbackForm(cancelMealFeedbackForm(form)));
};

interface DishFeedback {
  itemId: number;
  itemOrdered?: boolean;
  mealId: number;
  userFeedback: { isPositive: boolean | null } | { userFeedbackComment: string };
}

/** Saves a dish's thumb or comment, and rejects when that fails. */
export const submitUserFeedback =
  ({ itemId, itemOrdered, mealId, userFeedback }: DishFeedback): LegacyThunk =>
  async (dispatch) => {
    const user_feedback =
      'isPositive' in userFeedback
        ? { is_positive: userFeedback.isPositive }
        : { user_feedback_comment: userFeedback.userFeedbackComment };
    const dish = { item_id: itemId, item_ordered: itemOrdered, meal_id: mealId };
    const isSaved = await dispatch(set_feedback_on_meal_item({ ...dish, product: 'pantrio', user_feedback }));
    if (!isSaved) throw new Error('The rating was not saved.');
    void dispatch(reloadMeal(mealId));
  };
