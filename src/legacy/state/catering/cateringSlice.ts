import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { isRefusal } from '@/core/http/http';
import {
  generate_initial_meal_feedback_form,
  type MealFeedbackForm,
  type MealFeedbackReason,
  renewMealFeedbackForm,
  type SavedMealFeedback,
} from '../feedback/mealFeedbackForm';
import type { LegacyState } from '../store';
import type { CateringMeal, CateringMealDetail } from './cateringRecords';

/** Why there is no open meal: it was refused, it was cancelled while it was open, or the backend is busy or down. */
export type MealFailure = 'error' | 'gone' | 'unavailable';

export interface CateringCalendarState {
  /** Dates as "YYYY-MM-DD". Null until the calendar has chosen an interval. */
  selected_interval: { start: string; end: string } | { start: null; end: null };
  /** Null while a load runs, and after it has failed. A load in the background keeps the old meals. */
  meals: { location: number; data: CateringMeal[] } | null;
  /** The list's newest request while it runs. The answers of all others are dropped. */
  meals_request: { id: string; location: number } | null;
  /** Whether the last load of the list has failed. */
  hasFailed: boolean;
  should_scroll_to_meal: boolean;
  /** The meal that is open, or being opened. */
  meal_id: number | null;
  meal_detail: CateringMealDetail | 'loading' | MealFailure | null;
  /** The newest request for that meal. */
  detail_request_id: string | null;
  meal_feedback_form: MealFeedbackForm | null;
  meal_feedback_reasons: MealFeedbackReason[] | null;
  haveReasonsFailed: boolean;
}

const noOpenMeal = { meal_id: null, meal_detail: null, detail_request_id: null, meal_feedback_form: null };

const initialState: CateringCalendarState = {
  selected_interval: { start: null, end: null },
  meals: null,
  meals_request: null,
  hasFailed: false,
  should_scroll_to_meal: true,
  ...noOpenMeal,
  meal_feedback_reasons: null,
  haveReasonsFailed: false,
};

type Answer<Fields = unknown> = PayloadAction<{ requestId: string } & Fields>;

const slice = createSlice({
  name: 'dashboard/catering/calendar',
  initialState,
  reducers: {
    intervalSelected(state, { payload }: PayloadAction<{ start: string; end: string }>) {
      state.selected_interval = payload;
    },
    set_should_scroll_to_meal(state, { payload }: PayloadAction<boolean>) {
      state.should_scroll_to_meal = payload;
    },
    mealsRequested: (
      state,
      {
        payload: { isInBackground, ...request },
      }: PayloadAction<{ id: string; isInBackground: boolean; location: number }>,
    ) => ({
      ...state,
      meals: isInBackground ? state.meals : null,
      meals_request: request,
      hasFailed: isInBackground && state.hasFailed,
    }),
    mealsLoaded(state, { payload }: Answer<{ data: CateringMeal[] }>) {
      if (state.meals_request?.id !== payload.requestId) return;
      state.meals = { location: state.meals_request.location, data: payload.data };
      state.hasFailed = false;
      state.meals_request = null;
    },
    mealsFailed(state, { payload }: Answer) {
      if (state.meals_request?.id !== payload.requestId) return;
      state.hasFailed = true;
      state.meals_request = null;
    },

    mealOpened: (state, { payload: id }: PayloadAction<number>): CateringCalendarState =>
      Number.isInteger(id)
        ? { ...state, ...noOpenMeal, meal_id: id, meal_detail: 'loading' }
        : { ...state, ...noOpenMeal, meal_detail: 'error' },
    mealClosed(state) {
      Object.assign(state, noOpenMeal);
    },
    detailRequested(state, { payload }: Answer) {
      state.detail_request_id = payload.requestId;
    },
    detailLoaded(
      state,
      { payload }: Answer<{ detail: CateringMealDetail; ownFeedback?: SavedMealFeedback }>,
    ) {
      if (state.detail_request_id !== payload.requestId) return;
      state.meal_detail = payload.detail;
      state.meal_feedback_form = state.meal_feedback_form
        ? renewMealFeedbackForm(state.meal_feedback_form, payload.ownFeedback)
        : generate_initial_meal_feedback_form(payload.ownFeedback);
    },
    /** An open meal stays if it can't be loaded again, unless it no longer exists in the backend. */
    detailFailed(state, { payload: { requestId, status } }: Answer<{ status: number }>) {
      if (state.detail_request_id !== requestId) return;
      const held = state.meal_detail;
      if (held === 'loading' || held === 'unavailable')
        state.meal_detail = isRefusal(status) ? 'error' : 'unavailable';
      else if (held !== 'error' && status === 404) state.meal_detail = 'gone';
    },

    feedbackFormChanged(state, { payload }: PayloadAction<Partial<MealFeedbackForm>>) {
      if (state.meal_feedback_form) Object.assign(state.meal_feedback_form, payload);
    },
    reasonsRequested(state) {
      state.haveReasonsFailed = false;
    },
    reasonsLoaded(state, { payload }: PayloadAction<MealFeedbackReason[]>) {
      state.meal_feedback_reasons = payload;
      state.haveReasonsFailed = false;
    },
    reasonsFailed(state) {
      state.haveReasonsFailed = state.meal_feedback_reasons === null;
    },
  },
});

export const cateringCalendarReducer = slice.reducer;
export const {
  intervalSelected,
  set_should_scroll_to_meal,
  mealsRequested,
  mealsLoaded,
  mealsFailed,
  mealOpened,
  mealClosed,
  detailRequested,
  detailLoaded,
  detailFailed,
  feedbackFormChanged,
  reasonsRequested,
  reasonsLoaded,
  reasonsFailed,
} = slice.actions;

export const selectCateringCalendar = (state: LegacyState): CateringCalendarState =>
  state.dashboard.catering.calendar;
