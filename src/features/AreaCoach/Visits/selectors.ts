import { weakMapMemoize } from '@reduxjs/toolkit';
import { emptyArray } from '@/state/slices';
import { EScoreMatrix, EVisitLevel, EVisitRatingsStatus, EVisitTypePermission } from './constants';
import type { TAllVisitsState, TVisitsHomeState, TVisitType } from './types';

type THomeState = { visitsHome: TVisitsHomeState };
type TState = { allVisits: TAllVisitsState };

// Visit types

/** Undefined as long as nobody has asked for them. */
export const selectAllVisitTypes = (
  { visitsHome }: THomeState,
  permission: EVisitTypePermission = EVisitTypePermission.VIEW,
): TVisitType[] | undefined => visitsHome.visitTypes[permission];

const ofStores = weakMapMemoize((types: readonly TVisitType[]) =>
  types.filter(({ visitLevel }) => visitLevel === EVisitLevel.STORE_LEVEL),
);
export const selectAllStoreVisitTypes = (state: THomeState, permission?: EVisitTypePermission) =>
  ofStores(selectAllVisitTypes(state, permission) ?? emptyArray);

const find = (
  state: THomeState,
  permission: EVisitTypePermission,
  isWanted: (type: TVisitType) => boolean,
) => selectAllVisitTypes(state, permission)?.find(isWanted) ?? null;

/** Among all types that the app has met. */
export const selectVisitTypeById = (state: THomeState, id?: number) =>
  find(state, EVisitTypePermission.ALL, (type) => type.id === id);
export const selectVisitTypeByName = (state: THomeState, name?: string) =>
  find(state, EVisitTypePermission.ALL, (type) => type.name === name);
/** Among those that the coach may create. */
export const selectVisitTypeByNameCreation = (state: THomeState, name?: string) =>
  find(state, EVisitTypePermission.CREATION, (type) => type.name === name);

/** The names of the visits for quality that the coach may create, as the back end takes them. */
export const selectQAVisitTypeByNameCreation = (state: THomeState) =>
  (selectAllVisitTypes(state, EVisitTypePermission.CREATION) ?? [])
    .flatMap(({ name, scoreMatrix }) => (scoreMatrix === EScoreMatrix.QA ? [name] : []))
    .join(',');

// The coach's open visits

/** Undefined as long as there is no answer. */
export const selectActiveVisits = ({ visitsHome }: THomeState) => visitsHome.activeVisits;
export const selectActiveVisitById = (state: THomeState, visitId: number) =>
  selectActiveVisits(state)?.find(({ id }) => id === visitId);
export const selectActiveVisitsNumber = (state: THomeState) =>
  selectActiveVisits(state)?.length ?? 0;

// All visits

/** Undefined as long as there is no answer. */
export const selectAllVisits = ({ allVisits }: TState) => allVisits.visits;
export const selectAllVisitsFilters = ({ allVisits }: TState) => allVisits.filters;
export const selectAllVisitsOffset = ({ allVisits }: TState) => allVisits.visitsOffset;
export const selectAllVisitsTotalElements = ({ allVisits }: TState) =>
  allVisits.visitsTotalElements;
export const selectIsAllVisitsLoaded = (state: TState) =>
  selectAllVisitsOffset(state) >= selectAllVisitsTotalElements(state);

// Ratings

/** Those of another visit are none. */
export const selectVisitRatings = ({ allVisits }: TState, visitId: number) =>
  allVisits.currentVisitRatings?.id === visitId ? allVisits.currentVisitRatings : undefined;
export const selectIsFailedVisit = (state: TState, visitId: number) =>
  selectVisitRatings(state, visitId)?.status === EVisitRatingsStatus.FAILED;
