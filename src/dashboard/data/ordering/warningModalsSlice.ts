import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { snakeToCamel } from '@/core/values/keyCase';
import { USER_MEAL_SERVICE_ORDER_LIMIT_EXCEEDED_CODE } from '@/dashboard/state/constants/menuConstants';
import type { V3State } from '@/dashboard/state/v3State';

/** The backend's refusal of an order. An order conflict contains the company, an exceeded limit the other fields. */
export interface OrderConflictMeta {
  company?: string;
  limit?: number;
  limitType?: 'entree' | 'non_entree';
  mealType?: string;
  /** The orders that count towards the limit. Empty when the new order alone exceeds it. */
  meals?: { vendor: string }[];
}

export interface WarningModalsState {
  ptWarningModal: {
    isPTHybridWarningModalVisible: boolean;
    mealType: string;
    /** Places the order after the user has confirmed. */
    onSuccess: (() => void) | null;
  };
  orderConflictModal: { code: string; isOrderConflictModalVisible: boolean; meta: OrderConflictMeta };
}

const initialState: WarningModalsState = {
  ptWarningModal: { isPTHybridWarningModalVisible: false, mealType: '', onSuccess: null },
  orderConflictModal: {
    code: USER_MEAL_SERVICE_ORDER_LIMIT_EXCEEDED_CODE,
    isOrderConflictModalVisible: false,
    meta: {},
  },
};

interface HybridWarning {
  isVisible?: boolean;
  mealType?: string;
  onSuccess?: () => void;
}

interface OrderConflictWarning {
  code?: string;
  isVisible?: boolean;
  /** As the backend sent it. */
  meta?: unknown;
}

const warningModalsSlice = createSlice({
  name: 'warningModals',
  initialState,
  reducers: {
    // Despite its type, this action shows the hybrid warning.
    setBillingModalVisibility: (state, { payload }: PayloadAction<HybridWarning>) => {
      const { isVisible = false, mealType = '', onSuccess = null } = payload;
      state.ptWarningModal = { isPTHybridWarningModalVisible: isVisible, mealType, onSuccess };
    },
    setOrderConflictWarningModalVisibility: (state, { payload }: PayloadAction<OrderConflictWarning>) => {
      const { code = '', isVisible = false, meta } = payload;
      const details: OrderConflictMeta = snakeToCamel(meta ?? {});
      state.orderConflictModal = { code, isOrderConflictModalVisible: isVisible, meta: details };
    },
  },
});

export const {
  setBillingModalVisibility: setPTHybridWarningModalVisibility,
  setOrderConflictWarningModalVisibility,
} = warningModalsSlice.actions;
export const warningModalsReducer = warningModalsSlice.reducer;

export const selectPTHybridWarningModal = (state: V3State) =>
  state.dashboard.shared.warningModals.ptWarningModal;
export const selectOrderConflictWarningModal = (state: V3State) =>
  state.dashboard.shared.warningModals.orderConflictModal;
