import { createReducer } from '@reduxjs/toolkit';

import { DATE_FORMATS, getToday, skipWeekend } from '@/core/values/dates';
import { SELECTED_ALL_LOCATIONS } from '@/dashboard/state/constants/calendarConstants';
import { ALL_TEXT } from '@/dashboard/state/constants/menuConstants';
import type { MealService, OrderTotal } from '@/dashboard/state/records';
import type { QuickFilter } from '@/dashboard/state/rules/quickFilter';
import {
  resetLocationFilterWhenViewByCalendarChanged,
  setCalendarFilter,
} from '@/dashboard/state/user/calendarActions';
import type { MealFeedback } from '../feedback/feedbackRecords';
import type { DishFeedbackState } from '../feedback/feedbackReducers';
import type { LocationUserMealServices, SampleMenu } from '../meals/mealServicesApi';
import type { MealServiceList } from '../meals/mealServicesFormatters';
import { completeOrder, noOrders, type OrderingState } from '../ordering/orderSaving';
import {
  onItemOrderComplete,
  resetCalendarDailyView,
  resetMealServicesOnDateChange,
  resetOrderToast,
  setCalendarFilters,
  setCalendarFirstLoad,
  setRatedMealIdsForCalendar,
  setSampleMenuModalFilters,
  setSampleMenuModalVisibility,
  updateMealRatingsOnCalendarPage,
  updateOrderLocally,
  updateSubsidyRemainingAmount,
} from './calendarActions';
import { addFeedbackCases } from './calendarFeedback';
import { addLoadingCases, type DaySummaryQuery } from './calendarLoading';
import { addOrderingCases } from './calendarOrdering';

export interface CalendarFilters {
  /** "YYYY-MM-DD" */
  date: string;
  quickFilter: QuickFilter;
  /** A location's id, "All", or null while none is selected. */
  selectedLocation: number | typeof SELECTED_ALL_LOCATIONS | null;
}

export const SAMPLE_MENU_FILTER_KEYS = {
  selectedCompany: 'selectedCompany',
  selectedLocation: 'selectedLocation',
} as const;

export type SampleMenuFilters = Record<keyof typeof SAMPLE_MENU_FILTER_KEYS, number | null>;

export interface CalendarSliceState
  extends DishFeedbackState, MealServiceList<MealService>, OrderingState<MealService> {
  fetchedMealServices: Record<number, boolean>;
  filters: CalendarFilters;
  isFirstLoad: boolean;
  isLikingItems: boolean;
  /** The day's menus are loading or about to load. A refresh doesn't count. */
  isLoading: boolean;
  isLoadingItem: boolean;
  isLoadingLocationUserMealServices: boolean;
  /** Null until `locationUserMealServices` has loaded. */
  isLocationUserMealServicesUsingUserSchedule: boolean | null;
  isRefreshing: boolean;
  /** The day whose menus, orders and total the store holds. */
  loadedDate: string | null;
  /** The latest load of each kind: older answers are ignored. */
  loadIds: { day?: string; daySummary?: string; orderTotal?: string; ratings?: string };
  loadingLocationsMealServices: Record<number, boolean>;
  locationUserMealServices: LocationUserMealServices;
  locationUserMealServicesCurrentParams: Partial<DaySummaryQuery>;
  mealRatings: { data: MealFeedback[]; isLoading: boolean };
  orderTotal: OrderTotal;
  preRatedMealIds: Record<number, boolean>;
  sampleMenus: {
    filters: SampleMenuFilters;
    isLoading: boolean;
    isModalVisible: boolean;
    sampleMenus: SampleMenu[];
  };
}

const noQuickFilter: QuickFilter = { type: null, value: ALL_TEXT };

