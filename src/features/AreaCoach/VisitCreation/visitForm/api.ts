import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import type { TPaging } from '../../restaurants';
import { franchiseeUsersPage, type TRestaurantParams } from './types';

/** The people of a restaurant's franchisee, by their name or id. */
export const getFranchisees = (
  query: string,
  { pageSize, offset }: TPaging,
  { internalStoreNumber, areaId, marketId, aisOrganizationId }: TRestaurantParams,
) =>
  answerOf(
    franchiseeUsersPage,
    networkManager.post(
      'v1/users/search/franchisee',
      {
        internalStoreNumbers: [internalStoreNumber ?? null],
        areaId: [areaId ?? null],
        marketId: [marketId ?? null],
        aisOrganizationId: [aisOrganizationId ?? null],
      },
      { params: { query, pageSize, offset } },
    ),
  );
