import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { MealExperienceChange } from '@/dashboard/ratings/meal_experience/mealExperienceSaving';
import type { RatingMealService } from '@/dashboard/state/records';
import type { V3State } from '@/dashboard/state/v3State';
import type { ItemFeedback } from '../feedback/feedbackRecords';
import { changeRatedItem, type DishFeedbackState } from '../feedback/feedbackReducers';
import { noMealExperiences, type MealExperiences } from '../feedback/mealExperience';
import type { RatingsSummary } from '../feedback/ratingsApi';
import {
  RATINGS_VIEWS,
  type RatingsItemListScreen,
  type RatingsModalNextButtonType,
  type RatingsView,
} from '../feedback/ratingsConstants';
import { addLoadingCases, hiddenToast, noMealService, type SummaryRequest } from './ratingsLoading';
import { addSavingCases, asPage } from './ratingsSaving';

type OrNull<Fields> = { [Key in keyof Fields]: Fields[Key] | null };

/** The meal service being rated. Until one is selected, everything but its lists is null. */
export type SelectedMealService = OrNull<Omit<RatingMealService, 'index' | 'mealIds'>> &
  Pick<RatingMealService, 'index' | 'mealIds'>;

export interface RatedItem {
  isLiked: boolean;
  name: string;
  vendorName: string;
}

export interface MealExpReasonsModal {
  isVisible: boolean;
  mealExpMissingMealIds: number[];
  /** The button that opened the reasons. */
  nextButtonType: RatingsModalNextButtonType | null;
  /** The step that continues after the reasons. */
  onDone: (() => void) | null;
}

export interface QuickRateModalState {
  helpUsCurateMealIds: number[];
  hideMealServiceNavigation: boolean;
  isOpen: boolean;
  itemListScreen: RatingsItemListScreen | null;
  mealExpReasonsModal: MealExpReasonsModal;
  /** The menu in focus. */
  mealId: number | null;
  mealService: SelectedMealService;
  /** The day under which the Orders tab lists the meal, when the modal was opened there. */
  openedDate: string | null;
  openedFrom: 'pastOrders' | null;
  /**
   * What follows when all saves have ended. 'handOver': the modal is already hidden, but its page still needs the new
   * faces.
   */
  pendingStep: 'close' | 'handOver' | 'move' | null;
  /** The dish whose thumb opened the modal. */
  ratedItem: Partial<RatedItem>;
  /** The meal services in which the user has rated something before moving on, in that order. */
  ratedServices: SummaryRequest[];
  showHelpUsCurateBetterPopup: boolean;
  showRatedItemBanner: boolean;
  view: RatingsView;
}

export interface RatingsState {
  mealRatings: MealExperiences & {
    isLoading: boolean;
    isRefetching: boolean;
    isUpdatingUneatenMeal: boolean;
    /** The latest load: older answers are ignored. */
    loadId: string | null;
    /** The dishes whose feedback was changed in the modal. */
    ratedItemIds: Record<number, true>;
    /** By menu item id: the running requests. There is no entry without one. */
    updatingItem: DishFeedbackState['itemsCurrentlyRated'];
  };
  /** The thank-you toast after the modal has closed. */
  mealRatingToast: {
    data: Partial<RatingsSummary>;
    error: string | null;
    isVisible: boolean;
    loadId: string | null;
    mealServiceDate: string | null;
    mealType: string | null;
  };
  quickRateModalState: QuickRateModalState;
  unratedMealServices: { data: RatingMealService[]; isLoading: boolean };
  /**
   * By meal: a change of face, reasons or comment that is already on the screen and will be sent after a short pause. A
   * refused comment stays here, and is sent with the menu's next change.
   */
  waitingChanges: Partial<Record<number, MealExperienceChange>>;
}

const noReasonsModal: MealExpReasonsModal = {
  isVisible: false,
  mealExpMissingMealIds: [],
  nextButtonType: null,
  onDone: null,
};

