import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { selectIsSent } from '@/network/once/selectors';
import { emptyArray } from '@/state/slices';
import { groupBy } from '@/utils/lists';
import { isSame } from '@/utils/records';
import { getFullName } from '@/utils/texts';
import { EScoreMatrix, EVisitTypePermission } from '../Visits/constants';
import { EScoring } from '../Visits/standards';
import type { TAllVisitsState, TVisitRatings, TVisitsHomeState, TVisitType } from '../Visits/types';
import {
  getIsStandardPhotoRequired,
  getIsStandardSubPicklistRequired,
  getIsSubPicklistPhotoRequired,
  getStandardRequiredCommentType,
  getSubPicklistRequiredCommentType,
  hasComment,
  isNotApplicableSelected,
} from './answers';
import { EPendingStatus, VISIT_ENDS } from './constants';
import {
  extractIdsFromNextKey,
  generateCommentReduxStateId,
  generatePicklistReduxStateId,
  generateSubPicklistReduxStateId,
} from './keys';
import {
  getPendingActionsByStatus,
  getPhotoStateRefKey,
  getTotalPendingVisits,
  hasPendingWork,
} from './pending';
import { getVisitPercentage } from './progress';
import type {
  TAuditCategory,
  TAuditComment,
  TAuditPhoto,
  TAuditState,
  TAuditSubCategory,
  TAuditVisit,
  TCategoryProgress,
  TItemIds,
  TPicklist,
  TStandard,
  TSubPicklist,
  TVisitInfo,
} from './types';

/**
 * A visit has hundreds of standards and thousands of answers, and each row asks anew after every change.
 * So what one standard or answer asks for is looked up under its keys, never searched in the visit, and
 * stays the same object until something of its own changes.
 */

type TState = { audit: TAuditState };

export const selectAudit = (state: TState) => state.audit;

// Any visit

export const selectVisitById = (state: TState, visitId: number) => state.audit.visits[visitId];
export const selectAuditInformationByVisitId = (state: TState, visitId: number) =>
  selectVisitById(state, visitId)?.info;
/** Whether the device has what the visit asks: a Smart Visit is known before it has its questions. */
export const selectHasStandards = (state: TState, visitId: number) =>
  Object.keys(selectVisitById(state, visitId)?.categories ?? {}).length > 0;
export const selectStoreInformationByVisitId = (state: TState, visitId: number) =>
  selectAuditInformationByVisitId(state, visitId)?.store;

const infoOf = weakMapMemoize(
  (ratings: TVisitRatings, type?: TVisitType): TVisitInfo => ({
    id: ratings.id,
    visitTypeName: type?.name,
    visitTypeId: type?.id,
    visitLevel: type?.visitLevel,
    store: { corvelNumber: ratings.storeCorvelNumber },
    location: ratings.location,
  }),
);
/** Also of a finished visit whose ratings are looked at. */
export function selectVisitInfoById(
  state: TState & { allVisits: TAllVisitsState; visitsHome: TVisitsHomeState },
  visitId: number,
): TVisitInfo | undefined {
  const info = selectAuditInformationByVisitId(state, visitId);
  const ratings = state.allVisits.currentVisitRatings;
  if (info || ratings?.id !== visitId) return info;
  const types = state.visitsHome.visitTypes[EVisitTypePermission.ALL];
  return infoOf(
    ratings,
    types?.find(({ name }) => name === ratings.visitType),
  );
}

export const selectVisitProgress = (state: TState, visitId: number) =>
  selectVisitById(state, visitId)?.progress;
/** How much of the visit is done, in whole percent; 0 for one that the device doesn't have. */
export function selectVisitPercentage(state: TState, visitId: number) {
  const visit = selectVisitById(state, visitId);
  return visit ? getVisitPercentage(visit) : 0;
}
export const selectIsVisitStarted = (state: TState, visitId: number) =>
  Boolean(selectVisitProgress(state, visitId)?.startedAt);
