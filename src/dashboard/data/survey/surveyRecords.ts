import type { UserTagPreference } from '../preferences/preferencesRecords';

export type TagGroup = 'allergen' | 'dietary';

export interface SurveyTag {
  id: number;
  name: string;
  isSelected: boolean;
  /** Marked or unmarked by the user since the tags were loaded. */
  wasTapped?: boolean;
}

export interface SurveyDish {
  id: number;
  name: string;
  imageHref: string;
  /** Only recommendations have it. */
  isSelected?: boolean;
}

export type SurveyStatus = 'complete' | 'pending';

export interface SurveyProgress {
  currentStep: number;
  doneSteps: number[];
  nextStep: number;
}

export interface UserSurvey {
  id: number;
  status: SurveyStatus;
  entreeOz?: number | null;
  starchOz?: number | null;
  vegetableOz?: number | null;
  saladOz?: number | null;
  /** The backend decides whether the budget is asked. */
  askWillingnessToPay?: boolean;
  /** In cents. */
  willingnessToPayNormal?: number | null;
  willingnessToPaySpecial?: number | null;
}

/** The body of a save. Fields that it lacks keep their value. The backend stores the keys of `meta` in camel case. */
export interface SurveyProgressParams {
  client: 'mobile_app';
  saved_data: { meta: SurveyProgress };
  status: SurveyStatus;
  entree_oz?: number;
  starch_oz?: number;
  vegetable_oz?: number;
  salad_oz?: number;
  willingness_to_pay_normal?: number;
  willingness_to_pay_special?: number;
}

/** One rating of a dish, as the backend takes it. */
export interface SurveyItemFeedback {
  timestamp: string;
  menu_item: number;
  scheduled_meal: null;
  is_positive: boolean;
  item_ordered: false;
  /** Filled in when the rating is posted: until then the survey's creation may still be under way. */
  user_survey: number | null;
  feedback_multiplier: number;
}

export interface LocationTaste {
  id: number;
  /** From 0 to 100. */
  scaledPct: number;
}

export interface SurveyResult {
  /** The user's taste tags, and the location's preference for the same tags. */
  preferenceComparison: { user: UserTagPreference[]; location: LocationTaste[] };
  itemLikesWithImage: SurveyDish[];
}
