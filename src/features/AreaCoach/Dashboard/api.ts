/*
 * Reads from the server what the dashboard offers to choose from and what it then shows:
 * countries, franchisees, regions, counts, scores, rankings and users. Each function hands
 * answerOf two things, the shape that is expected and the running request, and returns what comes
 * of them. No state is kept here, so scope, span and paging arrive as arguments with each call.
 */
import { answerOf, listOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { getUtcISOEndOfDate, getUtcISOStartOfDate } from '@/utils/dates';
import type { TPaging } from '../restaurants';
import { country, franchisee } from '../VisitCreation/types';
import { LIST_PAGE_SIZE } from './constants';
import {
  opportunityCounts,
  region,
  routineCounts,
  storeRanksPage,
  storeScoresPage,
  storeUsersPage,
  type TScope,
  type TScopeDays,
  type TScopePeriod,
  type TStoreUsersMeta,
  teamRanksPage,
} from './types';

export const getUserCountries = () =>
  answerOf(listOf(country), networkManager.get('countries', { isAssigned: true }));

/**
 * Posts the codes as a list, so a caller with a single country wraps it in an array.
 */
export const getAllFranchiseesByCountryIsoCode = (countryIsoCodes: readonly string[]) =>
  answerOf(listOf(franchisee), networkManager.post('v1/franchisees', { countryIsoCodes }));

/**
 * Without a franchiseeId the key is still handed over, as undefined. The country is part of the
 * path and can't be left out.
 */
export const getUserRegions = (countryIsoCode: string, franchiseeId?: TScope['franchiseeId']) =>
  answerOf(
    listOf(region),
    networkManager.get(pathOf`v1/countries/${countryIsoCode}/regions`, {
      isAssigned: true,
      franchiseeId,
    }),
  );

/** Days are whole ones, in UTC. */
const toMoments = ({ dateFrom, dateTo, ...scope }: TScopeDays) => ({
  ...scope,
  dateFrom: getUtcISOStartOfDate(dateFrom),
  dateTo: getUtcISOEndOfDate(dateTo),
});

/**
 * The days pass through toMoments first: the same day as dateFrom and dateTo still spans that
 * whole day, from its start to its end.
 */
export const getRestaurantsRoutinesStatusCount = (scope: TScopeDays) =>
  answerOf(
    routineCounts,
    networkManager.get('/v2/users/dashboard/routines/metrics', toMoments(scope)),
  );

export const getRestaurantsOpportunitiesStatusCount = (scope: TScopeDays) =>
  answerOf(
    opportunityCounts,
    networkManager.get('/v2/users/dashboard/opportunities/metrics', toMoments(scope)),
  );

/**
 * Scope, period and paging go out under their own names, so renaming a field of these types
 * changes the request.
 */
export const getMyStores = (page: TScopePeriod & TPaging) =>
  answerOf(storeScoresPage, networkManager.get('v1/users/dashboard/stores/scorecard', page));

/** A page of a ranking. The query looks for names, as they were typed. */
export type TLeaderboardSearch = TScopePeriod & TPaging & { query?: string };

export const getMyStoreLeaderboard = (search: TLeaderboardSearch) =>
  answerOf(storeRanksPage, networkManager.get('/v1/users/dashboard/stores/leaderboard', search));

export const getMyTeamLeaderboard = (search: TLeaderboardSearch) =>
  answerOf(teamRanksPage, networkManager.get('/v1/users/dashboard/team/leaderboard', search));

/**
 * This endpoint takes hyphenated names, which is why the parameters are written out one by one
 * instead of passing the object on. Other fields added to the meta don't reach the server until
 * they are listed here too.
 */
export const getUsers = (
  { internalStoreNumber, period }: TStoreUsersMeta,
  offset: number,
  pageSize = LIST_PAGE_SIZE,
) =>
  answerOf(
    storeUsersPage,
    networkManager.get('/users', {
      'internal-store-number': internalStoreNumber,
      offset,
      'page-size': pageSize,
      period,
      'include-score': true,
    }),
  );
