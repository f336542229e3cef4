import { nanoid } from '@reduxjs/toolkit';

import { catchUp } from '@/core/http/catchUp';
import { statusOf } from '@/core/http/http';
import { snakeToCamel } from '@/core/values/keyCase';
import { add_app_error } from '../app/appErrors';
import { selectLocation } from '../app/header';
import { get_meal_feedback_reasons } from '../feedback/mealFeedbackApi';
import { findOwnFeedback, type SavedMealFeedback } from '../feedback/mealFeedbackForm';
import { set_current_session_ratings } from '../ratings/ratingsOperations';
import type { LegacyThunk } from '../store';
import { get_meal_detail, get_meals } from './cateringApi';
import {
  detailFailed,
  detailLoaded,
  detailRequested,
  intervalSelected,
  mealClosed,
  mealOpened,
  mealsFailed,
  mealsLoaded,
  mealsRequested,
  reasonsFailed,
  reasonsLoaded,
  reasonsRequested,
  selectCateringCalendar,
  set_should_scroll_to_meal,
} from './cateringSlice';

/** Loads the chosen office's meals for the selected interval. Does nothing before both are known. */
export const load_meals =
  (): LegacyThunk =>
  async (dispatch, getState, isInBackground = false) => {
    const { start, end } = selectCateringCalendar(getState()).selected_interval;
    const location = selectLocation(getState(), 'catering')?.id;
    if (start === null || location === undefined) return;

    const requestId = nanoid();
    dispatch(mealsRequested({ id: requestId, isInBackground, location }));
    try {
      const data = await get_meals({
        start,
        end,
        companyAddressId: location,
        user: getState().dashboard.APP.user,
      });
      dispatch(mealsLoaded({ requestId, data }));
    } catch (error) {
      void dispatch(add_app_error(error as Error));
      dispatch(mealsFailed({ requestId }));
    }
  };

export const setCateringInterval =
  ({ start, end }: { start: string; end: string }): LegacyThunk =>
  async (dispatch, getState) => {
    const selected = selectCateringCalendar(getState()).selected_interval;
    if (selected.start === start && selected.end === end) return;
    dispatch(intervalSelected({ start, end }));
    await dispatch(load_meals());
  };

/** Loads the meal if it is still open. */
export const load_meal_detail =
  ({ id }: { id: number }): LegacyThunk =>
  async (dispatch, getState, isInBackground) => {
    if (selectCateringCalendar(getState()).meal_id !== id) return;
    const { user } = getState().dashboard.APP;
    const requestId = nanoid();
    dispatch(detailRequested({ requestId }));
    try {
      const detail = await get_meal_detail({ meal: { id }, user });
      const ownEntry = findOwnFeedback(detail.team_feedback, user.product_context_data.catering?.id);
      const ownFeedback = snakeToCamel<SavedMealFeedback | undefined>(ownEntry);
      dispatch(detailLoaded({ requestId, detail, ownFeedback }));
    } catch (error) {
      void dispatch(add_app_error(error as Error));
      const status = statusOf(error);
      dispatch(detailFailed({ requestId, status }));
      // The calendar may still offer it. In the background all screens are catching up already.
      if (status === 404 && !isInBackground) catchUp('a meal is no longer there');
    }
  };

/** The reasons are the same for every meal, so they are loaded once. */
export const load_meal_feedback_reasons = (): LegacyThunk => async (dispatch, getState, isInBackground) => {
  if (selectCateringCalendar(getState()).meal_feedback_reasons) return;
  if (!isInBackground) dispatch(reasonsRequested());
  try {
    dispatch(reasonsLoaded(await get_meal_feedback_reasons({ user: getState().dashboard.APP.user })));
  } catch (error) {
    void dispatch(add_app_error(error as Error));
    dispatch(reasonsFailed());
  }
};

export const set_up_meal_detail_modal =
  ({ id }: { id: number }): LegacyThunk =>
  async (dispatch) => {
    dispatch(mealOpened(id));
    await Promise.all([dispatch(load_meal_detail({ id })), dispatch(load_meal_feedback_reasons())]);
  };

interface PageRequest {
  /** The meal's id. It is a string if it comes from a link. */
  query: { meal?: number | string };
}

/** Loads the list if it isn't the chosen office's. Opens the meal in `query`, or closes the open one. */
export const setupCateringCalendar =
  ({ query }: PageRequest): LegacyThunk =>
  async (dispatch, getState) => {
    const id = Number(query.meal);
    // Before waiting for the list, because the user may open another meal meanwhile.
    dispatch(query.meal === undefined ? mealClosed() : mealOpened(id));

    const { meals, meals_request } = selectCateringCalendar(getState());
    if ((meals ?? meals_request)?.location !== selectLocation(getState(), 'catering')?.id) {
      dispatch(set_should_scroll_to_meal(true));
      await dispatch(load_meals());
    }

    if (selectCateringCalendar(getState()).meal_id !== id) return;
    await Promise.all([
      dispatch(set_up_meal_detail_modal({ id })),
      dispatch(set_current_session_ratings({ product: 'catering', meal_id: id })),
    ]);
  };

/** @public */
export const setupMealDetailsModal = (id: number) => set_up_meal_detail_modal({ id });
