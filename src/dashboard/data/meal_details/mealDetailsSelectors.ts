import { createSelector } from '@reduxjs/toolkit';

import { getOrderForItem } from '@/dashboard/state/rules/availability';
import { getMatchingProductType } from '@/dashboard/state/rules/quickFilter';
import type { V3State } from '@/dashboard/state/v3State';
import type { MealOfDetails } from './mealDetailsFormatters';
import type { MealDetailsFilters } from './mealDetailsSlice';

export const selectMealDetails = (state: V3State) => state.dashboard.mealDetails;
export const selectMealDetailsMealServicesDetails = (state: V3State) =>
  selectMealDetails(state).mealsServiceDetails;
const noMeals: MealOfDetails[] = [];
export const selectMealDetailsMeals = (state: V3State) =>
  selectMealDetailsMealServicesDetails(state)?.meals ?? noMeals;
export const selectOrderTotal = (state: V3State) => selectMealDetails(state).orderTotal;
export const selectUserOrders = (state: V3State) => selectMealDetails(state).userOrders;
export const selectMealDetailTeamRatingsAndComments = (state: V3State) =>
  selectMealDetails(state).teamRatingsAndComments;
export const selectMealDetailsFilters = (state: V3State) => selectMealDetails(state).filters;
/** The product type to which the quick filter switches the page. */
export const selectMatchingProductType = createSelector(
  [
    (state: V3State) => selectMealDetailsMealServicesDetails(state)?.items,
    (state: V3State) => selectMealDetailsFilters(state).quickFilter,
  ],
  (items = {}, quickFilter) => getMatchingProductType(Object.values(items).flat(), quickFilter),
);
export const selectActiveProductType = (state: V3State) =>
  selectMatchingProductType(state) ?? selectMealDetails(state).activeProductType;
/** @public */
export const selectMealDetailsFiltersByKey =
  <Key extends keyof MealDetailsFilters>(key: Key) =>
  (state: V3State) =>
    selectMealDetailsFilters(state)[key];
export const selectMealDetailsMealRatings = (state: V3State) => selectMealDetails(state).mealRatings;
export const selectMealDetailsMealRatingsIsLoading = (state: V3State) =>
  selectMealDetailsMealRatings(state).isLoading;

/** @public */
export const selectMealDetailsUserOrderForItemId = (itemId: number, mealId: number) => (state: V3State) =>
  getOrderForItem({ item: { id: itemId, mealId }, userOrders: selectUserOrders(state) }) ?? null;

/** @public */
export const selectOriginalUserOrderForItemId = (state: V3State, itemId: number, mealId: number) => {
  const { originalUserOrders } = selectMealDetails(state);
  return getOrderForItem({ item: { id: itemId, mealId }, userOrders: originalUserOrders }) ?? null;
};

/** @public */
export const selectIsPlacingOrderLoadingForItemOnMealDetails = (state: V3State, itemId: number) =>
  selectMealDetails(state).isPlacingOrderLoading === itemId;
