import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Product } from '../app/user';
import type { LegacyState } from '../store';

export interface UnratedMeal {
  id: number;
  /** False for a catering meal. */
  pantrio: boolean;
}

export interface ReminderItem {
  id: number;
  /** The id that ratings use. Two portions of a catering dish share it. */
  ratingKey: number;
  name: string;
  image?: string | null;
  tags?: number[] | null;
  /** The user's rating at an earlier meal. */
  priorFeedback?: { isPositive?: boolean | null } | null;
  itemOrdered: boolean;
}

/** A meal in the rating reminder, for both products. Its ratings are in the same state as all others. */
export interface ReminderMealDetail {
  id: number;
  product: Product;
  mealName: string;
  mealType: string;
  /** An instant as ISO 8601 text. */
  time: string;
  timezone: string;
  vendorName: string;
  /** Entrees, then sides, then the rest. */
  items: ReminderItem[];
}

interface ReminderModalState {
  activeMealIndex: number;
  mealIds: UnratedMeal[];
  /** A meal without an entry is loading. */
  mealDetailByMealId: Partial<Record<number, ReminderMealDetail | 'failed'>>;
  isProfileModalVisible: boolean;
  isRateRecentMealsVisible: boolean;
}

const initialState: ReminderModalState = {
  activeMealIndex: 0,
  mealIds: [],
  mealDetailByMealId: {},
  isProfileModalVisible: false,
  isRateRecentMealsVisible: false,
};

const slice = createSlice({
  name: 'dashboard/APP/reminderModal',
  initialState,
  reducers: {
    showProfileModal(state) {
      state.isProfileModalVisible = true;
    },
    hideProfileModal(state) {
      state.isProfileModalVisible = false;
    },
    showRatingModal(state, { payload }: PayloadAction<UnratedMeal[]>) {
      state.isRateRecentMealsVisible = true;
      state.mealIds = payload;
    },
    hideRatingModal(state) {
      state.isRateRecentMealsVisible = false;
    },
    mealDetailArrived(
      state,
      { payload }: PayloadAction<{ mealId: number; detail: ReminderMealDetail | 'failed' }>,
    ) {
      state.mealDetailByMealId[payload.mealId] = payload.detail;
    },
    setNextMeal(state) {
      state.activeMealIndex += 1;
    },
    setPreviousMeal(state) {
      state.activeMealIndex -= 1;
    },
  },
});

export const reminderModalReducer = slice.reducer;
export const {
  hideProfileModal,
  hideRatingModal,
  mealDetailArrived,
  setNextMeal,
  setPreviousMeal,
  showProfileModal,
  showRatingModal,
} = slice.actions;

export const selectReminderModal = (state: LegacyState): ReminderModalState =>
  state.dashboard.APP.reminderModal;
