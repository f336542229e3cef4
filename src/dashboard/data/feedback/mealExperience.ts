import { wasAborted } from '@/core/http/abortable';
import { isFulfilled, isPending, isRejected, type OperationResult } from '../operationResults';
import type { MealExperience, MealFeedback } from './feedbackRecords';
import type { MealExperienceFeedback, MealExperiencePayload } from './ratingsApi';

/** The user's ratings ("faces") of some meals, for the quick-rate modal and the meal details page. */
export interface MealExperiences {
  data: MealFeedback[];
  /** The message of the last refused save. */
  error: string | null;
  /**
   * By meal: the running saves, oldest first, and the backend's values meanwhile. There is no entry without a running
   * save.
   */
  experienceSaves: Record<number, { requestIds: string[]; saved: Partial<MealFeedback> }>;
  /** A face, its reasons or its comment is being saved. */
  isUpdating: boolean;
  /** One of these saves is the first of its meal, which doesn't have an id yet. */
  isUpdatingMealExperienceId: boolean;
  /** The meals rated since the page or modal opened. */
  ratedMealExperienceMealIds: Record<number, true>;
}

export const noMealExperiences: MealExperiences = {
  data: [],
  error: null,
  experienceSaves: {},
  isUpdating: false,
  isUpdatingMealExperienceId: false,
  ratedMealExperienceMealIds: {},
};

export interface MealExperienceArgument extends MealExperiencePayload {
  meal: number;
  /** Absent while the meal isn't rated yet. */
  mealExperienceId?: number;
}

function updateSaveFlags(ratings: MealExperiences): void {
  const saves = Object.values(ratings.experienceSaves);
  ratings.isUpdating = saves.length > 0;
  ratings.isUpdatingMealExperienceId = saves.some(({ saved }) => !saved.id);
}

/** Sets the backend's values for a meal. The answers of saves that are still running are then ignored. */
export function setExperience(
  ratings: MealExperiences,
  mealId: number,
  experience: Partial<MealFeedback>,
): void {
  const rating = ratings.data.find(({ meal }) => meal === mealId);
  if (rating) Object.assign(rating, experience);
  delete ratings.experienceSaves[mealId];
  updateSaveFlags(ratings);
}

export const getExperience = ({
  comment,
  id,
  isPositive,
  reasons,
  uneatenMealId,
}: MealFeedback): MealExperience => ({
  comment,
  id,
  isPositive,
  reasons,
  uneatenMealId,
});

/** A face shows at once. While newer saves of the same meal are running, an answer only provides the id. */
export function onMealExperienceSave(
  ratings: MealExperiences,
  result: OperationResult<MealExperienceArgument, MealExperienceFeedback>,
): void {
  const { arg, requestId } = result.meta;
  const rating = ratings.data.find(({ meal }) => meal === arg.meal);

  if (isPending(result)) {
    // The Orders tab saves faces of meals whose ratings aren't loaded here.
    const saved = rating
      ? getExperience(rating)
      : { ...(arg.mealExperienceId && { id: arg.mealExperienceId }) };
    (ratings.experienceSaves[arg.meal] ??= { requestIds: [], saved }).requestIds.push(requestId);
    ratings.error = null;
    updateSaveFlags(ratings);
    if (!rating) return;
    // Missing fields keep their values, as in the backend.
    const { comment = rating.comment, isPositive = rating.isPositive, reasons = rating.reasons } = arg;
    Object.assign(rating, { comment, isPositive, reasons });
    return;
  }

  const save = ratings.experienceSaves[arg.meal];
  const position = save?.requestIds.indexOf(requestId) ?? -1;
  if (!save || position < 0) {
    // A rating from the quick-rate modal may lack its id. Without the id, the next tap would create a second rating.
    const isMissing = rating && !rating.id && !rating.uneatenMealId;
    if (isMissing && isFulfilled(result)) Object.assign(rating, result.payload);
    return;
  }
  if (isFulfilled(result)) {
    save.saved = result.payload;
    save.requestIds.splice(0, position + 1);
    ratings.ratedMealExperienceMealIds[arg.meal] = true;
    if (rating) rating.id = result.payload.id;
  } else {
    const isNewest = position === save.requestIds.length - 1;
    save.requestIds.splice(position, 1);
    if (isNewest && isRejected(result) && !wasAborted(result)) ratings.error = result.error.message ?? '';
  }
  if (save.requestIds.length === 0) setExperience(ratings, arg.meal, save.saved);
  else updateSaveFlags(ratings);
}
