import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { EPendingStatus } from '../Audit/constants';
import {
  selectAuditInformationByVisitId,
  selectVisitSynchronizationPrimaryStatus,
} from '../Audit/selectors';
import { isAllRefused } from '../Audit/sending/work';

type TState = Parameters<typeof selectIsNetworkConnected>[0] &
  Parameters<typeof selectVisitSynchronizationPrimaryStatus>[0];

/**
 * What the button below a finished visit does. A visit is completed with all that belongs to it, unless
 * the back end has refused that once more after a press, and the coach leaves it out.
 */
export function findUploadStep(state: TState, visitId: number) {
  const status = selectVisitSynchronizationPrimaryStatus(state, visitId);
  const isSending = status === EPendingStatus.Waiting || status === EPendingStatus.InProgress;
  const isPartial = selectAuditInformationByVisitId(state, visitId)?.isPartial;
  if (isSending || isPartial || !selectIsNetworkConnected(state)) return 'wait';
  if (status === EPendingStatus.Finished) return 'complete';
  return isAllRefused(state.audit, visitId) ? 'leaveOut' : 'synchronise';
}
