import { config, currentEnvironment, environmentConstants, SUPPORT_ADDRESS } from '@/core/config';

/** Values that the backend sends for menus, tags, meals and orders, and their display texts. */

/** The filter value for "no restriction". */
export const ALL_TEXT = 'All';

// The category that every tag carries.
export const ALLERGEN_TAG_ID = 13;
export const DIETARY_TAG_ID = 12;
export const TASTE_TAG_ID = 7;
export const CUISINE_TAG_ID = 6;
export const PROTEIN_TAG_ID = 4;
export const STARCH_TAG_ID = 25;

// Tags for the kind of a dish.
export const ENTREE_TAG_ID = 15;
export const SIDE_TAG_ID = 22;
export const SALAD_TAG_ID = 31;
export const APPETIZERS_TAG_ID = 29;
export const CONDIMENT_TAG_ID = 5;
export const SERVED_HOT_TAG_ID = 327;
export const ALLERGEN_FREE_BOX_TAG_ID = 577;

/** @public */
export const ENTREE_SIDE_TEXT_MAP = { [ENTREE_TAG_ID]: 'Entree', [SIDE_TAG_ID]: 'Side' } as const;

export const PREFERENCE_SURVEY_DIETARY_TAGS = {
  DAIRY_FREE: 379,
  EGG_FREE: 372,
  GLUTEN_FREE: 369,
  HALAL: 361,
  KOSHER: 376,
  MSG_FREE: 375,
  PESCATARIAN: 378,
  PORK_FREE: 371,
  SOY_FREE: 374,
  TREE_NUT_FREE: 366,
  VEGAN: 365,
  VEGETARIAN: 373,
} as const;

/** Shown ahead of all other dietary tags. */
export const MAJOR_DIETARY_TAGS: readonly number[] = [
  PREFERENCE_SURVEY_DIETARY_TAGS.VEGAN,
  PREFERENCE_SURVEY_DIETARY_TAGS.VEGETARIAN,
  PREFERENCE_SURVEY_DIETARY_TAGS.PESCATARIAN,
  PREFERENCE_SURVEY_DIETARY_TAGS.DAIRY_FREE,
  PREFERENCE_SURVEY_DIETARY_TAGS.GLUTEN_FREE,
  PREFERENCE_SURVEY_DIETARY_TAGS.TREE_NUT_FREE,
];

/** At most one of these diets is selected at a time. */
export const MAJOR_DIETARY_TAGS_FOR_DIETARY_PREF: readonly number[] = [
  PREFERENCE_SURVEY_DIETARY_TAGS.PESCATARIAN,
  PREFERENCE_SURVEY_DIETARY_TAGS.VEGETARIAN,
  PREFERENCE_SURVEY_DIETARY_TAGS.VEGAN,
];

export const MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF = [
  { label: 'Pescatarian', value: PREFERENCE_SURVEY_DIETARY_TAGS.PESCATARIAN },
  { label: 'Vegetarian', value: PREFERENCE_SURVEY_DIETARY_TAGS.VEGETARIAN },
  { label: 'Vegan', value: PREFERENCE_SURVEY_DIETARY_TAGS.VEGAN },
] as const;

export const NON_MAJOR_DIETARY_TAG_OPTIONS_DIETARY_PREF = [
  { label: 'Dairy Free', value: PREFERENCE_SURVEY_DIETARY_TAGS.DAIRY_FREE },
  { label: 'Gluten Free', value: PREFERENCE_SURVEY_DIETARY_TAGS.GLUTEN_FREE },
] as const;

export const MEAL_PHASE = {
  /** Last-minute ordering. */
  lmo: 'lmo',
  locked: 'locked',
  normal: 'normal',
  /** Same-day ordering. */
  sdo: 'sdo',
} as const;

/** The weekly view's day cards list a day's meals in the order of this table. */
export const MEAL_TYPES = {
  Breakfast: 'Breakfast',
  Dinner: 'Dinner',
  HappyHour: 'Happy Hour',
  Lunch: 'Lunch',
} as const;

/** A meal type's position in this list is its rank everywhere else. */
export const MEAL_TYPE_SORT_ORDER: readonly string[] = [
  MEAL_TYPES.Breakfast,
  MEAL_TYPES.Lunch,
  MEAL_TYPES.Dinner,
  MEAL_TYPES.HappyHour,
];

