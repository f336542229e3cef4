import { createSelector } from '@reduxjs/toolkit';

import { sortPure } from '@/core/values/comparators';
import type { DishPage } from '@/dashboard/common/dishPage';
import { selectIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import { type DishFilters, selectCommonFilters } from '@/dashboard/data/calendar/commonFiltersSlice';
import { selectActiveProductType } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { sortByName } from '@/dashboard/state/rules/comparators';
import { selectMetaTags } from '@/dashboard/state/tags/metaTagsSelectors';
import { selectIsOnlyPartialDollarOrFullSubsidy } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';

export function hasAnyFilter({ allergen, dietary, itemCategory, itemsICanAfford }: DishFilters): boolean {
  const isSet: Record<keyof DishFilters, boolean> = {
    allergen: allergen.length > 0,
    dietary: dietary.length > 0,
    itemCategory: itemCategory !== null,
    itemsICanAfford,
  };
  return Object.values(isSet).includes(true);
}

const selectHasNoPrices = (state: V3State, page: DishPage) =>
  page.isMealDetails &&
  (selectActiveProductType(state) !== PRODUCT_TYPES.PANTRIO || selectIsAfterDeliveryView(state));

/** Once applied, "Free Items Only" also hides dishes on days that wouldn't offer it, so it must stay in reach. */
export const selectHideItemPrice = (state: V3State, page: DishPage) =>
  selectHasNoPrices(state, page) ||
  !(
    selectCommonFilters(state).itemsICanAfford ||
    selectIsOnlyPartialDollarOrFullSubsidy(state, page.isMealDetails)
  );

export function selectIsFilterApplied(state: V3State, page: DishPage): boolean {
  const applied = selectCommonFilters(state);
  return hasAnyFilter(selectHasNoPrices(state, page) ? { ...applied, itemsICanAfford: false } : applied);
}

const createTagsSelector = (kind: 'allergen' | 'dietary') =>
  createSelector([(state: V3State) => selectMetaTags(state)[kind]], (tags) =>
    sortPure(Object.values(tags), sortByName),
  );

export const selectAllergenTags = createTagsSelector('allergen');
export const selectDietaryTags = createTagsSelector('dietary');
