import type { EntityState } from '@reduxjs/toolkit';
import * as v from 'valibot';
import { detail, detailOr, listOf, record, whole } from '@/network/answers';
import type { TNotedTimes } from '@/utils/notedTimes';
import { isRecord } from '@/utils/records';
import { EScoreMatrix, EVisitLevel } from '../Visits/constants';
import { EBizLevel, EDataType, EScoring } from '../Visits/standards';
import { EClosureType } from './constants';

// What the back end sends

const text = detail(v.string());
const number = detail(v.number());
const flag = detail(v.boolean());
const id = detail(v.union([v.number(), v.string()]));

export const serverPhoto = v.object({
  id: v.number(),
  fileName: detailOr(v.string(), ''),
  photoLabel: text,
  presignedUrl: text,
});
export type TServerPhoto = v.InferOutput<typeof serverPhoto>;

/** What is typed with an item, by the kind of its comment. */
const commentFields = v.object({
  text,
  note: text,
  /** In milliseconds. */
  beltTime: number,
  temperatureByCelsius: number,
  humidity: number,
  number,
  percentage: number,
  date: text,
});
export type TAuditComment = v.InferOutput<typeof commentFields>;
export const COMMENT_FIELDS = v.keyof(commentFields).options;
/** Only with the fields that say something: an item with a field counts as commented. */
const auditComment = v.pipe(
  commentFields,
  v.transform(
    (comment): TAuditComment =>
      Object.fromEntries(Object.entries(comment).filter(([, value]) => value !== undefined)),
  ),
);

const node = v.object({
  id: v.number(),
  dataType: detail(v.enum(EDataType)),
  itemCode: text,
  name: text,
  description: text,
  auditorNote: text,
  wikiLink: text,
  photoCommentRange: text,
  photoCommentType: text,
  safetyCode: text,
  photos: detail(listOf(serverPhoto)),
  comment: detail(v.union([auditComment, v.string()])),
  maxPhotoCount: number,
  picklistPhotoRequired: flag,
  /** An answer that is chosen. */
  picklistAndSelected: flag,
  // Standards
  /** One of `ESummaryCategory`, or another that this app doesn't know yet: it is rated all the same. */
  summaryCat: text,
  closureDecision: flag,
  closureType: detail(v.enum(EClosureType)),
  bizLevel: detail(v.enum(EBizLevel)),
  singlePicklistDriven: flag,
  scoringGroupId: number,
  scoringParentGroupId: number,
  dataOnly: flag,
  points: number,
  numberOfDeviatedRepetitions: number,
  deviatedInPreviousVisit: flag,
  // Answers
  scoring: detail(v.enum(EScoring)),
  keyName: text,
  bizType: text,
  scoringValue: number,
});
/** One node of a visit's tree; its children are always in `standards`. */
export type TServerNode = v.InferOutput<typeof node> & { standards?: TServerNode[] };
const serverNode: v.GenericSchema<unknown, TServerNode> = v.object({
  ...node.entries,
  standards: detail(listOf(v.lazy(() => serverNode))),
});

// A matrix that can't be read whole rates nothing: without a part of it a rating could be too good.
const threshold = v.nullish(v.number());
/** "LESS", "MORE", "LESS_OR_EQUAL", "MORE_OR_EQUAL" or "EQUAL". */
const operator = v.nullish(v.string());

/** From how many deviations of each level on a category gets a rating. */
const oxaScoreMatrixRow = v.object({
  category: v.string(),
  rating: v.string(),
  level1Count: threshold,
  level1Operator: operator,
  level2Count: threshold,
  level2Operator: operator,
  level3Count: threshold,
  level3Operator: operator,
});
export type TOXAScoreMatrixRow = v.InferOutput<typeof oxaScoreMatrixRow>;
const qaScoreMatrixRow = v.object({
  rating: v.string(),
  score0Count: threshold,
  score1Count: threshold,
  score3Count: threshold,
  averageScore: threshold,
  score0Operator: operator,
  score1Operator: operator,
  score3Operator: operator,
  averageScoreOperator: operator,
});
export type TQAScoreMatrixRow = v.InferOutput<typeof qaScoreMatrixRow>;
const unreadableQARow: TQAScoreMatrixRow = {
  rating: '',
  score0Count: 0,
  score0Operator: 'UNREADABLE',
};

const focusArea = v.object({
  id: number,
  code: v.string(),
  name: v.string(),
  status: text,
  statusLabel: text,
});
export type TFocusArea = v.InferOutput<typeof focusArea>;
const visitFeedback = v.object({ rating: number, comment: text, category: text });
export type TVisitFeedback = v.InferOutput<typeof visitFeedback>;

