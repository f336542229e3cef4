import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { RATINGS } from '@/dashboard/data/feedback/ratingsConstants';
import { selectQuickRateModalMealRatings, selectRatings } from '@/dashboard/data/quick_rate/ratingsSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import {
  type Face,
  getMealExperienceCommentState,
  getMealExperienceNegativeTags,
  getMealExperienceRatingState,
  getMealExperienceRatingValue,
  getSelectedTagsValue,
  hasFoodQualityIssue,
  keepOfferedReasons,
  type ReasonChip,
} from './mealExperienceRules';
import {
  type ExperienceOwner,
  type MealExperienceChange,
  quickRateExperiences,
} from './mealExperienceSaving';

interface BlockOptions {
  mealFeedback: MealFeedback;
  onMealExperienceChange: (change: MealExperienceChange) => void;
}

/**
 * What a face block shows and does. It keeps nothing itself: it shows the menu's waiting change, or else its record,
 * so two blocks of one menu agree and a refused save is undone in both.
 */
export function useMealExperienceComponentCommonState({
  mealFeedback,
  onMealExperienceChange,
  owner,
}: BlockOptions & { owner: ExperienceOwner }) {
  const dispatch = useV3Dispatch();
  const { meal } = mealFeedback;
  const waiting = useV3Selector((state) => selectRatings(state).waitingChanges[meal]);
  const whileSaving = useV3Selector((state) => owner.selectMealRatings(state).experienceSaves[meal]?.saved);
  const isUpdating = whileSaving !== undefined;

  const shown = { ...mealFeedback, ...waiting };
  const selectedRating = getMealExperienceRatingState(shown, isUpdating);
  const comment = getMealExperienceCommentState(shown, isUpdating);
  const negativeTags = getMealExperienceNegativeTags(shown, true);
  const reasons = getSelectedTagsValue(negativeTags);
  const doesAnyItemHaveFoodQualityIssue = hasFoodQualityIssue(mealFeedback);
  const asksForReasons =
    selectedRating === RATINGS.HAPPY ? doesAnyItemHaveFoodQualityIssue : selectedRating !== null;

  // Only what the user has changed is sent, but a face and its reasons belong together.
  const rating = { isPositive: getMealExperienceRatingValue(selectedRating), reasons };

  return {
    asksForReasons,
    comment,
    didntTryMenu: Boolean(mealFeedback.uneatenMealId),
    isUpdating,
    isUpdatingMealExperienceId: isUpdating && !whileSaving.id,
    isUpdatingRatingFace: selectedRating !== getMealExperienceRatingState(whileSaving ?? mealFeedback),
    negativeTags,
    selectedRating,
    showFaceRatingWarning: asksForReasons && reasons.length === 0 && comment.trim() === '',

    handleCommentBlur: () => {
      if (waiting) onMealExperienceChange({});
    },
    // Without an id, the menu may still be unrated. Then the comment's save has to create the rating, which needs the
    // face.
    handleCommentChange: (text: string) =>
      onMealExperienceChange({ ...(!mealFeedback.id && rating), comment: text }),
    /** Sends a refused comment again. */
    handleCommentFocus: () => {
      if (waiting?.comment !== undefined) onMealExperienceChange({ comment: waiting.comment });
    },
    onNegativeTagsChange: (chips: ReasonChip[]) =>
      onMealExperienceChange({ ...rating, reasons: getSelectedTagsValue(chips) }),
    onRatingFaceClick: (face: Face) => {
      // Asks the store, because two quick taps both see the last drawing.
      const isBusy = dispatch(
        (_, getState) =>
          meal in owner.selectMealRatings(getState()).experienceSaves ||
          selectQuickRateModalMealRatings(getState()).isUpdatingUneatenMeal,
      );
      if (isBusy || face === selectedRating) return;
      const isPositive = getMealExperienceRatingValue(face);
      onMealExperienceChange({ isPositive, reasons: keepOfferedReasons({ isPositive, reasons }) });
    },
  };
}

export const useMealExperienceComponentState = (options: BlockOptions) =>
  useMealExperienceComponentCommonState({ ...options, owner: quickRateExperiences });

export type FaceBlockState = ReturnType<typeof useMealExperienceComponentState>;
