import { Linking } from 'react-native';

import { wasRestarted } from './restart';

/** Opens a web page, a store page or a new mail in the matching application. */
export async function openAddress(address: string): Promise<void> {
  await Linking.openURL(address);
}

const LAUNCH_PATIENCE_MS = 500;

/** The link that started the application. It isn't returned again after the application restarted itself. */
export async function getLaunchAddress(): Promise<string | null> {
  if (await wasRestarted()) return null;
  // With a debugger attached some systems never answer, and the first screen waits for this.
  const nothing = new Promise<null>((resolve) => {
    setTimeout(() => resolve(null), LAUNCH_PATIENCE_MS);
  });
  return Promise.race([Linking.getInitialURL(), nothing]);
}

/** Calls `listener` for each link that is opened while the application runs. Returns the function that stops it. */
export function onAddress(listener: (address: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** Only browsers shorten the path: see `links.web.ts`. */
export const completePath = (path: string): string => path;
