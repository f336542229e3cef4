import type { UnknownAction } from '@reduxjs/toolkit';

import type { RequestOptions } from '@/core/http/http';
import { createOnce } from '@/core/http/lostAnswers';
import type { LegacyState, LegacyThunk } from '../store';
import { patch_meal_feedback, post_meal_feedback } from './mealFeedbackApi';
import {
  findOwnFeedback,
  generate_initial_meal_feedback_form,
  type MealFeedbackForm,
  renewMealFeedbackForm,
  type SavedMealFeedback,
} from './mealFeedbackForm';

const SUCCESS_MARK_DURATION = 4000;

/** How to reach the feedback form in one product's state. */
export interface MealFeedbackHome {
  product: 'catering' | 'pantrio';
  selectMealId: (state: LegacyState) => number | null;
  selectForm: (state: LegacyState) => MealFeedbackForm | null;
  setForm: (form: MealFeedbackForm) => UnknownAction;
  getTeamFeedback: (mealId: number, user: RequestOptions) => Promise<SavedMealFeedback[] | null | undefined>;
  /** Loads the meal again, for the team's feedback. Must not reject. */
  reloadMeal: (mealId: number) => LegacyThunk<Promise<unknown>>;
}

/**
 * Saves the open meal's form. Rejects if that fails. If the user opens another meal meanwhile, that meal's form doesn't
 * change.
 */
export const saveMealFeedbackForm =
  ({
    product,
    selectMealId,
    selectForm,
    setForm,
    getTeamFeedback,
    reloadMeal,
  }: MealFeedbackHome): LegacyThunk =>
  async (dispatch, getState) => {
    const mealId = selectMealId(getState());
    const typed = selectForm(getState());
    if (mealId === null || !typed || typed.busy) return;

    const changeForm = (change: (form: MealFeedbackForm) => MealFeedbackForm) => {
      const form = selectForm(getState());
      if (form && selectMealId(getState()) === mealId) dispatch(setForm(change(form)));
    };
    const { user } = getState().dashboard.APP;
    // The happy face hides the reasons, so don't send them.
    const form = typed.isPositive ? { ...typed, reasons: [] } : typed;
    const authorId = user.product_context_data[product]?.id;
    const change = ({ id }: Pick<MealFeedbackForm, 'id'>) =>
      patch_meal_feedback({ form: { ...form, id }, user });

    changeForm((current) => ({ ...current, busy: true }));
    try {
      const saved = await (form.id === null
        ? createOnce({
            key: `feedback on meal ${mealId}`,
            create: () => post_meal_feedback({ form, mealId, authorId, user }),
            find: async () => findOwnFeedback(await getTeamFeedback(mealId, user), authorId),
            change,
          })
        : change(form));
      // If the form isn't busy any more, it is a new one: the user has left the meal and come back.
      changeForm((current) => ({
        ...(current.busy
          ? generate_initial_meal_feedback_form(saved)
          : renewMealFeedbackForm(current, saved)),
        isSuccess: true,
      }));
    } catch (error) {
      changeForm((current) => ({ ...current, busy: false }));
      throw error;
    }
    setTimeout(() => changeForm((current) => ({ ...current, isSuccess: false })), SUCCESS_MARK_DURATION);
    if (selectMealId(getState()) === mealId) void dispatch(reloadMeal(mealId));
  };