export const selectIsVisitCompletable = (state: TState, visitId: number) =>
  selectVisitProgress(state, visitId)?.isVisitCompletable ?? false;
/** Whether its coach has sent what ends the visit, and has had no answer yet. */
export const selectIsVisitEnding = (state: Parameters<typeof selectIsSent>[0], visitId: number) =>
  Object.values(VISIT_ENDS).some(({ kind }) => selectIsSent(state, kind, visitId));
export const selectVisitTimestamps = createSelector(
  [
    (state: TState, visitId: number) => selectVisitProgress(state, visitId)?.startedAt,
    (state: TState, visitId: number) => selectVisitProgress(state, visitId)?.finishedAt,
    (state: TState, visitId: number) => selectVisitProgress(state, visitId)?.completedAt,
  ],
  (startedAt, finishedAt, completedAt) => ({ startedAt, finishedAt, completedAt }),
);

const unfinishedOf = weakMapMemoize(
  (visit: TAuditVisit, standards: TAuditState['visitsStandards']['entities']): number[] => {
    const done = new Set(
      Object.values(visit.categories).flatMap(
        ({ id }) => visit.progress[id]?.doneStandardsIds ?? [],
      ),
    );
    return Object.values(visit.standards)
      .flat()
      .filter((id) => {
        const categoryId = standards[id]?.categoryId;
        const isOpen = categoryId !== undefined && !done.has(id);
        return (
          isOpen && !isNotApplicableSelected(picklistsOf(visit, { categoryId, standardId: id }))
        );
      });
  },
);
/** The standards that aren't answered, or whose answers still lack something. */
export function selectUnfinishedStandards(state: TState, visitId: number): number[] {
  const visit = selectVisitById(state, visitId);
  return visit ? unfinishedOf(visit, state.audit.visitsStandards.entities) : emptyArray;
}

// What waits to be sent

export const selectPendingVisitById = (state: TState, visitId: number) =>
  state.audit.pendingVisits[visitId];
/** In whose name it is sent: the id of a session's user, as text. */
export const selectPendingOwner = (state: TState, visitId: number): string | undefined =>
  state.audit.pendingOwners[visitId];
export const selectTotalPendingVisits = (state: TState, visitId: number) =>
  getTotalPendingVisits(selectPendingVisitById(state, visitId));

/** Of whose visits something hasn't been sent yet from this device, and of how many. */
export const selectUnsentVisits = createSelector(
  [(state: TState) => state.audit.pendingOwners, (state: TState) => state.audit.visits],
  (owners, visits) =>
    [...groupBy(Object.entries(owners), ([, userId]) => userId)].map(([userId, own]) => {
      const visitor = own.map(([visitId]) => visits[visitId]?.info.visitor).find(Boolean);
      return { userId, userName: getFullName(visitor), visits: own.length };
    }),
  { memoizeOptions: { resultEqualityCheck: isSame } },
);
export function selectVisitSynchronizationPrimaryStatus(
  state: TState,
  visitId: number,
): EPendingStatus {
  const { InProgress, Failed, Waiting, Finished } = EPendingStatus;
  const pending = selectPendingVisitById(state, visitId);
  const status = ([InProgress, Failed] as const).find(
    (item) => getPendingActionsByStatus(pending, item).length > 0,
  );
  return status ?? (hasPendingWork(pending) ? Waiting : Finished);
}

// The open visit

export const selectActiveVisitId = (state: TState) => state.audit.activeVisitId;
export const selectActiveVisit = (state: TState) =>
  state.audit.activeVisitId === null
    ? undefined
    : selectVisitById(state, state.audit.activeVisitId);
export const selectActiveVisitInfo = (state: TState) => selectActiveVisit(state)?.info;
export const selectIsQAActiveVisit = (state: TState) =>
  selectActiveVisitInfo(state)?.scoreMatrix === EScoreMatrix.QA;
