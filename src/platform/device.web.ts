import Constants from 'expo-constants';

import type { OperatingSystem } from './device';

export const operatingSystem: OperatingSystem = 'web';

export const applicationVersion: string = Constants.expoConfig?.version ?? '';

const DEVICE_ID_KEY = 'browser-device-id';

/** Browsers have no device identifier: a random one is kept in the page's storage. */
export async function getDeviceId(): Promise<string> {
  const known = window.localStorage.getItem(DEVICE_ID_KEY);
  if (known) return known;
  const id = crypto.randomUUID();
  window.localStorage.setItem(DEVICE_ID_KEY, id);
  return id;
}
