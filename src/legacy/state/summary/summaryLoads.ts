import { createAction, type ActionReducerMapBuilder } from '@reduxjs/toolkit';

import type { RatingsInterval } from '@/core/legacyConstants';
import type { Product } from '../app/user';
import type { InsightName, Insights } from './summaryRecords';

/** One request of an overview. "meals" fills the catering overview's upcoming, past and recent meals. */
export type LoadName =
  | Exclude<InsightName, 'recentlyLikedItems' | 'recentlyDislikedItems'>
  | 'recentItemRatings'
  | 'meals'
  | 'upcomingMeals'
  | 'recentMeals'
  | `recentMeal ${number}`
  | `mealScore ${number}`;

export interface SummaryLoads {
  /** The newest request of each load. The answers of older ones are dropped. */
  loadIds: Partial<Record<LoadName, string>>;
  /** Holds until the load starts again. */
  hasFailed: Partial<Record<LoadName, boolean>>;
}

interface Load {
  product: Product;
  name: LoadName;
}

export const loadStarted = createAction<Load & { id: string }>('dashboard/summary/loadStarted');
export const loadFailed = createAction<Load>('dashboard/summary/loadFailed');
export const insightsChanged = createAction<{ product: Product; insights: Partial<Insights> }>(
  'dashboard/summary/insightsChanged',
);
export const ratingsIntervalChosen = createAction<{ product: Product; interval: RatingsInterval }>(
  'dashboard/summary/ratingsIntervalChosen',
);

export function addLoadCases<State extends SummaryLoads>(
  builder: ActionReducerMapBuilder<State>,
  product: Product,
): void {
  builder
    .addCase(loadStarted, (state, { payload }) => {
      if (payload.product !== product) return;
      state.loadIds[payload.name] = payload.id;
      delete state.hasFailed[payload.name];
    })
    .addCase(loadFailed, (state, { payload }) => {
      if (payload.product === product) state.hasFailed[payload.name] = true;
    });
}
