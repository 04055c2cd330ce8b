import * as SecureStore from 'expo-secure-store';
import { createSecureStore } from './credentials';

/** Where tokens and passwords live: the system's keychain or keystore. */
export const secureStore = createSecureStore({
  read: (name) => SecureStore.getItemAsync(name),
  write: (name, text) => SecureStore.setItemAsync(name, text),
  remove: (name) => SecureStore.deleteItemAsync(name),
});
