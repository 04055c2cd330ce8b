import * as v from 'valibot';
import { detail, searchPageOf, whole } from '@/network/answers';
import type { TPages, TPaging, TRestaurant } from '../../restaurants';
import type { TDayPart } from './constants';

const text = detail(v.string());

/** Somebody who works for a restaurant's franchisee. A visit names such a record whole. */
const franchiseeUser = whole({
  id: v.union([v.number(), v.string()]),
  firstName: text,
  lastName: text,
  velmoraId: text,
});
export type TFranchiseeUser = v.InferOutput<typeof franchiseeUser>;

export const franchiseeUsersPage = searchPageOf(franchiseeUser);

/** Where the people of a restaurant are looked for. */
export type TRestaurantParams = Pick<
  TRestaurant,
  'internalStoreNumber' | 'areaId' | 'marketId' | 'aisOrganizationId'
>;

export type TVisitFormState = {
  dayParts: readonly TDayPart[];
  mod: TFranchiseeUser | null;
  /** Who was picked last as the manager on duty. */
  modValue: TFranchiseeUser | null;
  franchisees: TPages<TFranchiseeUser>;
  /** Found by the id of one person. */
  franchiseesUsers: TFranchiseeUser[];
  /** What the last page was searched for with. */
  fetchFranchiseesQuery: string;
  fetchFranchiseesParams: TPaging;
};