const initialState: RatingsState = {
  mealRatings: {
    ...noMealExperiences,
    isLoading: true,
    isRefetching: false,
    isUpdatingUneatenMeal: false,
    loadId: null,
    ratedItemIds: {},
    updatingItem: {},
  },
  mealRatingToast: hiddenToast,
  quickRateModalState: {
    helpUsCurateMealIds: [],
    hideMealServiceNavigation: false,
    isOpen: false,
    itemListScreen: null,
    mealExpReasonsModal: noReasonsModal,
    mealId: null,
    mealService: noMealService,
    openedDate: null,
    openedFrom: null,
    pendingStep: null,
    ratedItem: {},
    ratedServices: [],
    showHelpUsCurateBetterPopup: false,
    showRatedItemBanner: false,
    view: RATINGS_VIEWS.CP_LIST_VIEW,
  },
  unratedMealServices: { data: [], isLoading: false },
  waitingChanges: {},
};

interface QuickRateOpening {
  mealId?: number | null;
  mealService: Partial<RatingMealService>;
}

export interface QuickRateOpenRequest extends QuickRateOpening {
  hideMealServiceNavigation?: boolean;
  itemListScreen?: RatingsItemListScreen | null;
  view: RatingsView;
}

export interface QuickRateItemOpenRequest extends QuickRateOpening {
  openedDate?: string;
  openedFrom?: 'pastOrders';
  ratedItem?: RatedItem;
  showRatedItemBanner?: boolean | null;
  view?: RatingsView;
}

/** Resets everything but the changes that aren't saved yet. */
const startAnew = ({ waitingChanges }: RatingsState): RatingsState => ({ ...initialState, waitingChanges });

const openModal = (
  state: RatingsState,
  { mealId = null, mealService }: QuickRateOpening,
  fields: Partial<QuickRateModalState>,
): RatingsState => ({
  ...startAnew(state),
  quickRateModalState: {
    ...initialState.quickRateModalState,
    ...fields,
    isOpen: true,
    mealId,
    mealService: { ...noMealService, ...mealService },
  },
});

