import {
  cancelMealFeedback,
  submitMealFeedbackForm,
  updateMealFeedbackForm,
} from '../../state/catering/cateringFeedback';
import { selectCateringCalendar } from '../../state/catering/cateringSlice';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { MealFeedback } from '../feedback/MealFeedback';

/** A component of its own, so that typing a comment re-renders no dish. */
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
