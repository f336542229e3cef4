import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { getOrderedItems } from './mealExperienceRules';
import {
  changeMealExperience,
  type ExperienceOwner,
  type MealExperienceChange,
  quickRateExperiences,
  saveMealExperience,
} from './mealExperienceSaving';

interface SaverOptions {
  /** Every change is sent at once, and the drawer then shows this menu alone. */
  changeToCpView?: boolean;
  mealFeedback: MealFeedback;
}

/** Saves the face, reasons and comment of one menu through the slice that holds it. */
export function useMealExperienceCommonState({
  changeToCpView,
  mealFeedback,
  owner,
}: SaverOptions & { owner: ExperienceOwner }) {
  const dispatch = useV3Dispatch();
  const orderedItems = getOrderedItems(mealFeedback);
  const isRefectra = !mealFeedback.isPantrio;
  return {
    handleMealExperienceChange: (change: MealExperienceChange) =>
      void dispatch(changeMealExperience(owner, mealFeedback, change, changeToCpView)),
    mealExperienceChangeApiCalls: (change: MealExperienceChange) =>
      dispatch(saveMealExperience(owner, mealFeedback, change)),
    orderedItems,
    showMealExperience: isRefectra || orderedItems.length > 0,
    showMealExperienceWarning: !mealFeedback.id && (isRefectra || orderedItems.some(({ id }) => id)),
  };
}

export const useMealExperienceState = (options: SaverOptions) =>
  useMealExperienceCommonState({ ...options, owner: quickRateExperiences });
