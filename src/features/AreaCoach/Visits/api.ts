import { answerOf, done, foundOr } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { ALL_VISITS_PAGE_SIZE, type EVisitLevel, type EVisitTypePermission } from './constants';
import {
  activeVisits,
  type TVisitsFilters,
  visitCourse,
  visitRatings,
  visitsPage,
  visitTypes,
} from './types';

export const getVisitTypes = (permission: EVisitTypePermission, visitLevel?: EVisitLevel) =>
  answerOf(visitTypes, networkManager.get('/v1/visits/types', { permission, visitLevel }));

/** The open visits of the coach who is signed in. */
export const getActiveVisits = () =>
  answerOf(activeVisits, networkManager.get('/v1/visits/active-visits'));

/** Removes a visit from the entire system. One that has gone already is as good as removed. */
export const deleteActiveVisit = (visitId: number) =>
  foundOr(
    undefined,
    answerOf(done, networkManager.delete(pathOf`/v1/visits/active-visits/${visitId}`)),
  );

export const getVisits = (filters: TVisitsFilters, offset: number) =>
  answerOf(
    visitsPage,
    networkManager.get('/v2/visits', { pageSize: ALL_VISITS_PAGE_SIZE, offset, ...filters }),
  );

export const getVisitRatings = (visitId: number) =>
  answerOf(visitRatings, networkManager.get(pathOf`/v1/visits/${visitId}/ratings`));

/** Of the whole visit only when it was made, and by whom. */
export const getVisitCourse = (visitId: number) =>
  answerOf(visitCourse, networkManager.get(pathOf`/v1/visits/${visitId}`));
