import { build_url, get, patch, post, readAnswer, type RequestOptions } from '@/core/http/http';
import { lostAnswer } from '@/core/http/lostAnswers';
import { camel_to_snake, snakeToCamel } from '@/core/values/keyCase';
import type { MealFeedbackForm, MealFeedbackReason, SavedMealFeedback } from './mealFeedbackForm';

const FEEDBACK = '/api/v4/meal_experience_feedback';

export async function get_meal_feedback_reasons({
  user,
}: {
  user: RequestOptions;
}): Promise<MealFeedbackReason[]> {
  const response = await get(build_url('/api/v4/meal_experience_reasons'), user);
  const reasons = await readAnswer<MealFeedbackReason[]>(
    response,
    'get_meal_experience_reasons_tags GET request',
  );
  return reasons.map(({ id, name }) => ({ id, name }));
}

async function readSavedFeedback(response: Response, context: string): Promise<SavedMealFeedback> {
  const saved = snakeToCamel<SavedMealFeedback | null>(await readAnswer(response, context));
  if (!saved?.id) throw lostAnswer();
  return saved;
}

interface FeedbackRequest {
  form: MealFeedbackForm;
  user: RequestOptions;
}

export async function post_meal_feedback({
  form: { isPositive, comment, reasons },
  mealId,
  authorId,
  user,
}: FeedbackRequest & { mealId: number; authorId: number | undefined }): Promise<SavedMealFeedback> {
  const body = { user: authorId, meal: mealId, is_positive: isPositive, comment, reasons };
  return readSavedFeedback(await post(build_url(FEEDBACK), body, user), 'post_meal_feedback POST request');
}

export async function patch_meal_feedback({ form, user }: FeedbackRequest): Promise<SavedMealFeedback> {
  const response = await patch(build_url(`${FEEDBACK}/${form.id}`), camel_to_snake(form), user);
  return readSavedFeedback(response, 'patch_meal_feedback PATCH request');
}
