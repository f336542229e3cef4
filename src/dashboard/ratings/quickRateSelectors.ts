import { createSelector } from '@reduxjs/toolkit';

import {
  selectQuickRateModalMealRatings,
  selectQuickRateModalState,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { ProductType } from '@/dashboard/state/records';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';

/** One Pantrio menu makes the whole quick rate a Pantrio one. */
export const selectQuickRateProductType = (state: V3State): ProductType =>
  selectQuickRateModalMealRatings(state).data.some(({ isPantrio }) => isPantrio)
    ? PRODUCT_TYPES.PANTRIO
    : PRODUCT_TYPES.REFECTRA;

export const useQuickRateMealRatingProductType = () => useV3Selector(selectQuickRateProductType);

const selectPendingMenus = createSelector(
  [
    (state: V3State) => selectQuickRateModalState(state).mealService.mealIds,
    (state: V3State) => selectQuickRateModalState(state).helpUsCurateMealIds,
  ],
  (mealIds, pending) => ({ pendingMenusFromMealService: mealIds.filter((id) => pending.includes(id)) }),
);

/** The menus that the help-us-curate popup asks about, in the order of the service. */
export const useHelpUsCurateBetterModalState = () => useV3Selector(selectPendingMenus);
