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

/** Whether an order of this meal is being saved, from its card or from the meal details page. */
const selectIsBeingOrdered = (state: V3State, { mealIds }: MealService): boolean =>
  [selectCalendar(state), selectMealDetails(state)].some(
    ({ orderingItem }) => orderingItem !== null && mealIds.includes(orderingItem.mealId),
  );

/**
 * The product type on show. Later settings and loads don't change it, but an order does: it shows the boxes, because
 * only they can be ordered.
 */
function useProductType(mealService: MealService) {
  const dispatch = useV3Dispatch();
  const [chosen, setActiveProductType] = useState(() => dispatch(chooseProductType(mealService)));
  const isBeingOrdered = useV3Selector((state) => selectIsBeingOrdered(state, mealService));
  useEffect(() => {
    // If the order comes from the meal details page, this card lies behind it. As a transition, its update doesn't delay
    // that page.
    if (isBeingOrdered) startTransition(() => setActiveProductType(PRODUCT_TYPES.PANTRIO));
  }, [isBeingOrdered]);
  const quickFilter = useV3Selector((state) => selectCalendarFilter(state).quickFilter);
  // A past day has no quick filters, so all its dishes are shown.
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
