import * as SecureStore from 'expo-secure-store';

import { readInPieces, removePieces, writeInPieces } from './pieces';

/**
 * Texts in the phone's encrypted storage. One entry holds only about 2 kB there, and single sign-on sessions can be
 * longer, so a text is kept in pieces.
 */
const encrypted = {
  get: (key: string) => SecureStore.getItemAsync(key),
  // Also readable behind the lock screen: a request that finds no session there would end it.
  set: (key: string, value: string) =>
    SecureStore.setItemAsync(key, value, { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK }),
  remove: (key: string) => SecureStore.deleteItemAsync(key),
};

export const credentials = {
  get: (key: string): Promise<string | null> => readInPieces(encrypted, key),
  set: (key: string, value: string): Promise<void> => writeInPieces(encrypted, key, value),
  remove: (key: string): Promise<void> => removePieces(encrypted, key),
};
