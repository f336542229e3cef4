import AsyncStorage from '@react-native-async-storage/async-storage';

// A browser page has no encrypted storage of its own; this version serves development and tests.
const PREFIX = 'credentials.';

export const credentials = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(PREFIX + key),
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(PREFIX + key, value),
  remove: (key: string): Promise<void> => AsyncStorage.removeItem(PREFIX + key),
};
