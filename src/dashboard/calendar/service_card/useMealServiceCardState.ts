import { startTransition, useEffect, useState } from 'react';

import { selectIsCalendarDatePast } from '@/dashboard/common/calendarViewSelectors';
import {
  selectCalendar,
  selectCalendarFilter,
  selectUserOrders,
} from '@/dashboard/data/calendar/calendarSelectors';
import { selectMealDetails } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { useFilterMenuItems, useItemListFilters } from '@/dashboard/menu/filters/useFilterMenuItems';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MealService, MenuItem } from '@/dashboard/state/records';
import { getDefaultProductType } from '@/dashboard/state/rules/mealServiceKey';
import { sortMenuItems } from '@/dashboard/state/rules/menuItems';
import { getMatchingProductType } from '@/dashboard/state/rules/quickFilter';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { isFullOfSampleMenus } from './mealServiceItems';
import { useLastMinuteBanner } from './useLastMinuteBanner';

const noItems: MenuItem[] = [];

const chooseProductType = (mealService: MealService) => (_: V3Dispatch, getState: () => V3State) =>
  getDefaultProductType({
    ...mealService,
    defaultProductView: selectMyScheduleSettings(getState()).data.defaultProductView,
    userOrders: selectUserOrders(getState()),
  });

/** On the card or on the meal details page above it. */
const selectIsBeingOrdered = (state: V3State, { mealIds }: MealService): boolean =>
  [selectCalendar(state), selectMealDetails(state)].some(
    ({ orderingItem }) => orderingItem !== null && mealIds.includes(orderingItem.mealId),
  );

/** Later orders and settings don't switch the product type, but an order shows the boxes: nothing else can be ordered. */
function useProductType(mealService: MealService) {
  const dispatch = useV3Dispatch();
  const [chosen, setActiveProductType] = useState(() => dispatch(chooseProductType(mealService)));
  const isBeingOrdered = useV3Selector((state) => selectIsBeingOrdered(state, mealService));
  useEffect(() => {
    // The dishes below the meal details page are rendered after the tap there has been answered.
    if (isBeingOrdered) startTransition(() => setActiveProductType(PRODUCT_TYPES.PANTRIO));
  }, [isBeingOrdered]);
  const quickFilter = useV3Selector((state) => selectCalendarFilter(state).quickFilter);
  // A past day has no pills, and shows all dishes.
  const isPast = useV3Selector(selectIsCalendarDatePast);
  const matching = isPast
    ? null
    : getMatchingProductType(Object.values(mealService.items).flat(), quickFilter);
  return {
    activeProductType: matching ?? chosen,
    canSwitchProductType: mealService.hasBothRFAndPT && !matching,
    setActiveProductType,
  };
}

/** The card's state, which is kept while the card is off the screen. */
export function useMealServiceCardState({ mealService }: { mealService: MealService }) {
  const { activeProductType, ...productType } = useProductType(mealService);
  useLastMinuteBanner(mealService);
  const allItems = (activeProductType && mealService.items[activeProductType]) ?? noItems;
  const filterMenuItems = useFilterMenuItems();
  const filteredItems = filterMenuItems({ items: sortMenuItems({ items: [...allItems] }) });
  return {
    ...useItemListFilters({ items: filteredItems, offered: allItems }),
    ...productType,
    activeProductType,
    allItems,
    isMealServiceFullOfSampleMenus: isFullOfSampleMenus(mealService.mealVendors),
  };
}
