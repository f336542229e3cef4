import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { Activity } from '@/dashboard/data/preferences/preferencesConstants';
import type {
  CulinaryPartnerStats,
  LocationTagPreference,
  RecentItemRating,
  TopPreferenceSet,
  UserTagPreference,
} from '@/dashboard/data/preferences/preferencesRecords';
import { addPageCases, initialPageState, type PageState } from './preferencesPage';

type UserTags = TopPreferenceSet<UserTagPreference>;
type LocationTags = TopPreferenceSet<LocationTagPreference>;
type Partners = CulinaryPartnerStats[] | null;

/** Null and missing values haven't loaded. `loads` says whether that has failed. */
export interface LegacyIndividualPreferencesState extends PageState {
  recentlyLikedItems: RecentItemRating[] | null;
  recentlyDislikedItems: RecentItemRating[] | null;
  topPreferences: { user: UserTags | null; locations: Partial<Record<number, LocationTags>> };
  /** `location` contains the compared location's partners. */
  culinaryPartners: Record<'user' | 'location', Partners>;
}

const initialState: LegacyIndividualPreferencesState = {
  ...initialPageState,
  recentlyLikedItems: null,
  recentlyDislikedItems: null,
  topPreferences: { user: null, locations: {} },
  culinaryPartners: { user: null, location: null },
};

const slice = createSlice({
  name: 'dashboard/catering/individual-preferences',
  initialState,
  reducers: {
    /** Also removes the running loads of these figures, so that their answers are dropped. */
    figuresCleared(state) {
      state.recentlyLikedItems = null;
      state.recentlyDislikedItems = null;
      state.topPreferences = initialState.topPreferences;
      state.culinaryPartners.user = null;
      state.loads = { comparedPartners: state.loads.comparedPartners };
    },
    recentItemsLoaded(state, { payload }: PayloadAction<Record<Activity, RecentItemRating[]>>) {
      state.recentlyLikedItems = payload.liked;
      state.recentlyDislikedItems = payload.disliked;
    },
    userTagsLoaded(state, { payload }: PayloadAction<UserTags>) {
      state.topPreferences.user = payload;
    },
    locationTagsLoaded(state, { payload }: PayloadAction<{ locationId: number; tags: LocationTags }>) {
      state.topPreferences.locations[payload.locationId] = payload.tags;
    },
    partnersChanged(state, { payload }: PayloadAction<{ user: Partners } | { location: Partners }>) {
      Object.assign(state.culinaryPartners, payload);
    },
    RESET_INDIVIDUAL_PREFERENCES_STATE: () => initialState,
  },
  extraReducers: (builder) => addPageCases(builder, 'individualPreferences'),
});

export const individualPreferencesReducer = slice.reducer;
export const {
  figuresCleared,
  locationTagsLoaded,
  partnersChanged,
  recentItemsLoaded,
  RESET_INDIVIDUAL_PREFERENCES_STATE,
  userTagsLoaded,
} = slice.actions;
