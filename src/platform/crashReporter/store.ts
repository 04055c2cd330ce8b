import type { Action, Reducer, StoreEnhancer } from '@reduxjs/toolkit';
import { maskSecrets } from './masking';

/** Their payloads are tokens or codes. */
const SECRET_ACTIONS = new Set([
  'FETCH_TOKEN_REQUEST@Auth',
  'FETCH_TOKEN_SUCCESS@Auth',
  'GET_VALID_TOKEN_SUCCESS@APPLAUNCHVALIDATION',
]);
/**
 * The user's own data: neither the slice nor what fills it is reported, the device's storage too. What
 * somebody asks the AI coach is nobody else's business.
 */
const PRIVATE_ACTION = /@(profile|DUDChatBot)$|^persist\//i;

/** Every action is described, so this has to stay cheap. */
const ACTION_LIMITS = { depth: 2, width: 10, text: 200 };
const STATE_LIMITS = { depth: 3, width: 60, text: 200 };

function describeAction(action: Action) {
  const { type, payload, meta }: Action & { payload?: unknown; meta?: unknown } = action;
  const isHidden = SECRET_ACTIONS.has(type) || PRIVATE_ACTION.test(type);
  return {
    category: 'redux.action',
    message: type,
    data: isHidden
      ? {}
      : { payload: maskSecrets(payload, ACTION_LIMITS), meta: maskSecrets(meta, ACTION_LIMITS) },
  };
}

/**
 * Watches the store for the crash reporter: each action leaves a breadcrumb, and a report can tell
 * the state at its time.
 */
export function createStoreWatch(
  onAction: (breadcrumb: ReturnType<typeof describeAction>) => void,
) {
  let getState: (() => unknown) | undefined;

  const storeEnhancer: StoreEnhancer =
    (createStore) =>
    <State, A extends Action, Preloaded>(
      reducer: Reducer<State, A, Preloaded>,
      preloadedState?: Preloaded,
    ) => {
      const store = createStore((state: State | Preloaded | undefined, action: A) => {
        onAction(describeAction(action));
        return reducer(state, action);
      }, preloadedState);
      getState = store.getState;
      return store;
    };

  return { storeEnhancer, readState: () => getState && maskSecrets(getState(), STATE_LIMITS) };
}
