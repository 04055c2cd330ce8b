import * as v from 'valibot';
import {
  VISIT_TYPE_HOMEPAGE_FALLBACK_ICON,
  VISIT_TYPE_HOMEPAGE_FALLBACK_MINI_ICON,
} from '@/components/images/visitTypeFallbackIcons';
import { detail, listOf, maybe, orNothing, searchPageOf } from '@/network/answers';
import {
  EScoreMatrix,
  type EVisitEntityType,
  EVisitLevel,
  type EVisitStatus,
  type EVisitTypePermission,
  THIRD_PARTY_LABEL,
  VISIT_TYPE_HOMEPAGE_FALLBACK_BGC,
} from './constants';

const text = detail(v.string());
const count = detail(v.number());
const organizationId = detail(v.union([v.number(), v.string()]));

/** An empty answer says that there is none. */
const allOf = <Entry>(entry: v.GenericSchema<unknown, Entry>) =>
  v.pipe(
    orNothing(listOf(entry)),
    v.transform((entries) => entries ?? []),
  );

// Visits

/** A visit as lists show it. */
export const visit = v.pipe(
  v.object({
    id: v.number(),
    storeCorvelNumber: text,
    storeName: text,
    storeAddress: text,
    countryName: text,
    countryIsoCode: text,
    storeCountryCode: text,
    aisOrganizationId: organizationId,
    organizationName: text,
    visitLevel: detail(v.enum(EVisitLevel)),
    /** An address, or the drawing itself. */
    miniIconUrl: text,
    /** The name of its type. */
    name: text,
    backgroundColor: text,
    type: text,
    testVisit: detail(v.boolean()),
    visitorName: text,
    visitorVelmoraId: text,
    status: text,
    createdAt: text,
    startedAt: text,
    finishedAt: text,
    completedAt: v.optional(v.unknown()),
    removable: detail(v.boolean()),
    /** Only in the list of all visits: a percentage or a word. */
    rating: detail(v.union([v.string(), v.number()])),
  }),
  v.transform(
    ({
      miniIconUrl,
      name,
      type,
      testVisit,
      visitorName,
      createdAt,
      completedAt,
      removable,
      ...rest
    }) => ({
      ...rest,
      iconUrl: miniIconUrl,
      visitType: name,
      visitSubType: type,
      isTest: testVisit,
      author: visitorName,
      creationDate: createdAt,
      isCompleted: Boolean(completedAt),
      isRemovable: removable,
    }),
  ),
);
export const activeVisits = allOf(visit);

export type TVisit = Partial<v.InferOutput<typeof visit>> & {
  id: number;
  isCompleted: boolean;
  /** It belongs to the coach who is signed in. */
  isCurrentUserVisit?: boolean;
};

/** One page of all visits. */
export const visitsPage = searchPageOf(visit, v.nullish(v.array(v.unknown()), []));

/** What the list of all visits is narrowed down to. */
export type TVisitsFilters = {
  query: string;
  status: EVisitStatus;
  visitLevel: EVisitLevel;
  /** The name of a type; none means all. */
  visitType?: string;
  visitEntityType: EVisitEntityType;
};

// Visit types

const serverType = v.object({
  id: v.number(),
  name: v.string(),
  homepageIconUrl: text,
  miniIconUrl: text,
  backgroundColor: text,
  visitLevel: detail(v.enum(EVisitLevel)),
  scoreMatrix: detail(v.enum(EScoreMatrix)),
  /** Country codes: where it is offered, and where it isn't. */
  includeCountries: detail(listOf(v.string())),
  excludeCountries: detail(listOf(v.string())),
});

const toType = ({ homepageIconUrl, ...type }: v.InferOutput<typeof serverType>) => ({
  ...type,
  iconUrl: homepageIconUrl || VISIT_TYPE_HOMEPAGE_FALLBACK_ICON,
  miniIconUrl: type.miniIconUrl || VISIT_TYPE_HOMEPAGE_FALLBACK_MINI_ICON,
  backgroundColor: type.backgroundColor || VISIT_TYPE_HOMEPAGE_FALLBACK_BGC,
  isThirdParty: type.name.includes(THIRD_PARTY_LABEL),
});

export const visitTypes = allOf(
  v.pipe(
    v.object({
      ...serverType.entries,
      /** The type whose tile opens the choice between this one and its siblings. */
      parent: detail(v.pipe(serverType, v.transform(toType))),
    }),
    v.transform(({ parent, ...type }) => ({ ...toType(type), ...(parent && { parent }) })),
  ),
);
export type TVisitType = v.InferOutput<typeof visitTypes>[number];

/** What one tile stands for: a type, or several that have the same parent. */
export type TVisitTypeTile = Omit<TVisitType, 'parent'> & {
  children?: Omit<TVisitType, 'parent'>[];
};

export type TVisitChildParams = {
  AREA_COACH_CHILD_VISITS: { visitId: number; visitTypeName: string; children: TVisitType[] };
};

// Ratings

const summaryCategoryRating = v.object({
  categoryName: v.string(),
  rating: text,
  l1Count: count,
  l2Count: count,
  l3Count: count,
  greenCount: count,
  yellowCount: count,
  redCount: count,
});
export type TSummaryCategoryRating = v.InferOutput<typeof summaryCategoryRating>;

/** When a visit was made, and by whom. */
export const visitCourse = v.object({
  startedAt: text,
  finishedAt: text,
  visitor: detail(v.object({ firstName: text, lastName: text })),
});

/** How a finished visit was rated, as the back end says it. */
export const visitRatings = v.object({
  id: v.number(),
  status: text,
  visitType: text,
  storeCorvelNumber: text,
  location: detail(v.object({ countryIsoCode: text, aisOrganizationId: organizationId })),
  countryIsoCode: text,
  storeCountryCode: text,
  greenCount: count,
  yellowCount: count,
  redCount: count,
  score0Count: count,
  score1Count: count,
  score3Count: count,
  averageScore: count,
  rating: text,
  summaryCategoryRatings: maybe(listOf(summaryCategoryRating)),
  visitFailedPhotoUrl: text,
  visitFailedReasonComment: text,
  recognitionPhotoPresignedUrl: text,
  recognitionComment: text,
});
export type TVisitRatings = v.InferOutput<typeof visitRatings> &
  Partial<v.InferOutput<typeof visitCourse>>;

// State

export type TVisitsHomeState = {
  /** The coach's own open visits; none as long as there is no answer. */
  activeVisits?: TVisit[];
  visitTypes: Partial<Record<EVisitTypePermission, TVisitType[]>>;
};

export type TAllVisitsState = {
  /** The pages loaded so far; none as long as there is no answer. */
  visits?: TVisit[];
  /** What those were searched for with. */
  filters?: TVisitsFilters;
  /** Where the next page begins. */
  visitsOffset: number;
  visitsTotalElements: number;
  currentVisitRatings?: TVisitRatings;
};
