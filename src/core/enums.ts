/** Values shared by the backend and both interfaces, with their display texts. */

export const SUBSIDY_TYPE = {
  full: 'full',
  none: 'none',
  partialDollar: 'partial_dollar',
  partialPercentage: 'partial_percentage',
} as const;

export const STRIPE_ERROR_CODE = {
  expiredCard: 'expired_card',
  incorrectCvc: 'incorrect_cvc',
  incorrectNumber: 'incorrect_number',
  incorrectZip: 'incorrect_zip',
  unknown: 'unknown',
} as const;

export const USER_TRANSACTION_STATUS = {
  failed: 'failed',
  succeeded: 'succeeded',
  pending: 'pending',
} as const;

export const USER_TRANSACTION_STATUS_TEXT: Record<string, string> = {
  failed: 'Failed',
  pending: 'Pending',
  succeeded: 'Paid',
};

/** @public */
export const LOCATION_TRANSACTION_STATUS = { delivered: 'delivered', pending: 'pending' } as const;

export const QUOTE_TYPES = { adjustment: 'adjustment', billable: 'billable' } as const;

/** An adjustment shows its kind in place of its status. */
export const LOCATION_TRANSACTION_STATUS_TEXT: Record<string, string> = {
  pending: 'Pending',
  delivered: 'Delivered',
  adjustment: 'Adjustment',
};

/** @public */
export const MEAL_TYPE_KEYS = {
  breakfast: 'breakfast',
  dessert: 'dessert',
  dinner: 'dinner',
  happyHour: 'happyHour',
  lunch: 'lunch',
  other: 'other',
  saladBar: 'saladBar',
  specialEvent: 'specialEvent',
} as const;

/** @public */
export const MEAL_TYPE_KEYS_TEXT: Record<string, string> = {
  breakfast: 'Breakfast',
  dessert: 'Dessert',
  dinner: 'Dinner',
  happyHour: 'Happy Hour',
  lunch: 'Lunch',
  other: 'Other',
  saladBar: 'Salad Bar',
  specialEvent: 'Special Event',
};

export const MEAL_TYPE_DISPLAY_ORDERS: Record<string, number> = {
  Breakfast: 1,
  Lunch: 2,
  Dinner: 3,
  Dessert: 99,
  'Happy Hour': 99,
  Other: 99,
  'Salad Bar': 99,
  'Special Event': 99,
};

/** What a location may still order of a meal service. */
export const MEAL_SERVICE_AVAILABILITY_STATUS = {
  available: 'location_available',
  atLocationCapacity: 'at_location_capacity',
  limited: 'location_limited',
} as const;

/** @public */
export const MEAL_SERVICE_AVAILABILITY_TEXT: Record<string, string> = {
  location_available: 'Available',
  at_location_capacity: 'At Location Capacity',
  location_limited: 'Limited Supply',
};

/** How much is left of a meal or of one of its dishes. */
export const MEAL_AVAILABILITY_STATUS = {
  available: 'available',
  limited: 'limited',
  soldOut: 'sold_out',
} as const;

/** The badge texts of both kinds of availability above. */
export const MEAL_AVAILABILITY_STATUS_TEXT: Record<string, string> = {
  available: 'Available',
  limited: 'Limited Supply',
  location_limited: 'Limited Supply',
  at_location_capacity: 'At Location Capacity',
  sold_out: 'Sold Out',
};

/** The name on last-minute boxes, which also groups the boxes without a name. */
export const LMO_BOX_LABEL = 'Last Minute Order';
export const LMO_PROXY_USER_NAME = 'All Unordered LMO';

/** Only this many pickup codes are shown at once. A button opens the list of all. */
export const MAX_DISPLAY_PICKUP_LABELS = 5;

export const SUMMARY_ACTIVITY_NO_DATA_TEXT =
  'Rating what items you liked and disliked helps us plan better for you.';

export const PREFERENCES_LIKES_DISLIKES_COUNT = 15;

export const COMPANY_EMAIL_VALIDATION_ERROR_CODES = {
  existingUser: 'invalid_recipient',
  invalidDomain: 'invalid_domain',
  malformed: 'malformed_email',
} as const;

export const PRODUCT_CONTEXT = { catering: 'catering', pantrio: 'pantrio', snacks: 'snacks' } as const;
