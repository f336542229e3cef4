import type { DishPage } from '@/dashboard/common/dishPage';
import {
  changeFeedbackDraft,
  dropFeedbackDraft,
  selectFeedbackDraft,
  settleFeedbackDraft,
} from '@/dashboard/data/feedback/feedbackDraftsSlice';
import type { ItemFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import type { DishOfMeal } from '@/dashboard/data/feedback/feedbackReducers';
import { MENU_ITEM_RATING_NEGATIVE_TAG_VALUES } from '@/dashboard/data/feedback/ratingsConstants';
import { isFulfilled } from '@/dashboard/data/operationResults';
import {
  addItemFeedback,
  removeItemFeedback,
  setUserFavoriteState,
  updateItemFeedback,
} from '@/dashboard/data/quick_rate/ratingsSaving';
import { selectQuickRateModalMealRatings } from '@/dashboard/data/quick_rate/ratingsSlice';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { requireDietarySetup } from '../abilityToRate';
import { selectIsFavoriteLoading } from '../favoriteOperations';
import { selectQuickRateProductType } from '../quickRateSelectors';
import { dishSaveKey, type Save, saveAtOnce } from '../waitingSaves';
import { type FeedbackSource, getShownDetails } from './useFeedbackDetails';

/**
 * What the taps on a dish's row save. They read the dish from the store, because two quick taps come from the same
 * render.
 */

export const selectQuickRateMenu = (state: V3State, mealId: number) =>
  selectQuickRateModalMealRatings(state).data.find(({ meal }) => meal === mealId);

const selectEntry = (state: V3State, { mealId, menuItem }: DishOfMeal) =>
  selectQuickRateMenu(state, mealId)?.items.find((item) => item.menuItem === menuItem);

export const selectIsItemUpdating = (state: V3State, { menuItem }: DishOfMeal) =>
  menuItem in selectQuickRateModalMealRatings(state).updatingItem;

export const isOrdered = ({ orderCount = 0 }: ItemFeedback) => orderCount > 0;

const getIdentity = (item: ItemFeedback) => ({
  itemOrdered: isOrdered(item),
  menuItem: item.menuItem,
  scheduledMeal: item.scheduledMeal,
});

export function getQuickRateSource(item: ItemFeedback): FeedbackSource {
  const dish = { mealId: item.scheduledMeal, menuItem: item.menuItem };
  return {
    dish,
    quietTime: 2000,
    selectStored: (state) => selectEntry(state, dish),
    saveDetails:
      ({ id, reasons, userFeedbackComment }) =>
      async (dispatch) => {
        const payload = { ...getIdentity(item), id, reasons, userFeedbackComment };
        return isFulfilled(await dispatch(updateItemFeedback({ ...dish, id, payload })));
      },
  };
}

const saveThumb =
  (dish: DishOfMeal, item: ItemFeedback, isPositive: boolean | null): Save =>
  async (dispatch, getState) => {
    dispatch(changeFeedbackDraft({ change: { isPositive }, dish }));
    const sent = selectFeedbackDraft(getState(), dish);
    const { id } = item;
    let isSaved = true;
    if (isPositive === null) {
      if (id) isSaved = isFulfilled(await dispatch(removeItemFeedback({ ...dish, id })));
      if (isSaved) return dispatch(dropFeedbackDraft(dish));
    } else if (id) {
      const { comment, reasons } = getShownDetails(item, sent);
      const payload = { ...getIdentity(item), id, isPositive, reasons, userFeedbackComment: comment || null };
      isSaved = isFulfilled(await dispatch(updateItemFeedback({ ...dish, id, payload })));
    } else {
      // If the user hasn't eaten the dish, its quality can't be the reason, so there is nothing to ask.
      const reasons = isOrdered(item) ? [] : [MENU_ITEM_RATING_NEGATIVE_TAG_VALUES.didNotMeetPreferences];
      const payload = { ...getIdentity(item), id: null, isPositive, ...(!isPositive && { reasons }) };
      isSaved = isFulfilled(await dispatch(addItemFeedback({ ...dish, payload })));
    }
    return dispatch(settleFeedbackDraft({ dish, isSaved, sent }));
  };

/** Sets the thumb, or clears it when it is set. Returns the new rating, or undefined when the tap doesn't count. */
export const toggleQuickRateThumb =
  (dish: DishOfMeal, isThumbUp: boolean) =>
  (dispatch: V3Dispatch, getState: () => V3State): boolean | null | undefined => {
    const item = selectEntry(getState(), dish);
    if (!item || selectIsItemUpdating(getState(), dish) || !dispatch(requireDietarySetup())) return undefined;
    const rating = item.isPositive === isThumbUp ? null : isThumbUp;
    void dispatch(saveAtOnce(dishSaveKey(dish.mealId, dish.menuItem), saveThumb(dish, item, rating)));
    return rating;
  };

/** The page behind the modal saves the heart. Then both reload the dish's feedback. */
export const toggleQuickRateFavorite =
  (dish: DishOfMeal, page: DishPage) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    const state = getState();
    if (selectIsFavoriteLoading(state, page) || selectIsItemUpdating(state, dish)) return;
    const itemFavoriteId = selectEntry(state, dish)?.itemFavoriteId ?? null;
    const heart = { ...dish, productType: selectQuickRateProductType(state) };
    const result = await dispatch(page.setUserFavorite({ ...heart, itemFavoriteId }));
    if (!page.setUserFavorite.fulfilled.match(result)) {
      await dispatch(addAppError({ error: result.error }));
      return;
    }
    const changed = { ...heart, itemFavoriteId: itemFavoriteId ? null : result.payload.id };
    await Promise.all([
      dispatch(setUserFavoriteState(changed)),
      dispatch(page.setUserFavoriteState(changed)),
    ]);
  };
