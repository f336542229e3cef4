import {
  RATINGS_MODAL_NEXT_BUTTON_TYPES,
  RATINGS_VIEWS,
  type RatingsModalNextButtonType,
} from '@/dashboard/data/feedback/ratingsConstants';
import {
  selectQuickRateModalMealRatings,
  selectQuickRateModalState,
  setHelpUsCurateMealIds,
  setMealExpReasonsModalVisibility,
  setPendingStep,
  setSelectedMealForRating,
  setSelectedMealServiceForRating,
  setSelectedViewForRating,
  setShowHelpUsCurateBetterPopup,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { selectDashboardVisited } from '@/dashboard/state/user/userSelectors';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { getUnRatedMealIdsForHelpUsCurateModal } from '../meal_experience/mealExperienceRules';
import { hasUnfinishedSaves, sendWaitingSaves } from '../waitingSaves';
import {
  selectIsPantrioService,
  selectMenusMissingReasons,
  selectNeighbourMenu,
  selectNeighbourService,
} from './navigationSelectors';
import {
  endQuickRate,
  endWithoutWaiting,
  leaveMealService,
  type QuickRateHost,
  selectRatedMealIds,
} from './quickRateHandOver';

/** The steps through the drawer. Each first saves what the user has entered, and then decides where to go. */

type Step = (dispatch: V3Dispatch, getState: () => V3State) => unknown;

/** A close request takes the place of a move that still waits. */
const afterSaves =
  (kind: 'close' | 'move', step: Step) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    const { isOpen, pendingStep } = selectQuickRateModalState(getState());
    if (!isOpen || (pendingStep && kind === 'move')) return;
    const saving = sendWaitingSaves();
    if (hasUnfinishedSaves()) {
      dispatch(setPendingStep(kind));
      await saving;
      // The user can go on rating meanwhile.
      while (hasUnfinishedSaves()) await sendWaitingSaves();
      if (selectQuickRateModalState(getState()).pendingStep !== kind) return;
    }
    dispatch(setPendingStep(null));
    await dispatch(step);
  };

/** Before the user leaves the view with the faces, asks for the reasons that are missing. */
const afterReasons = (nextButtonType: RatingsModalNextButtonType, step: Step) =>
  afterSaves('move', (dispatch, getState) => {
    const viewWithFaces = selectIsPantrioService(getState())
      ? RATINGS_VIEWS.CP_LIST_VIEW
      : RATINGS_VIEWS.RF_CP_VIEW;
    const showsFaces = selectQuickRateModalState(getState()).view === viewWithFaces;
    const mealExpMissingMealIds = showsFaces ? selectMenusMissingReasons(getState()) : [];
    if (mealExpMissingMealIds.length === 0) return dispatch(step);
    const onDone = () => void dispatch(step);
    return dispatch(
      setMealExpReasonsModalVisibility({ isVisible: true, mealExpMissingMealIds, nextButtonType, onDone }),
    );
  });

/** Carries on with the interrupted move, unless the reasons were refused. */
export const completeReasons = () =>
  afterSaves('move', (dispatch, getState) => {
    if (selectMenusMissingReasons(getState()).length > 0) return;
    const { onDone } = selectQuickRateModalState(getState()).mealExpReasonsModal;
    onDone?.();
    dispatch(setMealExpReasonsModalVisibility());
  });

export const dismissReasons = () => (dispatch: V3Dispatch) => {
  void sendWaitingSaves();
  dispatch(setPendingStep(null));
  dispatch(setMealExpReasonsModalVisibility());
};

const showMenu =
  (step: -1 | 1): Step =>
  (dispatch, getState) => {
    const mealId = selectNeighbourMenu(getState(), step);
    if (mealId !== undefined) dispatch(setSelectedMealForRating(mealId));
  };

const showMealService =
  (host: QuickRateHost, step: -1 | 1): Step =>
  (dispatch, getState) => {
    const service = selectNeighbourService(getState(), step);
    if (!service) return;
    dispatch(leaveMealService(host));
    dispatch(setSelectedMealServiceForRating(service));
  };

export const goToPrevMenu = () => afterSaves('move', showMenu(-1));
export const goToNextMenu = () => afterReasons(RATINGS_MODAL_NEXT_BUTTON_TYPES.NEXT_MENU, showMenu(1));

export const goToPrevMealService = (host: QuickRateHost) => afterSaves('move', showMealService(host, -1));
export const goToNextMealService = (host: QuickRateHost) =>
  afterReasons(RATINGS_MODAL_NEXT_BUTTON_TYPES.NEXT_MEAL_SERVICE, showMealService(host, 1));

/** Somebody who has rated a part of the menus is asked once for the others. */
function selectMenusToAskFor(state: V3State): number[] {
  const { itemListScreen, mealService, ratedServices, showHelpUsCurateBetterPopup } =
    selectQuickRateModalState(state);
  const hasRated = ratedServices.length > 0 || selectRatedMealIds(state).length > 0;
  if (!hasRated || itemListScreen || showHelpUsCurateBetterPopup || !selectDashboardVisited(state)) return [];
  const mealRatings = selectQuickRateModalMealRatings(state);
  const { ratedMealExperienceMealIds } = mealRatings;
  const { productType } = mealService;
  return getUnRatedMealIdsForHelpUsCurateModal({
    mealRatings,
    mealService,
    productType,
    ratedMealExperienceMealIds,
  });
}

const closeOrAskForMore =
  (host: QuickRateHost): Step =>
  (dispatch, getState) => {
    const mealIds = host.isReminderDue ? [] : selectMenusToAskFor(getState());
    if (mealIds.length === 0) return dispatch(endQuickRate(host));
    dispatch(setHelpUsCurateMealIds(mealIds));
    return dispatch(setShowHelpUsCurateBetterPopup(true));
  };

export const continueOrFinish = (host: QuickRateHost) =>
  afterReasons(RATINGS_MODAL_NEXT_BUTTON_TYPES.DONE, (dispatch, getState) =>
    selectQuickRateModalState(getState()).view === RATINGS_VIEWS.CP_LIST_VIEW
      ? dispatch(setSelectedViewForRating(RATINGS_VIEWS.CP_ITEM_LIST_VIEW))
      : dispatch(closeOrAskForMore(host)),
  );

/** Closes the drawer, or the popup with it. A second request doesn't wait for the saves. */
export const requestClose = (host: QuickRateHost) => (dispatch: V3Dispatch, getState: () => V3State) =>
  selectQuickRateModalState(getState()).pendingStep === 'close'
    ? dispatch(endWithoutWaiting(host))
    : dispatch(afterSaves('close', closeOrAskForMore(host)));
