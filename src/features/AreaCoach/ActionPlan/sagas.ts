import { call, put, select } from 'typed-redux-saga';
import { showSnackbar } from '@/components/snackbar/actions';
import { translate } from '@/i18n/translate';
import { handleSaveError } from '@/network/handleSaveError';
import { createOrFind, untilAppEnds } from '@/network/once';
import { loadTask, requestTask } from '@/network/requestTask';
import { onEvery, onLatest } from '@/state/tasks';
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

/** The plan shows what was entered, and the form opens with it again. */
const tellNotSaved = (key: string) => (error: unknown) =>
  handleSaveError(error, { title: translate(`mobile.common.actionPlan.snackbar.${key}`) });

const fetchActionPlanSaga = loadTask(actionPlanFetch, ({ payload }) =>
  getDetailActionPlan(payload),
);

const actionsOf = (deviations: readonly TActionPlanDeviation[], deviationId: number) =>
  deviations.find(({ id }) => id === deviationId)?.actions ?? [];

type TSentAction = { body: TActionBody; isDraft: boolean; known: readonly number[] };

/** A second one would take a place of the three. */
const newActions = {
  ...untilAppEnds<TSentAction>(),
  create: ({ body, isDraft }: TSentAction) => putCreateActionPlan(body, isDraft),
  *find({ body, known }: TSentAction) {
    const { deviations } = yield* call(getDetailActionPlan, body.visitId);
    return actionsOf(deviations, body.deviationId).find(
      ({ id, action, assignee }) =>
        !known.includes(id) && action === body.action && assignee === body.assignee,
    );
  },
};

const createActionPlanSaga = requestTask(
  actionPlanCreation,
  function* ({ payload: { body, isDraft } }) {
    const { R = [], Y = [] } = (yield* select(selectDeviations)) ?? {};
    const known = actionsOf([...R, ...Y], body.deviationId).map(({ id }) => id);
    const saved = yield* createOrFind(newActions, { body, isDraft, known });
    return { ...saved, deviationId: body.deviationId, actionType: CREATE };
  },
  tellNotSaved('create.error'),
);

const updateActionPlanSaga = requestTask(
  actionPlanUpdate,
  async ({ payload: { body } }) => ({
    ...(await putUpdateActionPlan(body)),
    deviationId: body.deviationId,
    actionType: UPDATE,
  }),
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
  yield onEvery(actionPlanUpdate.request, updateActionPlanSaga);
  yield onEvery([createActionPlanSuccess, updateActionPlanSuccess], tellSaved);
}
