import { getAndroidId, getIosIdForVendorAsync, nativeApplicationVersion } from 'expo-application';
import { Platform } from 'react-native';

export type OperatingSystem = 'android' | 'ios' | 'web';

export const operatingSystem: OperatingSystem = Platform.OS === 'ios' ? 'ios' : 'android';

/** The installed application's version as the operating system reports it. */
export const applicationVersion: string = nativeApplicationVersion ?? '';

/** Stable for this application on this device. Throws when the system provides none. */
export async function getDeviceId(): Promise<string> {
  const id = operatingSystem === 'ios' ? await getIosIdForVendorAsync() : getAndroidId();
  if (!id) throw new Error('The system gave no identifier of this device');
  return id;
}
