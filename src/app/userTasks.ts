import type { Middleware } from '@reduxjs/toolkit';
import { getValidToken, handleSelectVendorTool } from '@/auth/launch/actions';
import { authFail, fetchToken } from '@/auth/session/actions';
import { loadCode, loadCodeAhead } from '@/platform/codeLoading';
import { crashReporter } from '@/platform/crashReporter';

/** The tasks of signed-in users. A start that ends on the login screen does without them. */
export const loadUserTasks = async () => (await import('./rootSaga')).rootSaga;
loadCodeAhead(loadUserTasks);

/** With one of these a user is let in. */
const isLettingIn = (action: unknown) =>
  [fetchToken, getValidToken, handleSelectVendorTool].some(({ match }) => match(action));

/**
 * Holds back what lets a user in until the tasks that then have work are listening, so that none of
 * the actions that follow is lost.
 */
export function createUserGate(startTasks: (saga: () => Generator) => void): Middleware {
  let isOpen = false;
  let opening: Promise<void> | undefined;

  const open = async () => {
    startTasks(await loadCode(loadUserTasks));
    isOpen = true;
  };

  return ({ dispatch }) =>
    (next) =>
    (action) => {
      if (isOpen || !isLettingIn(action)) return next(action);
      opening ??= open();
      opening.then(
        () => next(action),
        (error) => {
          opening = undefined;
          crashReporter.captureException(error, { task: 'userTasks' });
          dispatch(authFail({}));
        },
      );
    };
}
