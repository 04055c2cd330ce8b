import { call, put, select } from 'typed-redux-saga';
import { nextTrySaga } from '@/network/connectivity/nextTry';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { isNotFound, isTurnedAway } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { networkManager } from '@/network/networkManager';
import { loadTask, requestTask } from '@/network/requestTask';
import { crashReporter } from '@/platform/crashReporter';
import { appStateChanged } from '@/state/actions';
import { onEvery, onLatest } from '@/state/tasks';
import {
  createCountryVisitSuccess,
  createVisitFromEventSuccess,
  smartVisitGeneration,
} from '../VisitCreation/actions';
import { fetchVisitTypesSuccess } from '../Visits/actions';
import { selectQAVisitTypeByNameCreation } from '../Visits/selectors';
import {
  activeVisitFetch,
  activeVisitOfflineFetch,
  categoryIconsFetch,
  fetchActiveVisit,
  fetchActiveVisitOfflineSuccess,
  fetchActiveVisitSuccess,
  fetchCategoryIcons,
  setAuditGuides,
} from './actions';
import { getActiveVisit, getAuditGuides, getCategoryIcons } from './api';
import { hasPendingWork, isVisitAnswerOutdated } from './pending';
import { selectActiveVisitId, selectAudit, selectHasStandards } from './selectors';
import { meetClosedVisitSaga, meetMissingVisitSaga } from './sending/closed';

type TLoading = ReturnType<typeof fetchActiveVisit>;

/** An answer may lack what was entered or sent meanwhile: it would take that from the device. */
function* askForVisitSaga({ meta: { visitId } }: Pick<TLoading, 'meta'>) {
  while (true) {
    const whenAsked = yield* select(selectAudit);
    const visit = yield* call(getActiveVisit, visitId);
    const now = yield* select(selectAudit);
    // As long as something waits, the device goes by its own copy anyway.
    const isWaiting = hasPendingWork(now.pendingVisits[visitId]);
    if (isWaiting || !isVisitAnswerOutdated(whenAsked, now, visitId)) return visit;
  }
}

function* loadVisitSaga(action: TLoading) {
  const load = requestTask(activeVisitFetch, askForVisitSaga, function* tell(error) {
    if (isNotFound(error)) yield* call(meetMissingVisitSaga, action.meta.visitId);
    else if (isTurnedAway(error)) yield* call(handleError, error);
  });
  yield* load(action);
}

/** Another device has completed the visit since it was listed here. */
function* leaveCompletedVisitSaga({ payload }: ReturnType<typeof fetchActiveVisitSuccess>) {
  if (payload.completedAt) yield* call(meetClosedVisitSaga, payload.id, payload);
}

/**
 * Where a new visit takes place there may be no network: its form is on the device before that. Asks until
 * it is, or the coach has gone.
 */
function* keepNewVisitSaga(visitId?: number) {
  if (!visitId) return;
  const isOver = networkManager.followSession();
  let failures = 0;
  while (!isOver() && !(yield* select(selectHasStandards, visitId))) {
    try {
      const visit = yield* call(askForVisitSaga, { meta: { visitId } });
      yield* put(fetchActiveVisitSuccess(visit, { visitId }));
      return;
    } catch (error) {
      if (isTurnedAway(error)) return;
      failures = yield* nextTrySaga(failures);
    }
  }
}

/** What the device has of a visit is enough without a network; the rest needs one. */
function* openStoredVisitSaga({
  payload: visitId,
}: ReturnType<typeof activeVisitOfflineFetch.request>) {
  if (!(yield* select(selectHasStandards, visitId))) {
    yield* put(fetchActiveVisit(undefined, { visitId }));
    yield* put(fetchCategoryIcons());
  }
  yield* put(fetchActiveVisitOfflineSuccess());
}

/** Whoever comes back to a visit, perhaps from another device, sees it as it is by now: a press could undo that. */
function* refreshOpenVisitSaga({ payload: appState }: ReturnType<typeof appStateChanged>) {
  const visitId = yield* select(selectActiveVisitId);
  if (appState !== 'active' || !visitId || !(yield* select(selectIsNetworkConnected))) return;
  yield* put(fetchActiveVisit(undefined, { visitId }));
}

/** How visits for quality are conducted, for those that the coach may begin. */
function* loadGuidesSaga() {
  const visitTypeNames = yield* select(selectQAVisitTypeByNameCreation);
  if (!visitTypeNames) return;
  try {
    yield* put(setAuditGuides(yield* call(getAuditGuides, visitTypeNames)));
  } catch (error) {
    crashReporter.addBreadcrumb({
      category: 'API',
      message: 'Unable to fetch audit guides',
      data: { responseError: error },
      level: 'debug',
    });
  }
}

/** Visits go on for hours, also without a network: who opens one stays signed in to its end. */
const prolongSignIn = () => networkManager.prolongSignIn();

/** Brings an open visit, with all that was entered, onto the device. */
export function* loadVisitsSaga() {
  yield onEvery(activeVisitFetch.request, loadVisitSaga);
  yield onEvery(fetchActiveVisitSuccess, leaveCompletedVisitSaga);
  yield onEvery(activeVisitOfflineFetch.request, openStoredVisitSaga);
  yield onEvery(appStateChanged, refreshOpenVisitSaga);
  yield onEvery(
    [activeVisitFetch, activeVisitOfflineFetch].map(({ request }) => request.type),
    prolongSignIn,
  );
  yield onEvery(createVisitFromEventSuccess, ({ payload }) =>
    keepNewVisitSaga(payload.response.metadata?.id),
  );
  yield onEvery(createCountryVisitSuccess, ({ payload }) => keepNewVisitSaga(payload.response.id));
  yield onEvery(smartVisitGeneration.success, ({ payload }) => keepNewVisitSaga(payload));
  yield onLatest(categoryIconsFetch.request, loadTask(categoryIconsFetch, getCategoryIcons));
  yield onEvery(fetchVisitTypesSuccess, loadGuidesSaga);
}
