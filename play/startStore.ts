import {
  configureStore,
  type Middleware,
  type Reducer,
  Tuple,
  type UnknownAction,
} from '@reduxjs/toolkit';
import createSagaMiddleware, { type Task } from 'redux-saga';

type TCreator<Payload> = { match(action: unknown): action is { payload: Payload } };

let running: Task[] = [];

/**
 * For unit tests: a store with the effect tasks in question, and what went through it. The tasks
 * of the store before end, so that they don't listen to this one's device.
 */
export function startStore<State>(reducer: Reducer<State>, ...tasks: (() => Generator)[]) {
  const actions: unknown[] = [];
  const recorder: Middleware = () => (next) => (action) => {
    actions.push(action);
    return next(action);
  };
  const saga = createSagaMiddleware();
  const store = configureStore<State, UnknownAction, Tuple<Middleware[]>>({
    reducer,
    middleware: () => new Tuple<Middleware[]>(saga, recorder),
  });
  for (const task of running) task.cancel();
  running = tasks.map((task) => saga.run(task));

  return {
    store,
    dispatch: store.dispatch,
    getState: store.getState,
    actions,
    /** What the actions of one kind carried, in their order. */
    payloadsOf: <Payload>({ match }: TCreator<Payload>) =>
      actions.flatMap((action) => (match(action) ? [action.payload] : [])),
    areTasksRunning: () => running.every((task) => task.isRunning()),
  };
}
