/*
 * Walks the nested nodes of a visit from category through sub-category, standard and answer down
 * to second choice, and files each level under keys built from ids. The walk shares one set of
 * maps, which its nested helpers fill as they go. Children are filed before their standard is
 * judged, since its colour, its selection and whether it is done all follow from them. Progress
 * per category is counted in the same pass, and the visit's own times are added at the end.
 * Searching by id works on the unflattened tree instead.
 */
import { mapSelectedPickListToScoring } from './answers';
import { EAuditPhotoStatus } from './constants';
import {
  generateNextStandardKey,
  generatePicklistCommentReduxStateId,
  generatePicklistPhotoReduxStateId,
  generatePicklistReduxStateId,
  generateSubPicklistCommentReduxStateId,
  generateSubPicklistPhotoReduxStateId,
  generateSubPicklistReduxStateId,
} from './keys';
import { checkIsStandardApplicable, isStandardFullyFinished } from './progress';
import { getStandardColor } from './tags';
import type {
  TAuditCategory,
  TAuditComment,
  TAuditPhoto,
  TAuditVisit,
  TCategoryProgress,
  TPicklist,
  TServerNode,
  TServerPhoto,
  TServerVisit,
  TStandard,
  TSubPicklist,
} from './types';

/** Turns a visit's tree, as the back end sends it, into the flat maps in which the device keeps it. */

type TByKey<Value> = Record<string, Value>;
/**
 * `standards` is replaced because a kept visit has only ids there, while these lists, one per
 * sub-category id, hold the full records.
 */
type TVisitMaps = Omit<TAuditVisit, 'info' | 'standards'> & { standards: TByKey<TStandard[]> };
/** A visit with its standards themselves, which are then kept apart from it. */
export type TVisitData = TVisitMaps & Pick<TAuditVisit, 'info'>;

/**
 * Fields are picked by name so that a node's children, photos and comment don't travel into the
 * flat records; those have maps of their own.
 */
const commonOf = ({
  id,
  itemCode,
  name,
  description,
  auditorNote,
  wikiLink,
  photoCommentRange,
  photoCommentType,
  safetyCode,
  dataType,
}: TServerNode) => ({
  id,
  itemCode,
  name,
  description,
  auditorNote,
  wikiLink,
  photoCommentRange,
  photoCommentType,
  safetyCode,
  dataType,
});

const searchFieldOf = ({ name }: TServerNode) => name?.toLowerCase() ?? '';

type TPlace = Pick<TStandard, 'categoryId' | 'subCategoryId'>;
type TStandardPlace = TPlace & { standardId: number };

/**
 * Shared by answers and second choices. A flag that is missing becomes false, so an answer without
 * `picklistAndSelected` counts as not chosen.
 */
const optionOf = (node: TServerNode, place: TStandardPlace) => ({
  ...commonOf(node),
  maxPhotoCount: node.maxPhotoCount,
  picklistPhotoRequired: Boolean(node.picklistPhotoRequired),
  selected: Boolean(node.picklistAndSelected),
  ...place,
});

const picklistOf = (node: TServerNode, place: TStandardPlace): TPicklist => ({
  ...optionOf(node, place),
  scoring: node.scoring,
  keyName: node.keyName,
  bizType: node.bizType,
  scoringValue: node.scoringValue,
  searchField: searchFieldOf(node),
});

