import { combineReducers } from '@reduxjs/toolkit';

import { withReset } from '@/core/resetState';
import { impersonateReducer } from '@/core/session/impersonation';
import { preferencesSurveyReducer } from '@/dashboard/data/survey/surveySlice';
import { appErrorsReducer } from './appErrors';
import { userReducer } from './user';

/** The state of the older generation's store. */
export const rootReducer = withReset(
  combineReducers({
    dashboard: combineReducers({
      APP: combineReducers({ errors: appErrorsReducer, user: userReducer }),
    }),
    impersonate: impersonateReducer,
    preferencesSurvey: preferencesSurveyReducer,
  }),
);

export type LegacyState = ReturnType<typeof rootReducer>;
