import { DATE_FORMATS, formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import {
  RATINGS_MODAL_NEXT_BUTTON_TYPES,
  RATINGS_VIEWS,
  type RatingsModalNextButtonType,
} from '@/dashboard/data/feedback/ratingsConstants';
import {
  selectQuickRateModalMealRatings,
  selectQuickRateModalState,
  selectRatings,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { V3State } from '@/dashboard/state/v3State';
import { getOrderedItems, shouldShowMealExpModal } from '../meal_experience/mealExperienceRules';

export const selectMenus = (state: V3State) => selectQuickRateModalMealRatings(state).data;

export const selectMenu = (state: V3State, mealId: number | null) =>
  selectMenus(state).find(({ meal }) => meal === mealId);

export const selectIsPantrioService = (state: V3State) =>
  selectQuickRateModalState(state).mealService.productType === PRODUCT_TYPES.PANTRIO;

/** The unrated meal service before or after the shown one. Only the automatic opening brings a list of them. */
export const selectNeighbourService = (state: V3State, step: -1 | 1) =>
  selectRatings(state).unratedMealServices.data[selectQuickRateModalState(state).mealService.index + step];

export function selectNeighbourMenu(state: V3State, step: -1 | 1): number | undefined {
  const { mealId, mealService } = selectQuickRateModalState(state);
  return mealService.mealIds[mealService.mealIds.findIndex((id) => id === mealId) + step];
}

export const selectMenusMissingReasons = (state: V3State) =>
  shouldShowMealExpModal({
    activeMealService: selectMenus(state),
    isPT: selectIsPantrioService(state),
    mealId: selectQuickRateModalState(state).mealId,
  }).mealExpMissingMealIds;

const checkIfMealServiceItemsAreFullyRated = (menus: MealFeedback[]): boolean =>
  menus.length > 0 &&
  menus
    .filter(({ hasAnyOrders, isPantrio }) => isPantrio && hasAnyOrders)
    .flatMap(getOrderedItems)
    .every(({ isPositive, itemOrdered }) => !itemOrdered || typeof isPositive === 'boolean');

function selectNextButtonType(state: V3State): RatingsModalNextButtonType | null {
  const { itemListScreen, view } = selectQuickRateModalState(state);
  if (itemListScreen) return null;
  const listsAllMenus = view === RATINGS_VIEWS.CP_ITEM_LIST_VIEW && selectIsPantrioService(state);
  if (!listsAllMenus && selectNeighbourMenu(state, 1) !== undefined)
    return RATINGS_MODAL_NEXT_BUTTON_TYPES.NEXT_MENU;
  return selectNeighbourService(state, 1)
    ? RATINGS_MODAL_NEXT_BUTTON_TYPES.NEXT_MEAL_SERVICE
    : RATINGS_MODAL_NEXT_BUTTON_TYPES.DONE;
}

/** Where the user can go from here. Compare with `shallowEqual`. */
export function selectNavigation(state: V3State) {
  const { hideMealServiceNavigation, itemListScreen, mealService, pendingStep, view } =
    selectQuickRateModalState(state);
  const isItemListScreenOption = itemListScreen !== null;
  return {
    disableNext: !selectNeighbourService(state, 1),
    disablePrev: !selectNeighbourService(state, -1),
    disablePrevMenuButton: selectNeighbourMenu(state, -1) === undefined,
    hideMealServiceNavigation: hideMealServiceNavigation || isItemListScreenOption,
    isCpListView: view === RATINGS_VIEWS.CP_LIST_VIEW,
    isItemListScreenOption,
    isRfMealService: mealService.productType === PRODUCT_TYPES.REFECTRA,
    isWaitingForSaves: pendingStep !== null,
    nextButtonType: selectNextButtonType(state),
    shouldContinueButtonBeDisabled:
      !isItemListScreenOption && !checkIfMealServiceItemsAreFullyRated(selectMenus(state)),
  };
}

/** Names the meal service. What the opening didn't bring comes from its first menu. Compare with `shallowEqual`. */
export function selectServiceLine(state: V3State) {
  const { mealService } = selectQuickRateModalState(state);
  const [menu] = selectMenus(state);
  const time = menu?.mealTime ?? mealService.time;
  const timezoneValue = menu?.addressTimezone ?? mealService.timezone ?? '';
  const write = (format: string) =>
    time ? formatDateWithTimezone({ date: time, format, timezoneValue }) : null;
  const menuProductType = menu && (menu.isPantrio ? PRODUCT_TYPES.PANTRIO : PRODUCT_TYPES.REFECTRA);
  return {
    date: mealService.date ?? write(DATE_FORMATS.YYYYMMDD),
    mealType: mealService.mealType ?? menu?.mealType ?? null,
    productType: mealService.productType ?? menuProductType ?? null,
    time: write(TIME_FORMATS.hhmmA),
  };
}
