import * as SecureStore from 'expo-secure-store';

/** Texts in the phone's encrypted storage. */
export const credentials = {
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(key),
  // Must be readable while the phone is locked, or a request in the background would find no session and sign the user
  // out. "This device only" keeps the session out of backups for other phones.
  set: (key: string, value: string): Promise<void> =>
    SecureStore.setItemAsync(key, value, {
      keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    }),
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key),
};
