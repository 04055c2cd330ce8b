/*
 * Moves the action plan between the back end and the store: loads a visit's plan, creates and
 * changes actions, and tells the coach how it ended. A creation has no id to ask for, so it runs
 * as a one-time step that recognises it by its texts; a change is looked up by id. Both results
 * carry deviationId and actionType, from which the reducers update the plan and drop the unsaved
 * entry, and tellSaved picks its message.
 */
import { call, put, select } from 'typed-redux-saga';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { handleSaveError } from '@/network/handleSaveError';
import { letGo, once, oneTimeStep } from '@/network/once/once';
import { loadTask, requestTask, sinceSaved } from '@/network/requestTask';
import { unlessArrived } from '@/network/unlessArrived';
import { EReducerBasename } from '@/state/slices';
import { onEvery, onLatest } from '@/state/tasks';
import { isSame } from '@/utils/records';
import {
  actionPlanCreation,
  actionPlanFetch,
  actionPlanUpdate,
  createActionPlanSuccess,
  dropUnsavedAction,
  fetchActionPlan,
  keepUnsavedAction,
  updateActionPlanSuccess,
} from './actions';
import { getDetailActionPlan, putCreateActionPlan, putUpdateActionPlan } from './api';
import { EActionPlanActionType, EDeviationActionStatus, NEW_ACTION, toPlace } from './constants';
import { isSaved } from './deviations';
import { selectActiveActionPlanVisitId, selectDeviations, selectUnsavedAction } from './selectors';
import type { TActionPlanDeviation, TDeviationAction, TSentAction } from './types';

const { CREATE, UPDATE } = EActionPlanActionType;

const say = (key: string) =>
  put(showSnackbar({ text: translate(`mobile.common.actionPlan.snackbar.${key}`) }));

/** The plan shows what was entered, and the form opens with it again. */
const tellNotSaved = (key: string) => (error: unknown) =>
  handleSaveError(error, { title: translate(`mobile.common.actionPlan.snackbar.${key}`) });

/**
 * A plan read while a creation or change is under way could lack it, hence both tasks are handed
 * to sinceSaved.
 */
const fetchActionPlanSaga = loadTask(actionPlanFetch, ({ payload }) =>
  sinceSaved([actionPlanCreation, actionPlanUpdate], () => getDetailActionPlan(payload)),
);

const actionsOf = (deviations: readonly TActionPlanDeviation[], deviationId: number) =>
  deviations.find(({ id }) => id === deviationId)?.actions ?? [];

/**
 * isDraft is taken out because it goes to putCreateActionPlan as an argument of its own.
 */
const toBody = ({ body: { isDraft: _, ...texts }, visitId, deviationId }: TSentAction) => ({
  ...texts,
  visitId,
  deviationId,
  isCountryVisit: false,
});

