import type { Action } from '@reduxjs/toolkit';
import { call, put, race, select, take } from 'typed-redux-saga';
import { foundOr } from '@/network/answers';
import { begin, isAwaited, whenOver } from '@/network/turns';
import { crashReporter } from '@/platform/crashReporter';
import { files } from '@/platform/files';
import { onEvery } from '@/state/tasks';
import { isSame } from '@/utils/records';
import { cleanLocalPhotoFolder, fetchActiveVisitSuccess, visitClosed } from '../Audit/actions';
import { hasComment } from '../Audit/answers';
import { getActiveVisit } from '../Audit/api';
import { getAuditImageFolderPath } from '../Audit/keys';
import { selectVisitById, selectVisitTimestamps } from '../Audit/selectors';
import { leaveClosedVisitSaga } from '../Audit/sending/closed';
import type { TAuditVisit, TServerVisit } from '../Audit/types';
import { getVisitRatings } from '../Visits/api';
import { completeVisit, completeVisitFail, completeVisitSuccess } from './actions';
import { putCompleteVisit, type TCompletion } from './api';
import { selectRecognitionDataByVisitId } from './selectors';

/** What a visit says beside its answers, in whatever order that was entered. */
const saidBy = ({ info, standardComment = {}, ...visit }: TAuditVisit) => [
  info.testVisit ?? false,
  ...Object.entries(standardComment)
    // One that was taken back stays here as an empty one.
    .filter(([, comment]) => hasComment(comment))
    .map(([key, comment]) => JSON.stringify([key, ...Object.entries(comment).sort()]))
    .sort(),
  ...[visit.standardsPhotos, visit.picklistsPhotos, visit.subpicklistsPhotos]
    .flatMap((photos = {}) => Object.values(photos).flat())
    .map(({ id, photoLabel }) => `${id} ${photoLabel}`)
    .sort(),
];

/** Takes over what the back end has of a visit; gives whether the coach has seen something else. */
function* refreshSaga(visit: TServerVisit, seen?: TAuditVisit) {
  yield* put(fetchActiveVisitSuccess(visit, { visitId: visit.id }));
  const now = yield* select(selectVisitById, visit.id);
  return (
    seen?.pickLists !== now?.pickLists ||
    seen?.subPicklists !== now?.subPicklists ||
    visit.isPartial ||
    (seen && now && !isSame(saidBy(seen), saidBy(now)))
  );
}

/** The visit, as long as there is one. */
const findVisit = (visitId: number) => foundOr(undefined, getActiveVisit(visitId));

/** Sends the report, unless the visit is over already. Gives what the back end has of it then. */
function* sendReportSaga(visitId: number, report: TCompletion) {
  try {
    yield* call(putCompleteVisit, visitId, report);
    return 'sent';
  } catch (error) {
    const visit = yield* call(findVisit, visitId);
    if (!visit || visit.completedAt) return visit;
    throw error;
  }
}

/**
 * Whether a completed visit's report is this one, and only the news of that got lost. Without a word of
 * the coach, reports differ by their time.
 */
async function isOwnReport(
  { id, finishedAt = '' }: TServerVisit,
  { recognitionComment: comment = '', ...report }: TCompletion,
) {
  const { recognitionComment = '' } = (await foundOr(undefined, getVisitRatings(id))) ?? {};
  const isOfSameTime = Date.parse(finishedAt) === Date.parse(report.finishedAt ?? '');
  return recognitionComment === comment && (comment !== '' || isOfSameTime);
}

/** The screen that asked for it tells the coach how it ended, unless the visit was over before. */
export function* completeVisitSaga({ payload, meta }: ReturnType<typeof completeVisit>) {
  const { visitId, createdAt, recognition, feedbacks = [] } = payload;
  // It may just be loading.
  const seen = meta?.seen ?? (yield* select(selectVisitById, visitId));
  // A large photo is made smaller first, which takes an old device seconds: until then nobody knows of it.
  yield* call(whenOver, { key: getAuditImageFolderPath(String(visitId)) });
  const { message, photo } =
    (yield* select(selectRecognitionDataByVisitId, visitId)) ?? recognition ?? {};
  try {
    const { startedAt, finishedAt } = yield* select(selectVisitTimestamps, visitId);
    const base64 = photo?.uri ? yield* call(files.readBase64, photo.uri) : undefined;
    const report: TCompletion = {
      startedAt,
      finishedAt,
      recognitionPhotoFileName: photo?.fileName,
      recognitionPhotoBase64Data: base64,
      recognitionComment: message?.trim(),
      feedback: feedbacks,
    };
    const visit = yield* call(findVisit, visitId);
    const isOpen = visit && !visit.completedAt;
    if (isOpen && (yield* call(refreshSaga, visit, seen))) {
      meta?.onChanged?.();
      return;
    }
    const completed = isOpen ? yield* call(sendReportSaga, visitId, report) : visit;
    if (completed !== 'sent' && !(completed && (yield* call(isOwnReport, completed, report)))) {
      yield* call(leaveClosedVisitSaga, visitId, completed);
      return;
    }
  } catch (error) {
    meta?.onFailure?.();
    yield* put(completeVisitFail(error));
    crashReporter.addBreadcrumb({
      category: 'API',
      message: 'Unable to complete a visit',
      data: { visitId, responseError: error },
      level: 'debug',
    });
    return;
  }
  yield* put(completeVisitSuccess({ visitId, createdAt }));
  yield* put(cleanLocalPhotoFolder({ name: String(visitId) }));
  meta?.onSuccess?.();
}

/**
 * Sends a report once. Whoever leaves it while it is on its way, and sends it again, has it tried anew only
 * when that has failed.
 */
function* completeOnceSaga(action: ReturnType<typeof completeVisit>) {
  const { visitId } = action.payload;
  const report = { key: 'visitReport', part: visitId };
  const endsVisit = (next: Action) =>
    (completeVisitSuccess.match(next) && next.payload.visitId === visitId) ||
    (visitClosed.match(next) && next.payload === visitId);
  while (isAwaited(report)) {
    const { isEnded } = yield* race({ isOver: call(whenOver, report), isEnded: take(endsVisit) });
    if (isEnded) return;
  }
  const end = begin(report);
  try {
    yield* call(completeVisitSaga, action);
  } finally {
    end();
  }
}

export function* auditSummarySaga() {
  yield onEvery(completeVisit, completeOnceSaga);
}
