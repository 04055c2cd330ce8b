/*
 * Runs a failed visit attempt through the shared table, with a flag in place of the form. Sending
 * fills the form in, and success or discarding closes it, while open fetches the visit and puts it
 * in the store. It counts as open only while both are there, the filled form and the visit.
 */
import { fetchActiveVisitSuccess, putFailedVisitAttempt } from '@/features/AreaCoach/Audit/actions';
import { getActiveVisit } from '@/features/AreaCoach/Audit/api';
import { selectVisitById } from '@/features/AreaCoach/Audit/selectors';
import { world } from '../device';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const visitId = 7001;
/** The form goes with its screen, and with the visit. */
let isFilledIn = false;
const close = () => {
  isFilledIn = false;
};

describeOnce('a failed visit attempt', {
  user: 'rosa.delgado',
  call: /^PUT .*\/fail$/,
  endsIt: true,
  async open({ dispatch }, isRemade) {
    // A remade app leaves the flag alone, so an attempt entered before still counts.
    if (!isRemade) close();
    dispatch(fetchActiveVisitSuccess(await getActiveVisit(visitId), { visitId }));
  },
  send({ dispatch }, reason) {
    isFilledIn = true;
    dispatch(putFailedVisitAttempt({ reason }, { visitId, onSuccess: close }));
  },
  isOpen: ({ getState }) => isFilledIn && selectVisitById(getState(), visitId) !== undefined,
  discard: close,
  async rival(visitFailedReasonComment) {
    const { idToken } = await world.signIn('rosa.delgado');
    const body = { visitFailedPhotoName: '', visitFailedReasonComment };
    await world.ask('PUT', `/v1/visits/${visitId}/fail`, body, idToken);
  },
  async held() {
    const { [visitId]: visit } = await world.held('visits');
    return visit?.failure ? [visit.failure.comment] : [];
  },
});
