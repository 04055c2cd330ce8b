/*
 * Runs the completion of one visit through describeOnce, with the coach's message as the words,
 * and then checks what the app says when answers or words change after a report has arrived
 * unheard. openReport loads the visit into the state and marks it finished; sendReport then stores
 * the message and completes the visit. The message in the state doubles as the sign that the
 * report is still open.
 */
import { selectModalParams } from '@/components/modals/selectors';
import {
  fetchActiveVisitSuccess,
  setActiveVisitId,
  setStandardOrPicklistComment,
  setVisitFinishedAt,
} from '@/features/AreaCoach/Audit/actions';
import { getActiveVisit } from '@/features/AreaCoach/Audit/api';
import { VISIT_ENDS } from '@/features/AreaCoach/Audit/constants';
import { selectVisitById, selectVisitTimestamps } from '@/features/AreaCoach/Audit/selectors';
import type { TStandard } from '@/features/AreaCoach/Audit/types';
import { completeVisit, setRecognitionMessage } from '@/features/AreaCoach/AuditSummary/actions';
import { selectRecognitionDataByVisitId } from '@/features/AreaCoach/AuditSummary/selectors';
import { selectIsUnclear } from '@/network/once/selectors';
import { getISODate } from '@/utils/dates';
import { asUsual, breakOff, network, pass, startApp, type TApp, world } from '../device';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const visitId = 7004;

async function openReport({ dispatch, getState }: TApp) {
  // open is called again after a restart or when screens are made anew. A visit already finished
  // in the state is kept, not overwritten by a fresh fetch and a new finishing time.
  if (selectVisitTimestamps(getState(), visitId).finishedAt) return;
  dispatch(fetchActiveVisitSuccess(await getActiveVisit(visitId), { visitId }));
  dispatch(setVisitFinishedAt({ visitId, finishedAt: getISODate() }));
}

function sendReport({ dispatch }: TApp, message: string) {
  dispatch(setActiveVisitId(visitId));
  dispatch(setRecognitionMessage({ visitId, message }));
  dispatch(completeVisit({ visitId, recognition: { message } }));
}

// With endsIt, a report that has arrived can't be replaced: for 'changes it' the table still
// expects the first words. It also drops the moments where a colleague follows a report that
// arrived.
describeOnce('a visit’s report', {
  user: 'rosa.delgado',
  call: /^PUT .*\/complete$/,
  endsIt: true,
  open: openReport,
  send: sendReport,
  /** What its coach has said stands in the summary until it has gone out. */
  isOpen: ({ getState }) => Boolean(selectRecognitionDataByVisitId(getState(), visitId)?.message),
  discard: ({ dispatch }) => dispatch(setRecognitionMessage({ visitId, message: '' })),
  async rival(recognitionComment) {
    const { idToken } = await world.signIn('rosa.delgado');
    const body = { recognitionComment, feedback: [] };
    await world.ask('PUT', `/v1/visits/${visitId}/complete`, body, idToken);
  },
  async held() {
    const { [visitId]: visit } = await world.held('visits');
    // A recognition without a comment gives '', which the table leaves out when it filters for its
    // author's words. A visit without recognition gives an empty list.
    return visit?.recognition ? [visit.recognition.comment ?? ''] : [];
  },
});

it.each([
  ['answers', { comment: true }],
  ['words', { message: 'Thanks to all' }],
])('says that %s of later aren’t part of a report that has arrived unheard', async (_, later) => {
  const app = await startApp();
  await app.signIn('rosa.delgado');
  await openReport(app);
  network.carry = async (call, config) => {
    if (/complete$/.test(call.name)) await call.deliver();
    // The report is delivered and its answer lost, while calls ending in ratings break off
    // undelivered. The app has to be unsure of the report after this, as the check 40 seconds
    // later demands.
    return /(complete|ratings)$/.test(call.name) ? breakOff(call, config) : call.deliver();
  };
  sendReport(app, 'Well done');
  await pass(40_000);
  expect(selectIsUnclear(app.getState(), VISIT_ENDS.report.kind, visitId)).toBe(true);

  const [standard] = Object.values<TStandard>(app.getState().audit.visitsStandards.entities);
  if (!standard) throw new Error('The visit has no standards');
  const { id: standardId, categoryId, subCategoryId } = standard;
  const place = { visitId, categoryId, subCategoryId, standardId };
  if ('message' in later) app.dispatch(setRecognitionMessage({ visitId, ...later }));
  else app.dispatch(setStandardOrPicklistComment({ comment: { text: 'Cold' } }, place));
  // From here calls get through again, so the app can settle the report and tell of the later
  // change.
  network.carry = asUsual;
  await pass(200_000);
  expect(selectVisitById(app.getState(), visitId)).toBeUndefined();
  expect(selectModalParams(app.getState())).toMatchObject({
    subtitle: expect.stringMatching(/since isn’t part of it/),
  });
});
