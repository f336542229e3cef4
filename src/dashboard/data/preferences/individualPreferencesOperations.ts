import { addAppError } from '@/dashboard/state/appErrorsSlice';
import {
  selectUserCompanyInfo,
  selectUserCompanyInfoAssignedLocations,
} from '@/dashboard/state/user/userSelectors';
import type { V3Thunk } from '@/dashboard/state/v3State';
import { askAfterSaves } from '../savingRequests';
import { isComparing } from './figures';
import {
  initialPreferences,
  runLoad,
  selectIndividualPreferences,
  SET_CULINARY_PARTNERS,
  SET_FAILED_LOCATION_IDS,
  SET_RECENTLY_DISLIKED_ITEMS,
  SET_RECENTLY_LIKED_ITEMS,
  SET_SELECTED_LOCATION,
  SET_SELECTED_RECENT_TYPE,
  SET_TOP_PARTNERS,
  SET_TOP_PREFERENCES,
  SET_USER_SURVEY_DATA,
} from './individualPreferencesSlice';
import {
  get_location_culinary_partners,
  get_user_culinary_partners,
  get_user_survey_data,
  type LocationAsker,
} from './preferencesApi';
import type { ComparedLocation } from './preferencesConstants';
import type { CulinaryPartnersRecord } from './preferencesRecords';
import {
  fetchLocationTagPreferences,
  fetchRecentItemRatings,
  fetchUserTagPreferences,
} from './preferencesRequests';

export const setSelectedRecentType = SET_SELECTED_RECENT_TYPE;
export const setTopPartners = SET_TOP_PARTNERS;

/**
 * If a location fails, its earlier figures stay. If it has none, it is marked as failed, and only the first such
 * location shows a toast.
 */
const loadComparableTags =
  (asker: LocationAsker, isLatest: () => boolean): V3Thunk =>
  async (dispatch, getState) => {
    try {
      const tags = await fetchLocationTagPreferences(asker);
      if (!isLatest()) return;
      const { locations, user } = selectIndividualPreferences(getState()).topPreferences;
      dispatch(SET_TOP_PREFERENCES({ user, locations: { ...locations, [asker.locationId]: tags } }));
    } catch (error) {
      const { failedLocationIds, topPreferences } = selectIndividualPreferences(getState());
      if (!isLatest() || topPreferences.locations?.[asker.locationId]) return;
      dispatch(SET_FAILED_LOCATION_IDS([...failedLocationIds, asker.locationId]));
      if (failedLocationIds.length === 0) await dispatch(addAppError({ error }));
    }
  };

/** The user's own lists first, then one location after another, each stored as it answers. */
const loadUserTagPreferences = (): V3Thunk => (dispatch, getState) =>
  dispatch(
    runLoad('tags', {
      onStart: () => {
        dispatch(SET_TOP_PREFERENCES(initialPreferences));
        dispatch(SET_FAILED_LOCATION_IDS([]));
      },
      ask: async (asker, isLatest) => {
        const user = await fetchUserTagPreferences(asker);
        const { locations } = selectIndividualPreferences(getState()).topPreferences;
        if (isLatest()) dispatch(SET_TOP_PREFERENCES({ user, locations }));
        for (const { locationId } of selectUserCompanyInfoAssignedLocations(getState())) {
          if (isLatest()) await dispatch(loadComparableTags({ ...asker, locationId }, isLatest));
        }
      },
    }),
  );

const loadRecentItemRatings = (): V3Thunk => (dispatch) =>
  dispatch(
    runLoad('dishes', {
      onStart: () => {
        dispatch(SET_RECENTLY_LIKED_ITEMS(null));
        dispatch(SET_RECENTLY_DISLIKED_ITEMS(null));
      },
      ask: (asker) => askAfterSaves(() => fetchRecentItemRatings(asker)),
      onAnswer: ({ disliked, liked }) => {
        dispatch(SET_RECENTLY_LIKED_ITEMS(liked));
        dispatch(SET_RECENTLY_DISLIKED_ITEMS(disliked));
      },
    }),
  );

const changePartners =
  (half: 'user' | 'location', change: Partial<CulinaryPartnersRecord>): V3Thunk<void> =>
  (dispatch, getState) => {
    const { culinaryPartners } = selectIndividualPreferences(getState());
    dispatch(
      SET_CULINARY_PARTNERS({ ...culinaryPartners, [half]: { ...culinaryPartners[half], ...change } }),
    );
  };

/** Loads the partners of the user's first location and first company. A comparison doesn't change them. */
const loadTopCulinaryPartners = (): V3Thunk => (dispatch, getState) => {
  const { assignedLocations, companies } = selectUserCompanyInfo(getState());
  const companyAddress = assignedLocations?.[0]?.locationId;
  const companyId = companies?.[0]?.companyId;
  return dispatch(
    runLoad('partners', {
      onStart: () => dispatch(changePartners('user', { busy: true })),
      ask: async ({ user }) =>
        companyAddress === undefined || companyId === undefined
          ? []
          : get_user_culinary_partners({ companyAddress, companyId, user }),
      onAnswer: (culinaryPartners) => dispatch(changePartners('user', { culinaryPartners, busy: false })),
      onFailure: () => dispatch(changePartners('user', { busy: false })),
    }),
  );
};

const loadLocationTopCulinaryPartners = (): V3Thunk => (dispatch, getState) => {
  const companyAddress = selectIndividualPreferences(getState()).selectedLocation.locationId;
  return dispatch(
    runLoad('comparedPartners', {
      onStart: () => dispatch(changePartners('location', { culinaryPartners: null, busy: true })),
      ask: ({ user }) => get_location_culinary_partners({ companyAddress, user }),
      onAnswer: (culinaryPartners) => dispatch(changePartners('location', { culinaryPartners, busy: false })),
      onFailure: () => dispatch(changePartners('location', { busy: false })),
    }),
  );
};

const loadUserSurveyData = (): V3Thunk => (dispatch) =>
  dispatch(
    runLoad('surveys', {
      ask: get_user_survey_data,
      onAnswer: (surveys) => dispatch(SET_USER_SURVEY_DATA(surveys)),
    }),
  );

/** Of two set-ups that overlap, the newer one counts. */
export const setUpIndividualPreferencesPage = (): V3Thunk => async (dispatch, getState, isInBackground) => {
  const { loads, selectedLocation } = selectIndividualPreferences(getState());
  const needsComparedPartners = isInBackground || loads.comparedPartners?.status === 'failed';
  await Promise.all([
    dispatch(loadUserTagPreferences()),
    dispatch(loadRecentItemRatings()),
    dispatch(loadTopCulinaryPartners()),
    dispatch(loadUserSurveyData()),
    isComparing(selectedLocation) && needsComparedPartners
      ? dispatch(loadLocationTopCulinaryPartners())
      : Promise.resolve(),
  ]);
};

export const setSelectedLocation =
  (location: ComparedLocation): V3Thunk =>
  async (dispatch) => {
    dispatch(SET_SELECTED_LOCATION(location));
    if (isComparing(location)) await dispatch(loadLocationTopCulinaryPartners());
  };
