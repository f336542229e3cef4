/*
 * Holds the selected week, a strip of three weeks, and the menus, counts and order total loaded
 * for them. A load records its arguments when it starts, and a refresh repeats the loads that have
 * recorded some. Menus and counts are stored by span and location, so weeks visited earlier stay
 * available until a reset. A load that was aborted changes neither the spinner nor the error,
 * which belong to the load that took its place. Saved orders and hearts, including those from the
 * meal details page, are written into the loaded weeks without loading them again.
 */
import { createSlice, isAsyncThunkAction, type PayloadAction } from '@reduxjs/toolkit';

import { createAbortableThunk, wasAborted } from '@/core/http/abortable';
import { type DateInput, getToday, getWeekRange } from '@/core/values/dates';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { VIEW_BY_CALENDAR_TYPE } from '@/dashboard/state/constants/calendarConstants';
import type { OrderTotal, WeeklyMealService } from '@/dashboard/state/records';
import {
  selectCalendarViewType,
  selectCookies,
  selectUserCompanyInfoAssignedLocations,
} from '@/dashboard/state/user/userSelectors';
import { createV3Thunk, type V3State } from '@/dashboard/state/v3State';
import {
  handleSetUserVendorFavoriteWeeklyView,
  setUserFavoritePayloadCreator,
  type VendorFavoriteArgument,
} from '../feedback/favorites';
import { setUserVendorFavorite } from '../meal_details/mealDetailsFeedback';
import { placeOrder } from '../meal_details/mealDetailsOrdering';
import {
  getOrderTotalBreakdown,
  getWeeklyMealServices,
  getWeeklyUserMealServices,
  type WeeklyUserMealServicesInfo,
} from '../meals/mealServicesApi';
import type { MealServiceList } from '../meals/mealServicesFormatters';
import { askAfterSaves } from '../savingRequests';
import { getWeeklyViewCalendarDataKey, selectWeeklyMealServices } from './weeklyViewCalendarSelectors';

/** A Monday and the Sunday after it, "YYYY-MM-DD". */
export interface WeekRange {
  startDate: string;
  endDate: string;
}

export interface WeeklyLoadArgs extends WeekRange {
  /** Absent in the schedule's view. */
  locationId?: number | string | null;
  useUserSchedule?: boolean;
}

interface Refresh {
  /**
   * For a load that the user hasn't asked for: the week on the screen stays as it is until the answer comes, and also if
   * the load fails.
   */
  isInBackground?: boolean;
}

/**
 * A failure sets `error` and leaves `data` as it was. `error` is null after a success.
 */
interface Loadable<Data> {
  data: Data;
  error: string | null;
  isLoading: boolean;
}

export interface WeeklyViewCalendarState {
  /** The last arguments of each load, which a refresh uses again. */
  currentArgs: {
    weeklyCalendar: Partial<WeeklyLoadArgs>;
    weeklyLocationUserMealServicesInfo: Partial<WeeklyLoadArgs>;
    weeklyOrderTotal: { date?: string };
  };
  filters: {
    weekStartDay: string;
    weekEndDay: string;
    /** Three consecutive weeks. The selected one may be outside of them. */
    weeksInView: WeekRange[];
  };
  /** By the keys of `weeklyMealServices`: whether one of the week's services couldn't be read. */
  incompleteWeeks: Record<string, boolean>;
  /**
   * Follows the last load of the menus that succeeded, not the view that is currently chosen.
   */
  isInScheduleView: boolean;
  /** By meal id. */
  loadingWeeklyVendorFavorites: Record<number, boolean>;
  orderTotal: Loadable<OrderTotal>;
  /** Both keyed by `getWeeklyViewCalendarDataKey`. */
  weeklyMealServices: Loadable<Record<string, WeeklyMealService[]>>;
  weeklyUserMealServicesInfo: Loadable<Record<string, WeeklyUserMealServicesInfo[]>>;
}

/** Keeps the three weeks in view if the day is in one of them. */
function getWeeksInView(day: DateInput, weeksInView: WeekRange[]): WeekRange[] {
  const week = getWeekRange(day);
  // An empty strip contains no week, so the first state gets three new ones. A day outside of the
  // strip becomes its first week: 2024-05-08 gives the weeks of 6, 13 and 20 May.
  return weeksInView.some(({ startDate }) => startDate === week.startDate)
    ? weeksInView
    : [week, getWeekRange(day, 1), getWeekRange(day, 2)];
}

