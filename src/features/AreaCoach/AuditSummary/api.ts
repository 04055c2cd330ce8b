/*
 * Holds the requests that close a visit and that deal with its report. Each goes through
 * networkManager, and answerOf is given the shape expected of the answer. Both report requests
 * post to the same path and differ in their action type.
 */
import * as v from 'valibot';
import { answerOf, done, maybe } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import type { TVisitFeedback } from '../Audit/types';
import { EInstanceType, EPdfActionType } from '../Visits/reports';

/**
 * Only feedback is required. A recognition photo travels inside the request as base64 text, next
 * to its file name.
 */
export type TCompletion = {
  startedAt?: string;
  finishedAt?: string;
  recognitionPhotoFileName?: string;
  recognitionPhotoBase64Data?: string;
  recognitionComment?: string;
  feedback: readonly TVisitFeedback[];
};

export const putCompleteVisit = (visitId: number, completion: TCompletion) =>
  answerOf(done, networkManager.put(pathOf`/v1/visits/${visitId}/complete`, completion));

/**
 * Both the pdf and its URL are wrapped in maybe, so callers have to reckon with an answer that has
 * no link.
 */
const report = v.object({ pdf: maybe(v.object({ presignedUrl: maybe(v.string()) })) });

const instanceOf = (id: number) => ({ id, type: EInstanceType.VISIT });

/** Says where a visit's report can be downloaded. */
export const getVisitPdfReport = (visitId: number) =>
  answerOf(
    report,
    networkManager.post('/v1/reports', {
      action: { type: EPdfActionType.DOWNLOAD_PDF },
      instance: instanceOf(visitId),
    }),
  );

/** Sends a visit's report by mail, once to each address. */
export const resendVisitPdfReport = (visitId: number, addresses: readonly string[]) =>
  answerOf(
    done,
    networkManager.post('/v1/reports', {
      action: { type: EPdfActionType.RESEND_PDF },
      instance: instanceOf(visitId),
      email: { to: [...new Set(addresses)] },
    }),
  );
