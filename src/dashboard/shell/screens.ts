import { type DashboardRoutes, PAGE_NAME, type TabRoutes } from '@/core/navigation/navigation';
import { BillingInfo } from '@/dashboard/account/billing/BillingInfo';
import { UserGuide } from '@/dashboard/account/guide/UserGuide';
import { UserGuideTabs } from '@/dashboard/account/guide/UserGuideTabs';
import { Impersonate } from '@/dashboard/account/impersonation/Impersonate';
import { AccountInfo } from '@/dashboard/account/info/AccountInfo';
import { InviteColleague } from '@/dashboard/account/invite/InviteColleague';
import { MyAccount } from '@/dashboard/account/MyAccount';
import { Notifications } from '@/dashboard/account/notifications/Notifications';
import { MyScheduleSettings } from '@/dashboard/account/schedule/MyScheduleSettings';
import { MealDetails } from '@/dashboard/meal_details/MealDetails';
import { Orders } from '@/dashboard/orders/Orders';
import { TasteProfile } from '@/dashboard/taste_profile/TasteProfile';
import { DashboardSurvey } from './DashboardSurvey';

// Behind functions, so that each one's code runs when it is first opened.

/** The tabs beside the calendar. */
export const tabScreens = {
  [PAGE_NAME.orders]: () => Orders,
  [PAGE_NAME.tasteProfile]: () => TasteProfile,
  [PAGE_NAME.account]: () => MyAccount,
} satisfies Record<Exclude<keyof TabRoutes, 'Calendar'>, unknown>;

/** The screens above the tabs. */
export const screensAboveTabs = {
  [PAGE_NAME.mealDetails]: () => MealDetails,
  [PAGE_NAME.inviteColleague]: () => InviteColleague,
  [PAGE_NAME.accountInfo]: () => AccountInfo,
  [PAGE_NAME.billingInfo]: () => BillingInfo,
  [PAGE_NAME.notifications]: () => Notifications,
  [PAGE_NAME.myScheduleSettings]: () => MyScheduleSettings,
  [PAGE_NAME.preferenceSurvey]: () => DashboardSurvey,
  [PAGE_NAME.impersonate]: () => Impersonate,
  [PAGE_NAME.userGuide]: () => UserGuide,
  [PAGE_NAME.userGuideTabs]: () => UserGuideTabs,
} satisfies Record<Exclude<keyof DashboardRoutes, 'Loading' | 'Tabs'>, unknown>;
