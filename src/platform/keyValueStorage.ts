import AsyncStorage from '@react-native-async-storage/async-storage';

/** Persistent texts. In a browser they are kept in local storage. */
export const keyValueStorage = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  remove: (key: string): Promise<void> => AsyncStorage.removeItem(key),
  clear: (): Promise<void> => AsyncStorage.clear(),
  getKeys: (): Promise<readonly string[]> => AsyncStorage.getAllKeys(),
};