export const selectActiveVisitFocusAreas = (state: TState) =>
  selectActiveVisitInfo(state)?.focusAreas;
export const selectActiveVisitGuide = (state: TState) =>
  state.audit.auditGuides[selectActiveVisitInfo(state)?.visitTypeName ?? ''];
export const selectNextStandardToAnswerKey = (state: TState) =>
  selectActiveVisit(state)?.progress.nextStandardToAnswerKey;

export const selectCategoriesByVisit = (state: TState) => selectActiveVisit(state)?.categories;
export const selectCategoriesWithIconByVisit = createSelector(
  [selectCategoriesByVisit, (state: TState) => state.audit.categoryIcons],
  (categories = {}, icons) =>
    Object.values(categories)
      .sort((one, other) => one.order - other.order)
      .map((category) => ({ ...category, iconUrl: icons[category.name ?? '']?.iconUrl ?? '' })),
);
export const selectCategoryById = (state: TState, categoryId: number) =>
  selectCategoriesByVisit(state)?.[categoryId];
export const selectActiveCategoryId = (state: TState) => state.audit.activeCategoryId;
/** The category that a visit's screen shows or, while it opens, will show. */
export function selectShownCategory(state: TState, visitId: number): TAuditCategory | undefined {
  const { categories = {}, progress } = selectVisitById(state, visitId) ?? {};
  const { categoryIndex } = extractIdsFromNextKey(progress?.nextStandardToAnswerKey);
  return (
    categories[selectActiveCategoryId(state)] ??
    Object.values(categories).find(({ order }) => order === Number(categoryIndex || 0))
  );
}
export const selectSubCategoriesByCategory = (
  state: TState,
  categoryId: number,
): TAuditSubCategory[] => selectCategoryById(state, categoryId)?.subCategories ?? emptyArray;
export const selectCategoryProgress = (
  state: TState,
  categoryId: number,
): TCategoryProgress | undefined => selectActiveVisit(state)?.progress[categoryId];
export const selectStandardsIds = (state: TState, subCategoryId: number): number[] =>
  selectActiveVisit(state)?.standards[subCategoryId] ?? emptyArray;

// All of the open visit: for the search and the summary, not for rows

const flatten = <Item>(lists: Readonly<Record<string, Item[]>> = {}) => Object.values(lists).flat();

export const selectAllActiveVisitPicklists = createSelector(
  [(state: TState) => selectActiveVisit(state)?.pickLists],
  (lists) => flatten(lists),
);
export const selectAllActiveVisitSubpicklists = createSelector(
  [(state: TState) => selectActiveVisit(state)?.subPicklists],
  (lists) => flatten(lists),
);
export const selectAllActiveVisitStandards = createSelector(
  [
    (state: TState) => selectActiveVisit(state)?.standards,
    (state: TState) => state.audit.visitsStandards.entities,
  ],
  (ids, standards) => flatten(ids).flatMap((id) => standards[id] ?? []),
);

// One standard

type TStandardIds = Required<Pick<TItemIds, 'visitId' | 'categoryId' | 'standardId'>>;
type TPicklistIds = TStandardIds & { picklistId: number };
/** A standard, or with their ids an answer or a second choice of it. */
type TItem = TStandardIds & Pick<TItemIds, 'picklistId' | 'subPicklistId'>;
type TPlace = Omit<TItem, 'visitId'>;

const picklistsOf = (
  visit: TAuditVisit | undefined,
  { categoryId, standardId }: TPlace,
): TPicklist[] =>
  visit?.pickLists[generatePicklistReduxStateId(categoryId, standardId)] ?? emptyArray;
const subPicklistsOf = (
  visit: TAuditVisit | undefined,
  { standardId, picklistId = 0 }: TPlace,
): TSubPicklist[] =>
  visit?.subPicklists[generateSubPicklistReduxStateId(standardId, picklistId)] ?? emptyArray;