/** The calendar opens on today, and at a weekend on the next Monday. */
const createInitialState = (today: string): CalendarSliceState => ({
  ...noOrders,
  confirmedItemFeedback: {},
  fetchedMealServices: {},
  filters: { date: skipWeekend(today), quickFilter: noQuickFilter, selectedLocation: null },
  isFavoriteLoading: false,
  isFirstLoad: true,
  isLikingItems: false,
  isLoading: false,
  isLoadingItem: false,
  isLoadingLocationUserMealServices: false,
  isLocationUserMealServicesUsingUserSchedule: null,
  isRefreshing: false,
  itemsCurrentlyRated: {},
  loadedDate: null,
  loadIds: {},
  loadingLocationsMealServices: {},
  locationUserMealServices: {},
  locationUserMealServicesCurrentParams: {},
  mealRatings: { data: [], isLoading: false },
  mealsServices: [],
  orderTotal: {},
  preRatedMealIds: {},
  sampleMenus: {
    filters: { selectedCompany: null, selectedLocation: null },
    isLoading: false,
    isModalVisible: false,
    sampleMenus: [],
  },
  unreadableAt: [],
});

/** A quick filter is meant for one day, so another day resets it. Another location keeps it. */
function setFilters(state: CalendarSliceState, filters: Partial<CalendarFilters>): void {
  const isOtherDay = (filters.date ?? state.filters.date) !== state.filters.date;
  state.filters = { ...state.filters, ...(isOtherDay ? { quickFilter: noQuickFilter } : {}), ...filters };
}

export const calendarReducer = createReducer(
  () => createInitialState(getToday(DATE_FORMATS.YYYYMMDD)),
  (builder) => {
    builder
      .addCase(setCalendarFilter, (state, { payload: [key, value] }) => setFilters(state, { [key]: value }))
      .addCase(setCalendarFilters, (state, { payload }) => setFilters(state, payload))
      .addCase(setCalendarFirstLoad, (state, { payload }) => {
        state.isFirstLoad = payload;
      })
      .addCase(resetLocationFilterWhenViewByCalendarChanged, (state, { payload: isDaily }) => {
        if (!isDaily && state.filters.selectedLocation === SELECTED_ALL_LOCATIONS) {
          setFilters(state, { selectedLocation: null });
        }
      })
      .addCase(resetMealServicesOnDateChange, (state) => {
        state.mealsServices = [];
        state.fetchedMealServices = {};
        state.loadedDate = null;
        state.isLoading = true;
      })
      .addCase(resetCalendarDailyView, (state, { payload: { doNotClearDate, today } }) => {
        const { filters, isPlacingOrderLoading, itemsCurrentlyRated, orderingItem, placingOrderId } = state;
        const initial = createInitialState(today);
        const date = doNotClearDate ? filters.date : initial.filters.date;
        return {
          ...initial,
          // A day that the user chose must not be replaced by the first load.
          ...(doNotClearDate && { isFirstLoad: false }),
          filters: { ...initial.filters, date, selectedLocation: filters.selectedLocation },
          isLoading: true,
          // Thumbs that are still being saved also belong to the dishes that load next.
          itemsCurrentlyRated,
          // An order on its way keeps the buttons disabled, or the next tap would order the dish a second time.
          isPlacingOrderLoading,
          orderingItem,
          placingOrderId,
        };
      })
      .addCase(setSampleMenuModalVisibility, (state, { payload }) => {
        state.sampleMenus.isModalVisible = payload;
      })
      .addCase(setSampleMenuModalFilters, (state, { payload: { key, value } }) => {
        state.sampleMenus.filters[key] = value;
      })
      .addCase(updateOrderLocally, (state, { payload: { item, orders } }) => {
        state.userOrders = orders;
        state.orderingItem = item;
      })
      .addCase(updateSubsidyRemainingAmount, (state, { payload }) => {
        state.mealsServices = payload;
      })
      .addCase(onItemOrderComplete, (state, { payload }) => completeOrder(state, payload))
      .addCase(resetOrderToast, (state) => {
        state.orderToast = {};
      })
      .addCase(setRatedMealIdsForCalendar, (state, { payload: { mealIds, value } }) => {
        state.preRatedMealIds = Object.fromEntries(mealIds.map((id) => [id, value]));
      })
      .addCase(updateMealRatingsOnCalendarPage, (state, { payload: { mealIdExperienceMap } }) => {
        for (const rating of state.mealRatings.data) {
          const experience = mealIdExperienceMap[rating.meal];
          if (!experience) continue;
          const { comment, id, isPositive, reasons, uneatenMealId } = experience;
          Object.assign(rating, { comment, id, isPositive, reasons, uneatenMealId });
        }
      });
    addLoadingCases(builder);
    addOrderingCases(builder);
    addFeedbackCases(builder);
  },
);