const standardOf = (
  node: TServerNode,
  place: TPlace & Pick<TStandard, 'clientStandardKey'>,
  picklists: readonly TPicklist[],
): TStandard => {
  // A standard's node doesn't say whether it is answered; that comes from its picklists, which
  // must therefore be built first. One chosen answer is enough to make it selected.
  const chosen = mapSelectedPickListToScoring(picklists);
  return {
    ...commonOf(node),
    summaryCategory: node.summaryCat,
    closureDecision: node.closureDecision,
    closureType: node.closureType,
    bizLevel: node.bizLevel,
    singlePicklistDriven: Boolean(node.singlePicklistDriven),
    scoringGroupId: node.scoringGroupId,
    scoringParentGroupId: node.scoringParentGroupId,
    dataOnly: node.dataOnly,
    maxPhotoCount: node.maxPhotoCount,
    points: node.points,
    numberOfDeviatedRepetitions: node.numberOfDeviatedRepetitions,
    deviatedInPreviousVisit: node.deviatedInPreviousVisit,
    ...place,
    selected: chosen.size > 0,
    searchField: searchFieldOf(node),
    activeColor: getStandardColor(chosen),
  };
};

type TPhotoPlace = Pick<TAuditPhoto, 'visitId' | 'standardId' | 'picklistId' | 'subPicklistId'>;

/**
 * The local id is the back end's id as text, so photo 9 gets '9'. The ids in `place` tell the
 * level: a photo of the standard itself has neither `picklistId` nor `subPicklistId`.
 */
const photoOf = (photo: TServerPhoto, place: TPhotoPlace): TAuditPhoto => ({
  ...photo,
  photoLabel: photo.photoLabel ?? '',
  ...place,
  localId: String(photo.id),
  localUrl: '',
  status: EAuditPhotoStatus.Uploaded,
});

/**
 * Writes no entry for a missing or empty list, so a map without photos stays empty and can be left
 * out of the result.
 */
function filePhotos(
  photos: TByKey<TAuditPhoto[]>,
  key: string,
  node: TServerNode,
  place: TPhotoPlace,
) {
  if (node.photos?.length) photos[key] = node.photos.map((photo) => photoOf(photo, place));
}

export const toComment = (comment: TServerNode['comment'] = {}): TAuditComment =>
  typeof comment === 'string' ? { text: comment } : comment;

/**
 * An entry here means that the item is commented, so undefined, '' and {} are skipped. An object
 * such as { text: '' } has a field and is filed.
 */
function fileComment(
  comments: TByKey<TAuditComment>,
  key: string,
  { comment }: Pick<TServerNode, 'comment'>,
) {
  if (!comment || Object.keys(comment).length === 0) return;
  comments[key] = toComment(comment);
}

