/*
 * Sends the three requests of the tablet login to the back end and brings the outcome to the user.
 * The screen puts its callbacks into the request's meta; on success they are found again in the
 * success action's meta and called here. Failures go to a handler of their own, and the callbacks
 * aren't run then.
 */
import { put } from 'redux-saga/effects';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { handleSaveError } from '@/network/handleSaveError';
import { onLeadingOfUser } from '@/network/inNameOf';
import { requestTask } from '@/network/requestTask';
import { onEvery, onLatest } from '@/state/tasks';
import { tabletCodeCheck, tabletLogin, tabletLoginRefusal } from './actions';
import { checkTabletCode, confirmTabletCode } from './api';

const tellFailure = (error: unknown) =>
  handleSaveError(error, {
    title: translate('mobile.restaurantMicroApp.login.modal.failed.title'),
  });
/**
 * An error for which `isAtFault` holds doesn't come to `tellFailure`: `checkTabletCode` makes `{
 * valid: false }` of it, and that counts as a success.
 */
const check = requestTask(tabletCodeCheck, ({ meta }) => checkTabletCode(meta.code), tellFailure);
const logIn = requestTask(tabletLogin, ({ meta }) => confirmTabletCode(meta.code), tellFailure);
/** The back end answers a refusal by an error. */
const refuse = requestTask(
  tabletLoginRefusal,
  () => confirmTabletCode(''),
  function* sayRefused() {
    yield put(
      openModal({
        name: EModals.CONFIRM_V2,
        params: {
          title: 'mobile.restaurantMicroApp.login.modal.failed.title',
          subtitle: 'mobile.restaurantMicroApp.login.modal.failed.subtitle',
          showConfirmButton: false,
          cancelButtonText: 'mobile.common.ok',
        },
      }),
    );
  },
);

export function* tabletLoginSaga() {
  yield onLeadingOfUser(tabletCodeCheck.request, check);
  yield onEvery(
    tabletCodeCheck.success,
    ({ payload, meta }: ReturnType<typeof tabletCodeCheck.success>) => meta.onAnswer(payload.valid),
  );
  yield onLatest(tabletLogin.request, logIn);
  yield onEvery(tabletLogin.success, ({ meta }: ReturnType<typeof tabletLogin.success>) =>
    meta.onSuccess(),
  );
  // Nothing here waits for its success, so the user hears of a refusal only through `sayRefused`.
  yield onLatest(tabletLoginRefusal.request, refuse);
}
