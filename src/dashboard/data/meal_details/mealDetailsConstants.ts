/** The two views of the last-minute banner's switch. */
export const MEAL_DETAILS_BANNER_SWITCH_OPTIONS = { ORDERING: 'ordering', RATING: 'rating' } as const;

/** @public */
export const MEAL_DETAILS_FILTER_OPTIONS = {
  quickFilter: 'quickFilter',
  selectedMeal: 'selectedMeal',
} as const;

/** @public */
export const SHOW_ITEM_DESCRIPTION_SESSION_STORAGE_KEY = 'showItemDescription';

/** Ratings by colleagues. A rating of the meal experience doesn't name a dish. */
export const TEAM_FEEDBACK_TABS = {
  ALL: 'all',
  MEAL_EXPERIENCE: 'mealExperience',
  MENU_ITEMS: 'menuItems',
} as const;
