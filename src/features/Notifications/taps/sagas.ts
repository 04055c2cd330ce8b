import { buffers, eventChannel } from 'redux-saga';
import { call, delay, put, select } from 'typed-redux-saga';
import * as v from 'valibot';
import {
  selectIsAtHome,
  selectIsShifManagerVendorTool,
  selectSelectedVendorTool,
} from '@/auth/launch/selectors';
import { agreeToTerms } from '@/auth/legal/actions';
import { selectIsAgreementDue } from '@/auth/legal/selectors';
import {
  selectAssignedStoreId,
  selectIsActivityFeedVisible,
  selectIsSignedIn,
  selectUserVelmoraId,
} from '@/auth/profile/selectors';
import { navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import { closeSheets } from '@/components/bottomSheet/openSheets';
import { showSnackbar } from '@/components/snackbar/actions';
import { EMappEventLogger } from '@/features/MicroApps/constants';
import { ERoutineEventLogger } from '@/features/Routines/constants';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { isInAppStack } from '@/navigation/service';
import { timeForOthers } from '@/network/connectivity/others';
import { crashReporter } from '@/platform/crashReporter';
import { push, type TPushData } from '@/platform/push';
import { toNotice } from '@/platform/push/toNotice';
import { appStateChanged } from '@/state/actions';
import { onEvery, onEveryFrom, onLatest, start } from '@/state/tasks';
import { logClick } from '@/utils/analytics';
import { SEC_IN_MS } from '@/utils/time';
import {
  checkLinkingNotificationPayload,
  handleMicroAppNotificationNavigation,
  handleNotificationNavigation,
  notificationReading,
  openNotification,
  refreshNotifications,
  resetLinkingNotificationPayload,
} from '../actions';
import { countNotifications } from '../center/sagas';
import { type ENotificationDataType, ENotificationName, ENotificationStatus } from '../constants';
import { getIsAboutRoutines, getIsStores, getNotificationDataType } from '../kinds';
import { selectLinkingNotificationPayload } from '../selectors';
import { notificationData, type TNotificationData, type TNotificationHistoryItem } from '../types';
import { handleViewNotification } from './link';
import { registrationSaga } from './registration';
import { navigateToActivityFeed, navigateToRoutines, openPostOverAll } from './targets';

const tell = (key: TTextKey) => put(showSnackbar({ text: translate(key) }));

// What a notification is about

type TPress = { data: TNotificationData; isInCenter: boolean };

function* openMicroAppSaga({ data, isInCenter }: TPress) {
  const { mappId, notificationTarget, notificationId } = data;
  if (!mappId) return;
  const { NOTIFICATION_CENTER, NOTIFICATION } = EMappEventLogger;
  logClick({ where: isInCenter ? NOTIFICATION_CENTER : NOTIFICATION, mappId });
  const target = { mappId, notificationTarget, notificationId };
  yield* put(handleMicroAppNotificationNavigation(target));
}

function* openFeedSaga({ data, isInCenter }: TPress) {
  const tool = yield* select(selectSelectedVendorTool);
  if (!(yield* select(selectIsActivityFeedVisible))) yield tell('mobile.notification.noFeed');
  else if (isInCenter && data.feedId) openPostOverAll(data.feedId, data.commentId);
  else navigateToActivityFeed(tool, data);
}

/** Routines are those of the restaurant whose shift the user leads. */
function* openRoutinesSaga({ data }: TPress) {
  if (!getIsAboutRoutines(data)) return;
  const { storeId, notificationName } = data;
  if (!(yield* select(selectIsShifManagerVendorTool))) {
    yield tell('mobile.notification.noShift');
    return;
  }
  const present = yield* select(selectAssignedStoreId);
  if (storeId && storeId !== String(present)) {
    yield tell('mobile.notification.otherRestaurant');
    return;
  }
  navigateToRoutines(notificationName === ENotificationName.MISSED_CHECKLIST);
}

const openers: Record<ENotificationDataType, (press: TPress) => Generator> = {
  MICRO_APP_NOTIFICATION: openMicroAppSaga,
  ACTIVITY_FEED_NOTIFICATION: openFeedSaga,
  *SUCCESS_ROUTINE_NOTIFICATION(press) {
    logClick({ where: ERoutineEventLogger.ROUTINE_NOTIFICATION_PRESS });
    yield* openRoutinesSaga(press);
  },
  ROUTINE_NOTIFICATION: openRoutinesSaga,
};

function* openTargetSaga(press: TPress) {
  closeSheets();
  yield* call(openers[getNotificationDataType(press.data)], press);
}

// A tap on a phone's notification, or a link to one

const HOMES = [
  EAppNavigatorRoutes.STORE_NAVIGATOR,
  EAppNavigatorRoutes.AREA_COACH_HOME,
  EAppNavigatorRoutes.TEAM_MEMBER_APP,
];

/** What nobody can open waits; what isn't this user's, or leads nowhere, is dropped. */
function* openHeldSaga() {
  const held = yield* select(selectLinkingNotificationPayload);
  if (!held || !(yield* select(selectIsAtHome)) || (yield* select(selectIsAgreementDue))) return;
  yield* put(resetLinkingNotificationPayload());

  if (held.velmoraId && held.velmoraId !== (yield* select(selectUserVelmoraId))) {
    yield tell('mobile.notification.otherUser');
    return;
  }
  const { success, output: data } = v.safeParse(notificationData, held.data);
  if (!success) {
    crashReporter.addBreadcrumb({ category: 'API', message: 'Unable to navigate by notification' });
    return;
  }
  yield* call(openTargetSaga, { data, isInCenter: false });
  const { notificationId } = data;
  const isStores = getIsStores(data);
  // A restaurant's are for who leads its shift.
  const isManager = yield* select(selectIsShifManagerVendorTool);
  if (!notificationId || (isStores && !isManager)) return;
  yield* put(notificationReading.request(undefined, { notificationId, isStores }));
}

function* openTappedSaga() {
  if (HOMES.some(isInAppStack)) yield* call(openHeldSaga);
}

/** The notice that was in the way goes back to the home first. */
function* openAfterAgreementSaga() {
  yield* delay(0);
  yield* call(openHeldSaga);
}

// A press in the notification center

const dataOf = ({ body = {}, ...item }: TNotificationHistoryItem): TNotificationData => {
  const { notificationTarget, feedId, commentId, customGroupId, customGroupName } = body;
  return {
    ...item,
    mappId: notificationTarget?.mappId ?? item.mappId,
    notificationTarget: notificationTarget?.link,
    feedId: feedId ?? item.feedId,
    commentId,
    customGroupId: customGroupId ?? item.customGroupId,
    customGroupName,
  };
};

function* openNotificationSaga({ payload: item }: ReturnType<typeof openNotification>) {
  yield* call(openTargetSaga, { data: dataOf(item), isInCenter: true });
  if (item.status !== ENotificationStatus.SENT) return;
  const { notificationId } = item;
  yield* put(
    notificationReading.request(undefined, { notificationId, isStores: getIsStores(item) }),
  );
}

// Push messages

type TPushEvent = { isTap: boolean; data: TPushData };

/** The tap that has opened the app is told at once, before anybody takes it. */
const createPushChannel = () =>
  eventChannel<TPushEvent>(
    (emit) =>
      push.subscribe({
        onTap: (data) => emit({ isTap: true, data }),
        onMessage: (data) => emit({ isTap: false, data }),
      }),
    buffers.expanding(),
  );

const FOREGROUND_NOTIFICATION = 'ForegroundNotification';

function createPushSaga() {
  /** What the back end is about to be asked after: once for all that comes meanwhile. */
  let news: TPushData[] = [];

  function* askSaga() {
    yield* delay(timeForOthers());
    const isAboutMicroApp = news.some(({ mappId }) => mappId);
    news = [];
    if (!(yield* select(selectIsAtHome))) return;
    // The lists are asked for when they are looked at, or when a micro-app's message may come up by itself.
    const isListed = isAboutMicroApp || isInAppStack(EAppNavigatorRoutes.NOTIFICATION_CENTER_V2);
    yield* isListed ? put(refreshNotifications()) : call(countNotifications);
  }

  return function* pushSaga({ isTap, data }: TPushEvent) {
    if (isTap) {
      yield* call(handleViewNotification, data);
      return;
    }
    // Who was logged out without a network still gets their messages here, until the next user signs in.
    if (!(yield* select(selectIsSignedIn))) return;
    if (data.type === FOREGROUND_NOTIFICATION) yield* call(push.show, toNotice(data));
    if (news.push(data) === 1) yield* call(askSaga);
  };
}

/** A home is drawn, and asks for what it shows, before this does. */
const AFTER_HOME = SEC_IN_MS;

function* refreshAtHomeSaga() {
  yield* delay(AFTER_HOME);
  yield* put(refreshNotifications());
}

/** What came while the app was put away has told nobody. */
function* refreshOnReturnSaga({ payload }: ReturnType<typeof appStateChanged>) {
  if (payload === 'active' && (yield* select(selectIsAtHome))) yield* put(refreshNotifications());
}

/** A logout that fails leaves the user their notices. */
function* clearNoticesSaga({ payload }: ReturnType<typeof navigateToLogin>) {
  if (payload.source === ENavigateToLoginActionSource.USER) yield* call(push.clear);
}

export function* notificationSaga() {
  yield start(registrationSaga);
  yield onLatest(handleNotificationNavigation, openTappedSaga);
  yield onLatest(checkLinkingNotificationPayload, openHeldSaga);
  yield onLatest(checkLinkingNotificationPayload, refreshAtHomeSaga);
  yield onLatest(appStateChanged, refreshOnReturnSaga);
  yield onLatest(agreeToTerms, openAfterAgreementSaga);
  yield onLatest(openNotification, openNotificationSaga);
  yield onEvery(navigateToLogin, clearNoticesSaga);
  yield onEveryFrom(yield* call(createPushChannel), createPushSaga());
}
