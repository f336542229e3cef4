import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { RATINGS_INTERVALS, type RatingsInterval } from '../../constants';
import type { ScheduledMeal } from '../catering/cateringRecords';
import { addLoadCases, insightsChanged, ratingsIntervalChosen, type SummaryLoads } from './summaryLoads';
import type { InsightName, Insights, MealScore } from './summaryRecords';

/** The field of each insight in the catering overview's state. */
export const CATERING_FIELDS = {
  engagement: 'engagement',
  overallSatisfaction: 'overall_satisfaction',
  savorix: 'savorix',
  topInfluencers: 'top_influencers',
  topMeals: 'top_meals',
  topItems: 'top_items',
  recentMealFeedback: 'recent_meal_feedback',
  recentlyLikedItems: 'recently_liked_items',
  recentlyDislikedItems: 'recently_disliked_items',
} as const satisfies Record<InsightName, string>;

type CateringInsights = { [Name in InsightName as (typeof CATERING_FIELDS)[Name]]: Insights[Name] };

export interface CateringSummary extends CateringInsights, SummaryLoads {
  /** The location that all this data belongs to. */
  location_id: number | null;
  ratings_interval: RatingsInterval;
  upcoming_meals: ScheduledMeal[] | null;
  past_meals: ScheduledMeal[] | null;
  /** The last past meal. Null until its ratings are requested, and if there is no past meal. */
  recent_meal: (ScheduledMeal & { savorix?: MealScore }) | null;
}

const initialState: CateringSummary = {
  location_id: null,
  ratings_interval: RATINGS_INTERVALS[0],
  engagement: null,
  overall_satisfaction: null,
  savorix: null,
  top_influencers: null,
  top_meals: null,
  top_items: null,
  upcoming_meals: null,
  past_meals: null,
  recent_meal: null,
  recent_meal_feedback: null,
  recently_liked_items: null,
  recently_disliked_items: null,
  loads: {},
};

const slice = createSlice({
  name: 'dashboard/catering/summary',
  initialState,
  reducers: {
    /** While the overview loads again, it keeps some old data, but never that of another location. */
    summaryLocationChosen: (state, { payload }: PayloadAction<number | null>) =>
      state.location_id === payload
        ? state
        : { ...initialState, location_id: payload, ratings_interval: state.ratings_interval },
    mealsLoaded: (
      state,
      { payload }: PayloadAction<{ past: ScheduledMeal[]; upcoming: ScheduledMeal[] }>,
    ) => {
      state.upcoming_meals = payload.upcoming;
      state.past_meals = payload.past;
    },
    recentMealChanged: (state, { payload }: PayloadAction<ScheduledMeal | null>) => {
      state.recent_meal = payload;
    },
    mealScored: ({ recent_meal }, { payload }: PayloadAction<{ mealId: number; savorix?: MealScore }>) => {
      if (recent_meal?.id === payload.mealId) recent_meal.savorix = payload.savorix;
    },
  },
  extraReducers: (builder) => {
    addLoadCases(builder, 'catering');
    builder
      .addCase(insightsChanged, (state, { payload }) => {
        if (payload.product !== 'catering') return;
        for (const [name, value] of Object.entries(payload.insights)) {
          Object.assign(state, { [CATERING_FIELDS[name as InsightName]]: value });
        }
      })
      .addCase(ratingsIntervalChosen, (state, { payload }) => {
        if (payload.product === 'catering') state.ratings_interval = payload.interval;
      });
  },
});

export const { mealScored, mealsLoaded, recentMealChanged, summaryLocationChosen } = slice.actions;
export const cateringSummaryReducer = slice.reducer;