export const MEAL_TYPE_KIOSK_RATING_SORT_ORDER: readonly string[] = [
  MEAL_TYPES.Breakfast,
  MEAL_TYPES.Lunch,
  MEAL_TYPES.HappyHour,
  MEAL_TYPES.Dinner,
];

/** @public */
export const MEAL_TYPE_PAST_KIOSK_RATING_SORT_ORDER: readonly string[] = [
  MEAL_TYPES.Dinner,
  MEAL_TYPES.HappyHour,
  MEAL_TYPES.Lunch,
  MEAL_TYPES.Breakfast,
];

export const ITEM_CATEGORY_TYPES = { ENTREES: 'ENTREES', OTHERS: 'OTHERS', SIDES: 'SIDES' } as const;
export const ITEM_CATEGORY_TYPES_LABELS = { ENTREES: 'ENTREE', OTHERS: 'OTHER', SIDES: 'SIDE' } as const;

export const ITEM_PORTION_TIER_TYPES = { HEAVY: 'HEAVY', LIGHT: 'LIGHT', STANDARD: 'STANDARD' } as const;
export const ITEM_PORTIONING_TIER_LABELS: Partial<Record<string, string>> = {
  [ITEM_PORTION_TIER_TYPES.HEAVY]: 'HEARTY',
  [ITEM_PORTION_TIER_TYPES.LIGHT]: 'LIGHT',
  [ITEM_PORTION_TIER_TYPES.STANDARD]: 'STANDARD',
};

export const ITEM_AVAILABILITY_STATUS = {
  available: 'available',
  location_available: 'location_available',
  limited: 'limited',
  atLocationCapacity: 'at_location_capacity',
  soldOut: 'sold_out',
} as const;

/** The text of a dish's availability pill, by the value that the backend sends. */
export const ITEM_AVAILABILITY_STATUS_TEXT: Partial<Record<string, string>> = {
  [ITEM_AVAILABILITY_STATUS.available]: 'Available',
  [ITEM_AVAILABILITY_STATUS.location_available]: 'Available',
  [ITEM_AVAILABILITY_STATUS.limited]: 'Limited Supply',
  [ITEM_AVAILABILITY_STATUS.atLocationCapacity]: 'At Max Capacity',
  [ITEM_AVAILABILITY_STATUS.soldOut]: 'Sold Out',
};

export const PRODUCT_TYPES = { PANTRIO: 'pantrio', REFECTRA: 'refectra' } as const;
export const PRODUCT_TYPES_LABELS = { pantrio: 'Pantrio', refectra: 'Refectra' } as const;
/** @public */
export const PRODUCT_TYPE_UPPER_CASE = { PANTRIO: 'PANTRIO', REFECTRA: 'REFECTRA' } as const;
/** @public */
export const PRODUCT_TYPE_LABELS_FOR_UPPER_CASE = { PANTRIO: 'Pantrio', REFECTRA: 'Refectra' } as const;

export const SUBSIDY_INFORMATION_TYPE = { PERCENTAGE: 'percentage', WEEKLY_LIMITS: 'weeklyLimits' } as const;

// The two codes of a 409 answer that mean an order conflict; any other 409 is an ordinary failure.
export const USER_ORDER_CONFLICT_CODE = 'user_order_conflict';
export const USER_MEAL_SERVICE_ORDER_LIMIT_EXCEEDED_CODE = 'user_meal_service_order_limit_exceeded';

export const STRIPE_ERROR_CODE = {
  expiredCard: 'expired_card',
  incorrectCvc: 'incorrect_cvc',
  incorrectNumber: 'incorrect_number',
  incorrectZip: 'incorrect_zip',
  invalidExpiryYear: 'invalid_expiry_year',
  invalidNumber: 'invalid_number',
  unknown: 'unknown',
} as const;

export const ERROR_MESSAGE = 'Something went wrong. We have informed our team. Please retry.';
/** @public */
export const SMALL_LOADER_SIZE = '0.5rem';

/** Means "no location" in comparisons with a selected one. */
export const NO_LOCATION = {
  address: null,
  locationId: 0,
  locationName: 'None',
  resource_type: null,
} as const;

/** @public */
export const PAGE_PATHNAMES = {
  calendar: '/v3-dashboard/calendar',
  consumption: '/v3-dashboard/consumption',
  insights: '/v3-dashboard/insights',
  mealDetails: '/v3-dashboard/calendar/meal-details',
  myAccount: '/v3-dashboard/my-account',
  orders: '/v3-dashboard/orders',
} as const;

