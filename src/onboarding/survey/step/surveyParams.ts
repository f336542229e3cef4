/** The records that the steps send: the user's progress, and ratings of dishes. */

import type {
  SurveyItemFeedback,
  SurveyProgress,
  SurveyProgressParams,
  SurveyStatus,
} from '@/dashboard/data/survey/surveyRecords';

const stage = (currentStep: number): SurveyProgress => ({
  currentStep,
  doneSteps: Array.from({ length: currentStep }, (_, index) => index + 1),
  nextStep: currentStep + 1,
});

/** The progress that is saved when the user moves on from each stage. The first stage is the account's creation. */
export const screenTracking = {
  dietary: stage(2),
  allergen: stage(3),
  portion: stage(4),
  budget: stage(5),
  filteredItem: stage(6),
  recommendedItem: stage(7),
  done: stage(8),
};

export const generateParamForTrackingSteps = (
  progress: SurveyProgress,
  status: SurveyStatus,
): SurveyProgressParams => ({ client: 'mobile_app', saved_data: { meta: progress }, status });

interface Rating {
  itemId: number;
  isPositive: boolean;
  multiplier: number;
}

/** The rating contains the current time. The survey's id is added when the rating is posted. */
export const generateParamForItemFeedback = ({
  itemId,
  isPositive,
  multiplier,
}: Rating): SurveyItemFeedback => ({
  timestamp: new Date().toISOString(),
  menu_item: itemId,
  scheduled_meal: null,
  is_positive: isPositive,
  item_ordered: false,
  user_survey: null,
  feedback_multiplier: multiplier,
});

/** A swipe to the right weighs twice as much as any other rating. */
export const getFeedbackMultiplier = (
  source: 'filteredItems' | 'recommendedItems',
  direction?: 'left' | 'right',
): number => (source === 'filteredItems' && direction === 'right' ? 2 : 1);
