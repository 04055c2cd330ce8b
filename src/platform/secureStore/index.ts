import * as SecureStore from 'expo-secure-store';
import { createSecureStore } from './credentials';
import { readInstallation } from './installation';

const entryOf = (name: string) => `${readInstallation()}.${name}`;

/** Where tokens and passwords live: the system's keychain or keystore. */
export const secureStore = createSecureStore({
  read: async (name) => SecureStore.getItemAsync(entryOf(name)),
  write: async (name, text) => SecureStore.setItemAsync(entryOf(name), text),
  remove: async (name) => SecureStore.deleteItemAsync(entryOf(name)),
});
