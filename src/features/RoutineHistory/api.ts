import type { THistoryChecklist } from '@/features/Routines/types';
import { networkManager } from '@/network/networkManager';
import { pathOf, queryOf, type TQuery } from '@/network/path';
import type { TFilterStore, TTypeFilter } from './types';

/** The types of routine that one restaurant's history can be searched for, or that of all. */
export const getHistoryFilters = (storeId?: number): Promise<{ names: TTypeFilter[] }> =>
  networkManager.get(`/checklists/search/criteria${storeId ? queryOf({ storeId }) : '/names'}`);

/** The restaurants that the user may look at. */
export const getAllStoresForDashboard = (query: TQuery): Promise<TFilterStore[]> =>
  networkManager.get('/v1/users/dashboard/stores', query);

/** A routine with all its questions and answers. */
export const getChecklistDetails = (id: number): Promise<THistoryChecklist> =>
  networkManager.get(pathOf`checklists/${id}`);
