import { call, put, select, take } from 'typed-redux-saga';
import {
  syncPendingChecklists,
  syncPendingChecklistsFail,
  syncPendingChecklistsSuccess,
} from '@/features/Routines/queue/actions';
import { selectUnsentWork as selectUnsentRoutines } from '@/features/Routines/queue/selectors';
import { onLeading } from '@/state/tasks';
import {
  selectUnsentWork,
  sendUnsentWork,
  unsentWorkChange,
  unsentWorkTried,
} from '@/state/unsentWork';

/** Tells everybody, also the login screens, what waits in the features' queues. */
function* tellUnsentWorkSaga() {
  const unsent = yield* select(selectUnsentRoutines);
  // What is stored is from the last run.
  if (JSON.stringify(unsent) !== JSON.stringify(yield* select(selectUnsentWork))) {
    yield* put(unsentWorkChange(unsent));
  }
  return unsent;
}

function* sendUnsentWorkSaga() {
  yield* put(syncPendingChecklists());
  yield* take([syncPendingChecklistsSuccess, syncPendingChecklistsFail].map(String));
  yield* call(tellUnsentWorkSaga);
  yield* put(unsentWorkTried());
}

export function* unsentWorkSaga() {
  yield onLeading(sendUnsentWork, sendUnsentWorkSaga);
  while (true) {
    const told = yield* call(tellUnsentWorkSaga);
    while ((yield* select(selectUnsentRoutines)) === told) yield* take('*');
  }
}
