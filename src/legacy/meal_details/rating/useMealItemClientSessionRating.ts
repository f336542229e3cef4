import type { RatedDish } from '../../state/ratings/ratingRecords';
import { selectSessionRating } from '../../state/ratings/ratingsSelectors';
import { useLegacySelector } from '../../state/store';

interface ShownRating {
  isPositive?: boolean | null;
  userFeedbackComment?: string | null;
  timestamp?: number;
}

interface RatingSources {
  dish: RatedDish;
  areThereMealItemRatingsForMeal: boolean;
  priorFeedback: ShownRating | null | undefined;
}

/**
 * What a dish's row shows: its rating in this meal, saved or not. Without one, the rating of an earlier meal stands in
 * until this meal's ratings count.
 */
export function useMealItemClientSessionRating({
  dish,
  areThereMealItemRatingsForMeal,
  priorFeedback,
}: RatingSources) {
  const rating = useLegacySelector((state) => selectSessionRating(state, dish));
  const standIn = areThereMealItemRatingsForMeal ? undefined : priorFeedback;
  const shown: ShownRating | null | undefined = rating
    ? {
        isPositive: rating.is_positive,
        userFeedbackComment: rating.user_feedback_comment,
        timestamp: rating.timestamp,
      }
    : standIn;
  return {
    ...shown,
    /** Pressing the thumb of an earlier meal's rating is no repeat: it rates this meal. */
    isRepeat: (isPositive: boolean) => rating?.is_positive === isPositive,
  };
}
