import { NO_LOCATION } from '@/dashboard/state/constants/menuConstants';
import type { AssignedLocation } from '@/dashboard/state/records';
import {
  selectAssignedLocation,
  selectIsRestrictedDashboardDataAtAnyCompany,
  selectUserCompanyInfoAssignedLocations,
} from '@/dashboard/state/user/userSelectors';
import type { V3State, V3Thunk } from '@/dashboard/state/v3State';
import { isComparing } from './figures';
import {
  type GroupLoad,
  runLoad,
  selectGroupPreferences,
  SET_CULINARY_PARTNERS,
  SET_CURRENT_LOCATION_INFO,
  SET_DIETARY_ALLERGEN_INFO,
  SET_MOST_DISLIKED_ITEMS,
  SET_MOST_LIKED_ITEMS,
  SET_SELECTED_LOCATION,
  SET_SELECTED_RECENT_TYPE,
  SET_TOP_PARTNERS,
  SET_TOP_PREFERENCES,
} from './groupPreferencesSlice';
import { get_location_culinary_partners, get_location_info, type LocationAsker } from './preferencesApi';
import type { ComparedLocation } from './preferencesConstants';
import type { CulinaryPartnersRecord } from './preferencesRecords';
import {
  fetchLocationRestrictions,
  fetchLocationTagPreferences,
  fetchLocationTopItems,
} from './preferencesRequests';

export const setSelectedRecentType = SET_SELECTED_RECENT_TYPE;
export const setTopPartners = SET_TOP_PARTNERS;

const selectCurrentId = (state: V3State) => selectGroupPreferences(state).currentLocationInfo.locationId;

/**
 * Skips a load that is running or, except in the background, has succeeded before. Only the location's information is
 * loaded each time.
 */
const loadOnce =
  <Answer>(
    kind: GroupLoad,
    locationId: number,
    steps: {
      ask: (asker: LocationAsker) => Promise<Answer>;
      onAnswer: (answer: Answer) => void;
      onFailure?: () => void;
      onStart?: () => void;
    },
  ): V3Thunk =>
  async (dispatch, getState, isInBackground) => {
    const name = `${kind}/${locationId}` as const;
    const status = selectGroupPreferences(getState()).loads[name]?.status;
    const isKept = status === 'done' && kind !== 'info' && !isInBackground;
    if (status === 'running' || isKept) return;
    await dispatch(runLoad(name, { ...steps, ask: ({ user }) => steps.ask({ locationId, user }) }));
  };

const loadLocationInfo =
  (location: AssignedLocation): V3Thunk =>
  (dispatch, getState) =>
    dispatch(
      loadOnce('info', location.locationId, {
        ask: get_location_info,
        onAnswer: (info) => {
          // A late answer would take the page back to the location that was left.
          if (selectCurrentId(getState()) !== location.locationId) return;
          dispatch(SET_CURRENT_LOCATION_INFO({ survey_completion_pct: null, ...info, ...location }));
        },
      }),
    );

const loadLocationTagPreferences =
  ({ locationId }: ComparedLocation): V3Thunk =>
  (dispatch, getState) => {
    const held = () => selectGroupPreferences(getState()).topPreferences;
    return dispatch(
      loadOnce('tags', locationId, {
        ask: fetchLocationTagPreferences,
        onAnswer: (tags) => dispatch(SET_TOP_PREFERENCES({ ...held(), [locationId]: tags })),
      }),
    );
  };

const loadLikedAndDislikedItems =
  ({ locationId }: ComparedLocation): V3Thunk =>
  (dispatch, getState) => {
    const held = () => selectGroupPreferences(getState());
    return dispatch(
      loadOnce('dishes', locationId, {
        ask: fetchLocationTopItems,
        onAnswer: ({ disliked, liked }) => {
          dispatch(SET_MOST_LIKED_ITEMS({ ...held().mostLikedItems, [locationId]: liked }));
          dispatch(SET_MOST_DISLIKED_ITEMS({ ...held().mostDislikedItems, [locationId]: disliked }));
        },
      }),
    );
  };

const loadLocationDietaryAllergens =
  ({ locationId }: ComparedLocation): V3Thunk =>
  async (dispatch, getState) => {
    const held = () => selectGroupPreferences(getState()).dietaryAllergenInfo;
    // A company that restricts its data may answer 403, which would sign the user out.
    if (selectIsRestrictedDashboardDataAtAnyCompany(getState())) return;
    await dispatch(
      loadOnce('restrictions', locationId, {
        ask: fetchLocationRestrictions,
        onAnswer: (restrictions) =>
          dispatch(SET_DIETARY_ALLERGEN_INFO({ ...held(), [locationId]: restrictions })),
      }),
    );
  };

const loadLocationTopCulinaryPartners =
  ({ locationId }: ComparedLocation): V3Thunk =>
  (dispatch, getState) => {
    const held = () => selectGroupPreferences(getState()).culinaryPartners;
    const store = (entry?: CulinaryPartnersRecord) =>
      dispatch(SET_CULINARY_PARTNERS({ ...held(), [locationId]: entry }));
    return dispatch(
      loadOnce('partners', locationId, {
        onStart: () => store({ culinaryPartners: [], busy: true }),
        ask: ({ user }) => get_location_culinary_partners({ companyAddress: locationId, user }),
        onAnswer: (culinaryPartners) => store({ culinaryPartners, busy: false }),
        onFailure: () => store(undefined),
      }),
    );
  };

/**
 * Loads the current location's information, and those of its statistics that aren't loaded yet. In the background, loads
 * all of them again.
 */
export const setUpGroupPreferencesPage = (): V3Thunk => async (dispatch, getState) => {
  const state = getState();
  const current = selectAssignedLocation(state, selectCurrentId(state));
  const location = current ?? selectUserCompanyInfoAssignedLocations(state)[0];
  if (!location) return;
  if (!current) dispatch(SET_CURRENT_LOCATION_INFO(location));
  await Promise.all([
    dispatch(loadLocationInfo(location)),
    dispatch(loadLocationTagPreferences(location)),
    dispatch(loadLikedAndDislikedItems(location)),
    dispatch(loadLocationDietaryAllergens(location)),
    dispatch(loadLocationTopCulinaryPartners(location)),
  ]);
};

/** Chooses the location to compare with. */
export const setSelectedLocation =
  (location: ComparedLocation): V3Thunk<void> =>
  (dispatch) => {
    dispatch(SET_SELECTED_LOCATION(location));
    if (!isComparing(location)) return;
    void dispatch(loadLocationDietaryAllergens(location));
    void dispatch(loadLocationTagPreferences(location));
    void dispatch(loadLocationTopCulinaryPartners(location));
  };

/** Shows another location: the comparison ends, and the set-up runs for it. */
export const setCurrentLocation =
  (location: AssignedLocation): V3Thunk =>
  async (dispatch, getState) => {
    if (selectCurrentId(getState()) === location.locationId) return;
    dispatch(SET_CURRENT_LOCATION_INFO(location));
    dispatch(setSelectedLocation(NO_LOCATION));
    await dispatch(setUpGroupPreferencesPage());
  };
