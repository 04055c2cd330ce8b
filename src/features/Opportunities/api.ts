/*
 * Sends the requests about the opportunities of a restaurant, their tasks and the observations
 * made for those tasks. Each function builds a path, sends one request through `networkManager`
 * and hands it to `answerOf` with a description of the expected answer, which is just `done` where
 * no data is read. No state is kept here between calls.
 */
import { answerOf, done, listOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf, queryOf } from '@/network/path';
import {
  historyPage,
  opportunity,
  opportunityDetails,
  type THistoryFilters,
  type TObservationInput,
} from './types';

export const getOpportunities = (storeId: number) =>
  answerOf(listOf(opportunity), networkManager.get(pathOf`v2/stores/${storeId}/opportunities`));

export const patchSelectOpportunities = (storeId: number, opportunityIds: readonly number[]) =>
  answerOf(
    done,
    networkManager.patch(pathOf`v2/stores/${storeId}/opportunities/selection`, { opportunityIds }),
  );

/** The only reason that the back end is ever given. */
const MUTE_REASON = 2;

export const postMuteOpportunity = (storeId: number, id: number) =>
  answerOf(
    done,
    networkManager.post(pathOf`stores/${storeId}/opportunities/${id}/mute-requests`, {
      muteReasonId: MUTE_REASON,
    }),
  );

/**
 * Muting posts a request of its own with a reason, but taking it back patches the opportunity
 * itself.
 */
export const patchOpportunityUnmute = (storeId: number, id: number) =>
  answerOf(
    done,
    networkManager.patch(pathOf`stores/${storeId}/opportunities/${id}`, { active: true }),
  );

type TPaging = { offset: number; pageSize: number };

/**
 * The path names the one restaurant, so the filters' `storeIds` are taken out before the rest is
 * sent along with the paging.
 */
export const getHistoryOpportunities = (
  storeId: number,
  { storeIds: _, ...filters }: THistoryFilters,
  paging: TPaging,
) =>
  answerOf(
    historyPage,
    networkManager.get(pathOf`v2/stores/${storeId}/opportunities/histories`, {
      ...filters,
      ...paging,
      storeId,
    }),
  );

/**
 * The paging goes into the query and the filters into the body. `storeIds` is written after the
 * spread, so the argument replaces the filters' own choice: with none chosen there and [1101,
 * 1102] passed, both ids are sent.
 */
export const getAllHistoryOpportunities = (
  storeIds: readonly number[],
  filters: THistoryFilters,
  paging: TPaging,
) =>
  answerOf(
    historyPage,
    networkManager.post(`v1/opportunities/search${queryOf(paging)}`, {
      ...filters,
      storeIds,
    }),
  );

export const getOpportunityDetails = (storeId: number, id: number) =>
  answerOf(
    opportunityDetails,
    networkManager.get(pathOf`v2/stores/${storeId}/opportunities/${id}`),
  );

type TTask = { storeId: number; id: number; taskId: number };

/** The photo as base 64. An empty text takes the stored one away; without any, that one stays. */
const toBody = (
  { id, taskId }: TTask,
  { photo: _, ...input }: TObservationInput,
  imageBase64?: string,
) => ({
  ...input,
  opportunityId: id,
  opportunityTaskId: taskId,
  imageBase64: imageBase64 ?? '',
  ...(imageBase64 !== undefined && { contentTypes: ['PHOTO'] }),
});

/**
 * `toBody` adds `contentTypes` whenever `imageBase64` is not undefined. A test for truthiness
 * would treat an empty text like a missing one.
 */
export const postObservation = (task: TTask, input: TObservationInput, imageBase64?: string) =>
  answerOf(
    done,
    networkManager.post(
      pathOf`v2/stores/${task.storeId}/opportunities/${task.id}/tasks/${task.taskId}`,
      toBody(task, input, imageBase64),
    ),
  );

/**
 * Shares its body with `postObservation`; the observation's id stands in the path alone.
 */
export const patchObservation = (
  task: TTask,
  observationId: number,
  input: TObservationInput,
  imageBase64?: string,
) =>
  answerOf(
    done,
    networkManager.patch(
      pathOf`v2/stores/${task.storeId}/opportunities/${task.id}/tasks/${task.taskId}/observations/${observationId}`,
      toBody(task, input, imageBase64),
    ),
  );

export const patchOpportunityTask = ({ storeId, id, taskId }: TTask) =>
  answerOf(
    done,
    networkManager.patch(pathOf`stores/${storeId}/opportunities/${id}/tasks/${taskId}`, {
      completed: true,
    }),
  );
