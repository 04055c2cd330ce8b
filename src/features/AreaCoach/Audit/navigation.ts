import type { EVisitLevel } from '../Visits/constants';
import type { EAuditRoutes } from './constants';
import type { TItemIds } from './types';

/** The item whose photos and typed value are shown: all else about it is in the state. */
export type TPhotosPlace = TItemIds & { categoryId: number; subCategoryId: number };

type TRoutes = typeof EAuditRoutes;

export type TAuditHomeParams = {
  visitId: number;
  visitTypeName: string;
  /** None for a country's visit. */
  corvelNumber?: string;
  visitLevel?: EVisitLevel;
  countryIsoCode?: string;
};

/** What the screens of an open visit are given. */
export type TAuditParams = {
  [Route in TRoutes['AuditHome']]: TAuditHomeParams;
} & {
  [Route in TRoutes['StandardPhotos']]: TPhotosPlace;
} & {
  [Route in TRoutes['StandardSearch'] | TRoutes['FailedVisitAttempt']]: {
    visitId: number;
    visitType: string;
  };
} & {
  [Route in TRoutes['VisitInformation']]: { visitId: number };
};

/** A page of standards. The last three come from a search or the summary, which lead to one of them. */
export type TSubCategoryParams = {
  categoryId: number;
  subCategoryId: number;
  visitId: number;
  /** Another text each time, so that the same standard can be led to twice. */
  overrideInitialStandardIndex?: string;
  activeStandardId?: number;
  activePicklistIds?: number[];
};

/** One category, which holds pages of standards. */
export type TCategoryParams = {
  categoryIndex: number;
  subTabLength: number;
  categoryId: number;
  visitId: number;
};

export type TUnfinishedParams = { visitId: number; visitTypeName: string };
