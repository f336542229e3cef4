import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { snakeToCamel } from '../../core/keyCase';
import { USER_MEAL_SERVICE_ORDER_LIMIT_EXCEEDED_CODE } from '../state/menuConstants';
import type { V3State } from '../state/v3State';

/** What the server says about a refused order. An order conflict names the company, a passed limit the rest. */
export interface OrderConflictMeta {
  company?: string;
  limit?: number;
  limitType?: 'entree' | 'non_entree';
  mealType?: string;
  /** The orders that count against the limit. Without any the new order alone passes it. */
  meals?: { vendor: string }[];
}

export interface WarningModalsState {
  ptWarningModal: {
    isPTHybridWarningModalVisible: boolean;
    mealType: string;
    /** Places the order once the user has confirmed. */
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
  /** As the server sent it. */
  meta?: unknown;
}

const warningModalsSlice = createSlice({
  name: 'warningModals',
  initialState,
  reducers: {
    // The type of this action names another modal than it opens; recorded sessions know it by that name.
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
