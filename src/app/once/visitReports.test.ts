/*
 * Runs the shared send-once scenarios of `describeOnce` on completing visit 7004 with a coach's
 * message. The table entry gives them a way to open the visit, send a message, throw it away and
 * look up what the fake world holds. Everything goes through the real actions and selectors, so
 * the store's state links one step to the next.
 */
import {
  fetchActiveVisitSuccess,
  setActiveVisitId,
  setVisitFinishedAt,
} from '@/features/AreaCoach/Audit/actions';
import { getActiveVisit } from '@/features/AreaCoach/Audit/api';
import { selectVisitTimestamps } from '@/features/AreaCoach/Audit/selectors';
import { completeVisit, setRecognitionMessage } from '@/features/AreaCoach/AuditSummary/actions';
import { selectRecognitionDataByVisitId } from '@/features/AreaCoach/AuditSummary/selectors';
import { getISODate } from '@/utils/dates';
import { world } from '../testing/device';
import { describeOnce } from '../testing/onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const visitId = 7004;

describeOnce('a visit’s report', {
  user: 'rosa.delgado',
  call: /^PUT .*\/complete$/,
  endsIt: true,
  // A visit that already has a finish time is left as it is, so opening it again neither fetches
  // it nor moves that time.
  async open({ dispatch, getState }) {
    if (selectVisitTimestamps(getState(), visitId).finishedAt) return;
    dispatch(fetchActiveVisitSuccess(await getActiveVisit(visitId), { visitId }));
    dispatch(setVisitFinishedAt({ visitId, finishedAt: getISODate() }));
  },
  send({ dispatch }, message) {
    dispatch(setActiveVisitId(visitId));
    dispatch(setRecognitionMessage({ visitId, message }));
    dispatch(completeVisit({ visitId, recognition: { message } }));
  },
  /** What its coach has said stands in the summary until it has gone out. */
  isOpen: ({ getState }) => Boolean(selectRecognitionDataByVisitId(getState(), visitId)?.message),
  discard: ({ dispatch }) => dispatch(setRecognitionMessage({ visitId, message: '' })),
  // No recognition gives an empty list, while one without a comment gives a single empty text, so
  // the two can be told apart.
  async held() {
    const { [visitId]: visit } = await world.held('visits');
    return visit?.recognition ? [visit.recognition.comment ?? ''] : [];
  },
});
