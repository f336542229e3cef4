import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { catchUp } from '@/core/http/catchUp';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { getDefaultProductType, getMealServiceKey } from '@/dashboard/state/rules/mealServiceKey';
import { keepPlaces } from '@/dashboard/state/rules/menuItems';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import {
  selectCookies,
  selectUserCompanyInfo,
  selectUserCompanyInfoAssignedLocations,
  selectUserDashboardFilterAvailableItemsOnly,
} from '@/dashboard/state/user/userSelectors';
import { createV3Thunk, type V3State } from '@/dashboard/state/v3State';
import { fetchRatingsForMealsCallback } from '../feedback/ratingsCallbacks';
import { getOrderTotalBreakdown, getTeamRatingsAndComments, getUserOrders } from '../meals/mealServicesApi';
import { countSavedQuantities, takeReloadedOrders } from '../ordering/orderSaving';
import { askAfterSaves, askUntilFresh } from '../savingRequests';
import { getMealService } from './mealDetailsApi';
import { formatMealServiceForMealDetailsPage, type MealServiceContext } from './mealDetailsFormatters';
import { selectMealDetails } from './mealDetailsSelectors';
import type { MealDetailsState } from './mealDetailsSlice';

/** The meal service, identified as in the page's route. */
interface MealServiceRoute {
  /** "YYYY-MM-DD" */
  date: string;
  locationId: number | string;
  mealType: string;
  /** The local time, "HH:mm:ss". */
  time: string;
  useUserSchedule?: boolean;
}

interface PageLoad extends MealServiceRoute {
  /** Closes the page. */
  redirectToCalendar?: () => void;
}

const findLocation = (state: V3State, { locationId: id }: MealServiceRoute) =>
  selectUserCompanyInfoAssignedLocations(state).find(({ locationId }) => locationId === Number(id));

export const fetchRatingsForMealDetailsPage = createV3Thunk(
  'mealDetails/fetchRatingsForMeals',
  async (argument: { mealIds: number[] }, api) => {
    try {
      return await fetchRatingsForMealsCallback(argument, api);
    } catch (error) {
      // Report this failure, but only once: without ratings the menus have no faces, and nothing else on the page says
      // why.
      const { loadIds, mealRatings } = selectMealDetails(api.getState());
      const isAwaited = loadIds.service !== undefined && loadIds.ratings === api.requestId;
      if (isAwaited && mealRatings.isLoading) void api.dispatch(addAppError({ error }));
      throw error;
    }
  },
);

/** The page's meal service, formatted with the current user's data. */
function formatPage(state: V3State, page: Omit<MealServiceContext, 'companies' | 'guestSubsidyType'>) {
  const { companies = [], guestSubsidyType } = selectUserCompanyInfo(state);
  return formatMealServiceForMealDetailsPage({ ...page, companies, guestSubsidyType });
}

/** Null when there is no such meal service. The request for its order total fails then, which is ignored. */
async function askForPage(query: Parameters<typeof getMealService>[0]) {
  const menus = getMealService(query);
  const orders = Promise.all([getOrderTotalBreakdown(query), getUserOrders(query)]);
  await Promise.allSettled([menus, orders]);
  const mealServicesResponse = await menus;
  if (mealServicesResponse.length === 0) return null;
  const [orderTotal, userOrders] = await orders;
  return { mealServicesResponse, orderTotal, userOrders };
}

const MOVED = 'This meal has been moved or cancelled.';

/** Only the latest load may redirect or report an error: the user has left the older ones behind. */
export const loadMealDetails = createV3Thunk(
  'mealDetails/loadMealDetails',
  async ({ redirectToCalendar, ...route }: PageLoad, { dispatch, getState, rejectWithValue, requestId }) => {
    const isNewest = () => selectMealDetails(getState()).loadIds.service === requestId;
    const leave = (reason: string, notice: string) => {
      if (isNewest()) {
        redirectToCalendar?.();
        // The screen before this one still shows the meal, so it must load again.
        catchUp('a meal is no longer there');
        void dispatch(addAppError({ error: new Error(reason), notice }));
      }
      return rejectWithValue(reason);
    };

    const location = findLocation(getState(), route);
    if (!location) return leave('Location not found', "This meal is at an office that isn't one of yours.");
    const cookies = selectCookies(getState());
    const query = { ...route, cookies, locationId: location.locationId };
    try {
      const answers = await askUntilFresh(() => askForPage(query));
      if (!answers) return leave('Meal Service not found', MOVED);
      const { orderTotal, userOrders } = answers;
      const service = formatPage(getState(), { ...answers, location });
      if (!service?.meals.length) throw new Error('Failed to format meal service');
      if (isNewest()) void dispatch(fetchRatingsForMealDetailsPage({ mealIds: service.mealIds }));
      const { defaultProductView } = selectMyScheduleSettings(getState()).data;
      return { defaultProductView, orderTotal, service, userOrders };
    } catch (error) {
      if (isNewest()) void dispatch(addAppError({ error, isBlocker: true, showDefaultMessage: true }));
      throw error;
    }
  },
);

interface PageRefresh extends PageLoad {
  donNotUpdateUserRating?: boolean;
  /** Also reloads the orders and their total, for a page that may be outdated. */
  withOrders?: boolean;
}

