import { useEffect, useMemo, useState } from 'react';

import { selectUserOrders } from '@/dashboard/data/calendar/calendarSelectors';
import { MEAL_DETAILS_BANNER_SWITCH_OPTIONS } from '@/dashboard/data/meal_details/mealDetailsConstants';
import { useFilterMenuItems, useItemListFilters } from '@/dashboard/menu/filters/useFilterMenuItems';
import {
  selectLmoBannerViewForKey,
  selectLmoBannerVisibleForKey,
  setLmoBannerVisibility,
  setSelectedView,
} from '@/dashboard/state/overlays/lmoBannerSlice';
import type { MealService, MenuItem } from '@/dashboard/state/records';
import { getDefaultProductType, getMealServiceKey } from '@/dashboard/state/rules/mealServiceKey';
import { sortMenuItems } from '@/dashboard/state/rules/menuItems';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { isFullOfSampleMenus, isOpenAtTheLastMinute } from './mealServiceItems';

const noItems: MenuItem[] = [];

/** Chosen once: later orders and settings don't switch the product type while the user is looking. */
const chooseProductType = (mealService: MealService) => (_: V3Dispatch, getState: () => V3State) =>
  getDefaultProductType({
    ...mealService,
    defaultProductView: selectMyScheduleSettings(getState()).data.defaultProductView,
    userOrders: selectUserOrders(getState()),
  });

/** Users who have ordered on that day start with the rating view. */
const startView = (key: string) => (dispatch: V3Dispatch, getState: () => V3State) => {
  if (selectLmoBannerViewForKey(key)(getState())) return;
  const { ORDERING, RATING } = MEAL_DETAILS_BANNER_SWITCH_OPTIONS;
  dispatch(setSelectedView({ key, value: selectUserOrders(getState()).length > 0 ? RATING : ORDERING }));
};

/** Shows the service's last-minute banner once it is due. Views with a banner hide it again when they unmount. */
function useLastMinuteBanner(mealService: MealService): void {
  const dispatch = useV3Dispatch();
  const key = getMealServiceKey(mealService);
  const isShown = useV3Selector((state) => selectLmoBannerVisibleForKey(state, key));
  const { items, time, timezone } = mealService;
  useEffect(() => {
    if (isShown) dispatch(startView(key));
    else if (isOpenAtTheLastMinute({ items, time, timezone })) {
      dispatch(setLmoBannerVisibility({ key, value: true }));
    }
  }, [dispatch, isShown, items, key, time, timezone]);
}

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
