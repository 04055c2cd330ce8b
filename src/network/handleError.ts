import { shallowEqual } from 'react-redux';
import { call, delay, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { cleanProfile, logOut } from '@/auth/session/actions';
import { selectCanEndSession } from '@/auth/session/endSession';
import { closeModal, openModal, withdrawModal } from '@/components/modals/actions';
import { EModals, MODAL_ANIMATION_IN_TIMING } from '@/components/modals/constants';
import { selectModal } from '@/components/modals/selectors';
import type { TErrorParams } from '@/components/modals/types';
import { translate } from '@/i18n/translate';
import { crashReporter } from '@/platform/crashReporter';
import { networkManager } from './networkManager';
import { EProblem, isOfEndedSession, ResponseError } from './responseError';

/** What the error modal shows for a failure; undefined when the user is told nothing. */
export function describeError(error: unknown): TErrorParams | undefined {
  if (!(error instanceof ResponseError)) {
    // A fault of the app's own: its words are for those who mend it.
    crashReporter.captureException(error, { task: 'handleError' });
    return { subtitle: translate('mobile.common.error.subtitle') };
  }
  const { message, problem, description } = error;
  const subtitle = message || problem;

  switch (problem) {
    case EProblem.NETWORK_ERROR:
      return undefined;
    case EProblem.CLIENT_ERROR:
      return { subtitle, traceId: networkManager.traceId };
    case EProblem.SERVER_ERROR:
      return { title: translate('mobile.common.serverError.title'), subtitle };
    case EProblem.TIMEOUT_ERROR:
      return {
        title: translate('mobile.common.timeoutError.title'),
        subtitle: description || translate('mobile.common.timeoutError.subtitle'),
      };
    default:
      return { subtitle };
  }
}

/**
 * The shared answer to a failed request: the user is logged out, sees the error modal, or sees
 * nothing. The caller's parameters replace those of the modal.
 */
export function* handleError(error: unknown, params?: TErrorParams) {
  if (isOfEndedSession(error)) return;
  if (error instanceof ResponseError && error.status === 401) {
    if (yield* select(selectCanEndSession)) yield* put(logOut());
    return;
  }
  const built = describeError(error);
  if (!built) return;
  yield* put(openModal({ name: EModals.HANDLE_ERROR, params: { ...built, ...params } }));
  yield* delay(MODAL_ANIMATION_IN_TIMING);
}

function* untilClosed(content: TErrorParams) {
  yield* delay(MODAL_ANIMATION_IN_TIMING);
  for (;;) {
    const { params, queue } = yield* select(selectModal);
    const open = [params, ...queue.map((next) => next.params)];
    if (!open.some((one) => shallowEqual(one, content))) return;
    yield* take(closeModal);
  }
}

/**
 * Tells the user all of this, and gives whether they have closed it: until then, they may never have seen it. It goes
 * with their session, since the next user has nothing to do with it.
 */
export function* untilRead(told: TErrorParams): SagaGenerator<boolean> {
  const content = { ...told, isWhole: true };
  yield* put(openModal({ name: EModals.HANDLE_ERROR, params: content }));
  const { hasLeft } = yield* race({
    hasLeft: take(cleanProfile),
    isRead: call(untilClosed, content),
  });
  if (hasLeft) yield* put(withdrawModal(content));
  return !hasLeft;
}
