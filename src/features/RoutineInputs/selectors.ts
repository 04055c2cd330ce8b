import type { TCorrectiveActionsCopy } from './types';

export const selectCorrectiveActionsInfo = (state: { correctiveActions: TCorrectiveActionsCopy }) =>
  state.correctiveActions;