// Keys of the device's storage.
export const PREFERENCE_PROFILE_REMINDER_MODAL_LAST_SEEN_KEY = 'preferenceProfileReminderModalLastSeen';
/** @public */
export const HELP_US_CURATE_BETTER_MODAL_SEEN_KEY = 'helpUsCurateBetterModalSeen';
/** @public */
export const COMMON_FILTER_SESSION_STORAGE_KEY = 'dashboardCommonFilters';

export const WEEKDAYS = [
  'Monday',
  'Tuesday',
  'Wednesday',
  'Thursday',
  'Friday',
  'Saturday',
  'Sunday',
] as const;
export const WEEKDAYS_SHORT = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'] as const;
export const WEEKDAYS_SUPER_SHORT = ['M', 'Tu', 'W', 'Th', 'F', 'Sa', 'Su'] as const;

/** From a position in those lists to the backend's weekday, which counts from Sunday = 1. */
export const MON_TO_SUN_WEEKDAY_DJANGO_INDEX: Readonly<Record<number, number>> = {
  0: 2,
  1: 3,
  2: 4,
  3: 5,
  4: 6,
  5: 7,
  6: 1,
};

/** From the backend's weekday to a position in those lists. */
export const MON_TO_SUN_WEEKDAY_CONVERSION_FROM_DJANGO: Readonly<Record<number, number>> = {
  2: 0,
  3: 1,
  4: 2,
  5: 3,
  6: 4,
  7: 5,
  1: 6,
};

/** The weekdays as JavaScript counts them. */
export const WEEKDAY_INDEX = {
  SUNDAY: 0,
  MONDAY: 1,
  TUESDAY: 2,
  WEDNESDAY: 3,
  THURSDAY: 4,
  FRIDAY: 5,
  SATURDAY: 6,
} as const;

// Settings of the deployment.
export const ORVANE_DOMAIN = process.env.EXPO_PUBLIC_STAFF_DOMAIN || 'orvane.example';
export const SUPPORT_EMAIL = SUPPORT_ADDRESS;
export const TERMS_URL = process.env.EXPO_PUBLIC_TERMS_URL || 'https://www.orvane.example/terms';
export const PRIVACY_URL = process.env.EXPO_PUBLIC_PRIVACY_URL || 'https://www.orvane.example/privacy';
export const IMAGE_SERVICE_URL =
  currentEnvironment === environmentConstants.local
    ? config.apiUrlBase
    : process.env.EXPO_PUBLIC_IMAGE_SERVICE_URL || 'https://images.orvane.example';

/** The onboarding slides in order. The fourth is left out for people whose locations all serve Refectra only. */
export const ONBOARDING_URLS = [
  `${IMAGE_SERVICE_URL}/image/upload/v1719912419/Dashboard/onboarding/v3/1-Welcome-Desktop-1.jpg`,
  `${IMAGE_SERVICE_URL}/image/upload/v1713785912/Dashboard/onboarding/v3/2-SetSchedule-Desktop.jpg`,
  `${IMAGE_SERVICE_URL}/image/upload/v1713785943/Dashboard/onboarding/v3/3-AllMeals-Desktop.jpg`,
  `${IMAGE_SERVICE_URL}/image/upload/v1713785941/Dashboard/onboarding/v3/4-OneClick-Desktop.jpg`,
  `${IMAGE_SERVICE_URL}/image/upload/v1713785939/Dashboard/onboarding/v3/5-Rate-Desktop.jpg`,
  `${IMAGE_SERVICE_URL}/image/upload/v1713785938/Dashboard/onboarding/v3/6-Savorix-Desktop.jpg`,
] as const;

/** Ends the list of a dish's allergens if the loaded tags don't name them all. */
export const OTHER_ALLERGENS = 'other allergens';

export const ALLERGEN_DISCLAIMER =
  'Although Orvane makes every effort to ensure that food items are safe for those with food allergies, ' +
  'please be advised that food items may still contain raw food, allergens, or may have come in contact ' +
  'with items containing allergens. Client is solely responsible for informing employees, temporary ' +
  'workers, invited business guests or others who may consume food items of this risk. Orvane assumes no ' +
  'liability for any adverse reactions that may occur as a result of consuming or coming into contact with ' +
  'food items.';
