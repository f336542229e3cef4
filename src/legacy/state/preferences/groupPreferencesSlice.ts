import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type {
  CulinaryPartnerStats,
  LocationInfo,
  LocationRestrictions,
  LocationTagPreference,
  LocationTopMenuItem,
  TopPreferenceSet,
} from '@/dashboard/data/preferences/preferencesRecords';
import { addPageCases, type ComparedLocation, initialPageState, type PageState } from './preferencesPage';

/** Data that is loaded only once for each location. */
export interface LocationStatistics {
  culinaryPartners: CulinaryPartnerStats[];
  dietaryAllergenInfo: LocationRestrictions;
  mostDislikedItems: LocationTopMenuItem[];
  mostLikedItems: LocationTopMenuItem[];
  topPreferences: TopPreferenceSet<LocationTagPreference>;
}

type StatisticsByLocation = {
  [Name in keyof LocationStatistics]: Partial<Record<number, LocationStatistics[Name]>>;
};

export type LegacyLocationInfo = LocationInfo & { id: number };

/** Null and missing values haven't loaded. `loads` says whether that has failed. */
export interface LegacyGroupPreferencesState extends PageState, StatisticsByLocation {
  /** All locations of the company, not only the user's own. */
  companyLocations: ComparedLocation[] | null;
  /** Only valid if its `id` is the chosen location's. */
  currentLocationInfo: LegacyLocationInfo | null;
}

const initialState: LegacyGroupPreferencesState = {
  ...initialPageState,
  companyLocations: null,
  currentLocationInfo: null,
  culinaryPartners: {},
  dietaryAllergenInfo: {},
  mostDislikedItems: {},
  mostLikedItems: {},
  topPreferences: {},
};

const slice = createSlice({
  name: 'dashboard/catering/group-preferences',
  initialState,
  reducers: {
    companyLocationsLoaded(state, { payload }: PayloadAction<ComparedLocation[]>) {
      state.companyLocations = payload;
    },
    locationInfoLoaded(state, { payload }: PayloadAction<LegacyLocationInfo>) {
      state.currentLocationInfo = payload;
    },
    statisticsLoaded(
      state,
      { payload }: PayloadAction<{ locationId: number; statistics: Partial<LocationStatistics> }>,
    ) {
      for (const [name, value] of Object.entries(payload.statistics)) {
        state[name as keyof LocationStatistics][payload.locationId] = value;
      }
    },
    RESET_GROUP_PREFERENCES_STATE: () => initialState,
  },
  extraReducers: (builder) => addPageCases(builder, 'groupPreferences'),
});

export const groupPreferencesReducer = slice.reducer;
export const { companyLocationsLoaded, locationInfoLoaded, RESET_GROUP_PREFERENCES_STATE, statisticsLoaded } =
  slice.actions;
