import type { Action } from '@reduxjs/toolkit';
import { fork } from 'redux-saga/effects';
import { connectionChange } from '@/network/connectivity/actions';
import { keepTryingSaga } from '@/network/connectivity/nextTry';
import { onEvery } from '@/state/tasks';
import {
  removeAuditPhoto,
  setAuditPhotoLabel,
  setAuditPhotos,
  setPicklistAndSubPicklistSelectedState,
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
  setVisitFinishedAt,
  syncVisitsData,
} from './actions';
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
  yield onEvery(syncVisitsData, syncVisitsDataSaga);
  yield onEvery(setVisitFinishedAt, syncFinishedVisitSaga);
  yield onEvery(connectionChange, connectionChangeSaga);
  yield fork(loadVisitsSaga);
  yield fork(keepTryingSaga, sendVisitsSaga);
}
