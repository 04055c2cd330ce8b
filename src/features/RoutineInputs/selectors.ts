/*
 * Reads the shared copy of corrective actions, and the draft kept for one user and question.
 */
import type { TActionsDraft, TCorrectiveActionsCopy, TDraftPlace } from './types';

export const selectCorrectiveActionsInfo = (state: { correctiveActions: TCorrectiveActionsCopy }) =>
  state.correctiveActions;

/**
 * Gives undefined without a draft. The reducer replaces an earlier one for the same place, so at
 * most one matches.
 */
export const selectActionsDraft = (
  { actionsDrafts }: { actionsDrafts: readonly TActionsDraft[] },
  { userId, question }: TDraftPlace,
) => actionsDrafts.find((draft) => draft.userId === userId && draft.question === question);
