import { useState } from 'react';
import { shallowEqual } from 'react-redux';

import { useDishPage } from '@/dashboard/common/dishPage';
import { selectFeedbackDraft } from '@/dashboard/data/feedback/feedbackDraftsSlice';
import type { ItemFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import { ITEM_CATEGORY_TYPES, PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { optimizeCloudinaryHref } from '@/dashboard/state/dishImages';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { selectQuickRateProductType } from '../quickRateSelectors';
import { saveAtOnce } from '../waitingSaves';
import {
  getQuickRateSource,
  isOrdered,
  selectIsItemUpdating,
  selectQuickRateMenu,
  toggleQuickRateFavorite,
  toggleQuickRateThumb,
} from './quickRateItemSaves';
import { useFeedbackDetails } from './useFeedbackDetails';

const PICTURE = { quality: 'auto:low', width: 100 };
const { ENTREES, SIDES } = ITEM_CATEGORY_TYPES;

const selectWasEaten = (state: V3State, item: ItemFeedback) =>
  selectQuickRateProductType(state) === PRODUCT_TYPES.PANTRIO
    ? isOrdered(item)
    : !selectQuickRateMenu(state, item.scheduledMeal)?.uneatenMealId;

/** One dish's row in the quick-rate modal. */
export function useQuickRateMenuItems({ item }: { item: ItemFeedback }) {
  const dispatch = useV3Dispatch();
  const page = useDishPage();
  const source = getQuickRateSource(item);
  const { dish } = source;
  const details = useFeedbackDetails(source, item);
  const [isCommentBoxOpen, setIsCommentBoxOpen] = useState(Boolean(details.comment));
  const state = useV3Selector((store) => {
    const tapped = selectFeedbackDraft(store, dish).isPositive;
    const rating = tapped === undefined ? (item.isPositive ?? null) : tapped;
    return {
      hideCommentsAndReasons: Boolean(selectQuickRateModalState(store).itemListScreen),
      hideReasons: rating !== false || !selectWasEaten(store, item),
      isUpdating: selectIsItemUpdating(store, dish),
      rating,
    };
  }, shallowEqual);

  return {
    ...details,
    ...state,
    imageUrl: optimizeCloudinaryHref(item.imageUrl, PICTURE),
    itemCategory: item.category?.toUpperCase() === ENTREES ? ENTREES : SIDES,
    showCommentsAndReasons: state.rating === false || isCommentBoxOpen,
    handleItemFavoriteClick: () => void dispatch(saveAtOnce('heart', toggleQuickRateFavorite(dish, page))),
    onAddCommentClick: () => setIsCommentBoxOpen(true),
    onThumbsDownClick: () => void dispatch(toggleQuickRateThumb(dish, false)),
    onThumbsUpClick: () => {
      if (dispatch(toggleQuickRateThumb(dish, true)) === null) setIsCommentBoxOpen(false);
    },
  };
}