export function transformStandards(visitId: number, tree: TServerVisit['standards']): TVisitMaps {
  const visit: TVisitMaps = {
    categories: {},
    standards: {},
    pickLists: {},
    subPicklists: {},
    progress: {},
  };
  const standardsPhotos: TByKey<TAuditPhoto[]> = {};
  const picklistsPhotos: TByKey<TAuditPhoto[]> = {};
  const subpicklistsPhotos: TByKey<TAuditPhoto[]> = {};
  const standardComment: TByKey<TAuditComment> = {};

  /** Files an answer's own answers. */
  const addSubPicklists = (node: TServerNode, place: TStandardPlace): TSubPicklist[] => {
    const { categoryId, standardId } = place;
    const picklistId = node.id;
    const subPicklists = (node.standards ?? []).map((child) => {
      const ids = { visitId, standardId, picklistId, subPicklistId: child.id };
      const photoKey = generateSubPicklistPhotoReduxStateId(picklistId, child.id);
      filePhotos(subpicklistsPhotos, photoKey, child, ids);
      const commentKey = generateSubPicklistCommentReduxStateId(categoryId, child.id);
      fileComment(standardComment, commentKey, child);
      return { ...optionOf(child, place), picklistId };
    });
    // Unlike `pickLists`, which has an entry for each standard even when it is empty, this map has
    // one only where an answer has second choices.
    if (subPicklists.length > 0) {
      visit.subPicklists[generateSubPicklistReduxStateId(standardId, picklistId)] = subPicklists;
    }
    return subPicklists;
  };

  const addStandard = (node: TServerNode, place: TPlace, clientStandardKey: string) => {
    const { categoryId } = place;
    const standardId = node.id;
    // Gathers the second choices of all answers of this standard, because the check for being done
    // takes them as one list.
    const subPicklists: TSubPicklist[] = [];
    const picklists = (node.standards ?? []).map((child) => {
      const ids = { ...place, standardId };
      subPicklists.push(...addSubPicklists(child, ids));
      const photoKey = generatePicklistPhotoReduxStateId(standardId, child.id);
      filePhotos(picklistsPhotos, photoKey, child, { visitId, standardId, picklistId: child.id });
      const commentKey = generatePicklistCommentReduxStateId(categoryId, child.id);
      fileComment(standardComment, commentKey, child);
      return picklistOf(child, ids);
    });
    // One key, such as 'c:7_s:701', serves the standard's answers, its own photos and its own
    // comment, each in a separate map.
    const key = generatePicklistReduxStateId(categoryId, standardId);
    visit.pickLists[key] = picklists;
    filePhotos(standardsPhotos, key, node, { visitId, standardId });
    fileComment(standardComment, key, node);

    const standard = standardOf(node, { ...place, clientStandardKey }, picklists);
    // These maps cover the whole visit as far as it is walked. The standard's own entries must be
    // in them before the check below, or a photo or comment that is there would seem to be
    // missing.
    const evidence = { picklistsPhotos, subpicklistsPhotos, standardComment };
    return {
      standard,
      isApplicable: checkIsStandardApplicable(standard.selected, picklists),
      isDone: isStandardFullyFinished(standard, picklists, subPicklists, evidence),
    };
  };

  const addCategory = (node: TServerNode, order: number): TAuditCategory => {
    const progress: TCategoryProgress = { totalApplicable: 0, doneStandardsIds: [] };
    // Filed while still at zero; the loop below then counts in this same object.
    visit.progress[node.id] = progress;
    const subCategories = (node.standards ?? []).map((child, subCategoryIndex) => {
      const place = { categoryId: node.id, subCategoryId: child.id };
      visit.standards[child.id] = (child.standards ?? []).map((standardNode, index) => {
        const key = generateNextStandardKey(order, subCategoryIndex, index);
        const { standard, isApplicable, isDone } = addStandard(standardNode, place, key);
        if (isApplicable) progress.totalApplicable += 1;
        // A standard that doesn't apply is never listed as done, so the list can't outgrow the
        // total. With 701 done and 705 answered NA, the total is 1 and the list is [701].
        if (isApplicable && isDone) progress.doneStandardsIds.push(standard.id);
        return standard;
      });
      return commonOf(child);
    });
    return { ...commonOf(node), subCategories, order };
  };

  for (const [order, node] of (tree ?? []).entries()) {
    visit.categories[node.id] = addCategory(node, order);
  }
  const found = { standardsPhotos, picklistsPhotos, subpicklistsPhotos, standardComment };
  // Photo and comment maps are optional in a kept visit: one without entries is left out rather
  // than stored empty.
  const filled = Object.entries(found).filter(([, map]) => Object.keys(map).length > 0);
  return { ...visit, ...Object.fromEntries(filled) };
}

export function extractVisitData({ standards, ...info }: TServerVisit): TVisitData {
  const { progress, ...maps } = transformStandards(info.id, standards);
  const { startedAt, finishedAt, completedAt } = info;
  // The times sit beside the category entries; those have numeric ids as keys, so the names can't
  // clash.
  return { info, ...maps, progress: { ...progress, startedAt, finishedAt, completedAt } };
}

/** A standard, an answer or a second choice somewhere in a tree. */
export function findNode(nodes: readonly TServerNode[] = [], id: number): TServerNode | undefined {
  for (const node of nodes) {
    // Goes depth first: a node is tested before its children, and they before its next sibling. If
    // an id occurs twice, the first one met on that path is returned.
    const found = node.id === id ? node : findNode(node.standards, id);
    if (found) return found;
  }
  return undefined;
}
