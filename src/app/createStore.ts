import { configureStore } from '@reduxjs/toolkit';
import { persistStore } from 'redux-persist';
import createSagaMiddleware, { type Task } from 'redux-saga';
import { networkManager } from '@/network/networkManager';
import { crashReporter } from '@/platform/crashReporter';
import { onStoreNow } from '@/state/storedState';
import { createPersistence } from './persistence';
import { createRootReducer } from './rootReducer';
import { signInSaga } from './signInSaga';
import { createUserGate } from './userTasks';

/** Makes the state store, starts reading what the last run stored, and starts the effect tasks. */
export function createStore() {
  const persistence = createPersistence();
  const sagaMiddleware = createSagaMiddleware({
    onError: (error, { sagaStack }) => crashReporter.captureException(error, { sagaStack }),
  });
  const tasks: Task[] = [];
  const startTasks = (saga: () => Generator) => {
    tasks.push(sagaMiddleware.run(saga));
  };
  const store = configureStore({
    reducer: persistence.withRootEntry(createRootReducer(persistence)),
    middleware: (defaults) =>
      defaults({ immutableCheck: false, serializableCheck: false }).concat(
        createUserGate(startTasks),
        sagaMiddleware,
      ),
    enhancers: (defaults) => defaults().concat(crashReporter.storeEnhancer),
    devTools: false,
  });
  const persistor = persistStore(store);
  onStoreNow(async () => {
    await persistor.flush();
    return persistence.isEverythingWritten();
  });
  startTasks(signInSaga);

  const { apiConfig } = store.getState().config;
  if (apiConfig) networkManager.setApiConfig(apiConfig);

  return {
    store,
    persistor,
    /** For tests, in which an app ends before the process does. */
    cancelTasks: () => {
      for (const task of tasks) task.cancel();
    },
  };
}
