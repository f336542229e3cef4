import {
  get_location_culinary_partners,
  get_location_info,
  type LocationAsker,
} from '@/dashboard/data/preferences/preferencesApi';
import {
  fetchLocationRestrictions,
  fetchLocationTagPreferences,
  fetchLocationTopItems,
} from '@/dashboard/data/preferences/preferencesRequests';
import { selectActiveLocation, selectActiveProductRecord } from '../app/header';
import type { LegacyThunk } from '../store';
import { get_company_locations } from './companyApi';
import {
  companyLocationsLoaded,
  locationInfoLoaded,
  type LocationStatistics,
  statisticsLoaded,
} from './groupPreferencesSlice';
import { enterScope, runLoad } from './pageLoading';
import { type ComparedLocation, comparisonChosen, isComparing, type Subject } from './preferencesPage';
import { selectPage } from './preferencesSelectors';

const page = 'groupPreferences';

const loadCompanyLocations =
  (companyId: number): LegacyThunk =>
  (dispatch) =>
    dispatch(
      runLoad(page, 'companyLocations', {
        ask: ({ user }) => get_company_locations({ companyId, user }),
        onAnswer: (locations) => dispatch(companyLocationsLoaded(locations)),
      }),
    );

const loadLocationInfo =
  (locationId: number): LegacyThunk =>
  (dispatch, getState) =>
    dispatch(
      runLoad(page, 'info', {
        ask: ({ user }) => get_location_info({ locationId, user }),
        onAnswer(info) {
          // While the page is closed, the user can choose another office without starting a newer load.
          if (selectActiveLocation(getState())?.id !== locationId) return;
          dispatch(locationInfoLoaded({ ...info, id: locationId }));
        },
      }),
    );

/**
 * Creates an operation that loads one subject for a location. It does nothing if that has loaded before, except in the
 * background. A running load of partners isn't repeated, but all others are.
 */
const loadOnce =
  (subject: Subject, ask: (asker: LocationAsker) => Promise<Partial<LocationStatistics>>) =>
  (locationId: number): LegacyThunk =>
  async (dispatch, getState, isInBackground) => {
    const name = `${subject}/${locationId}` as const;
    const status = selectPage(getState(), page).loads[name]?.status;
    const isKept = status === 'done' && !isInBackground;
    if (isKept || (status === 'running' && subject === 'partners')) return;
    await dispatch(
      runLoad(page, name, {
        ask: ({ user }) => ask({ locationId, user }),
        onAnswer: (statistics) => dispatch(statisticsLoaded({ locationId, statistics })),
      }),
    );
  };

const loadLocationTagPreferences = loadOnce('tags', async (asker) => ({
  topPreferences: await fetchLocationTagPreferences(asker),
}));

const loadLikedAndDislikedItems = loadOnce('dishes', async (asker) => {
  const { disliked, liked } = await fetchLocationTopItems(asker);
  return { mostDislikedItems: disliked, mostLikedItems: liked };
});

const loadLocationTopCulinaryPartners = loadOnce('partners', async ({ locationId, user }) => ({
  culinaryPartners: await get_location_culinary_partners({ companyAddress: locationId, user }),
}));

const loadRestrictions = loadOnce('restrictions', async (asker) => ({
  dietaryAllergenInfo: await fetchLocationRestrictions(asker),
}));

const loadLocationDietaryAllergens =
  (locationId: number): LegacyThunk =>
  async (dispatch, getState) => {
    const profile = selectActiveProductRecord(getState());
    // The backend would answer with 403, which signs the user out.
    if (profile?.company.restrictDashboardData && !profile.is_company_admin) return;
    await dispatch(loadRestrictions(locationId));
  };

/** The data that the page shows for both locations, side by side. */
const loadComparableFigures =
  (locationId: number): LegacyThunk =>
  async (dispatch) => {
    await Promise.all([
      dispatch(loadLocationDietaryAllergens(locationId)),
      dispatch(loadLocationTagPreferences(locationId)),
      dispatch(loadLocationTopCulinaryPartners(locationId)),
    ]);
  };

const loadComparison = (): LegacyThunk => async (dispatch, getState) => {
  const { selectedLocation } = selectPage(getState(), page);
  if (isComparing(selectedLocation)) await dispatch(loadComparableFigures(selectedLocation.id));
};

/** Loads the company's locations and the chosen one's information again, and all other data that is missing. */
export const setUpGroupPreferencesPage = (): LegacyThunk => async (dispatch) => {
  const scope = dispatch(enterScope(page));
  if (!scope) return;
  await Promise.all([
    dispatch(loadCompanyLocations(scope.company.id)),
    dispatch(loadLocationInfo(scope.locationId)),
    dispatch(loadLikedAndDislikedItems(scope.locationId)),
    dispatch(loadComparableFigures(scope.locationId)),
    dispatch(loadComparison()),
  ]);
};

/** Chooses the location to compare with. */
export const setSelectedLocation =
  (location: ComparedLocation): LegacyThunk =>
  (dispatch) => {
    dispatch(comparisonChosen({ page, location }));
    return dispatch(loadComparison());
  };
