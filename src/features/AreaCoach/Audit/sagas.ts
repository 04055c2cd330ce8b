import type { Action } from '@reduxjs/toolkit';
import { fork } from 'redux-saga/effects';
import { connectionChange } from '@/network/connectivity/actions';
import { keepTryingSaga } from '@/network/connectivity/nextTry';
import { onEvery } from '@/state/tasks';
import {
  removeAuditPhoto,
  removePicklistContent,
  removeStandardContent,
  removeStandardPicklistsContent,
  removeSubPicklistContent,
  selectAuditPhotos,
  setAuditPhotoLabel,
  setAuditPhotos,
  setPicklistAndSubPicklistSelectedState,
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
  setVisitFinishedAt,
  syncVisitsData,
} from './actions';
import {
  removePicklistContentSaga,
  removeStandardContentSaga,
  removeStandardPicklistsContentSaga,
  removeSubPicklistContentSaga,
  reviewStandardSaga,
  selectAuditPhotosSaga,
  type TEntry,
} from './content/sagas';
import { loadVisitsSaga } from './loading';
import {
  connectionChangeSaga,
  keepAndSendSaga,
  sendVisitsSaga,
  syncFinishedVisitSaga,
  syncVisitsDataSaga,
} from './sending/sagas';

/** For every role, as long as the app runs: a coach who has left still has work here. */
export function* auditSaga() {
  const entries = [
    setStandardAndPicklistSelectedState,
    setPicklistAndSubPicklistSelectedState,
    setStandardOrPicklistComment,
    setAuditPhotos,
    setAuditPhotoLabel,
    removeAuditPhoto,
  ];
  yield onEvery<Action>(entries, keepAndSendSaga);
  yield onEvery(selectAuditPhotos, selectAuditPhotosSaga);
  yield onEvery<TEntry>(
    [setAuditPhotos, setStandardOrPicklistComment, removeAuditPhoto],
    reviewStandardSaga,
  );
  yield onEvery(removeStandardContent, removeStandardContentSaga);
  yield onEvery(removeStandardPicklistsContent, removeStandardPicklistsContentSaga);
  yield onEvery(removePicklistContent, removePicklistContentSaga);
  yield onEvery(removeSubPicklistContent, removeSubPicklistContentSaga);

  yield onEvery(syncVisitsData, syncVisitsDataSaga);
  yield onEvery(setVisitFinishedAt, syncFinishedVisitSaga);
  yield onEvery(connectionChange, connectionChangeSaga);
  yield fork(loadVisitsSaga);
  yield fork(keepTryingSaga, sendVisitsSaga);
}
