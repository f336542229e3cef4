import { useDeferredValue, useState } from 'react';
import { shallowEqual } from 'react-redux';

import { selectIsCalendarDatePast } from '@/dashboard/common/calendarViewSelectors';
import { selectCalendarFilter, selectUserOrders } from '@/dashboard/data/calendar/calendarSelectors';
import {
  selectMealDetails,
  selectUserOrders as selectOrdersOnMealDetails,
} from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { useFilterMenuItems, useItemListFilters } from '@/dashboard/menu/filters/useFilterMenuItems';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MealService, MenuItem, ProductType, UserOrder } from '@/dashboard/state/records';
import { getDefaultProductType } from '@/dashboard/state/rules/mealServiceKey';
import { sortMenuItems } from '@/dashboard/state/rules/menuItems';
import { hasOrderedSince } from '@/dashboard/state/rules/orderLines';
import { getMatchingProductType } from '@/dashboard/state/rules/quickFilter';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import { useV3Dispatch, useV3Selector, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { isFullOfSampleMenus } from './mealServiceItems';
import { useLastMinuteBanner } from './useLastMinuteBanner';

const noItems: MenuItem[] = [];

const chooseProductType =
  (mealService: MealService, selectOrders: (state: V3State) => UserOrder[]) =>
  (_: V3Dispatch, getState: () => V3State) =>
    getDefaultProductType({
      ...mealService,
      defaultProductView: selectMyScheduleSettings(getState()).data.defaultProductView,
      userOrders: selectOrders(getState()),
    });

const getOrders =
  ({ mealIds }: MealService) =>
  (_: V3Dispatch, getState: () => V3State) =>
    selectUserOrders(getState()).filter(({ meal }) => mealIds.includes(meal));

/** The boxes of this meal service on the meal details page. Null while that doesn't know the orders. */
function selectBoxesOnMealDetails(state: V3State, { hasBothRFAndPT, mealIds }: MealService) {
  const { isLoading, originalUserOrders, userOrders } = selectMealDetails(state);
  if (!hasBothRFAndPT || isLoading !== false) return null;
  const count = (orders: UserOrder[]) =>
    orders.reduce((sum, { meal, quantity }) => sum + (mealIds.includes(meal) ? quantity : 0), 0);
  return { ordered: count(userOrders), saved: count(originalUserOrders) };
}

/**
 * Later orders and settings don't switch the product type while the user is looking. But each order on the meal details
 * page, which lies above the card, chooses it anew. One that is refused gives it back.
 */
function useProductType(mealService: MealService) {
  const dispatch = useV3Dispatch();
  // The dishes below the page are rendered after the tap there has been answered.
  const boxes = useDeferredValue(
    useV3Selector((state) => selectBoxesOnMealDetails(state, mealService), shallowEqual),
  );
  const [choice, setChoice] = useState(() => {
    const productType = dispatch(chooseProductType(mealService, selectUserOrders));
    return { boxes, productType, typeBeforeOrder: productType };
  });
  if (choice.boxes !== boxes) {
    const isOrdered = choice.boxes !== null && boxes !== null && choice.boxes.ordered !== boxes.ordered;
    const isSettled = boxes?.ordered === boxes?.saved;
    const isUndone = isOrdered && isSettled && choice.boxes?.saved === boxes.saved;
    let { productType } = choice;
    if (isUndone) productType = choice.typeBeforeOrder;
    else if (isOrdered) productType = dispatch(chooseProductType(mealService, selectOrdersOnMealDetails));
    setChoice({ boxes, productType, typeBeforeOrder: isSettled ? productType : choice.typeBeforeOrder });
  }
  const quickFilter = useV3Selector((state) => selectCalendarFilter(state).quickFilter);
  // A past day has no pills, and shows all dishes.
  const isPast = useV3Selector(selectIsCalendarDatePast);
  const matching = isPast
    ? null
    : getMatchingProductType(Object.values(mealService.items).flat(), quickFilter);
  const setActiveProductType = (productType: ProductType) =>
    setChoice({ boxes, productType, typeBeforeOrder: productType });
  // A dish that was ordered while a pill turned the card to it stays in sight without that pill.
  const [pill, setPill] = useState(() => ({ matching, orders: dispatch(getOrders(mealService)) }));
  if (pill.matching !== matching) {
    const orders = dispatch(getOrders(mealService));
    if (pill.matching === PRODUCT_TYPES.PANTRIO && hasOrderedSince(pill.orders, orders))
      setActiveProductType(pill.matching);
    setPill({ matching, orders });
  }
  return {
    activeProductType: matching ?? choice.productType,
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
    ...useItemListFilters({ items: filteredItems }),
    ...productType,
    activeProductType,
    allItems,
    isMealServiceFullOfSampleMenus: isFullOfSampleMenus(mealService.mealVendors),
  };
}
