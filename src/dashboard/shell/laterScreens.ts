import { type DashboardRoutes, PAGE_NAME, type TabRoutes } from '@/core/navigation/navigation';
import { laterCode } from '@/ui/pages/laterCode';

const { preload, screen } = laterCode(async () => (await import('./laterScreenViews')).laterScreenViews);

/** Called once the first screen is there, so that a tap still opens the others at once. */
export const preloadLaterScreens = preload;

/** The tabs beside the calendar. */
export const laterTabs = {
  [PAGE_NAME.orders]: screen((views) => views.Orders()),
  [PAGE_NAME.tasteProfile]: screen((views) => views.TasteProfile()),
  [PAGE_NAME.account]: screen((views) => views.MyAccount()),
} satisfies Record<Exclude<keyof TabRoutes, 'Calendar'>, unknown>;

/** The screens above the tabs. */
export const laterScreens = {
  [PAGE_NAME.mealDetails]: screen((views) => views.MealDetails()),
  [PAGE_NAME.inviteColleague]: screen((views) => views.InviteColleague()),
  [PAGE_NAME.accountInfo]: screen((views) => views.AccountInfo()),
  [PAGE_NAME.billingInfo]: screen((views) => views.BillingInfo()),
  [PAGE_NAME.notifications]: screen((views) => views.Notifications()),
  [PAGE_NAME.myScheduleSettings]: screen((views) => views.MyScheduleSettings()),
  [PAGE_NAME.preferenceSurvey]: screen((views) => views.DashboardSurvey()),
  [PAGE_NAME.impersonate]: screen((views) => views.Impersonate()),
  [PAGE_NAME.userGuide]: screen((views) => views.UserGuide()),
  [PAGE_NAME.userGuideTabs]: screen((views) => views.UserGuideTabs()),
} satisfies Record<Exclude<keyof DashboardRoutes, 'Loading' | 'Tabs'>, unknown>;
