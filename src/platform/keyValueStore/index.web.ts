import { createStore, delMany, getMany, setMany } from 'idb-keyval';
import type { keyValueStore as native } from './index';

const store = createStore('app-state', 'entries');

export const keyValueStore: typeof native = {
  getItems: async (keys) => (await getMany<string>([...keys], store)).map((value) => value ?? null),
  setItems: (items) => setMany(items, store),
  removeItems: (keys) => delMany([...keys], store),
};
