import { useMemo, useState } from 'react';

import { sortPure } from '@/core/values/comparators';
import { useDishPage } from '@/dashboard/common/dishPage';
import { useIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import { selectMealDetailsFilters } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { ALL_TEXT, PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { ItemDetailsModalState } from '@/dashboard/state/overlays/itemDetailsSlice';
import type { MenuItem } from '@/dashboard/state/records';
import { isEntree, isSide, sortMenuItems } from '@/dashboard/state/rules/menuItems';
import { useV3Selector } from '@/dashboard/state/v3State';
import { useFilterMenuItems } from '../filters/useFilterMenuItems';
import { selectServiceOfMeal } from '../subsidyRules';

const noItems: MenuItem[] = [];

/** Before the meal, entrees and sides of all restaurants; after it, one restaurant after the other. */
export function arrangeLikeMealDetails(
  items: readonly MenuItem[],
  { isAfterDelivery, selectedMeal }: { isAfterDelivery: boolean; selectedMeal: number | string },
): MenuItem[] {
  const shown = items.filter(
    ({ mealId }) => !selectedMeal || selectedMeal === ALL_TEXT || mealId === Number(selectedMeal),
  );
  const groups = isAfterDelivery
    ? [...new Set(shown.map(({ mealId }) => mealId))].map((meal) =>
        shown.filter(({ mealId }) => mealId === meal),
      )
    : [shown.filter(isEntree), shown.filter(isSide)];
  return groups.flatMap((group) => sortMenuItems({ items: group }));
}

const keyOf = ({ itemId, mealId }: MenuItem) => `${mealId} ${itemId}`;

type ChosenDish = Pick<ItemDetailsModalState, 'isPantrio' | 'itemId' | 'mealId'>;

/** The dishes that the page showed when the modal opened, in the same order. New ones follow. */
export function useItemDetailsModalState({ isPantrio, itemId, mealId }: ChosenDish) {
  const page = useDishPage();
  const productType = isPantrio ? PRODUCT_TYPES.PANTRIO : PRODUCT_TYPES.REFECTRA;
  const items = useV3Selector(
    (state) => selectServiceOfMeal(state, page, Number(mealId))?.items[productType] ?? noItems,
  );
  const isAfterDelivery = useIsAfterDeliveryView();
  const selectedMeal = useV3Selector((state) => selectMealDetailsFilters(state).selectedMeal);
  const filterMenuItems = useFilterMenuItems();
  const sorted = useMemo(
    () =>
      page.isMealDetails
        ? arrangeLikeMealDetails(items, { isAfterDelivery, selectedMeal })
        : sortMenuItems({ items: [...items] }),
    [isAfterDelivery, items, page, selectedMeal],
  );
  const itemsOnPage = filterMenuItems({ items: sorted });
  // Keeps the dishes in the order of the opening. If the list followed the page, which moves and hides dishes, another
  // dish could take the place of the open one.
  const [places] = useState(() => new Map(itemsOnPage.map((item, place) => [keyOf(item), place])));
  const placeOf = (item: MenuItem) => places.get(keyOf(item)) ?? places.size;
  const filteredItems = sortPure(
    sorted.filter((item) => places.has(keyOf(item)) || itemsOnPage.includes(item)),
    (one, other) => placeOf(one) - placeOf(other),
  );
  const index = filteredItems.findIndex(
    (item) => item.mealId === mealId && String(item.itemId) === String(itemId),
  );
  return { filteredItems, index: Math.max(0, index), isMealDetails: page.isMealDetails };
}
