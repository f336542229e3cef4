import { createAction, createReducer, createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { snakeToCamel } from '@/core/values/keyCase';
import type { OrderConflictMeta } from '@/dashboard/data/ordering/warningModalsSlice';
import type { MealFeedbackForm, MealFeedbackReason } from '../../feedback/mealFeedbackForm';
import type {
  MealItemFilters,
  PantrioMeal,
  PantrioOrderLine,
  PantrioOrderTotal,
  PantrioSubsidyRule,
  WeeklyMealLimit,
} from '../pantrioRecords';

/** The one meal whose menu is open. */
export interface PantrioOrderModal {
  busy: boolean;
  /** `meal` is the catering meal that is served beside the open one. */
  cateringHybridMealWarningModal: { isVisible: boolean; meal: { id: number } | null };
  filters: MealItemFilters;
  /** A guest's budget for this meal type. */
  guestRemainingBudget: number | null;
  /** The order as the user is editing it. */
  inProgressOrder: PantrioOrderLine[];
  isApplyingDietaryProfileWarningModalVisible: boolean;
  /** The filters are the user's dietary profile. */
  isDietaryProfileApplied: boolean;
  /** Placing an order was reported during this visit. */
  isEventTracked: boolean;
  isGuestView: boolean;
  isMenuItemSoldOutModalVisible: boolean;
  isModalInRatingState: boolean;
  meal: PantrioMeal | null;
  mealFeedbackForm: MealFeedbackForm | null;
  mealFeedbackReasons: MealFeedbackReason[] | null;
  mealId: number | null;
  /** The order as it is saved. */
  order: PantrioOrderLine[] | null;
  /** Of `inProgressOrder`. Empty before the first answer. */
  orderTotalBreakdown: Partial<PantrioOrderTotal> & { busy?: boolean };
  subsidyAmountRemaining: number | null;
  subsidyRule: PantrioSubsidyRule | null;
  visible: boolean;
  weeklyMealLimits: WeeklyMealLimit[];
}

const initialState: PantrioOrderModal = {
  busy: false,
  cateringHybridMealWarningModal: { isVisible: false, meal: null },
  filters: { allergenTagIds: [], dietaryRestrictionTagIds: [] },
  guestRemainingBudget: null,
  inProgressOrder: [],
  isApplyingDietaryProfileWarningModalVisible: false,
  isDietaryProfileApplied: false,
  isEventTracked: false,
  isGuestView: false,
  isMenuItemSoldOutModalVisible: false,
  isModalInRatingState: false,
  meal: null,
  mealFeedbackForm: null,
  mealFeedbackReasons: null,
  mealId: null,
  order: null,
  orderTotalBreakdown: {},
  subsidyAmountRemaining: null,
  subsidyRule: null,
  visible: false,
  weeklyMealLimits: [],
};

const orderModalSlice = createSlice({
  name: 'dashboard/pantrio/calendar/orderModal',
  initialState,
  reducers: {
    /** Changes the given fields and keeps the others. */
    changeOrderModal: (state, { payload }: PayloadAction<Partial<PantrioOrderModal>>) => ({
      ...state,
      ...payload,
    }),
    resetOrderModal: () => initialState,
  },
});

export const { changeOrderModal, resetOrderModal } = orderModalSlice.actions;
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

export const orderSavedNotificationReducer = createReducer<OrderSavedNotification>(
  { error: false, meal: null, success: false },
  (builder) => builder.addCase(setOrderSavedNotification, (_notice, { payload }) => payload),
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
