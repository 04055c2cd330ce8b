import { put, select } from 'typed-redux-saga';
import { loadTask } from '@/network/requestTask';
import { onEvery } from '@/state/tasks';
import {
  activeVisitFetch,
  activeVisitOfflineFetch,
  categoryIconsFetch,
  fetchActiveVisit,
  fetchActiveVisitOfflineSuccess,
} from './actions';
import { getActiveVisit, getCategoryIcons } from './api';
import { selectVisitById } from './selectors';

/** What the device has of a visit is enough without a network; the rest needs one. */
function* openStoredVisitSaga({
  payload: visitId,
}: ReturnType<typeof activeVisitOfflineFetch.request>) {
  const isStored = Boolean(yield* select(selectVisitById, visitId));
  if (!isStored) yield* put(fetchActiveVisit(undefined, { visitId }));
  yield* put(fetchActiveVisitOfflineSuccess());
}

/** Brings an open visit, with all that was entered, onto the device. */
export function* loadVisitsSaga() {
  yield onEvery(
    activeVisitFetch.request,
    loadTask(activeVisitFetch, ({ meta }) => getActiveVisit(meta.visitId)),
  );
  yield onEvery(activeVisitOfflineFetch.request, openStoredVisitSaga);
  yield onEvery(categoryIconsFetch.request, loadTask(categoryIconsFetch, getCategoryIcons));
}
