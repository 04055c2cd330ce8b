import { createAction } from '@reduxjs/toolkit';
import type { TStoreMeta } from '@/features/stores/types';
import { makeApiActions } from '@/state/actions';
import type {
  TBegunObservation,
  THistoryFilters,
  THistoryPage,
  TObservationInput,
  TOpportunity,
  TOpportunityDetails,
} from './types';

const DOMAIN = 'Opportunities';

/** What is asked for stands in the meta, and the answer is filed under it. */

type TOpportunityMeta = TStoreMeta & { id: number };

export const opportunitiesFetch = makeApiActions<
  undefined,
  readonly TOpportunity[],
  unknown,
  TStoreMeta
>('FETCH_OPPORTUNITIES_V2', DOMAIN);

/** Chooses an opportunity to work on, or not to. */
export const focusSelection = makeApiActions<number, number, unknown, TStoreMeta>(
  'SELECT_FOCUS_OPPORTUNITY',
  DOMAIN,
);
export const selectFocusOpportunity = focusSelection.request;
/** Chosen ones that are no longer on offer. */
export const dropChosenOpportunities = createAction(
  `DROP_CHOSEN_OPPORTUNITIES@${DOMAIN}`,
  (payload: readonly number[], meta: TStoreMeta) => ({ payload, meta }),
);

/** From now on the restaurant works on these. */
export const focusSubmission = makeApiActions<
  readonly number[],
  readonly number[],
  unknown,
  TStoreMeta
>('SUBMIT_FOCUS_OPPORTUNITY', DOMAIN);

/** Mutes an opportunity, or brings it back. */
export const muteChange = makeApiActions<
  { active: boolean },
  { active: boolean },
  unknown,
  TOpportunityMeta
>('TOGGLE_MUTE_OPPORTUNITY', 'OpportunityMute');

/**
 * A page of past opportunities: of one restaurant, filed under it, or of several, filed under the id that
 * stands for them all.
 */
export const historyFetch = makeApiActions<
  undefined,
  THistoryPage,
  unknown,
  TStoreMeta & { storeIds?: readonly number[]; filters: THistoryFilters; offset: number }
>('FETCH_HISTORY_OPPORTUNITIES', DOMAIN);

export const acceptHistoryOpportunityFilters = createAction(
  `ACCEPT_HISTORY_OPPORTUNITY_FILTERS@${DOMAIN}`,
  (payload: THistoryFilters, meta: TStoreMeta) => ({ payload, meta }),
);

/** Of this week's opportunities and of past ones. */
export const detailsFetch = makeApiActions<
  undefined,
  TOpportunityDetails,
  unknown,
  TOpportunityMeta
>('FETCH_OPPORTUNITY_DETAILS_V2', DOMAIN);

/** Records an observation, or changes the one with this id. */
export const observationSave = makeApiActions<
  TObservationInput,
  undefined,
  unknown,
  TOpportunityMeta & { taskId: number; observationId?: number }
>('SAVE_OPPORTUNITY_TASK_V2', DOMAIN);
export const saveObservation = observationSave.request;
/** Keeps what was entered until it is recorded; nothing, when that is what is recorded. */
export const keepObservation = createAction(
  `KEEP_OBSERVATION@${DOMAIN}`,
  (payload: TBegunObservation | undefined, meta: TOpportunityMeta & { taskId: number }) => ({
    payload,
    meta,
  }),
);

/** Ticks a task off without an observation. */
export const taskCompletion = makeApiActions<
  undefined,
  undefined,
  unknown,
  TOpportunityMeta & { taskId: number }
>('COMPLETE_TASK', DOMAIN);
export const completeTask = taskCompletion.request;
