import { combineReducers } from '@reduxjs/toolkit';

import { impersonateReducer } from '../core/impersonation';
import { withReset } from '../core/resetState';
import { adminPickupCodesReducer } from '../dashboard/data/adminPickupCodesSlice';
import { calendarPickerReducer } from '../dashboard/data/calendarPickerSlice';
import { calendarReducer } from '../dashboard/data/calendarSlice';
import { commonFiltersReducer } from '../dashboard/data/commonFiltersSlice';
import { invoicesReducer } from '../dashboard/data/invoicesSlice';
import { mealDetailsReducer } from '../dashboard/data/mealDetailsSlice';
import { orderSummaryReducer } from '../dashboard/data/orderSummarySlice';
import { pastOrdersReducer } from '../dashboard/data/pastOrdersSlice';
import { ratingsReducer } from '../dashboard/data/ratingsSlice';
import { upcomingOrdersReducer } from '../dashboard/data/upcomingOrdersSlice';
import { warningModalsReducer } from '../dashboard/data/warningModalsSlice';
import { weeklyViewCalendarReducer } from '../dashboard/data/weeklyViewCalendarSlice';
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
      adminPickupCodes: adminPickupCodesReducer,
      calendar: calendarReducer,
      calendarPicker: calendarPickerReducer,
      commonFilters: commonFiltersReducer,
      inviteColleague: inviteColleagueReducer,
      mealDetails: mealDetailsReducer,
      myScheduleSettings: scheduleReducer,
      NotificationSettings: notificationSettingsReducer,
      orders: combineReducers({
        pastOrders: pastOrdersReducer,
        upcomingOrders: upcomingOrdersReducer,
        invoices: invoicesReducer,
        orderSummary: orderSummaryReducer,
      }),
      shared: combineReducers({
        billing: billingReducer,
        dietaryModal: dietaryModalReducer,
        itemDetails: itemDetailsReducer,
        lmoBanner: lmoBannerReducer,
        orderPlacedModal: orderPlacedModalReducer,
        ratings: ratingsReducer,
        warningModals: warningModalsReducer,
      }),
      weeklyViewCalendar: weeklyViewCalendarReducer,
    }),
    impersonate: impersonateReducer,
  }),
);
