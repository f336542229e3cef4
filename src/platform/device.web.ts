import Constants from 'expo-constants';

import type { OperatingSystem } from './device';

export const operatingSystem: OperatingSystem = 'web';

export const applicationVersion: string = Constants.expoConfig?.version ?? '';

const DEVICE_ID_KEY = 'browser-device-id';

/** A browser has no identifier of its own: one is drawn and kept until the page's storage is emptied. */
export async function getDeviceId(): Promise<string> {
  const known = window.localStorage.getItem(DEVICE_ID_KEY);
  if (known) return known;
  const id = crypto.randomUUID();
  window.localStorage.setItem(DEVICE_ID_KEY, id);
  return id;
}
