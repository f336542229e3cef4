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

/** Behind functions, since the builds run a module when something in it is first used. */
export const laterScreenViews = {
  AccountInfo: () => AccountInfo,
  BillingInfo: () => BillingInfo,
  DashboardSurvey: () => DashboardSurvey,
  Impersonate: () => Impersonate,
  InviteColleague: () => InviteColleague,
  MealDetails: () => MealDetails,
  MyAccount: () => MyAccount,
  MyScheduleSettings: () => MyScheduleSettings,
  Notifications: () => Notifications,
  Orders: () => Orders,
  TasteProfile: () => TasteProfile,
  UserGuide: () => UserGuide,
  UserGuideTabs: () => UserGuideTabs,
};
