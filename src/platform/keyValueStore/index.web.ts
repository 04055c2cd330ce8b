import { createStore, del, get, set } from 'idb-keyval';
import type { keyValueStore as native } from './index';

const store = createStore('app-state', 'entries');

export const keyValueStore: typeof native = {
  getItem: async (key) => (await get<string>(key, store)) ?? null,
  setItem: (key, value) => set(key, value, store),
  removeItem: (key) => del(key, store),
};
