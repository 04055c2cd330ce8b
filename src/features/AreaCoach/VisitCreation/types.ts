import * as v from 'valibot';
import { detail, detailOr, listOf } from '@/network/answers';
import { visitInformation } from '../Audit/types';
import type { TPages, TPaging, TRestaurant } from '../restaurants';
import type { EVisitLevel } from '../Visits/constants';
import { EBizLevel } from '../Visits/standards';
import type { EVisitFormMod } from './visitForm/constants';
import type { TFranchiseeUser } from './visitForm/types';

const text = detail(v.string());
const textOrEmpty = detailOr(v.string(), '');

// Where a visit can take place, restaurants aside

export const country = v.object({ countryIsoCode: v.string(), countryName: textOrEmpty });
export type TCountry = v.InferOutput<typeof country>;

const organisationId = v.union([v.number(), v.string()]);

export const franchisee = v.pipe(
  v.object({
    franchiseeId: organisationId,
    franchiseeName: textOrEmpty,
    countryIsoCode: textOrEmpty,
  }),
  v.transform(({ franchiseeId, franchiseeName, countryIsoCode }) => ({
    aisOrganizationId: franchiseeId,
    organizationName: franchiseeName,
    countryIsoCode,
  })),
);
/** Somebody who runs restaurants in a country. */
export type TFranchisee = v.InferOutput<typeof franchisee>;

// New visits

/** What a visit to a restaurant is created with. */
export type TStoreVisitCreationParams = {
  /** The manager on duty; without one, the reason why none is named. */
  mod?: TFranchiseeUser;
  modMissedReason?: EVisitFormMod;
  visitTypeId: number;
  visitTypeName: string;
  storeId: number;
  /** The nature of the visit. */
  type?: string;
  visitLevel: typeof EVisitLevel.STORE_LEVEL;
  daypart?: string;
  testVisit: boolean;
  copyNA: boolean;
  corvelNumber: string;
  /** The planned visit that is started. */
  calendarId?: number;
  /** Which one of a series. */
  eventDate?: string;
};

/** What a visit to a country, or to one of its franchisees, is created with. */
export type TCountryVisitCreationParams = {
  visitTypeId: number;
  visitTypeName: string;
  visitLevel: typeof EVisitLevel.COUNTRY_LEVEL;
  countryIsoCode: string;
  copyNA: boolean;
  testVisit: boolean;
  aisOrganizationId?: string;
  organizationName?: string;
};

export const createdCountryVisit = v.object({ id: v.number() });

/** The planned visit as it stands now, and the visit that it has become: perhaps on another device, before. */
export const startedEvent = v.object({
  id: v.number(),
  metadata: detail(v.object({ ...visitInformation.entries, id: detail(v.number()) })),
});
export type TStartedEvent = v.InferOutput<typeof startedEvent>;

/** Where somebody asks whether there has been a visit of the type. */
export type TVisitTypePlace = {
  visitTypeName: string;
  corvelNumber?: string;
  countryIsoCode?: string;
  aisOrganizationId?: number | string;
};
export const conductedType = v.object({ copyNA: v.boolean() });
export type TConductedType = v.InferOutput<typeof conductedType>;

// Focus areas

/** What a Smart Visit can look at in a restaurant, and why. */
export const focusAreaOffer = v.object({
  id: v.number(),
  code: v.string(),
  name: v.string(),
  description: textOrEmpty,
  /** "CRITICAL", or another. */
  status: text,
  statusLabel: text,
  priorityScore: detail(v.number()),
  metrics: detailOr(
    listOf(
      v.object({
        name: v.string(),
        level: detail(v.enum(EBizLevel)),
        status: text,
        priorityScore: detail(v.number()),
      }),
    ),
    [],
  ),
});
export type TFocusAreaOffer = v.InferOutput<typeof focusAreaOffer>;

export type TChosenFocusArea = Pick<TFocusAreaOffer, 'id' | 'code'>;

// State

export type TVisitCreationState = {
  restaurants: TPages<TRestaurant>;
  countries: TPages<TCountry>;
  franchisees: TPages<TFranchisee>;
  /** What the last pages were searched for with. */
  fetchRestaurantsQuery: string;
  fetchRestaurantsParams: TPaging;
  fetchCountriesParams: TPaging;
  fetchFranchiseesParams: TPaging;
  /** The last visit couldn't be created. */
  visitCreationFormParams: { hasError: boolean };
  /** There has been a visit of this type at this place: its N/A answers can be copied. */
  isVisitTypeConducted: boolean;
  /** The visit that was created last. */
  idVisitTypeConducted?: number;
  focusAreas?: TFocusAreaOffer[];
  /** By the restaurant's number; an empty list where there are none, or none could be fetched. */
  focusAreasByRestaurant?: Readonly<Record<string, TFocusAreaOffer[]>>;
  isFocusAreasFail?: boolean;
};
