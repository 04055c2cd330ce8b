import { call, put, race, select, take } from 'typed-redux-saga';
import { selectStoreIdForOnlyMgrApp } from '@/auth/profile/selectors';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { handleSaveError } from '@/network/handleSaveError';
import { loadTask, requestTask } from '@/network/requestTask';
import { inTurn } from '@/network/turns';
import { unlessArrived } from '@/network/unlessArrived';
import { onEvery, onLatest } from '@/state/tasks';
import { isSame } from '@/utils/records';
import {
  allNotificationsReading,
  notificationCountsFetch,
  notificationReading,
  notificationsFetch,
  refreshNotifications,
  type TStoreIdMeta,
} from '../actions';
import {
  getCountNotificationHistories,
  getStoreNotificationHistoriesV2,
  getUserNotificationHistoriesV2,
  patchNotificationStatus,
  putAllNotificationStatus,
} from '../api';
import { ENotificationSource } from '../constants';
import { selectIsNotificationHeld } from '../selectors';
import type { TNotificationHistoryPage } from '../types';
import { sourcesFor } from './tabs';

/** The turn of all that is being marked as read. */
const MARKING = 'notifications marked as read';

const marks = [notificationReading, allNotificationsReading].map(({ request }) => request.type);

/**
 * While the back end doesn't know yet what the user has read, its answer would take that back on the
 * screen: it is asked before or after. Nothing comes of an answer for a restaurant that the user has
 * left.
 */
function* ask<Answer>(
  { storeId }: TStoreIdMeta,
  request: () => Promise<Answer>,
): Generator<unknown, Answer | undefined> {
  for (;;) {
    yield* call(inTurn, { key: MARKING }, function* afterOthers() {});
    const { answered } = yield* race({
      answered: call(async () => ({ answer: await request() })),
      isMarking: take(marks),
    });
    if (!answered) continue;
    const present = (yield* select(selectStoreIdForOnlyMgrApp)) ?? undefined;
    return present === storeId ? answered.answer : undefined;
  }
}

/** The center says by itself what couldn't be loaded, and nobody waits for the others. */
const tellNobody = () => {};

const { STORE, ACTIVITY_FEED, OTHER } = ENotificationSource;

const getPage: Record<
  ENotificationSource,
  (meta: TStoreIdMeta, lastKey: unknown) => Promise<TNotificationHistoryPage>
> = {
  STORE: ({ storeId }, lastKey) => getStoreNotificationHistoriesV2(storeId, lastKey),
  ACTIVITY_FEED: (_, lastKey) => getUserNotificationHistoriesV2(ACTIVITY_FEED, lastKey),
  OTHER: (_, lastKey) => getUserNotificationHistoriesV2(OTHER, lastKey),
};

/**
 * The back end may look through many records and find none: the next page isn't the last one then. One that
 * leads to itself is.
 */
async function findPage(
  source: ENotificationSource,
  meta: TStoreIdMeta,
  lastKey: unknown,
): Promise<TNotificationHistoryPage> {
  const { records, ...page } = await getPage[source](meta, lastKey);
  const next = isSame(page.lastKey, lastKey) ? undefined : page.lastKey;
  return records.length > 0 || next === undefined
    ? { records, lastKey: next }
    : findPage(source, meta, next);
}

const loadPage = (source: ENotificationSource) =>
  requestTask(
    notificationsFetch[source],
    function* ({ meta }) {
      return { page: yield* ask(meta, () => findPage(source, meta, meta.lastKey)) };
    },
    tellNobody,
  );

const getCounts = async ({ storeId }: TStoreIdMeta) => ({
  ACTIVITY_FEED: await getCountNotificationHistories(ACTIVITY_FEED, storeId),
  OTHER: await getCountNotificationHistories(OTHER, storeId),
});

const isNoneUnread = (counts: Awaited<ReturnType<typeof getCounts>>) =>
  Object.values(counts).every((count) => count === 0);

const loadCounts = requestTask(
  notificationCountsFetch,
  function* ({ meta }) {
    return { counts: yield* ask(meta, () => getCounts(meta)) };
  },
  tellNobody,
);

export function* countNotifications() {
  const storeId = (yield* select(selectStoreIdForOnlyMgrApp)) ?? undefined;
  yield* put(notificationCountsFetch.request(undefined, { storeId }));
}

function* refreshNotificationsSaga() {
  const storeId = (yield* select(selectStoreIdForOnlyMgrApp)) ?? undefined;
  for (const source of sourcesFor(storeId)) {
    yield* put(notificationsFetch[source].request(undefined, { storeId }));
  }
  yield* call(countNotifications);
}

/** Whoever opens one wants to read what it is about: what isn't marked is unread again, and no alarm covers that. */
const markAsRead = loadTask(notificationReading, function* ({ meta }) {
  const isHeld = yield* select(selectIsNotificationHeld, meta.notificationId);
  yield* call(inTurn, { key: MARKING, part: meta.notificationId }, function* mark() {
    yield* call(patchNotificationStatus, meta);
  });
  // Only the back end knows which of the counts it was in.
  if (!isHeld) yield* call(countNotifications);
});

const markAllAsRead = requestTask(
  allNotificationsReading,
  function* ({ meta }) {
    yield* call(inTurn, { key: MARKING }, function* markAll() {
      yield* unlessArrived<unknown>(
        () => putAllNotificationStatus(meta.storeId),
        async () => isNoneUnread(await getCounts(meta)),
      );
    });
    yield* put(showSnackbar({ text: translate('mobile.notification.markAllAsRead') }));
  },
  (error) => handleSaveError(error, { subtitle: translate('mobile.notification.mark.seen.error') }),
);

export function* notificationCenterSaga() {
  for (const source of [STORE, ACTIVITY_FEED, OTHER]) {
    yield onLatest(notificationsFetch[source].request, loadPage(source));
  }
  yield onLatest(notificationCountsFetch.request, loadCounts);
  yield onEvery(refreshNotifications, refreshNotificationsSaga);
  // It may have arrived all the same; what hasn't is unread again.
  yield onEvery(notificationReading.fail, refreshNotificationsSaga);
  yield onEvery(allNotificationsReading.fail, refreshNotificationsSaga);
  yield onEvery(notificationReading.request, markAsRead);
  yield onEvery(allNotificationsReading.request, markAllAsRead);
}
