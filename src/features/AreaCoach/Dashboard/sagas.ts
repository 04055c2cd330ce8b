/*
 * Connects each request action of the dashboard with the call that answers it. `loadTask` pairs
 * the two, the action's meta supplies the arguments, and the saga at the end starts the watchers.
 * The reducer files the answers by that same meta, so what is sent to the server and what makes up
 * the key have to agree.
 */
import { getAllStoresForDashboard } from '@/features/RoutineHistory/filters/api';
import { loadTask } from '@/network/requestTask';
import { onLatest, onLatestOfEach } from '@/state/tasks';
import {
  coachedRestaurantsFetch,
  countriesFetch,
  franchiseesFetch,
  opportunityCountsFetch,
  regionsFetch,
  routineCountsFetch,
  storeLeaderboardFetch,
  storeScoresFetch,
  storeUsersFetch,
  teamLeaderboardFetch,
} from './actions';
import {
  getAllFranchiseesByCountryIsoCode,
  getMyStoreLeaderboard,
  getMyStores,
  getMyTeamLeaderboard,
  getRestaurantsOpportunitiesStatusCount,
  getRestaurantsRoutinesStatusCount,
  getUserCountries,
  getUserRegions,
  getUsers,
} from './api';
import { LEADERBOARD_WIDGET_SIZE, STORE_SCORES_PAGE_SIZE } from './constants';

const loadCountries = loadTask(countriesFetch, getUserCountries);
/**
 * The call takes several countries, but the answer is filed under a single code, so just one is
 * sent.
 */
const loadFranchisees = loadTask(franchiseesFetch, ({ meta }) =>
  getAllFranchiseesByCountryIsoCode([meta.countryIsoCode]),
);
const loadRegions = loadTask(regionsFetch, ({ meta }) =>
  getUserRegions(meta.countryIsoCode, meta.franchiseeId),
);
const loadRestaurants = loadTask(coachedRestaurantsFetch, ({ meta }) =>
  getAllStoresForDashboard(meta),
);

const loadRoutineCounts = loadTask(routineCountsFetch, ({ meta }) =>
  getRestaurantsRoutinesStatusCount(meta),
);
const loadOpportunityCounts = loadTask(opportunityCountsFetch, ({ meta }) =>
  getRestaurantsOpportunitiesStatusCount(meta),
);
/**
 * The offset comes with the meta; the page size is fixed here and is no part of the request's
 * identity.
 */
const loadStoreScores = loadTask(storeScoresFetch, ({ meta }) =>
  getMyStores({ ...meta, pageSize: STORE_SCORES_PAGE_SIZE }),
);

/**
 * Spread after the meta, so these values win over any there. The reducer replaces leaderboards and
 * doesn't grow them, which suits a request that starts at the top each time.
 */
const firstPlaces = { offset: 0, pageSize: LEADERBOARD_WIDGET_SIZE };
const loadStoreLeaderboard = loadTask(storeLeaderboardFetch, ({ meta }) =>
  getMyStoreLeaderboard({ ...meta, ...firstPlaces }),
);
const loadTeamLeaderboard = loadTask(teamLeaderboardFetch, ({ meta }) =>
  getMyTeamLeaderboard({ ...meta, ...firstPlaces }),
);

/**
 * Splits off the offset just as the reducer does: the rest says whose users they are.
 */
const loadStoreUsers = loadTask(storeUsersFetch, ({ meta: { offset, ...about } }) =>
  getUsers(about, offset),
);

export function* arlDashboardSaga() {
  // There is one list of countries in the state, whereas the requests below are told apart by what
  // they are about.
  yield onLatest(countriesFetch.request, loadCountries);
  yield onLatestOfEach(franchiseesFetch.request, loadFranchisees);
  yield onLatestOfEach(regionsFetch.request, loadRegions);
  yield onLatestOfEach(coachedRestaurantsFetch.request, loadRestaurants);
  yield onLatestOfEach(routineCountsFetch.request, loadRoutineCounts);
  yield onLatestOfEach(opportunityCountsFetch.request, loadOpportunityCounts);
  yield onLatestOfEach(storeScoresFetch.request, loadStoreScores);
  yield onLatestOfEach(storeLeaderboardFetch.request, loadStoreLeaderboard);
  yield onLatestOfEach(teamLeaderboardFetch.request, loadTeamLeaderboard);
  yield onLatestOfEach(storeUsersFetch.request, loadStoreUsers);
}
