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

/**
 * The buffet that is served beside the open meal. The fields are those of a `CateringMealDetail`, but in camel case.
 */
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

/** The state of the open meal. There is only one at a time. */
export interface PantrioOrderModal extends EditedOrder {
  busy: boolean;
  cateringHybridMealWarningModal: { isVisible: boolean; meal: HybridCateringMeal | null };
  filters: MealItemFilters;
  /** A guest's budget for this meal type. */
  guestRemainingBudget: number | null;
  isApplyingDietaryProfileWarningModalVisible: boolean;
  /** Whether the filters contain the user's whole dietary profile. */
  isDietaryProfileApplied: boolean;
  /** Whether the event for placing this order was sent. True from a save until another meal opens. */
  isEventTracked: boolean;
  /** Whether the meal no longer exists in the backend. */
  isGone: boolean;
  isGuestView: boolean;
  /**
   * Whether the whole meal must load again: because it has failed, or once the unsaved changes are saved or dropped.
   */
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
  /** The saved order. */
  order: PantrioOrderLine[] | null;
  /** The totals of `inProgressOrder`. Empty before the first answer. */
  orderTotalBreakdown: Partial<PantrioOrderTotal> & { busy?: boolean };
  /** The part of the filters that comes from the dietary profile. The user has chosen the others by hand. */
  profileFilters: MealItemFilters;
  /** For a fully subsidised meal: what is left of the subsidy after the edited order. */
  subsidyAmountRemaining: number | null;
  subsidyRule: PantrioSubsidyRule | null;
  /** The latest load of the totals. */
  totalsLoadId: string | null;
  /** Whether the meal's page is open. Other pages may cover it. */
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

/**
 * The changes for a meal that no longer exists. The user's unsaved order is dropped, because it would only be refused.
 */
export const GONE_MEAL = { inProgressOrder: [], isGone: true, meal: null, order: null };

/** Keeps the filters when a meal closes. They apply to every menu until the user changes them or signs out. */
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

/** Calculated from the whole order. If each tap changed the amount, rounding at its limits would add up. */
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
    /** Changes only the given fields, and updates what is left of the subsidy. */
    changeOrderModal: (state, { payload }: PayloadAction<Partial<PantrioOrderModal>>) => {
      Object.assign(state, payload);
      state.subsidyAmountRemaining = getSubsidyLeft(state);
    },
    resetOrderModal: (state) => ({ ...closeMeal(state), isEventTracked: state.isEventTracked }),
    /** Clears everything from the previous meal except for the filters and the feedback reasons. */
    openOrderModal: (
      state,
      { payload }: PayloadAction<{ loadId: string; locationId: number | null; mealId: number }>,
    ) => ({
      ...closeMeal(state),
      ...payload,
      busy: true,
      isEventTracked: state.isEventTracked && state.mealId === payload.mealId,
      mealFeedbackReasons: state.mealFeedbackReasons,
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
    /** The old totals stay until the new ones have loaded. */
    totalsRequested: (state, { payload }: PayloadAction<{ totalsLoadId: string }>) => {
      state.orderTotalBreakdown.busy = true;
      state.totalsLoadId = payload.totalsLoadId;
    },
    totalsLoaded: (state, { payload }: PayloadAction<PantrioOrderTotal>) => {
      state.orderTotalBreakdown = { ...payload, busy: false };
    },
    /** Also ends the repeated loads of the totals. */
    mealPageClosed: (state, { payload }: PayloadAction<{ mealId: number }>) => {
      if (state.mealId === payload.mealId) Object.assign(state, { totalsLoadId: null, visible: false });
    },
    /** If the user removes a part of the dietary profile by hand, the profile's box is no longer checked. */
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
    // A meal belongs to its office. When the user chooses another one, the meal closes, because it can't be ordered
    // there.
    builder.addCase(set_location, (state, { payload }) =>
      state.mealId === null || state.locationId === (payload.pantrio?.id ?? null) ? state : closeMeal(state),
    );
  },
});

export const {
  changeOrderModal,
  mealPageClosed,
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

/** `code` and `meta` have the format of the backend. */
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
