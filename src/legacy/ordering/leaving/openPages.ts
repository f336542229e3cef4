import { type LegacyRoutes, navigationRef, type RouteName } from '@/core/navigation/navigation';

/** The names of the main stack's screens, the lowest first. */
export const getOpenPages = (): string[] =>
  (navigationRef.getRootState()?.routes[0]?.state?.routes ?? []).map(({ name }) => name);

/** Whether the open meal closes on the way from a screen that covers it to another one. */
export function closesMeal(mealId: number | null, name: RouteName, params?: object): boolean {
  // It ends in the calendar, also when the reminder has opened it above the meal itself.
  if (name === 'PreferenceSurvey') return true;
  // Its own page asks by itself.
  if (navigationRef.getCurrentRoute()?.name === 'PantrioMealDetails') return false;
  // It begins without a meal.
  if (name === 'PantrioCalendar') return true;
  if (name === 'PantrioMealDetails') return (params as LegacyRoutes['PantrioMealDetails']).mealId !== mealId;
  const pages = getOpenPages();
  return pages.includes(name) && pages.lastIndexOf(name) < pages.indexOf('PantrioMealDetails');
}
