import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import {
  MEAL_SERVICE_RATING_FOOD_QUALITY_TAG_OPTIONS,
  MEAL_SERVICE_RATING_NEGATIVE_TAG_OPTIONS,
  MENU_ITEM_RATING_NEGATIVE_TAG_VALUES,
  RATINGS,
} from '@/dashboard/data/feedback/ratingsConstants';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { ProductType } from '@/dashboard/state/records';

/** Faces, their reasons, and which menus of a meal service still wait for a rating. */

export type Face = (typeof RATINGS)[keyof typeof RATINGS];

export interface ReasonChip {
  label: string;
  value: number;
  selected?: boolean;
}

type Experience = Pick<MealFeedback, 'comment' | 'id' | 'isPositive' | 'reasons'>;
type Marks = Partial<Record<number, boolean>>;

const FACE_VALUES = { [RATINGS.HAPPY]: true, [RATINGS.NEUTRAL]: null, [RATINGS.SAD]: false };

export const getMealExperienceRatingValue = (face: Face | null): boolean | null | undefined =>
  face ? FACE_VALUES[face] : undefined;

/** An unrated menu has the same `isPositive` as a neutral one: only the id tells them apart. */
export function getMealExperienceRatingState(record?: Experience, allowUnsaved = false): Face | null {
  if (!record?.id && !allowUnsaved) return null;
  return Object.values(RATINGS).find((face) => FACE_VALUES[face] === record?.isPositive) ?? null;
}

export const getMealExperienceCommentState = (record?: Experience, allowUnsaved = false): string =>
  record?.id || allowUnsaved ? (record?.comment ?? '') : '';

export function getMealExperienceNegativeTags(
  record?: Experience,
  withSelection = false,
): readonly ReasonChip[] {
  const chips: readonly ReasonChip[] = record?.isPositive
    ? MEAL_SERVICE_RATING_FOOD_QUALITY_TAG_OPTIONS
    : MEAL_SERVICE_RATING_NEGATIVE_TAG_OPTIONS;
  if (!record || !withSelection) return chips;
  return chips.map((chip) => ({ ...chip, selected: record.reasons?.includes(chip.value) ?? false }));
}

export const getSelectedTagsValue = (chips: readonly ReasonChip[]): number[] =>
  chips.filter(({ selected }) => selected).map(({ value }) => value);

/** Keeps only the reasons that this face offers. */
export const keepOfferedReasons = (rating: Pick<Experience, 'isPositive' | 'reasons'>): number[] =>
  getSelectedTagsValue(getMealExperienceNegativeTags(rating, true));

export const getOrderedItems = ({ items }: MealFeedback) =>
  items.filter(({ orderCount = 0 }) => orderCount > 0);

/** A Refectra menu is served to everybody, so it counts as ordered. */
export const cpItemHasOrders = (record: MealFeedback): boolean =>
  !record.isPantrio || getOrderedItems(record).length > 0;

export const hasFoodQualityIssue = ({ items }: MealFeedback): boolean =>
  items.some(
    ({ id, isPositive, reasons }) =>
      id && isPositive === false && reasons?.includes(MENU_ITEM_RATING_NEGATIVE_TAG_VALUES.foodQualityIssue),
  );

export const getRatedMealIdsFromMaps = (
  records: readonly MealFeedback[],
  ratedMealExperienceMealIds: Marks,
  ratedItemIds: Marks,
): number[] =>
  records
    .filter(
      ({ items, meal }) =>
        ratedMealExperienceMealIds[meal] || items.some((item) => ratedItemIds[item.menuItem]),
    )
    .map(({ meal }) => meal);

interface ExceptedItem {
  id: number;
  mealId: number;
}

function isStillToRate(record: MealFeedback, isPT: boolean, except?: ExceptedItem): boolean {
  if (!isPT) return !record.uneatenMealId && !record.id;
  const lacksThumb = record.items.some(
    ({ id, itemOrdered, menuItem, scheduledMeal }) =>
      itemOrdered && !id && !(menuItem === except?.id && scheduledMeal === except.mealId),
  );
  return record.hasAnyOrders && (!record.id || lacksThumb);
}

interface UnratedQuery {
  mealRatings: { data: readonly MealFeedback[] };
  mealService?: { mealIds: readonly number[] };
  productType: ProductType | null;
  ratedMealExperienceMealIds: Marks;
}

export function getUnRatedMealIdsForHelpUsCurateModal({
  mealRatings,
  mealService,
  productType,
  ratedMealExperienceMealIds,
}: UnratedQuery): number[] {
  const isPT = productType === PRODUCT_TYPES.PANTRIO;
  return (mealService?.mealIds ?? []).filter(
    (id) =>
      !ratedMealExperienceMealIds[id] &&
      mealRatings.data.some((record) => record.meal === id && isStillToRate(record, isPT)),
  );
}

interface OpeningQuery {
  /** The dish that is being rated right now. */
  exceptItem?: ExceptedItem;
  isPT: boolean;
  mealIds: readonly number[];
  mealRatings?: { data: readonly MealFeedback[] };
}

export const shouldOpenQuickRateModal = ({ exceptItem, isPT, mealIds, mealRatings }: OpeningQuery): boolean =>
  (mealRatings?.data ?? []).some(
    (record) =>
      mealIds.includes(record.meal) && record.isPantrio === isPT && isStillToRate(record, isPT, exceptItem),
  );

/** A face that isn't happy needs a reason or a comment, and so does a happy one beside a dish of poor quality. */
export function isRequiredToShowMealExperienceModal(record?: MealFeedback): boolean {
  if (!record?.id || (!record.isPantrio && record.uneatenMealId)) return false;
  if (record.reasons?.length || record.comment?.trim()) return false;
  return !record.isPositive || hasFoodQualityIssue(record);
}

interface ReasonsQuery {
  activeMealService: readonly MealFeedback[];
  isPT: boolean;
  mealId: number | null;
}

/** Pantrio menus are rated side by side, Refectra menus one at a time. */
export function shouldShowMealExpModal({ activeMealService, isPT, mealId }: ReasonsQuery) {
  const mealExpMissingMealIds = activeMealService
    .filter(({ hasAnyOrders, meal }) => (isPT ? hasAnyOrders : meal === mealId))
    .filter(isRequiredToShowMealExperienceModal)
    .map(({ meal }) => meal);
  return { hasMissingMealExp: mealExpMissingMealIds.length > 0, mealExpMissingMealIds };
}