const createInitialState = (filters: WeeklyViewCalendarState['filters']): WeeklyViewCalendarState => ({
  currentArgs: { weeklyCalendar: {}, weeklyLocationUserMealServicesInfo: {}, weeklyOrderTotal: {} },
  filters,
  incompleteWeeks: {},
  isInScheduleView: false,
  loadingWeeklyVendorFavorites: {},
  orderTotal: { data: {}, error: null, isLoading: false },
  weeklyMealServices: { data: {}, error: null, isLoading: false },
  weeklyUserMealServicesInfo: { data: {}, error: null, isLoading: false },
});

/**
 * Handed to the slice as a function, so today's date is read when the state is created and not
 * when the module is loaded.
 */
function createFirstState(): WeeklyViewCalendarState {
  const today = getToday();
  const { endDate, startDate } = getWeekRange(today);
  return createInitialState({
    weekStartDay: startDate,
    weekEndDay: endDate,
    weeksInView: getWeeksInView(today, []),
  });
}

export const loadWeeklyCalendar = createAbortableThunk<
  V3State,
  MealServiceList<WeeklyMealService>,
  Refresh & WeeklyLoadArgs
>('weeklyViewCalendar/loadCalendarWeekly', async (week, { dispatch, getState, signal }) => {
  try {
    // Wait for orders and hearts that are being saved, because nothing reloads the week after them.
    return await askAfterSaves(() =>
      getWeeklyMealServices({
        ...week,
        assignedLocations: selectUserCompanyInfoAssignedLocations(getState()),
        cookies: selectCookies(getState()),
        signal,
      }),
    );
  } catch (error) {
    // Without a spinner there is nothing to report: the user hasn't asked for this load, or has left the weekly view.
    if (!signal.aborted && selectWeeklyMealServices(getState()).isLoading)
      void dispatch(addAppError({ error, isBlocker: true, showDefaultMessage: true }));
    // Thrown again so that the load ends as rejected. The spinner is turned off only by that
    // action, which comes after the check above has read it.
    throw error;
  }
});

/**
 * Outside the weekly calendar it resolves to an empty list without a request. The reducer stores
 * that list like any answer, under the key of the span.
 */
export const fetchWeeklyLocationUserMealServicesInfo = createAbortableThunk<
  V3State,
  WeeklyUserMealServicesInfo[],
  Refresh & WeeklyLoadArgs
>('weeklyViewCalendar/fetchWeeklyLocationUserMealServicesInfo', async (weeks, { getState, signal }) =>
  selectCalendarViewType(getState()) === VIEW_BY_CALENDAR_TYPE.weekly
    ? getWeeklyUserMealServices({ ...weeks, cookies: selectCookies(getState()), signal })
    : [],
);

/**
 * Waits for running saves, as the menus do, so that an order just placed is part of the total. A
 * failure is not announced here, it only ends up in the total's `error`.
 */
export const loadWeeklyOrderTotal = createAbortableThunk<V3State, OrderTotal, { date: string }>(
  'weeklyViewCalendar/loadWeeklyOrderTotal',
  ({ date }, { getState, signal }) =>
    askAfterSaves(() =>
      getOrderTotalBreakdown({ cookies: selectCookies(getState()), date, signal, timespan: 'weekly' }),
    ),
);

/**
 * The reducer handles these actions together with those of the meal details page, so a heart
 * changed on either page shows in the week.
 */
export const setUserVendorFavoriteWeeklyView = createV3Thunk<{ id: number }, VendorFavoriteArgument>(
  'weeklyViewCalendar/setUserVendorFavoriteWeeklyView',
  setUserFavoritePayloadCreator,
);

/**
 * Recorded arguments start out as an empty object, so a start date tells that the load has run at
 * least once.
 */
const hasSpan = (query: Partial<WeeklyLoadArgs>): query is WeeklyLoadArgs => query.startDate !== undefined;

