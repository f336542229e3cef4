import { createSelector } from '@reduxjs/toolkit';

import type { LegacyState } from '../store';
import type { PantrioOrderLine } from './pantrioRecords';
import { filterMeals } from './rules/mealLists';
import { hasOrderChanged } from './rules/orderLines';

/** This object changes with each change of the open order. So select only the field that you need. */
export const selectCalendarState = (state: LegacyState) => state.dashboard.pantrio.calendar;

export const selectCalendarMeals = (state: LegacyState) => selectCalendarState(state).meals;
export const selectCalendarFilters = (state: LegacyState) => selectCalendarState(state).filters;
export const selectMealServicesOrders = (state: LegacyState) => selectCalendarState(state).mealServicesOrders;
export const selectOrderModal = (state: LegacyState) => selectCalendarState(state).orderModal;
export const selectOrderConflictModalState = (state: LegacyState) =>
  selectCalendarState(state).orderConflictModal;
export const selectPickupCodesModalState = (state: LegacyState) =>
  selectCalendarState(state).pickupCodesModal;
export const selectMyOrdersModalState = (state: LegacyState) => selectCalendarState(state).myOrdersModal;

export const selectFilteredMeals = createSelector(
  [selectCalendarFilters, selectCalendarMeals, selectMealServicesOrders],
  (filters, meals, mealServicesOrders) => filterMeals({ filters, meals, mealServicesOrders }),
);

/** Nothing counts as changed until the saved order is loaded. */
export const selectDidOrderChange = createSelector(
  [
    (state: LegacyState) => selectOrderModal(state).inProgressOrder,
    (state: LegacyState) => selectOrderModal(state).order,
  ],
  (inProgressOrder, originalOrder) => !!originalOrder && hasOrderChanged({ inProgressOrder, originalOrder }),
);

/** Whether the open meal has unsaved changes, even if other screens cover it. */
export const selectHasUnsavedOrder = (state: LegacyState) =>
  selectOrderModal(state).visible && selectDidOrderChange(state);

const NO_LINES: PantrioOrderLine[] = [];

/** The saved order of a meal of the calendar. */
export const selectMealOrder = (state: LegacyState, mealId: number) =>
  selectCalendarState(state).ordersByMealId[mealId] ?? NO_LINES;
