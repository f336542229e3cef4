import { cancelMealFeedback, submitMealFeedback } from '../../state/pantrio/order/orderFeedback';
import { updateMealFeedbackForm } from '../../state/pantrio/order/orderModalSlice';
import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { MealFeedback } from '../feedback/MealFeedback';

export function PantrioMealFeedback() {
  const dispatch = useLegacyDispatch();
  const { mealFeedbackForm, mealFeedbackReasons } = useLegacySelector(selectOrderModal);
  return (
    <MealFeedback
      cancel={() => dispatch(cancelMealFeedback())}
      form={mealFeedbackForm}
      haveReasonsFailed={mealFeedbackReasons === null}
      reasonList={mealFeedbackReasons}
      submitFeedback={() => dispatch(submitMealFeedback())}
      updateForm={(fields) => dispatch(updateMealFeedbackForm(fields))}
    />
  );
}
