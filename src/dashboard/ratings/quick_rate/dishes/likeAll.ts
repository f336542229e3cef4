import type { ItemFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { likeMultipleItemsOnRating } from '@/dashboard/data/quick_rate/ratingsSaving';
import { selectQuickRateModalMealRatings } from '@/dashboard/data/quick_rate/ratingsSlice';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { requireDietarySetup } from '../../abilityToRate';
import { cancelSave, dishSaveKey, saveAtOnce } from '../../waitingSaves';

/** Likes these dishes, the disliked ones too. */
export const likeAll =
  (items: ItemFeedback[]) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    const { isRefetching } = selectQuickRateModalMealRatings(getState());
    if (isRefetching || items.length === 0 || !dispatch(requireDietarySetup())) return;
    // As with a thumb: the waiting reasons of a dislike no longer apply.
    for (const { isPositive, menuItem, scheduledMeal } of items) {
      if (!isPositive) cancelSave(dishSaveKey(scheduledMeal, menuItem));
    }
    const payload = items.map(({ menuItem, scheduledMeal }) => ({ meal: scheduledMeal, menuItem }));
    const mealIds = [...new Set(payload.map(({ meal }) => meal))];
    const result = await dispatch(
      saveAtOnce('like all', () => dispatch(likeMultipleItemsOnRating({ mealIds, payload }))),
    );
    if (likeMultipleItemsOnRating.rejected.match(result)) void dispatch(addAppError({ error: result.error }));
  };