const newActions = oneTimeStep({
  ...NEW_ACTION,
  draftIn: EReducerBasename.UnsavedActions,
  send: (sent: TSentAction) => putCreateActionPlan(toBody(sent), sent.body.isDraft),
  // Looks among the actions whose id wasn't in the plan at the time of sending. With known [4, 7]
  // and a plan that now holds 4, 7 and 9, only 9 can match, and it does if action and assignee are
  // equal.
  *find({ body, visitId, deviationId, known }: TSentAction) {
    const { deviations } = yield* call(getDetailActionPlan, visitId);
    return actionsOf(deviations, deviationId).find(
      ({ id, action, assignee }) =>
        !known.includes(id) && action === body.action && assignee === body.assignee,
    );
  },
  /** A change makes a whole action of a draft: another draft stands beside it. */
  *change({ id }, sent) {
    if (sent.body.isDraft) return undefined;
    return yield* call(putUpdateActionPlan, { ...toBody(sent), actionId: id });
  },
  *arrived(saved: TDeviationAction, sent, about) {
    const { body, visitId, deviationId } = sent;
    // Where the plan couldn't be loaded, a form that is open again wouldn't know of the action.
    const isOpen = (yield* select(selectActiveActionPlanVisitId)) === visitId;
    // The call waits for the plan, as the reducer adds a created action only where a plan is
    // loaded.
    if (isOpen && !(yield* select(selectDeviations))) {
      yield* call(fetchActionPlanSaga, fetchActionPlan(visitId));
    }
    // Must be read before the success below, on which the reducer deletes the unsaved entry of
    // this deviation's new action.
    const written = yield* select(selectUnsavedAction, deviationId);
    yield* put(createActionPlanSuccess({ ...saved, deviationId, actionType: CREATE }));
    // After one that was given up, what is written is another one, and so is another draft.
    const isOwn = about === toPlace(sent);
    // An entry kept by the form has no isDraft; laying it over body fills that in, so the gap
    // alone doesn't count as a difference.
    if (!written || (isOwn && isSame({ ...body, ...written }, body))) return;
    // Text written on since then goes under the saved id and opens as a change of that action.
    // Without an id it stays a new one.
    const actionId = isOwn && !written.isDraft ? saved.id : undefined;
    yield* put(keepUnsavedAction({ ...written, deviationId, actionId }));
  },
});

const createActionPlanSaga = requestTask(
  actionPlanCreation,
  function* ({ payload: { body, isDraft } }) {
    const { visitId, deviationId, action, assignee, deadline } = body;
    // The ids have to be taken before sending: were the new one among them, find would pass it
    // over.
    const { R = [], Y = [] } = (yield* select(selectDeviations)) ?? {};
    const saved = yield* once(newActions, toPlace(body), {
      body: { action, assignee, deadline, isDraft },
      visitId,
      deviationId,
      known: actionsOf([...R, ...Y], deviationId).map(({ id }) => id),
    });
    return { ...saved, deviationId, actionType: CREATE };
  },
  tellNotSaved('create.error'),
);

/** What the coach writes next is another one. */
function* letActionGo({ payload }: ReturnType<typeof dropUnsavedAction>) {
  const { deviationId, actionId } = payload;
  // A change has its id and never went through the one-time step, so there is nothing to let go.
  if (actionId) return;
  const visitId = yield* select(selectActiveActionPlanVisitId);
  yield* call(letGo, newActions, toPlace({ visitId, deviationId }));
}

const updateActionPlanSaga = requestTask(
  actionPlanUpdate,
  function* ({ payload: { body } }) {
    const { visitId, deviationId, actionId } = body;
    const saved = yield* unlessArrived<TDeviationAction>(
      () => putUpdateActionPlan(body),
      async () => {
        const { deviations } = await getDetailActionPlan(visitId);
        const action = actionsOf(deviations, deviationId).find(({ id }) => id === actionId);
        // An action that is still a draft doesn't count as changed, even with equal texts, since a
        // change makes a whole action of it.
        return action?.status !== EDeviationActionStatus.DRAFT && isSaved(action, body) && action;
      },
    );
    return { ...saved, deviationId, actionType: UPDATE };
  },
  tellNotSaved('edit.error'),
);

function* tellSaved({ payload }: ReturnType<typeof createActionPlanSuccess>) {
  const isDraft = payload.status === EDeviationActionStatus.DRAFT;
  if (payload.actionType === UPDATE) yield* say('actionEdited');
  else yield* say(isDraft ? 'draftActionCreated' : 'actionCreated');
}

export function* actionPlanSaga() {
  yield onLatest(actionPlanFetch.request, fetchActionPlanSaga);
  // Each is told how it ended, also when the next one is already on its way.
  yield onEvery(actionPlanCreation.request, createActionPlanSaga);
  yield onEvery(dropUnsavedAction, letActionGo);
  yield onEvery(actionPlanUpdate.request, updateActionPlanSaga);
  // Listening to the success actions also covers the one that arrived puts itself.
  yield onEvery([createActionPlanSuccess, updateActionPlanSuccess], tellSaved);
}
