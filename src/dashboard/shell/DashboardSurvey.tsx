import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { createSurveyOperations } from '@/dashboard/data/survey/surveyOperations';
import { selectUserSurvey } from '@/dashboard/data/survey/surveySlice';
import { addAppError } from '@/dashboard/state/appErrorsSlice';
import { selectUser, selectUserTasteProfile } from '@/dashboard/state/user/userSelectors';
import { fetchUserData, getUserDietaryPreferences, setTasteProfile } from '@/dashboard/state/user/userSlice';
import type { V3State } from '@/dashboard/state/v3State';
import { PreferenceSurvey } from '@/onboarding/survey/PreferenceSurvey';

const operations = createSurveyOperations<V3State>({
  selectSurveyOwner: (state) => selectUser(state).multiUserId,
  reportFailure: (error) => addAppError({ error }),
  // The calendar's taste-profile filter follows the profile.
  afterTagsSaved: (saved, keptIds) => (dispatch, getState) => {
    const kept = selectUserTasteProfile(getState())?.filter(({ id }) => keptIds.includes(id)) ?? [];
    dispatch(setTasteProfile([...saved, ...kept]));
    void dispatch(getUserDietaryPreferences());
  },
  // Otherwise a complete profile would count as unfinished until something else loads it again.
  afterSurveySaved: (dispatch, getState) => {
    if (selectUserSurvey(getState())?.status === 'complete') void dispatch(fetchUserData());
  },
  navigateToDashboard: () => navigate(PAGE_NAME.calendar),
});

/** The profile builder over the dashboard's store. */
export const DashboardSurvey = () => <PreferenceSurvey operations={operations} />;