/** What the form of a visit can change. */
export const visitInformation = v.object({
  /** The manager on duty, as the search for the restaurant's people gave the record. */
  mod: detail(
    whole({
      id: v.union([v.number(), v.string()]),
      firstName: text,
      lastName: text,
      velmoraId: text,
    }),
  ),
  modMissedReason: text,
  type: text,
  daypart: text,
  testVisit: flag,
});
export type TVisitInformation = v.InferOutput<typeof visitInformation>;

const visitInfo = v.object({
  ...visitInformation.entries,
  id: v.number(),
  visitTypeId: number,
  visitTypeName: text,
  visitLevel: detail(v.enum(EVisitLevel)),
  createdAt: text,
  startedAt: text,
  finishedAt: text,
  completedAt: text,
  scoreMatrix: detail(v.enum(EScoreMatrix)),
  oxaScoreMatrix: detail(v.fallback(v.array(oxaScoreMatrixRow), [])),
  qaScoreMatrix: detail(v.fallback(v.array(qaScoreMatrixRow), [unreadableQARow])),
  recognitionMetrics: detail(
    listOf(
      v.object({
        name: text,
        value: number,
        description: text,
        priorityScore: number,
      }),
    ),
  ),
  feedbacks: detail(listOf(visitFeedback)),
  focusAreas: detail(listOf(focusArea)),
  wikiLink: text,
  store: detail(
    v.object({
      id: number,
      corvelNumber: text,
      storeName: text,
      corvelConcept: text,
      aisOrganizationId: id,
      areaId: id,
      internalStoreNumber: text,
      marketId: id,
    }),
  ),
  location: detail(
    v.object({
      countryIsoCode: text,
      countryName: text,
      aisOrganizationId: id,
      organizationName: text,
    }),
  ),
  visitor: detail(v.object({ firstName: text, lastName: text })),
});
export type TVisitInfo = v.InferOutput<typeof visitInfo> & {
  /** Something of its form couldn't be read: without that, it mustn't be finished. */
  isPartial?: true;
};

/** How many entries a form has, also those that can't be read. */
const countEntries = (entries: unknown): number =>
  Array.isArray(entries)
    ? entries.reduce<number>(
        (sum, entry) => sum + 1 + countEntries(isRecord(entry) ? entry.standards : undefined),
        0,
      )
    : Number(entries != null);

/** A visit with its form, which says so when something of it was left out. */
const visitWith = (standards: v.GenericSchema<unknown, TServerNode[]>) =>
  v.pipe(
    record,
    v.transform((visit) => ({ ...visit, entryCount: countEntries(visit.standards) })),
    v.object({ ...visitInfo.entries, standards, entryCount: v.number() }),
    v.transform(({ entryCount, ...visit }): TVisitInfo & { standards: TServerNode[] } =>
      countEntries(visit.standards) < entryCount ? { ...visit, isPartial: true } : visit,
    ),
  );
// A visit without its standards would take the place of what the device knows of them.
export const serverVisit = visitWith(listOf(serverNode));
/** A Smart Visit has no standards until somebody has said what it looks at. */
export const newVisit = visitWith(detailOr(listOf(serverNode), []));
export type TServerVisit = TVisitInfo & { standards?: TServerNode[] };

export const categoryIcon = v.object({ name: v.string(), iconUrl: text });
export type TCategoryIcon = v.InferOutput<typeof categoryIcon>;

export const auditGuide = v.object({ visitName: v.string(), localizedContent: text });

// What the device keeps

type TItem = Pick<
  TServerNode,
  | 'id'
  | 'itemCode'
  | 'name'
  | 'description'
  | 'auditorNote'
  | 'wikiLink'
  | 'photoCommentRange'
  | 'photoCommentType'
  | 'safetyCode'
  | 'dataType'
>;

export type TAuditSubCategory = TItem;
export type TAuditCategory = TItem & { subCategories: TAuditSubCategory[]; order: number };

export type TStandard = TItem &
  Pick<
    TServerNode,
    | 'closureDecision'
    | 'closureType'
    | 'bizLevel'
    | 'scoringGroupId'
    | 'scoringParentGroupId'
    | 'dataOnly'
    | 'maxPhotoCount'
    | 'points'
    | 'numberOfDeviatedRepetitions'
    | 'deviatedInPreviousVisit'
  > & {
    summaryCategory?: string;
    singlePicklistDriven: boolean;
    categoryId: number;
    subCategoryId: number;
    /** At least one of its answers is chosen. */
    selected: boolean;
    /** Its place in the visit. */
    clientStandardKey: string;
    searchField: string;
    activeColor?: string;
  };

export type TPicklist = TItem &
  Pick<TServerNode, 'scoring' | 'keyName' | 'maxPhotoCount' | 'bizType' | 'scoringValue'> & {
    picklistPhotoRequired: boolean;
    selected: boolean;
    categoryId: number;
    subCategoryId: number;
    standardId: number;
    searchField: string;
  };

