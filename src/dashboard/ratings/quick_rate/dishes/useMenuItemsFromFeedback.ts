import { useState } from 'react';

import { selectUserLocationsState } from '@/dashboard/common/useUserLocationsState';
import type { ItemFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { RATINGS_ITEM_LIST_SCREEN_OPTIONS } from '@/dashboard/data/feedback/ratingsConstants';
import { selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import {
  selectUserHasCompletedDietarySetup,
  selectUserTasteProfileIds,
} from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { requireDietarySetup } from '../../abilityToRate';
import { likeAll } from './likeAll';

export interface ListedDish {
  item: ItemFeedback;
  vendorName: string;
}

function selectHasDietarySwitch(state: V3State): boolean {
  const { isRestrictedDashboardDataAtAnyCompany, isUserGuestOnly } = selectUserLocationsState(state);
  return !isRestrictedDashboardDataAtAnyCompany && !isUserGuestOnly;
}

/** The dietary filter and "Like All" of a list of dishes. */
export function useMenuItemsFromFeedback(dishes: ListedDish[]) {
  const dispatch = useV3Dispatch();
  const hasSetup = useV3Selector(selectUserHasCompletedDietarySetup);
  const needs = useV3Selector(selectUserTasteProfileIds);
  const hasDietarySwitch = useV3Selector(selectHasDietarySwitch);
  const itemListScreen = useV3Selector((state) => selectQuickRateModalState(state).itemListScreen);
  const [isFilterWanted, setIsFilterWanted] = useState(hasSetup);
  // Also while "Like All" waits for earlier saves: it would overwrite a thumb given meanwhile.
  const [isLiking, setIsLiking] = useState(false);

  const matches = dishes.filter(
    ({ item }) => (hasSetup && needs.length === 0) || item.dietaryTags?.some((id) => needs.includes(id)),
  );
  // A filter that can't be turned off would hide dishes for good.
  const isDietaryFilterEnabled = isFilterWanted && hasDietarySwitch && matches.length > 0;
  const shown = isDietaryFilterEnabled ? matches : dishes;
  return {
    allLiked: shown.length > 0 && shown.every(({ item }) => item.isPositive),
    disableDietarySwitch: matches.length === 0,
    hasDietarySwitch,
    isDietaryFilterEnabled,
    isLiking,
    items: shown,
    showLikeAllButton: itemListScreen !== RATINGS_ITEM_LIST_SCREEN_OPTIONS.DISLIKED_OPTIONS,
    handleLikeAllClick: () => {
      if (!dispatch(requireDietarySetup())) return;
      setIsLiking(true);
      void dispatch(likeAll(shown.map(({ item }) => item))).finally(() => setIsLiking(false));
    },
    handleSwitchChange: (isOn: boolean) => {
      if (dispatch(requireDietarySetup())) setIsFilterWanted(isOn);
    },
  };
}

export type DishListState = ReturnType<typeof useMenuItemsFromFeedback>;
