import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { deep_equals } from '@/core/values/collections';
import { set_location } from '../../app/header';
import type {
  CalendarFilters,
  DailySubsidyUsed,
  MealServicesOrders,
  OrdersByMealId,
  PantrioMeal,
  WeeklySubsidyUsed,
} from '../pantrioRecords';

/** What one load of the calendar brings. */
interface IntervalData {
  meals: PantrioMeal[];
  mealServicesOrders: MealServicesOrders;
  ordersByMealId: OrdersByMealId;
  subsidyAmountsUsedWeekly: WeeklySubsidyUsed;
  subsidyAmountUsedDaily: DailySubsidyUsed;
}

export interface MealListState extends IntervalData {
  /**
   * True from the start of a load until it ends. Also true after the user has left the loaded location, until the next
   * load ends.
   */
  busy: boolean;
  /** The location of the latest load, even if it has failed. Null once the user has left that location. */
  dataLocationId: number | null;
  filters: CalendarFilters;
  /** The latest load has failed, so an empty list doesn't mean that there are no meals. Old meals stay. */
  hasFailed: boolean;
  /** The latest load. The answers of older ones are dropped. */
  loadId: string | null;
  /**
   * How often the user has left the loaded location. Each time the calendar loads again, even if the user has returned
   * there.
   */
  locationsLeft: number;
  selectedInterval: { start: string | null; end: string | null };
  shouldScrollToMeal: boolean;
  /** What was open when the user left for a meal, so that the list shows it open again. */
  weekAndDaySelected: { week: string | null; day: string | null };
}

const initialState: MealListState = {
  busy: false,
  dataLocationId: null,
  filters: { cuisineTagIds: [], mealTypes: [], onlyMealsWithoutOrders: false, onlyWeeksWithMeals: true },
  hasFailed: false,
  loadId: null,
  locationsLeft: 0,
  meals: [],
  mealServicesOrders: {},
  ordersByMealId: {},
  selectedInterval: { start: null, end: null },
  shouldScrollToMeal: true,
  subsidyAmountsUsedWeekly: {},
  subsidyAmountUsedDaily: {},
  weekAndDaySelected: { week: null, day: null },
};

const mealListSlice = createSlice({
  name: 'dashboard/pantrio/calendar',
  initialState,
  reducers: {
    intervalSelected: (state, { payload }: PayloadAction<{ start: string; end: string }>) => {
      state.selectedInterval = payload;
    },
    loadStarted: (
      state,
      {
        payload,
      }: PayloadAction<{
        isInBackground: boolean;
        loadId: string;
        locationId: number;
        skipFilterReset: boolean;
      }>,
    ) => {
      state.loadId = payload.loadId;
      if (payload.isInBackground) return;
      state.busy = true;
      state.dataLocationId = payload.locationId;
      state.hasFailed = false;
      state.meals = [];
      state.ordersByMealId = {};
      if (!payload.skipFilterReset) state.filters = initialState.filters;
    },
    loadSucceeded: (state, { payload }: PayloadAction<IntervalData>) => ({
      ...state,
      ...payload,
      busy: false,
      hasFailed: false,
    }),
    loadFailed: (state) => {
      state.busy = false;
      state.hasFailed = true;
    },
    setOrders: (state, { payload }: PayloadAction<OrdersByMealId>) => {
      state.ordersByMealId = payload;
    },
    /** Filters that stay the same keep their identity, so the list isn't filtered again. */
    setFilters: (state, { payload }: PayloadAction<Partial<CalendarFilters>>) => {
      const filters = { ...state.filters, ...payload };
      if (!deep_equals(filters, state.filters)) state.filters = filters;
    },
    setShouldScrollToMeal: (state, { payload }: PayloadAction<boolean | undefined>) => {
      state.shouldScrollToMeal = !!payload;
    },
    setWeekAndDaySelected: (
      state,
      { payload }: PayloadAction<Partial<MealListState['weekAndDaySelected']> | undefined>,
    ) => {
      state.weekAndDaySelected.week = payload?.week ?? null;
      state.weekAndDaySelected.day = payload?.day ?? null;
    },
  },
  extraReducers: (builder) => {
    builder.addCase(set_location, (state, { payload }) => {
      if (state.dataLocationId === null || state.dataLocationId === payload.pantrio?.id) return;
      state.busy = true;
      state.dataLocationId = null;
      state.hasFailed = false;
      state.loadId = null;
      state.locationsLeft += 1;
      state.meals = [];
      state.ordersByMealId = {};
    });
  },
});

export const {
  intervalSelected,
  loadFailed,
  loadStarted,
  loadSucceeded,
  setFilters,
  setOrders,
  setShouldScrollToMeal,
  setWeekAndDaySelected,
} = mealListSlice.actions;
export const mealListReducer = mealListSlice.reducer;