/** Repeats every load made since the last reset. */
export const refreshWeeklyViewCalendar = createV3Thunk(
  'weeklyViewCalendar/refreshWeeklyViewCalendar',
  async (refresh: Refresh | void, { dispatch, getState }) => {
    const { weeklyCalendar, weeklyLocationUserMealServicesInfo, weeklyOrderTotal } =
      getState().dashboard.weeklyViewCalendar.currentArgs;
    // The loads run side by side, and those that never ran are skipped. An absent `refresh` adds
    // nothing when spread, so the loads then show their spinners. The order total takes no such
    // option.
    await Promise.all([
      hasSpan(weeklyCalendar) && dispatch(loadWeeklyCalendar({ ...weeklyCalendar, ...refresh })),
      hasSpan(weeklyLocationUserMealServicesInfo) &&
        dispatch(
          fetchWeeklyLocationUserMealServicesInfo({ ...weeklyLocationUserMealServicesInfo, ...refresh }),
        ),
      weeklyOrderTotal.date && dispatch(loadWeeklyOrderTotal({ date: weeklyOrderTotal.date })),
    ]);
  },
);

/**
 * Only the span and the location count. `useUserSchedule` and `isInBackground` don't lead to a
 * separate entry.
 */
const keyOf = ({ endDate, locationId, startDate }: WeeklyLoadArgs) =>
  getWeeklyViewCalendarDataKey(startDate, endDate, locationId);

/**
 * Leaves an earlier error in place until the load ends.
 */
function startLoad(part: Loadable<unknown>): void {
  part.isLoading = true;
}

/**
 * Without an `error` argument the load has succeeded, which clears the error of an earlier one.
 */
function endLoad(part: Loadable<unknown>, error: string | null = null): void {
  part.isLoading = false;
  part.error = error;
}

type Rejection = Parameters<typeof wasAborted>[0];

/**
 * After an abort the newer load is still running, and ending the spinner here would hide that. A
 * failure without a message is stored as an empty string, so compare `error` with null to tell a
 * failure from a success.
 */
function failLoad(part: Loadable<unknown>, action: Rejection): void {
  if (!wasAborted(action)) endLoad(part, action.error.message ?? '');
}

