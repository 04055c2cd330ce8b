import AsyncStorage from 'expo-sqlite/kv-store';

/** Texts by name, for the persisted state. Holds far more than the 5 MB of a browser's storage. */
export const keyValueStore = {
  getItems: async (keys: readonly string[]): Promise<(string | null)[]> => {
    const found = new Map(await AsyncStorage.multiGet([...keys]));
    return keys.map((key) => found.get(key) ?? null);
  },
  /** Writes all of the texts or none. */
  setItems: (items: [key: string, value: string][]): Promise<void> => AsyncStorage.multiSet(items),
  removeItems: (keys: readonly string[]): Promise<void> => AsyncStorage.multiRemove([...keys]),
};
