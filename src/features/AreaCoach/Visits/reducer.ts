import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { keep } from '@/utils/records';
import { clearVisitInfoFromStore, visitClosed } from '../Audit/actions';
import { smartVisitGeneration } from '../VisitCreation/actions';
import {
  activeVisitDeletion,
  activeVisitsFetch,
  allVisitsFetch,
  clearAllVisitsData,
  visitDeletion,
  visitRatingsFetch,
  visitTypesFetch,
} from './actions';
import { EVisitRatingsStatus, EVisitTypePermission } from './constants';
import type { TAllVisitsState, TVisitsHomeState } from './types';

/** The first list's items, and those of the second that it hasn't got. */
function unite<Item extends { id: number }>(first: readonly Item[], second: readonly Item[] = []) {
  const known = new Set<number>();
  return [...first, ...second].filter(({ id }) => !known.has(id) && known.add(id));
}

const without = <Item extends { id: number }>(items: readonly Item[] | undefined, id?: number) =>
  items?.filter((item) => item.id !== id);

export const visitsHomeInitialState: TVisitsHomeState = { visitTypes: {} };

/** What an area coach may visit, and the visits that she has begun. */
export const visitsHomeReducer = createReducer(visitsHomeInitialState, (builder) =>
  builder
    .addCase(visitTypesFetch.success, (state, { payload }) => {
      const { ALL } = EVisitTypePermission;
      const all = unite(Object.values(payload).flat(), state.visitTypes[ALL]);
      state.visitTypes = keep(state.visitTypes, { ...state.visitTypes, ...payload, [ALL]: all });
    })
    .addCase(activeVisitsFetch.success, (state, { payload }) => {
      state.activeVisits = keep(state.activeVisits, payload);
    })
    .addCase(smartVisitGeneration.success, (state, { payload }) => {
      // Until the list has come again, it would lead back to where that was asked for.
      const visit = state.activeVisits?.find(({ id }) => id === payload);
      if (visit) visit.status = EVisitRatingsStatus.IN_PROGRESS;
    })
    .addCase(activeVisitDeletion.success, (state, { payload }) => {
      state.activeVisits = without(state.activeVisits, payload);
    })
    .addMatcher(isAnyOf(clearVisitInfoFromStore, visitClosed), (state, { payload }) => {
      state.activeVisits = without(state.activeVisits, payload);
    }),
);

export const allVisitsInitialState: TAllVisitsState = { visitsOffset: 0, visitsTotalElements: 0 };

/** The list of all visits as far as it is loaded, and how the visit looked at was rated. */
export const allVisitsReducer = createReducer(allVisitsInitialState, (builder) =>
  builder
    .addCase(allVisitsFetch.success, (state, { payload }) => {
      const { filters, offset, items, length, totalElements } = payload;
      // Visits that began meanwhile push others to the next page: those come twice.
      state.visits = offset === 0 ? items : unite(state.visits ?? [], items);
      state.filters = filters;
      state.visitsOffset = offset + length;
      // A page that brings nothing ends the list, however much it tells of.
      state.visitsTotalElements = length ? (totalElements ?? state.visitsTotalElements) : offset;
    })
    .addCase(visitDeletion.success, (state, { payload }) => {
      const left = without(state.visits, payload.id);
      if (left?.length === state.visits?.length) return;
      state.visits = left;
      // Those behind it have moved up.
      state.visitsOffset -= 1;
      state.visitsTotalElements -= 1;
    })
    .addCase(visitRatingsFetch.success, (state, { payload }) => {
      state.currentVisitRatings = payload;
    })
    .addCase(clearAllVisitsData, () => allVisitsInitialState),
);
