import { createAction } from '@reduxjs/toolkit';
import { networkManager } from '@/network/networkManager';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TAuditVisit, TVisitFeedback } from '../Audit/types';

const DOMAIN = EReducerBasename.AuditSummary.toUpperCase();

/** The photo that goes with a recognition, as the picker gives it. */
export type TRecognitionPhoto = { uri: string; fileName?: string };
export type TRecognition = { message?: string; photo?: TRecognitionPhoto };
/** Why a visit couldn't take place, as far as its coach has come. */
export type TFailedAttempt = { reason: string; photo?: { uri: string; fileName: string } };

export const SET_RECOGNITION_MESSAGE = `SET_RECOGNITION_MESSAGE@${DOMAIN}`;
export const setRecognitionMessage = createAction<{ visitId: number; message: string }>(
  SET_RECOGNITION_MESSAGE,
);

export const SET_RECOGNITION_PHOTO = `SET_RECOGNITION_PHOTO@${DOMAIN}`;
/** Without a photo, the one before is taken back. */
export const setRecognitionPhoto = createAction<{ visitId: number; photo?: TRecognitionPhoto }>(
  SET_RECOGNITION_PHOTO,
);

/** Without an attempt, the one before is given up. */
export const keepFailedAttempt = createAction(
  `KEEP_FAILED_ATTEMPT@${DOMAIN}`,
  (payload: { visitId: number; attempt?: TFailedAttempt }) => ({
    payload,
    meta: { userId: networkManager.session.userId },
  }),
);

type TCompleted = { visitId: number; createdAt?: string };

export const visitCompletion = makeApiActions<
  TCompleted & { recognition: TRecognition; feedbacks?: TVisitFeedback[] },
  TCompleted,
  unknown,
  {
    onSuccess?: () => void;
    onFailure?: (error: unknown) => void;
    /** The visit as the coach has looked through it. */
    seen?: TAuditVisit;
    /** It says something else by now, since another device has changed it: nothing was sent. */
    onChanged?: () => void;
  }
>('COMPLETE_VISIT', DOMAIN);
/** Closes a finished visit on the back end, and makes its report. */
export const completeVisit = visitCompletion.request;
export const completeVisitSuccess = visitCompletion.success;
export const completeVisitFail = visitCompletion.fail;
