import { call, delay, fork, put, race, select, take } from 'typed-redux-saga';
import { setSelectedVendorTool } from '@/auth/launch/actions';
import { whenTypingRests } from '@/components/inputs/typing';
import { openModal, withdrawModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { selectModal } from '@/components/modals/selectors';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { showSnackbar } from '@/components/snackbar/actions';
import { putChecklistItem } from '@/features/Routines/answers/api';
import { EChecklistItemPropertyContentTypes as EContent } from '@/features/Routines/answers/constants';
import { getChecklists } from '@/features/Routines/lists/api';
import { ESuccessRoutineTypes } from '@/features/Routines/lists/constants';
import { readPhoto } from '@/features/Routines/photos/photoFile';
import { CHECKLIST_ITEM_TYPE_TEXT } from '@/features/Routines/questions/constants';
import { shiftFetch } from '@/features/ShiftSelection/actions';
import { getShifts } from '@/features/stores/api';
import { translate } from '@/i18n/translate';
import { foundOr } from '@/network/answers';
import { connectionChange } from '@/network/connectivity/actions';
import { keepTryingSaga } from '@/network/connectivity/nextTry';
import { isAtFault, isUnanswered, isUndone } from '@/network/failures';
import { handleSaveError } from '@/network/handleSaveError';
import { inNameOf, isInSession, onLeadingOfUser } from '@/network/inNameOf';
import { networkManager } from '@/network/networkManager';
import { ArrivedBefore, isUnsettled, NobodyKnows } from '@/network/once/errors';
import { durationAfter, lookInTime, once, oneTimeStep } from '@/network/once/once';
import { selectIsUnclear } from '@/network/once/selectors';
import { ofEndedSession, ResponseError } from '@/network/responseError';
import { inTurn } from '@/network/turns';
import { unlessArrived } from '@/network/unlessArrived';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { onEvery } from '@/state/tasks';
import { now } from '@/utils/clock';
import { isSame } from '@/utils/records';
import { getFullName } from '@/utils/texts';
import { SEC_IN_MS } from '@/utils/time';
import {
  fetchShiftNotes,
  lineRemoval,
  lineSubmission,
  linesFetch,
  noteArrived,
  noteLineFound,
  notePhotoArrived,
  notePhotoLost,
  notePhotosCounted,
  noteSubmission,
  type removeShiftNote,
  submitShiftNote,
  submitShiftNoteV2,
} from './actions';
import { getNoteLines, getShiftNotes, postShiftNotes, postShiftNotesAttachments } from './api';
import { lineStep, noteStep } from './constants';
import { isHeldBack, isWritten } from './records';
import { selectFinishedNotes, selectUnsent } from './selectors';
import type { TNoteDraft, TNoteLine, TShiftNoteInfo, TUnsentNote, TWrittenLine } from './types';

/** Two notes at once would take the same free line. A logout waits for what is on its way. */
const TURN = { key: 'shiftNotes' };

/** By so much the clocks of the app and the back end may differ. */
const CLOCK_TOLERANCE = 5 * SEC_IN_MS;

/** Who has asked for the free lines before another note was written has written theirs by then. */
const SAME_MOMENT = SEC_IN_MS;
/** Whoever has written a note doesn't wait longer for a look at its line. */
const PATIENCE = 10 * SEC_IN_MS;

/** A note is looked for among those of so many shifts. */
const SHIFTS_TO_SEARCH = 20;

function* findUnsent(noteId: string) {
  return (yield* select(selectUnsent)).find(({ id }) => id === noteId);
}

/** Tells who doesn't wait for it any more. */
const tellArrival = () =>
  put(showSnackbar({ text: translate('mobile.shiftnotes.unsent.arrived') }));

function* tellFailure(error: unknown, title = translate('mobile.shiftnotes.unsent.title')) {
  const isKept = yield* call(storeNow, EReducerBasename.ShiftNotes);
  if (isKept && !(error instanceof ArrivedBefore)) {
    // Nobody has to try again: what is finished goes out without its author.
    const subtitle = isUnanswered(error) && translate('mobile.shiftnotes.unsent.byItself');
    yield* call(handleSaveError, error, { title, ...(subtitle && { subtitle }) });
    return;
  }
  const params = {
    title: isUnsettled(error) ? error.message : title,
    subtitle: isKept
      ? translate('mobile.shiftnotes.unsent.another')
      : // It is gone with the app.
        translate('mobile.common.error.unableToStore'),
  };
  yield* put(openModal({ name: EModals.OFFLINE, params }));
}

/** Who still reads that something isn't sent hears that it is, once nothing waits any more. */
function* withdrawNotice() {
  const finished = yield* select(selectFinishedNotes);
  if (finished.some(({ userId }) => isInSession(userId))) return;
  const told = yield* select(selectModal);
  for (const title of ['title', 'photos'] as const) {
    yield* put(withdrawModal({ title: translate(`mobile.shiftnotes.unsent.${title}`) }));
  }
  // A question has the key itself. What is there can't be discarded any more.
  for (const what of ['discard', 'discardPhotos', 'discardUnclear']) {
    yield* put(withdrawModal({ title: `mobile.shiftnotes.unsent.${what}Title` }));
  }
  if ((yield* select(selectModal)) !== told) yield* tellArrival();
}

const photoFailure = () =>
  new ResponseError(translate('mobile.checklists.currentItem.questionUploadPhotoFailed'));

type TLineMeta = ReturnType<typeof submitShiftNote>['meta'];
type TNoteMeta = ReturnType<typeof submitShiftNoteV2>['meta'];

const metaOf = ({ id, userId, userName, storeId }: TUnsentNote) => ({
  noteId: id,
  userId,
  userName,
  storeId,
  sentAt: now(),
});

/** The shift has no free line any more. */
class NoLineLeft extends ResponseError {}

/**
 * The shift that runs by now, where a note was refused: its own may have ended while there was no network, and
 * whoever works now reads it.
 */
function* findRunningShift(error: unknown, { userId, storeId }: TLineMeta | TNoteMeta) {
  if (!isAtFault(error) && !(error instanceof NoLineLeft)) throw error;
  const [running] = yield* inNameOf(userId, () => getShifts(storeId));
  if (!running) throw error;
  // The back end takes its leader for known now: whoever is asked whether they lead it reads the name, too.
  yield* put(shiftFetch.success({ shift: running }, { storeId }));
  return running.id;
}

// Notes that are lines of a routine

const hasPhoto = ({ imageUrl, imageStoragePath }: TNoteLine) =>
  Boolean(imageUrl || imageStoragePath);

const bodyOf = (id: number, value: string | null, withPhoto: boolean, imageBase64?: string) => ({
  value,
  id,
  imageBase64: imageBase64 ?? null,
  type: CHECKLIST_ITEM_TYPE_TEXT,
  contentType: withPhoto ? [EContent.VALUE, EContent.PHOTO] : [EContent.VALUE],
});

type TSentLine = {
  body: { value: string; photo?: string };
  userId: number | string;
  routineId: number;
  line?: { id: number; hasPhoto: boolean };
};

const toLineBody = ({ value, photos: [photo] }: TNoteDraft) => ({ value, photo });

const linesOnce = oneTimeStep({
  ...lineStep,
  draftIn: EReducerBasename.ShiftNotes,
  async send({ body: { value, photo }, userId, routineId, line }: TSentLine) {
    if (!line) throw new NoLineLeft();
    const imageBase64 = await readPhoto(photo);
    if (photo && !imageBase64) throw photoFailure();
    if (!isInSession(userId)) throw ofEndedSession();
    const withPhoto = photo !== undefined || line.hasPhoto;
    await putChecklistItem(routineId, bodyOf(line.id, value, withPhoto, imageBase64));
    return { routineId, lineId: line.id, value };
  },
  *find({ body: { value }, routineId, line }: TSentLine) {
    const lines = yield* call(() => foundOr([], getNoteLines(routineId)));
    const isThere = lines.some((one) => one.id === line?.id && one.value === value);
    return line && isThere ? { routineId, lineId: line.id, value } : undefined;
  },
  *arrived(line: TWrittenLine, { body }: TSentLine, noteId) {
    const unsent = yield* findUnsent(noteId);
    // What has been changed since goes to the same line.
    if (unsent && !isSame(body, toLineBody(unsent))) yield* put(noteLineFound({ noteId, line }));
    else if (unsent) yield* endLine(unsent.photos, { ...metaOf(unsent), ...line });
    yield* tellArrival();
  },
  missed: (_, noteId) => sendAgain(noteId),
});

function* endLine(photos: readonly string[], meta: TLineMeta) {
  yield* put(lineSubmission.success(undefined, meta));
  for (const photo of photos) yield* call(unlinkAttachment, photo);
  if (isInSession(meta.userId)) {
    yield* put(linesFetch.request(undefined, { routineId: meta.routineId }));
  }
}

/** Writes a note into a free line, or into its own. */
function* writeLine(action: ReturnType<typeof submitShiftNote>): Generator<unknown, void> {
  const { payload, meta } = action;
  const { note } = payload;
  const { noteId, routineId, userId, sentAt } = meta;
  const unsent = yield* findUnsent(noteId);
  // It has arrived, or was thrown away, while others had their turn.
  if (!unsent) return;
  // Another device may have filled lines meanwhile.
  const lines = yield* inNameOf(userId, () => getNoteLines(routineId));
  const { line: own } = unsent;
  const free = lines.filter((one) => !isWritten(one));
  const line =
    lines.find(
      ({ id, value }) => own?.routineId === routineId && own.lineId === id && own.value === value,
      // Who writes at the same moment on another device hardly takes the same one.
    ) ?? free[sentAt % free.length];
  const written = yield* once(linesOnce, noteId, {
    body: toLineBody(note),
    userId,
    routineId,
    line: line && { id: line.id, hasPhoto: hasPhoto(line) },
  });
  yield* put(noteLineFound({ noteId, line: written }));
  yield* delay(SAME_MOMENT);
  if (yield* isWrittenOver(written, meta.userName)) yield* writeLine(action);
}

/** Somebody else has taken the same free line. The back end may keep one's own text in another way. */
function* isWrittenOver({ routineId, lineId, value }: TWrittenLine, userName?: string) {
  try {
    const { lines } = yield* race({
      lines: call(getNoteLines, routineId),
      isLate: delay(PATIENCE),
    });
    const line = lines?.find(({ id }) => id === lineId);
    if (!line || !isWritten(line) || line.value === value) return false;
    return getFullName(line.updatedBy) !== userName;
  } catch {
    // It has arrived, and that is all that is known.
    return false;
  }
}

/** Writes a note into the routine of the shift that runs by now, and gives that. */
function* writeLate(error: unknown, action: ReturnType<typeof submitShiftNote>) {
  const { storeId, userId, routineId } = action.meta;
  const shiftId = yield* findRunningShift(error, action.meta);
  const { checklists } = yield* inNameOf(userId, () => getChecklists(storeId, shiftId));
  const running = checklists.find(
    ({ checklistGroup }) => checklistGroup === ESuccessRoutineTypes.ShiftNotes,
  );
  if (!running || running.id === routineId) throw error;
  const meta = { ...action.meta, routineId: running.id };
  yield* writeLine({ ...action, meta });
  return meta;
}

function* submitLineSaga(action: ReturnType<typeof submitShiftNote>) {
  const { payload } = action;
  let { meta } = action;
  const isOver = networkManager.followSession();
  try {
    yield* inTurn(TURN, function* writeOrChange() {
      try {
        yield* writeLine(action);
      } catch (error) {
        const isUnclear = yield* select(selectIsUnclear, lineStep.kind, meta.noteId);
        // The lines have to be known first, and neither they nor news of the note have come.
        if (isUnclear && isUnanswered(error)) throw new NobodyKnows();
        // An earlier text of it is there: its line is known now.
        if (error instanceof ArrivedBefore) yield* writeLine(action);
        else meta = yield* writeLate(error, action);
      }
    });
    yield* endLine(payload.note.photos, meta);
  } catch (error) {
    if (error instanceof NoLineLeft && !payload.isAgain) {
      const text = (name: string) => translate(`mobile.shiftnotes.maxShiftNotesReached${name}`);
      const params = { title: text('Title'), subtitle: text('Subtitle') };
      yield* put(openModal({ name: EModals.HANDLE_ERROR, params }));
    } else if (!isOver() && !payload.isAgain) yield* tellFailure(error);
    yield* put(lineSubmission.fail(error, meta));
  }
}

/** A line that is free by now, or another's, has been removed. */
const emptyLine = (routineId: number, line: TNoteLine) =>
  unlessArrived<unknown>(
    () => putChecklistItem(routineId, bodyOf(line.id, null, hasPhoto(line))),
    async () => {
      const lines = await getNoteLines(routineId);
      return !lines.some(({ id, value }) => id === line.id && value === line.value);
    },
  );

function* removeLineSaga({ payload, meta }: ReturnType<typeof removeShiftNote>) {
  const { routineId, userId } = meta;
  const isOver = networkManager.followSession();
  try {
    yield* inTurn(TURN, function* () {
      const lines = yield* inNameOf(userId, () => getNoteLines(routineId));
      const line = lines.find(({ id }) => id === payload.noteId);
      // Somebody else has removed it, and another note may stand there by now.
      if (!line || String(line.value) !== payload.noteContent) return;
      if (!isInSession(userId)) throw ofEndedSession();
      yield* emptyLine(routineId, line);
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

// Notes that are left with the shift itself

type TSentNote = {
  body: string;
  storeId: number;
  shiftId: number;
  sentAt: number;
  userName?: string;
};

/** Others may have left a note in the same words. */
const isByAnother = ({ updatedBy }: TNoteLine, userName?: string) =>
  Boolean(updatedBy && userName) && getFullName(updatedBy) !== userName;

const notesOnce = oneTimeStep({
  ...noteStep,
  draftIn: EReducerBasename.ShiftNotes,
  send: ({ body: value, shiftId }: TSentNote) => postShiftNotes({ value, shiftId }),
  *find({ body, storeId, shiftId, sentAt, userName }: TSentNote) {
    const { items } = yield* call(getShiftNotes, storeId, 0, SHIFTS_TO_SEARCH);
    const notes = items.find((item) => item.shiftId === shiftId);
    if (!notes) return undefined;
    const { checklistInstanceId, lead } = notes;
    const line = (yield* call(getNoteLines, checklistInstanceId)).find(
      (one) =>
        one.value === body &&
        Date.parse(one.updatedAt ?? '') >= sentAt - CLOCK_TOLERANCE &&
        !isByAnother(one, userName),
    );
    if (!line) return undefined;
    const { id: checklistItemId, updatedAt: createdAt = '' } = line;
    return { checklistInstanceId, checklistItemId, createdBy: lead, createdAt };
  },
  *arrived(info: TShiftNoteInfo, { body, storeId }: TSentNote, noteId) {
    const unsent = yield* findUnsent(noteId);
    // What has been written since is another one.
    if (unsent?.value === body) {
      yield* put(noteArrived({ noteId, info }));
      yield* sendAgain(noteId);
    }
    yield* put(fetchShiftNotes(undefined, { storeId, offset: 0 }));
    yield* tellArrival();
  },
  missed: (_, noteId) => sendAgain(noteId),
});

function* sendText({ payload: { note }, meta }: ReturnType<typeof submitShiftNoteV2>) {
  const { noteId, shiftId, storeId, userId, userName, sentAt } = meta;
  const { info: known } = (yield* findUnsent(noteId)) ?? {};
  if (known) return known;
  // Others had their turn first, and its author may have gone since.
  if (!isInSession(userId)) throw ofEndedSession();
  const sent = { body: note.value, storeId, shiftId, sentAt, userName };
  let info: TShiftNoteInfo;
  try {
    info = yield* once(notesOnce, noteId, sent);
  } catch (error) {
    const running = yield* findRunningShift(error, meta);
    if (running === shiftId) throw error;
    info = yield* once(notesOnce, noteId, { ...sent, shiftId: running });
  }
  yield* put(noteArrived({ noteId, info }));
  return info;
}

type TPhotoMeta = { noteId: string; userId: number | string };

/** Gives why a photo hasn't arrived, if it hasn't. */
function* sendPhoto(photo: string, info: TShiftNoteInfo, meta: TPhotoMeta) {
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
    const lost = { triedAt: now(), lasts: durationAfter(error) };
    if (!isUndone(error)) yield* put(notePhotoLost({ noteId: meta.noteId, photo, lost }));
    return error;
  }
}

/** One after the other: so their number tells which of them have arrived unheard. */
function* sendPhotos(photos: readonly string[], info: TShiftNoteInfo, meta: TPhotoMeta) {
  let failure: unknown;
  for (const photo of photos) {
    const error = yield* sendPhoto(photo, info, meta);
    failure ??= error;
    if (error && !isUndone(error)) break;
  }
  if (failure) throw failure;
}

/**
 * The photos that are still to be sent: of some only the answers may have got lost. Right after that, those that
 * aren't there yet may still arrive, and stay in doubt.
 */
function* findMissingPhotos(id: string, info: TShiftNoteInfo, isRightAfter = false) {
  const note = yield* findUnsent(id);
  const { photos = [], lostPhotos = [], arrivedPhotos = 0, lost = { triedAt: 0 } } = note ?? {};
  if (lostPhotos.length === 0) return photos;
  let count = 0;
  function* areAllThere() {
    const lines = yield* call(getNoteLines, info.checklistInstanceId);
    count = lines.find((line) => line.id === info.checklistItemId)?.attachments?.length ?? 0;
    return count - arrivedPhotos >= lostPhotos.length;
  }
  if (!isRightAfter) yield* lookInTime(areAllThere, lost);
  else if (!(yield* areAllThere())) return photos;
  const arrived = lostPhotos.slice(0, Math.max(0, count - arrivedPhotos));
  yield* put(notePhotosCounted({ noteId: id, count, arrived }));
  for (const photo of arrived) yield* call(unlinkAttachment, photo);
  return photos.filter((photo) => !arrived.includes(photo));
}

function* submitNoteSaga(action: ReturnType<typeof submitShiftNoteV2>) {
  const { payload, meta } = action;
  const isOver = networkManager.followSession();
  try {
    yield* inTurn(TURN, function* () {
      // It has arrived, or was thrown away, while others had their turn.
      if (!(yield* findUnsent(meta.noteId))) return;
      const info = yield* sendText(action);
      // Before they go out: without it, the next start would send all photos again.
      yield* call(storeNow, EReducerBasename.ShiftNotes);
      const photos = yield* findMissingPhotos(meta.noteId, info);
      try {
        yield* sendPhotos(photos, info, meta);
      } catch (error) {
        // Nobody reads that photos aren't sent when they are there.
        if (isUndone(error)) throw error;
        if ((yield* findMissingPhotos(meta.noteId, info, true)).length > 0) throw error;
      }
    });
    yield* put(noteSubmission.success(undefined, meta));
  } catch (error) {
    const hasTextArrived = (yield* findUnsent(meta.noteId))?.info !== undefined;
    const title = hasTextArrived ? translate('mobile.shiftnotes.unsent.photos') : undefined;
    if (!isOver() && !payload.isAgain) yield* tellFailure(error, title);
    yield* put(noteSubmission.fail(error, meta));
  }
  if (!isOver()) yield* put(fetchShiftNotes(undefined, { storeId: meta.storeId, offset: 0 }));
}

/** Once more, what its author has finished. */
function* sendAgain(noteId: string, isLeaving = false) {
  const unsent = yield* findUnsent(noteId);
  if (!unsent || unsent.isSending || unsent.place === undefined) return;
  if (isHeldBack(noteId) && !isLeaving) return;
  const { id, value, photos, place, isLine } = unsent;
  const payload = { note: { id, value, photos }, isAgain: true };
  yield* put(
    isLine
      ? submitShiftNote(payload, { ...metaOf(unsent), routineId: place })
      : submitShiftNoteV2(payload, { ...metaOf(unsent), shiftId: place }),
  );
}

/**
 * Sends what the user has finished and couldn't be sent then: the next shift wants to read it. Of a note that
 * they leave half changed, it reads what was finished.
 */
export function* sendWaitingNotesSaga(isLeaving = true) {
  const isOwn = ({ userId }: TUnsentNote) => isInSession(userId);
  const finished = (yield* select(selectFinishedNotes)).filter(isOwn);
  for (const { id } of finished) yield* sendAgain(id, isLeaving);
  const ends = [lineSubmission, noteSubmission].flatMap(({ success, fail }) => [success, fail]);
  while ((yield* select(selectUnsent)).some((note) => isOwn(note) && note.isSending)) {
    yield* take(ends.map(String));
  }
}

function* sendByItself() {
  // A form locks its fields meanwhile.
  yield* call(whenTypingRests);
  yield* sendWaitingNotesSaga(false);
  return (yield* select(selectFinishedNotes)).some(({ userId }) => isInSession(userId));
}

function* sendOnReturn({ payload: isConnected }: ReturnType<typeof connectionChange>) {
  if (isConnected) yield* sendByItself();
}

/** Outlives the session in which a note was written: it may still be on its way. */
export function* sendNotesSaga() {
  yield onEvery(lineSubmission.request, submitLineSaga);
  yield onEvery(lineRemoval.request, removeLineSaga);
  yield onEvery(noteSubmission.request, submitNoteSaga);
  yield onEvery([lineSubmission.success, noteSubmission.success].map(String), withdrawNotice);
  yield onLeadingOfUser(setSelectedVendorTool, sendByItself);
  yield onLeadingOfUser(connectionChange, sendOnReturn);
  yield fork(keepTryingSaga, sendByItself);
}
