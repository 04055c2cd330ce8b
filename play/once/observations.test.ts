/*
 * Runs the shared table twice, for recording an observation on a task and for correcting one.
 * Sending first keeps the comment as begun work and then saves it, with an observation id if the
 * check point already has one. The correction reuses the first descriptor, and its open records an
 * observation where there is none, so that the same send becomes a change. The steps share two
 * variables: open fills about, send fills shiftId, and the rival's requests read both.
 */
import {
  detailsFetch,
  keepObservation,
  opportunitiesFetch,
  saveObservation,
} from '@/features/Opportunities/actions';
import { EOpportunityObservationStatus } from '@/features/Opportunities/constants';
import { getCheckPoint, nameOf } from '@/features/Opportunities/observations';
import {
  selectBegunObservation,
  selectOpportunities,
  selectOpportunityDetails,
} from '@/features/Opportunities/selectors';
import { pass, type TApp, world } from '../device';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const storeId = 1101;
let shiftId = 0;
let about = { storeId, id: 0, taskId: 0 };

const findTask = ({ getState }: TApp) =>
  selectOpportunityDetails(getState(), storeId, about.id)?.tasks[0];

async function findObservations() {
  const { [storeId]: opportunities = [] } = await world.held('opportunities');
  const tasks = opportunities.flatMap((one) => one.tasks);
  return tasks.find(({ id }) => id === about.taskId)?.taskObservations ?? [];
}

const kind: Parameters<typeof describeOnce>[1] = {
  user: 'mia.hartley',
  canChange: true,
  call: /^POST .*tasks/,
  async open(app) {
    const { getState, dispatch } = app;
    dispatch(opportunitiesFetch.request(undefined, { storeId }));
    await pass(3000);
    const id = selectOpportunities(getState(), storeId)?.[0]?.id ?? 0;
    // findTask looks the opportunity up by about.id, so this has to be set before the details are
    // read. The taskId is known only after the second wait.
    about = { storeId, id, taskId: 0 };
    dispatch(detailsFetch.request(undefined, { storeId, id }));
    await pass(3000);
    about.taskId = findTask(app)?.id ?? 0;
  },
  /** As the form does: it keeps what is entered, and changes what is recorded. */
  async send(app, comment) {
    const { getState, dispatch } = app;
    const task = findTask(app);
    const { assignedShift } = getState().profile;
    if (!task || !assignedShift) throw new Error('There is nothing to observe');
    // Noted here because a rival gets no app to read the shift from. Before the first send it is
    // still 0.
    shiftId = assignedShift.id;
    const checkPoint = getCheckPoint(task, assignedShift);
    dispatch(keepObservation({ checkPoint: nameOf(checkPoint), comment }, about));
    await pass(200);
    // A status on record is kept, and a first observation is QUALIFIED, so a correction sent from
    // here changes just the comment.
    const { status = EOpportunityObservationStatus.QUALIFIED } = checkPoint.observation ?? {};
    dispatch(
      saveObservation(
        { shiftInstanceId: assignedShift.id, status, comment },
        { ...about, observationId: checkPoint.observation?.id },
      ),
    );
  },
  isOpen: ({ getState }) => selectBegunObservation(getState(), about) !== undefined,
  discard: ({ dispatch }) => dispatch(keepObservation(undefined, about)),
  held: async () => (await findObservations()).map(({ comment }) => comment),
};

/** A colleague has the same shift, on a device of their own. */
async function askElsewhere(method: 'POST' | 'PATCH', way: string, body: object) {
  const { idToken } = await world.signIn('ben.okafor');
  const path = `/v2/stores/${storeId}/opportunities/${about.id}/tasks/${about.taskId}${way}`;
  const names = { opportunityId: about.id, opportunityTaskId: about.taskId };
  const whole = { ...names, shiftInstanceId: shiftId, imageBase64: '', ...body };
  // A refused request fails at this point, rather than leaving the case to go on without its
  // rival.
  expect(await world.ask(method, path, whole, idToken)).toMatchObject({ status: 204 });
}

describeOnce('an observation', {
  ...kind,
  rival: (comment) =>
    askElsewhere('POST', '', { status: EOpportunityObservationStatus.NOT_QUALIFIED, comment }),
});

describeOnce('the correction of an observation', {
  ...kind,
  call: /^PATCH .*observations/,
  async open(app, isRemade) {
    // This fills about, without which findTask finds nothing.
    await kind.open(app, isRemade);
    const task = findTask(app);
    // Opening again adds no second observation. Without a task the comparison is false, and
    // nothing is sent.
    if (task?.taskObservations.length === 0) {
      await kind.send(app, 'At first');
      await pass(5000);
    }
  },
  /** It looks the same to whoever hasn't asked for the opportunity since. */
  async rival(status) {
    const [observation] = await findObservations();
    if (!observation) throw new Error('There is nothing to correct');
    // The rival's word is a status, and the comment on record goes along unchanged.
    const { comment } = observation;
    await askElsewhere('PATCH', `/observations/${observation.id}`, { status, comment });
  },
  // Of two changes, a back end that is behind can finish the first one last.
  // Sent again, it does no harm, so nobody waits for it.
  except: ['it is answered 504, and arrives later', 'it arrives just after it was given up'],
  words: ['Very good', 'Good enough', EOpportunityObservationStatus.NOT_QUALIFIED],
  // An observation gives two entries, such as 'Very good' and its status, so that a rival's status
  // can be found in the same list as a comment.
  held: async () => (await findObservations()).flatMap(({ comment, status }) => [comment, status]),
});
