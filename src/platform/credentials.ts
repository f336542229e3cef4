import * as SecureStore from 'expo-secure-store';

import { readInPieces, removePieces, writeInPieces } from './pieces';

/**
 * Texts in the phone's encrypted storage. An entry holds only about 2 kB and single sign-on sessions can be longer, so
 * texts are stored in pieces.
 */
const encrypted = {
  get: (key: string) => SecureStore.getItemAsync(key),
  // Readable while the phone is locked: a request that finds no session then would sign the user out. It doesn't
  // travel to another phone in a backup.
  set: (key: string, value: string) =>
    SecureStore.setItemAsync(key, value, {
      keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    }),
  remove: (key: string) => SecureStore.deleteItemAsync(key),
};

export const credentials = {
  get: (key: string): Promise<string | null> => readInPieces(encrypted, key),
  set: (key: string, value: string): Promise<void> => writeInPieces(encrypted, key, value),
  remove: (key: string): Promise<void> => removePieces(encrypted, key),
};
