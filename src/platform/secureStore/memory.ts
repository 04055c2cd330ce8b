import { createSecureStore } from './credentials';

/** What tests see and prepare. */
export const secrets = new Map<string, string>();

export const secureStore = createSecureStore({
  read: async (name) => secrets.get(name),
  write: async (name, text) => {
    secrets.set(name, text);
  },
  remove: async (name) => {
    secrets.delete(name);
  },
});
