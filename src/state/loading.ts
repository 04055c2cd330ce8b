import type { Action, UnknownAction } from '@reduxjs/toolkit';
import { subjectOf } from './actions';

/**
 * Two flags for each kind of request: under its base name, whether the last one sent is running, and
 * under `…_FAIL`, whether it has failed. Beside them stand the same flags for each `meta`, only while they
 * are true.
 */
export type TLoadingState = Record<string, boolean>;

export const loadingInitialState: TLoadingState = {};

const failureOf = (baseName: string) => `${baseName}_FAIL`;
const about = (flag: string, meta: unknown) => `${flag} ${subjectOf(meta)}`;

const PHASE = /^(.*)_(REQUEST|SUCCESS|FAIL)@/;

/**
 * Makes the reducer of the loading flags. It follows every request by the names of its actions, so
 * none can be forgotten. With a `stop` action the tasks that run are stopped, and none of them will
 * say that its request is over.
 */
export const createLoadingReducer = (stop?: Action) =>
  function loadingReducer(
    state: TLoadingState = loadingInitialState,
    action: UnknownAction,
  ): TLoadingState {
    if (action.type === stop?.type) return loadingInitialState;
    const [, baseName, phase] = PHASE.exec(action.type) ?? [];
    if (baseName === undefined) return state;
    const meta = 'meta' in action ? action.meta : undefined;
    const [isRunning, hasFailed] = [phase === 'REQUEST', phase === 'FAIL'];
    const flags = { [baseName]: isRunning, [failureOf(baseName)]: hasFailed };
    const ownFlags = {
      [about(baseName, meta)]: isRunning,
      [about(failureOf(baseName), meta)]: hasFailed,
    };
    const isNews =
      Object.entries(flags).some(([name, flag]) => state[name] !== flag) ||
      Object.entries(ownFlags).some(([name, flag]) => (state[name] ?? false) !== flag);
    if (!isNews) return state;
    const next = { ...state, ...flags, ...ownFlags };
    // Whoever asks for many things leaves nothing behind.
    for (const [name, flag] of Object.entries(ownFlags)) if (!flag) delete next[name];
    return next;
  };

export const selectLoading = (state: { loading: TLoadingState }) => state.loading;

/** True when a request of at least one of the given base names is running. */
export function selectLoadingStatus(loading: TLoadingState, baseNames?: readonly string[]) {
  return baseNames?.some((baseName) => loading[baseName]) ?? false;
}

/** What `makeApiActions` gives, as far as its flag goes. */
export type TRequestFamily = { readonly actionBaseName: string };

/** Makes a selector that is true while a request of one of these families is running. */
export const makeSelectIsLoading =
  (...families: readonly TRequestFamily[]) =>
  (state: { loading: TLoadingState }) =>
    families.some(({ actionBaseName }) => state.loading[actionBaseName]);

/** Makes a selector that is true when the last request of one of these families has failed. */
export const makeSelectHasFailed =
  (...families: readonly TRequestFamily[]) =>
  (state: { loading: TLoadingState }) =>
    families.some(({ actionBaseName }) => state.loading[failureOf(actionBaseName)]);

/** Makes the two selectors of what a family was asked for with this meta. */
export function makeSelectProgressOf({ actionBaseName }: TRequestFamily, meta: unknown) {
  const isTrue = (name: string) => (state: { loading: TLoadingState }) =>
    state.loading[name] ?? false;
  return {
    selectIsLoading: isTrue(about(actionBaseName, meta)),
    selectHasFailed: isTrue(about(failureOf(actionBaseName), meta)),
  };
}
