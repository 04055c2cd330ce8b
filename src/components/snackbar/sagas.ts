/*
 * Turns each request for a message into hide, wait and show, so that the old strip can go before
 * the new text appears.
 */
import { delay, put } from 'typed-redux-saga';
import { onEvery } from '@/state/tasks';
import { resetSnackbar, showSnackbar, showSnackbarSuccess } from './actions';

/** How long the strip that shows needs to go, in ms. */
export const DEFAULT_SNACKBAR_ANIMATION_DELAY = 100;

export function* showSnackbarSaga({ payload }: ReturnType<typeof showSnackbar>) {
  try {
    yield* put(resetSnackbar());
    // Without this wait the text would change within the strip that still shows.
    yield* delay(DEFAULT_SNACKBAR_ANIMATION_DELAY);
    yield* put(showSnackbarSuccess(payload));
  } catch {
    yield* put(resetSnackbar());
  }
}

export function* snackBarSaga() {
  yield onEvery(showSnackbar, showSnackbarSaga);
}
