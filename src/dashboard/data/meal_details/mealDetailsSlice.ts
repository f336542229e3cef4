import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { EntryOf } from '@/core/values/collections';
import { VIEW_BY_MENU_OPTIONS } from '@/dashboard/state/constants/calendarConstants';
import { ALL_TEXT, PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { ProductType, UserOrder } from '@/dashboard/state/records';
import { getDefaultProductType } from '@/dashboard/state/rules/mealServiceKey';
import { getMatchingProductType, type QuickFilter } from '@/dashboard/state/rules/quickFilter';
import type { MenusViewType } from '@/dashboard/state/user/calendarView';
import type { MealExperience } from '../feedback/feedbackRecords';
import type { DishFeedbackState } from '../feedback/feedbackReducers';
import { noMealExperiences, setExperience, type MealExperiences } from '../feedback/mealExperience';
import type { TeamRatingComment } from '../meals/mealServicesApi';
import { completeOrder, noOrders, type OrderingState } from '../ordering/orderSaving';
import { addFeedbackCases } from './mealDetailsFeedback';
import type { MealDetailsMealService, MealDetailsOrderTotal } from './mealDetailsFormatters';
import { addLoadingCases, loadMealDetails } from './mealDetailsLoading';
import { addOrderingCases } from './mealDetailsOrdering';

export interface MealDetailsFilters {
  menusViewType: MenusViewType;
  quickFilter: QuickFilter;
  selectedMeal: number | typeof ALL_TEXT;
}

export interface MealDetailsState extends DishFeedbackState, OrderingState<MealDetailsMealService> {
  activeProductType: ProductType | null;
  filters: MealDetailsFilters;
  helpUsCurateBetterMealsModal: {
    helpUsCurateMealIds: number[];
    isVisible: boolean;
    onClose: (() => void) | null;
  };
  isLikingItems: boolean;
  /** Null before the first load and after a failed one. */
  isLoading: boolean | null;
  isLoadingItem: boolean;
  /** The latest load of each kind: older answers are ignored. A load of the page outdates all others. */
  loadIds: {
    orderTotal?: string;
    ratings?: string;
    refresh?: string;
    service?: string;
    teamRatings?: string;
  };
  mealRatings: MealExperiences & { isLoading: boolean };
  mealsServiceDetails: MealDetailsMealService | null;
  orderTotal: MealDetailsOrderTotal;
  /** The meals whose dishes the user has liked all at once. */
  preRatedMealIds: Record<number, boolean>;
  teamRatingsAndComments: {
    data: TeamRatingComment[];
    error: string | null;
    isLoading: boolean;
    isModalVisible: boolean;
  };
}

const noTeamRatings = { data: [], error: null, isLoading: false, isModalVisible: false };

const initialState: MealDetailsState = {
  ...noOrders,
  activeProductType: null,
  confirmedItemFeedback: {},
  filters: {
    menusViewType: VIEW_BY_MENU_OPTIONS.myLocations,
    quickFilter: { type: null, value: ALL_TEXT },
    selectedMeal: ALL_TEXT,
  },
  helpUsCurateBetterMealsModal: { helpUsCurateMealIds: [], isVisible: false, onClose: null },
  isFavoriteLoading: false,
  isLikingItems: false,
  isLoading: null,
  isLoadingItem: false,
  itemsCurrentlyRated: {},
  loadIds: {},
  mealRatings: { ...noMealExperiences, isLoading: true },
  mealsServiceDetails: null,
  orderTotal: {},
  preRatedMealIds: {},
  teamRatingsAndComments: noTeamRatings,
};

const mealDetailsSlice = createSlice({
  name: 'mealDetails',
  initialState,
  reducers: {
    setFilter: (state, { payload: [key, value] }: PayloadAction<EntryOf<MealDetailsFilters>>) => {
      state.filters = { ...state.filters, [key]: value };
    },
    setFilters: (state, { payload }: PayloadAction<MealDetailsFilters>) => {
      state.filters = payload;
    },
    setActiveProductType: (state, { payload }: PayloadAction<ProductType>) => {
      state.activeProductType = payload;
      state.filters.selectedMeal = ALL_TEXT;
      // Remove a quick filter that only matches the other product type. Otherwise it would keep the page there, and
      // after delivery the user can't see the filters to remove it.
      const dishes = Object.values(state.mealsServiceDetails?.items ?? {}).flat();
      const matching = getMatchingProductType(dishes, state.filters.quickFilter);
      if (matching && matching !== payload) state.filters.quickFilter = initialState.filters.quickFilter;
    },
    /** Shows a change of the order before it is saved. */
    updateOrderLocally: (
      state,
      { payload }: PayloadAction<{ item: MealDetailsState['orderingItem']; orders: UserOrder[] }>,
    ) => {
      state.userOrders = payload.orders;
      state.orderingItem = payload.item;
      // Only boxes can be ordered. They stay in sight even if the user removes the quick filter that has led to them.
      if (payload.item) state.activeProductType = PRODUCT_TYPES.PANTRIO;
    },
    /** A list with the page's one service, because the ordering rules work with lists. */
    updateSubsidyRemainingAmount: (state, { payload }: PayloadAction<MealDetailsMealService[]>) => {
      state.mealsServiceDetails = payload[0] ?? null;
    },
    /**
     * Ends the order that this request has saved, once the new total has loaded. The page may already be saving another
     * order.
     */
    onItemOrderComplete: (state, { payload }: PayloadAction<string>) => completeOrder(state, payload),
    resetOrderToast: (state) => {
      state.orderToast = {};
    },
    /** For when the user leaves the page: a load that is still running then neither goes back nor reports a failure. */
    leaveMealDetails: (state) => {
      delete state.loadIds.service;
      state.orderToast = {};
    },
    setTeamRatingsModalVisibility: ({ teamRatingsAndComments }, { payload }: PayloadAction<boolean>) => {
      teamRatingsAndComments.isModalVisible = payload;
    },
    resetTeamRatingsState: (state) => {
      state.teamRatingsAndComments = noTeamRatings;
      delete state.loadIds.teamRatings;
    },
    setRatedMealIdsForMealDetails: (
      state,
      { payload: { mealIds = [], value = true } }: PayloadAction<{ mealIds?: number[]; value?: boolean }>,
    ) => {
      state.preRatedMealIds = Object.fromEntries(mealIds.map((id) => [id, value]));
    },
    /** The changes made in the quick-rate modal, by meal id. */
    updateMealRatingsOnMealDetailsPage: (
      { mealRatings },
      {
        payload: { mealIdExperienceMap },
      }: PayloadAction<{ mealIdExperienceMap: Partial<Record<number, MealExperience>> }>,
    ) => {
      for (const { meal } of mealRatings.data) {
        const experience = mealIdExperienceMap[meal];
        if (experience) setExperience(mealRatings, meal, experience);
      }
    },
    /** By meal id: the mark that the user didn't try the menu, or null. */
    updateUneatenMealsOnMealDetailsPage: (
      { mealRatings },
      {
        payload: { mealIdUneatenMealMap },
      }: PayloadAction<{ mealIdUneatenMealMap: Partial<Record<number, number | null>> }>,
    ) => {
      for (const { meal } of mealRatings.data) {
        const uneatenMealId = mealIdUneatenMealMap[meal];
        if (uneatenMealId === undefined) continue;
        // The mark replaces the face; otherwise the next tap would try to change that face.
        const unrated = uneatenMealId ? {} : { comment: '', isPositive: null, reasons: [] };
        setExperience(mealRatings, meal, { ...unrated, id: null, uneatenMealId });
      }
    },
    setHelpUsCurateBetterMealsModal: (
      state,
      { payload }: PayloadAction<Partial<MealDetailsState['helpUsCurateBetterMealsModal']>>,
    ) => {
      state.helpUsCurateBetterMealsModal = { ...initialState.helpUsCurateBetterMealsModal, ...payload };
    },
  },
  extraReducers: (builder) => {
    builder
      // The next service must not show any data of the previous one. Running thumb requests are kept.
      .addCase(loadMealDetails.pending, (state, { meta }) => ({
        ...initialState,
        filters: state.filters,
        helpUsCurateBetterMealsModal: state.helpUsCurateBetterMealsModal,
        itemsCurrentlyRated: state.itemsCurrentlyRated,
        isLoading: true,
        loadIds: { service: meta.requestId },
      }))
      .addCase(loadMealDetails.fulfilled, (state, { meta, payload }) => {
        if (state.loadIds.service !== meta.requestId) return;
        const { defaultProductView, orderTotal, service, userOrders } = payload;
        const { hasBothRFAndPT, items } = service;
        state.activeProductType =
          getDefaultProductType({ defaultProductView, hasBothRFAndPT, items, userOrders }) ?? null;
        state.filters = initialState.filters;
        state.isLoading = false;
        state.mealsServiceDetails = service;
        state.orderTotal = orderTotal;
        state.originalUserOrders = userOrders;
        state.userOrders = userOrders;
      })
      .addCase(loadMealDetails.rejected, (state, { meta }) => {
        if (state.loadIds.service === meta.requestId) state.isLoading = null;
      });
    addLoadingCases(builder);
    addOrderingCases(builder);
    addFeedbackCases(builder);
  },
});

export const {
  leaveMealDetails,
  onItemOrderComplete: onMealDetailsItemOrderComplete,
  resetOrderToast: resetMealDetailsOrderToast,
  resetTeamRatingsState,
  setActiveProductType,
  setFilter: setMealDetailsFilter,
  setFilters: setMealDetailsFilters,
  setHelpUsCurateBetterMealsModal,
  setRatedMealIdsForMealDetails,
  setTeamRatingsModalVisibility,
  updateMealRatingsOnMealDetailsPage,
  updateOrderLocally,
  updateSubsidyRemainingAmount,
  updateUneatenMealsOnMealDetailsPage,
} = mealDetailsSlice.actions;
export const mealDetailsReducer = mealDetailsSlice.reducer;
