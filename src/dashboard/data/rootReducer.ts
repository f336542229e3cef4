import { combineReducers } from '@reduxjs/toolkit';

import { withReset } from '@/core/resetState';
import { impersonateReducer } from '@/core/session/impersonation';
import { appErrorsReducer } from '@/dashboard/state/appErrorsSlice';
import { billingReducer } from '@/dashboard/state/billingSlice';
import { dietaryModalReducer } from '@/dashboard/state/dietaryModalSlice';
import { headerReducer } from '@/dashboard/state/headerSlice';
import { inviteColleagueReducer } from '@/dashboard/state/inviteColleagueSlice';
import { itemDetailsReducer } from '@/dashboard/state/itemDetailsSlice';
import { lmoBannerReducer } from '@/dashboard/state/lmoBannerSlice';
import { metaTagsReducer } from '@/dashboard/state/metaTagsSlice';
import { notificationSettingsReducer } from '@/dashboard/state/notificationSettingsSlice';
import { orderPlacedModalReducer } from '@/dashboard/state/orderPlacedModalSlice';
import { scheduleReducer } from '@/dashboard/state/scheduleSlice';
import { userReducer } from '@/dashboard/state/userSlice';
import { adminPickupCodesReducer } from './adminPickupCodesSlice';
import { calendarPickerReducer } from './calendarPickerSlice';
import { calendarReducer } from './calendarSlice';
import { commonFiltersReducer } from './commonFiltersSlice';
import { invoicesReducer } from './invoicesSlice';
import { mealDetailsReducer } from './mealDetailsSlice';
import { orderSummaryReducer } from './orderSummarySlice';
import { pastOrdersReducer } from './pastOrdersSlice';
import { ratingsReducer } from './ratingsSlice';
import { upcomingOrdersReducer } from './upcomingOrdersSlice';
import { warningModalsReducer } from './warningModalsSlice';
import { weeklyViewCalendarReducer } from './weeklyViewCalendarSlice';

const dashboardRootReducer = combineReducers({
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
});

/** The reducer of the dashboard's store. */
export const v3RootReducer = withReset(
  combineReducers({
    dashboard: dashboardRootReducer,
    impersonate: impersonateReducer,
  }),
);
