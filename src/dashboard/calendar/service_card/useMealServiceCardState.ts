import { useMemo, useState } from 'react';

import { selectUserOrders } from '@/dashboard/data/calendar/calendarSelectors';
import { useFilterMenuItems, useItemListFilters } from '@/dashboard/menu/filters/useFilterMenuItems';
import type { MealService, MenuItem } from '@/dashboard/state/records';
import { getDefaultProductType } from '@/dashboard/state/rules/mealServiceKey';
import { sortMenuItems } from '@/dashboard/state/rules/menuItems';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import { useV3Dispatch, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { isFullOfSampleMenus } from './mealServiceItems';
import { useLastMinuteBanner } from './useLastMinuteBanner';

const noItems: MenuItem[] = [];

/** Chosen once: later orders and settings don't switch the product type while the user is looking. */
const chooseProductType = (mealService: MealService) => (_: V3Dispatch, getState: () => V3State) =>
  getDefaultProductType({
    ...mealService,
    defaultProductView: selectMyScheduleSettings(getState()).data.defaultProductView,
    userOrders: selectUserOrders(getState()),
  });

/** The card's state, which is kept while the card is off the screen. */
export function useMealServiceCardState({ mealService }: { mealService: MealService }) {
  const dispatch = useV3Dispatch();
  const [activeProductType, setActiveProductType] = useState(() => dispatch(chooseProductType(mealService)));
  useLastMinuteBanner(mealService);
  const allItems = (activeProductType && mealService.items[activeProductType]) ?? noItems;
  const sortedItems = useMemo(() => sortMenuItems({ items: [...allItems] }), [allItems]);
  const filterMenuItems = useFilterMenuItems();
  const filteredItems = useMemo(
    () => filterMenuItems({ items: sortedItems }),
    [filterMenuItems, sortedItems],
  );
  return {
    ...useItemListFilters({ items: filteredItems }),
    activeProductType,
    allItems,
    isMealServiceFullOfSampleMenus: isFullOfSampleMenus(mealService.mealVendors),
    setActiveProductType,
  };
}
