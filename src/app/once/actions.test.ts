/*
 * Describes to describeOnce how an action of an action plan is opened, sent, found unsaved,
 * discarded and read back. open has to come first: it prepares the visit on the back end and sets
 * deviationId, which send and discard then use. The app's state tells whether something is
 * unsaved, whereas held asks the back end what has arrived.
 */
import {
  createActionPlan,
  dropUnsavedAction,
  fetchActionPlan,
  setActionPlanActiveVisitId,
  updateActionPlan,
} from '@/features/AreaCoach/ActionPlan/actions';
import { selectDeviations, selectUnsavedOfPlan } from '@/features/AreaCoach/ActionPlan/selectors';
import { pass, type TApp, world } from '../testing/device';
import { describeOnce } from '../testing/onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const visitId = 7004;
let deviationId = 0;

type TNode = { id: number; scoring?: string; standards: TNode[] };

/**
 * Signs in for each question, so the answer doesn't depend on the session of the app under test.
 */
async function askBackend(path: string) {
  const { idToken } = await world.signIn('rosa.delgado');
  return (await world.ask('GET', path, undefined, idToken)).body;
}

/** Her Smart Visit is over, and its first standard is red. */
async function prepare() {
  const { standards } = await askBackend(`/v1/visits/${visitId}`);
  // Standards are nested: the first category, its first group, then that group's first standard,
  // whose own children are the possible answers. The one scored 'R' is picked.
  const [category] = standards as TNode[];
  const [standard] = category?.standards[0]?.standards ?? [];
  const red = standard?.standards.find(({ scoring }) => scoring === 'R');
  deviationId = standard?.id ?? 0;
  const answer = { by: '', at: '', picklists: [red?.id ?? 0], subPicklists: [] };
  await world.change('visits', {
    [visitId]: { status: 'COMPLETED', answers: { [deviationId]: answer } },
  });
}

const findUnsaved = ({ getState }: TApp) => selectUnsavedOfPlan(getState()).at(0);

describeOnce('an action', {
  user: 'rosa.delgado',
  call: /^POST .*actions\/?$/,
  canChange: true,
  async open({ dispatch, getState }) {
    await prepare();
    dispatch(setActionPlanActiveVisitId(visitId));
    dispatch(fetchActionPlan(visitId));
    // Gives the fetch time to finish; the check after it stops the test here if the plan has no
    // deviations to work on.
    await pass(1000);
    expect(selectDeviations(getState())).toBeDefined();
  },
  send(app, action) {
    // An unsaved action that already has an id goes out as an update; without one it is created.
    const actionId = findUnsaved(app)?.actionId;
    const texts = { action, assignee: 'Ben', deadline: '2027-01-09' };
    const body = { ...texts, visitId, deviationId, isCountryVisit: false, actionId };
    app.dispatch(
      actionId ? updateActionPlan({ body }) : createActionPlan({ body, isDraft: false }),
    );
  },
  isOpen: (app) => findUnsaved(app) !== undefined,
  discard: (app) =>
    app.dispatch(dropUnsavedAction({ deviationId, actionId: findUnsaved(app)?.actionId })),
  async held() {
    const { deviations } = await askBackend(
      `/v1/visit-deviations/action-planning/${visitId}?historyPageSize=8`,
    );
    // Deviations without actions add nothing to the list.
    return (deviations as { actions?: { action: string }[] }[]).flatMap(({ actions = [] }) =>
      actions.map(({ action }) => action),
    );
  },
});
