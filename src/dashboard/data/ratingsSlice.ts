import { createSlice, isAsyncThunkAction, isFulfilled, type PayloadAction } from '@reduxjs/toolkit';

import type { RatingMealService } from '../state/records';
import type { V3State } from '../state/v3State';
import {
  changeRatedItem,
  getFavorite,
  onAddItemFeedback,
  onRemoveItemFeedback,
  onUpdateItemFeedback,
  type DishFeedbackState,
} from './feedbackReducers';
import type { ItemFeedback, MealFeedback } from './feedbackRecords';
import {
  noMealExperiences,
  onMealExperienceSave,
  setExperience,
  type MealExperiences,
} from './mealExperience';
import { onFavoriteState, showLikedItems } from './pageReducers';
import type { RatingsSummary } from './ratingsApi';
import {
  RATINGS_VIEWS,
  type RatingsItemListScreen,
  type RatingsModalNextButtonType,
  type RatingsView,
} from './ratingsConstants';
import {
  addItemFeedback,
  addMealExperienceFeedback,
  createUneatenMeal,
  deleteUneatenMeal,
  fetchRatingsForMeals,
  fetchRatingsSummary,
  fetchRecentUnratedMealServices,
  likeMultipleItemsOnRating,
  refetchRatingsForAMeal,
  removeItemFeedback,
  setUserFavorite,
  setUserFavoriteState,
  updateItemFeedback,
  updateMealExperienceFeedback,
} from './ratingsOperations';

type OrNull<Fields> = { [Key in keyof Fields]: Fields[Key] | null };

/** The meal service being rated. Before one is chosen, all but its lists are null. */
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
  /** The button that asked for the reasons. */
  nextButtonType: RatingsModalNextButtonType | null;
  /** The step that waits for the reasons. */
  onDone: ((ratings: MealFeedback[]) => void) | null;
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
  /** The day under which the Orders tab files the meal, when the modal was opened there. */
  openedDate: string | null;
  openedFrom: 'pastOrders' | null;
  /** The dish whose thumb opened the modal. */
  ratedItem: Partial<RatedItem>;
  showHelpUsCurateBetterPopup: boolean;
  showRatedItemBanner: boolean;
  view: RatingsView;
}

export interface RatingsState {
  /** The last save that succeeded. Ratings that were asked for before it may lack it. */
  lastSave: string | null;
  mealRatings: MealExperiences & {
    isLoading: boolean;
    isRefetching: boolean;
    isUpdatingUneatenMeal: boolean;
    /** The load whose answer still counts. */
    loadId: string | null;
    /** The dishes whose feedback was changed here. */
    ratedItemIds: Record<number, true>;
    /** Menu item id -> its running requests. Without any there is no entry. */
    updatingItem: DishFeedbackState['itemsCurrentlyRated'];
  };
  /** The toast that thanks for the ratings once the modal is closed. */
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
}

const noMealService: SelectedMealService = {
  date: null,
  id: null,
  index: 0,
  locationId: null,
  mealIds: [],
  mealType: null,
  productType: null,
  time: null,
  timezone: null,
};

const noReasonsModal: MealExpReasonsModal = {
  isVisible: false,
  mealExpMissingMealIds: [],
  nextButtonType: null,
  onDone: null,
};

const hiddenToast: RatingsState['mealRatingToast'] = {
  data: {},
  error: null,
  isVisible: false,
  loadId: null,
  mealServiceDate: null,
  mealType: null,
};

const initialState: RatingsState = {
  lastSave: null,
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
    ratedItem: {},
    showHelpUsCurateBetterPopup: false,
    showRatedItemBanner: false,
    view: RATINGS_VIEWS.CP_LIST_VIEW,
  },
  unratedMealServices: { data: [], isLoading: false },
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

const openModal = (
  { mealId = null, mealService }: QuickRateOpening,
  fields: Partial<QuickRateModalState>,
): RatingsState => ({
  ...initialState,
  quickRateModalState: {
    ...initialState.quickRateModalState,
    ...fields,
    isOpen: true,
    mealId,
    mealService: { ...noMealService, ...mealService },
  },
});

/** The modal has no menus of its own: its ratings change alone, and only by an answer. */
const asPage = ({ mealRatings }: RatingsState) => ({
  confirmedItemFeedback: {},
  isFavoriteLoading: false,
  itemsCurrentlyRated: mealRatings.updatingItem,
  mealRatings,
  mealsServices: [],
});

