import type { Action, UnknownAction } from '@reduxjs/toolkit';

/**
 * Two flags for each kind of request: under its base name, whether the last one sent is running, and
 * under `…_FAIL`, whether it has failed.
 */
export type TLoadingState = Record<string, boolean>;

export const loadingInitialState: TLoadingState = {};

const failureOf = (baseName: string) => `${baseName}_FAIL`;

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
    const flags = { [baseName]: phase === 'REQUEST', [failureOf(baseName)]: phase === 'FAIL' };
    const isNews = Object.entries(flags).some(([name, flag]) => state[name] !== flag);
    return isNews ? { ...state, ...flags } : state;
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
