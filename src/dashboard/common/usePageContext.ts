import { NavigationRouteContext } from '@react-navigation/native';
import { createSelector } from '@reduxjs/toolkit';
import { use } from 'react';

import { PAGE_NAME } from '@/core/navigation/navigation';
import { selectCalendar, selectCalendarMealServices } from '@/dashboard/data/calendar/calendarSelectors';
import type { CalendarSliceState } from '@/dashboard/data/calendar/calendarSlice';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';

/**
 * Cards of dishes, orders and ratings appear on the calendar and on the Meal Details page, which have separate states.
 */

const selectMealDetails = (state: V3State) => state.dashboard.mealDetails;
const selectDetailedService = (state: V3State) => selectMealDetails(state).mealsServiceDetails;

/** Overlays at the root belong to no screen, so they don't count as Meal Details either. */
export const useIsMealDetailsPage = () => use(NavigationRouteContext)?.name === PAGE_NAME.mealDetails;

/** Selects from the state of the page that contains the view. */
export function usePageSelector<OnCalendar, OnMealDetails = OnCalendar>(
  selectOnCalendar: (state: V3State) => OnCalendar,
  selectOnMealDetails: (state: V3State) => OnMealDetails,
): OnCalendar | OnMealDetails {
  const isMealDetailsPage = useIsMealDetailsPage();
  return useV3Selector((state): OnCalendar | OnMealDetails =>
    isMealDetailsPage ? selectOnMealDetails(state) : selectOnCalendar(state),
  );
}

export function selectIsAfterDeliveryView(state: V3State): boolean {
  const service = selectDetailedService(state);
  return service !== null && (service.isDelivered || service.isAfterMealAndOrderingClosed);
}

export const useIsAfterDeliveryView = () => useV3Selector(selectIsAfterDeliveryView);

export const useActiveProductType = () =>
  useV3Selector((state) => selectMealDetails(state).activeProductType);

/** One entry, or none until the service has loaded. */
export const selectDetailedServices = createSelector([selectDetailedService], (service) =>
  service ? [service] : [],
);

export const useSelectedPageMealServices = () =>
  usePageSelector(selectCalendarMealServices, selectDetailedServices);

type OrderingState<Ratings> = Pick<
  CalendarSliceState,
  'isPlacingOrderLoading' | 'orderingItem' | 'originalUserOrders' | 'userOrders'
> & { mealRatings: Ratings };

const createPageSelector = <Ratings, Services>(
  isMealDetailsPage: boolean,
  selectServices: (state: V3State) => Services,
  selectOrdering: (state: V3State) => OrderingState<Ratings>,
) =>
  createSelector(
    [
      selectServices,
      (state: V3State) => selectOrdering(state).isPlacingOrderLoading,
      (state: V3State) => selectOrdering(state).mealRatings,
      (state: V3State) => selectOrdering(state).orderingItem,
      (state: V3State) => selectOrdering(state).originalUserOrders,
      (state: V3State) => selectOrdering(state).userOrders,
    ],
    (mealsServices, isPlacingOrderLoading, mealRatings, orderingItem, originalUserOrders, userOrders) => ({
      isMealDetailsPage,
      isPlacingOrderLoading,
      mealRatings,
      mealsServices,
      orderingItem,
      originalUserOrders,
      userOrders,
    }),
  );

const selectCalendarPage = createPageSelector(false, selectCalendarMealServices, selectCalendar);
const selectMealDetailsPage = createPageSelector(true, selectDetailedServices, selectMealDetails);

/** The whole page's state, which changes with every order. Cards should use `usePageSelector` instead. */
export const useOrderingAndMealServiceState = () =>
  usePageSelector(selectCalendarPage, selectMealDetailsPage);
