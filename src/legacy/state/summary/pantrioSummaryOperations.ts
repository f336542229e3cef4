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

/** Samples, the user's own orders that are still to come, and whatever can still be ordered. */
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

/** After an order. An overview that hasn't been opened yet has nothing to renew. */
export const renewUpcomingMeals = (): LegacyThunk => async (dispatch, getState) => {
  if (selectSummaryState(getState()).loads.upcomingMeals) await dispatch(loadUpcomingMeals());
};

/** Renews the dishes and ratings of the recent meals that were asked for so far, also of one that has failed. */
const reloadShownMeals = (): LegacyThunk<Promise<unknown>> => (dispatch, getState) => {
  const { loads, recentMeals } = selectSummaryState(getState());
  const known = recentMeals.meals?.filter(({ id }) => loads[`recentMeal ${id}`]) ?? [];
  return Promise.all(known.map(({ id }) => dispatch(loadRecentMealData({ mealId: id }))));
};

/**
 * Empties the Pantrio overview, unless it loads in the background, and starts every load. Only with `isServer` does it
 * wait for them.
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

/** Completes one entry of the recent meals with the dishes that the user ordered, and loads their ratings. */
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
