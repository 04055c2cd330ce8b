import type { Action } from '@reduxjs/toolkit';
import { call } from 'typed-redux-saga';
import { onEvery } from '@/state/tasks';
import { networkManager } from './networkManager';
import { ofEndedSession } from './responseError';

export const isInSession = (userId?: number | string) =>
  userId !== undefined && String(networkManager.session.userId) === String(userId);

/**
 * Sends something in its author's name. Whose turn comes after another user has signed in, stays: it
 * would be recorded as that one's.
 */
export function* inNameOf<Answer>(
  userId: number | string | undefined,
  request: () => Promise<Answer>,
) {
  if (!isInSession(userId)) throw ofEndedSession();
  return yield* call(request);
}

/**
 * Starts the handler unless a run is still going on for this user, whose second press is the first one. What
 * somebody before them has left hanging holds up nobody.
 */
export function onLeadingOfUser<A extends Action>(
  pattern: Parameters<typeof onEvery<A>>[0],
  handler: (action: A) => unknown,
) {
  let leading: typeof networkManager.session | undefined;
  return onEvery<A>(pattern, function* lead(action) {
    const { session } = networkManager;
    if (leading === session) return;
    leading = session;
    try {
      yield* call(handler, action);
    } finally {
      if (leading === session) leading = undefined;
    }
  });
}
