import type { EntityState } from '@reduxjs/toolkit';
import type {
  EBizLevel,
  EDataType,
  EPhotoCommentType,
  EScoreMatrix,
  EScoring,
  ESummaryCategory,
  EVisitLevel,
} from '../Visits/constants';
import type { EClosureType } from './constants';

// What the back end sends

export type TServerPhoto = {
  id: number;
  fileName: string;
  photoLabel?: string;
  presignedUrl?: string;
};

/** One node of a visit's tree; its children are always in `standards`. */
export type TServerNode = {
  id: number;
  dataType?: EDataType;
  itemCode?: string;
  name?: string;
  description?: string;
  auditorNote?: string;
  wikiLink?: string;
  photoCommentRange?: string;
  photoCommentType?: string;
  safetyCode?: string;
  standards?: TServerNode[];
  photos?: TServerPhoto[];
  comment?: TAuditComment | string;
  maxPhotoCount?: number;
  picklistPhotoRequired?: boolean;
  /** An answer that is chosen. */
  picklistAndSelected?: boolean;
  // Standards
  summaryCat?: ESummaryCategory;
  closureDecision?: boolean;
  closureType?: EClosureType;
  bizLevel?: EBizLevel;
  singlePicklistDriven?: boolean;
  scoringGroupId?: number;
  scoringParentGroupId?: number;
  dataOnly?: boolean;
  points?: number;
  numberOfDeviatedRepetitions?: number;
  deviatedInPreviousVisit?: boolean;
  // Answers
  scoring?: EScoring;
  keyName?: string;
  bizType?: string;
  scoringValue?: number;
};

/** "LESS", "MORE", "LESS_OR_EQUAL", "MORE_OR_EQUAL" or "EQUAL"; a matrix with another one rates nothing. */
type TOperator = string;

/** From how many deviations of each level on a category gets a rating. */
export type TOXAScoreMatrixRow = {
  category: string;
  rating: string;
  level1Count?: number;
  level1Operator?: TOperator;
  level2Count?: number;
  level2Operator?: TOperator;
  level3Count?: number;
  level3Operator?: TOperator;
};
export type TQAScoreMatrixRow = {
  rating: string;
  score0Count?: number;
  score1Count?: number;
  score3Count?: number;
  averageScore?: number;
  score0Operator?: TOperator;
  score1Operator?: TOperator;
  score3Operator?: TOperator;
  averageScoreOperator?: TOperator;
};

export type TFocusArea = {
  id?: number;
  code: string;
  name: string;
  status?: string;
  statusLabel?: string;
};
export type TVisitFeedback = { rating?: number; comment?: string; category?: string };

export type TVisitInfo = {
  id: number;
  visitTypeId?: number;
  visitTypeName?: string;
  visitLevel?: EVisitLevel;
  createdAt?: string;
  startedAt?: string;
  finishedAt?: string;
  completedAt?: string;
  testVisit?: boolean;
  /** The manager on duty, as the search for the restaurant's people gave the record. */
  mod?: { id: number | string; firstName?: string; lastName?: string };
  modMissedReason?: string;
  type?: string;
  daypart?: string;
  scoreMatrix?: EScoreMatrix;
  oxaScoreMatrix?: TOXAScoreMatrixRow[];
  qaScoreMatrix?: TQAScoreMatrixRow[];
  recognitionMetrics?: {
    name?: string;
    value?: number;
    description?: string;
    priorityScore?: number;
  }[];
  feedbacks?: TVisitFeedback[];
  focusAreas?: TFocusArea[];
  wikiLink?: string;
  store?: {
    id?: number;
    corvelNumber?: string;
    storeName?: string;
    corvelConcept?: string;
    aisOrganizationId?: number | string;
    areaId?: number | string;
    internalStoreNumber?: string;
    marketId?: number | string;
  };
  location?: { countryIsoCode?: string; aisOrganizationId?: number | string };
  visitor?: { firstName?: string; lastName?: string };
};
export type TServerVisit = TVisitInfo & { standards?: TServerNode[] };

// What the device keeps

/** What is typed with an item, by the kind of its comment. */
export type TAuditComment = {
  text?: string;
  note?: string;
  /** In milliseconds. */
  beltTime?: number;
  temperatureByCelsius?: number;
  humidity?: number;
  number?: number;
  percentage?: number;
  date?: string;
};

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
    summaryCategory?: ESummaryCategory;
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
  presignedUrl?: string;
};

export type TCategoryProgress = { totalApplicable: number; doneStandardsIds: number[] };
/** One entry for each category's id, beside what is known of the visit as a whole. */
export type TVisitProgress = {
  [categoryId: number]: TCategoryProgress;
  startedAt?: string;
  finishedAt?: string;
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
export type TCategoryIcon = { name: string; iconUrl?: string };

export type TAuditState = {
  activeVisitId: number | null;
  /** 0 while none is open. */
  activeCategoryId: number;
  visits: TByKey<TAuditVisit>;
  visitsStandards: EntityState<TStandard, number>;
  pendingVisits: TByKey<TPendingVisit>;
  /** In whose name each visit's pending work is sent: the id of the session's user, as text. */
  pendingOwners: TByKey<string>;
  auditGuides: TByKey<TAuditGuide>;
  categoryIcons: TByKey<TCategoryIcon>;
};

export type TCommentKind = EPhotoCommentType;
