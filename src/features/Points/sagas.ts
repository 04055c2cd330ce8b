import { put } from 'typed-redux-saga';
import { getValidTokenSuccess } from '@/auth/launch/actions';
import { fetchTokenSuccess } from '@/auth/session/actions';
import { loadTask } from '@/network/requestTask';
import { onEvery, onLatest } from '@/state/tasks';
import { pointReferencesFetch, totalPointsFetch } from './actions';
import { getPointReferences, getUserTotalPoints } from './api';

const loadReferences = loadTask(pointReferencesFetch, getPointReferences);
const loadTotal = loadTask(totalPointsFetch, ({ meta }) => getUserTotalPoints(meta.velmoraId));

function* askForReferences() {
  yield* put(pointReferencesFetch.request());
}

export function* pointsSaga() {
  yield onLatest(pointReferencesFetch.request, loadReferences);
  yield onLatest(totalPointsFetch.request, loadTotal);
  yield onEvery([fetchTokenSuccess, getValidTokenSuccess], askForReferences);
}
