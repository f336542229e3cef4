import { camel_to_snake } from '@/core/values/keyCase';
import { cancelMealFeedbackForm } from '../../feedback/mealFeedbackForm';
import { saveMealFeedbackForm } from '../../feedback/mealFeedbackSaving';
import type { UserFeedback } from '../../ratings/ratingRecords';
import { saveItemFeedback } from '../../ratings/ratingsOperations';
import type { LegacyThunk } from '../../store';
import { getMeal } from '../pantrioApi';
import { selectOrderModal } from '../pantrioSelectors';
import { loadMealDetail } from './orderLoading';
import { updateMealFeedbackForm } from './orderModalSlice';

/** Updates the team's feedback. If that fails, the user's own feedback is still saved. */
const reloadMeal =
  (mealId: number): LegacyThunk =>
  (dispatch) =>
    dispatch(loadMealDetail({ mealId })).catch(() => undefined);

/** Rejects if saving the form fails. */
export const submitMealFeedback = () =>
  saveMealFeedbackForm({
    getTeamFeedback: async (mealId, { cookies }) => (await getMeal({ cookies, mealId })).teamFeedback,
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
  userFeedback: { isPositive?: boolean | null; userFeedbackComment?: string };
}

/** Saves a thumb, a comment or both for a dish. Rejects if that fails. */
export const submitUserFeedback =
  ({ itemId, itemOrdered, mealId, userFeedback }: DishFeedback): LegacyThunk =>
  async (dispatch) => {
    const user_feedback = camel_to_snake(userFeedback) as UserFeedback;
    const dish = { item_id: itemId, item_ordered: itemOrdered, meal_id: mealId };
    await dispatch(saveItemFeedback({ ...dish, product: 'pantrio', user_feedback }));
    void dispatch(reloadMeal(mealId));
  };
