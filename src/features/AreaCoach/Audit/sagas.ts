import type { Action } from '@reduxjs/toolkit';
import { fork } from 'redux-saga/effects';
import { call } from 'typed-redux-saga';
import { fetchTokenSuccess } from '@/auth/session/actions';
import { connectionChange } from '@/network/connectivity/actions';
import { keepTryingSaga } from '@/network/connectivity/nextTry';
import { loadCode } from '@/platform/codeLoading';
import { onEvery } from '@/state/tasks';
import {
  autoCompleteVisit,
  checkAndCleanUnUseFolder,
  cleanLocalPhotoFolder,
  overtakeComment,
  putFailedVisitAttempt,
  removeAuditPhoto,
  removePicklistContent,
  removeStandardContent,
  removeStandardPicklistsContent,
  removeSubPicklistContent,
  selectAuditPhotos,
  setAuditPhotos,
  setStandardOrPicklistComment,
  setVisitFinishedAt,
  syncVisitsData,
  updateVisitInformation,
  visitEntries,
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
import { cleanFolderSaga } from './photoFiles';
import { takeUpAgain } from './sending/aside';
import { overtakeCommentSaga } from './sending/choices';
import { forgetAllRead } from './sending/otherAnswers';
import {
  connectionChangeSaga,
  keepAndSendSaga,
  sendVisitsSaga,
  syncFinishedVisitSaga,
  syncVisitsDataSaga,
} from './sending/sagas';
import { tidyUpSaga } from './tidyUp';
import { putFailedVisitAttemptSaga, updateVisitInformationSaga } from './updates';

/** For developers only: its code comes when they want it. */
function* autoCompleteSaga(action: ReturnType<typeof autoCompleteVisit>) {
  const code = yield* call(() => loadCode(() => import('./autoComplete')));
  yield* call(code.autoCompleteVisitSaga, action);
}

/** For every role, as long as the app runs: a coach who has left still has work here. */
export function* auditSaga() {
  forgetAllRead();
  yield onEvery<Action>(visitEntries, keepAndSendSaga);
  yield onEvery(selectAuditPhotos, selectAuditPhotosSaga);
  yield onEvery<TEntry>(
    [setAuditPhotos, setStandardOrPicklistComment, removeAuditPhoto],
    reviewStandardSaga,
  );
  yield onEvery(removeStandardContent, removeStandardContentSaga);
  yield onEvery(removeStandardPicklistsContent, removeStandardPicklistsContentSaga);
  yield onEvery(removePicklistContent, removePicklistContentSaga);
  yield onEvery(removeSubPicklistContent, removeSubPicklistContentSaga);

  yield onEvery(overtakeComment, overtakeCommentSaga);
  yield onEvery(syncVisitsData, syncVisitsDataSaga);
  yield onEvery(setVisitFinishedAt, syncFinishedVisitSaga);
  yield onEvery(connectionChange, connectionChangeSaga);
  // It may have been refused after its coach had left.
  yield onEvery(fetchTokenSuccess, () => takeUpAgain());
  yield fork(keepTryingSaga, sendVisitsSaga);

  yield fork(loadVisitsSaga);
  yield onEvery(updateVisitInformation, updateVisitInformationSaga);
  yield onEvery(putFailedVisitAttempt, putFailedVisitAttemptSaga);
  yield onEvery(checkAndCleanUnUseFolder, tidyUpSaga);
  yield onEvery(cleanLocalPhotoFolder, cleanFolderSaga);
  yield onEvery(autoCompleteVisit, autoCompleteSaga);
}
