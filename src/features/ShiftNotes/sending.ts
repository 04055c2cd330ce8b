import { all, call, put, select } from 'typed-redux-saga';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { putChecklistItem } from '@/features/Routines/answers/api';
import { EChecklistItemPropertyContentTypes as EContent } from '@/features/Routines/answers/constants';
import { readPhoto } from '@/features/Routines/photos/photoFile';
import { CHECKLIST_ITEM_TYPE_TEXT } from '@/features/Routines/questions/constants';
import { translate } from '@/i18n/translate';
import { handleSaveError } from '@/network/handleSaveError';
import { inNameOf } from '@/network/inNameOf';
import { networkManager } from '@/network/networkManager';
import { ResponseError } from '@/network/responseError';
import { inTurn } from '@/network/turns';
import { onEvery } from '@/state/tasks';
import {
  fetchShiftNotes,
  lineRemoval,
  lineSubmission,
  linesFetch,
  noteArrived,
  notePhotoArrived,
  noteSubmission,
  type removeShiftNote,
  type submitShiftNote,
  type submitShiftNoteV2,
} from './actions';
import { getNoteLines, getShiftNotes, postShiftNotes, postShiftNotesAttachments } from './api';
import { isWritten } from './records';
import { selectUnsent } from './selectors';
import type { TNoteLine, TShiftNoteInfo, TUnsentNote } from './types';

/** Two notes at once would take the same free line. A logout waits for what is on its way. */
const TURN = { key: 'shiftNotes' };

/** By so much the clocks of the app and the back end may differ. */
const CLOCK_TOLERANCE = 5000;

/** The line of a note that was sent before, if only the answer got lost: nobody wants it twice. */
const findSent = (lines: readonly TNoteLine[], value: string, since: number) =>
  lines.find(
    (line) => line.value === value && Date.parse(line.updatedAt ?? '') >= since - CLOCK_TOLERANCE,
  );

function* findUnsent(noteId: string) {
  return (yield* select(selectUnsent)).find(({ id }) => id === noteId);
}

const bodyOf = (id: number, value: string | null, hasPhoto: boolean, imageBase64?: string) => ({
  value,
  id,
  imageBase64: imageBase64 ?? null,
  type: CHECKLIST_ITEM_TYPE_TEXT,
  contentType: hasPhoto ? [EContent.VALUE, EContent.PHOTO] : [EContent.VALUE],
});

/** Writes a note into the first free line. Gives false when there is none. */
function* writeLine({ payload: { note }, meta }: ReturnType<typeof submitShiftNote>) {
  const { routineId, userId, sentAt, noteId } = meta;
  // Another device may have filled lines meanwhile.
  const lines = yield* call(getNoteLines, routineId);
  const since = (yield* findUnsent(noteId))?.sentAt ?? sentAt;
  if (note.value && findSent(lines, note.value, since)) return true;
  const [free] = lines.filter((line) => !isWritten(line)).sort((one, other) => one.id - other.id);
  if (!free) return false;
  const [photo] = note.photos;
  const imageBase64 = yield* call(readPhoto, photo);
  const body = bodyOf(free.id, note.value, photo !== undefined, imageBase64);
  yield* inNameOf(userId, () => putChecklistItem(routineId, body));
  return true;
}

function* submitLineSaga(action: ReturnType<typeof submitShiftNote>) {
  const { payload, meta } = action;
  const isOver = networkManager.followSession();
  try {
    if (yield* inTurn(TURN, () => writeLine(action))) {
      yield* put(lineSubmission.success(undefined, meta));
      for (const photo of payload.note.photos) yield* call(unlinkAttachment, photo);
      if (isOver()) return;
      payload.onSuccess();
      yield* put(linesFetch.request(undefined, { routineId: meta.routineId }));
      return;
    }
    const text = (name: string) => translate(`mobile.shiftnotes.maxShiftNotesReached${name}`);
    const params = { title: text('Title'), subtitle: text('Subtitle') };
    yield* put(openModal({ name: EModals.HANDLE_ERROR, params }));
    yield* put(lineSubmission.fail(undefined, meta));
  } catch (error) {
    if (!isOver()) yield* call(handleSaveError, error);
    yield* put(lineSubmission.fail(error, meta));
  }
}

