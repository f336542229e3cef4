import { StackActions } from '@react-navigation/native';

import { navigationRef } from '@/core/navigation/navigation';
import { createSurveyOperations } from '@/dashboard/data/survey/surveyOperations';
import { PreferenceSurvey } from '@/onboarding/survey/PreferenceSurvey';
import { replayPendingLink } from '../focus/pendingLink';
import { add_app_error } from '../state/app/appErrors';
import { selectActiveProductRecord, selectProductContext } from '../state/app/header';
import { init_user_catering_data, store_dietary_profile } from '../state/app/userOperations';
import type { LegacyState } from '../state/store';
import { PRODUCT_ROUTES } from './productRoutes';

const operations = createSurveyOperations<LegacyState>({
  selectSurveyOwner: (state) => selectActiveProductRecord(state)?.id,
  // The steps don't wait for these saves, so none of them shows the error.
  reportFailure: (error) => add_app_error(error, 'profile builder'),
  // The dietary filter and the identity card read the allergies and portions from the user's profile.
  afterTagsSaved: (saved, keptIds) => (dispatch, getState) => {
    const profile = selectActiveProductRecord(getState())?.dietary_allergen_info ?? [];
    dispatch(store_dietary_profile([...saved, ...profile.filter(({ id }) => keptIds.includes(id))]));
    void dispatch(init_user_catering_data());
  },
  afterSurveySaved: init_user_catering_data(),
  navigateToDashboard: (_dispatch, getState) => {
    const product = selectProductContext(getState());
    // If the calendar isn't open yet, it replaces the profile builder.
    if (product) navigationRef.dispatch(StackActions.popTo(PRODUCT_ROUTES[product].calendar));
    void replayPendingLink();
  },
});

/** The profile builder with the older interface's store. */
export const LegacySurvey = () => <PreferenceSurvey operations={operations} />;
