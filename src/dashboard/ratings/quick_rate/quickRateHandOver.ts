import type { MealDetailsRouteParams } from '@/core/navigation/navigation';
import { selectIsCalendarWeekly } from '@/dashboard/common/calendarViewSelectors';
import type { DishPage } from '@/dashboard/common/dishPage';
import { selectLoadsBySchedule } from '@/dashboard/common/mealDetailsRoute';
import { fetchDay } from '@/dashboard/common/useFetchMenus';
import { updateMealRatingsOnCalendarPage } from '@/dashboard/data/calendar/calendarActions';
import { getExperience } from '@/dashboard/data/feedback/mealExperience';
import { refreshMealDetailsMealServiceDetails } from '@/dashboard/data/meal_details/mealDetailsLoading';
import { updateMealRatingsOnMealDetailsPage } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { updateMealRatingsOnPastOrdersPage } from '@/dashboard/data/orders/pastOrdersSlice';
import { fetchRatingsSummary } from '@/dashboard/data/quick_rate/ratingsLoading';
import {
  addRatedService,
  closeQuickRateModal,
  hideQuickRateModal,
  selectQuickRateModalMealRatings,
  selectQuickRateModalState,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { getRatedMealIdsFromMaps } from '../meal_experience/mealExperienceRules';
import { sendWaitingSaves } from '../waitingSaves';

/** What the page under the drawer receives when a meal service is left. */

/** The screen that the drawer is open on. */
export interface QuickRateHost {
  /** The reminder of an unfinished profile comes next, so the drawer closes without asking for more ratings. */
  isReminderDue: boolean;
  page: DishPage;
  /** The route's parameters, if this is the meal details page. */
  params?: MealDetailsRouteParams;
}

/** The menus of the shown meal service that were rated since the drawer opened, also on an earlier visit. */
export function selectRatedMealIds(state: V3State): number[] {
  const { data, ratedItemIds, ratedMealExperienceMealIds } = selectQuickRateModalMealRatings(state);
  const earlier = selectQuickRateModalState(state).ratedServices.flatMap(({ mealIds }) => mealIds);
  const ratedMeals = {
    ...ratedMealExperienceMealIds,
    ...Object.fromEntries(earlier.map((id) => [id, true])),
  };
  return getRatedMealIdsFromMaps(data, ratedMeals, ratedItemIds);
}

/** Hands the faces to the page, and notes the service for the summary if something was rated. */
export const leaveMealService =
  ({ page }: QuickRateHost) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    const { mealService, openedDate } = selectQuickRateModalState(getState());
    const { data, experienceSaves } = selectQuickRateModalMealRatings(getState());
    const mealIds = selectRatedMealIds(getState());
    const mealIdExperienceMap = Object.fromEntries(
      data.map((menu) => [menu.meal, getExperience({ ...menu, ...experienceSaves[menu.meal]?.saved })]),
    );

    if (page.isMealDetails) {
      dispatch(updateMealRatingsOnMealDetailsPage({ mealIdExperienceMap }));
    } else {
      // Both tabs stay mounted, and either may show this meal.
      const date = openedDate ?? mealService.date ?? '';
      dispatch(updateMealRatingsOnPastOrdersPage({ date, mealIdExperienceMap }));
      dispatch(updateMealRatingsOnCalendarPage({ mealIdExperienceMap }));
    }

    if (mealIds.length === 0) return;
    dispatch(addRatedService({ mealIds, mealService, mealType: data[0]?.mealType ?? '' }));
  };

const reloadPage =
  ({ page, params }: QuickRateHost) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    if (!page.isMealDetails) {
      // In the weekly view a loaded day would bring up its totals bar.
      if (!selectIsCalendarWeekly(getState())) void dispatch(fetchDay(true));
    } else if (params) {
      const { date, locationId, mealType, time } = params;
      const useUserSchedule = selectLoadsBySchedule(getState(), params);
      void dispatch(
        refreshMealDetailsMealServiceDetails({ date, locationId, mealType, time, useUserSchedule }),
      );
    }
  };

/** Closes the drawer and brings the page up to date. No save may be running. */
export const endQuickRate =
  (host: QuickRateHost) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    dispatch(leaveMealService(host));
    const { itemListScreen, openedFrom, ratedServices } = selectQuickRateModalState(getState());
    const rated = ratedServices.at(-1);
    dispatch(closeQuickRateModal());

    if (!rated) return;
    if (!openedFrom) dispatch(reloadPage(host));
    if (itemListScreen) dispatch(host.page.setRatedMealIds({ mealIds: rated.mealIds }));
    else void dispatch(fetchRatingsSummary(rated));
  };

/** The drawer goes at once, and the rest follows when its saves have ended. */
export const endWithoutWaiting =
  (host: QuickRateHost) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    dispatch(hideQuickRateModal());
    await sendWaitingSaves();
    // Another opening may have taken its place.
    if (selectQuickRateModalState(getState()).pendingStep === 'handOver') dispatch(endQuickRate(host));
  };
