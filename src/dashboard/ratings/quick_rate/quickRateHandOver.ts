import type { MealDetailsRouteParams } from '@/core/navigation/navigation';
import { selectIsCalendarWeekly } from '@/dashboard/common/calendarViewSelectors';
import type { DishPage } from '@/dashboard/common/dishPage';
import { fetchDay } from '@/dashboard/common/useFetchMenus';
import { updateMealRatingsOnCalendarPage } from '@/dashboard/data/calendar/calendarActions';
import { handOverItemFeedback } from '@/dashboard/data/feedback/feedbackReducers';
import { getExperience } from '@/dashboard/data/feedback/mealExperience';
import { refreshMealDetailsMealServiceDetails } from '@/dashboard/data/meal_details/mealDetailsLoading';
import { updateMealRatingsOnMealDetailsPage } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { updateMealRatingsOnPastOrdersPage } from '@/dashboard/data/orders/pastOrdersSlice';
import { fetchRatingsSummary } from '@/dashboard/data/quick_rate/ratingsLoading';
import {
  addRatedService,
  closeQuickRateModal,
  selectQuickRateModalMealRatings,
  selectQuickRateModalState,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import { selectMyScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { getRatedMealIdsFromMaps } from '../meal_experience/mealExperienceRules';
import { hasUnfinishedSaves, sendWaitingSaves } from '../waitingSaves';

/** What the page under the drawer receives when a meal service is left. */

/** The screen that the drawer is open on. */
export interface QuickRateHost {
  /** The user has another prompt coming, so the drawer doesn't ask for more before it closes. */
  isReminderDue: boolean;
  page: DishPage;
  /** Those of the meal details page. */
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

function selectSavingMealIds(state: V3State): number[] {
  const { data, experienceSaves, updatingItem } = selectQuickRateModalMealRatings(state);
  const dishes = Object.values(updatingItem).flat();
  return data
    .map(({ meal }) => meal)
    .filter((id) => id in experienceSaves || dishes.some(({ mealId }) => mealId === id));
}

/** Hands faces and thumbs to the page, and notes the service for the summary if something was rated. */
export const leaveMealService =
  ({ page }: QuickRateHost) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    const { mealService, openedDate, openedFrom } = selectQuickRateModalState(getState());
    const { data, ratedItemIds } = selectQuickRateModalMealRatings(getState());
    const rated = selectRatedMealIds(getState());
    const mealIdExperienceMap = Object.fromEntries(data.map((menu) => [menu.meal, getExperience(menu)]));

    if (openedFrom)
      dispatch(updateMealRatingsOnPastOrdersPage({ date: openedDate ?? '', mealIdExperienceMap }));
    else if (page.isMealDetails) dispatch(updateMealRatingsOnMealDetailsPage({ mealIdExperienceMap }));
    else dispatch(updateMealRatingsOnCalendarPage({ mealIdExperienceMap }));

    if (rated.length === 0) return;
    const dishes = data.flatMap(({ items }) => items.filter(({ menuItem }) => menuItem in ratedItemIds));
    dispatch(handOverItemFeedback(dishes));
    // The summary is requested after these saves, and counts them only if they succeed.
    const mealIds = [...new Set([...rated, ...selectSavingMealIds(getState())])];
    dispatch(addRatedService({ mealIds, mealService, mealType: data[0]?.mealType ?? '' }));
  };

const reloadPage =
  ({ page, params }: QuickRateHost) =>
  (dispatch: V3Dispatch, getState: () => V3State): void => {
    if (!page.isMealDetails) {
      // In the weekly view a loaded day would bring up its totals bar.
      if (!selectIsCalendarWeekly(getState())) void dispatch(fetchDay(true));
    } else if (params) {
      const { date, locationId, mealType, menusViewType, time } = params;
      const useUserSchedule =
        menusViewType === VIEW_BY_MENU_TYPE.schedule && selectMyScheduleSettings(getState()).data.id !== null;
      void dispatch(
        refreshMealDetailsMealServiceDetails({ date, locationId, mealType, time, useUserSchedule }),
      );
    }
  };

/** Closes at once. With saves still running, the summary and the page's reload follow when they have ended. */
export const endQuickRate =
  (host: QuickRateHost) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    dispatch(leaveMealService(host));
    const { itemListScreen, openedFrom, ratedServices } = selectQuickRateModalState(getState());
    const rated = ratedServices.at(-1);
    const wasSaving = hasUnfinishedSaves();
    dispatch(closeQuickRateModal());
    if (wasSaving) await sendWaitingSaves();

    if ((rated || wasSaving) && !openedFrom) dispatch(reloadPage(host));
    if (!rated) return;
    if (itemListScreen) dispatch(host.page.setRatedMealIds({ mealIds: rated.mealIds }));
    else void dispatch(fetchRatingsSummary(rated));
  };
