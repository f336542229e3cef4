import { navigateInMain } from '@/core/navigation/navigation';
import type { DrawerPage } from './useProfileState';

/** Opens a page from the drawer, which closes. */
export const openPage = (page: DrawerPage): void => navigateInMain(page);
