import type { Action } from '@reduxjs/toolkit';
import type { TakeableChannel } from 'redux-saga';
import { call, fork, race, take, takeEvery, takeLatest, takeLeading } from 'redux-saga/effects';
import { crashReporter } from '@/platform/crashReporter';
import { subjectOf } from './actions';

/** What a task listens for: an action creator, a type, or several of them. */
type TSource<A extends Action> = ((...args: never[]) => A) | string;
type TPattern<A extends Action> = TSource<A> | readonly TSource<A>[];
type THandler<A extends Action> = (action: A) => unknown;

/**
 * Wraps a handler so that nothing escapes it: a fault is reported and ends this run only, and
 * every other effect task goes on.
 */
const guarded = <Item>(handler: (item: Item) => unknown, action?: (item: Item) => string) =>
  function* run(item: Item) {
    try {
      yield call(handler, item);
    } catch (error) {
      crashReporter.captureException(error, { task: handler.name, action: action?.(item) });
    }
  };

const guardedForAction = <A extends Action>(handler: THandler<A>) =>
  guarded(handler, ({ type }) => type);

const typesOf = <A extends Action>(pattern: TPattern<A>) =>
  (Array.isArray(pattern) ? pattern : [pattern]).map(String);

/** Starts a feature's task, with the watchers that it sets up. */
export const start = (task: () => unknown) => fork(guarded<void>(task));

/** Starts the handler for every action of the pattern; runs go on side by side. */
export const onEvery = <A extends Action>(pattern: TPattern<A>, handler: THandler<A>) =>
  takeEvery<A>(typesOf(pattern), guardedForAction(handler));

/** Starts the handler for every action of the pattern and cancels the run before it. */
export const onLatest = <A extends Action>(pattern: TPattern<A>, handler: THandler<A>) =>
  takeLatest<A>(typesOf(pattern), guardedForAction(handler));

/**
 * Starts the handler for every action of the pattern and cancels the run before it that asked for the same:
 * pages of one list that load side by side would leave a hole in it. Other things are loaded meanwhile.
 */
export const onLatestOfEach = <A extends Action & { meta: unknown }>(
  pattern: TPattern<A>,
  handler: THandler<A>,
) => {
  const types = typesOf(pattern);
  return takeEvery<A>(types, function* runUnlessNewer(action) {
    const isNewer = (other: Action & { meta?: unknown }) =>
      types.includes(other.type) && subjectOf(other.meta) === subjectOf(action.meta);
    yield race([call(guardedForAction(handler), action), take(isNewer)]);
  });
};

/** Starts the handler unless a run is still going on; actions in between are dropped. */
export const onLeading = <A extends Action>(pattern: TPattern<A>, handler: THandler<A>) =>
  takeLeading<A>(typesOf(pattern), guardedForAction(handler));

/** Starts the handler for everything that the channel brings; runs go on side by side. */
export const onEveryFrom = <Item>(
  channel: TakeableChannel<Item>,
  handler: (item: Item) => unknown,
) => takeEvery(channel, guarded(handler));
