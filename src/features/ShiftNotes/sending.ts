import { all, call, put, select, take } from 'typed-redux-saga';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { putChecklistItem } from '@/features/Routines/answers/api';
import { EChecklistItemPropertyContentTypes as EContent } from '@/features/Routines/answers/constants';
import { readPhoto } from '@/features/Routines/photos/photoFile';
import { CHECKLIST_ITEM_TYPE_TEXT } from '@/features/Routines/questions/constants';
import { translate } from '@/i18n/translate';
import { isUnanswered } from '@/network/failures';
import { handleSaveError } from '@/network/handleSaveError';
import { inNameOf, isInSession } from '@/network/inNameOf';
import { networkManager } from '@/network/networkManager';
import { ResponseError } from '@/network/responseError';
import { inTurn } from '@/network/turns';
import { onEvery, onLeading } from '@/state/tasks';
import { isSame } from '@/utils/records';
import {
  fetchShiftNotes,
  lineRemoval,
  lineSubmission,
  linesFetch,
  noteArrived,
  notePhotoArrived,
  notePhotoLost,
  notePhotosCounted,
  noteSubmission,
  type removeShiftNote,
  submitShiftNote,
  submitShiftNoteV2,
} from './actions';
import { getNoteLines, getShiftNotes, postShiftNotes, postShiftNotesAttachments } from './api';
import { isWritten } from './records';
import { selectFinishedNotes, selectUnsent } from './selectors';
import type { TNoteDraft, TNoteLine, TShiftNoteInfo, TUnsentNote } from './types';

/** Two notes at once would take the same free line. A logout waits for what is on its way. */
const TURN = { key: 'shiftNotes' };

/** By so much the clocks of the app and the back end may differ. */
const CLOCK_TOLERANCE = 5000;

/** The line of a note that was sent before, if only the answer got lost: nobody wants it twice. */
const findSent = (lines: readonly TNoteLine[], texts: readonly string[], since: number) =>
  lines.find(
    ({ value, updatedAt }) =>
      texts.some((text) => text === value) &&
      Date.parse(updatedAt ?? '') >= since - CLOCK_TOLERANCE,
  );

function* findUnsent(noteId: string) {
  return (yield* select(selectUnsent)).find(({ id }) => id === noteId);
}

const photoFailure = () =>
  new ResponseError(translate('mobile.checklists.currentItem.questionUploadPhotoFailed'));

const hasPhoto = ({ imageUrl, imageStoragePath }: TNoteLine) =>
  Boolean(imageUrl || imageStoragePath);

const bodyOf = (id: number, value: string | null, withPhoto: boolean, imageBase64?: string) => ({
  value,
  id,
  imageBase64: imageBase64 ?? null,
  type: CHECKLIST_ITEM_TYPE_TEXT,
  contentType: withPhoto ? [EContent.VALUE, EContent.PHOTO] : [EContent.VALUE],
});

/** Whether the very same note has arrived already, perhaps in a shift that is over by now. */
function* hasArrived({ value, photos, sentAt, earlierTries }: TUnsentNote) {
  const tries = earlierTries.filter((tried) => tried.value === value);
  if (!tries.every((tried) => isSame(tried.photos, photos))) return false;
  for (const place of new Set(tries.map((tried) => tried.place))) {
    if (findSent(yield* call(getNoteLines, place), [value], sentAt)) return true;
  }
  return false;
}

/** Writes a note into a free line, or into its own. Gives false when there is none. */
function* writeLine({ payload: { note }, meta }: ReturnType<typeof submitShiftNote>) {
  const { routineId, userId, noteId } = meta;
  const [photo] = note.photos;
  const imageBase64 = yield* call(readPhoto, photo);
  if (photo && !imageBase64) throw photoFailure();
  const unsent = yield* findUnsent(noteId);
  if (unsent && (yield* hasArrived(unsent))) return true;
  // Another device may have filled lines meanwhile.
  const lines = yield* inNameOf(userId, () => getNoteLines(routineId));
  const texts = unsent?.earlierTries.map(({ value }) => value) ?? [];
  const own = unsent && findSent(lines, texts, unsent.sentAt);
  const free = lines.filter((one) => !isWritten(one));
  // Who writes at the same moment on another device hardly takes the same one.
  const line = own ?? free[(unsent?.sentAt ?? 0) % free.length];
  if (!line) return false;
  const body = bodyOf(line.id, note.value, photo !== undefined || hasPhoto(line), imageBase64);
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
      if (!isOver()) yield* put(linesFetch.request(undefined, { routineId: meta.routineId }));
      return;
    }
    yield* put(lineSubmission.fail(undefined, meta));
    if (payload.isAgain) return;
    const text = (name: string) => translate(`mobile.shiftnotes.maxShiftNotesReached${name}`);
    const params = { title: text('Title'), subtitle: text('Subtitle') };
    yield* put(openModal({ name: EModals.HANDLE_ERROR, params }));
  } catch (error) {
    if (!isOver() && !payload.isAgain) yield* call(handleSaveError, error);
    yield* put(lineSubmission.fail(error, meta));
  }
}

