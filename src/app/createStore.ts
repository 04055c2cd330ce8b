import { configureStore, type Store } from '@reduxjs/toolkit';
import { type Persistor, persistStore } from 'redux-persist';
import createSagaMiddleware, { type Task } from 'redux-saga';
import { networkManager } from '@/network/networkManager';
import { dropTurns } from '@/network/turns';
import { subscribeToAppState } from '@/platform/appState';
import { crashReporter } from '@/platform/crashReporter';
import { onStoreNow } from '@/state/storedState';
import { createPersistence } from './persistence';
import type { TFeatureState, TSignInState } from './rootReducer';
import { signInSaga } from './signInSaga';
import { createSignInSlices } from './signInSlices';
import { createSlices } from './slices';
import { createUserGate } from './userTasks';

/**
 * Phones may end an app that is put away without another word, and Android holds back its timers, which
 * storing waits for otherwise.
 */
function storeWhileAway(store: Store, persistor: Persistor) {
  let isAway = false;
  let isFlushing = false;
  const flush = () => {
    // It is an action, too.
    if (!isAway || isFlushing) return;
    isFlushing = true;
    void persistor.flush();
    isFlushing = false;
  };
  subscribeToAppState((state) => {
    isAway = state === 'background';
    flush();
  });
  store.subscribe(flush);
}

/** Makes the state store, starts reading what the last run stored, and starts the effect tasks. */
export function createStore() {
  const persistence = createPersistence();
  const sagaMiddleware = createSagaMiddleware({
    onError: (error, { sagaStack }) => crashReporter.captureException(error, { sagaStack }),
  });
  const tasks: Task[] = [];
  let isOver = false;
  const startTasks = (saga: () => Generator) => {
    if (!isOver) tasks.push(sagaMiddleware.run(saga));
  };
  const slices = createSlices<TSignInState, TFeatureState>(createSignInSlices(persistence));
  const store = configureStore({
    reducer: persistence.withRootEntry(slices.reducer),
    middleware: (defaults) =>
      defaults({ immutableCheck: false, serializableCheck: false }).concat(
        createUserGate(async ({ createFeatureSlices, rootSaga }) => {
          await slices.join(createFeatureSlices(persistence), store.dispatch, readStored);
          startTasks(rootSaga);
        }),
        sagaMiddleware,
      ),
    enhancers: (defaults) => defaults().concat(crashReporter.storeEnhancer),
    devTools: false,
  });
  const persistor = persistStore(store);
  /** Also reads the entries of slices that have come since the last time. */
  const readStored = () =>
    new Promise<void>((resolve) => {
      if (isOver) return;
      persistor.persist();
      const check = () => persistor.getState().registry.length > 0 || resolve();
      persistor.subscribe(check);
      check();
    });
  onStoreNow(async (slice) => {
    await persistor.flush();
    return persistence.isWritten(slice);
  }, persistence.areAllRead);
  storeWhileAway(store, persistor);
  startTasks(signInSaga);

  const { apiConfig } = store.getState().config;
  if (apiConfig) networkManager.setApiConfig(apiConfig);

  return {
    store,
    persistor,
    /** For tests, in which an app ends before the process does. */
    cancelTasks: () => {
      isOver = true;
      for (const task of tasks) task.cancel();
      dropTurns();
    },
  };
}
