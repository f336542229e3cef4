import { createSelector } from '@reduxjs/toolkit';

import { sortPure } from '@/core/values/comparators';
import {
  selectActiveProductType,
  selectMealDetailsMeals,
  selectUserOrders,
} from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { getItemOrderedQuantityFromUserOrdersByMeal } from '@/dashboard/state/rules/availability';
import { sortCpTagsByOrderCountAndLabel } from '@/dashboard/state/rules/comparators';

/** One menu in the row of partners. */
export interface CpFilterTag {
  isFavorite: boolean;
  isSample: boolean;
  label: string;
  /** Only set for a partner's second and later menus, to tell them from the first. */
  mealName?: string | null;
  /** The user's boxes from this menu. */
  orderQuantity: number;
  /** The meal's id. */
  value: number;
}

/** In the order of the menus below them. */
export const selectCpFilterTags = createSelector(
  [selectMealDetailsMeals, selectActiveProductType, selectUserOrders],
  (meals, activeProductType, userOrders) => {
    const menus = meals.filter(({ productType, vendor }) => productType === activeProductType && vendor.name);
    const tags = menus.map(({ id, isSample, mealName, vendor }, index): CpFilterTag => {
      const isPartnersFirst = menus.findIndex((menu) => menu.vendor.id === vendor.id) === index;
      return {
        isFavorite: Boolean(vendor.vendorFavoriteId),
        isSample: isSample ?? false,
        label: vendor.name,
        mealName: isPartnersFirst ? undefined : mealName,
        orderQuantity: getItemOrderedQuantityFromUserOrdersByMeal(userOrders, id),
        value: id,
      };
    });
    return sortPure(tags, sortCpTagsByOrderCountAndLabel);
  },
);
