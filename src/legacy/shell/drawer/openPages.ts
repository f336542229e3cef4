import { navigationRef } from '@/core/navigation/navigation';
import type { DrawerPage } from './useProfileState';

/** The names of the main stack's screens, the lowest first. */
const getOpenPages = () =>
  (navigationRef.getRootState()?.routes[0]?.state?.routes ?? []).map(({ name }) => name);

export const isOpen = (page: DrawerPage) => getOpenPages().includes(page);

/** Whether a meal lies above the page: it closes when the drawer returns there. */
export const closesMeal = (page: DrawerPage) =>
  isOpen(page) && getOpenPages().indexOf(page) < getOpenPages().indexOf('PantrioMealDetails');
