import { wasAborted } from '@/core/http/abortable';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import type { MealExperiences } from '@/dashboard/data/feedback/mealExperience';
import type { MealExperienceFeedback } from '@/dashboard/data/feedback/ratingsApi';
import { RATINGS_VIEWS } from '@/dashboard/data/feedback/ratingsConstants';
import * as details from '@/dashboard/data/meal_details/mealDetailsFeedback';
import { selectMealDetails } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { updateUneatenMealsOnMealDetailsPage } from '@/dashboard/data/meal_details/mealDetailsSlice';
import * as quickRate from '@/dashboard/data/quick_rate/ratingsSaving';
import {
  addWaitingChange,
  dropWaitingChange,
  selectQuickRateModalMealRatings,
  selectQuickRateModalState,
  selectRatings,
  setSelectedMealForRating,
  setSelectedViewForRating,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { noteSurprise } from '@/ui/doubleTaps';
import { finishSaves, menuSaveKey, putOffSave, type Save, saveAtOnce, scheduleSave } from '../waitingSaves';

const QUIET_TIME = 750;

/** Missing fields aren't sent, because another device may have changed them. */
export interface MealExperienceChange {
  comment?: string;
  /** Null is the neutral face. Only a face can rate an unrated menu. */
  isPositive?: boolean | null;
  reasons?: number[];
}

/** The slice that holds a menu's rating, with its operations. */
export interface ExperienceOwner {
  addMealExperienceFeedback: typeof quickRate.addMealExperienceFeedback;
  selectMealRatings: (state: V3State) => MealExperiences;
  updateMealExperienceFeedback: typeof quickRate.updateMealExperienceFeedback;
}

export const quickRateExperiences: ExperienceOwner = {
  addMealExperienceFeedback: quickRate.addMealExperienceFeedback,
  selectMealRatings: selectQuickRateModalMealRatings,
  updateMealExperienceFeedback: quickRate.updateMealExperienceFeedback,
};

export const mealDetailsExperiences: ExperienceOwner = {
  addMealExperienceFeedback: details.addMealExperienceFeedback,
  selectMealRatings: (state) => selectMealDetails(state).mealRatings,
  updateMealExperienceFeedback: details.updateMealExperienceFeedback,
};

/** The past orders know no more of a menu than this. */
export type RatedMenu = Pick<MealFeedback, 'comment' | 'id' | 'meal' | 'uneatenMealId'>;

/** The last known record stands in when the slice has moved on to other menus. */
const selectLatest = <Menu extends RatedMenu>(state: V3State, owner: ExperienceOwner, known: Menu) =>
  owner.selectMealRatings(state).data.find(({ meal }) => meal === known.meal) ?? known;

/** Sends the menu's waiting change. Gives the saved record, or nothing after a failure. */
const send =
  (owner: ExperienceOwner, menu: RatedMenu): Save<MealExperienceFeedback | undefined> =>
  async (dispatch, getState) => {
    const { id, meal, uneatenMealId } = selectLatest(getState(), owner, menu);
    const change = selectRatings(getState()).waitingChanges[meal] ?? {};
    const isEmpty = Object.keys(change).length === 0;
    const isDropped =
      isEmpty || uneatenMealId || id === undefined || (id === null && change.isPositive === undefined);
    const request = isDropped
      ? undefined
      : id === null
        ? dispatch(owner.addMealExperienceFeedback({ ...change, meal }))
        : dispatch(owner.updateMealExperienceFeedback({ ...change, meal, mealExperienceId: id }));
    // From here on the slice's own record shows the change.
    dispatch(dropWaitingChange(meal));
    const result = await request;
    if (!result || !('error' in result)) return result?.payload;
    if (wasAborted(result)) return undefined;
    // Puts the refused text back into its box, unless the user has typed a newer one.
    const { comment = change.comment } = selectRatings(getState()).waitingChanges[meal] ?? {};
    if (comment) dispatch(addWaitingChange({ change: { comment }, mealId: meal }));
    void dispatch(addAppError({ error: result.error }));
    return undefined;
  };

export const saveMealExperience =
  (owner: ExperienceOwner, menu: RatedMenu, change: MealExperienceChange) => (dispatch: V3Dispatch) => {
    dispatch(addWaitingChange({ change, mealId: menu.meal }));
    return dispatch(saveAtOnce(menuSaveKey(menu.meal), send(owner, menu)));
  };

/** Moves from the drawer's list to one Refectra menu, unless the user has gone elsewhere meanwhile. */
export const showPartnerView = (mealId: number) => (dispatch: V3Dispatch, getState: () => V3State) => {
  const { mealService, pendingStep, showHelpUsCurateBetterPopup, view } =
    selectQuickRateModalState(getState());
  if (
    view !== RATINGS_VIEWS.CP_LIST_VIEW ||
    showHelpUsCurateBetterPopup ||
    !mealService.mealIds.includes(mealId)
  )
    return;
  // Ignore taps for a moment, because the user may be tapping another menu. This can't be if there is only one, or if
  // the user has already tapped "Close" or "Continue".
  if (mealService.mealIds.length > 1 && !pendingStep) noteSurprise();
  dispatch(setSelectedMealForRating(mealId));
  dispatch(setSelectedViewForRating(RATINGS_VIEWS.RF_CP_VIEW));
};

/**
 * Saves a first face at once, and later changes after a pause. With `changeToCpView` the drawer then moves on to the
 * dishes, so a comment waits until its box is left.
 */
export const changeMealExperience =
  (owner: ExperienceOwner, known: MealFeedback, news: MealExperienceChange, changeToCpView = false) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    const menu = selectLatest(getState(), owner, known);
    if (menu.id) {
      const key = menuSaveKey(menu.meal);
      dispatch(addWaitingChange({ change: news, mealId: menu.meal }));
      dispatch(scheduleSave(key, QUIET_TIME, send(owner, menu)));
      if (!changeToCpView) return;
      if (news.comment !== undefined) {
        putOffSave(key);
        return;
      }
      await finishSaves(key);
    } else await dispatch(saveMealExperience(owner, menu, news));
    if (changeToCpView) dispatch(showPartnerView(menu.meal));
  };

/**
 * Sets or removes "Didn't try this menu". Waiting changes are sent only if the backend refuses that. Resolves to false
 * if the tap was ignored.
 */
export const toggleDidntTry =
  (menu: RatedMenu, updateMealDetails: boolean) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<boolean> => {
    if (selectQuickRateModalMealRatings(getState()).isUpdatingUneatenMeal) return false;
    const { meal: mealId, uneatenMealId } = menu;
    const key = menuSaveKey(mealId);
    const save = async () => {
      const result = await (uneatenMealId
        ? dispatch(quickRate.deleteUneatenMeal({ mealId, uneatenMealId }))
        : dispatch(quickRate.createUneatenMeal({ mealId })));
      if ('error' in result) {
        const owner = updateMealDetails ? mealDetailsExperiences : quickRateExperiences;
        dispatch(scheduleSave(key, QUIET_TIME, send(owner, menu)));
        void dispatch(addAppError({ error: result.error }));
        return;
      }
      dispatch(dropWaitingChange(mealId));
      if (!updateMealDetails) return;
      const mark = 'id' in result.payload ? result.payload.id : null;
      dispatch(updateUneatenMealsOnMealDetailsPage({ mealIdUneatenMealMap: { [mealId]: mark } }));
    };
    await dispatch(saveAtOnce(key, save));
    return true;
  };
