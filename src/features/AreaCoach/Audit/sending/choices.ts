import { all, call, delay, put, race, type SagaGenerator, select, spawn } from 'typed-redux-saga';
import { translate } from '@/i18n/translate';
import { isAtFault } from '@/network/failures';
import { untilRead } from '@/network/handleError';
import { inNameOf, isInSession } from '@/network/inNameOf';
import { NobodyKnows } from '@/network/once/errors';
import { inOneGo, inTurn } from '@/network/turns';
import { EReducerBasename } from '@/state/slices';
import { storeNow } from '@/state/storedState';
import { isSame } from '@/utils/records';
import { DEFAULT_DEBOUNCE_WAIT, SEC_IN_MS } from '@/utils/time';
import {
  choiceStands,
  overtakeComment,
  postRemoveAuditPhotoSuccess,
  postStandardOrPickListCommentFail,
  postStandardOrPickListCommentSuccess,
  selectMultiPicklistsFail,
  selectMultiPicklistsSuccess,
  setStandardOrPicklistComment,
  type TStandardSelection,
  tryComments,
} from '../actions';
import { hasComment } from '../answers';
import { getActiveVisit, postPicklistMultiSelect, postStandardOrPickListComment } from '../api';
import { EDataItemType } from '../constants';
import { exchangeChoicesSaga } from '../content/sagas';
import { itemIdOf } from '../keys';
import { readCommentField } from '../labels';
import { nameChoice } from '../pending';
import { selectAudit, selectPendingOwner } from '../selectors';
import { findNode, toComment } from '../tree';
import { COMMENT_FIELDS, type TAuditComment, type TServerVisit } from '../types';
import { putAside, takeUp } from './aside';
import {
  findChosen,
  forgetRead,
  lookAtVisit,
  meetOtherAnswerSaga,
  nameAnswers,
  type TLook,
} from './otherAnswers';
import { goOnSaga, mayStillArrive, requestSaga } from './request';
import { findComments, findGone, findItem, findReplaced, findStandards } from './work';

/** Comments are small: several go at once. */
const COMMENTS_AT_ONCE = 5;

/** The next answers don't wait longer for a look at what has gone with one. */
const PATIENCE = 10 * SEC_IN_MS;

const turnOf = (visitId: number, part?: string) => ({ key: `audit/${visitId}`, part });

/**
 * Waits until what was chosen so far has gone out: with an answer that is taken back, the back end
 * drops its photos, and none that is added later may be among them.
 */
export const afterChoicesSaga = (visitId: number, part: string) =>
  inTurn(turnOf(visitId, part), function* nothing() {});

const commentAt = (visitId: number, itemId: number) => ({
  visitId,
  actionId: `${EDataItemType.COMMENT}_${itemId}`,
});

function* postStandardsSaga(visitId: number, standards: readonly TStandardSelection[]) {
  const [first] = standards;
  const isAlone = standards.length === 1;
  const actionId = [EDataItemType.SELECTED_PICKLIST, ...(isAlone ? [first?.id] : [])].join('_');
  const meta = { visitId, actionId };
  const payload = { visitId, standards: [...standards] };
  const gone = findGone(yield* select(selectAudit), visitId, standards).filter(
    ({ hasComment, photoIds }) => hasComment || photoIds.length > 0,
  );
  forgetRead(standards);
  yield* requestSaga({
    meta,
    ask: () => postPicklistMultiSelect(visitId, standards),
    fail: (error) => selectMultiPicklistsFail(error, meta),
    trouble: 'Unable to post multi picklist selection',
  });
  yield* put(selectMultiPicklistsSuccess(payload, meta));
  if (gone.length > 0) yield* call(settleGoneSaga, visitId, gone);
}

/**
 * What belonged to an answer is gone with it, unless the back end didn't have that answer any more: another device
 * had taken it back. What is still there, or can't be looked for, stays to be removed.
 */
