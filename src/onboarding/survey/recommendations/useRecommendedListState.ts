import type { SurveyDish } from '@/dashboard/data/survey/surveyRecords';
import { selectSurveyState } from '@/dashboard/data/survey/surveySlice';
import { triggerVibration } from '@/ui/haptics';
import {
  generateParamForItemFeedback,
  generateParamForTrackingSteps,
  getFeedbackMultiplier,
  screenTracking,
} from '../step/surveyParams';
import type { StepProps } from '../step/surveySteps';
import { useSurveyDispatch, useSurveyOperations, useSurveySelector } from '../step/surveyStore';
import { useStepLoad } from '../step/useStepLoad';

export function useRecommendedListState({ nextStep }: Pick<StepProps, 'nextStep'>) {
  const dispatch = useSurveyDispatch();
  const operations = useSurveyOperations();
  const { recommendedItems, selectedRecommendedItems } = useSurveySelector(selectSurveyState);
  const load = useStepLoad(operations.loadRecommendedItem);
  return {
    load,
    recommendedItems,
    selectedRecommendedItems,
    setRecommendedItem: ({ id }: SurveyDish) => {
      const multiplier = getFeedbackMultiplier('recommendedItems');
      triggerVibration();
      dispatch(
        operations.selectRecommendedItem(
          generateParamForItemFeedback({ itemId: id, isPositive: true, multiplier }),
        ),
      );
    },
    nextHandler: () => {
      const body = generateParamForTrackingSteps(screenTracking.recommendedItem, 'pending');
      void dispatch(operations.submitUserItemFeedback('recommended', selectedRecommendedItems));
      void dispatch(operations.patchOrPostUserSurvey({ body }));
      nextStep();
    },
  };
}
