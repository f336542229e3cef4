/*
 * Defines the actions by which both overviews learn about loads, insights and the chosen interval.
 * Loaders dispatch them with a product, and as every slice reducer receives every action, each
 * slice has to compare that product with its own. The statuses are kept by load name beside the
 * data.
 */
import { createAction, type ActionReducerMapBuilder } from '@reduxjs/toolkit';

import type { Load, Loads } from '@/core/http/newestLoad';
import type { RatingsInterval } from '../../constants';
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
  loads: Loads<LoadName>;
}

export const loadChanged = createAction<Load & { product: Product; name: LoadName }>(
  'dashboard/summary/loadChanged',
);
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
  builder.addCase(loadChanged, (state, { payload: { id, name, status, ...payload } }) => {
    // Without this check a catering load would overwrite the Pantrio entry of the same name. The
    // entry is replaced as a whole, so a new id never keeps an old status.
    if (payload.product === product) state.loads[name] = { id, status };
  });
}
