import { nanoid } from '@reduxjs/toolkit';

import { ratingsIntervalToDateRange, type RatingsInterval } from '@/core/legacyConstants';
import { add_app_error } from '../app/appErrors';
import { selectLocation } from '../app/header';
import { type Product, selectCookies } from '../app/user';
import type { LegacyState, LegacyThunk } from '../store';
import * as api from './overviewApi';
import {
  insightsChanged,
  loadFailed,
  loadStarted,
  ratingsIntervalChosen,
  type LoadName,
} from './summaryLoads';
import { selectRatingsInterval } from './summarySelectors';

export const selectSession = (state: LegacyState) => ({ cookies: selectCookies(state) });

export function getLocationRequest(state: LegacyState, product: Product) {
  const location = selectLocation(state, product);
  if (!location) throw new Error(`No location is chosen for ${product}.`);
  return { ...selectSession(state), addressId: location.id };
}

interface Load<Answer> {
  product: Product;
  name: LoadName;
  ask: (state: LegacyState) => Promise<Answer>;
  /** Whatever it does after waiting must check `isNewest` again. */
  onAnswer: (answer: Answer, isNewest: () => boolean) => unknown;
  onFailure?: () => void;
}

/** Runs one load of an overview. Its answer or failure counts only if no newer one has started. Never rejects. */
export const runLoad =
  <Answer>({ product, name, ask, onAnswer, onFailure }: Load<Answer>): LegacyThunk =>
  async (dispatch, getState) => {
    const id = nanoid();
    const isNewest = () => getState().dashboard[product].summary.loadIds[name] === id;
    dispatch(loadStarted({ product, name, id }));
    try {
      const answer = await ask(getState());
      if (isNewest()) await onAnswer(answer, isNewest);
    } catch (error) {
      if (!isNewest()) return;
      dispatch(loadFailed({ product, name }));
      onFailure?.();
      void dispatch(add_app_error(error));
    }
  };

const INTERVAL_READS = [
  ['engagement', api.get_engagement],
  ['overallSatisfaction', api.get_overall_satisfaction],
  ['savorix', api.get_savorix],
  ['topInfluencers', api.get_top_influencers],
  ['topMeals', api.get_top_meals],
  ['topItems', api.get_top_items],
] as const;

/** The three scores and the three top lists of the product's location, over its ratings interval. */
export const loadIntervalInsights =
  (product: Product): LegacyThunk<Promise<unknown>> =>
  (dispatch) =>
    Promise.all(
      INTERVAL_READS.map(([name, read]) =>
        dispatch(
          runLoad<unknown>({
            product,
            name,
            ask(state) {
              const [start_date, end_date] = ratingsIntervalToDateRange(
                selectRatingsInterval(state, product),
              );
              return read({ ...getLocationRequest(state, product), start_date, end_date });
            },
            onAnswer: (answer) => dispatch(insightsChanged({ product, insights: { [name]: answer } })),
          }),
        ),
      ),
    );

export const loadRecentMealFeedback =
  (product: Product): LegacyThunk =>
  (dispatch) =>
    dispatch(
      runLoad({
        product,
        name: 'recentMealFeedback',
        ask: (state) => api.get_recent_meal_experience_feedback(selectSession(state)),
        onAnswer: (recentMealFeedback) =>
          dispatch(insightsChanged({ product, insights: { recentMealFeedback } })),
      }),
    );

export const loadRecentItemRatings =
  (product: Product): LegacyThunk =>
  (dispatch) =>
    dispatch(
      runLoad({
        product,
        name: 'recentItemRatings',
        ask: (state) => api.get_recent_item_ratings(selectSession(state)),
        onAnswer(rows) {
          const recentlyLikedItems = rows.filter(({ is_positive }) => is_positive);
          const recentlyDislikedItems = rows.filter(({ is_positive }) => !is_positive);
          dispatch(insightsChanged({ product, insights: { recentlyLikedItems, recentlyDislikedItems } }));
        },
      }),
    );

export const changeRatingsInterval =
  (product: Product, interval: RatingsInterval): LegacyThunk<void> =>
  (dispatch) => {
    dispatch(ratingsIntervalChosen({ product, interval }));
    void dispatch(loadIntervalInsights(product));
  };
