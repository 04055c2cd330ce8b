import type { TVisitFormState } from './types';

type TState = { visitForm: TVisitFormState };

export const selectVisitFormState = ({ visitForm }: TState) => visitForm;
export const selectDayParts = ({ visitForm }: TState) => visitForm.dayParts;
export const selectMod = ({ visitForm }: TState) => visitForm.mod;
export const selectModValue = ({ visitForm }: TState) => visitForm.modValue;
export const selectFranchisees = ({ visitForm }: TState) => visitForm.franchisees;
export const selectFranchiseesUsers = ({ visitForm }: TState) => visitForm.franchiseesUsers;
export const selectFetchFranchiseesQuery = ({ visitForm }: TState) =>
  visitForm.fetchFranchiseesQuery;
export const selectFetchFranchiseesParams = ({ visitForm }: TState) =>
  visitForm.fetchFranchiseesParams;
