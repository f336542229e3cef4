import { combineReducers } from '@reduxjs/toolkit';

import { impersonateReducer } from '../../core/impersonation';
import { withReset } from '../../core/resetState';
import { appErrorsReducer } from '../state/appErrorsSlice';
import { billingReducer } from '../state/billingSlice';
import { dietaryModalReducer } from '../state/dietaryModalSlice';
import { headerReducer } from '../state/headerSlice';
import { inviteColleagueReducer } from '../state/inviteColleagueSlice';
import { itemDetailsReducer } from '../state/itemDetailsSlice';
import { lmoBannerReducer } from '../state/lmoBannerSlice';
import { metaTagsReducer } from '../state/metaTagsSlice';
import { notificationSettingsReducer } from '../state/notificationSettingsSlice';
import { orderPlacedModalReducer } from '../state/orderPlacedModalSlice';
import { scheduleReducer } from '../state/scheduleSlice';
import { userReducer } from '../state/userSlice';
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
