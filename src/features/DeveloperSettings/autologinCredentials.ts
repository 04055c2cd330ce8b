import { secureStore } from '@/platform/secureStore';

const SERVER = 'local';

/** What a developer had stored, to be filled into the login page. The app has none of its own. */
export const setAutologinCredentials = (userName: string, password: string) =>
  secureStore.setServerCredentials(SERVER, userName, password);

export const getAutologinCredentials = () => secureStore.getServerCredentials(SERVER);

export const deleteAutologinCredentials = () => secureStore.resetServerCredentials(SERVER);
