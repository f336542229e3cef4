import { PAGE_NAME, type RouteName } from './navigation';

interface DashboardLink {
  /** A link opens the screen of the first row whose word is in the link's path. */
  word: string;
  screen: RouteName;
  /** The route path. Its parameters are read from the address's query; one that ends with "?" may be missing. */
  path: string;
  defaults?: Partial<Record<string, string>>;
}

/** The dashboard's screens that links open, at once or after the start. */
export const dashboardLinks: readonly DashboardLink[] = [
  {
    word: 'meal-details',
    screen: PAGE_NAME.mealDetails,
    path: 'v3-dashboard/meal-details/:date/:time/:locationId/:mealType/:menusViewType?',
  },
  { word: 'calendar', screen: PAGE_NAME.calendar, path: 'v3-dashboard/calendar/:date?' },
  {
    word: 'orders',
    screen: PAGE_NAME.orders,
    path: 'v3-dashboard/orders/:tab?',
    defaults: { tab: 'upcoming' },
  },
  { word: 'tasteProfile', screen: PAGE_NAME.tasteProfile, path: 'v3-dashboard/tasteProfile' },
  // Also the account's address with "navigate=schedule".
  { word: 'schedule', screen: PAGE_NAME.myScheduleSettings, path: 'v3-dashboard/schedule-settings' },
  { word: 'account', screen: PAGE_NAME.account, path: 'v3-dashboard/my-account' },
];

/** Ignores the rest of the query, because a campaign's name can contain one of the words by chance. */
export function findDashboardLink(address: string): DashboardLink | undefined {
  const [, path = '', query = ''] = /v3-dashboard\/([^?#&]*)(.*)/.exec(address) ?? [];
  const isForSchedule = /[?&]navigate=schedule([&#]|$)/.test(query);
  const place = isForSchedule ? path.replace('account', 'schedule') : path;
  return dashboardLinks.find(({ word }) => place.includes(word));
}
