/*
 * Reads the plan of a visit and writes single actions to it. Each answer goes through answerOf
 * with the schema it should fit. The ids in an action's body are taken out and put into the path,
 * and the other fields are sent.
 */
import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { actionPlanAnswer, deviationAction, type TActionBody } from './types';

/** How many earlier visits the back end looks at. */
const HISTORY = 8;

export const getDetailActionPlan = (visitId: number) =>
  answerOf(
    actionPlanAnswer,
    networkManager.get(pathOf`v1/visit-deviations/action-planning/${visitId}`, {
      historyPageSize: HISTORY,
    }),
  );

/** Saves a new action; a draft may have gaps. */
export function putCreateActionPlan(
  { visitId, deviationId, actionId: _, ...body }: TActionBody,
  isDraft: boolean,
) {
  // For visit 7 and deviation 12 the path ends in visits/7/deviations/12/actions, and a draft adds
  // /draft to it.
  const path = pathOf`v1/visit-deviations/action-planning/visits/${visitId}/deviations/${deviationId}/actions`;
  return answerOf(deviationAction, networkManager.post(isDraft ? `${path}/draft` : path, body));
}

export const putUpdateActionPlan = ({ visitId, deviationId, actionId, ...body }: TActionBody) =>
  answerOf(
    deviationAction,
    networkManager.put(
      pathOf`/v1/visit-deviations/action-planning/visits/${visitId}/deviations/${deviationId}/actions/${actionId ?? ''}/`,
      body,
    ),
  );
