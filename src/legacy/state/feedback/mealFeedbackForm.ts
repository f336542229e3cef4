/** What the user says about a meal as a whole. Both products keep this form and follow these rules. */

export interface MealFeedbackReason {
  id: number;
  name: string;
}

/** Feedback as the server holds it. */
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
  /** The happy face, the sad face, or none. */
  isPositive: boolean | null;
  comment: string;
  /** In the order in which they were chosen. */
  reasons: number[];
}

export interface MealFeedbackForm extends MealFeedbackValues {
  busy: boolean;
  /** True for a few seconds after a save. */
  isSuccess: boolean;
  expanded: boolean;
  /** What "Cancel" returns to: the values as last loaded or saved. */
  initialMealFeedbackForm: MealFeedbackValues;
}

const REASON_THAT_NEEDS_A_COMMENT = 'Other (comment required)';

/** A closed form, blank unless there is saved feedback. That feedback's other fields go back with the next save. */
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

/** The form once its meal was loaded again. What is being typed or sent stays. */
export function renewMealFeedbackForm(form: MealFeedbackForm, saved?: SavedMealFeedback): MealFeedbackForm {
  const loaded = generate_initial_meal_feedback_form(saved);
  return form.expanded || form.busy
    ? { ...form, id: loaded.id, initialMealFeedbackForm: loaded.initialMealFeedbackForm }
    : { ...loaded, isSuccess: form.isSuccess };
}

/** The form after "Cancel". A save that is on its way can't be taken back, and its failure must be seen. */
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
