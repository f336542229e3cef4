import { type LegacyRoutes, navigationRef, type RouteName } from '@/core/navigation/navigation';

/** The names of the open screens in the main stack, from bottom to top. */
export const getOpenPages = (): string[] =>
  (navigationRef.getRootState()?.routes[0]?.state?.routes ?? []).map(({ name }) => name);

/** Whether opening this screen closes the open meal, which may be covered by another screen. */
export function closesMeal(mealId: number | null, name?: RouteName, params?: object): boolean {
  // The profile builder always ends in the calendar.
  if (name === undefined || name === 'PreferenceSurvey') return true;
  // The meal's own page asks by itself.
  if (navigationRef.getCurrentRoute()?.name === 'PantrioMealDetails') return false;
  // The calendar closes any open meal.
  if (name === 'PantrioCalendar') return true;
  if (name === 'PantrioMealDetails') return (params as LegacyRoutes['PantrioMealDetails']).mealId !== mealId;
  const pages = getOpenPages();
  return pages.includes(name) && pages.lastIndexOf(name) < pages.indexOf('PantrioMealDetails');
}
