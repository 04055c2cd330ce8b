import { call, put, select } from 'typed-redux-saga';
import { crashReporter } from '@/platform/crashReporter';
import { files } from '@/platform/files';
import { onLeading } from '@/state/tasks';
import { cleanLocalPhotoFolder } from '../Audit/actions';
import { getActiveVisit } from '../Audit/api';
import { selectVisitTimestamps } from '../Audit/selectors';
import { getVisitRatings } from '../Visits/api';
import { completeVisit, completeVisitFail, completeVisitSuccess } from './actions';
import { putCompleteVisit } from './api';

/**
 * Whether the back end has completed the visit all the same: only its answer may have got lost. A
 * colleague's report, or that of another device, says something else.
 */
async function isCompleted(visitId: number, comment = '') {
  try {
    const { completedAt } = await getActiveVisit(visitId);
    if (!completedAt) return false;
    const { recognitionComment } = await getVisitRatings(visitId);
    return (recognitionComment ?? '') === comment;
  } catch {
    return false;
  }
}

/** The screen that asked for it tells the coach how it ended. */
export function* completeVisitSaga({ payload, meta }: ReturnType<typeof completeVisit>) {
  const { visitId, createdAt, recognition, feedbacks = [] } = payload;
  const { message, photo } = recognition ?? {};
  try {
    const { startedAt, finishedAt } = yield* select(selectVisitTimestamps, visitId);
    const base64 = photo?.uri ? yield* call(files.readBase64, photo.uri) : undefined;
    yield* call(putCompleteVisit, visitId, {
      startedAt,
      finishedAt,
      recognitionPhotoFileName: photo?.fileName,
      recognitionPhotoBase64Data: base64,
      recognitionComment: message?.trim(),
      feedback: feedbacks,
    });
  } catch (error) {
    if (!(yield* call(isCompleted, visitId, message?.trim()))) {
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
  }
  yield* put(completeVisitSuccess({ visitId, createdAt }));
  yield* put(cleanLocalPhotoFolder({ name: String(visitId) }));
  meta?.onSuccess?.();
}

export function* auditSummarySaga() {
  // A second press while one runs changes nothing: the visit would be completed twice.
  yield onLeading(completeVisit, completeVisitSaga);
}
