import { combineReducers, type Reducer } from '@reduxjs/toolkit';

import { PAGE_NAME } from '@/core/navigation/navigation';
import { loadedBy, withReset } from '@/core/resetState';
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
import { resetCalendarDailyView } from './calendar/calendarActions';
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

const { calendar, inviteColleague, mealDetails, notifications, orders, tasteProfile } = PAGE_NAME;

const dashboardRootReducer = combineReducers({
  APP: combineReducers({
    header: headerReducer,
    user: userReducer,
    errors: appErrorsReducer,
    metatags: metaTagsReducer,
  }),
  adminPickupCodes: loadedBy([calendar], adminPickupCodesReducer),
  calendar: loadedBy([calendar], calendarReducer, resetCalendarDailyView),
  calendarPicker: loadedBy([calendar], calendarPickerReducer),
  commonFilters: commonFiltersReducer,
  groupPreferences: loadedBy([tasteProfile], groupPreferencesReducer),
  individualPreferences: loadedBy([tasteProfile], individualPreferencesReducer),
  inviteColleague: loadedBy([inviteColleague], inviteColleagueReducer),
  mealDetails: mealDetailsReducer,
  myScheduleSettings: scheduleReducer,
  NotificationSettings: loadedBy([notifications], notificationSettingsReducer),
  orders: loadedBy(
    [orders],
    combineReducers({
      pastOrders: pastOrdersReducer,
      upcomingOrders: upcomingOrdersReducer,
      invoices: invoicesReducer,
      orderSummary: orderSummaryReducer,
    }),
  ),
  shared: combineReducers({
    billing: billingReducer,
    dietaryModal: dietaryModalReducer,
    feedbackDrafts: feedbackDraftsReducer,
    itemDetails: loadedBy([calendar, mealDetails], itemDetailsReducer),
    lmoBanner: lmoBannerReducer,
    orderPlacedModal: orderPlacedModalReducer,
    ratings: loadedBy([calendar, mealDetails, orders], ratingsReducer),
    warningModals: warningModalsReducer,
  }),
  weeklyViewCalendar: loadedBy([calendar], weeklyViewCalendarReducer),
});

/** The reducer of the dashboard's store. */
export const v3RootReducer: Reducer<V3State> = withReset(
  combineReducers({
    dashboard: dashboardRootReducer,
    impersonate: impersonateReducer,
    preferencesSurvey: preferencesSurveyReducer,
  }),
);