/** Reloads the service's scores and counts after the user has rated. Null when there is nothing to show. */
export const refreshMealDetailsMealServiceDetails = createV3Thunk(
  'mealDetails/refreshMealDetailsMealServiceDetails',
  async (
    { donNotUpdateUserRating, redirectToCalendar, withOrders = false, ...route }: PageRefresh,
    { dispatch, getState, requestId },
  ) => {
    const location = findLocation(getState(), route);
    if (!location) throw new Error('Location not found');
    const query = { ...route, cookies: selectCookies(getState()), locationId: location.locationId };
    const answers = await askAfterSaves(async () =>
      withOrders ? askForPage(query) : { mealServicesResponse: await getMealService(query) },
    );

    if (!answers) {
      const { refresh, service } = selectMealDetails(getState()).loadIds;
      // `service` is undefined if the user has left the page: then there is nothing to leave or to report.
      if (redirectToCalendar && service !== undefined && refresh === requestId) {
        redirectToCalendar();
        void dispatch(addAppError({ error: new Error('Meal Service not found'), notice: MOVED }));
      }
      return null;
    }

    // The orders and their total may have changed while this was loading.
    const { loadIds, mealsServiceDetails: shown, ...held } = selectMealDetails(getState());
    const { mealServicesResponse, orderTotal, userOrders } = { ...held, ...answers };
    const service = formatPage(getState(), {
      location,
      mealServicesResponse,
      orderTotal,
      paramRecommendationScore: shown?.recommendationMap,
      userOrders,
    });
    const isShown = service && shown && getMealServiceKey(service) === getMealServiceKey(shown);
    if (!isShown || service.meals.length === 0 || loadIds.refresh !== requestId) return null;
    const isAvailableOnly = selectUserDashboardFilterAvailableItemsOnly(getState());
    keepPlaces(Object.values(shown.items), Object.values(service.items), isAvailableOnly);
    if (!donNotUpdateUserRating) void dispatch(fetchRatingsForMealDetailsPage({ mealIds: service.mealIds }));
    return { orders: withOrders ? { orderTotal, userOrders } : null, service };
  },
);

export const loadTeamRatingsAndComments = createV3Thunk(
  'mealDetails/loadTeamRatingsAndComments',
  (_: void, { getState }) => {
    const mealIds = selectMealDetails(getState()).mealsServiceDetails?.mealIds ?? [];
    return getTeamRatingsAndComments({ cookies: selectCookies(getState()), mealIds });
  },
);

/** Only the answer to the latest load of each kind is used. The page's own load is handled in its slice. */
export function addLoadingCases(builder: ActionReducerMapBuilder<MealDetailsState>): void {
  builder
    .addCase(refreshMealDetailsMealServiceDetails.pending, ({ loadIds }, { meta }) => {
      loadIds.refresh = meta.requestId;
    })
    .addCase(refreshMealDetailsMealServiceDetails.fulfilled, (state, { meta, payload }) => {
      if (!payload || state.loadIds.refresh !== meta.requestId) return;
      const { orders, service } = payload;
      state.mealsServiceDetails = service;
      // If the meals of the chosen product are cancelled, there is no switch to leave it, so the default one is shown.
      if (!service.hasBothRFAndPT) state.activeProductType = getDefaultProductType(service) ?? null;
      if (orders) {
        state.orderTotal = orders.orderTotal;
        state.isOrderTotalOutdated = false;
        takeReloadedOrders(state, orders.userOrders);
      }
      // The reloaded dishes contain the backend's values, and their last-minute stock already includes saved orders.
      state.confirmedItemFeedback = {};
      countSavedQuantities(state);
    })

    .addCase(fetchRatingsForMealDetailsPage.pending, ({ loadIds, mealRatings }, { meta }) => {
      loadIds.ratings = meta.requestId;
      mealRatings.error = null;
    })
    .addCase(fetchRatingsForMealDetailsPage.fulfilled, ({ loadIds, mealRatings }, { meta, payload }) => {
      if (loadIds.ratings !== meta.requestId) return;
      mealRatings.data = payload;
      mealRatings.isLoading = false;
    })
    // Keeps known ratings: a meal that seemed unrated would be rated a second time.
    .addCase(fetchRatingsForMealDetailsPage.rejected, ({ loadIds, mealRatings }, { meta }) => {
      if (loadIds.ratings === meta.requestId) mealRatings.isLoading = false;
    })

    .addCase(loadTeamRatingsAndComments.pending, ({ loadIds, teamRatingsAndComments }, { meta }) => {
      loadIds.teamRatings = meta.requestId;
      // After a failure, the load is repeated without a spinner, behind the error message.
      teamRatingsAndComments.isLoading = teamRatingsAndComments.error === null;
    })
    .addCase(loadTeamRatingsAndComments.fulfilled, (state, { meta, payload }) => {
      if (state.loadIds.teamRatings !== meta.requestId) return;
      Object.assign(state.teamRatingsAndComments, { data: payload, error: null, isLoading: false });
    })
    .addCase(loadTeamRatingsAndComments.rejected, (state, { error, meta }) => {
      if (state.loadIds.teamRatings !== meta.requestId) return;
      Object.assign(state.teamRatingsAndComments, { error: error.message ?? '', isLoading: false });
    });
}
