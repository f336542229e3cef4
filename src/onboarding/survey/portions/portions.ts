/** The user counts servings and sets dollars; the survey holds ounces and cents. */

import { to_cents, to_dollars_number } from '@/core/values/money';
import type { UserSurvey } from '@/dashboard/data/survey/surveyRecords';

export const portionOzConstants = {
  entreeOz: { defaultValue: 3, ozPerItem: 3, maxValue: 5, minValue: 1 },
  starchOz: { defaultValue: 0, ozPerItem: 3, maxValue: 4, minValue: 0 },
  vegetableOz: { defaultValue: 0, ozPerItem: 3, maxValue: 4, minValue: 0 },
  saladOz: { defaultValue: 0, ozPerItem: 2, maxValue: 4, minValue: 0 },
};

export type FoodKind = keyof typeof portionOzConstants;
export type Servings = Record<FoodKind, number>;

/** In dollars. */
export interface Budget {
  normal: number;
  special: number;
}

export function getServings(survey: UserSurvey | undefined): Servings {
  const count = (kind: FoodKind) => {
    const { defaultValue, minValue, ozPerItem } = portionOzConstants[kind];
    const ounces = survey?.[kind];
    return ounces ? Math.max(minValue, Math.floor(ounces / ozPerItem)) : defaultValue;
  };
  return {
    entreeOz: count('entreeOz'),
    starchOz: count('starchOz'),
    vegetableOz: count('vegetableOz'),
    saladOz: count('saladOz'),
  };
}

/** If a stored count is above the limit, the user can only lower it. */
export function canAdjust(kind: FoodKind, count: number, change: 1 | -1): boolean {
  const { maxValue, minValue } = portionOzConstants[kind];
  return change > 0 ? count < maxValue : count > minValue;
}

export function toOunceFields(servings: Servings) {
  const ounces = (kind: FoodKind) => servings[kind] * portionOzConstants[kind].ozPerItem;
  return {
    entree_oz: ounces('entreeOz'),
    starch_oz: ounces('starchOz'),
    vegetable_oz: ounces('vegetableOz'),
    salad_oz: ounces('saladOz'),
  };
}

export const getBudget = (survey: UserSurvey | undefined): Budget => ({
  normal: to_dollars_number(survey?.willingnessToPayNormal ?? 0),
  special: to_dollars_number(survey?.willingnessToPaySpecial ?? 0),
});

export const toBudgetFields = ({ normal, special }: Budget) => ({
  willingness_to_pay_normal: to_cents(normal),
  willingness_to_pay_special: to_cents(special),
});
