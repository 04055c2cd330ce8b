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
let about = { storeId, id: 0, taskId: 0 };

const findTask = ({ getState }: TApp) =>
  selectOpportunityDetails(getState(), storeId, about.id)?.tasks[0];

describeOnce('an observation', {
  user: 'mia.hartley',
  canChange: true,
  call: /^POST .*tasks/,
  async open(app) {
    const { getState, dispatch } = app;
    dispatch(opportunitiesFetch.request(undefined, { storeId }));
    await pass(3000);
    const id = selectOpportunities(getState(), storeId)?.[0]?.id ?? 0;
    about = { storeId, id, taskId: 0 };
    dispatch(detailsFetch.request(undefined, { storeId, id }));
    await pass(3000);
    about.taskId = findTask(app)?.id ?? 0;
  },
  /** As the form does: it keeps what is entered, and changes what is recorded. */
  send(app, comment) {
    const { getState, dispatch } = app;
    const task = findTask(app);
    const { assignedShift } = getState().profile;
    if (!task || !assignedShift) throw new Error('There is nothing to observe');
    const checkPoint = getCheckPoint(task, assignedShift);
    dispatch(keepObservation({ checkPoint: nameOf(checkPoint), comment }, about));
    const status = EOpportunityObservationStatus.QUALIFIED;
    dispatch(
      saveObservation(
        { shiftInstanceId: assignedShift.id, status, comment },
        { ...about, observationId: checkPoint.observation?.id },
      ),
    );
  },
  isOpen: ({ getState }) => selectBegunObservation(getState(), about) !== undefined,
  discard: ({ dispatch }) => dispatch(keepObservation(undefined, about)),
  async held() {
    const { [storeId]: opportunities = [] } = await world.held('opportunities');
    return opportunities
      .flatMap(({ tasks }) => tasks.flatMap(({ taskObservations }) => taskObservations))
      .map(({ comment }) => comment);
  },
});
