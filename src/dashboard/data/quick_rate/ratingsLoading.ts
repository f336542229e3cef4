import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { selectCookies, selectUserCompanyInfo } from '@/dashboard/state/user/userSelectors';
import { createV3Thunk } from '@/dashboard/state/v3State';
import { isPageCovered } from '@/ui/overlays/overlayNotice';
import { getRatingsSummary, getRecentUnratedMealServices } from '../feedback/ratingsApi';
import { fetchRatingsForMealsCallback } from '../feedback/ratingsCallbacks';
import type { RatingsState, SelectedMealService } from './ratingsSlice';

/** The loads of the quick-rate modal. A failure is only recorded in its state. */

export const noMealService: SelectedMealService = {
  date: null,
  id: null,
  index: 0,
  locationId: null,
  mealIds: [],
  mealType: null,
  productType: null,
  time: null,
  timezone: null,
};

export const hiddenToast: RatingsState['mealRatingToast'] = {
  data: {},
  error: null,
  isVisible: false,
  loadId: null,
  mealServiceDate: null,
  mealType: null,
};

export const fetchRecentUnratedMealServices = createV3Thunk(
  'ratings/fetchRecentUnratedMealServices',
  async ({ useUserSchedule }: { useUserSchedule?: boolean }, { getState }) => {
    const hasSchedule = Boolean(selectUserCompanyInfo(getState()).mySchedule);
    const cookies = selectCookies(getState());
    const services = await getRecentUnratedMealServices({
      cookies,
      useUserSchedule: useUserSchedule && hasSchedule,
    });
    // Don't cover a drawer that the user has opened meanwhile, and may be typing in. Another screen or the next start
    // asks again.
    return isPageCovered() ? [] : services;
  },
);

export const fetchRatingsForMeals = createV3Thunk(
  'ratings/fetchRatingsForMeals',
  (argument: { isInBackground?: boolean; mealIds: number[] }, api) =>
    fetchRatingsForMealsCallback(argument, api),
);

/** Replaces the ratings of one menu and leaves the others. No view calls it yet. @public */
export const refetchRatingsForAMeal = createV3Thunk(
  'ratings/refetchRatingsForAMeal',
  ({ mealId }: { mealId: number }, api) => fetchRatingsForMealsCallback({ mealIds: [mealId] }, api),
);

export interface SummaryRequest {
  mealIds: number[];
  mealService: { date?: string | null };
  mealType: string | null;
}

export const fetchRatingsSummary = createV3Thunk(
  'ratings/fetchRatingsSummary',
  ({ mealIds }: SummaryRequest, { getState }) =>
    getRatingsSummary({ cookies: selectCookies(getState()), mealIds }),
);

export function addLoadingCases(builder: ActionReducerMapBuilder<RatingsState>): void {
  builder
    .addCase(fetchRecentUnratedMealServices.pending, ({ unratedMealServices }) => {
      unratedMealServices.isLoading = true;
    })
    .addCase(fetchRecentUnratedMealServices.fulfilled, (state, { payload }) => {
      state.unratedMealServices.isLoading = false;
      // Doesn't interrupt a rating in progress.
      if (state.quickRateModalState.isOpen || state.quickRateModalState.pendingStep) return;
      state.unratedMealServices.data = payload;
      state.quickRateModalState.isOpen = payload.length > 0;
      state.quickRateModalState.mealService = { ...noMealService, ...payload[0] };
    })
    .addCase(fetchRecentUnratedMealServices.rejected, ({ unratedMealServices }) => {
      unratedMealServices.isLoading = false;
    })

    .addCase(fetchRatingsForMeals.pending, ({ mealRatings }, { meta }) => {
      mealRatings.loadId = meta.requestId;
      if (meta.arg.isInBackground) return;
      mealRatings.data = [];
      mealRatings.error = null;
      mealRatings.isLoading = true;
    })
    .addCase(fetchRatingsForMeals.fulfilled, ({ mealRatings }, { meta, payload }) => {
      if (mealRatings.loadId !== meta.requestId) return;
      mealRatings.data = meta.arg.mealIds.flatMap((id) => payload.find(({ meal }) => meal === id) ?? []);
      mealRatings.isLoading = false;
    })
    .addCase(fetchRatingsForMeals.rejected, ({ mealRatings }, { meta }) => {
      if (mealRatings.loadId === meta.requestId) mealRatings.isLoading = false;
    })

    .addCase(refetchRatingsForAMeal.pending, ({ mealRatings }) => {
      mealRatings.isRefetching = true;
    })
    .addCase(refetchRatingsForAMeal.fulfilled, ({ mealRatings }, { meta, payload }) => {
      mealRatings.isRefetching = false;
      const position = mealRatings.data.findIndex(({ meal }) => meal === meta.arg.mealId);
      if (position >= 0 && payload[0]) mealRatings.data[position] = payload[0];
    })
    .addCase(refetchRatingsForAMeal.rejected, ({ mealRatings }) => {
      mealRatings.isRefetching = false;
    })

    .addCase(fetchRatingsSummary.pending, (state, { meta }) => {
      state.mealRatingToast = { ...hiddenToast, loadId: meta.requestId };
    })
    .addCase(fetchRatingsSummary.fulfilled, (state, { meta, payload }) => {
      if (state.mealRatingToast.loadId !== meta.requestId) return;
      const { mealService, mealType } = meta.arg;
      const { date: mealServiceDate = null } = mealService;
      state.mealRatingToast = { ...hiddenToast, data: payload, isVisible: true, mealServiceDate, mealType };
    })
    .addCase(fetchRatingsSummary.rejected, ({ mealRatingToast }, { error, meta }) => {
      if (mealRatingToast.loadId === meta.requestId) mealRatingToast.error = error.message ?? '';
    });
}
