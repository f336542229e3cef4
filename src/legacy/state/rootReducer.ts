import { combineReducers } from '@reduxjs/toolkit';

import type { RouteName } from '@/core/navigation/navigation';
import { loadedBy, withReset } from '@/core/resetState';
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
  inviteColleague: loadedBy(['InviteColleague'], inviteColleagueReducer),
  metatags: metatagsReducer,
  reminderModal: reminderModalReducer,
  tags: tagsReducer,
  user: userReducer,
});

const paymentScreens: RouteName[] = [
  'PaymentHistory',
  'MyTransactionDetails',
  'OfficeTransactionDetails',
  'PendingTransactionDetails',
];

const legacyPantrioReducer = combineReducers({
  calendar: pantrioCalendarReducer,
  paymentHistory: loadedBy(paymentScreens, paymentHistoryReducer),
  summary: loadedBy(['PantrioOverview'], pantrioSummaryReducer),
});

/** The older generation's state. */
export const rootReducer = withReset(
  combineReducers({
    dashboard: combineReducers({
      APP: legacyAppReducer,
      catering: combineReducers({
        calendar: loadedBy(['CateringCalendar'], cateringCalendarReducer),
        groupPreferences: loadedBy(['LocationPreferences'], groupPreferencesReducer),
        individualPreferences: loadedBy(['IndividualPreferences'], individualPreferencesReducer),
        summary: loadedBy(['CateringOverview'], cateringSummaryReducer),
      }),
      myAccount: myAccountReducer,
      pantrio: legacyPantrioReducer,
    }),
    impersonate: impersonateReducer,
    preferencesSurvey: preferencesSurveyReducer,
  }),
);