const ratingsSlice = createSlice({
  name: 'ratings',
  initialState,
  reducers: {
    openQuickRateModal: (state, { payload }: PayloadAction<QuickRateOpenRequest>) => {
      const { hideMealServiceNavigation = false, itemListScreen = null, view } = payload;
      return openModal(state, payload, { hideMealServiceNavigation, itemListScreen, view });
    },
    openQuickRateModalOnItemRating: (state, { payload }: PayloadAction<QuickRateItemOpenRequest>) => {
      const { openedDate = null, openedFrom = null, ratedItem = {} } = payload;
      return openModal(state, payload, {
        hideMealServiceNavigation: true,
        openedDate,
        openedFrom,
        ratedItem,
        showRatedItemBanner: payload.showRatedItemBanner ?? true,
        view: payload.view ?? RATINGS_VIEWS.CP_LIST_VIEW,
      });
    },
    /** A summary requested just before may still arrive, and then shows its toast. */
    closeQuickRateModal: (state) => ({
      ...startAnew(state),
      mealRatingToast: { ...hiddenToast, loadId: state.mealRatingToast.loadId },
    }),
    /** Keeps the state, because the saves that are still running report their success or failure there. */
    hideQuickRateModal: ({ quickRateModalState }) => {
      quickRateModalState.isOpen = false;
      quickRateModalState.pendingStep = 'handOver';
    },
    closeRatingsToast: (state) => {
      state.mealRatingToast = { ...hiddenToast, loadId: state.mealRatingToast.loadId };
    },
    setSelectedViewForRating: ({ quickRateModalState }, { payload }: PayloadAction<RatingsView>) => {
      quickRateModalState.view = payload;
    },
    setSelectedMealForRating: ({ quickRateModalState }, { payload }: PayloadAction<number | null>) => {
      quickRateModalState.mealId = payload;
    },
    setSelectedMealServiceForRating: (
      { mealRatings, quickRateModalState },
      { payload }: PayloadAction<Partial<RatingMealService>>,
    ) => {
      // Also clears `ratedItemIds`: the next meal service may have the same dishes.
      Object.assign(mealRatings, { data: [], isLoading: true, loadId: null, ratedItemIds: {} });
      quickRateModalState.mealService = { ...noMealService, ...payload };
      quickRateModalState.mealId = null;
      quickRateModalState.view = RATINGS_VIEWS.CP_LIST_VIEW;
    },
    addRatedService: ({ quickRateModalState }, { payload }: PayloadAction<SummaryRequest>) => {
      quickRateModalState.ratedServices.push(payload);
    },
    setPendingStep: (
      { quickRateModalState },
      { payload }: PayloadAction<QuickRateModalState['pendingStep']>,
    ) => {
      quickRateModalState.pendingStep = payload;
    },
    addWaitingChange: (
      { waitingChanges },
      { payload }: PayloadAction<{ change: MealExperienceChange; mealId: number }>,
    ) => {
      waitingChanges[payload.mealId] = { ...waitingChanges[payload.mealId], ...payload.change };
    },
    dropWaitingChange: ({ waitingChanges }, { payload: mealId }: PayloadAction<number>) => {
      delete waitingChanges[mealId];
    },
    setShowHelpUsCurateBetterPopup: ({ quickRateModalState }, { payload }: PayloadAction<boolean>) => {
      quickRateModalState.showHelpUsCurateBetterPopup = payload;
      quickRateModalState.mealId = null;
      if (quickRateModalState.view === RATINGS_VIEWS.RF_CP_VIEW)
        quickRateModalState.view = RATINGS_VIEWS.CP_LIST_VIEW;
    },
    setHelpUsCurateMealIds: ({ quickRateModalState }, { payload }: PayloadAction<number[]>) => {
      const { mealService } = quickRateModalState;
      quickRateModalState.helpUsCurateMealIds = payload;
      mealService.mealIds = [...new Set([...mealService.mealIds, ...payload])];
    },
    setMealExpReasonsModalVisibility: (
      { quickRateModalState },
      { payload }: PayloadAction<MealExpReasonsModal | undefined>,
    ) => {
      quickRateModalState.mealExpReasonsModal = payload ?? noReasonsModal;
    },
    setRatedItemBannerState: ({ quickRateModalState }, { payload }: PayloadAction<boolean>) => {
      quickRateModalState.showRatedItemBanner = payload;
    },
    /** A thumb saved by the calendar behind the open modal. */
    updateRatedItemDetails: (state, { payload }: PayloadAction<ItemFeedback & { mealId: number }>) => {
      const { id, isPositive, reasons } = payload;
      changeRatedItem(asPage(state), payload, (item) => Object.assign(item, { id, isPositive, reasons }));
    },
  },
  extraReducers: (builder) => {
    addLoadingCases(builder);
    addSavingCases(builder);
  },
});

export const {
  addRatedService,
  addWaitingChange,
  closeQuickRateModal,
  closeRatingsToast,
  dropWaitingChange,
  hideQuickRateModal,
  openQuickRateModal,
  openQuickRateModalOnItemRating,
  setHelpUsCurateMealIds,
  setMealExpReasonsModalVisibility,
  setPendingStep,
  setRatedItemBannerState,
  setSelectedMealForRating,
  setSelectedMealServiceForRating,
  setSelectedViewForRating,
  setShowHelpUsCurateBetterPopup,
  updateRatedItemDetails,
} = ratingsSlice.actions;
export const ratingsReducer = ratingsSlice.reducer;

export const selectRatings = (state: V3State) => state.dashboard.shared.ratings;
export const selectQuickRateModalState = (state: V3State) => selectRatings(state).quickRateModalState;
export const selectQuickRateModalMealRatings = (state: V3State) => selectRatings(state).mealRatings;
export const selectQuickRateMealRatingsToast = (state: V3State) => selectRatings(state).mealRatingToast;
