import { combineReducers } from '@reduxjs/toolkit';

import { impersonateReducer } from '../core/impersonation';
import { withReset } from '../core/resetState';
import { appErrorsReducer } from '../dashboard/state/appErrorsSlice';
import { billingReducer } from '../dashboard/state/billingSlice';
import { dietaryModalReducer } from '../dashboard/state/dietaryModalSlice';
import { headerReducer } from '../dashboard/state/headerSlice';
import { inviteColleagueReducer } from '../dashboard/state/inviteColleagueSlice';
import { itemDetailsReducer } from '../dashboard/state/itemDetailsSlice';
import { lmoBannerReducer } from '../dashboard/state/lmoBannerSlice';
import { metaTagsReducer } from '../dashboard/state/metaTagsSlice';
import { notificationSettingsReducer } from '../dashboard/state/notificationSettingsSlice';
import { orderPlacedModalReducer } from '../dashboard/state/orderPlacedModalSlice';
import { scheduleReducer } from '../dashboard/state/scheduleSlice';
import { userReducer } from '../dashboard/state/userSlice';

export const v3RootReducer = withReset(
  combineReducers({
    dashboard: combineReducers({
      APP: combineReducers({
        header: headerReducer,
        user: userReducer,
        errors: appErrorsReducer,
        metatags: metaTagsReducer,
      }),
      inviteColleague: inviteColleagueReducer,
      myScheduleSettings: scheduleReducer,
      NotificationSettings: notificationSettingsReducer,
      shared: combineReducers({
        billing: billingReducer,
        dietaryModal: dietaryModalReducer,
        itemDetails: itemDetailsReducer,
        lmoBanner: lmoBannerReducer,
        orderPlacedModal: orderPlacedModalReducer,
      }),
    }),
    impersonate: impersonateReducer,
  }),
);
