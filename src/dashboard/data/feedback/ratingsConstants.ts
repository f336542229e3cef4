/** The faces mean `isPositive` true, null and false. */
export const RATINGS = { HAPPY: 'happy', NEUTRAL: 'neutral', SAD: 'sad' } as const;

/**
 * The position in the list is independent of `value`: "Not healthy" stands last but has 6. The
 * negative tags below spread this list in, so an entry added here appears there too.
 */
export const MEAL_SERVICE_RATING_FOOD_QUALITY_TAG_OPTIONS = [
  { label: 'Not Enough Food', value: 4 },
  { label: 'Food temp', value: 5 },
  { label: 'Food prep', value: 11 },
  { label: 'Foreign object', value: 12 },
  { label: 'Taste', value: 13 },
  { label: 'Not healthy', value: 6 },
] as const;

/**
 * Six tags of its own plus the six about food quality give twelve, with the values 1 to 8 and 10
 * to 13. A new tag needs a value that neither list uses, or two choices could not be told apart.
 */
export const MEAL_SERVICE_RATING_NEGATIVE_TAG_OPTIONS = [
  { label: 'Overall menu choices', value: 10 },
  { label: 'Lacks dietary options', value: 7 },
  { label: 'Lacks variety', value: 8 },
  { label: 'Poor service', value: 3 },
  { label: 'Poor presentation', value: 1 },
  { label: 'Meal was late', value: 2 },
  ...MEAL_SERVICE_RATING_FOOD_QUALITY_TAG_OPTIONS,
] as const;

/**
 * Naming the numbers lets other code test for one reason without repeating 14 or 15. The options
 * below take their ids from here, so the two can't drift apart.
 */
export const MENU_ITEM_RATING_NEGATIVE_TAG_VALUES = {
  didNotMeetPreferences: 14,
  foodQualityIssue: 15,
} as const;
/**
 * These entries have `name` and `id` where the meal tags have `label` and `value`, so the lists
 * can't be swapped for each other without a conversion.
 */
export const MENU_ITEM_RATING_NEGATIVE_TAG_OPTIONS = [
  { name: "Didn't meet my preferences", id: MENU_ITEM_RATING_NEGATIVE_TAG_VALUES.didNotMeetPreferences },
  { name: 'Food quality issue', id: MENU_ITEM_RATING_NEGATIVE_TAG_VALUES.foodQualityIssue },
] as const;

export const RATINGS_VIEWS = {
  /** The menus of the meal service, one card for each culinary partner. */
  CP_LIST_VIEW: 'CP_LIST_VIEW',
  /** One Refectra menu: its faces and its dishes. */
  RF_CP_VIEW: 'RF_CP_VIEW',
  /** The dishes of the service's menus. */
  CP_ITEM_LIST_VIEW: 'CP_ITEM_LIST_VIEW',
} as const;
/**
 * Derived from the object, so a view added there joins the union by itself.
 */
export type RatingsView = (typeof RATINGS_VIEWS)[keyof typeof RATINGS_VIEWS];

export const RATINGS_ITEM_LIST_SCREEN_OPTIONS = {
  DISLIKED_OPTIONS: 'dislikedOptions',
  VIEW_OPTIONS: 'viewOptions',
} as const;
/**
 * Has no "default" member: the text table below adds that key itself, and its `Record` type makes
 * a new screen without text a type error.
 */
export type RatingsItemListScreen =
  (typeof RATINGS_ITEM_LIST_SCREEN_OPTIONS)[keyof typeof RATINGS_ITEM_LIST_SCREEN_OPTIONS];

/** "default" is the list of dishes, which has no screen of its own. */
export const RATINGS_ITEM_LIST_SCREEN_TEXT: Record<
  RatingsItemListScreen | 'default',
  { TITLE?: string; SUB_TITLE: string }
> = {
  [RATINGS_ITEM_LIST_SCREEN_OPTIONS.DISLIKED_OPTIONS]: {
    TITLE: "We're sorry to hear that.",
    SUB_TITLE: "Please rate and let us know what items you liked, and the ones you didn't find exciting",
  },
  [RATINGS_ITEM_LIST_SCREEN_OPTIONS.VIEW_OPTIONS]: {
    SUB_TITLE: "Rate items you find exciting and want to see again, as well as those you don't care for.",
  },
  default: {
    TITLE: 'How were the other options from this menu?',
    SUB_TITLE: "Select items you'd like to see again and those you found less exciting.",
  },
};

export const RATINGS_MODAL_NEXT_BUTTON_TYPES = {
  NEXT_MEAL_SERVICE: 'NEXT_MEAL_SERVICE',
  NEXT_MENU: 'NEXT_MENU',
  DONE: 'DONE',
} as const;
/**
 * Taken from the keys. They equal the values, so `NEXT_MENU` read from the object above also finds
 * "Next Menu" in the table below.
 */
export type RatingsModalNextButtonType = keyof typeof RATINGS_MODAL_NEXT_BUTTON_TYPES;

export const RATINGS_MODAL_NEXT_BUTTON_TEXT = {
  NEXT_MEAL_SERVICE: 'Next Meal Service',
  NEXT_MENU: 'Next Menu',
  DONE: 'Done',
} as const;

export const RATINGS_OPENED_FROM = { PAST_ORDERS: 'pastOrders' } as const;

/** Storage key of the day on which the modal last loaded a meal service. */
export const QUICK_RATE_MODAL_LAST_SEEN_KEY = 'quickRateModalLastSeen';

/**
 * The line break is part of the string. HTML collapses it to a space unless the element's style
 * preserves line breaks.
 */
export const MEAL_EXP_RATING_MODAL_TEXT =
  'Please provide more detail on \n your experience and what we can improve';
export const NEGATIVE_MEAL_EXPERIENCE_WARNING = "What didn't go so well?";
export const POSITIVE_MEAL_EXPERIENCE_FOOD_QUALITY_ISSUE_WARNING =
  'What was wrong with the items you disliked?';