const ratingsSlice = createSlice({
  name: 'ratings',
  initialState,
  reducers: {
    openQuickRateModal: (_, { payload }: PayloadAction<QuickRateOpenRequest>) => {
      const { hideMealServiceNavigation = false, itemListScreen = null, view } = payload;
      return openModal(payload, { hideMealServiceNavigation, itemListScreen, view });
    },
    openQuickRateModalOnItemRating: (_, { payload }: PayloadAction<QuickRateItemOpenRequest>) => {
      const { openedDate = null, openedFrom = null, ratedItem = {} } = payload;
      return openModal(payload, {
        hideMealServiceNavigation: true,
        openedDate,
        openedFrom,
        ratedItem,
        showRatedItemBanner: payload.showRatedItemBanner ?? true,
        view: payload.view ?? RATINGS_VIEWS.CP_LIST_VIEW,
      });
    },
    /** The summary that was asked for just before may still come, and shows its toast then. */
    closeQuickRateModal: ({ mealRatingToast: { loadId } }) => ({
      ...initialState,
      mealRatingToast: { ...hiddenToast, loadId },
    }),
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
      { quickRateModalState },
      { payload }: PayloadAction<Partial<RatingMealService>>,
    ) => {
      quickRateModalState.mealService = { ...noMealService, ...payload };
      quickRateModalState.mealId = null;
      quickRateModalState.view = RATINGS_VIEWS.CP_LIST_VIEW;
    },
    setShowHelpUsCurateBetterPopup: ({ quickRateModalState }, { payload }: PayloadAction<boolean>) => {
      quickRateModalState.showHelpUsCurateBetterPopup = payload;
      quickRateModalState.mealId = null;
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
    /** A thumb that the calendar has saved behind the open modal. */
    updateRatedItemDetails: (state, { payload }: PayloadAction<ItemFeedback & { mealId: number }>) => {
      const { id, isPositive, reasons } = payload;
      changeRatedItem(asPage(state), payload, (item) => Object.assign(item, { id, isPositive, reasons }));
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(fetchRecentUnratedMealServices.pending, ({ unratedMealServices }) => {
        unratedMealServices.isLoading = true;
      })
      .addCase(fetchRecentUnratedMealServices.fulfilled, (state, { payload }) => {
        state.unratedMealServices.isLoading = false;
        // Whoever is rating already isn't interrupted.
        if (state.quickRateModalState.isOpen) return;
        state.unratedMealServices.data = payload;
        state.quickRateModalState.isOpen = payload.length > 0;
        state.quickRateModalState.mealService = { ...noMealService, ...payload[0] };
      })
      .addCase(fetchRecentUnratedMealServices.rejected, ({ unratedMealServices }) => {
        unratedMealServices.isLoading = false;
      })

      .addCase(fetchRatingsForMeals.pending, ({ mealRatings }, { meta }) => {
        mealRatings.data = [];
        mealRatings.error = null;
        mealRatings.isLoading = true;
        mealRatings.loadId = meta.requestId;
      })
      .addCase(fetchRatingsForMeals.fulfilled, ({ mealRatings }, { meta, payload }) => {
        if (mealRatings.loadId !== meta.requestId) return;
        mealRatings.data = meta.arg.mealIds.flatMap((id) => payload.find(({ meal }) => meal === id) ?? []);
        mealRatings.isLoading = false;
      })
      .addCase(fetchRatingsForMeals.rejected, ({ mealRatings }, { meta }) => {
        if (mealRatings.loadId === meta.requestId) mealRatings.isLoading = false;
      })

      .addCase(refetchRatingsForAMeal.pending, ({ mealRatings }) => {
        mealRatings.isRefetching = true;
      })
      .addCase(refetchRatingsForAMeal.fulfilled, ({ mealRatings }, { meta, payload }) => {
        mealRatings.isRefetching = false;
        mealRatings.data = mealRatings.data.map((rating) =>
          rating.meal === meta.arg.mealId ? (payload[0] ?? rating) : rating,
        );
      })
      .addCase(refetchRatingsForAMeal.rejected, ({ mealRatings }) => {
        mealRatings.isRefetching = false;
      })

      .addCase(fetchRatingsSummary.pending, (state, { meta }) => {
        state.mealRatingToast = { ...hiddenToast, loadId: meta.requestId };
      })
      .addCase(fetchRatingsSummary.fulfilled, (state, { meta, payload }) => {
        if (state.mealRatingToast.loadId !== meta.requestId) return;
        const { mealService, mealType } = meta.arg;
        state.mealRatingToast = {
          ...hiddenToast,
          data: payload,
          isVisible: true,
          mealServiceDate: mealService.date ?? null,
          mealType,
        };
      })
      .addCase(fetchRatingsSummary.rejected, ({ mealRatingToast }, { error, meta }) => {
        if (mealRatingToast.loadId === meta.requestId) mealRatingToast.error = error.message ?? '';
      })

      .addCase(likeMultipleItemsOnRating.pending, ({ mealRatings }) => {
        mealRatings.isRefetching = true;
      })
      .addCase(likeMultipleItemsOnRating.fulfilled, (state, { meta, payload }) => {
        state.mealRatings.isRefetching = false;
        showLikedItems(asPage(state), [], payload);
        const isShown = state.mealRatings.data.some(({ meal }) => meta.arg.mealIds.includes(meal));
        if (isShown) for (const { menuItem } of payload) state.mealRatings.ratedItemIds[menuItem] = true;
      })
      .addCase(likeMultipleItemsOnRating.rejected, ({ mealRatings }) => {
        mealRatings.isRefetching = false;
      })

      .addCase(createUneatenMeal.pending, ({ mealRatings }) => {
        mealRatings.isUpdatingUneatenMeal = true;
      })
      .addCase(createUneatenMeal.fulfilled, ({ mealRatings }, { meta, payload }) => {
        mealRatings.isUpdatingUneatenMeal = false;
        setExperience(mealRatings, meta.arg.mealId, { id: null, uneatenMealId: payload.id });
      })
      .addCase(createUneatenMeal.rejected, ({ mealRatings }) => {
        mealRatings.isUpdatingUneatenMeal = false;
      })
      .addCase(deleteUneatenMeal.pending, ({ mealRatings }) => {
        mealRatings.isUpdatingUneatenMeal = true;
      })
      .addCase(deleteUneatenMeal.fulfilled, ({ mealRatings }, { meta }) => {
        mealRatings.isUpdatingUneatenMeal = false;
        const unrated = { comment: '', id: null, isPositive: null, reasons: [], uneatenMealId: null };
        setExperience(mealRatings, meta.arg.mealId, unrated);
      })
      .addCase(deleteUneatenMeal.rejected, ({ mealRatings }) => {
        mealRatings.isUpdatingUneatenMeal = false;
      })

      .addMatcher(isAsyncThunkAction(addMealExperienceFeedback), ({ mealRatings }, result) =>
        onMealExperienceSave(mealRatings, result),
      )
      .addMatcher(isAsyncThunkAction(updateMealExperienceFeedback), ({ mealRatings }, result) =>
        onMealExperienceSave(mealRatings, result),
      )
      .addMatcher(isAsyncThunkAction(addItemFeedback), (state, result) =>
        onAddItemFeedback(asPage(state), result),
      )
      .addMatcher(isAsyncThunkAction(updateItemFeedback), (state, result) =>
        onUpdateItemFeedback(asPage(state), result),
      )
      .addMatcher(isAsyncThunkAction(removeItemFeedback), (state, result) =>
        onRemoveItemFeedback(asPage(state), result),
      )
      .addMatcher(isAsyncThunkAction(setUserFavoriteState), (state, result) =>
        onFavoriteState(asPage(state), [], result),
      )
      .addMatcher(isAsyncThunkAction(setUserFavorite), (state, result) => {
        const { id } = getFavorite(result, result.meta.arg.itemFavoriteId);
        changeRatedItem(asPage(state), result.meta.arg, (item) => {
          item.itemFavoriteId = id;
        });
      })
      .addMatcher(
        isFulfilled(addItemFeedback, removeItemFeedback, setUserFavoriteState, updateItemFeedback),
        ({ mealRatings, quickRateModalState }, { meta }) => {
          mealRatings.ratedItemIds[meta.arg.menuItem] = true;
          quickRateModalState.showRatedItemBanner = false;
        },
      )
      .addMatcher(
        isFulfilled(
          addItemFeedback,
          addMealExperienceFeedback,
          createUneatenMeal,
          deleteUneatenMeal,
          likeMultipleItemsOnRating,
          removeItemFeedback,
          updateItemFeedback,
          updateMealExperienceFeedback,
        ),
        (state, { meta }) => {
          state.lastSave = meta.requestId;
        },
      );
  },
});

export const {
  closeQuickRateModal,
  closeRatingsToast,
  openQuickRateModal,
  openQuickRateModalOnItemRating,
  setHelpUsCurateMealIds,
  setMealExpReasonsModalVisibility,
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
