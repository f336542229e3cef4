import { getDevicePushTokenAsync, unregisterForNotificationsAsync } from 'expo-notifications';

/** The device's token at Firebase, through which the operator sends. Throws when there is none. */
export async function getFirebaseToken(): Promise<string> {
  const token: unknown = (await getDevicePushTokenAsync()).data;
  if (typeof token !== 'string') throw new Error('The push service gave no token');
  return token;
}

/** Rejects without a network, and then messages still come. */
export const deleteFirebaseToken = (): Promise<void> => unregisterForNotificationsAsync();