function* settleGoneSaga(visitId: number, gone: ReturnType<typeof findGone>) {
  const owner = yield* select(selectPendingOwner, visitId);
  try {
    const { visit } = yield* race({
      visit: call(() => inNameOf(owner, () => getActiveVisit(visitId))),
      isLate: delay(PATIENCE),
    });
    if (!visit) return;
    for (const { item, hasComment, photoIds } of gone) {
      const { comment, photos = [] } = findNode(visit.standards, itemIdOf(item)) ?? {};
      const isSilent = Object.keys(toComment(comment)).length === 0;
      if (hasComment && isSilent && !mayStillArrive(commentAt(visitId, itemIdOf(item)))) {
        yield* put(postStandardOrPickListCommentSuccess({ comment: {} }, item));
      }
      for (const id of photoIds.filter((one) => !photos.some((photo) => `${photo.id}` === one))) {
        yield* put(postRemoveAuditPhotoSuccess({ id }, item));
      }
    }
  } catch {
    // They are removed one by one.
  }
}

/** All together, or in halves when there is something wrong: a bad one must not keep the others here. */
function* sendStandardsSaga(
  visitId: number,
  standards: readonly TStandardSelection[],
): SagaGenerator<boolean> {
  const [first] = standards;
  if (standards.length === 1) {
    return yield* goOnSaga(visitId, first, () => postStandardsSaga(visitId, standards));
  }
  try {
    yield* postStandardsSaga(visitId, standards);
    return true;
  } catch (error) {
    if (!isAtFault(error)) return false;
  }
  const middle = Math.ceil(standards.length / 2);
  return (
    (yield* sendStandardsSaga(visitId, standards.slice(0, middle))) &&
    (yield* sendStandardsSaga(visitId, standards.slice(middle)))
  );
}

/**
 * Answers that were replaced in the last run, though the device couldn't store the new ones, give way to these
 * if they have arrived. Where it isn't sure which are newer, the coach reads both.
 */
function* reviewReplacedSaga(visitId: number, standardId: number, look: TLook) {
  const node = yield* call(look, standardId);
  const audit = yield* select(selectAudit);
  const older = audit.replacedChoices?.[standardId];
  const own = findStandards(audit, visitId).find(({ id }) => id === standardId);
  // The coach may have answered anew meanwhile.
  if (!older || !own) return;
  const item = findItem(audit, visitId, standardId);
  const held = node && findChosen(node);
  const ownChoice = nameChoice([...own.picklists, ...own.subPicklists]);
  if (!item || !held || [ownChoice, ...older].includes(nameChoice(held))) {
    yield* put(choiceStands(standardId));
    return;
  }
  yield* call(exchangeChoicesSaga, item.place, held);
  if (older.includes(ownChoice)) return;
  const nameOf = (ids: readonly number[]) => nameAnswers(node.standards, ids) || '–';
  const params = { standard: item.name, other: nameOf(held), own: nameOf(own.picklists) };
  const subtitle = translate('mobile.coach.audit.errors.answeredTwice', params);
  // The rest doesn't wait for that.
  yield* spawn(untilRead, { subtitle });
}

/** The fields that say something there which is neither the coach's own nor what she knew. */
const findOvertaken = (held: TAuditComment, own: TAuditComment, known: readonly TAuditComment[]) =>
  COMMENT_FIELDS.filter((field) => {
    const text = readCommentField(field, held);
    return text && ![own, ...known].some((comment) => readCommentField(field, comment) === text);
  });

/**
 * What the coach has typed on another device, and not seen here, stays, and she reads both. Gives whether that
 * is so.
 */
function* giveWaySaga(visitId: number, itemId: number, look: TLook) {
  const known = (yield* select(selectAudit)).heldComments?.[itemId];
  if (!known) return false;
  const held = toComment((yield* call(look, itemId))?.comment);
  // She may have gone on writing meanwhile.
  const audit = yield* select(selectAudit);
  const own = audit.pendingVisits[visitId]?.pendingComments?.[itemId] ?? {};
  const item = findItem(audit, visitId, itemId);
  const overtaken = findOvertaken(held, own, known);
  // With its answer goes what was said of it, wherever that was.
  if (!item?.isChosen || overtaken.length === 0) return false;
  const notices = overtaken
    // What she hasn't changed here is no loss.
    .filter((field) => readCommentField(field, own) !== readCommentField(field, known[0]))
    .map((field) => {
      const kind = field === 'text' || field === 'note' ? 'commented' : 'entered';
      return translate(`mobile.coach.audit.errors.${kind}Elsewhere`, {
        standard: item.name,
        other: readCommentField(field, held),
        own: readCommentField(field, own) || '–',
      });
    });
  putAside(visitId, [itemId, own]);
  yield* put(overtakeComment({ visitId, itemId, own, held, overtaken, notices }));
  return true;
}

