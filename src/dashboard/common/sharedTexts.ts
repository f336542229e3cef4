export const DIETARY_PREFERENCE_MODAL_WARNING_TEXTS = {
  ratings: 'Please provide your dietary needs before rating any items',
  matchesTasteProfile: 'Please complete your taste profile in order to use this filter',
} as const;

export const INCOMPLETE_PREFERENCES_PROFILE_MODAL_TEXT = {
  title: 'Incomplete Preference Profile',
  description:
    'You have not finished your Orvane Preference Profile which we use to custom curate your office meals.',
  button: 'Complete My Preference Profile',
} as const;

export const DISCARD_DIETARY_AND_ALLERGEN_PREFERENCES_WARNING_TEXT =
  'Please note that the custom dietary/allergen filters you selected in the filter menu have been disabled';

/** By the chosen calendar view and by the chosen menus view. */
export const VIEW_BY_SELECTION_DESCRIPTION_TEXT = {
  daily: 'View all your meal details and menu items at once, day-by-day',
  weekly: 'View the vendor and cuisine summary of upcoming meals',
  locations: 'View menus for your current location, with your primary office as the default.',
  schedule: 'View your meal calendar based on the office schedule that you have set up',
} as const;

export const NO_MEAL_SERVICES_TEXT = {
  dailyLocation: 'There is no scheduled meal service on this day at this location',
  dailySchedule: 'There is no scheduled meal service on this day at your chosen location',
  weeklyViewLocation: 'There is no scheduled meal service on this week at this location',
  weeklyViewSchedule: 'There is no scheduled meal service on this week at your chosen location',
} as const;
