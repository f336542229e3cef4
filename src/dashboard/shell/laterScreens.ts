import { laterCode } from '@/ui/pages/laterCode';

const { preload, screen } = laterCode(async () => (await import('./laterScreenViews')).laterScreenViews);

/** Called once the first screen is there, so that a tap still opens the others at once. */
export const preloadLaterScreens = preload;

/** The screens that the start doesn't need. */
export const laterScreens = {
  AccountInfo: screen((views) => views.AccountInfo()),
  BillingInfo: screen((views) => views.BillingInfo()),
  DashboardSurvey: screen((views) => views.DashboardSurvey()),
  Impersonate: screen((views) => views.Impersonate()),
  InviteColleague: screen((views) => views.InviteColleague()),
  MealDetails: screen((views) => views.MealDetails()),
  MyAccount: screen((views) => views.MyAccount()),
  MyScheduleSettings: screen((views) => views.MyScheduleSettings()),
  Notifications: screen((views) => views.Notifications()),
  Orders: screen((views) => views.Orders()),
  TasteProfile: screen((views) => views.TasteProfile()),
  UserGuide: screen((views) => views.UserGuide()),
  UserGuideTabs: screen((views) => views.UserGuideTabs()),
};
