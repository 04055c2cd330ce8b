import type { Action } from '@reduxjs/toolkit';
import { call, put, race, select, take } from 'typed-redux-saga';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { foundOr } from '@/network/answers';
import { isUnauthorized } from '@/network/failures';
import { handleSaveError } from '@/network/handleSaveError';
import { networkManager } from '@/network/networkManager';
import { NobodyKnows } from '@/network/once/errors';
import { once, oneTimeStep } from '@/network/once/once';
import { begin, isGoingOn, whenOver } from '@/network/turns';
import { crashReporter } from '@/platform/crashReporter';
import { files } from '@/platform/files';
import { onEvery } from '@/state/tasks';
import { isSame } from '@/utils/records';
import { cleanLocalPhotoFolder, fetchActiveVisitSuccess, visitClosed } from '../Audit/actions';
import { hasComment } from '../Audit/answers';
import { VISIT_ENDS } from '../Audit/constants';
import { getAuditImageFolderPath } from '../Audit/keys';
import { hasPendingWork } from '../Audit/pending';
import {
  selectAudit,
  selectAuditInformationByVisitId,
  selectIsVisitEnding,
  selectVisitById,
  selectVisitTimestamps,
} from '../Audit/selectors';
import {
  findVisit,
  leaveClosedVisitSaga,
  letGoSaga,
  wasOverBeforeSaga,
} from '../Audit/sending/closed';
import type { TAuditVisit, TServerVisit, TVisitFeedback } from '../Audit/types';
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

type TSentReport = Pick<TCompletion, 'startedAt' | 'finishedAt'> & {
  visitId: number;
  createdAt?: string;
  body: { comment?: string; photoName?: string; feedback: readonly TVisitFeedback[] };
  photoUri?: string;
};

/** Without a word of the coach, reports differ by their time. */
async function isReport(
  { id, finishedAt = '' }: TServerVisit,
  { body: { comment = '' }, ...sent }: TSentReport,
) {
  const { recognitionComment = '' } = (await foundOr(undefined, getVisitRatings(id))) ?? {};
  const isOfSameTime = Date.parse(finishedAt) === Date.parse(sent.finishedAt ?? '');
  return recognitionComment === comment && (comment !== '' || isOfSameTime);
}

function* endVisitSaga({ visitId, createdAt }: TSentReport) {
  yield* put(completeVisitSuccess({ visitId, createdAt }));
  yield* put(cleanLocalPhotoFolder({ name: String(visitId) }));
}

/** Whether the coach has gone on with the visit since, or has other last words. */
function* isOutrunSaga({ visitId, body }: TSentReport) {
  const { message, photo } = (yield* select(selectRecognitionDataByVisitId, visitId)) ?? {};
  const { pendingVisits } = yield* select(selectAudit);
  return (
    hasPendingWork(pendingVisits[visitId]) ||
    (message !== undefined && message.trim() !== body.comment) ||
    (photo !== undefined && photo.fileName !== body.photoName)
  );
}

const reports = oneTimeStep({
  ...VISIT_ENDS.report,
  async send({ visitId, body, photoUri, startedAt, finishedAt }: TSentReport) {
    await putCompleteVisit(visitId, {
      startedAt,
      finishedAt,
      recognitionPhotoFileName: body.photoName,
      recognitionPhotoBase64Data: photoUri && (await files.readBase64(photoUri)),
      recognitionComment: body.comment,
      feedback: body.feedback,
    });
    return {};
  },
  *find(sent) {
    const visit = yield* call(findVisit, sent.visitId);
    return visit?.completedAt && (yield* call(isReport, visit, sent)) ? {} : undefined;
  },
  *arrived(_, sent) {
    const info = yield* select(selectAuditInformationByVisitId, sent.visitId);
    const isOutrun = yield* call(isOutrunSaga, sent);
    yield* call(endVisitSaga, sent);
    if (info && isOutrun) {
      yield* call(leaveClosedVisitSaga, sent.visitId, info);
      return;
    }
    yield* call(letGoSaga, sent.visitId, info);
    const text =
      `mobile.coach.audit.summary.uploadedReport${info?.testVisit ? 'Test' : ''}` as const;
    yield* put(showSnackbar({ text: translate(text) }));
  },
});

/** The screen that asked for it tells the coach how it ended, unless the visit was over before. */
export function* completeVisitSaga({ payload, meta }: ReturnType<typeof completeVisit>) {
  const isOver = networkManager.followSession();
  const { visitId, createdAt, recognition, feedbacks = [] } = payload;
  // It may just be loading.
  const seen = meta?.seen ?? (yield* select(selectVisitById, visitId));
  // A large photo is made smaller first, which takes an old device seconds: until then nobody knows of it.
  yield* call(whenOver, { key: getAuditImageFolderPath(String(visitId)) });
  const { message, photo } =
    (yield* select(selectRecognitionDataByVisitId, visitId)) ?? recognition ?? {};
  const { startedAt, finishedAt } = yield* select(selectVisitTimestamps, visitId);
  const sent: TSentReport = {
    visitId,
    createdAt,
    startedAt,
    finishedAt,
    body: { comment: message?.trim(), photoName: photo?.fileName, feedback: feedbacks },
    photoUri: photo?.uri,
  };
  try {
    const visit = yield* call(findVisit, visitId);
    const isOpen = visit && !visit.completedAt;
    if (isOpen && (yield* call(refreshSaga, visit, seen))) {
      meta?.onChanged?.();
      return;
    }
    // An earlier try may have completed it.
    if (!isOpen && !(yield* select(selectIsVisitEnding, visitId))) {
      yield* call(leaveClosedVisitSaga, visitId, visit);
      return;
    }
    yield* once(reports, visitId, sent);
  } catch (error) {
    // Its author hears of it when they come back.
    if (isOver()) return;
    crashReporter.addBreadcrumb({
      category: 'API',
      message: 'Unable to complete a visit',
      data: { visitId, responseError: error },
      level: 'debug',
    });
    if (yield* call(wasOverBeforeSaga, visitId, error)) return;
    if (isUnauthorized(error)) yield* call(handleSaveError, error);
    // Not even the visit could be asked for, and an earlier try may have ended it.
    const isOpen = !(yield* select(selectIsVisitEnding, visitId));
    const reason = isOpen ? error : new NobodyKnows();
    meta?.onFailure?.(reason);
    yield* put(completeVisitFail(reason));
    return;
  }
  if (isOver()) return;
  yield* call(endVisitSaga, sent);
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
  while (isGoingOn(report)) {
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
