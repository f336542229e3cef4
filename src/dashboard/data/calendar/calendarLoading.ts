/*
 * Fetches what the calendar shows and writes it into the calendar's state: one day's menus with
 * orders and total, a summary of the days in a longer span, ratings, and sample menus. A day load
 * first goes through its pending case, which records the request and decides between a full load
 * and a refresh. The thunk reads that decision from the state, asks, formats, and hands the result
 * to the fulfilled case. Request ids in `loadIds` let the reducers ignore late answers. The
 * summary keeps its last query in the state, so that it can be repeated, and its answer may pick
 * the day to show.
 */
import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { createAbortableThunk, wasAborted } from '@/core/http/abortable';
import type { SessionCookies } from '@/core/session/storage';
import { isNotEmpty } from '@/core/values/collections';
import { DATE_FORMATS, getAllDatesInTheRange, getToday } from '@/core/values/dates';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { SELECTED_ALL_LOCATIONS, VIEW_BY_MENU_OPTIONS } from '@/dashboard/state/constants/calendarConstants';
import type {
  AssignedLocation,
  Company,
  MealService,
  OrderTotal,
  UserOrder,
} from '@/dashboard/state/records';
import { keepPlaces } from '@/dashboard/state/rules/menuItems';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import {
  selectCookies,
  selectFirstLocationToShow,
  selectMenusViewType,
  selectUserCompanyInfo,
  selectUserDashboardFilterAvailableItemsOnly,
} from '@/dashboard/state/user/userSelectors';
import { createV3Thunk, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { fetchRatingsForMealsCallback } from '../feedback/ratingsCallbacks';
import { getCalendarDishes } from '../meals/dishLists';
import {
  fetchSampleMenus,
  getLocationUserMealServices,
  getMealServices,
  getOrderTotalBreakdown,
  getUserOrders,
  type LocationUserMealServices,
} from '../meals/mealServicesApi';
import { formatMealServices, type MealServiceList } from '../meals/mealServicesFormatters';
import { countSavedQuantities, takeReloadedOrders } from '../ordering/orderSaving';
import { askAfterSaves, askUntilFresh } from '../savingRequests';
import { setCalendarFilters, setCalendarFirstLoad } from './calendarActions';
import {
  selectCalendar,
  selectCalendarMealServices,
  selectLocationUserMealServicesCurrentParams,
  selectSelectedLocationFilter,
} from './calendarSelectors';
import type { CalendarSliceState } from './calendarSlice';

/**
 * `loadCalendar` splits this up: the cookies and the joined ids go into the requests, and the
 * remaining fields go to `formatMealServices`.
 */
interface CalendarLoadContext {
  assignedLocations: AssignedLocation[];
  companies: Company[];
  cookies: SessionCookies | null;
  guestSubsidyType?: string | null;
  /** The ids of the request, joined by commas. */
  locationIdsParams?: string;
}

/** The user's data for a load. Selects a location when none is selected yet. */
export const onLoadCalendar =
  ({ isWeeklyView, locationIds }: { isWeeklyView?: boolean; locationIds?: number[] }) =>
  (dispatch: V3Dispatch, getState: () => V3State): CalendarLoadContext => {
    const { assignedLocations = [], companies = [], guestSubsidyType } = selectUserCompanyInfo(getState());
    // A location that is already selected is left alone, so a reload doesn't override the user's
    // choice.
    if (!selectSelectedLocationFilter(getState())) {
      const hasPrimaryLocation = assignedLocations.some(({ isPrimaryLocation }) => isPrimaryLocation);
      // Without a primary location, only the weekly view still gets a single location; the day
      // view falls back to all of them.
      const location =
        hasPrimaryLocation || isWeeklyView ? selectFirstLocationToShow(getState()) : SELECTED_ALL_LOCATIONS;
      dispatch(setCalendarFilter(['selectedLocation', location]));
    }
    // Ids that aren't assigned to the user are dropped, and the order is that of the assigned
    // locations. With 12 and 15 assigned, a request for [99, 15, 12] becomes "12,15". Without
    // `locationIds`, the joined ids stay undefined.
    const asked =
      locationIds && assignedLocations.filter(({ locationId }) => locationIds.includes(locationId));
    return {
      assignedLocations,
      companies,
      cookies: selectCookies(getState()),
      guestSubsidyType,
      locationIdsParams: asked?.map(({ locationId }) => locationId).join(','),
    };
  };

interface DayLoad {
  /** "YYYY-MM-DD" */
  date: string;
  /** Absent in the schedule's view. */
  locationIds?: number[];
  /** Reloads only the menus, and reports no failure. A day that hasn't been loaded yet is loaded completely. */
  refresh?: boolean;
  useUserSchedule?: boolean;
  /** For a refresh that the user hasn't asked for: also reloads the orders and their total. */
  withOrders?: boolean;
}

/**
 * The formatted list together with the orders and total it was computed from, so that the reducer
 * can store a matching set.
 */
interface Day extends MealServiceList<MealService> {
  orderTotal: OrderTotal;
  userOrders: UserOrder[];
}

/**
 * A full load replaces the menus, orders and total together. A refresh normally asks for the menus
 * alone and formats them with the orders and total that the state holds.
 */
export const loadCalendar = createAbortableThunk<V3State, Day, DayLoad>(
  'calendarSlice/loadCalendar',
  async (
    { date, locationIds, useUserSchedule, withOrders = false },
    { dispatch, getState, requestId, signal },
  ) => {
    // Both flags are read before the first await, because a later load may change them.
    // `isRefreshing` comes from the pending case and not from the argument: a refresh of a day
    // that isn't loaded counts as a full load here.
    const { isLoading, isRefreshing } = selectCalendar(getState());
    // The ratings aren't awaited, so slow or failing ratings don't hold up the menus. Without
    // meals, no request is made.
    const loadRatings = (services: MealService[]) => {
      const mealIds = services.flatMap((service) => service.mealIds);
      if (mealIds.length > 0) void dispatch(fetchRatingsForCalendarPage({ date, mealIds }));
    };
    try {
      const { cookies, locationIdsParams, ...user } = dispatch(onLoadCalendar({ locationIds }));
      // A refresh already knows the meals on the screen, so their ratings can be asked for
      // alongside the menus. A full load has to wait for the new list.
      if (isRefreshing) loadRatings(selectCalendarMealServices(getState()));

      const query = { cookies, date, signal };
      const ask = isRefreshing ? askAfterSaves : askUntilFresh;
      // The menus, orders and total succeed or fail as one, so no half-loaded day reaches the
      // state. The requests are wrapped in a function, so that the helper decides when they start.
      const [mealServicesResponse, loadedOrders] = await ask(() =>
        Promise.all([
          getMealServices({ ...query, locationId: locationIdsParams, useUserSchedule }),
          isRefreshing && !withOrders
            ? null
            : Promise.all([getOrderTotalBreakdown(query), getUserOrders(query)]),
        ]),
      );
      // Read again after the await: the orders may have changed while the menus were on their way,
      // and the list must be formatted with the current ones.
      const held = selectCalendar(getState());
      const [orderTotal, userOrders] = loadedOrders ?? [held.orderTotal, held.userOrders];
      const list = formatMealServices({ ...user, mealServicesResponse, orderTotal, userOrders });
      if (isRefreshing) {
        const isAvailableOnly = selectUserDashboardFilterAvailableItemsOnly(getState());
        // The return value isn't used, so this works through the dishes it is given. It has to run
        // before the list is returned, because Redux Toolkit freezes what is in the store.
        keepPlaces(getCalendarDishes(held), getCalendarDishes(list), isAvailableOnly);
      }
      if (!isRefreshing) loadRatings(list.mealsServices);
      return { ...list, orderTotal, userOrders };
    } catch (error) {
      // A load that was aborted or replaced by a newer one fails silently. `isLoading` is the
      // value from the start: false for a refresh behind a shown page, but still true for a
      // refresh that replaced an unfinished full load, whose failure is therefore reported.
      const isAwaited = !signal.aborted && selectCalendar(getState()).loadIds.day === requestId;
      if (isAwaited && isLoading)
        void dispatch(addAppError({ error, isBlocker: true, showDefaultMessage: true }));
      // Thrown again so that the rejected case runs and ends the loading state.
      throw error;
    }
  },
);

export const fetchRatingsForCalendarPage = createV3Thunk(
  'calendarSlice/fetchRatingsForMeals',
  ({ mealIds }: { date: string; mealIds: number[] }, api) => fetchRatingsForMealsCallback({ mealIds }, api),
);

export interface DaySummaryQuery {
  startDate: string;
  endDate: string;
  /** Ids joined by commas; absent in the schedule's view. */
  locationId?: string;
  useUserSchedule?: boolean;
}

/**
 * The key decides, whatever its value, so a full query must not carry a `refetch` field.
 */
const isRepeated = (query: DaySummaryQuery | { refetch: true }): query is { refetch: true } =>
  'refetch' in query;

/**
 * The stored parameters may still lack a span; the start date alone stands for a complete query.
 */
const hasSpan = (query: Partial<DaySummaryQuery>): query is DaySummaryQuery => query.startDate !== undefined;

/**
 * The first day with a meal at the scheduled office. If there is none, the first with a meal at the primary location or
 * with an order.
 */
export function findFirstOfficeDay(
  days: LocationUserMealServices,
  range: Pick<DaySummaryQuery, 'endDate' | 'startDate'>,
): string | undefined {
  const dates = getAllDatesInTheRange({ ...range, format: DATE_FORMATS.YYYYMMDD });
  // The whole range is searched for a scheduled office before the second choice counts. With a
  // primary-location meal on Tuesday and a scheduled one on Thursday, the result is Thursday.
  return (
    dates.find((date) => isNotEmpty(days[date]?.scheduled_location)) ??
    dates.find((date) => isNotEmpty(days[date]?.primary_location) || isNotEmpty(days[date]?.user))
  );
}

/** Whether two queries are for the same locations in the same view. If not, the answer to the older one is outdated. */
const isSameView = (first: Partial<DaySummaryQuery>, second: Partial<DaySummaryQuery>) =>
  hasSpan(first) &&
  hasSpan(second) &&
  first.locationId === second.locationId &&
  Boolean(first.useUserSchedule) === Boolean(second.useUserSchedule);

/**
 * Takes either a new query, which the pending case stores, or a request to repeat the stored one.
 * The repeat uses the parameters of that moment, and the answer carries the query it belongs to.
 */
export const fetchLocationUserMealServices = createV3Thunk<
  LocationUserMealServices,
  DaySummaryQuery | { refetch: true },
  { fulfilledMeta: { query: DaySummaryQuery } }
>(
  'calendarSlice/fetchLocationUserMealServices',
  async (argument, { dispatch, fulfillWithValue, getState }) => {
    // A function, because the stored query is needed twice: before the request, and again after it
    // to see whether the user has switched location or view.
    const selectQuery = () => selectLocationUserMealServicesCurrentParams(getState());
    const query = isRepeated(argument) ? selectQuery() : argument;
    // `condition` has already turned such repeats away; this check also narrows the type for the
    // code below.
    if (!hasSpan(query)) throw new Error('No week to ask for again.');
    const days = await askUntilFresh(() =>
      getLocationUserMealServices({ ...query, cookies: selectCookies(getState()) }),
    );

    const { isFirstLoad, locationUserMealServices, mealsServices } = selectCalendar(getState());
    // A repeated first load may still choose the day, but not once there are meals on the screen: the user may be
    // ordering.
    const isFirstAnswer = !(query.startDate in locationUserMealServices) && mealsServices.length === 0;
    // The day is moved only while nothing has settled it: still the first load, still the same
    // view, a schedule with an id, and the schedule's menus on display. An ordinary repeat of a
    // known week fails the first test.
    const mayChooseDay =
      (!isRepeated(argument) || isFirstAnswer) &&
      isSameView(query, selectQuery()) &&
      isFirstLoad &&
      selectMyScheduleSettings(getState()).data.id !== null &&
      selectMenusViewType(getState()) === VIEW_BY_MENU_OPTIONS.mySchedule;
    // The search starts today and not at the start of the week, so a past day isn't picked. On
    // 2024-05-08, the week from 2024-05-06 to 2024-05-12 is searched from the 8th.
    const range = { startDate: getToday(DATE_FORMATS.YYYYMMDD), endDate: query.endDate };
    const date = mayChooseDay ? findFirstOfficeDay(days, range) : undefined;
    // If no day is found, the first-load flag stays set, and the answer for another week can still
    // choose.
    if (date) {
      dispatch(setCalendarFilters({ date }));
      dispatch(setCalendarFirstLoad(false));
    }
    // For a repeat, the action's argument is only `{ refetch: true }`, so the reducer gets the
    // real query through the meta data.
    return fulfillWithValue(days, { query });
  },
  {
    // A repeat before any week was asked for is dropped here, without a pending or rejected
    // action.
    condition: (argument, { getState }) =>
      !isRepeated(argument) || hasSpan(selectLocationUserMealServicesCurrentParams(getState())),
  },
);

export const loadSampleMenusForAdmin = createV3Thunk(
  'calendarSlice/loadSampleMenusForAdmin',
  (_: void, { getState }) => fetchSampleMenus({ cookies: selectCookies(getState()) }),
);

/** The answer omits days without any service. They get an empty record, to tell them from unknown days. */
export function addEmptyDays(
  { endDate, startDate }: Pick<DaySummaryQuery, 'endDate' | 'startDate'>,
  answer: LocationUserMealServices | null,
): LocationUserMealServices {
  const dates = getAllDatesInTheRange({ startDate, endDate, format: DATE_FORMATS.YYYYMMDD });
  // The answer is spread last, so real records win over the empty ones; a null answer leaves only
  // empty days. The check for a first answer looks for the start date among these keys.
  return { ...Object.fromEntries(dates.map((date) => [date, {}])), ...answer };
}

/** Only the answer to the latest load of each kind is used. */
export function addLoadingCases(builder: ActionReducerMapBuilder<CalendarSliceState>): void {
  builder
    .addCase(loadCalendar.pending, (state, { meta: { arg, requestId } }) => {
      state.loadIds.day = requestId;
      // This must be computed before `loadedDate` is cleared below, as it compares against the day
      // that is still on the screen.
      state.isRefreshing = arg.refresh === true && state.loadedDate === arg.date;
      // A refresh shows no placeholders. After a failed load, it runs behind the error message.
      if (!arg.refresh) state.isLoading = true;
      // The date returns only when the full load succeeds. After a failure, the next refresh of
      // the same day is therefore a full load.
      if (!state.isRefreshing) state.loadedDate = null;
      state.loadingLocationsMealServices = Object.fromEntries(
        (arg.locationIds ?? []).map((id) => [id, true]),
      );
    })
    .addCase(loadCalendar.fulfilled, (state, { meta: { arg, requestId }, payload }) => {
      if (state.loadIds.day !== requestId) return;
      for (const id of arg.locationIds ?? []) state.fetchedMealServices[id] = true;
      state.loadingLocationsMealServices = {};
      state.mealsServices = payload.mealsServices;
      state.unreadableAt = payload.unreadableAt;
      // The reloaded dishes contain the backend's values.
      state.confirmedItemFeedback = {};
      // A plain refresh carries only a copy of the held total, so the stored one and its outdated
      // mark stay as they are.
      if (!state.isRefreshing || arg.withOrders) {
        state.orderTotal = payload.orderTotal;
        state.isOrderTotalOutdated = false;
      }
      if (state.isRefreshing) {
        state.preRatedMealIds = {};
        // The reloaded orders go in before the saved quantities are counted, so that the count is
        // based on the new lists.
        if (arg.withOrders) takeReloadedOrders(state, payload.userOrders);
        countSavedQuantities(state);
      } else {
        state.loadedDate = arg.date;
        // Both lists start out equal after a full load: what is shown is what is saved. Later
        // local changes touch only `userOrders` until they are saved.
        state.userOrders = payload.userOrders;
        state.originalUserOrders = payload.userOrders;
      }
      // Reset only now, because the branches above still need to know which kind of load this was.
      state.isRefreshing = false;
      state.isLoading = false;
    })
    .addCase(loadCalendar.rejected, (state, action) => {
      // An aborted or replaced load must not end the loading state that a newer one has set.
      if (wasAborted(action) || state.loadIds.day !== action.meta.requestId) return;
      state.loadingLocationsMealServices = {};
      state.isRefreshing = false;
      state.isLoading = false;
    })

    .addCase(fetchRatingsForCalendarPage.pending, (state, { meta }) => {
      state.loadIds.ratings = meta.requestId;
      // During a refresh, the known ratings stay in sight.
      if (!state.isRefreshing) state.mealRatings.isLoading = true;
    })
    .addCase(fetchRatingsForCalendarPage.fulfilled, (state, { meta, payload }) => {
      if (state.loadIds.ratings === meta.requestId) state.mealRatings = { data: payload, isLoading: false };
    })
    .addCase(fetchRatingsForCalendarPage.rejected, (state, { meta }) => {
      // Earlier ratings are kept after a failure; only the loading mark goes.
      if (state.loadIds.ratings === meta.requestId) state.mealRatings.isLoading = false;
    })

    .addCase(fetchLocationUserMealServices.pending, (state, { meta: { arg, requestId } }) => {
      // A repeat runs in the background: it shows no loading state and doesn't replace the id or
      // parameters of a query that is under way.
      if (isRepeated(arg)) return;
      state.loadIds.daySummary = requestId;
      state.isLoadingLocationUserMealServices = true;
      state.locationUserMealServicesCurrentParams = arg;
    })
    .addCase(fetchLocationUserMealServices.fulfilled, (state, { meta: { query, requestId }, payload }) => {
      // Only the latest new query ends the loading state, but the check below is wider: an answer
      // for an earlier week is still merged if its locations and view match the current ones.
      if (state.loadIds.daySummary === requestId) state.isLoadingLocationUserMealServices = false;
      if (!isSameView(query, state.locationUserMealServicesCurrentParams)) return;
      const isUsingUserSchedule = query.useUserSchedule ?? false;
      const isOtherView = state.isLocationUserMealServicesUsingUserSchedule !== isUsingUserSchedule;
      state.isLocationUserMealServicesUsingUserSchedule = isUsingUserSchedule;
      // Weeks add up while the view stays the same. Switching between the schedule and the
      // ordinary view starts again from an empty record, as the same date can hold different
      // services there.
      state.locationUserMealServices = {
        ...(isOtherView ? {} : state.locationUserMealServices),
        ...addEmptyDays(query, payload),
      };
    })
    .addCase(fetchLocationUserMealServices.rejected, (state, { meta }) => {
      // The stored parameters are kept, so a failed week can still be asked for again.
      if (state.loadIds.daySummary === meta.requestId) state.isLoadingLocationUserMealServices = false;
    })

    .addCase(loadSampleMenusForAdmin.pending, (state) => {
      state.sampleMenus.isLoading = true;
    })
    .addCase(loadSampleMenusForAdmin.fulfilled, (state, { payload }) => {
      state.sampleMenus.isLoading = false;
      state.sampleMenus.sampleMenus = payload;
    })
    .addCase(loadSampleMenusForAdmin.rejected, (state) => {
      state.sampleMenus.isLoading = false;
    });
}
