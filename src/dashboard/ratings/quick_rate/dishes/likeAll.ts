import type { ItemFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { likeMultipleItemsOnRating } from '@/dashboard/data/quick_rate/ratingsSaving';
import { selectQuickRateModalMealRatings } from '@/dashboard/data/quick_rate/ratingsSlice';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { saveAtOnce, sendWaitingSaves } from '../../waitingSaves';

/** Likes these dishes, the disliked ones too. */
export const likeAll =
  (items: ItemFeedback[]) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    // Send waiting comments first. Otherwise they would be lost, or a late answer could bring back a dislike.
    await sendWaitingSaves();
    if (selectQuickRateModalMealRatings(getState()).isRefetching || items.length === 0) return;
    const payload = items.map(({ menuItem, scheduledMeal }) => ({ meal: scheduledMeal, menuItem }));
    const mealIds = [...new Set(payload.map(({ meal }) => meal))];
    const result = await dispatch(
      saveAtOnce('like all', () => dispatch(likeMultipleItemsOnRating({ mealIds, payload }))),
    );
    if (likeMultipleItemsOnRating.rejected.match(result)) void dispatch(addAppError({ error: result.error }));
  };
