/*
 * Follows the modal actions and logs requests and closings. A saga sees an action after the
 * reducer has handled it, so the state from before is kept in `shown`.
 */
import { isValidElement } from 'react';
import { select } from 'typed-redux-saga';
import { onEvery } from '@/state/tasks';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { closeModal, dropQuestions, openModal, withdrawModal } from './actions';
import { selectModal } from './selectors';

/** Parameters as text, without what only code can use: handlers and drawn elements. */
const describe = (params: object) =>
  JSON.stringify(params, (_, value) => (isValidElement(value) ? undefined : value));

/** Tells analytics which modals users ask for and close. */
export function* modalSaga() {
  let shown = yield* select(selectModal);

  // The last two aren't logged, but must be followed to keep `shown` up to date.
  const changes = [openModal, closeModal, withdrawModal, dropQuestions];
  yield onEvery<ReturnType<(typeof changes)[number]>>(changes, function* followModal(action) {
    // Read before `shown` is renewed: when CONFIRM closes and OFFLINE was waiting, the store
    // already holds OFFLINE, but CONFIRM is logged.
    const { name, params } = shown;
    shown = yield* select(selectModal);
    if (openModal.match(action)) {
      const asked = action.payload;
      logEvent(ECustomEvents.ViewModal, {
        id: asked.name,
        context: asked.params ? describe(asked.params) : '',
      });
    } else if (closeModal.match(action)) {
      logEvent(ECustomEvents.CloseModal, { id: name, context: describe(params) });
    }
  });
}
