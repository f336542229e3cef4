import {
  cancelMealFeedback,
  submitMealFeedbackForm,
  updateMealFeedbackForm,
} from '../../state/catering/cateringFeedback';
import { selectCateringCalendar } from '../../state/catering/cateringSlice';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { MealFeedback } from '../feedback/MealFeedback';

/** Its own view, so that typing a comment redraws no dish. */
export function CateringMealFeedback() {
  const dispatch = useLegacyDispatch();
  const calendar = useLegacySelector(selectCateringCalendar);
  return (
    <MealFeedback
      cancel={() => dispatch(cancelMealFeedback())}
      form={calendar.meal_feedback_form}
      haveReasonsFailed={calendar.haveReasonsFailed}
      reasonList={calendar.meal_feedback_reasons}
      submitFeedback={() => dispatch(submitMealFeedbackForm())}
      updateForm={(fields) => dispatch(updateMealFeedbackForm(fields))}
    />
  );
}
