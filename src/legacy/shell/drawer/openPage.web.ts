import { StackActions } from '@react-navigation/native';

import { navigateInMain, navigationRef } from '@/core/navigation/navigation';
import { getOpenPages } from '../../ordering/leaving/openPages';
import type * as phone from './openPage';

/**
 * React Navigation removes the drawer's entry from the browser's history when the drawer closes, and the new page
 * would then replace the entry of the page before. So another drawer's entry is added first, for the page to keep one.
 */
export const openPage: typeof phone.openPage = (page) => {
  if (getOpenPages().includes(page)) {
    navigateInMain(page);
    return;
  }
  const stop = navigationRef.addListener('state', () => {
    stop();
    // The library writes the entry after this event.
    setTimeout(() => navigateInMain(page));
  });
  navigationRef.dispatch(StackActions.push('Profile'));
};
