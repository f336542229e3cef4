import type { DishPage } from '@/dashboard/common/dishPage';
import {
  getMealDetailsParams,
  type MealDetailsOrigin,
  selectLoadsBySchedule,
} from '@/dashboard/common/mealDetailsRoute';
import { dropFeedbackDraft } from '@/dashboard/data/feedback/feedbackDraftsSlice';
import { refreshMealDetailsMealServiceDetails } from '@/dashboard/data/meal_details/mealDetailsLoading';
import { isFulfilled } from '@/dashboard/data/operationResults';
import {
  openQuickRateModalOnItemRating,
  selectQuickRateModalState,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { requireDietarySetup } from '@/dashboard/ratings/abilityToRate';
import type { FeedbackSource } from '@/dashboard/ratings/item_feedback/useFeedbackDetails';
import { dishSaveKey, type Save, saveAtOnce, sendWaitingSaves } from '@/dashboard/ratings/waitingSaves';
import type { MenuItem } from '@/dashboard/state/records';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { noteForemostOverlay } from '@/ui/overlays/overlayNotice';
import {
  selectIsBeingRated,
  selectQuickRateRequest,
  selectShouldOpenQuickRate,
  selectStoredFeedback,
} from './cardRatingRules';

/** A dish as a page shows it. */
export interface RatedCard {
  hasOrders: boolean;
  /** Whether the card's screen is still in front. */
  isFocused: () => boolean;
  item: MenuItem;
  /** The route parameters of the meal details page. */
  origin?: MealDetailsOrigin;
  page: DishPage;
}

const REFRESH_DELAY = 1500;
let waitingRefresh: ReturnType<typeof setTimeout> | undefined;

/** The meal details page shows scores and counts. It reloads them once after a run of saves. */
const withRefresh =
  ({ item, origin, page }: RatedCard, save: Save<boolean>): Save<boolean> =>
  async (dispatch, getState) => {
    if (!page.isMealDetails) return dispatch(save);
    clearTimeout(waitingRefresh);
    const isSaved = await dispatch(save);
    const route = {
      ...getMealDetailsParams({ ...item, locationId: item.location.locationId }),
      donNotUpdateUserRating: true,
      useUserSchedule: selectLoadsBySchedule(getState(), origin),
    };
    clearTimeout(waitingRefresh);
    waitingRefresh = setTimeout(
      () => void dispatch(refreshMealDetailsMealServiceDetails(route)),
      REFRESH_DELAY,
    );
    return isSaved;
  };

const getDish = ({ item }: RatedCard) => ({ mealId: item.mealId, menuItem: item.menuItemId });

const getIdentity = ({ hasOrders, item }: RatedCard) => ({
  itemOrdered: hasOrders,
  menuItem: item.menuItemId,
  scheduledMeal: item.mealId,
});

export const getCardSource = (card: RatedCard): FeedbackSource => ({
  dish: getDish(card),
  quietTime: 1000,
  selectStored: (state) => selectStoredFeedback(state, card.page, card.item),
  saveDetails: ({ reasons, ...details }) =>
    withRefresh(card, async (dispatch) => {
      const payload = { ...getIdentity(card), ...details, ...(reasons.length > 0 && { reasons }) };
      return isFulfilled(
        await dispatch(card.page.updateItemFeedback({ ...getDish(card), id: details.id, payload })),
      );
    }),
});

/** Null removes the rating. A changed thumb drops its comment. */
const saveThumb =
  (card: RatedCard, id: number | null | undefined, isPositive: boolean | null): Save<boolean> =>
  async (dispatch) => {
    const { page } = card;
    const dish = getDish(card);
    dispatch(dropFeedbackDraft(dish));
    if (isPositive === null)
      return !id || isFulfilled(await dispatch(page.removeItemFeedback({ ...dish, id })));
    const payload = { ...getIdentity(card), isPositive };
    if (!id) return isFulfilled(await dispatch(page.addItemFeedback({ ...dish, payload })));
    const changed = { ...payload, userFeedbackComment: null };
    return isFulfilled(await dispatch(page.updateItemFeedback({ ...dish, id, payload: changed })));
  };

const openQuickRate =
  ({ item, page }: RatedCard, isLiked: boolean) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    const request = selectQuickRateRequest(getState(), page, item, isLiked);
    if (!request || selectQuickRateModalState(getState()).isOpen) return;
    // Sends the comments that other cards still hold back, because the modal is about to load them.
    void sendWaitingSaves();
    dispatch(openQuickRateModalOnItemRating(request));
  };

/**
 * Sets or removes the thumb as the store has it, because two quick taps come from the same render. `onOnlyRating` is
 * called at once if the quick-rate modal won't follow a new thumb.
 */
export const toggleCardThumb =
  (card: RatedCard, isThumbUp: boolean, onOnlyRating?: () => void) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<'ignored' | 'refused' | 'saved'> => {
    const { item, page } = card;
    if (selectIsBeingRated(getState(), page, item) || !dispatch(requireDietarySetup())) return 'ignored';
    const stored = selectStoredFeedback(getState(), page, item) ?? item.userItemFeedback;
    const rating = stored?.isPositive === isThumbUp ? null : isThumbUp;
    const leadsOn = rating !== null && selectShouldOpenQuickRate(getState(), page, item);
    if (rating !== null && !leadsOn) onOnlyRating?.();

    // The thumb itself may be in an overlay, that of the dish's details.
    const isCovered = noteForemostOverlay();
    const save = withRefresh(card, saveThumb(card, stored?.id, rating));
    if (!(await dispatch(saveAtOnce(dishSaveKey(item.mealId, item.menuItemId), save)))) return 'refused';
    // Meanwhile the user may be typing in another dish's drawer.
    if (leadsOn && card.isFocused() && !isCovered()) dispatch(openQuickRate(card, isThumbUp));
    return 'saved';
  };
