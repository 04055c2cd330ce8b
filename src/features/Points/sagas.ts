/*
 * Loads the point references whenever a token is obtained or found valid, and a person's total on
 * request. When the references fail to load, a wait follows that ends in a new request; totals get
 * no such second try here.
 */
import { call, put, race, take } from 'typed-redux-saga';
import { getValidTokenSuccess } from '@/auth/launch/actions';
import { fetchTokenSuccess, navigateToLogin } from '@/auth/session/actions';
import { nextTrySaga } from '@/network/connectivity/nextTry';
import { isTurnedAway } from '@/network/failures';
import { loadTask } from '@/network/requestTask';
import { onEvery, onLatest, onLatestOfEach } from '@/state/tasks';
import { pointReferencesFetch, totalPointsFetch } from './actions';
import { getPointReferences, getUserTotalPoints } from './api';

const loadReferences = loadTask(pointReferencesFetch, getPointReferences);
const loadTotal = loadTask(totalPointsFetch, ({ meta }) => getUserTotalPoints(meta.velmoraId));

function* askForReferences() {
  yield* put(pointReferencesFetch.request());
}

/**
 * Kept outside `askAgain` because each failure starts a new run of it, which continues from the
 * count of the run before.
 */
let failures = 1;

/** Otherwise a failed request would leave the whole shift without references, and nothing would show its points. */
function* askAgain({ payload }: ReturnType<typeof pointReferencesFetch.fail>) {
  if (isTurnedAway(payload)) return;
  // A way to the login or another request ends the wait, leaving `next` undefined.
  const { next } = yield* race({
    next: call(nextTrySaga, failures),
    isOver: take([navigateToLogin, pointReferencesFetch.request]),
  });
  if (!next) return;
  failures = next;
  yield* call(askForReferences);
}

export function* pointsSaga() {
  failures = 1;
  yield onLatest(pointReferencesFetch.request, loadReferences);
  yield onLatest(pointReferencesFetch.fail, askAgain);
  yield onLatestOfEach(totalPointsFetch.request, loadTotal);
  yield onEvery([fetchTokenSuccess, getValidTokenSuccess], askForReferences);
}
