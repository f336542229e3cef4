import { createSelector } from '@reduxjs/toolkit';

import { updateMealRatingsOnCalendarPage } from '@/dashboard/data/calendar/calendarActions';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { RATINGS_OPENED_FROM, RATINGS_VIEWS } from '@/dashboard/data/feedback/ratingsConstants';
import { getDateForPastOrderMeal } from '@/dashboard/data/orders/ordersFormatters';
import { listMeals, selectPastOrders, setUnsavedFace } from '@/dashboard/data/orders/pastOrdersSlice';
import {
  openQuickRateModalOnItemRating,
  selectQuickRateModalState,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import {
  type Face,
  getMealExperienceRatingState,
  getMealExperienceRatingValue,
  keepOfferedReasons,
} from '@/dashboard/ratings/meal_experience/mealExperienceRules';
import {
  quickRateExperiences,
  saveMealExperience,
} from '@/dashboard/ratings/meal_experience/mealExperienceSaving';
import { generateMealService } from '@/dashboard/state/rules/mealServiceKey';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { isPageCovered } from '@/ui/overlays/overlayNotice';

const selectMealsById = createSelector(
  [(state: V3State) => selectPastOrders(state).meals],
  (days) => new Map(listMeals(days).map((entry) => [entry.meal, entry])),
);

const selectUnsavedFace = (state: V3State, mealId: number) => selectPastOrders(state).unsavedFaces[mealId];

export const selectShownFace = (state: V3State, mealId: number): Face | null =>
  selectUnsavedFace(state, mealId) ?? getMealExperienceRatingState(selectMealsById(state).get(mealId));

type Rating = Pick<MealFeedback, 'id' | 'reasons'>;

/**
 * Also removes reasons that the new face doesn't offer. The backend keeps what isn't sent, so "Poor service" would stay
 * with a happy face, where the user couldn't remove it.
 */
function getChange(face: Face, { reasons }: Rating) {
  const isPositive = getMealExperienceRatingValue(face);
  const kept = keepOfferedReasons({ isPositive, reasons });
  return reasons && kept.length < reasons.length ? { isPositive, reasons: kept } : { isPositive };
}

/**
 * Shows the face at once and saves it. If another one is tapped meanwhile, this saves the last of them next. Resolves to
 * true when the face on the screen is saved. `known` stands in when the list has moved on to another month.
 */
export const ratePastMeal =
  (mealId: number, face: Face, known: Rating = {}) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<boolean> => {
    if (face === selectShownFace(getState(), mealId)) return false;
    const isSaving = selectUnsavedFace(getState(), mealId) !== undefined;
    dispatch(setUnsavedFace({ face, mealId }));
    // The call that is saving will find the new face.
    if (isSaving) return false;
    const stored: Rating = selectMealsById(getState()).get(mealId) ?? known;
    const menu = { id: stored.id ?? null, meal: mealId };
    const saved = await dispatch(saveMealExperience(quickRateExperiences, menu, getChange(face, stored)));
    if (saved) dispatch(updateMealRatingsOnCalendarPage({ mealIdExperienceMap: { [mealId]: saved } }));
    const latest = selectUnsavedFace(getState(), mealId);
    dispatch(setUnsavedFace({ mealId }));
    return latest && latest !== face
      ? dispatch(ratePastMeal(mealId, latest, saved ?? stored))
      : saved !== undefined;
  };

export const openQuickRateModalOn =
  (meal: MealFeedback) => (dispatch: V3Dispatch, getState: () => V3State) => {
    if (isPageCovered() || selectQuickRateModalState(getState()).isOpen) return;
    dispatch(
      openQuickRateModalOnItemRating({
        mealId: meal.meal,
        mealService: generateMealService(meal),
        openedDate: getDateForPastOrderMeal(meal),
        openedFrom: RATINGS_OPENED_FROM.PAST_ORDERS,
        showRatedItemBanner: false,
        view: meal.isPantrio ? RATINGS_VIEWS.CP_LIST_VIEW : RATINGS_VIEWS.RF_CP_VIEW,
      }),
    );
  };
