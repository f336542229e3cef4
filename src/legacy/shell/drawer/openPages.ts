import { navigationRef } from '@/core/navigation/navigation';
import type { DrawerPage } from './useProfileState';

/** The names of the main stack's screens, the lowest first. */
const getOpenPages = () =>
  (navigationRef.getRootState()?.routes[0]?.state?.routes ?? []).map(({ name }) => name);

export const isOpen = (page: DrawerPage) => getOpenPages().includes(page);

/** Whether a meal lies above the page, and closes on the way there. The profile builder ends in the calendar. */
export const closesMeal = (page: DrawerPage) =>
  page === 'PreferenceSurvey' ||
  (isOpen(page) && getOpenPages().indexOf(page) < getOpenPages().indexOf('PantrioMealDetails'));
