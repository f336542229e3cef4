/*
 * Builds the thunks that fill both overviews from the backend. Each request goes through one
 * wrapper, which reads and writes the load's status in the slice of its product and reports errors
 * to the app's error state. Answers leave as shared actions tagged with the product, or through an
 * action that the caller supplies. Requests take cookies, office and interval from the state when
 * they are made, so those must be stored before a loader is dispatched.
 */
import type { UnknownAction } from '@reduxjs/toolkit';

import { type LoadSteps, runNewestLoad } from '@/core/http/newestLoad';
import { ratingsIntervalToDateRange, type RatingsInterval } from '../../constants';
import { add_app_error } from '../app/appErrors';
import { selectLocation } from '../app/header';
import { type Product, selectCookies } from '../app/user';
import type { RatingRequest } from '../ratings/ratingsApi';
import { set_feedback_on_meal_item } from '../ratings/ratingsOperations';
import type { LegacyState, LegacyThunk } from '../store';
import * as api from './overviewApi';
import { insightsChanged, loadChanged, type LoadName, ratingsIntervalChosen } from './summaryLoads';
import type { MealScore } from './summaryRecords';
import { selectRatingsInterval } from './summarySelectors';

export const selectSession = (state: LegacyState) => ({ cookies: selectCookies(state) });

/**
 * Throws if the product has no chosen location. Within a load this becomes a rejection, because
 * runLoad calls ask in an async function.
 */
export function getLocationRequest(state: LegacyState, product: Product) {
  const location = selectLocation(state, product);
  if (!location) throw new Error(`No location is chosen for ${product}.`);
  return { ...selectSession(state), addressId: location.id };
}

/**
 * Differs from LoadSteps in that ask receives the state, so loaders needn't call getState
 * themselves. The remaining steps, such as onAnswer, are passed on unchanged.
 */
interface SummaryLoad<Answer> extends Omit<LoadSteps<Answer>, 'ask'> {
  product: Product;
  name: LoadName;
  ask: (state: LegacyState) => Promise<Answer>;
}

export const runLoad =
  <Answer>({ product, name, ask, ...steps }: SummaryLoad<Answer>): LegacyThunk =>
  (dispatch, getState, isInBackground) =>
    runNewestLoad({
      ...steps,
      isInBackground,
      // The async wrapper turns an error thrown while the request is being built, such as a
      // missing location, into a rejected promise like that of a failed request.
      ask: async () => ask(getState()),
      // Read from the store at each call and not captured once, so a load can see that a newer one
      // of the same name has replaced its entry.
      readLoad: () => getState().dashboard[product].summary.loads[name],
      writeLoad: (load) => dispatch(loadChanged({ product, name, ...load })),
      reportFailure: (error) => dispatch(add_app_error(error)),
    });

/**
 * Each name serves both as the name of the load and as the field of Insights that gets the answer,
 * so it must be valid as both.
 */
const INTERVAL_READS = [
  ['engagement', api.get_engagement],
  ['overallSatisfaction', api.get_overall_satisfaction],
  ['savorix', api.get_savorix],
  ['topInfluencers', api.get_top_influencers],
  ['topMeals', api.get_top_meals],
  ['topItems', api.get_top_items],
] as const;

/** Loads the three scores and the three top lists of the product's location for the chosen interval. */
export const loadIntervalInsights =
  (product: Product): LegacyThunk<Promise<unknown>> =>
  (dispatch) =>
    Promise.all(
      INTERVAL_READS.map(([name, read]) =>
        dispatch(
          runLoad<unknown>({
            product,
            name,
            // The interval and the location are read here, not when the thunk is created, so a
            // choice dispatched just before is already in effect.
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
        // Sends the session without a location. The product only decides which overview stores the
        // answer.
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
          // Takes whatever isn't positive, so a row with null or no is_positive lands among the
          // disliked ones.
          const recentlyDislikedItems = rows.filter(({ is_positive }) => !is_positive);
          // One action sets both lists, so they can't come from different answers.
          dispatch(insightsChanged({ product, insights: { recentlyLikedItems, recentlyDislikedItems } }));
        },
      }),
    );

/** Saves a thumb and then updates the meal's score. Resolves to true if the thumb was saved. */
export const rateDish =
  (
    rating: RatingRequest,
    storeScore: (score: { mealId: number; savorix?: MealScore }) => UnknownAction,
  ): LegacyThunk<Promise<boolean>> =>
  async (dispatch) => {
    const { meal_id: mealId, product } = rating;
    // Without a saved thumb the score can't have changed, so no score is requested.
    if (!(await dispatch(set_feedback_on_meal_item(rating)))) return false;
    await dispatch(
      runLoad({
        product,
        name: `mealScore ${mealId}`,
        // The meal id in the name gives each meal its own load, so rating meal 3 and then meal 1
        // doesn't make the first score outdated.
        ask: (state) => api.getMealSavorix({ ...selectSession(state), mealId }),
        onAnswer: (savorix) => dispatch(storeScore({ mealId, savorix })),
      }),
    );
    // The result of the score load isn't looked at: the promise tells about the thumb alone.
    return true;
  };

export const changeRatingsInterval =
  (product: Product, interval: RatingsInterval): LegacyThunk<void> =>
  (dispatch) => {
    // Must come before the loads, since they read the interval from the state. In the other order
    // they would ask for the old dates.
    dispatch(ratingsIntervalChosen({ product, interval }));
    void dispatch(loadIntervalInsights(product));
  };
