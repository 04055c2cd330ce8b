import { fork } from 'redux-saga/effects';
import { onEvery, onLatest } from '@/state/tasks';
import {
  clearHistoryFilters,
  deleteCheckListAttachments,
  fetchChecklists,
  fetchChecklistsSuccess,
  fetchChecklistsV2,
  fetchChecklistsV2Success,
  fetchHistoryChecklists,
  fetchIoTData,
  fetchSnoozeList,
  postCheckListAttachmentsRequest,
  restoreChecklistItem,
  setChecklistItemProperty,
  settlePendingChecklist,
  snoozeChecklistItem,
  submitChecklist,
  submitChecklistV2,
  syncPendingChecklists,
} from './actions';
import { retrySaga, syncPendingChecklistsSaga } from './queue/sync';
import { setChecklistItemPropertyAdapterSaga, setChecklistItemPropertySaga } from './sagas/answers';
import {
  fetchHistoryChecklistsSaga,
  forgetHistorySearch,
  showSubmissionSaga,
} from './sagas/history';
import {
  fetchChecklistsSaga,
  fetchChecklistsSuccessSaga,
  fetchChecklistsV2Saga,
  fetchSnoozeListSaga,
} from './sagas/lists';
import { deleteCheckListAttachmentsSaga, postCheckListAttachmentsSaga } from './sagas/photos';
import { fetchIoTDataSaga } from './sagas/sensors';
import { restoreChecklistItemSaga, snoozeChecklistItemSaga } from './sagas/snoozes';
import { submitChecklistSaga, submitChecklistV2Saga } from './sagas/submissions';

/** The lists and the queue; for every role, as long as the app runs. */
export function* checklistsSaga() {
  yield onEvery(fetchChecklists, fetchChecklistsSaga);
  yield onEvery(fetchChecklistsV2, fetchChecklistsV2Saga);
  yield onEvery(fetchSnoozeList, fetchSnoozeListSaga);
  yield onEvery([fetchChecklistsSuccess, fetchChecklistsV2Success], fetchChecklistsSuccessSaga);
  yield onEvery(fetchHistoryChecklists, fetchHistoryChecklistsSaga);
  yield onEvery(clearHistoryFilters, forgetHistorySearch);
  yield onEvery(settlePendingChecklist, showSubmissionSaga);
  yield onEvery(syncPendingChecklists, syncPendingChecklistsSaga);
  yield fork(retrySaga);
}

/** Filling in a routine; a shift manager's work. */
export function* checklistDetailsSaga() {
  yield onEvery(setChecklistItemProperty, setChecklistItemPropertySaga);
  yield onEvery(setChecklistItemProperty, setChecklistItemPropertyAdapterSaga);
  yield onEvery(submitChecklist, submitChecklistSaga);
  yield onEvery(submitChecklistV2, submitChecklistV2Saga);
  yield onEvery(postCheckListAttachmentsRequest, postCheckListAttachmentsSaga);
  yield onEvery(deleteCheckListAttachments, deleteCheckListAttachmentsSaga);
  yield onLatest(fetchIoTData, fetchIoTDataSaga);
  yield onEvery(snoozeChecklistItem, snoozeChecklistItemSaga);
  yield onEvery(restoreChecklistItem, restoreChecklistItemSaga);
}
