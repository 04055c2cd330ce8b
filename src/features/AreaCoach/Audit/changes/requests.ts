/*
 * Keeps a visit's pending record in step with its requests: actions are marked as running, then as
 * ended or failed. Each step goes through changePending, so a change that hands back the same
 * record leaves the state as it was.
 */
import type { updatePendingActionsInProgress } from '../actions';
import {
  updatePendingVisitOnFailedAction,
  updatePendingVisitOnRequestAction,
  updatePendingVisitOnSuccessAction,
} from '../pending';
import type { TAuditState } from '../types';
import { changePending } from './records';

/** Which requests of a visit run, and which have failed. */

type TOutcome = { meta: { visitId?: number; actionId?: string } };

/**
 * Both ids are optional in the meta. Without one of them there is no record to settle, and the
 * state is returned as it is.
 */
const settle =
  (change: typeof updatePendingVisitOnSuccessAction) =>
  (state: TAuditState, { meta: { visitId, actionId } }: TOutcome): TAuditState =>
    visitId && actionId
      ? changePending(state, visitId, (pending) => change(pending, actionId))
      : state;

export const endRequest = settle(updatePendingVisitOnSuccessAction);
/** What was to be sent stays to be sent. */
export const failRequest = settle(updatePendingVisitOnFailedAction);

/**
 * A visit with neither a stored copy nor pending work is left alone; changePending would otherwise
 * begin a record for it from an empty one.
 */
export const startRequests = (
  state: TAuditState,
  { payload: { visitId, actionIds } }: ReturnType<typeof updatePendingActionsInProgress>,
): TAuditState =>
  state.visits[visitId] || state.pendingVisits[visitId]
    ? changePending(state, visitId, (pending) =>
        updatePendingVisitOnRequestAction(pending, actionIds),
      )
    : state;