export type TSubPicklist = TItem &
  Pick<TServerNode, 'maxPhotoCount'> & {
    picklistPhotoRequired: boolean;
    selected: boolean;
    categoryId: number;
    subCategoryId: number;
    standardId: number;
    picklistId: number;
  };

/** The item that an answer, photo or comment belongs to: the last id given is its own. */
export type TItemIds = {
  visitId: number;
  categoryId?: number;
  subCategoryId?: number;
  standardId: number;
  picklistId?: number;
  subPicklistId?: number;
};

export type TLocalPhoto = Omit<TItemIds, 'categoryId' | 'subCategoryId'> & {
  localId: string;
  fileName: string;
  /** A stable path on the device; empty for a photo that came with the visit. */
  localUrl: string;
  photoLabel: string;
};
export type TAuditPhoto = TLocalPhoto & {
  /** Only once the back end has it. */
  id?: number;
  status?: 'uploaded';
  /** It was sent before: the back end may have it, and only the news of that got lost. */
  isTried?: boolean;
  /** How often its coach has named it. */
  labelled?: number;
  /** What it was called before the label that waits. */
  labelBefore?: string;
  /** It was named anew in the last run, which the device couldn't keep: the back end may have that name. */
  isLabelOld?: boolean;
  presignedUrl?: string;
};

export type TCategoryProgress = { totalApplicable: number; doneStandardsIds: number[] };
/** What the device alone knows of a visit, whatever the back end's copy says. */
export type TVisitNotes = {
  /** Something was entered after it was finished: the visit has gone on. */
  hasGoneOn?: boolean;
  /** What the coach is saying of how useful a Smart Visit was, until that is saved or skipped. */
  rating?: readonly TVisitFeedback[];
};
/** One entry for each category's id, beside what is known of the visit as a whole. */
export type TVisitProgress = TNotedTimes<'startedAt' | 'finishedAt'> &
  TVisitNotes & {
    [categoryId: number]: TCategoryProgress;
    completedAt?: string;
    nextStandardToAnswerKey?: string;
    isVisitCompletable?: boolean;
  };

type TByKey<Value> = Record<string, Value>;

export type TAuditVisit = {
  info: TVisitInfo;
  categories: TByKey<TAuditCategory>;
  /** The ids of each sub-category's standards, in the back end's order. */
  standards: TByKey<number[]>;
  pickLists: TByKey<TPicklist[]>;
  subPicklists: TByKey<TSubPicklist[]>;
  progress: TVisitProgress;
  standardsPhotos?: TByKey<TAuditPhoto[]>;
  picklistsPhotos?: TByKey<TAuditPhoto[]>;
  subpicklistsPhotos?: TByKey<TAuditPhoto[]>;
  standardComment?: TByKey<TAuditComment>;
};

/** What the back end hasn't confirmed yet. */
export type TPendingVisit = {
  pendingPicklistIds?: TByKey<number[]>;
  pendingSubPicklistIds?: TByKey<number[]>;
  pendingComments?: TByKey<TAuditComment>;
  pendingStandardsPhotos?: TByKey<string[]>;
  pendingPicklistsPhotos?: TByKey<string[]>;
  pendingSubpicklistsPhotos?: TByKey<string[]>;
  pendingStandardsPhotosToRemove?: TByKey<string[]>;
  pendingPicklistsPhotosToRemove?: TByKey<string[]>;
  pendingSubpicklistsPhotosToRemove?: TByKey<string[]>;
  pendingStandardsPhotoLabel?: TByKey<string[]>;
  pendingPicklistsPhotoLabel?: TByKey<string[]>;
  pendingSubpicklistsPhotoLabel?: TByKey<string[]>;
  /** The requests that run, and those that have failed. */
  pendingActions?: { IN_PROGRESS?: string[]; FAILED?: string[] };
};

export type TAuditGuide = { hasShown?: boolean; localizedContent?: string };

export type TAuditState = {
  activeVisitId: number | null;
  /** 0 while none is open. */
  activeCategoryId: number;
  visits: TByKey<TAuditVisit>;
  visitsStandards: EntityState<TStandard, number>;
  pendingVisits: TByKey<TPendingVisit>;
  /** In whose name each visit's pending work is sent: the id of the session's user, as text. */
  pendingOwners: TByKey<string>;
  /**
   * Of items whose comment waits, what the back end may have from here: first what it had when the coach began
   * to change that, then all that was perhaps sent since.
   */
  heldComments?: TByKey<TAuditComment[]>;
  /**
   * Of standards whose answers wait, how often each choice was made since: first what the back end had, by the
   * ids of its answers.
   */
  madeChoices?: TByKey<Record<string, number>>;
  /**
   * Of standards whose waiting answers were replaced in the last run, though the device couldn't store the new
   * ones, what the back end may have from before. If it has something else, that is newer.
   */
  replacedChoices?: TByKey<string[]>;
  auditGuides: TByKey<TAuditGuide>;
  categoryIcons: TByKey<TCategoryIcon>;
};
