import { call, put, select } from 'typed-redux-saga';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { isTurnedAway } from '@/network/failures';
import { loadTask, requestTask } from '@/network/requestTask';
import { onEvery, onLatest } from '@/state/tasks';
import { isSame } from '@/utils/records';
import {
  actionPlanCreation,
  actionPlanFetch,
  actionPlanUpdate,
  createActionPlanSuccess,
  updateActionPlanSuccess,
} from './actions';
import { getDetailActionPlan, putCreateActionPlan, putUpdateActionPlan } from './api';
import { EActionPlanActionType, EDeviationActionStatus } from './constants';
import { selectDeviations } from './selectors';
import type { TActionBody, TActionPlanDeviation } from './types';

const { CREATE, UPDATE } = EActionPlanActionType;

const say = (key: string) =>
  put(showSnackbar({ text: translate(`mobile.common.actionPlan.snackbar.${key}`) }));

function* tellFailure() {
  yield* say('create.error');
}

const fetchActionPlanSaga = loadTask(actionPlanFetch, ({ payload }) =>
  getDetailActionPlan(payload),
);

const actionsOf = (deviations: readonly TActionPlanDeviation[], deviationId: number) =>
  deviations.find(({ id }) => id === deviationId)?.actions ?? [];

/**
 * Whether the action is there all the same: only the answer may have got lost, and a second one would
 * take a place of the three.
 */
function* findCreated(body: TActionBody) {
  const { R = [], Y = [] } = (yield* select(selectDeviations)) ?? {};
  const known = new Set(actionsOf([...R, ...Y], body.deviationId).map(({ id }) => id));
  const { deviations } = yield* call(getDetailActionPlan, body.visitId);
  return actionsOf(deviations, body.deviationId).find(
    ({ id, action, assignee }) =>
      !known.has(id) && action === body.action && assignee === body.assignee,
  );
}

/** What was sent last without an answer, and couldn't be looked for either: the next try does that first. */
let unclear: TActionBody | undefined;

function* createOrFind(body: TActionBody, isDraft: boolean) {
  if (isSame(unclear, body)) {
    const created = yield* call(findCreated, body);
    unclear = undefined;
    if (created) return created;
  }
  try {
    return yield* call(putCreateActionPlan, body, isDraft);
  } catch (error) {
    if (isTurnedAway(error)) throw error;
    unclear = body;
    const created = yield* call(findCreated, body);
    unclear = undefined;
    if (!created) throw error;
    return created;
  }
}

const createActionPlanSaga = requestTask(
  actionPlanCreation,
  function* ({ payload: { body, isDraft } }) {
    const saved = yield* call(createOrFind, body, isDraft);
    return { ...saved, deviationId: body.deviationId, actionType: CREATE };
  },
  tellFailure,
);

const updateActionPlanSaga = requestTask(
  actionPlanUpdate,
  async ({ payload: { body } }) => ({
    ...(await putUpdateActionPlan(body)),
    deviationId: body.deviationId,
    actionType: UPDATE,
  }),
  tellFailure,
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
  yield onEvery(actionPlanUpdate.request, updateActionPlanSaga);
  yield onEvery([createActionPlanSuccess, updateActionPlanSuccess], tellSaved);
}
