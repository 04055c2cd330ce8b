import type { Action, Reducer, StoreEnhancer } from '@reduxjs/toolkit';
import { isRecord } from '@/utils/records';
import { maskText, SECRET_NAME } from './masking';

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

const ID = /(id|ids|type|status)$/i;
const MOST_FIELDS = 60;

/**
 * Ids, numbers and marks: what tells how something came about. Any other text may be one that somebody is
 * writing, and perhaps never sends. Every action is described, so this has to stay cheap.
 */
function outline(value: unknown, depth: number, name = ''): unknown {
  if (SECRET_NAME.test(name)) return undefined;
  if (typeof value === 'string') return ID.test(name) ? maskText(value.slice(0, 100)) : '…';
  if (typeof value === 'function') return undefined;
  if (typeof value !== 'object' || value === null) return value;
  if (depth === 0) return Array.isArray(value) ? `[${value.length}]` : '{…}';
  if (Array.isArray(value)) {
    return value.slice(0, MOST_FIELDS).map((item) => outline(item, depth - 1, name));
  }
  return Object.fromEntries(
    Object.entries(value)
      .slice(0, MOST_FIELDS)
      .map(([key, item]) => [key, outline(item, depth - 1, key)]),
  );
}

function describeAction(action: Action) {
  const { type, payload, meta }: Action & { payload?: unknown; meta?: unknown } = action;
  const isHidden = SECRET_ACTIONS.has(type) || PRIVATE_ACTION.test(type);
  return {
    category: 'redux.action',
    message: type,
    data: isHidden ? {} : { payload: outline(payload, 2), meta: outline(meta, 2) },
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

  /** Which requests are under way is filed by what they ask for, in words that people have typed. */
  const readState = () => {
    const state = getState?.();
    const { loading: _, ...told } = isRecord(state) ? state : {};
    return outline(told, 2);
  };

  return { storeEnhancer, readState };
}
