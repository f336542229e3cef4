import { isFollowingLink } from '@/core/navigation/deepLinks';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { selectMayBeReminded } from '@/dashboard/common/usePreferenceProfileReminderModalState';
import { QUICK_RATE_MODAL_LAST_SEEN_KEY } from '@/dashboard/data/feedback/ratingsConstants';
import {
  fetchRatingsForMeals,
  fetchRecentUnratedMealServices,
} from '@/dashboard/data/quick_rate/ratingsLoading';
import { selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import {
  checkWhetherFirstTimeExperienceModalIsShownToday,
  checkWhetherPreferenceProfileReminderModalIsShownToday,
  isStoredDayToday,
  localStorageHelper,
} from '@/dashboard/state/overlays/onceADay';
import { shouldShowPreferenceProfileReminderModal } from '@/dashboard/state/overlays/reminders';
import {
  selectDashboardVisited,
  selectMustChoosePrimaryLocation,
} from '@/dashboard/state/user/userSelectors';
import type { V3Dispatch, V3State, V3Thunk } from '@/dashboard/state/v3State';

/**
 * Opens the drawer on the meals that wait for a rating, unless it or another prompt was already shown today. After a
 * link, it waits for another day or the next start.
 */
export const openOncePerDay =
  () =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    if (!selectDashboardVisited(getState()) || selectMustChoosePrimaryLocation(getState())) return;
    const obstacles = await Promise.all([
      isFollowingLink(),
      selectMayBeReminded(getState()) ? shouldShowPreferenceProfileReminderModal() : Promise.resolve(false),
      checkWhetherPreferenceProfileReminderModalIsShownToday(),
      checkWhetherFirstTimeExperienceModalIsShownToday(),
      isStoredDayToday(QUICK_RATE_MODAL_LAST_SEEN_KEY),
    ]);
    if (!obstacles.includes(true)) await dispatch(fetchRecentUnratedMealServices({ useUserSchedule: true }));
  };

/** Loads the shown meal service. An opening by a dish's thumb doesn't use up the day's automatic one. */
export const loadMenus = (): V3Thunk => async (dispatch, getState, isInBackground) => {
  const { isOpen, mealService, ratedItem } = selectQuickRateModalState(getState());
  if (!isOpen || mealService.mealIds.length === 0) return;
  if (ratedItem.name === undefined) {
    void localStorageHelper.set(QUICK_RATE_MODAL_LAST_SEEN_KEY, getToday().format(DATE_FORMATS.YYYYMMDD));
  }
  await dispatch(fetchRatingsForMeals({ isInBackground, mealIds: mealService.mealIds }));
};
