import {
  get_location_culinary_partners,
  get_user_culinary_partners,
} from '@/dashboard/data/preferences/preferencesApi';
import {
  fetchLocationTagPreferences,
  fetchRecentItemRatings,
  fetchUserTagPreferences,
} from '@/dashboard/data/preferences/preferencesRequests';
import type { LegacyCompany } from '../app/user';
import { init_user_catering_data } from '../app/userOperations';
import type { LegacyThunk } from '../store';
import {
  figuresCleared,
  locationTagsLoaded,
  partnersChanged,
  recentItemsLoaded,
  userTagsLoaded,
} from './individualPreferencesSlice';
import { enterScope, runLoad } from './pageLoading';
import { type ComparedLocation, comparisonChosen, isComparing } from './preferencesPage';
import { selectHasFailed, selectPage } from './preferencesSelectors';

const page = 'individualPreferences';

const loadLocationTagPreferences =
  (locationId: number): LegacyThunk =>
  (dispatch) =>
    dispatch(
      runLoad(page, `tags/${locationId}`, {
        ask: ({ user }) => fetchLocationTagPreferences({ locationId, user }),
        onAnswer: (tags) => dispatch(locationTagsLoaded({ locationId, tags })),
      }),
    );

/** Loads the user's own lists first, then those of each location. Each answer is stored at once. */
const loadUserTagPreferences =
  ({ locations }: LegacyCompany): LegacyThunk =>
  (dispatch) =>
    dispatch(
      runLoad(page, 'tags', {
        ask: fetchUserTagPreferences,
        async onAnswer(tags, isNewest) {
          dispatch(userTagsLoaded(tags));
          for (const { id } of locations) {
            if (isNewest()) await dispatch(loadLocationTagPreferences(id));
          }
        },
      }),
    );

const loadRecentItemRatings = (): LegacyThunk => (dispatch) =>
  dispatch(
    runLoad(page, 'dishes', {
      ask: fetchRecentItemRatings,
      onAnswer: (items) => dispatch(recentItemsLoaded(items)),
    }),
  );

const loadTopCulinaryPartners =
  (companyId: number, companyAddress: number): LegacyThunk =>
  (dispatch) =>
    dispatch(
      runLoad(page, 'partners', {
        ask: ({ user }) => get_user_culinary_partners({ companyAddress, companyId, user }),
        onAnswer: (user) => dispatch(partnersChanged({ user })),
      }),
    );

/** Loads the compared location's partners, if there is one. */
const loadLocationTopCulinaryPartners = (): LegacyThunk => async (dispatch, getState) => {
  const { selectedLocation } = selectPage(getState(), page);
  if (!isComparing(selectedLocation)) return;
  await dispatch(
    runLoad(page, 'comparedPartners', {
      onStart: () => dispatch(partnersChanged({ location: null })),
      ask: ({ user }) => get_location_culinary_partners({ companyAddress: selectedLocation.id, user }),
      onAnswer: (location) => dispatch(partnersChanged({ location })),
    }),
  );
};

/**
 * Loads the user's figures again. The compared location's partners load only if they have failed or may be outdated.
 */
export const setUpIndividualPreferencesPage =
  (): LegacyThunk => async (dispatch, getState, isInBackground) => {
    const scope = dispatch(enterScope(page));
    if (!scope) return;
    if (!isInBackground) dispatch(figuresCleared());
    // The page shows the user's allergies, which may have been changed on the web.
    void dispatch(init_user_catering_data());
    await Promise.all([
      dispatch(loadUserTagPreferences(scope.company)),
      dispatch(loadRecentItemRatings()),
      dispatch(loadTopCulinaryPartners(scope.company.id, scope.locationId)),
      isInBackground || selectHasFailed(getState(), page, 'comparedPartners')
        ? dispatch(loadLocationTopCulinaryPartners())
        : Promise.resolve(),
    ]);
  };

/** Chooses the location to compare with. Its tags were loaded with the page. */
export const setSelectedLocation =
  (location: ComparedLocation): LegacyThunk =>
  (dispatch) => {
    dispatch(comparisonChosen({ page, location }));
    return dispatch(loadLocationTopCulinaryPartners());
  };
