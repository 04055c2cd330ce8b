import * as SecureStore from 'expo-secure-store';
import { createSecureStore } from './credentials';
import { readInstallation } from './installation';

const entryOf = (name: string) => `${readInstallation()}.${name}`;

/** An iPhone's backup would take them to another phone. */
const ON_THIS_DEVICE = { keychainAccessible: SecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY };

/** Where tokens and passwords live: the system's keychain or keystore. */
export const secureStore = createSecureStore({
  read: async (name) => SecureStore.getItemAsync(entryOf(name)),
  write: async (name, text) => SecureStore.setItemAsync(entryOf(name), text, ON_THIS_DEVICE),
  remove: async (name) => SecureStore.deleteItemAsync(entryOf(name)),
});
