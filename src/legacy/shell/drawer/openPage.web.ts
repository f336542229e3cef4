import { StackActions } from '@react-navigation/native';

import { navigateInMain, navigationRef } from '@/core/navigation/navigation';
import { getOpenPages } from '../../ordering/leaving/openPages';
import type * as phone from './openPage';

/**
 * When the drawer closes, React Navigation removes its entry from the browser's history. The new page would then
 * replace the entry of the page before. So this first opens a second drawer, whose entry is left for the new page.
 */
export const openPage: typeof phone.openPage = (page) => {
  if (getOpenPages().includes(page)) {
    navigateInMain(page);
    return;
  }
  const stop = navigationRef.addListener('state', () => {
    stop();
    // React Navigation writes the entry only after this event.
    setTimeout(() => navigateInMain(page));
  });
  navigationRef.dispatch(StackActions.push('Profile'));
};