function* removeLineSaga({ payload, meta }: ReturnType<typeof removeShiftNote>) {
  const { routineId } = meta;
  const isOver = networkManager.followSession();
  try {
    yield* inTurn(TURN, function* () {
      const lines = yield* call(getNoteLines, routineId);
      const line = lines.find(({ id }) => id === payload.noteId);
      // Somebody else has removed it, and another note may stand there by now.
      if (!line || String(line.value) !== payload.noteContent) return;
      const hasPhoto = Boolean(line.imageUrl || line.imageStoragePath);
      yield* call(putChecklistItem, routineId, bodyOf(line.id, null, hasPhoto));
    });
    if (!isOver()) yield* put(linesFetch.request(undefined, { routineId }));
    yield* put(lineRemoval.success(undefined, meta));
  } catch (error) {
    if (!isOver()) yield* call(handleSaveError, error);
    yield* put(lineRemoval.fail(error, meta));
  } finally {
    payload.onDone();
  }
}

/** The note among those of its shift. */
function* findArrived(value: string, storeId: number, shiftId: number, since: number) {
  const { items } = yield* call(getShiftNotes, storeId, 0);
  const shift = items.find((item) => item.shiftId === shiftId);
  if (!shift) return undefined;
  const { checklistInstanceId, lead } = shift;
  const line = findSent(yield* call(getNoteLines, checklistInstanceId), value, since);
  return (
    line && {
      checklistInstanceId,
      checklistItemId: line.id,
      createdBy: lead,
      createdAt: line.updatedAt ?? '',
    }
  );
}

function* sendText({ payload: { note }, meta }: ReturnType<typeof submitShiftNoteV2>) {
  const { noteId, shiftId, storeId, userId, sentAt } = meta;
  const unsent = yield* findUnsent(noteId);
  if (unsent?.info) return unsent.info;
  const isRetry = unsent && unsent.sentAt < sentAt;
  const arrived = isRetry
    ? yield* findArrived(note.value, storeId, shiftId, unsent.sentAt)
    : undefined;
  const info =
    arrived ?? (yield* inNameOf(userId, () => postShiftNotes({ value: note.value, shiftId })));
  yield* put(noteArrived({ noteId, info }));
  return info;
}

/** Gives why a photo hasn't arrived, if it hasn't. */
function* sendPhoto(
  photo: string,
  info: TShiftNoteInfo,
  meta: { noteId: string; userId: number | string },
) {
  try {
    const imageBase64 = yield* call(readPhoto, photo);
    if (imageBase64) {
      yield* inNameOf(meta.userId, () =>
        postShiftNotesAttachments(info.checklistInstanceId, info.checklistItemId, [
          { imageBase64 },
        ]),
      );
    }
    yield* put(notePhotoArrived({ noteId: meta.noteId, photo }));
    yield* call(unlinkAttachment, photo);
    return imageBase64
      ? undefined
      : new ResponseError(translate('mobile.checklists.currentItem.questionUploadPhotoFailed'));
  } catch (error) {
    return error;
  }
}

/** Whether all photos are there, and only the answers got lost. */
function* havePhotosArrived({ info, photos, arrivedPhotos = 0 }: TUnsentNote) {
  if (!info || photos.length === 0) return false;
  const lines = yield* call(getNoteLines, info.checklistInstanceId);
  const { attachments = [] } = lines.find(({ id }) => id === info.checklistItemId) ?? {};
  return attachments.length >= arrivedPhotos + photos.length;
}

function* submitNoteSaga(action: ReturnType<typeof submitShiftNoteV2>) {
  const { payload, meta } = action;
  const isOver = networkManager.followSession();
  try {
    yield* inTurn(TURN, function* () {
      const unsent = yield* findUnsent(meta.noteId);
      if (unsent && (yield* havePhotosArrived(unsent))) return;
      const info = yield* sendText(action);
      const outcomes = yield* all(
        payload.note.photos.map((photo) => call(sendPhoto, photo, info, meta)),
      );
      const error = outcomes.find(Boolean);
      if (error) throw error;
    });
    yield* put(noteSubmission.success(undefined, meta));
  } catch (error) {
    const title = translate('mobile.shiftnotes.unsent.title');
    if (!isOver()) yield* call(handleSaveError, error, { title });
    yield* put(noteSubmission.fail(error, meta));
  }
  if (!isOver()) yield* put(fetchShiftNotes(undefined, { storeId: meta.storeId, offset: 0 }));
}

/** Outlives the session in which a note was written: it may still be on its way. */
export function* sendNotesSaga() {
  yield onEvery(lineSubmission.request, submitLineSaga);
  yield onEvery(lineRemoval.request, removeLineSaga);
  yield onEvery(noteSubmission.request, submitNoteSaga);
}
