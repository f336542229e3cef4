/*
 * Keeps everything the Pantrio overview shows in one slice of state. Loaders dispatch the slice's
 * own actions for meals, while insights, the ratings interval and load statuses arrive through
 * actions shared with the catering overview, which count here only if their product is 'pantrio'.
 * Recent meals start as bare ids and are swapped one by one for full records. The slice also
 * listens to saved orders, so the counts of upcoming meals follow the calendar.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { RATINGS_INTERVALS, type RatingsInterval } from '../../constants';
import { setOrders } from '../pantrio/calendar/mealListSlice';
import type { PantrioMeal } from '../pantrio/pantrioRecords';
import { calculateTotalNumberOfItemsInOrder } from '../pantrio/rules/orderLines';
import { addLoadCases, insightsChanged, ratingsIntervalChosen, type SummaryLoads } from './summaryLoads';
import type { Insights, MealScore } from './summaryRecords';

/** `items` holds only the dishes that the user ordered. */
export interface RecentMeal extends Omit<PantrioMeal, 'savorix'> {
  /**
   * Tells the two kinds of RecentMealEntry apart: fields other than the id may be read only after
   * a check that busy is false.
   */
  busy: false;
  numItemsOrdered: number;
  savorix?: MealScore | null;
}

/** Only the id is known until the meal is first shown. */
export type RecentMealEntry = RecentMeal | { busy: true; id: number };

export interface PantrioSummary extends Insights, SummaryLoads {
  ratingsInterval: RatingsInterval;
  /**
   * The outer busy belongs to the list of ids, and each entry has its own. A null list was never
   * filled, unlike an empty one.
   */
  recentMeals: { busy: boolean; meals: RecentMealEntry[] | null };
  upcomingMeals: PantrioMeal[] | null;
}

const initialState: PantrioSummary = {
  engagement: null,
  savorix: null,
  overallSatisfaction: null,
  ratingsInterval: RATINGS_INTERVALS[0],
  recentlyLikedItems: null,
  recentlyDislikedItems: null,
  recentMealFeedback: null,
  recentMeals: { busy: false, meals: null },
  topInfluencers: null,
  topItems: null,
  topMeals: null,
  upcomingMeals: null,
  loads: {},
};

const slice = createSlice({
  name: 'dashboard/pantrio/summary',
  initialState,
  reducers: {
    // Also empties loads, so failures remembered before the reset no longer count.
    summaryReset: () => initialState,
    upcomingMealsLoaded: (state, { payload }: PayloadAction<PantrioMeal[]>) => {
      state.upcomingMeals = payload;
    },
    recentMealsChanged: (state, { payload }: PayloadAction<PantrioSummary['recentMeals']>) => {
      state.recentMeals = payload;
    },
    recentMealLoaded: ({ recentMeals }, { payload }: PayloadAction<RecentMeal>) => {
      // Replaces by id and keeps the order. While the list is null nothing is stored, and a meal
      // whose id is no longer listed is dropped.
      recentMeals.meals &&= recentMeals.meals.map((entry) => (entry.id === payload.id ? payload : entry));
    },
    recentMealScored: (state, { payload }: PayloadAction<{ mealId: number; savorix?: MealScore }>) => {
      const entry = state.recentMeals.meals?.find(({ id }) => id === payload.mealId);
      // A busy entry has no score to update, so a score that arrives before its meal is ignored.
      if (entry && !entry.busy) entry.savorix = payload.savorix;
    },
  },
  extraReducers: (builder) => {
    addLoadCases(builder, 'pantrio');
    builder
      .addCase(insightsChanged, (state, { payload }) => {
        // Copies only the names present in the payload, so one answer leaves the other insights as
        // they are.
        if (payload.product === 'pantrio') Object.assign(state, payload.insights);
      })
      .addCase(ratingsIntervalChosen, (state, { payload }) => {
        if (payload.product === 'pantrio') state.ratingsInterval = payload.interval;
      })
      // After an order was saved, its meal moves to the other tab without a reload.
      .addCase(setOrders, ({ upcomingMeals }, { payload }) => {
        for (const meal of upcomingMeals ?? []) {
          // The payload is keyed by meal id. A meal without a key keeps its count, but an empty
          // list of lines is truthy and is counted anew.
          const lines = payload[meal.id];
          if (lines) meal.orderedItems = calculateTotalNumberOfItemsInOrder(lines);
        }
      });
  },
});

export const { recentMealLoaded, recentMealScored, recentMealsChanged, summaryReset, upcomingMealsLoaded } =
  slice.actions;
export const pantrioSummaryReducer = slice.reducer;
