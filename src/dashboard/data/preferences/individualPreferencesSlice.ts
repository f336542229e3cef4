import { combineReducers, createAction, type Reducer } from '@reduxjs/toolkit';

import type { Loads } from '@/core/http/newestLoad';
import { NO_LOCATION } from '@/dashboard/state/constants/menuConstants';
import type { V3State } from '@/dashboard/state/v3State';
import { field } from '../fieldReducer';
import { createLoadTracking } from '../loadTracking';
import type { UserSurvey } from '../survey/surveyRecords';
import {
  type Activity,
  type ComparedLocation,
  initialPreferenceType,
  LIKED_ACTIVITY,
} from './preferencesConstants';
import type {
  CulinaryPartnersRecord,
  LocationTagPreference,
  RecentItemRating,
  TopPreferenceSet,
  UserTagPreference,
} from './preferencesRecords';

export type IndividualLoad = 'tags' | 'dishes' | 'partners' | 'comparedPartners' | 'surveys';

export interface IndividualPreferencesState {
  /** `location` is the location that the user compares with. */
  culinaryPartners: Record<'user' | 'location', CulinaryPartnersRecord>;
  /** The locations whose tag preferences the last set-up couldn't load. */
  failedLocationIds: number[];
  loads: Loads<IndividualLoad>;
  /** Null while they load. */
  recentlyDislikedItems: RecentItemRating[] | null;
  recentlyLikedItems: RecentItemRating[] | null;
  selectedLocation: ComparedLocation;
  selectedRecentType: Activity;
  topPartners: Activity;
  topPreferences: {
    user: TopPreferenceSet<UserTagPreference> | typeof initialPreferenceType;
    locations: Partial<Record<number, TopPreferenceSet<LocationTagPreference>>> | null;
  };
  userSurveyData: UserSurvey[];
}

type State = IndividualPreferencesState;

export const initialPreferences: State['topPreferences'] = { user: initialPreferenceType, locations: null };

const initialCulinaryPartners: State['culinaryPartners'] = {
  user: { culinaryPartners: [], busy: false },
  location: { culinaryPartners: [], busy: false },
};

const AREA = 'dashboard/individual-preferences';

export const SET_CULINARY_PARTNERS = createAction<State['culinaryPartners']>(`${AREA}/SET_CULINARY_PARTNERS`);
export const SET_FAILED_LOCATION_IDS = createAction<number[]>(`${AREA}/SET_FAILED_LOCATION_IDS`);
export const SET_RECENTLY_DISLIKED_ITEMS = createAction<RecentItemRating[] | null>(
  `${AREA}/SET_RECENTLY_DISLIKED_ITEMS`,
);
export const SET_RECENTLY_LIKED_ITEMS = createAction<RecentItemRating[] | null>(
  `${AREA}/SET_RECENTLY_LIKED_ITEMS`,
);
export const SET_SELECTED_LOCATION = createAction<ComparedLocation>(`${AREA}/SET_SELECTED_LOCATION`);
export const SET_SELECTED_RECENT_TYPE = createAction<Activity>(`${AREA}/SET_SELECTED_RECENT_TYPE`);
export const SET_TOP_PARTNERS = createAction<Activity>(`${AREA}/SET_TOP_PARTNERS`);
export const SET_TOP_PREFERENCES = createAction<State['topPreferences']>(`${AREA}/SET_TOP_PREFERENCES`);
export const SET_USER_SURVEY_DATA = createAction<UserSurvey[]>(`${AREA}/SET_USER_SURVEY_DATA`);

export const selectIndividualPreferences = (state: V3State) => state.dashboard.individualPreferences;

export const { loadsReducer, runLoad } = createLoadTracking(
  `${AREA}/SET_LOAD`,
  (state) => selectIndividualPreferences(state).loads,
);

export const individualPreferencesReducer: Reducer<State> = combineReducers({
  culinaryPartners: field(SET_CULINARY_PARTNERS, initialCulinaryPartners),
  failedLocationIds: field(SET_FAILED_LOCATION_IDS, []),
  loads: loadsReducer,
  recentlyDislikedItems: field(SET_RECENTLY_DISLIKED_ITEMS, []),
  recentlyLikedItems: field(SET_RECENTLY_LIKED_ITEMS, []),
  selectedLocation: field(SET_SELECTED_LOCATION, NO_LOCATION),
  selectedRecentType: field(SET_SELECTED_RECENT_TYPE, LIKED_ACTIVITY),
  topPartners: field(SET_TOP_PARTNERS, LIKED_ACTIVITY),
  topPreferences: field(SET_TOP_PREFERENCES, initialPreferences),
  userSurveyData: field(SET_USER_SURVEY_DATA, []),
});
