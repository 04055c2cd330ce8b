/*
 * Connects the routines' actions to the sagas that do the work, in two root sagas that can run
 * apart from each other. Loading lists, sending what is kept and uploading photos belong to the
 * first; answering, submitting and snoozing belong to the second. An action may have more than one
 * handler, as `connectionChange`, `syncPendingChecklists` and `setChecklistItemProperty` do, so a
 * change to one handler has to allow for the other.
 */
import { fork } from 'redux-saga/effects';
import { connectionChange } from '@/network/connectivity/actions';
import { appStateChanged } from '@/state/actions';
import { onEvery, onLatest, onLeading } from '@/state/tasks';
import { setChecklistItemProperty } from './answers/actions';
import { setChecklistItemPropertyAdapterSaga, setChecklistItemPropertySaga } from './answers/sagas';
import {
  fetchChecklists,
  fetchChecklistsSuccess,
  fetchChecklistsV2,
  fetchChecklistsV2Success,
  refreshLists,
  refreshRoutine,
} from './lists/actions';
import {
  appStateSaga,
  fetchChecklistsSaga,
  fetchChecklistsSuccessSaga,
  fetchChecklistsV2Saga,
  refreshOpenedSaga,
  refreshSeenListsSaga,
} from './lists/sagas';
import { deleteCheckListAttachments, postCheckListAttachmentsRequest } from './photos/actions';
import { deleteCheckListAttachmentsSaga, postCheckListAttachmentsSaga } from './photos/sagas';
import { keepNotice, settlePendingChecklist, syncPendingChecklists } from './queue/actions';
import { connectionChangeSaga, retrySaga, syncPendingChecklistsSaga } from './queue/sagas';
import { tellKeptSaga } from './queue/telling';
import { fetchIoTData } from './sensors/actions';
import { fetchIoTDataSaga } from './sensors/sagas';
import { fetchSnoozeList, restoreChecklistItem, snoozeChecklistItem } from './snoozes/actions';
import {
  fetchSnoozeListSaga,
  restoreChecklistItemSaga,
  snoozeChecklistItemSaga,
} from './snoozes/sagas';
import { submitChecklist, submitChecklistV2 } from './submissions/actions';
import { correctNoticeSaga, submitChecklistSaga, submitChecklistV2Saga } from './submissions/sagas';

/** The lists and the queue; for every role, as long as the app runs. */
export function* checklistsSaga() {
  yield onEvery(fetchChecklists, fetchChecklistsSaga);
  yield onEvery(fetchChecklistsV2, fetchChecklistsV2Saga);
  yield onEvery(fetchSnoozeList, fetchSnoozeListSaga);
  yield onEvery(refreshRoutine, refreshOpenedSaga);
  yield onLeading(refreshLists, refreshSeenListsSaga);
  yield onLeading(appStateChanged, appStateSaga);
  // One handler serves both kinds of list, so it has to cope with the payload of either.
  yield onEvery([fetchChecklistsSuccess, fetchChecklistsV2Success], fetchChecklistsSuccessSaga);
  yield onEvery(syncPendingChecklists, syncPendingChecklistsSaga);
  yield onEvery(connectionChange, connectionChangeSaga);
  // `String` turns each action creator into its type, so the three can stand in one list although
  // their payloads differ.
  yield onLeading([keepNotice, syncPendingChecklists, connectionChange].map(String), tellKeptSaga);
  // A photo on its way arrives although its author goes.
  yield onEvery(postCheckListAttachmentsRequest, postCheckListAttachmentsSaga);
  // A fork doesn't block, and it stays attached: `retrySaga` runs beside the handlers and is
  // cancelled together with this saga.
  yield fork(retrySaga);
}

/** Filling in a routine; a shift manager's work. */
export function* checklistDetailsSaga() {
  yield onEvery(setChecklistItemProperty, setChecklistItemPropertySaga);
  // The second handler for the same action: each answer goes to both sagas.
  yield onEvery(setChecklistItemProperty, setChecklistItemPropertyAdapterSaga);
  yield onEvery(submitChecklist, submitChecklistSaga);
  yield onEvery(submitChecklistV2, submitChecklistV2Saga);
  // The action comes from the queue, which the other root saga looks after, but the notice is
  // corrected only while this saga runs.
  yield onEvery(settlePendingChecklist, correctNoticeSaga);
  yield onEvery(deleteCheckListAttachments, deleteCheckListAttachmentsSaga);
  yield onLatest(fetchIoTData, fetchIoTDataSaga);
  yield onEvery(snoozeChecklistItem, snoozeChecklistItemSaga);
  yield onEvery(restoreChecklistItem, restoreChecklistItemSaga);
}
