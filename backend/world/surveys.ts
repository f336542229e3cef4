/** The amounts that a save can change, by their names in the API: ounces, then cents. */
export const surveyAmounts = [
  'entree_oz',
  'starch_oz',
  'vegetable_oz',
  'salad_oz',
  'willingness_to_pay_normal',
  'willingness_to_pay_special',
] as const;

export interface Survey extends Record<(typeof surveyAmounts)[number], number | null> {
  id: number;
  client: string;
  status: string;
  saved_data: unknown;
}

/** A swipe or a tapped recommendation. Unlike a thumb it belongs to no meal. */
export interface SurveyRating {
  dishId: number;
  isPositive: boolean;
  weight: number;
  ratedAt: string;
}

export function blankSurvey(id: number): Survey {
  return {
    id,
    client: 'mobile_app',
    status: 'pending',
    saved_data: {},
    entree_oz: null,
    starch_oz: null,
    vegetable_oz: null,
    salad_oz: null,
    willingness_to_pay_normal: null,
    willingness_to_pay_special: null,
  };
}

/** A survey that the person completed some time ago. The amounts depend on the person's number. */
export function completedSurvey(number: number, wasAskedBudget: boolean): Survey {
  return {
    ...blankSurvey(6000 + number),
    status: 'complete',
    saved_data: { meta: { currentStep: 8, doneSteps: [1, 2, 3, 4, 5, 6, 7, 8], nextStep: 9 } },
    entree_oz: 3 * (2 + ((number + 1) % 3)),
    starch_oz: 3 * (1 + (number % 2)),
    vegetable_oz: 3 * (number % 3),
    salad_oz: 2 * (number % 2),
    ...(wasAskedBudget && { willingness_to_pay_normal: 1550, willingness_to_pay_special: 2400 }),
  };
}
