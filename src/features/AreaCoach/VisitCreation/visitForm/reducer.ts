import { createReducer } from '@reduxjs/toolkit';
import { addPage, noPages } from '../../restaurants';
import {
  clearVisitFormData,
  dayPartsFetch,
  franchiseeLookUp,
  franchiseesFetch,
  setModVisitFormData,
} from './actions';
import { FRANCHISEE_PAGE_SIZE } from './constants';
import type { TVisitFormState } from './types';

export const visitFormInitialState: TVisitFormState = {
  dayParts: [],
  mod: null,
  modValue: null,
  franchisees: noPages,
  franchiseesUsers: [],
  fetchFranchiseesQuery: '',
  fetchFranchiseesParams: { pageSize: FRANCHISEE_PAGE_SIZE, offset: 0 },
};

/** What the forms of visits offer to choose from. */
export const visitFormReducer = createReducer(visitFormInitialState, (builder) =>
  builder
    .addCase(dayPartsFetch.success, (state, { payload }) => ({ ...state, dayParts: payload }))
    .addCase(franchiseesFetch.success, (state, { payload }) => ({
      ...state,
      franchisees: addPage(state.franchisees, payload, payload.params),
      fetchFranchiseesQuery: payload.query,
      fetchFranchiseesParams: payload.params,
    }))
    .addCase(franchiseeLookUp.success, (state, { payload }) => ({
      ...state,
      franchiseesUsers: payload,
    }))
    .addCase(setModVisitFormData, (state, { payload }) => ({ ...state, modValue: payload }))
    .addCase(clearVisitFormData, () => visitFormInitialState),
);
