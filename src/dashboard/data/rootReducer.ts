import { combineReducers, type Reducer } from '@reduxjs/toolkit';

import { impersonateReducer } from '@/core/session/impersonation';
import { appErrorsReducer } from '@/dashboard/state/appErrorsSlice';
import { billingReducer } from '@/dashboard/state/billing/billingSlice';
import { inviteColleagueReducer } from '@/dashboard/state/invitations/inviteColleagueSlice';
import { notificationSettingsReducer } from '@/dashboard/state/notifications/notificationSettingsSlice';
import { dietaryModalReducer } from '@/dashboard/state/overlays/dietaryModalSlice';
import { itemDetailsReducer } from '@/dashboard/state/overlays/itemDetailsSlice';
import { lmoBannerReducer } from '@/dashboard/state/overlays/lmoBannerSlice';
import { orderPlacedModalReducer } from '@/dashboard/state/overlays/orderPlacedModalSlice';
import { metaTagsReducer } from '@/dashboard/state/tags/metaTagsSlice';
import { headerReducer } from '@/dashboard/state/user/headerSlice';
import { scheduleReducer } from '@/dashboard/state/user/scheduleSlice';
import { userReducer } from '@/dashboard/state/user/userSlice';
import type { V3State } from '@/dashboard/state/v3State';
import { calendarPickerReducer } from './calendar/calendarPickerSlice';
import { calendarReducer } from './calendar/calendarSlice';
import { commonFiltersReducer } from './calendar/commonFiltersSlice';
import { weeklyViewCalendarReducer } from './calendar/weeklyViewCalendarSlice';
import { feedbackDraftsReducer } from './feedback/feedbackDraftsSlice';
import { mealDetailsReducer } from './meal_details/mealDetailsSlice';
import { warningModalsReducer } from './ordering/warningModalsSlice';
import { invoicesReducer } from './orders/invoicesSlice';
import { orderSummaryReducer } from './orders/orderSummarySlice';
import { pastOrdersReducer } from './orders/pastOrdersSlice';
import { upcomingOrdersReducer } from './orders/upcomingOrdersSlice';
import { adminPickupCodesReducer } from './pickup_codes/adminPickupCodesSlice';
import { groupPreferencesReducer } from './preferences/groupPreferencesSlice';
import { individualPreferencesReducer } from './preferences/individualPreferencesSlice';
import { ratingsReducer } from './quick_rate/ratingsSlice';
import { preferencesSurveyReducer } from './survey/surveySlice';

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
  groupPreferences: groupPreferencesReducer,
  individualPreferences: individualPreferencesReducer,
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
    feedbackDrafts: feedbackDraftsReducer,
    itemDetails: itemDetailsReducer,
    lmoBanner: lmoBannerReducer,
    orderPlacedModal: orderPlacedModalReducer,
    ratings: ratingsReducer,
    warningModals: warningModalsReducer,
  }),
  weeklyViewCalendar: weeklyViewCalendarReducer,
});

/** The reducer of the dashboard's store. */
export const v3RootReducer: Reducer<V3State> = combineReducers({
  dashboard: dashboardRootReducer,
  impersonate: impersonateReducer,
  preferencesSurvey: preferencesSurveyReducer,
});
