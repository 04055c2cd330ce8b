import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { queryOf, type TQuery } from '@/network/path';
import { filterStores, typeFilters } from './types';

/** The types of routine that one restaurant's history can be searched for, or that of all. */
export const getHistoryFilters = (storeId?: number) =>
  answerOf(
    typeFilters,
    networkManager.get(`/checklists/search/criteria${storeId ? queryOf({ storeId }) : '/names'}`),
  );

/** The restaurants that the user may look at. */
export const getAllStoresForDashboard = (query: TQuery) =>
  answerOf(filterStores, networkManager.get('/v1/users/dashboard/stores', query));
