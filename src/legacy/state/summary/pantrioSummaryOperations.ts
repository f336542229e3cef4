import type { RatingsInterval } from '../../constants';
import { getMeal, getMealOrder } from '../pantrio/pantrioApi';
import type { PantrioMeal } from '../pantrio/pantrioRecords';
import { calculateTotalNumberOfItemsInOrder } from '../pantrio/rules/orderLines';
import { set_current_session_ratings } from '../ratings/ratingsOperations';
import type { LegacyThunk } from '../store';
import { getRecentMealIds, getUpcomingMeals } from './overviewApi';
import {
  recentMealLoaded,
  recentMealScored,
  recentMealsChanged,
  summaryReset,
  upcomingMealsLoaded,
} from './pantrioSummarySlice';
import {
  changeRatingsInterval,
  getLocationRequest,
  loadIntervalInsights,
  loadRecentItemRatings,
  loadRecentMealFeedback,
  rateDish,
  runLoad,
  selectSession,
} from './sharedLoaders';
import { selectSummaryState } from './summarySelectors';

const product = 'pantrio';

const loadRecentMeals = (): LegacyThunk => (dispatch, getState) =>
  dispatch(
    runLoad({
      product,
      name: 'recentMeals',
      onStart: () => dispatch(recentMealsChanged({ busy: true, meals: null })),
      ask: (state) => getRecentMealIds(getLocationRequest(state, product)),
      onAnswer: (ids) => {
        const held = selectSummaryState(getState()).recentMeals.meals;
        const meals = ids.map((id) => held?.find((meal) => meal.id === id) ?? { busy: true as const, id });
        dispatch(recentMealsChanged({ busy: false, meals }));
      },
      onFailure: () => dispatch(recentMealsChanged({ busy: false, meals: null })),
    }),
  );

/** Shows samples, the user's own future orders, and all meals that can still be ordered. */
function isWorthShowing(meal: PantrioMeal): boolean {
  if (meal.isSample) return true;
  if (meal.orderedItems > 0 && (meal.isOpenForOrders || meal.isLocked)) return true;
  return (meal.isOpenForOrders || meal.isOpenForLastMinOrders) && meal.mealAvailability !== 'sold_out';
}

const loadUpcomingMeals = (): LegacyThunk => (dispatch) =>
  dispatch(
    runLoad({
      product,
      name: 'upcomingMeals',
      ask: (state) => getUpcomingMeals(getLocationRequest(state, product)),
      onAnswer: (meals) => dispatch(upcomingMealsLoaded(meals.filter(isWorthShowing))),
    }),
  );

/** Call this after an order. Does nothing if the overview hasn't been opened yet. */
export const renewUpcomingMeals = (): LegacyThunk => async (dispatch, getState) => {
  if (selectSummaryState(getState()).loads.upcomingMeals) await dispatch(loadUpcomingMeals());
};

/** Loads the dishes and ratings again of all recent meals that were loaded before, even if that had failed. */
const reloadShownMeals = (): LegacyThunk<Promise<unknown>> => (dispatch, getState) => {
  const { loads, recentMeals } = selectSummaryState(getState());
  const known = recentMeals.meals?.filter(({ id }) => loads[`recentMeal ${id}`]) ?? [];
  return Promise.all(known.map(({ id }) => dispatch(loadRecentMealData({ mealId: id }))));
};

/**
 * Clears the Pantrio overview and starts all its loads. In the background, the old data stays. The promise waits for
 * the loads only with `isServer`.
 */
export const setupPantrioSummary =
  ({ isServer }: { isServer: boolean }): LegacyThunk =>
  async (dispatch, _, isInBackground) => {
    if (!isInBackground) dispatch(summaryReset());
    const loads = Promise.all([
      // The top of the page comes first: a phone sends only a few requests at a time.
      dispatch(loadUpcomingMeals()),
      dispatch(loadRecentMeals()),
      dispatch(loadIntervalInsights(product)),
      dispatch(loadRecentItemRatings(product)),
      dispatch(loadRecentMealFeedback(product)),
      dispatch(reloadShownMeals()),
    ]);
    if (isServer) await loads;
  };

export const setPantrioRatingsInterval = (interval: RatingsInterval) =>
  changeRatingsInterval(product, interval);

/** Loads the dishes that the user has ordered in one recent meal, and their ratings. */
export const loadRecentMealData =
  ({ mealId }: { mealId: number }): LegacyThunk =>
  (dispatch) =>
    dispatch(
      runLoad({
        product,
        name: `recentMeal ${mealId}`,
        ask: (state) =>
          Promise.all([
            getMeal({ ...selectSession(state), mealId }),
            getMealOrder({ ...selectSession(state), mealId }),
            dispatch(set_current_session_ratings({ product, meal_id: mealId })),
          ]),
        onAnswer([meal, lines]) {
          const items = meal.items.filter(({ id }) => lines.some(({ itemId }) => itemId === id));
          const numItemsOrdered = calculateTotalNumberOfItemsInOrder(lines);
          dispatch(recentMealLoaded({ ...meal, id: mealId, busy: false, items, numItemsOrdered }));
        },
      }),
    );

interface ItemRating {
  isPositive: boolean;
  itemId: number;
  itemOrdered: boolean;
  mealId: number;
}

export const rateMealItem = ({ isPositive, itemId, itemOrdered, mealId }: ItemRating) =>
  rateDish(
    {
      product,
      meal_id: mealId,
      item_id: itemId,
      item_ordered: itemOrdered,
      user_feedback: { is_positive: isPositive },
    },
    recentMealScored,
  );
