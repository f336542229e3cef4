import { combineReducers, createAction, type Reducer } from '@reduxjs/toolkit';

import type { Loads } from '@/core/http/newestLoad';
import { NO_LOCATION } from '@/dashboard/state/constants/menuConstants';
import type { AssignedLocation } from '@/dashboard/state/records';
import type { V3State } from '@/dashboard/state/v3State';
import { field } from '../fieldReducer';
import { createLoadTracking } from '../loadTracking';
import { type Activity, type ComparedLocation, LIKED_ACTIVITY } from './preferencesConstants';
import type {
  CulinaryPartnersRecord,
  LocationInfo,
  LocationRestrictions,
  LocationTagPreference,
  LocationTopMenuItem,
  TopPreferenceSet,
} from './preferencesRecords';

export type GroupLoad = 'info' | 'tags' | 'dishes' | 'restrictions' | 'partners';

/** The figures are undefined until the location's information has loaded, and null if it lacks them. */
export type LocationTasteInfo = AssignedLocation & LocationInfo;

/** An entry, once loaded, is kept for the whole run. */
type ByLocation<Entry> = Partial<Record<number, Entry>>;

export interface GroupPreferencesState {
  culinaryPartners: ByLocation<CulinaryPartnersRecord>;
  /** Empty until the first set-up. */
  currentLocationInfo: Partial<LocationTasteInfo>;
  dietaryAllergenInfo: ByLocation<LocationRestrictions>;
  /** By kind and location. */
  loads: Loads<`${GroupLoad}/${number}`>;
  mostDislikedItems: ByLocation<LocationTopMenuItem[]>;
  mostLikedItems: ByLocation<LocationTopMenuItem[]>;
  selectedLocation: ComparedLocation;
  selectedRecentType: Activity;
  topPartners: Activity;
  topPreferences: ByLocation<TopPreferenceSet<LocationTagPreference>>;
}

type State = GroupPreferencesState;

const AREA = 'dashboard/group-preferences';

export const SET_CULINARY_PARTNERS = createAction<State['culinaryPartners']>(`${AREA}/SET_CULINARY_PARTNERS`);
export const SET_CURRENT_LOCATION_INFO = createAction<State['currentLocationInfo']>(
  `${AREA}/SET_CURRENT_LOCATION_INFO`,
);
export const SET_DIETARY_ALLERGEN_INFO = createAction<State['dietaryAllergenInfo']>(
  `${AREA}/SET_DIETARY_ALLERGEN_INFO`,
);
export const SET_MOST_DISLIKED_ITEMS = createAction<State['mostDislikedItems']>(
  `${AREA}/SET_MOST_DISLIKED_ITEMS`,
);
export const SET_MOST_LIKED_ITEMS = createAction<State['mostLikedItems']>(`${AREA}/SET_MOST_LIKED_ITEMS`);
export const SET_SELECTED_LOCATION = createAction<ComparedLocation>(`${AREA}/SET_SELECTED_LOCATION`);
export const SET_SELECTED_RECENT_TYPE = createAction<Activity>(`${AREA}/SET_SELECTED_RECENT_TYPE`);
export const SET_TOP_PARTNERS = createAction<Activity>(`${AREA}/SET_TOP_PARTNERS`);
export const SET_TOP_PREFERENCES = createAction<State['topPreferences']>(`${AREA}/SET_TOP_PREFERENCES`);

export const selectGroupPreferences = (state: V3State) => state.dashboard.groupPreferences;

export const { loadsReducer, runLoad } = createLoadTracking(
  `${AREA}/SET_LOAD`,
  (state) => selectGroupPreferences(state).loads,
);

export const groupPreferencesReducer: Reducer<State> = combineReducers({
  culinaryPartners: field(SET_CULINARY_PARTNERS, {}),
  currentLocationInfo: field(SET_CURRENT_LOCATION_INFO, {}),
  dietaryAllergenInfo: field(SET_DIETARY_ALLERGEN_INFO, {}),
  loads: loadsReducer,
  mostDislikedItems: field(SET_MOST_DISLIKED_ITEMS, {}),
  mostLikedItems: field(SET_MOST_LIKED_ITEMS, {}),
  selectedLocation: field(SET_SELECTED_LOCATION, NO_LOCATION),
  selectedRecentType: field(SET_SELECTED_RECENT_TYPE, LIKED_ACTIVITY),
  topPartners: field(SET_TOP_PARTNERS, LIKED_ACTIVITY),
  topPreferences: field(SET_TOP_PREFERENCES, {}),
});
