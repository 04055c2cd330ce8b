/*
 * Each selector narrows the one before it: slice, then plan data, then deviations, then a single
 * deviation or action. The data is missing until a plan is there, so the lookups fall back to an
 * empty record and find nothing instead of throwing. Unsaved work is looked up by the key that
 * `toActionKey` builds. `selectUnsavedOfPlan` tries each deviation without an action id first, for
 * a new action: deviation 7 with actions 1 and 2 is tried as 7 alone, 7 with 1, 7 with 2.
 */
import { toActionKey } from './constants';
import type { TActionPlanState, TUnsavedActionsState } from './types';

type TState = { actionPlan: TActionPlanState };

export const selectActionPlanState = ({ actionPlan }: TState) => actionPlan;
export const selectActionPlan = (state: TState) => selectActionPlanState(state).data;
export const selectDeviations = (state: TState) => selectActionPlan(state)?.deviations;
/** The actions of a deviation as its plan has them by now. */
export const selectActions = (state: TState, deviationId: number) =>
  Object.values(selectDeviations(state) ?? {})
    .flat()
    .find(({ id }) => id === deviationId)?.actions;
export const selectActiveActionPlanVisitId = (state: TState) =>
  selectActionPlanState(state).activeActionPlanVisitId;
export const selectActionPlanStoreId = (state: TState) => selectActionPlanState(state).storeId;

/** What couldn't be saved of this action the last time. */
export const selectUnsavedAction = (
  { unsavedActions }: { unsavedActions: TUnsavedActionsState },
  deviationId: number,
  actionId?: number,
) => unsavedActions[toActionKey(deviationId, actionId)];

/**
 * Counts the entries of the whole record, whichever plan they belong to, whereas
 * `selectUnsavedOfPlan` finds only those of the open plan.
 */
export const selectHasUnsavedActions = (state: { unsavedActions: TUnsavedActionsState }) =>
  Object.keys(state.unsavedActions).length > 0;

/** All of the open plan that couldn't be saved. */
export const selectUnsavedOfPlan = (state: TState & { unsavedActions: TUnsavedActionsState }) =>
  Object.values(selectDeviations(state) ?? {})
    .flat()
    .flatMap(({ id: deviationId, actions }) =>
      [undefined, ...actions.map(({ id }) => id)].map((actionId) => ({ deviationId, actionId })),
    )
    .filter(({ deviationId, actionId }) => selectUnsavedAction(state, deviationId, actionId));
