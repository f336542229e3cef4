import * as SecureStore from 'expo-secure-store';

/** Texts in the phone's encrypted storage. */
export const credentials = {
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(key),
  // Readable while the phone is locked: a request that finds no session then would sign the user out. It doesn't
  // travel to another phone in a backup.
  set: (key: string, value: string): Promise<void> =>
    SecureStore.setItemAsync(key, value, {
      keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    }),
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key),
};
