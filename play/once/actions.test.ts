/*
 * Checks that an action in a coach's plan is saved once, however its call fares on the network.
 * describeOnce plays the common cases with the hooks given here, and three tests add cases of
 * their own: a plan that arrives late, a lost answer, and a change of user. The tests drive the
 * store by dispatching actions, bend the network through `network.carry`, and compare what the app
 * believes with what the back end holds. prepare has to run before the plan is fetched, because it
 * creates the deviation the actions belong to.
 */
import { logOut, navigateToLogin } from '@/auth/session/actions';
import { ENavigateToLoginActionSource } from '@/auth/session/constants';
import {
  createActionPlan,
  dropUnsavedAction,
  fetchActionPlan,
  setActionPlanActiveVisitId,
  updateActionPlan,
} from '@/features/AreaCoach/ActionPlan/actions';
import {
  selectDeviations,
  selectUnsavedAction,
  selectUnsavedOfPlan,
} from '@/features/AreaCoach/ActionPlan/selectors';
import { asUsual, breakOff, network, pass, startApp, type TApp, world } from '../device';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const visitId = 7004;
/**
 * Filled in by prepare from the back end's own data. Whatever uses it has to run after that, or it
 * works with 0.
 */
let deviationId = 0;

/**
 * The visit is a tree that uses `standards` on each level: categories, their parts, the standards
 * proper and, at the bottom, the possible answers with their scoring.
 */
type TNode = { id: number; scoring?: string; standards: TNode[] };

/**
 * Signs in separately from the app, so a check doesn't depend on the app's session or on its
 * store.
 */
async function askBackend(path: string) {
  const { idToken } = await world.signIn('rosa.delgado');
  return (await world.ask('GET', path, undefined, idToken)).body;
}

/** Her Smart Visit is over, and its first standard is red. */
async function prepare() {
  // Follows the first branch down: first category, its first part, that part's first standard, and
  // there the answer scored 'R'.
  const { standards } = await askBackend(`/v1/visits/${visitId}`);
  const [category] = standards as TNode[];
  const [standard] = category?.standards[0]?.standards ?? [];
  const red = standard?.standards.find(({ scoring }) => scoring === 'R');
  deviationId = standard?.id ?? 0;
  const answer = { by: '', at: '', picklists: [red?.id ?? 0], subPicklists: [] };
  // Answers are filed under the id of their standard, which is also the id that the plan calls a
  // deviation.
  await world.change('visits', {
    [visitId]: { status: 'COMPLETED', answers: { [deviationId]: answer } },
  });
}

const findUnsaved = ({ getState }: TApp) => selectUnsavedOfPlan(getState()).at(0);

describeOnce('an action', {
  user: 'rosa.delgado',
  call: /^POST .*actions\/?$/,
  canChange: true,
  canRepeat: true,
  // The visit must be completed in the back end before the plan is asked for. The check at the end
  // stops a case early if no plan has arrived.
  async open({ dispatch, getState }) {
    await prepare();
    dispatch(setActionPlanActiveVisitId(visitId));
    dispatch(fetchActionPlan(visitId));
    await pass(1000);
    expect(selectDeviations(getState())).toBeDefined();
  },
  // A second try depends on what the first left behind. If the unsaved action has an id, the back
  // end knew it already and it is updated; if it has none, creating it failed and it is created
  // again with the new text.
  send(app, action) {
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
  // Lists the texts in the back end, with no entry for a deviation without actions. An action that
  // was saved twice appears twice, so a doubled call can't hide.
  async held() {
    const { deviations } = await askBackend(
      `/v1/visit-deviations/action-planning/${visitId}?historyPageSize=8`,
    );
    return (deviations as { actions?: { action: string }[] }[]).flatMap(({ actions = [] }) =>
      actions.map(({ action }) => action),
    );
  },
});

it('a plan from before an action was saved doesn’t hide it', async () => {
  const { signIn, dispatch, getState } = await startApp();
  await signIn('rosa.delgado');
  await prepare();
  dispatch(setActionPlanActiveVisitId(visitId));
  // The back end answers a GET at once, but the app gets that answer five seconds later. The plan
  // it receives is therefore older than the action created meanwhile.
  network.carry = async ({ name, deliver }) => {
    const answer = await deliver();
    if (name.startsWith('GET')) await new Promise((resolve) => setTimeout(resolve, 5000));
    return answer;
  };
  dispatch(fetchActionPlan(visitId));
  // One second lets the GET reach the back end before the action exists there.
  await pass(1000);
  const texts = { action: 'Mend the fryer', assignee: 'Ben', deadline: '2027-01-09' };
  const body = { ...texts, visitId, deviationId, isCountryVisit: false };
  dispatch(createActionPlan({ body, isDraft: false }));
  // Long enough for the stale plan to arrive and for the app to deal with it.
  await pass(30_000);
  expect(selectDeviations(getState())?.R?.[0]?.actions).toMatchObject([texts]);
});

it('a change whose answer got lost isn’t shown as unsaved any more once the plan has it', async () => {
  const { signIn, dispatch, getState } = await startApp();
  await signIn('rosa.delgado');
  await prepare();
  dispatch(setActionPlanActiveVisitId(visitId));
  dispatch(fetchActionPlan(visitId));
  const texts = { action: 'Mend the fryer', assignee: 'Ben', deadline: '2027-01-09' };
  const body = { ...texts, visitId, deviationId, isCountryVisit: false };
  dispatch(createActionPlan({ body, isDraft: false }));
  await pass(3000);
  // The change needs the id that the back end gave the action, read from the plan in the store.
  const [{ id: actionId = 0 } = {}] = selectDeviations(getState())?.R?.[0]?.actions ?? [];
  // The call does its work in the back end and then fails for the app, which can't tell this from
  // a change that never arrived.
  network.carry = async (call, config) => {
    await call.deliver();
    return breakOff(call, config);
  };
  dispatch(updateActionPlan({ body: { ...body, actionId, assignee: 'Grace' } }));
  await pass(3000);
  expect(selectUnsavedOfPlan(getState())).toHaveLength(1);
  network.carry = asUsual;
  // The fetched plan already has Grace as assignee, and that is what shows the unsaved change to
  // be done.
  dispatch(fetchActionPlan(visitId));
  await pass(3000);
  expect(selectUnsavedOfPlan(getState())).toEqual([]);
});

it('what couldn’t be saved waits for its coach over the end of their session, and for nobody else', async () => {
  const { signIn, dispatch, getState } = await startApp();
  await signIn('rosa.delgado');
  const texts = { action: 'Mend the fryer', assignee: 'Ben', deadline: '2027-01-09' };
  // Deviation 5 needn't exist: the calls for actions break off before they reach the back end, so
  // prepare isn't needed either.
  const body = { ...texts, visitId, deviationId: 5, isCountryVisit: false };
  network.carry = (call, config) =>
    /actions/.test(call.name) ? breakOff(call, config) : call.deliver();
  dispatch(createActionPlan({ body, isDraft: false }));
  await pass(5000);
  const isThere = () => selectUnsavedAction(getState(), 5)?.action === texts.action;

  // Here the session ends without a logout, and the same coach finds the text again. After the
  // logout below, another coach signs in on the same device and must not see it.
  dispatch(navigateToLogin({ source: ENavigateToLoginActionSource.APP }));
  await pass(5000);
  await signIn('rosa.delgado');
  expect(isThere()).toBe(true);
  dispatch(logOut());
  await pass(15_000);
  await signIn('grace.lindqvist');
  expect(isThere()).toBe(false);
});
