import type { UnknownAction } from '@reduxjs/toolkit';

import { add_app_error } from '../app/appErrors';
import type { LegacyState, LegacyThunk } from '../store';
import { patch_meal_feedback, post_meal_feedback } from './mealFeedbackApi';
import {
  generate_initial_meal_feedback_form,
  type MealFeedbackForm,
  renewMealFeedbackForm,
} from './mealFeedbackForm';

const SUCCESS_MARK_DURATION = 4000;

/** Where a product keeps the feedback form of its open meal. */
export interface MealFeedbackHome {
  product: 'catering' | 'pantrio';
  selectMealId: (state: LegacyState) => number | null;
  selectForm: (state: LegacyState) => MealFeedbackForm | null;
  setForm: (form: MealFeedbackForm) => UnknownAction;
  /** Loads the meal again, for the team's feedback. Must not reject. */
  reloadMeal: (mealId: number) => LegacyThunk<Promise<unknown>>;
}

/** Saves the open meal's form and resolves whether that succeeded. The outcome changes no other meal's form. */
export const saveMealFeedbackForm =
  ({
    product,
    selectMealId,
    selectForm,
    setForm,
    reloadMeal,
  }: MealFeedbackHome): LegacyThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const mealId = selectMealId(getState());
    const typed = selectForm(getState());
    if (mealId === null || !typed || typed.busy) return false;

    const changeForm = (change: (form: MealFeedbackForm) => MealFeedbackForm) => {
      const form = selectForm(getState());
      if (form && selectMealId(getState()) === mealId) dispatch(setForm(change(form)));
    };
    const { user } = getState().dashboard.APP;
    // The reasons are hidden under the happy face, so they aren't what the user means to say.
    const form = typed.isPositive ? { ...typed, reasons: [] } : typed;

    changeForm((current) => ({ ...current, busy: true }));
    try {
      const saved = await (form.id === null
        ? post_meal_feedback({ form, mealId, authorId: user.product_context_data[product]?.id, user })
        : patch_meal_feedback({ form, user }));
      // A form that isn't busy was built anew: the user has left the meal and come back.
      changeForm((current) => ({
        ...(current.busy
          ? generate_initial_meal_feedback_form(saved)
          : renewMealFeedbackForm(current, saved)),
        isSuccess: true,
      }));
    } catch (error) {
      void dispatch(add_app_error(error as Error));
      changeForm((current) => ({ ...current, busy: false }));
      return false;
    }
    setTimeout(() => changeForm((current) => ({ ...current, isSuccess: false })), SUCCESS_MARK_DURATION);
    if (selectMealId(getState()) === mealId) void dispatch(reloadMeal(mealId));
    return true;
  };
