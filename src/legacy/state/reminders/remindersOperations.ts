import { API_DATE_FORMAT } from '@/core/config';
import { isFollowingLink } from '@/core/navigation/deepLinks';
import { getDataFromLocalStorage, setDataInLocalStorage, STORAGE_KEYS } from '@/core/session/storage';
import { getToday } from '@/core/values/dates';
import { isPageCovered } from '@/ui/overlays/overlayNotice';
import { selectActiveLocation, selectActiveProductRecord } from '../app/header';
import { type LegacyLocation, type LegacyProductContext, type LegacyUser, selectUser } from '../app/user';
import { loadSessionRatings } from '../ratings/ratingsOperations';
import type { LegacyThunk } from '../store';
import { getMealDetail, getRecentUnratedMealIds } from './remindersApi';
import {
  hideProfileModal,
  hideRatingModal,
  mealDetailArrived,
  showProfileModal,
  showRatingModal,
  type UnratedMeal,
} from './remindersSlice';

const PROFILE_CLOSED = STORAGE_KEYS.profileReminderModal.lastClosedDate;
const RATING_CLOSED = STORAGE_KEYS.ratingReminderModal.lastClosedDate;
const PROFILE_PAUSE_DAYS = 7;
const MAX_MEALS = 5;

/**
 * The date on which the reminder was last closed, as "YYYY-MM-DD". If it was never closed, "" sorts before all dates.
 */
const getClosingDay = async (key: string) => (await getDataFromLocalStorage<string>(key)) ?? '';

/** If the user has followed a link, the reminder waits until the next start. */
async function getVisibilityOfProfileModal(
  record: LegacyProductContext,
  { is_guest }: LegacyLocation,
): Promise<boolean> {
  if (is_guest || record.company.restrictDashboardData || record.has_completed_survey) return false;
  if (await isFollowingLink()) return false;
  const startOfPause = getToday().subtract(PROFILE_PAUSE_DAYS, 'day').format(API_DATE_FORMAT);
  return (await getClosingDay(PROFILE_CLOSED)) < startOfPause;
}

/** The meals for the rating reminder. Empty if the user has already closed one of the reminders today. */
async function getMealsToRate(user: LegacyUser, companyAddressId: number): Promise<UnratedMeal[]> {
  const today = getToday(API_DATE_FORMAT);
  if ((await getClosingDay(RATING_CLOSED)) >= today || (await getClosingDay(PROFILE_CLOSED)) === today)
    return [];
  const meals = await getRecentUnratedMealIds({ user, companyAddressId }).catch(() => []);
  // The user may have opened a drawer and be typing there. Then the reminder waits until the next start.
  return isPageCovered() ? [] : meals.slice(0, MAX_MEALS);
}

const loadReminderMeal =
  (meal: UnratedMeal): LegacyThunk =>
  async (dispatch, getState) => {
    const detail = await Promise.all([
      getMealDetail(meal, selectUser(getState())),
      dispatch(loadSessionRatings({ product: meal.pantrio ? 'pantrio' : 'catering', meal_id: meal.id })),
    ]).then(
      ([loaded]) => loaded,
      () => 'failed' as const,
    );
    dispatch(mealDetailArrived({ mealId: meal.id, detail }));
  };

/**
 * Decides once after each start which of the two reminders opens. `navigateToSurvey` says whether the profile builder
 * was due. The set-up has read it, because opening the profile builder clears the stored value.
 */
export const setReminderModalsVisibility =
  ({ navigateToSurvey }: { navigateToSurvey: boolean }): LegacyThunk =>
  async (dispatch, getState) => {
    const user = selectUser(getState());
    const record = selectActiveProductRecord(getState());
    const location = selectActiveLocation(getState());
    if (!record || !location) return;

    const isProfileDue = !navigateToSurvey && (await getVisibilityOfProfileModal(record, location));
    const meals = isProfileDue ? [] : await getMealsToRate(user, location.id);
    if (isProfileDue) dispatch(showProfileModal());
    if (meals.length > 0) dispatch(showRatingModal(meals));
    for (const meal of meals) void dispatch(loadReminderMeal(meal));
  };

export const dismissProfileReminder = (): LegacyThunk<void> => (dispatch) => {
  void setDataInLocalStorage(PROFILE_CLOSED, getToday(API_DATE_FORMAT));
  dispatch(hideProfileModal());
};

export const dismissRatingReminder = (): LegacyThunk<void> => (dispatch) => {
  void setDataInLocalStorage(RATING_CLOSED, getToday(API_DATE_FORMAT));
  dispatch(hideRatingModal());
};
