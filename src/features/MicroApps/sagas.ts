/*
 * Runs the requests of the micro-apps and what follows from them; microAppsSaga ties the actions
 * to their workers. Answers to authorization and confirmation go back to the callbacks that the
 * request carried in its meta. Notifications either lead the user to a micro-app or bring up a
 * dialog about one. The workers find micro-apps in the store's list and, where it falls short,
 * have it fetched and look again.
 */
import { call, delay, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { selectStoreIdForOnlyMgrApp } from '@/auth/profile/selectors';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { selectIsModalVisible } from '@/components/modals/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import {
  handleMicroAppNotificationNavigation,
  notificationReading,
  notificationsFetch,
} from '@/features/Notifications/actions';
import { ENotificationStatus } from '@/features/Notifications/constants';
import type { TNotificationHistoryItem } from '@/features/Notifications/types';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { isTopOfAppStack } from '@/navigation/service';
import { handleError } from '@/network/handleError';
import { loadTask, requestTask } from '@/network/requestTask';
import { onEvery, onLatest, start } from '@/state/tasks';
import { SEC_IN_MS } from '@/utils/time';
import { microAppAuthorization, microAppConfirmation, microAppsFetch } from './actions';
import { getUserMicroApps, postMappAuthorize, postMappConfirmAuthorize } from './api';
import { openEmployeePortal, openMicroApp, openMoreMenu } from './open';
import { isEmployeePortal, isOpenable, selectMicroApps } from './selectors';
import { tabletLoginSaga } from './tabletLogin/sagas';
import type { TMicroApp } from './types';

const loadMicroApps = loadTask(microAppsFetch, function* () {
  const storeId = (yield* select(selectStoreIdForOnlyMgrApp)) ?? undefined;
  return yield* call(getUserMicroApps, storeId);
});

const authorize = requestTask(
  microAppAuthorization,
  ({ meta }) => postMappAuthorize(meta.mappId),
  (error) =>
    handleError(error, { subtitle: translate('mobile.mapp.errors.unableToAuthorizeMapp') }),
);
/** Where the user is asked, they see there what came of it. */
const confirm = loadTask(microAppConfirmation, ({ payload, meta }) =>
  postMappConfirmAuthorize(meta.mappId, payload.mappToken),
);

type TAnswer = ReturnType<typeof microAppAuthorization.success>;
/**
 * Serves the success of confirmation as well as of authorization: both carry mappToken in the
 * payload and onToken in the meta.
 */
const handOver = ({ payload, meta }: TAnswer) => meta.onToken(payload.mappToken);
const refuse = ({ meta }: ReturnType<typeof microAppAuthorization.fail>) => meta.onFail?.();

/**
 * Returns a generator function, ready for call. A list that hasn't loaded, an unknown id and a
 * micro-app that can't be opened all give undefined.
 */
const find = (id?: string) =>
  function* findKnown(): SagaGenerator<TMicroApp | undefined> {
    return (yield* select(selectMicroApps))?.find(
      (microApp) => microApp.mappId === id && isOpenable(microApp),
    );
  };

/** Later, the user is at something else, and nothing may take them from there. */
const REFRESH_LIMIT = 5 * SEC_IN_MS;

/**
 * Ends with the first of an answer, the end of the session or five seconds, and doesn't tell
 * which, so callers look into the store again. Losing the race cancels only the waiting: the fetch
 * runs in its own task, and a late answer still fills the list.
 */
function* refreshMicroApps() {
  yield* put(microAppsFetch.request());
  yield* race([
    take([microAppsFetch.success, microAppsFetch.fail]),
    take(cleanUserSessionData),
    delay(REFRESH_LIMIT),
  ]);
}

/** What is known may be of yesterday: a micro-app that isn't among it can be new. */
function* findMicroApp(id: string): SagaGenerator<TMicroApp | undefined> {
  const known = yield* call(find(id));
  if (known) return known;
  yield* call(refreshMicroApps);
  // After a failed fetch the old list still stands, and this gives undefined again.
  return yield* call(find(id));
}

