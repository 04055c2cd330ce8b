import type { Action, UnknownAction } from '@reduxjs/toolkit';
import type { TApiActionFamily } from './actions';

/** One flag for each kind of request: true while the last one sent is running. */
export type TLoadingState = Record<string, boolean>;

export const loadingInitialState: TLoadingState = {};

const PHASE = /^(.*)_(REQUEST|SUCCESS|FAIL)/;

/**
 * Makes the reducer of the loading flags for the given families; other actions leave it as is. With
 * a `stop` action the tasks that run are stopped, and none of them will say that its request is over.
 */
export function createLoadingReducer(families: readonly TApiActionFamily[], stop?: Action) {
  const followed = new Set(
    families.flatMap(({ request, success, fail }) => [request.type, success.type, fail.type]),
  );

  return function loadingReducer(
    state: TLoadingState = loadingInitialState,
    action: UnknownAction,
  ): TLoadingState {
    if (action.type === stop?.type) return loadingInitialState;
    if (!followed.has(action.type)) return state;
    const [, baseName, phase] = PHASE.exec(action.type) ?? [];
    if (baseName === undefined) return state;
    const isLoading = phase === 'REQUEST';
    return state[baseName] === isLoading ? state : { ...state, [baseName]: isLoading };
  };
}

export const selectLoading = (state: { loading: TLoadingState }) => state.loading;

/** True when a request of at least one of the given base names is running. */
export function selectLoadingStatus(loading: TLoadingState, baseNames?: readonly string[]) {
  return baseNames?.some((baseName) => loading[baseName]) ?? false;
}
