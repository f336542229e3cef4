import { createSlice, isFulfilled, type PayloadAction } from '@reduxjs/toolkit';

import { getMonthYearFromDate, isSameMonthYear, type MonthYearOption } from '@/core/values/dates';
import type { Face } from '@/dashboard/ratings/meal_experience/mealExperienceRules';
import { selectCookies } from '@/dashboard/state/user/userSelectors';
import { createV3Thunk, type V3State } from '@/dashboard/state/v3State';
import type { MealExperience } from '../feedback/feedbackRecords';
import * as details from '../meal_details/mealDetailsFeedback';
import * as quickRate from '../quick_rate/ratingsSaving';
import { askUntilFresh } from '../savingRequests';
import { getPastOrders } from './ordersApi';
import type { ByDate, PastOrderGroup } from './ordersFormatters';

export interface PastOrdersState {
  /** The last load failed, so an empty list has no meaning. */
  hasFailed: boolean;
  /** True until the first load has ended. */
  isLoading: boolean;
  /** The latest load. Older answers are ignored: the user may have chosen another month. */
  loadId: string | null;
  meals: ByDate<PastOrderGroup>;
  /** The load that has brought `meals`. */
  mealsLoadId: string | null;
  /** The month to which `meals` belong. */
  mealsMonth: string | null;
  selectedMonthYear: MonthYearOption;
  /** By meal: the face that was tapped last, until it is saved or refused. */
  unsavedFaces: Partial<Record<number, Face>>;
}

const createInitialState = (): PastOrdersState => ({
  hasFailed: false,
  isLoading: true,
  loadId: null,
  meals: {},
  mealsLoadId: null,
  mealsMonth: null,
  selectedMonthYear: getMonthYearFromDate(Date.now()),
  unsavedFaces: {},
});

export const listMeals = (days: ByDate<PastOrderGroup>) =>
  Object.values(days).flatMap((groups) => groups.flatMap(({ meals }) => meals));

export const selectPastOrders = (state: V3State) => state.dashboard.orders.pastOrders;

export const setPastOrders = createV3Thunk(
  'pastOrderSlice/setPastOrders',
  (_: { isInBackground?: boolean } | void, { getState }) => {
    const { endDate, startDate } = selectPastOrders(getState()).selectedMonthYear;
    return askUntilFresh(() => getPastOrders({ cookies: selectCookies(getState()), endDate, startDate }));
  },
);

const pastOrdersSlice = createSlice({
  name: 'pastOrderSlice',
  initialState: createInitialState,
  reducers: {
    setSelectedMonthYear: (state, { payload }: PayloadAction<MonthYearOption>) => {
      if (!isSameMonthYear(state.selectedMonthYear, payload)) state.selectedMonthYear = payload;
    },
    setUnsavedFace: (state, { payload }: PayloadAction<{ face?: Face; mealId: number }>) => {
      state.unsavedFaces[payload.mealId] = payload.face;
    },
    /** The changes made in the quick-rate modal, by meal id. */
    updateMealRatingsOnPastOrdersPage: (
      state,
      {
        payload: { date, mealIdExperienceMap },
      }: PayloadAction<{ date: string; mealIdExperienceMap: Partial<Record<number, MealExperience>> }>,
    ) => {
      for (const meal of state.meals[date]?.flatMap(({ meals }) => meals) ?? []) {
        const experience = mealIdExperienceMap[meal.meal];
        if (!experience) continue;
        meal.id = experience.id;
        meal.isPositive = experience.isPositive;
        meal.reasons = experience.reasons;
      }
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(setPastOrders.pending, (state, { meta }) => {
        state.loadId = meta.requestId;
        if (meta.arg?.isInBackground) return;
        state.hasFailed = false;
        state.isLoading = true;
        const month = state.selectedMonthYear.startDate;
        // Cleared now, because another month's meals must not show under this month's name if the load fails.
        if (state.mealsMonth !== month) state.meals = {};
        state.mealsMonth = month;
      })
      .addCase(setPastOrders.fulfilled, (state, { meta, payload }) => {
        if (state.loadId !== meta.requestId) return;
        state.hasFailed = false;
        state.isLoading = false;
        state.meals = payload;
        state.mealsLoadId = meta.requestId;
      })
      .addCase(setPastOrders.rejected, (state, { meta }) => {
        if (state.loadId !== meta.requestId) return;
        // In the background a failure leaves the list as it is, also an empty one.
        if (state.isLoading) state.hasFailed = true;
        state.isLoading = false;
      })
      // Without the id of a first rating the next tap would create another one.
      .addMatcher(
        isFulfilled(
          quickRate.addMealExperienceFeedback,
          quickRate.updateMealExperienceFeedback,
          details.addMealExperienceFeedback,
          details.updateMealExperienceFeedback,
        ),
        (state, { meta, payload: { id, isPositive, reasons } }) => {
          const rated = listMeals(state.meals).find(({ meal }) => meal === meta.arg.meal);
          if (rated) Object.assign(rated, { id, isPositive, reasons });
        },
      );
  },
});

export const { setSelectedMonthYear, setUnsavedFace, updateMealRatingsOnPastOrdersPage } =
  pastOrdersSlice.actions;
export const pastOrdersReducer = pastOrdersSlice.reducer;
