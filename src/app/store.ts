import { createStore } from './createStore';

/** The app's one store; it lives as long as the process. */
export const { store, persistor } = createStore();
