/*
 * Keeps, by visit id, the recognition message and photo and the last failed attempt to send them
 * off. An entry appears with the first of these and goes when the visit is completed, closed or
 * deleted.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { visitClosed } from '../Audit/actions';
import { deleteActiveVisitSuccess } from '../Visits/actions';
import {
  completeVisitSuccess,
  keepFailedAttempt,
  setRecognitionMessage,
  setRecognitionPhoto,
} from './actions';
import type { TAuditSummaryState } from './types';

export const auditSummaryInitialState: TAuditSummaryState = {};

export const auditSummaryReducer = createReducer(auditSummaryInitialState, (builder) =>
  builder
    .addCase(setRecognitionMessage, (state, { payload: { visitId, message } }) => {
      if (visitId) state[visitId] = { ...state[visitId], message };
    })
    .addCase(setRecognitionPhoto, (state, { payload: { visitId, photo } }) => {
      if (visitId) state[visitId] = { ...state[visitId], photo };
    })
    .addCase(keepFailedAttempt, (state, { payload: { visitId, attempt }, meta }) => {
      // Splits the attempt from the rest, so that clearing it spares a message or photo. If
      // nothing else was there, the whole entry goes and no empty object stays behind.
      const { failedAttempt, ...report } = state[visitId] ?? {};
      // What is kept as the session ends has its coach already.
      const userId = failedAttempt?.userId ?? (meta.userId ? `${meta.userId}` : undefined);
      if (attempt) state[visitId] = { ...report, failedAttempt: { ...attempt, userId } };
      else if (Object.keys(report).length > 0) state[visitId] = report;
      else delete state[visitId];
    })
    .addCase(completeVisitSuccess, (state, { payload: { visitId } }) => {
      delete state[visitId];
    })
    .addMatcher(isAnyOf(visitClosed, deleteActiveVisitSuccess), (state, { payload: visitId }) => {
      // Both of these actions carry the bare id as payload, not an object around it.
      delete state[visitId];
    }),
);
