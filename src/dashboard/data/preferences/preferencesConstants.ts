import type { AssignedLocation } from '@/dashboard/state/records';
import type { PreferenceCategory } from './preferencesRecords';

export const MY_TASTE_PROFILE = 'MY_TASTE_PROFILE';
export const LOCATION_TASTE_PROFILE = 'LOCATION_TASTE_PROFILE';

export const LIKED_ACTIVITY = 'liked';
export const DISLIKED_ACTIVITY = 'disliked';

/** The side of a page's switch for dishes or partners. */
export type Activity = typeof LIKED_ACTIVITY | typeof DISLIKED_ACTIVITY;

export const TOP_PREFERENCES_COUNT = 5;
/** Fewer preferences than this show no chart. */
export const MIN_PREFERENCES_CHART = 3;
export const GROUP_PREFERENCES_ALLERGEN_DIETARY_NUM = 5;

/** An assigned location, or `NO_LOCATION` and its copies, whose `locationId` is 0. */
export type ComparedLocation = Pick<AssignedLocation, 'locationId'> & Partial<AssignedLocation>;

export const initialPreferenceType: Record<PreferenceCategory, null> = {
  taste: null,
  cuisine: null,
  protein: null,
  starch: null,
};