/** Works something out once for each state of a visit: most actions leave it as it is. */
function createItemSelector<Result>(
  workOut: (visit: TAuditVisit | undefined, place: TPlace) => Result,
) {
  const remembered = weakMapMemoize(
    (
      visit: TAuditVisit | undefined,
      categoryId: number,
      standardId: number,
      picklistId?: number,
      subPicklistId?: number,
    ) => workOut(visit, { categoryId, standardId, picklistId, subPicklistId }),
  );
  return (state: TState, item: TItem): Result =>
    remembered(
      selectVisitById(state, item.visitId),
      item.categoryId,
      item.standardId,
      item.picklistId,
      item.subPicklistId,
    );
}

export const selectStandardById = (state: TState, standardId: number): TStandard | undefined =>
  state.audit.visitsStandards.entities[standardId];

export const selectStandardPickLists = (state: TState, ids: TStandardIds) =>
  picklistsOf(selectVisitById(state, ids.visitId), ids);
export const selectPickListSubPicklists = (state: TState, ids: TPicklistIds) =>
  subPicklistsOf(selectVisitById(state, ids.visitId), ids);

const chosenOf = weakMapMemoize(<Item extends { selected: boolean }>(items: readonly Item[]) =>
  items.filter(({ selected }) => selected),
);
export const selectStandardSelectedPicklists = (state: TState, ids: TStandardIds) =>
  chosenOf(selectStandardPickLists(state, ids));
export const selectPicklistSelectedSubPicklists = (state: TState, ids: TPicklistIds) =>
  chosenOf(selectPickListSubPicklists(state, ids));

export const selectHasSelectedPicklistWithScoring = (
  state: TState,
  ids: TStandardIds,
  scoring: EScoring,
) =>
  selectStandardPickLists(state, ids).some(
    (picklist) => picklist.selected && picklist.scoring === scoring,
  );
export const selectIsStandardNotApplicable = (state: TState, ids: TStandardIds) =>
  selectStandardPickLists(state, ids).find(({ scoring }) => scoring === EScoring.NA)?.selected ??
  false;

// Photos

function photosOf(visit: TAuditVisit | undefined, place: TPlace): TAuditPhoto[] {
  const keys = getPhotoStateRefKey(place);
  return (keys && visit?.[keys.stateKey]?.[keys.photoKey]) ?? emptyArray;
}
/** The photos of the item itself. */
export const selectPhotos = (state: TState, item: TItem) =>
  photosOf(selectVisitById(state, item.visitId), item);

const join = weakMapMemoize((...lists: TAuditPhoto[][]) => lists.flat());

const photosOfPicklists = (visit: TAuditVisit | undefined, place: TPlace) =>
  picklistsOf(visit, place).map(({ id }) => photosOf(visit, { ...place, picklistId: id }));
const photosOfSubPicklists = (visit: TAuditVisit | undefined, place: TPlace) =>
  subPicklistsOf(visit, place).map(({ id }) => photosOf(visit, { ...place, subPicklistId: id }));

/** Those of a standard's answers. */
export const selectPicklistsPhotos = createItemSelector((visit, place) =>
  join(...photosOfPicklists(visit, place)),
);
/** Those of an answer's second choices. */
export const selectSubPicklistsPhotos = createItemSelector((visit, place) =>
  join(...photosOfSubPicklists(visit, place)),
);
/** Those of a standard's answers, and then of their second choices. */
export const selectAllPicklistsPhotosForStandard = createItemSelector((visit, place) => {
  // In a long visit that has just begun, this saves the most of the looking.
  if (!visit?.picklistsPhotos && !visit?.subpicklistsPhotos) return emptyArray;
  return join(
    ...photosOfPicklists(visit, place),
    ...picklistsOf(visit, place).flatMap(({ id }) =>
      photosOfSubPicklists(visit, { ...place, picklistId: id }),
    ),
  );
});

// Comments

