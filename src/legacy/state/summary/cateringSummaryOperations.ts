import { RATINGS_INTERVALS, type RatingsInterval } from '../../constants';
import { add_app_error } from '../app/appErrors';
import { selectLocation } from '../app/header';
import { set_current_session_ratings } from '../ratings/ratingsOperations';
import type { LegacyThunk } from '../store';
import { mealScored, mealsLoaded, recentMealChanged, summaryLocationChosen } from './cateringSummarySlice';
import { get_meals } from './overviewApi';
import {
  changeRatingsInterval,
  getLocationRequest,
  loadIntervalInsights,
  loadRecentItemRatings,
  loadRecentMealFeedback,
  rateDish,
  runLoad,
} from './sharedLoaders';
import { insightsChanged } from './summaryLoads';

const product = 'catering';

/** @public */
export const CATERING_RATINGS_INTERVALS = RATINGS_INTERVALS;

// These cards show a spinner while they load again. All others keep their old data.
const clearIntervalInsights = insightsChanged({
  product,
  insights: {
    overallSatisfaction: null,
    savorix: null,
    topInfluencers: null,
    topMeals: null,
    topItems: null,
  },
});
const clearRecentActivity = insightsChanged({
  product,
  insights: { recentMealFeedback: null, recentlyLikedItems: null, recentlyDislikedItems: null },
});

const load_meals_and_most_recent_meal = (): LegacyThunk => (dispatch) =>
  dispatch(
    runLoad({
      product,
      name: 'meals',
      onStart: () => dispatch(recentMealChanged(null)),
      ask: (state) => get_meals(getLocationRequest(state, product)),
      async onAnswer(meals, isNewest) {
        const now = Date.now();
        const past = meals.filter(({ time }) => Date.parse(time) <= now);
        dispatch(mealsLoaded({ past, upcoming: meals.filter(({ time }) => Date.parse(time) > now) }));

        const recent = past.at(-1);
        if (!recent) return dispatch(add_app_error(new Error('No most recent meal.')));
        await dispatch(set_current_session_ratings({ product, meal_id: recent.id }));
        if (isNewest()) dispatch(recentMealChanged(recent));
      },
    }),
  );

/**
 * Starts all loads of the catering overview without waiting, because each card shows its own data as soon as it comes.
 */
export const setupCateringSummary = (): LegacyThunk => async (dispatch, getState, isInBackground) => {
  dispatch(summaryLocationChosen(selectLocation(getState(), product)?.id ?? null));
  if (!isInBackground) {
    dispatch(clearIntervalInsights);
    dispatch(clearRecentActivity);
  }
  void dispatch(loadIntervalInsights(product));
  void dispatch(load_meals_and_most_recent_meal());
  void dispatch(loadRecentMealFeedback(product));
  void dispatch(loadRecentItemRatings(product));
};

export const setCateringRatingsInterval =
  (interval: RatingsInterval): LegacyThunk<void> =>
  (dispatch) => {
    dispatch(clearIntervalInsights);
    dispatch(changeRatingsInterval(product, interval));
  };

export const rateSummaryMealItem = (meal_id: number, item_id: number, is_positive: boolean) =>
  rateDish({ product, meal_id, item_id, user_feedback: { is_positive } }, mealScored);
