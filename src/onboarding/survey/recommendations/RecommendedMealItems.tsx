import { SurveyResultView } from '../result/SurveyResultView';
import { HEADINGS, type StepProps } from '../step/surveySteps';
import { RecommendedItemListView } from './RecommendedItemListView';

/** Step 5: the recommendations, and after them the result. */
export function RecommendedMealItems({ leaveSurvey, ...step }: StepProps & { leaveSurvey: () => void }) {
  return step.heading === HEADINGS.done ? (
    <SurveyResultView {...step} leaveSurvey={leaveSurvey} />
  ) : (
    <RecommendedItemListView {...step} />
  );
}
