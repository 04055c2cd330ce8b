import { call } from 'typed-redux-saga';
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
