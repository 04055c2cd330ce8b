import type { EScoreMatrix, EVisitLevel, EVisitTypePermission } from './constants';

/** A visit as lists show it. */
export type TVisit = {
  id: number;
  storeCorvelNumber?: string;
  isTest?: boolean;
  creationDate?: string;
  storeAddress?: string;
  storeName?: string;
  author?: string;
  /** An address, or the drawing itself. */
  iconUrl?: string;
  /** The name of its type. */
  visitType?: string;
  visitLevel?: EVisitLevel;
  backgroundColor?: string;
  visitSubType?: string;
  visitorVelmoraId?: string;
  isCompleted: boolean;
  isRemovable?: boolean;
  finishedAt?: string;
  startedAt?: string;
  status?: string;
  countryName?: string;
  countryIsoCode?: string;
  aisOrganizationId?: number | string;
  organizationName?: string;
  isCurrentUserVisit?: boolean;
  /** Only in the list of all visits. */
  rating?: string;
};

export type TVisitType = {
  id: number;
  name: string;
  iconUrl: string;
  miniIconUrl: string;
  backgroundColor: string;
  isThirdParty: boolean;
  visitLevel?: EVisitLevel;
  excludeCountries?: unknown;
  includeCountries?: unknown;
  scoreMatrix?: EScoreMatrix;
  /** The type whose tile opens the choice between this one and its siblings. */
  parent?: Omit<TVisitType, 'parent'>;
};

export type TVisitsHomeState = {
  activeVisits: TVisit[];
  visitTypes: Partial<Record<EVisitTypePermission, TVisitType[]>>;
};

/** How a finished visit was rated, as the back end says it. */
export type TVisitRatings = {
  id: number;
  status?: string;
  visitType?: string;
  storeCorvelNumber?: string;
  location?: { countryIsoCode?: string; aisOrganizationId?: number | string };
  countryIsoCode?: string;
  storeCountryCode?: string;
  greenCount?: number;
  yellowCount?: number;
  redCount?: number;
  score0Count?: number;
  score1Count?: number;
  score3Count?: number;
  averageScore?: number;
  rating?: string;
  summaryCategoryRatings?: TSummaryCategoryRating[];
  visitFailedPhotoUrl?: string;
  visitFailedReasonComment?: string;
  recognitionPhotoPresignedUrl?: string;
  recognitionComment?: string;
  startedAt?: string;
  finishedAt?: string;
  visitor?: { firstName?: string; lastName?: string };
};

export type TSummaryCategoryRating = {
  categoryName: string;
  rating?: string;
  l1Count?: number;
  l2Count?: number;
  l3Count?: number;
  greenCount?: number;
  yellowCount?: number;
  redCount?: number;
};

export type TAllVisitsState = {
  visits: TVisit[];
  /** Where the next page begins. */
  visitsOffset: number;
  visitsTotalElements: number;
  currentVisitRatings?: TVisitRatings;
};
