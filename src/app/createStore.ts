import { configureStore } from '@reduxjs/toolkit';
import { persistStore } from 'redux-persist';
import createSagaMiddleware from 'redux-saga';
import { networkManager } from '@/network/networkManager';
import { crashReporter } from '@/platform/crashReporter';
import { onStoreNow } from '@/state/storedState';
import { createPersistence } from './persistence';
import { createRootReducer } from './rootReducer';
import { rootSaga } from './rootSaga';

/** Makes the state store, starts reading what the last run stored, and starts the effect tasks. */
export function createStore() {
  const persistence = createPersistence();
  const sagaMiddleware = createSagaMiddleware({
    onError: (error, { sagaStack }) => crashReporter.captureException(error, { sagaStack }),
  });
  const store = configureStore({
    reducer: persistence.withRootEntry(createRootReducer(persistence)),
    middleware: (defaults) =>
      defaults({ immutableCheck: false, serializableCheck: false }).concat(sagaMiddleware),
    enhancers: (defaults) => defaults().concat(crashReporter.storeEnhancer),
    devTools: false,
  });
  const persistor = persistStore(store);
  onStoreNow(async () => {
    await persistor.flush();
    return persistence.isEverythingWritten();
  });
  const task = sagaMiddleware.run(rootSaga);

  const { apiConfig } = store.getState().config;
  if (apiConfig) networkManager.setApiConfig(apiConfig);

  return { store, persistor, sagaMiddleware, task };
}