/**
 * Until the coach has read it, what she has typed stays as it is: the app may be ended first, and looks again
 * then.
 */
export function* overtakeCommentSaga({ payload }: ReturnType<typeof overtakeComment>) {
  const { visitId, itemId, own, held, overtaken, notices } = payload;
  const title = translate('mobile.coach.audit.errors.changedElsewhere');
  let isRead = true;
  for (const subtitle of notices) isRead &&= yield* call(untilRead, { title, subtitle });
  takeUp(visitId, [itemId, own]);
  const audit = yield* select(selectAudit);
  const item = findItem(audit, visitId, itemId);
  const isWaiting = isSame(audit.pendingVisits[visitId]?.pendingComments?.[itemId], own);
  if (!isRead || !item || !isWaiting || !isInSession(audit.pendingOwners[visitId])) return;
  const stays = overtaken.map((field) => [field, held[field]]);
  const comment: TAuditComment = { ...own, ...Object.fromEntries(stays) };
  yield* put(setStandardOrPicklistComment({ comment }, { ...item.place, isHeld: true }));
  if (isSame(comment, held)) {
    yield* put(postStandardOrPickListCommentSuccess({ comment }, item.place));
  }
}

function* postCommentSaga(visitId: number, itemId: number, comment: TAuditComment, look: TLook) {
  const what = [itemId, comment];
  if (hasComment(comment) && (yield* meetOtherAnswerSaga(visitId, itemId, what, look))) return;
  if (yield* giveWaySaga(visitId, itemId, look)) return;
  const meta = { standardId: itemId, ...commentAt(visitId, itemId) };
  yield* requestSaga({
    meta,
    async ask() {
      await postStandardOrPickListComment(visitId, itemId, comment);
      if (!hasComment(comment) && mayStillArrive(meta)) throw new NobodyKnows();
    },
    fail: (error) => postStandardOrPickListCommentFail(error, meta),
    trouble: 'Unable to post comment',
  });
  yield* put(postStandardOrPickListCommentSuccess({ comment }, meta));
}

/** Sends what is chosen and typed, until there is no more of it. */
function* workOffSaga(visitId: number) {
  let held: Promise<TServerVisit | undefined> | undefined;
  let waiting: Record<string, TAuditComment> = {};
  // A visit is large: one look is enough for all that has waited.
  const look: TLook = async (itemId) => {
    held ??= lookAtVisit(visitId);
    return findNode((await held)?.standards, itemId);
  };
  for (const id of findReplaced(yield* select(selectAudit), visitId)) {
    yield* call(goOnSaga, visitId, id, () => reviewReplacedSaga(visitId, id, look));
  }
  for (let isWorthIt = true; isWorthIt; ) {
    // Also what was entered since the last ones went out is on the device first.
    yield* call(storeNow, EReducerBasename.Audit);
    const audit = yield* select(selectAudit);
    const unclear = findReplaced(audit, visitId);
    const standards = findStandards(audit, visitId).filter(({ id }) => !unclear.includes(id));
    const comments = findComments(audit, visitId).slice(0, COMMENTS_AT_ONCE);
    if (standards.length > 0) {
      waiting = {};
      // Who answers quickly sends several answers at once.
      ({ isWorthIt } = yield* all({
        isWorthIt: call(sendStandardsSaga, visitId, standards),
        pause: delay(DEFAULT_DEBOUNCE_WAIT),
      }));
    } else if (comments.length > 0) {
      // What was typed after the last look needs another one.
      if (comments.some(([itemId, comment]) => waiting[itemId] !== comment)) {
        held = undefined;
        waiting = audit.pendingVisits[visitId]?.pendingComments ?? {};
      }
      yield* put(tryComments(comments));
      const results = yield* all(
        comments.map((entry) =>
          call(goOnSaga, visitId, entry, () => postCommentSaga(visitId, ...entry, look)),
        ),
      );
      isWorthIt = results.every(Boolean);
    } else isWorthIt = false;
  }
}

/** Sends what waits of a visit's answers and comments. */
export function* sendChoicesSaga(visitId: number) {
  yield* inOneGo(turnOf(visitId), () => workOffSaga(visitId));
}
