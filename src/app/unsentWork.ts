/*
 * Keeps the store's tally of unsent work per author in step with the features' queues, and sends
 * what waits on request. The selector merges the queues into one entry per user, and that list is
 * stored when its content differs from the stored one. An endless loop repeats this after changes,
 * while sendUnsentWork sets off the sends, a fresh tally and then unsentWorkTried.
 */
import { createSelector } from '@reduxjs/toolkit';
import { all, call, delay, put, race, select, take } from 'typed-redux-saga';
import { selectUnsentVisits } from '@/features/AreaCoach/Audit/selectors';
import { sendVisitsSaga } from '@/features/AreaCoach/Audit/sending/sagas';
import { selectKeptAttempts } from '@/features/AreaCoach/AuditSummary/selectors';
import {
  syncPendingChecklists,
  syncPendingChecklistsFail,
  syncPendingChecklistsSuccess,
} from '@/features/Routines/queue/actions';
import { selectUnsentWork as selectUnsentRoutines } from '@/features/Routines/queue/selectors';
import { selectFinishedNotes } from '@/features/ShiftNotes/selectors';
import { sendWaitingNotesSaga } from '@/features/ShiftNotes/sending';
import { appStateChanged } from '@/state/actions';
import { onLeading } from '@/state/tasks';
import {
  selectUnsentWork,
  sendUnsentWork,
  type TUnsentWork,
  unsentWorkChange,
  unsentWorkTried,
} from '@/state/unsentWork';
import { groupBy } from '@/utils/lists';
import { SEC_IN_MS } from '@/utils/time';

/** What waits in the features' queues, by its author. */
const selectUnsent = createSelector(
  [selectUnsentRoutines, selectUnsentVisits, selectFinishedNotes, selectKeptAttempts],
  (routines, visits, finished, attempts): TUnsentWork[] => {
    const authors = new Map<string, TUnsentWork>();
    const notes = [...groupBy(finished, ({ userId }) => String(userId))].map(([userId, own]) => ({
      userId,
      userName: own[0]?.userName ?? '',
      notes: own.length,
    }));
    for (const work of [...routines, ...visits, ...notes, ...attempts]) {
      const known = authors.get(work.userId);
      // Later lists win on shared keys, but an empty name never hides a known one: { userId: '7',
      // userName: 'A' } followed by { userId: '7', userName: '', notes: 2 } gives user 7 the name
      // A and 2 notes.
      authors.set(work.userId, {
        ...known,
        ...work,
        userName: work.userName || known?.userName || '',
      });
    }
    return [...authors.values()];
  },
);

/** Tells everybody, also the login screens, what waits. */
function* tellUnsentWorkSaga() {
  const unsent = yield* select(selectUnsent);
  // What is stored is from the last run.
  if (JSON.stringify(unsent) !== JSON.stringify(yield* select(selectUnsentWork))) {
    yield* put(unsentWorkChange(unsent));
  }
  return unsent;
}

function* sendRoutinesSaga() {
  // Returns before the take, which would otherwise hold up sendUnsentWorkSaga until some outcome
  // arrives.
  if ((yield* select(selectUnsentRoutines)).length === 0) return;
  yield* put(syncPendingChecklists());
  yield* take([syncPendingChecklistsSuccess, syncPendingChecklistsFail].map(String));
}

function* sendUnsentWorkSaga() {
  yield* all([call(sendRoutinesSaga), call(sendVisitsSaga), call(sendWaitingNotesSaga)]);
  yield* call(tellUnsentWorkSaga);
  yield* put(unsentWorkTried());
}

export function* unsentWorkSaga() {
  yield onLeading(sendUnsentWork, sendUnsentWorkSaga);
  while (true) {
    const told = yield* call(tellUnsentWorkSaga);
    // Compares by identity: the memoised selector returns the very same array until one of its
    // inputs changes, so an action that leaves the queues alone doesn't end the wait.
    while ((yield* select(selectUnsent)) === told) yield* take('*');
    // Most of it arrives at once, and needn't be written down.
    yield* race([delay(SEC_IN_MS), take(appStateChanged)]);
  }
}