const noComment: TAuditComment = {};
const commentOf = (visit: TAuditVisit | undefined, place: TPlace): TAuditComment =>
  visit?.standardComment?.[generateCommentReduxStateId(place)] ?? noComment;
/** The comment of the item itself; without fields when there is none. */
export const selectComment = (state: TState, item: TItem) =>
  commentOf(selectVisitById(state, item.visitId), item);

/** The name of an answer whose comment says nothing about the restaurant. */
const NOT_APPLICABLE = 'N/A';

const idsWithComment = weakMapMemoize(
  (items: readonly { id: number }[], ...comments: TAuditComment[]) =>
    items.flatMap(({ id }, index) => (hasComment(comments[index]) ? [id] : [])),
);
/** The standard's answers that have a comment. */
export const selectPickListsIdsWithComment = createItemSelector((visit, place) => {
  const picklists = picklistsOf(visit, place);
  const comments = picklists.map(({ id, name }) =>
    name === NOT_APPLICABLE ? noComment : commentOf(visit, { ...place, picklistId: id }),
  );
  return idsWithComment(picklists, ...comments);
});
/** The answer's second choices that have a comment. */
export const selectSubPicklistsIdsWithComment = createItemSelector((visit, place) => {
  const subPicklists = subPicklistsOf(visit, place);
  const comments = subPicklists.map(({ id }) => commentOf(visit, { ...place, subPicklistId: id }));
  return idsWithComment(subPicklists, ...comments);
});

// What is still missing

/** What is missing of a standard's chosen answers, of one of them, or of a second choice. */
function missingOf(visit: TAuditVisit | undefined, place: TPlace) {
  const { categoryId, standardId, picklistId, subPicklistId } = place;
  const { picklistsPhotos, subpicklistsPhotos, standardComment } = visit ?? {};
  const all = picklistsOf(visit, place);
  const picklists = picklistId ? all.filter(({ id }) => id === picklistId) : all;
  const subPicklists = picklists.flatMap(({ id }) =>
    subPicklistsOf(visit, { ...place, picklistId: id }),
  );
  if (subPicklistId) {
    const [item] = subPicklists.filter(({ id }) => id === subPicklistId);
    return {
      isPhotoMissing:
        item !== undefined &&
        getIsSubPicklistPhotoRequired(item.picklistId, item, subpicklistsPhotos),
      commentType: item && getSubPicklistRequiredCommentType(categoryId, item, standardComment),
      isSubPicklistMissing: false,
    };
  }
  return {
    isPhotoMissing: getIsStandardPhotoRequired(
      standardId,
      picklists,
      picklistsPhotos,
      subPicklists,
      subpicklistsPhotos,
    ),
    commentType: getStandardRequiredCommentType(
      categoryId,
      picklists,
      subPicklists,
      standardComment,
    ),
    isSubPicklistMissing: getIsStandardSubPicklistRequired(picklists, subPicklists),
  };
}
const selectMissing = createItemSelector(missingOf);

export const selectIsPhotoRequired = (state: TState, item: TItem) =>
  selectMissing(state, item).isPhotoMissing;
/** The kind of the first comment that is missing. */
export const selectRequiredCommentType = (state: TState, item: TItem) =>
  selectMissing(state, item).commentType;
/** Whether an answer has second choices, and none is made. */
export const selectIsSubPicklistRequired = (state: TState, item: TItem) =>
  selectMissing(state, item).isSubPicklistMissing;
/** The name of the answer that lacks what is asked for first. */
export const selectUnfinishedAnswerName = createItemSelector((visit, place) => {
  const { commentType, isPhotoMissing } = missingOf(visit, place);
  return chosenOf(picklistsOf(visit, place)).find(({ id }) => {
    const own = missingOf(visit, { ...place, picklistId: id });
    if (commentType) return own.commentType === commentType;
    return isPhotoMissing ? own.isPhotoMissing : own.isSubPicklistMissing;
  })?.name;
});
