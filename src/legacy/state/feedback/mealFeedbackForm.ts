/** The user's feedback about a whole meal. Both products use this form. */

export interface MealFeedbackReason {
  id: number;
  name: string;
}

/** Feedback as the backend stores it. */
export interface SavedMealFeedback {
  id: number;
  /** The `id` of the author's product record. */
  user?: number;
  isPositive: boolean | null;
  comment?: string | null;
  reasons?: number[] | null;
}

export interface MealFeedbackValues {
  /** Null until the first save. */
  id: number | null;
  /** True for the happy face, false for the sad one, null for neither. */
  isPositive: boolean | null;
  comment: string;
  /** The reasons' ids, in the order in which the user chose them. */
  reasons: number[];
}

export interface MealFeedbackForm extends MealFeedbackValues {
  busy: boolean;
  /** True for a few seconds after a save. */
  isSuccess: boolean;
  expanded: boolean;
  /** The values that were last loaded or saved. "Cancel" restores them. */
  initialMealFeedbackForm: MealFeedbackValues;
}

const REASON_THAT_NEEDS_A_COMMENT = 'Other (comment required)';

/**
 * A closed form with the saved feedback, or an empty one. It also keeps the feedback's other fields for the next save.
 */
export function generate_initial_meal_feedback_form(saved?: SavedMealFeedback): MealFeedbackForm {
  const values = {
    id: null,
    isPositive: null,
    ...saved,
    comment: saved?.comment ?? '',
    reasons: saved?.reasons ?? [],
  };
  return { ...values, busy: false, isSuccess: false, expanded: false, initialMealFeedbackForm: values };
}

export const findOwnFeedback = <Entry extends { user?: number }>(
  teamFeedback: readonly Entry[] | null | undefined,
  authorId: number | undefined,
): Entry | undefined =>
  Array.isArray(teamFeedback) ? teamFeedback.find(({ user }: Entry) => user === authorId) : undefined;

/** Updates the form after its meal was loaded again. What the user is typing or sending stays. */
export function renewMealFeedbackForm(form: MealFeedbackForm, saved?: SavedMealFeedback): MealFeedbackForm {
  const loaded = generate_initial_meal_feedback_form(saved);
  return form.expanded || form.busy
    ? { ...form, id: loaded.id, initialMealFeedbackForm: loaded.initialMealFeedbackForm }
    : { ...loaded, isSuccess: form.isSuccess };
}

/** The form after "Cancel". During a save it stays as it is, because the user must see whether that fails. */
export const cancelMealFeedbackForm = (form: MealFeedbackForm): MealFeedbackForm =>
  form.busy ? form : { ...form, ...form.initialMealFeedbackForm, expanded: false };

export const doesFormRequireComment = (
  form: Pick<MealFeedbackForm, 'isPositive' | 'reasons'>,
  reasonList?: readonly MealFeedbackReason[] | null,
): boolean =>
  form.isPositive !== true &&
  (reasonList ?? []).some(
    ({ id, name }) => name === REASON_THAT_NEEDS_A_COMMENT && form.reasons.includes(id),
  );

export const isFormDisabled = (
  form: MealFeedbackForm,
  isCommentRequired: boolean,
  isReasonRequired: boolean,
): boolean =>
  form.busy || (isReasonRequired && form.reasons.length === 0) || (isCommentRequired && !form.comment);
