import { useActiveProductType, useIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import type { MealOfDetails } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import {
  selectMealDetailsMealRatingsIsLoading,
  selectMealDetailsMeals,
} from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { useFilterMenuItems } from '@/dashboard/menu/filters/useFilterMenuItems';
import type { MenuItem } from '@/dashboard/state/records';
import { isEntree, isSide, sortMenuItems } from '@/dashboard/state/rules/menuItems';
import { useV3Selector } from '@/dashboard/state/v3State';

export const getEntreesAndSides = (items: readonly MenuItem[]) => ({
  ENTREES: items.filter(isEntree),
  SIDES: items.filter(isSide),
});

export function getEntreesAndSidesCount(items: readonly MenuItem[]) {
  const { ENTREES, SIDES } = getEntreesAndSides(items);
  return { ENTREES: ENTREES.length, SIDES: SIDES.length };
}

/** The dishes of the active product type. The counts describe the whole menu, the lists what the filters let through. */
export function useBeforeDeliveryViewState({ meals }: { meals: readonly MealOfDetails[] }) {
  const productType = useActiveProductType();
  const filterMenuItems = useFilterMenuItems();
  const allItems = meals.flatMap(({ items }) => (productType && items[productType]) ?? []);
  const sortedItems = sortMenuItems({ items: [...allItems] });
  const filteredItems = filterMenuItems({ items: sortedItems });
  return {
    allItems,
    filteredItemCategory: getEntreesAndSides(filteredItems),
    filteredItems,
    totalItemCategoryCount: getEntreesAndSidesCount(allItems),
  };
}

/** After delivery no filter hides a dish. */
export function useMealDetailsFilterState() {
  const meals = useV3Selector(selectMealDetailsMeals);
  const { allItems, filteredItems } = useBeforeDeliveryViewState({ meals });
  const isAfterDelivery = useIsAfterDeliveryView();
  return {
    filteredItems: isAfterDelivery ? allItems : filteredItems,
    isAfterDelivery,
    isRatingsLoading: useV3Selector(selectMealDetailsMealRatingsIsLoading),
  };
}
