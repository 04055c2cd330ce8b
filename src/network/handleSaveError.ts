import { call, put } from 'typed-redux-saga';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import type { TErrorParams } from '@/components/modals/types';
import { translate } from '@/i18n/translate';
import { isOfflineSaga, isUnauthorized } from './failures';
import { handleError } from './handleError';
import { isUnsettled, toNotice } from './once/errors';
import { EProblem, isOfEndedSession, ResponseError } from './responseError';

/**
 * Tells the user that something they wanted to save was not. Other requests may fail silently
 * without a network, a save may not: the user would take it for done.
 */
export function* handleSaveError(error: unknown, params?: TErrorParams) {
  const title = translate('mobile.common.notSaved.title');
  if (isUnsettled(error)) {
    yield* put(openModal({ name: EModals.OFFLINE, params: toNotice(error) }));
  } else if (error instanceof ResponseError && error.problem === EProblem.NETWORK_ERROR) {
    // The answer can get lost by itself, and who is online must not look for a network.
    const reason = (yield* call(isOfflineSaga, error)) ? 'offline' : 'again';
    const subtitle = translate(`mobile.common.notSaved.${reason}`);
    yield* put(openModal({ name: EModals.OFFLINE, params: { title, subtitle, ...params } }));
  } else if (isUnauthorized(error) && !isOfEndedSession(error)) {
    yield* call(handleError, error);
    // The login screen tells only of what waits to be sent.
    const told = { title, ...params, subtitle: translate('mobile.common.notSaved.signIn') };
    yield* put(openModal({ name: EModals.HANDLE_ERROR, params: told }));
  } else {
    yield* call(handleError, error, { title, ...params });
  }
}

/** What is entered is held by the running app alone. */
export const unableToStore = () =>
  new ResponseError(translate('mobile.coach.audit.errors.unableToStore'));