function* removeLineSaga({ payload, meta }: ReturnType<typeof removeShiftNote>) {
  const { routineId, userId } = meta;
  const isOver = networkManager.followSession();
  try {
    yield* inTurn(TURN, function* () {
      const lines = yield* inNameOf(userId, () => getNoteLines(routineId));
      const line = lines.find(({ id }) => id === payload.noteId);
      // Somebody else has removed it, and another note may stand there by now.
      if (!line || String(line.value) !== payload.noteContent) return;
      const body = bodyOf(line.id, null, hasPhoto(line));
      yield* inNameOf(userId, () => putChecklistItem(routineId, body));
    });
    yield* put(lineRemoval.success(undefined, meta));
    if (!isOver()) yield* put(linesFetch.request(undefined, { routineId }));
  } catch (error) {
    if (!isOver()) yield* call(handleSaveError, error);
    yield* put(lineRemoval.fail(error, meta));
  } finally {
    payload.onDone();
  }
}

/** The note among those of the shifts that it was written for. */
function* findArrived({ value, storeId, sentAt, earlierTries }: TUnsentNote) {
  if (earlierTries.length === 0) return undefined;
  const { items } = yield* call(getShiftNotes, storeId, 0);
  for (const { checklistInstanceId, shiftId, lead } of items) {
    if (!earlierTries.some(({ place }) => place === shiftId)) continue;
    const line = findSent(yield* call(getNoteLines, checklistInstanceId), [value], sentAt);
    if (!line) continue;
    const createdAt = line.updatedAt ?? '';
    return { checklistInstanceId, checklistItemId: line.id, createdBy: lead, createdAt };
  }
  return undefined;
}

function* sendText({ payload: { note }, meta }: ReturnType<typeof submitShiftNoteV2>) {
  const { noteId, shiftId, userId } = meta;
  const unsent = yield* findUnsent(noteId);
  if (unsent?.info) return unsent.info;
  const arrived = unsent && (yield* findArrived(unsent));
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
    return imageBase64 ? undefined : photoFailure();
  } catch (error) {
    if (isUnanswered(error)) yield* put(notePhotoLost({ noteId: meta.noteId, photo }));
    return error;
  }
}

/** The photos that are still to be sent: of some only the answers may have got lost. */
function* findMissingPhotos({ id, photos }: TNoteDraft, info: TShiftNoteInfo) {
  const { lostPhotos = [], arrivedPhotos = 0 } = (yield* findUnsent(id)) ?? {};
  if (lostPhotos.length === 0) return photos;
  const lines = yield* call(getNoteLines, info.checklistInstanceId);
  const { attachments = [] } = lines.find((line) => line.id === info.checklistItemId) ?? {};
  const count = attachments.length;
  const arrived = count >= arrivedPhotos + lostPhotos.length ? lostPhotos : [];
  yield* put(notePhotosCounted({ noteId: id, count, arrived }));
  for (const photo of arrived) yield* call(unlinkAttachment, photo);
  return photos.filter((photo) => !arrived.includes(photo));
}

function* submitNoteSaga(action: ReturnType<typeof submitShiftNoteV2>) {
  const { payload, meta } = action;
  const isOver = networkManager.followSession();
  try {
    yield* inTurn(TURN, function* () {
      const info = yield* sendText(action);
      const photos = yield* findMissingPhotos(payload.note, info);
      const outcomes = yield* all(photos.map((photo) => call(sendPhoto, photo, info, meta)));
      const error = outcomes.find(Boolean);
      if (error) throw error;
    });
    yield* put(noteSubmission.success(undefined, meta));
  } catch (error) {
    const title = translate('mobile.shiftnotes.unsent.title');
    if (!isOver() && !payload.isAgain) yield* call(handleSaveError, error, { title });
    yield* put(noteSubmission.fail(error, meta));
  }
  if (!isOver() && !payload.isAgain)
    yield* put(fetchShiftNotes(undefined, { storeId: meta.storeId, offset: 0 }));
}

/**
 * Sends what the user has finished and couldn't be sent then: the next shift wants to read it. Only where
 * no form shows it, when they come or go.
 */
export function* sendWaitingNotesSaga() {
  const isOwn = ({ userId }: TUnsentNote) => isInSession(userId);
  for (const note of (yield* select(selectFinishedNotes)).filter(isOwn)) {
    const { id, value, photos, place, userId, userName, storeId, sentAt } = note;
    if (note.isSending || place === undefined) continue;
    const payload = { note: { id, value, photos }, isAgain: true };
    const meta = { noteId: id, userId, userName, storeId, sentAt };
    yield* put(
      note.isLine
        ? submitShiftNote(payload, { ...meta, routineId: place })
        : submitShiftNoteV2(payload, { ...meta, shiftId: place }),
    );
  }
  const ends = [lineSubmission, noteSubmission].flatMap(({ success, fail }) => [success, fail]);
  while ((yield* select(selectUnsent)).some((note) => isOwn(note) && note.isSending)) {
    yield* take(ends.map(String));
  }
}

/** Outlives the session in which a note was written: it may still be on its way. */
export function* sendNotesSaga() {
  yield onEvery(lineSubmission.request, submitLineSaga);
  yield onEvery(lineRemoval.request, removeLineSaga);
  yield onEvery(noteSubmission.request, submitNoteSaga);
  yield onLeading(setSelectedVendorTool, sendWaitingNotesSaga);
}
