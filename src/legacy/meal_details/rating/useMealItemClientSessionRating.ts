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
 * The rating in a dish's row: the one for this meal, saved or not. Without one, it shows the rating of an earlier meal,
 * unless this meal already has other ratings.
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
    /** Whether the user has already given this thumb for this meal. The rating of an earlier meal doesn't count. */
    isRepeat: (isPositive: boolean) => rating?.is_positive === isPositive,
  };
}
