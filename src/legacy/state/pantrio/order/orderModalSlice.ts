import { createAction, createReducer, createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { deep_equals } from '@/core/values/collections';
import { snakeToCamel } from '@/core/values/keyCase';
import { limitNumber } from '@/core/values/numbers';
import type { OrderConflictMeta } from '@/dashboard/data/ordering/warningModalsSlice';
import { isFullySubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { set_location } from '../../app/header';
import type { MealFeedbackForm, MealFeedbackReason } from '../../feedback/mealFeedbackForm';
import type {
  MealItemFilters,
  PantrioMeal,
  PantrioOrderLine,
  PantrioOrderTotal,
  PantrioSubsidyRule,
  WeeklyMealLimit,
} from '../pantrioRecords';
import type { EditedOrder } from '../rules/orderLines';

/** The catering meal that is served beside the open one: a `CateringMealDetail` in camel case. */
export interface HybridCateringMeal {
  id: number;
  name: string;
  time: string;
  timezone: { timeZone: string };
  vendor: { id: number; name: string; image?: string | null };
  items: {
    id: number;
    baseId: number;
    name: string;
    image?: string | null;
    tags?: number[] | null;
    totalOz?: number | null;
  }[];
}

/** The one meal whose menu is open. */
export interface PantrioOrderModal extends EditedOrder {
  busy: boolean;
  cateringHybridMealWarningModal: { isVisible: boolean; meal: HybridCateringMeal | null };
  filters: MealItemFilters;
  /** A guest's budget for this meal type. */
  guestRemainingBudget: number | null;
  isApplyingDietaryProfileWarningModalVisible: boolean;
  /** The filters hold the user's whole dietary profile. */
  isDietaryProfileApplied: boolean;
  /** Placing an order was reported. True from a save until another meal opens. */
  isEventTracked: boolean;
  /** The services no longer have the meal. */
  isGone: boolean;
  isGuestView: boolean;
  /** The whole meal has yet to load: that has failed, or waits until the changes are saved or dropped. */
  isLoadDue: boolean;
  isMenuItemSoldOutModalVisible: boolean;
  isModalInRatingState: boolean;
  isSaving: boolean;
  /** The latest load of the meal. The answers of older ones are dropped. */
  loadId: string | null;
  /** The office that was chosen when the meal was opened. */
  locationId: number | null;
  meal: PantrioMeal | null;
  mealFeedbackForm: MealFeedbackForm | null;
  mealFeedbackReasons: MealFeedbackReason[] | null;
  mealId: number | null;
  /** The order as it is saved. */
  order: PantrioOrderLine[] | null;
  /** Of `inProgressOrder`. Empty before the first answer. */
  orderTotalBreakdown: Partial<PantrioOrderTotal> & { busy?: boolean };
  /** The dietary profile as the filters took it over. The others were chosen by hand. */
  profileFilters: MealItemFilters;
  /** Of a fully subsidised meal: what the edited lines leave. */
  subsidyAmountRemaining: number | null;
  subsidyRule: PantrioSubsidyRule | null;
  /** The load of the totals that fits the lines. Null while no screen wants them. */
  totalsLoadId: string | null;
  visible: boolean;
  weeklyMealLimits: WeeklyMealLimit[];
}

export const NO_FILTERS: MealItemFilters = { allergenTagIds: [], dietaryRestrictionTagIds: [] };

const initialState: PantrioOrderModal = {
  busy: false,
  cateringHybridMealWarningModal: { isVisible: false, meal: null },
  filters: NO_FILTERS,
  guestRemainingBudget: null,
  inProgressOrder: [],
  isApplyingDietaryProfileWarningModalVisible: false,
  isDietaryProfileApplied: false,
  isEventTracked: false,
  isGone: false,
  isGuestView: false,
  isLoadDue: false,
  isMenuItemSoldOutModalVisible: false,
  isModalInRatingState: false,
  isSaving: false,
  loadId: null,
  locationId: null,
  meal: null,
  mealFeedbackForm: null,
  mealFeedbackReasons: null,
  mealId: null,
  order: null,
  orderTotalBreakdown: {},
  profileFilters: NO_FILTERS,
  removedNames: {},
  subsidyAmountRemaining: null,
  subsidyRule: null,
  totalsLoadId: null,
  visible: false,
  weeklyMealLimits: [],
};

/** What stays of a meal that the services no longer have. Changes to it go, too: they could only be refused. */
export const GONE_MEAL = { inProgressOrder: [], isGone: true, meal: null, order: null };

/** What the user leaves out stays left out on every menu, until they change it or sign out. */
const closeMeal = ({
  filters,
  isDietaryProfileApplied,
  profileFilters,
}: PantrioOrderModal): PantrioOrderModal => ({
  ...initialState,
  filters,
  isDietaryProfileApplied,
  profileFilters,
});

const holdsFilters = (filters: MealItemFilters, wanted: MealItemFilters) =>
  wanted.allergenTagIds.every((id) => filters.allergenTagIds.includes(id)) &&
  wanted.dietaryRestrictionTagIds.every((id) => filters.dietaryRestrictionTagIds.includes(id));

/** Computed from the lines as a whole: moving the amount with every tap would drift at its limits. */
function getSubsidyLeft({ inProgressOrder, meal, order, subsidyRule }: PantrioOrderModal): number | null {
  if (!subsidyRule) return null;
  if (!isFullySubsidizedMeal(subsidyRule)) return subsidyRule.subsidyRemaining;
  const priceOf = (itemId: number) => meal?.items.find(({ id }) => id === itemId)?.price.effective ?? 0;
  const costOf = (lines: PantrioOrderLine[] | null) =>
    (lines ?? []).reduce((sum, { itemId, quantity }) => sum + quantity * priceOf(itemId), 0);
  const added = costOf(inProgressOrder) - costOf(order);
  const { subsidyAmount, subsidyRemaining } = subsidyRule;
  return limitNumber(subsidyRemaining - added, 0, Math.max(subsidyAmount, subsidyRemaining));
}

const orderModalSlice = createSlice({
  name: 'dashboard/pantrio/calendar/orderModal',
  initialState,
  reducers: {
    /** Changes the given fields and keeps the others. What is left of the subsidy follows. */
    changeOrderModal: (state, { payload }: PayloadAction<Partial<PantrioOrderModal>>) => {
      Object.assign(state, payload);
      state.subsidyAmountRemaining = getSubsidyLeft(state);
    },
    resetOrderModal: (state) => ({ ...closeMeal(state), isEventTracked: state.isEventTracked }),
    /** Of the meal before, only the filters and the feedback reasons stay. */
    openOrderModal: (
      state,
      { payload }: PayloadAction<{ loadId: string; locationId: number | null; mealId: number }>,
    ) => ({
      ...closeMeal(state),
      ...payload,
      busy: true,
      isEventTracked: state.isEventTracked && state.mealId === payload.mealId,
      mealFeedbackReasons: state.mealFeedbackReasons,
      totalsLoadId: payload.loadId,
      visible: true,
    }),
    updateItemNameOnBoxesForInProgressOrder: (
      state,
      { payload }: PayloadAction<{ itemId: number; newNameOnBoxes: string[] }>,
    ) => {
      for (const line of state.inProgressOrder) {
        if (line.itemId === payload.itemId) line.namesOnBoxes = payload.newNameOnBoxes;
      }
    },
    /** The old figures stay in sight meanwhile. */
    totalsRequested: (state, { payload }: PayloadAction<{ totalsLoadId: string }>) => {
      state.orderTotalBreakdown.busy = true;
      state.totalsLoadId = payload.totalsLoadId;
    },
    totalsLoaded: (state, { payload }: PayloadAction<PantrioOrderTotal>) => {
      state.orderTotalBreakdown = { ...payload, busy: false };
    },
    /** For the meal's screen, when it goes away. The modal outlives it, and would go on repeating a failed load. */
    cancelOrderTotalBreakdown: (state, { payload }: PayloadAction<{ mealId: number }>) => {
      if (state.mealId === payload.mealId) state.totalsLoadId = null;
    },
    /** The tick of the dietary profile goes when the user takes a part of it out by hand. */
    setOrderModalFilters: (state, { payload }: PayloadAction<Partial<MealItemFilters>>) => {
      const filters = { ...state.filters, ...payload };
      if (deep_equals(filters, state.filters)) return;
      state.filters = filters;
      state.isDietaryProfileApplied &&= holdsFilters(filters, state.profileFilters);
    },
    updateMealFeedbackForm: (state, { payload }: PayloadAction<Partial<MealFeedbackForm>>) => {
      if (state.mealFeedbackForm) Object.assign(state.mealFeedbackForm, payload);
    },
    showApplyingDietaryProfileWarningModal: (state, { payload }: PayloadAction<boolean>) => {
      state.isApplyingDietaryProfileWarningModalVisible = payload;
    },
    showCateringHybridMealWarningModal: (
      state,
      {
        payload: { isVisible, meal = null },
      }: PayloadAction<{ isVisible: boolean; meal?: HybridCateringMeal | null }>,
    ) => {
      if (meal || !isVisible) state.cateringHybridMealWarningModal = { isVisible, meal };
    },
    showMenuItemSoldOutModal: (state, { payload }: PayloadAction<boolean>) => {
      state.isMenuItemSoldOutModalVisible = payload;
    },
    /** True for the rating view, false for the ordering view. */
    updateOrderModalState: (state, { payload }: PayloadAction<boolean>) => {
      state.isModalInRatingState = payload;
    },
  },
  extraReducers: (builder) => {
    // A meal belongs to its office, and closes when that is left: at another one it has no price and no pickup place.
    builder.addCase(set_location, (state, { payload }) =>
      state.mealId === null || state.locationId === (payload.pantrio?.id ?? null) ? state : closeMeal(state),
    );
  },
});

export const {
  cancelOrderTotalBreakdown,
  changeOrderModal,
  openOrderModal,
  resetOrderModal,
  setOrderModalFilters,
  showApplyingDietaryProfileWarningModal,
  showCateringHybridMealWarningModal,
  showMenuItemSoldOutModal,
  totalsLoaded,
  totalsRequested,
  updateItemNameOnBoxesForInProgressOrder,
  updateMealFeedbackForm,
  updateOrderModalState,
} = orderModalSlice.actions;
export const orderModalReducer = orderModalSlice.reducer;

/** The outcome of the last save. */
export interface OrderSavedNotification {
  error: boolean;
  meal: PantrioMeal | null;
  success: boolean;
}

export const setOrderSavedNotification = createAction<OrderSavedNotification>(
  'dashboard/pantrio/calendar/SET_ORDER_SAVED_NOTIFICATION',
);

export const closeOrderSavedNotification = createAction(
  'dashboard/pantrio/calendar/CLOSE_ORDER_SAVED_NOTIFICATION',
);

export const orderSavedNotificationReducer = createReducer<OrderSavedNotification>(
  { error: false, meal: null, success: false },
  (builder) =>
    builder
      .addCase(setOrderSavedNotification, (_notice, { payload }) => payload)
      .addCase(closeOrderSavedNotification, (notice) => {
        notice.error = false;
        notice.success = false;
      }),
);

export interface LegacyOrderConflictModalState {
  code: string;
  isVisible: boolean;
  meta: OrderConflictMeta;
}

/** Takes `code` and `meta` as the server sent them. */
export const setOrderConflictModalState = createAction<{ code?: string; isVisible: boolean; meta?: unknown }>(
  'dashboard/pantrio/calendar/SET_ORDER_CONFLICT_MODAL_STATE',
);

export const orderConflictModalReducer = createReducer<LegacyOrderConflictModalState>(
  { code: '', isVisible: false, meta: {} },
  (builder) =>
    builder.addCase(setOrderConflictModalState, (_modal, { payload: { code, isVisible, meta } }) => ({
      code: code ?? '',
      isVisible,
      meta: snakeToCamel<OrderConflictMeta>(meta ?? {}),
    })),
);
