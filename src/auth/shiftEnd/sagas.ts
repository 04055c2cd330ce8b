import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { navigateToSelectStore } from '@/auth/launch/navigateToSelectStore';
import {
  selectAssignedShift,
  selectAssignedShiftId,
  selectUserId,
  selectUserName,
  selectUserPrimaryBrand,
} from '@/auth/profile/selectors';
import { navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { leaveShiftSaga, noteLeaving } from '@/auth/session/leaveShift';
import { initBrand } from '@/components/icons/AssetsManager';
import { whenTypingRests } from '@/components/inputs/typing';
import { closeModal, dropQuestions, openModal, withdrawModal } from '@/components/modals/actions';
import { EModals, MODAL_ANIMATION_IN_TIMING } from '@/components/modals/constants';
import type { TModalState } from '@/components/modals/reducer';
import { registerDeviceForNotification } from '@/features/Notifications/actions';
import type { TShift } from '@/features/stores/types';
import { appTranslationSaga } from '@/i18n/sagas';
import { translate } from '@/i18n/translate';
import { connectionChange } from '@/network/connectivity/actions';
import { pauseAfter } from '@/network/connectivity/nextTry';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { CHECK_INTERVAL, networkManager } from '@/network/networkManager';
import { checkConnection } from '@/platform/connectivity';
import { appStateChanged } from '@/state/actions';
import { denySleep, isTimeUnsure, now, nowUnlessAsleep } from '@/utils/clock';
import { parseZoneDate } from '@/utils/dates';
import { SEC_IN_MS, TIME_FORMAT } from '@/utils/time';
import { SHIFT_END_MARGIN } from './constants';

const SCREEN_CHANGE_TIME = 1000;
/** A device that wakes up may need so long to find its network. */
const TIME_TO_CONNECT = 30 * SEC_IN_MS;

const toLogin = () => put(navigateToLogin({ source: ENavigateToLoginActionSource.APP }));

/** Takes the user out of a shift that is over; they stay signed in for the next one. */
function* chooseNextShiftSaga() {
  const brand = yield* select(selectUserPrimaryBrand);
  yield* put(dropQuestions());
  yield* call(navigateToSelectStore);
  networkManager.cleanBrandId();
  initBrand(brand);
  yield* call(appTranslationSaga, brand);
  yield* delay(SCREEN_CHANGE_TIME);
}

/** Tells the back end that the shift is over, and forgets it. */
function* endShiftSaga(shift: TShift) {
  yield* call(leaveShiftSaga, shift);
  // That has ended the push messages, too.
  yield* put(registerDeviceForNotification());
  // The user may have taken the next shift while all this was on its way.
  if ((yield* select(selectAssignedShiftId)) === shift.id) {
    yield* put(cleanUserSessionData({ keepVendorTool: true, softClean: true }));
  }
}

/** The shift that the user has been taken out of, also while the back end can't be told. */
type TLeft = { shift?: TShift; failures: number; nextTry: number };

/** All restaurants' shifts end at the same hours: a back end that fails is told at growing intervals. */
function* tellShiftEndSaga(left: TLeft, shift: TShift) {
  if (left.shift !== shift) Object.assign(left, { shift, failures: 0, nextTry: 0 });
  if (now() < left.nextTry) return;
  try {
    yield* call(endShiftSaga, shift);
  } catch {
    left.failures += 1;
    left.nextTry = now() + pauseAfter(left.failures);
  }
}

/** Who leads the next shift mustn't do so in this one's name: the notice says who is signed in. */
function* tellUserSaga(isStaying: boolean) {
  const name = yield* select(selectUserName);
  const key = isStaying ? 'mobile.common.autologout.staying' : 'mobile.common.autologout';
  yield* put(
    openModal({
      name: EModals.HANDLE_ERROR,
      params: {
        title: translate(`${key}.title`),
        subtitle: translate(`${key}.subtitle`, { name }),
      },
    }),
  );
  yield* delay(MODAL_ANIMATION_IN_TIMING);
}

const isPast = (shift: TShift, time = now()) =>
  Date.parse(shift.endTimestamp) + SHIFT_END_MARGIN < time;

const isReturn = (action: { type: string }) => connectionChange.match(action) && action.payload;

/** Gives whether the shift is really over; false as long as nobody says so. */
function* askTimeSaga({ endTimestamp }: TShift) {
  const name = yield* select(selectUserName);
  const time = parseZoneDate(endTimestamp, `dddd, ${TIME_FORMAT}`);
  const text = (part: string) =>
    translate(`mobile.common.autologout.doubt.${part}`, { name, time });
  let isOver = false;
  const params = {
    title: text('title'),
    subtitle: text('subtitle'),
    confirmButtonText: text('yes'),
    cancelButtonText: text('no'),
    onConfirm(close: () => void) {
      isOver = true;
      close();
    },
    onCancel: () => denySleep(Date.parse(endTimestamp)),
  };
  yield* put(openModal({ name: EModals.CONFIRM, params }));
  const isAsked = (state: { modal: TModalState }) =>
    [state.modal, ...state.modal.queue].some((modal) => modal.params === params);
  while (yield* select(isAsked)) {
    const action = yield* take([closeModal, dropQuestions, connectionChange].map(String));
    // From now on the server can tell.
    if (isReturn(action)) yield* put(withdrawModal(params));
  }
  return isOver;
}

/**
 * Without a network nobody gets in again. Where a shift is only over if the device has slept, its clock may have been
 * set ahead instead: the server knows, or else the user.
 */
function* isLongOverSaga(shift: TShift) {
  while (isPast(shift)) {
    if (isTimeUnsure() && (yield* call(checkConnection))) {
      // Who is only about to hear of the connection isn't offline: the next look ends it.
      return isPast(shift) && (yield* select(selectIsNetworkConnected));
    }
    if (isPast(shift, nowUnlessAsleep())) return true;
    const { isLate } = yield* race({
      hasReturned: take(isReturn),
      isLate: delay(TIME_TO_CONNECT),
    });
    if (!isLate || (yield* call(checkConnection))) continue;
    if (yield* call(askTimeSaga, shift)) return true;
  }
  return false;
}

/** One look at whether the user is still signed in and the shift not long over. */
function* checkTokenAndShiftSaga(left: TLeft) {
  if (!(yield* select(selectUserId))) return;
  const shift = yield* select(selectAssignedShift);
  // First, since tokens are gone for good when their day seems to be over.
  const isOver = shift && (yield* call(isLongOverSaga, shift));
  const { refresh_token: refreshToken } = yield* call([networkManager, networkManager.getTokens]);
  if (!refreshToken) {
    yield toLogin();
    return;
  }
  if (!isOver) return;

  // They may be busy with the next one: only the back end has to hear it again.
  if (left.shift === shift && (yield* select(selectIsNetworkConnected))) {
    yield* call(tellShiftEndSaga, left, shift);
    return;
  }
  yield* call(whenTypingRests);
  const isStaying = yield* select(selectIsNetworkConnected);
  yield* call(tellUserSaga, isStaying);
  if (!isStaying) {
    yield* call(noteLeaving);
    yield toLogin();
    return;
  }
  yield* call(chooseNextShiftSaga);
  yield* call(tellShiftEndSaga, left, shift);
}

const isForeground = (action: { type: string }) =>
  appStateChanged.match(action) && action.payload === 'active';

/** Looks once a minute and whenever the app comes to the foreground, one look at a time. */
export function* autologoutSaga() {
  const left: TLeft = { failures: 0, nextTry: 0 };
  while (true) {
    try {
      yield* call(checkTokenAndShiftSaga, left);
    } catch {
      // The next look makes up for it.
    }
    yield* race([delay(CHECK_INTERVAL), take(isForeground)]);
  }
}
