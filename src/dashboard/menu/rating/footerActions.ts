import type { DishPage } from '@/dashboard/common/dishPage';
import { RATINGS_VIEWS, type RatingsItemListScreen } from '@/dashboard/data/feedback/ratingsConstants';
import { isRejected } from '@/dashboard/data/operationResults';
import { openQuickRateModal } from '@/dashboard/data/quick_rate/ratingsSlice';
import { requireDietarySetup } from '@/dashboard/ratings/abilityToRate';
import { sendWaitingSaves } from '@/dashboard/ratings/waitingSaves';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import type { MenuItem, ProductType } from '@/dashboard/state/records';
import { generateMealService } from '@/dashboard/state/rules/mealServiceKey';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { getMealIdsFromItems } from './cardRatingRules';

/** Opens the quick-rate modal with all dishes of the menus that have these `items`. */
export const openItemList =
  (page: DishPage, items: MenuItem[], itemListScreen: RatingsItemListScreen) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    if (!dispatch(requireDietarySetup())) return;
    const mealIds = getMealIdsFromItems(items);
    const rating = page
      .selectFeedback(getState())
      .mealRatings.data.find(({ meal }) => mealIds.includes(meal));
    const mealService = { ...generateMealService(rating), mealIds };
    // Sends the comments that cards still hold back, because the modal is about to load them.
    void sendWaitingSaves();
    dispatch(openQuickRateModal({ itemListScreen, mealService, view: RATINGS_VIEWS.CP_ITEM_LIST_VIEW }));
  };

/** The answer marks the menus as rated, which brings up the footer's thanks. */
export const likeAllItems =
  (page: DishPage, items: MenuItem[], productType: ProductType) =>
  async (dispatch: V3Dispatch): Promise<void> => {
    if (!dispatch(requireDietarySetup())) return;
    const payload = items.map(({ mealId, menuItemId }) => ({ meal: mealId, menuItem: menuItemId }));
    const result = await dispatch(
      page.likeMultipleItems({ mealIds: getMealIdsFromItems(items), payload, productType }),
    );
    if (isRejected(result)) await dispatch(addAppError({ error: result.error }));
  };
