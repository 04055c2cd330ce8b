import AsyncStorage from 'expo-sqlite/kv-store';

/** Texts by name, for the persisted state. Holds far more than the 5 MB of a browser's storage. */
export const keyValueStore = {
  getItem: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  setItem: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  removeItem: (key: string): Promise<void> => AsyncStorage.removeItem(key),
};