/**
 * Asks for a mappId too, since without one there is no micro-app to show.
 */
const isPronounced = ({ status, body }: TNotificationHistoryItem) =>
  status !== ENotificationStatus.SEEN &&
  body?.notificationProps?.pronounced === true &&
  body.notificationTarget?.mappId !== undefined;

/** A pronounced notification comes up by itself, one at a time. What it interrupts comes first. */
function* showPronounced({
  payload: { page },
}: ReturnType<typeof notificationsFetch.OTHER.success>) {
  const pronounced = page?.records.filter(isPronounced) ?? [];
  if (pronounced.length === 0) return;
  // Fetches only if there has never been a list. Unlike findMicroApp, it doesn't fetch again for
  // an id that the list lacks.
  if ((yield* select(selectMicroApps)) === undefined) yield* call(refreshMicroApps);
  for (const notificationItem of pronounced) {
    // One about a micro-app that the user doesn't have stays unread, and holds up no other.
    const mapp = yield* call(find(notificationItem.body?.notificationTarget?.mappId));
    if (!mapp) continue;
    // Looked up just before opening, because a dialog may have come up during the wait for the
    // list. The notification stays unread, so a later fetch can bring it up.
    if (yield* select(selectIsModalVisible)) return;
    yield* put(
      openModal({ name: EModals.MAPP_PRONOUNCED_NOTIFICATION, params: { mapp, notificationItem } }),
    );
    const { notificationId } = notificationItem;
    // Once it counts as seen, isPronounced drops it, and the next fetch doesn't bring it up again.
    yield* put(notificationReading.request(undefined, { notificationId, isStores: false }));
    return;
  }
}

function* openFromNotification({
  payload: { mappId, notificationTarget },
}: ReturnType<typeof handleMicroAppNotificationNavigation>) {
  // This can take up to five seconds, so the role and the place in the app are read after it, as
  // they are by then.
  const microApp = yield* call(findMicroApp, mappId);
  const tool = yield* select(selectSelectedVendorTool);
  const { includeTeamMemberAppEmployeePortal } = yield* select(selectFeatureDecisions);
  const isTeamMember = tool === EVendorToolApplication.TeamMemberApp;
  if (
    microApp &&
    isEmployeePortal(microApp) &&
    isTeamMember &&
    includeTeamMemberAppEmployeePortal()
  ) {
    openEmployeePortal(notificationTarget);
    return;
  }
  // A coach comes back to the menu, or to what she is in the middle of.
  const isAtCoachHome = isTopOfAppStack(EAppNavigatorRoutes.AREA_COACH_HOME);
  // Without a micro-app the menu is all that opens. From the coach's home both open, the menu
  // first, so that the micro-app lies over it. Otherwise the micro-app opens alone over what is
  // there.
  if (tool && (!microApp || isAtCoachHome)) openMoreMenu(tool);
  if (microApp) openMicroApp(microApp, notificationTarget);
}

export function* microAppsSaga() {
  yield start(tabletLoginSaga);
  yield onLatest(microAppsFetch.request, loadMicroApps);
  yield onEvery(assignShiftSuccess, function* refresh() {
    yield* put(microAppsFetch.request());
  });
  // Every request runs to its end, since each has its own callbacks waiting; taking only the
  // latest would leave the others without an answer.
  yield onEvery(microAppAuthorization.request, authorize);
  yield onEvery(microAppConfirmation.request, confirm);
  yield onEvery([microAppAuthorization.success, microAppConfirmation.success], handOver);
  yield onEvery([microAppAuthorization.fail, microAppConfirmation.fail], refuse);
  // A newer notification takes the place of one that still waits for the list, so the user isn't
  // led to two places in turn.
  yield onLatest(handleMicroAppNotificationNavigation, openFromNotification);
  const { ACTIVITY_FEED, OTHER } = notificationsFetch;
  yield onEvery([ACTIVITY_FEED.success, OTHER.success], showPronounced);
}
