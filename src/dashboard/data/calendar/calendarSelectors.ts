import { createSelector } from '@reduxjs/toolkit';

import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { SELECTED_ALL_LOCATIONS } from '@/dashboard/state/constants/calendarConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { getOrderForItem } from '@/dashboard/state/rules/availability';
import { selectUserCompanyLocations } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';
import { getCalendarDishes } from '../meals/dishLists';

export const selectCalendar = (state: V3State) => state.dashboard.calendar;
export const selectCalendarFilter = (state: V3State) => selectCalendar(state).filters;
export const selectCalendarFilterDate = (state: V3State) => selectCalendarFilter(state).date;
export const selectSelectedLocationFilter = (state: V3State) => selectCalendarFilter(state).selectedLocation;
export const selectCalendarMealServices = (state: V3State) => selectCalendar(state).mealsServices;
export const selectUserOrders = (state: V3State) => selectCalendar(state).userOrders;
export const selectOrderTotal = (state: V3State) => selectCalendar(state).orderTotal;
export const selectCalendarMealRatings = (state: V3State) => selectCalendar(state).mealRatings;
export const selectCalendarMealRatingsIsLoading = (state: V3State) =>
  selectCalendarMealRatings(state).isLoading;
export const selectCalendarSampleMenus = (state: V3State) => selectCalendar(state).sampleMenus;
export const selectLocationUserMealServicesCurrentParams = (state: V3State) =>
  selectCalendar(state).locationUserMealServicesCurrentParams;

/** Every assigned location, or only the selected one: null while none is selected. */
export const selectSelectedLocations = createSelector(
  [selectSelectedLocationFilter, selectUserCompanyLocations],
  (selected, locations = []) =>
    selected === SELECTED_ALL_LOCATIONS ? locations.map(({ locationId }) => locationId) : [selected],
);

const selectServicesOfLocation = createSelector(
  [selectCalendarMealServices, (_state: V3State, locationId: number) => locationId],
  (services, locationId) => services.filter((service) => service.locationId === locationId),
);

/** For views of one location that aren't tied to a day. @public */
export const selectMealServicesForLocation = (locationId: number) => (state: V3State) =>
  selectServicesOfLocation(state, locationId);

export const selectMealServicesForLocationAndDate = createSelector(
  [selectServicesOfLocation, (_state: V3State, _locationId: number, date: string) => date],
  (services, date) =>
    services.filter(
      ({ time, timezone }) =>
        date ===
        formatDateWithTimezone({ date: time, format: DATE_FORMATS.YYYYMMDD, timezoneValue: timezone }),
    ),
);

const dishKey = (itemId: number, mealId: number) => `${mealId}_${itemId}`;

const selectDishes = createSelector(
  [selectCalendarMealServices],
  (mealsServices): ReadonlyMap<string, MenuItem> =>
    new Map(
      getCalendarDishes({ mealsServices })
        .flat()
        .map((dish) => [dishKey(dish.id, dish.mealId), dish]),
    ),
);

/** Selects one dish. It stays the same record while other dishes, or its service's subsidy, change. */
export const selectCalendarDish = (state: V3State, itemId: number, mealId: number) =>
  selectDishes(state).get(dishKey(itemId, mealId));

/** @public */
export const selectUserOrderForItemId = (itemId: number, mealId: number) => (state: V3State) =>
  getOrderForItem({ item: { id: itemId, mealId }, userOrders: selectUserOrders(state) }) ?? null;

/** @public */
export const selectOriginalUserOrderForItemId = (state: V3State, itemId: number, mealId: number) =>
  getOrderForItem({ item: { id: itemId, mealId }, userOrders: selectCalendar(state).originalUserOrders }) ??
  null;

/** For views that need the whole total. Those that show one amount should select that. @public */
export const selectOrderTotalData = createSelector(
  [
    (state: V3State) => selectCalendar(state).isOrderTotalLoading,
    selectOrderTotal,
    (state: V3State) => selectCalendar(state).originalUserOrders,
  ],
  (isOrderTotalLoading, orderTotal, originalUserOrders) => ({
    isOrderTotalLoading,
    orderTotal,
    originalUserOrders,
  }),
);

/** For views of a dish outside the calendar's cards. @public */
export const selectIsPlacingOrderLoadingForItemOnCalendar = (state: V3State, itemId: number) =>
  selectCalendar(state).isPlacingOrderLoading === itemId;
