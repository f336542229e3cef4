import { combineReducers } from '@reduxjs/toolkit';

import { impersonateReducer } from '@/core/session/impersonation';
import { preferencesSurveyReducer } from '@/dashboard/data/survey/surveySlice';
import { inviteColleagueReducer } from '@/dashboard/state/invitations/inviteColleagueSlice';
import { myAccountReducer } from './account/myAccountSlice';
import { appErrorsReducer, blockingErrorsReducer } from './app/appErrors';
import { headerReducer } from './app/header';
import { metatagsReducer, tagsReducer } from './app/metatags';
import { userReducer } from './app/user';
import { cateringCalendarReducer } from './catering/cateringSlice';
import { pantrioCalendarReducer } from './pantrio/pantrioCalendarReducer';
import { paymentHistoryReducer } from './payments/paymentHistorySlice';
import { groupPreferencesReducer } from './preferences/groupPreferencesSlice';
import { individualPreferencesReducer } from './preferences/individualPreferencesSlice';
import { clientSessionRatingsReducer } from './ratings/ratingsSlice';
import { reminderModalReducer } from './reminders/remindersSlice';
import { cateringSummaryReducer } from './summary/cateringSummarySlice';
import { pantrioSummaryReducer } from './summary/pantrioSummarySlice';

const legacyAppReducer = combineReducers({
  blocking_errors: blockingErrorsReducer,
  client_session_ratings: clientSessionRatingsReducer,
  errors: appErrorsReducer,
  header: headerReducer,
  inviteColleague: inviteColleagueReducer,
  metatags: metatagsReducer,
  reminderModal: reminderModalReducer,
  tags: tagsReducer,
  user: userReducer,
});

const legacyPantrioReducer = combineReducers({
  calendar: pantrioCalendarReducer,
  paymentHistory: paymentHistoryReducer,
  summary: pantrioSummaryReducer,
});

/** The older interface's state. */
export const rootReducer = combineReducers({
  dashboard: combineReducers({
    APP: legacyAppReducer,
    catering: combineReducers({
      calendar: cateringCalendarReducer,
      groupPreferences: groupPreferencesReducer,
      individualPreferences: individualPreferencesReducer,
      summary: cateringSummaryReducer,
    }),
    myAccount: myAccountReducer,
    pantrio: legacyPantrioReducer,
  }),
  impersonate: impersonateReducer,
  preferencesSurvey: preferencesSurveyReducer,
});
