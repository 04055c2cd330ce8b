import type { Middleware } from '@reduxjs/toolkit';
import { getValidToken, handleSelectVendorTool, resumeSession } from '@/auth/launch/actions';
import { authFail, fetchToken } from '@/auth/session/actions';
import { lazyScreen } from '@/navigation/lazyScreen';
import { loadCode } from '@/platform/codeLoading';
import { crashReporter } from '@/platform/crashReporter';
import { sendUnsentWork } from '@/state/unsentWork';

/** What signed-in users need. A start that ends on the login screen does without it. */
export const loadFeatures = () => import('./features');

/** Everything that a signed-in user sees. */
export const AppNavigator = lazyScreen(async () => (await loadFeatures()).AppNavigator);

/** With one of these a user is let in, or leaves. */
const needsFeatures = (action: unknown) =>
  [fetchToken, getValidToken, handleSelectVendorTool, resumeSession, sendUnsentWork].some(
    ({ match }) => match(action),
  );

/**
 * Holds back what lets a user in until the features have joined, so that none of the actions that
 * follow is lost.
 */
export function createUserGate(
  join: (features: Awaited<ReturnType<typeof loadFeatures>>) => Promise<void>,
): Middleware {
  let isOpen = false;
  let opening: Promise<void> | undefined;

  const open = async () => {
    await join(await loadCode(loadFeatures));
    await AppNavigator.prepare();
    isOpen = true;
  };

  return ({ dispatch }) =>
    (next) =>
    (action) => {
      if (isOpen || !needsFeatures(action)) return next(action);
      opening ??= open();
      opening.then(
        () => next(action),
        (error) => {
          opening = undefined;
          crashReporter.captureException(error, { task: 'features' });
          if (!sendUnsentWork.match(action)) dispatch(authFail({}));
        },
      );
    };
}
