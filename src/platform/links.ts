import { Linking } from 'react-native';

import { wasRestarted } from './restart';

/** Opens a web page, a store page or a new mail in the application that the device has for it. */
export async function openAddress(address: string): Promise<void> {
  await Linking.openURL(address);
}

const LAUNCH_PATIENCE_MS = 500;

/** The link that started the application. A restart of its own doesn't open it again. */
export async function getLaunchAddress(): Promise<string | null> {
  if (await wasRestarted()) return null;
  // With a debugger attached some systems never answer, and the first screen waits for this.
  const nothing = new Promise<null>((resolve) => {
    setTimeout(() => resolve(null), LAUNCH_PATIENCE_MS);
  });
  return Promise.race([Linking.getInitialURL(), nothing]);
}

/** Calls back with each link that the system hands over while the application runs. Answers how to stop. */
export function onAddress(listener: (address: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** The part of a link that says what to open, complete. */
export const completePath = (path: string): string => path;