const weeklyViewCalendarSlice = createSlice({
  name: 'weeklyViewCalendar',
  initialState: createFirstState,
  reducers: {
    onNextWeek: ({ filters }) => {
      // Each week moves by three, so the weeks stay consecutive: 6, 13 and 20 May become 27 May, 3
      // June and 10 June. The selected week doesn't move.
      filters.weeksInView = filters.weeksInView.map(({ startDate }) => getWeekRange(startDate, 3));
    },
    onPrevWeek: ({ filters }) => {
      filters.weeksInView = filters.weeksInView.map(({ startDate }) => getWeekRange(startDate, -3));
    },
    // Selects a week without loading it. Both days must equal those of the load, because they form
    // the key of its list.
    setWeekEndAndStartForWeeklyView: (
      { filters },
      { payload }: PayloadAction<{ weekStartDay: string; weekEndDay: string }>,
    ) => {
      filters.weekStartDay = payload.weekStartDay;
      filters.weekEndDay = payload.weekEndDay;
    },
    setWeeksInViewForSelectedDay: ({ filters }, { payload: day }: PayloadAction<DateInput>) => {
      filters.weeksInView = getWeeksInView(day, filters.weeksInView);
    },
    /** Resets everything but the selected week. The order total can stay, because its week does. */
    resetWeeklyViewCalendar: (
      { currentArgs, filters, orderTotal },
      { payload }: PayloadAction<{ doNotClearOrderTotal?: boolean } | undefined>,
    ) => {
      // Paging may have moved the strip away from the selected week. In that case the new strip
      // starts with that week.
      const weeksInView = getWeeksInView(filters.weekStartDay, filters.weeksInView);
      const initial = createInitialState({ ...filters, weeksInView });
      if (!payload?.doNotClearOrderTotal) return initial;
      // The date has to stay with the total. Without it a refresh would skip the total, and the
      // next load of the same week would be taken for another week and empty it.
      const { weeklyOrderTotal } = currentArgs;
      return { ...initial, currentArgs: { ...initial.currentArgs, weeklyOrderTotal }, orderTotal };
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(loadWeeklyCalendar.pending, (state, { meta }) => {
        // `isInBackground` isn't recorded. Otherwise a later refresh that the user asked for would
        // inherit it and run without a spinner.
        const { isInBackground, ...week } = meta.arg;
        if (!isInBackground) startLoad(state.weeklyMealServices);
        // Recorded at the start, so a refresh also repeats a load that failed.
        state.currentArgs.weeklyCalendar = week;
      })
      .addCase(loadWeeklyCalendar.fulfilled, (state, { meta, payload }) => {
        // Ends the spinner after a background load too, since that may have replaced a load that
        // had turned it on.
        endLoad(state.weeklyMealServices);
        // The key comes from the arguments of the load and not from the selected week, which may
        // have changed in the meantime.
        state.weeklyMealServices.data[keyOf(meta.arg)] = payload.mealsServices;
        // Written on each success, so a later complete answer takes back an earlier mark.
        state.incompleteWeeks[keyOf(meta.arg)] = payload.unreadableAt.length > 0;
        state.isInScheduleView = meta.arg.useUserSchedule === true;
      })
      .addCase(loadWeeklyCalendar.rejected, (state, action) => failLoad(state.weeklyMealServices, action))

      .addCase(fetchWeeklyLocationUserMealServicesInfo.pending, (state, { meta }) => {
        const { isInBackground, ...weeks } = meta.arg;
        if (!isInBackground) startLoad(state.weeklyUserMealServicesInfo);
        state.currentArgs.weeklyLocationUserMealServicesInfo = weeks;
      })
      .addCase(fetchWeeklyLocationUserMealServicesInfo.fulfilled, (state, { meta, payload }) => {
        endLoad(state.weeklyUserMealServicesInfo);
        state.weeklyUserMealServicesInfo.data[keyOf(meta.arg)] = payload;
      })
      .addCase(fetchWeeklyLocationUserMealServicesInfo.rejected, (state, action) =>
        failLoad(state.weeklyUserMealServicesInfo, action),
      )

      .addCase(loadWeeklyOrderTotal.pending, (state, { meta }) => {
        // Keep the orders of the same week: the user may be reading them.
        const isSameWeek = state.currentArgs.weeklyOrderTotal.date === meta.arg.date;
        // For another week the old total goes at once, so it can't be read as that of the new
        // week.
        if (!isSameWeek) Object.assign(state.orderTotal, { data: {}, error: null });
        // Shows the spinner even in the background. After an order on another page the number is too low, and could lead
        // the user to order twice.
        startLoad(state.orderTotal);
        // Must come after the comparison above, which needs the date of the previous load.
        state.currentArgs.weeklyOrderTotal = meta.arg;
      })
      .addCase(loadWeeklyOrderTotal.fulfilled, (state, { payload }) => {
        // There is a single total and not one for each week, so the answer replaces it.
        state.orderTotal = { data: payload, error: null, isLoading: false };
      })
      .addCase(loadWeeklyOrderTotal.rejected, (state, action) => failLoad(state.orderTotal, action))

      // The week stays loaded while the meal details page is open above it, so its number of orders is updated here.
      .addCase(
        placeOrder.fulfilled,
        ({ weeklyMealServices }, { payload: { meal, oldQuantity, quantity } }) => {
          // Counts orders, not portions: from 0 to 2 is +1, from 2 to 3 is 0, and from 3 to 0 is
          // -1.
          const change = Math.sign(quantity) - Math.sign(oldQuantity);
          // Goes through all the loaded lists and not just the displayed one, because the same
          // meal can be in a location's list and in the schedule's.
          for (const service of Object.values(weeklyMealServices.data).flat()) {
            const ordered = service.meals.find(({ id }) => id === meal);
            if (!ordered) continue;
            // The count may be absent, which stands for no orders. The service gets the same
            // change, so the two stay in step.
            ordered.orderCount = (ordered.orderCount ?? 0) + change;
            service.orderCount += change;
          }
        },
      )
      .addMatcher(
        isAsyncThunkAction(setUserVendorFavoriteWeeklyView, setUserVendorFavorite),
        handleSetUserVendorFavoriteWeeklyView,
      );
  },
});

export const {
  onNextWeek,
  onPrevWeek,
  resetWeeklyViewCalendar,
  setWeekEndAndStartForWeeklyView,
  setWeeksInViewForSelectedDay,
} = weeklyViewCalendarSlice.actions;
export const weeklyViewCalendarReducer = weeklyViewCalendarSlice.reducer;
