/*
 * The checks build up in layers. The lowest take one answer with its own photos, comment or second
 * choices; the `get…` functions find these in the visit's records by generated key, and widen from
 * second choice to answer to standard. Photo and choice checks tell whether something is missing,
 * comment checks tell which kind is missing first. For photos and comments a second choice is
 * judged by its own `selected` flag, whatever that of its answer, so deselecting an answer has to
 * deselect its second choices too.
 */
import { EPhotoCommentType, EScoring } from '../Visits/standards';
import { EPicklistSpecialName } from './constants';
import {
  generatePicklistCommentReduxStateId,
  generatePicklistPhotoReduxStateId,
  generateSubPicklistCommentReduxStateId,
  generateSubPicklistPhotoReduxStateId,
} from './keys';
import type { TAuditComment, TAuditPhoto, TAuditVisit, TPicklist, TSubPicklist } from './types';

/** Which answers may be chosen together, and what a chosen one still asks for. */

// What is chosen

export type TScorings = ReadonlyMap<number, EScoring | undefined>;

/** The scorings of the chosen answers by id, in list order. */
export const mapSelectedPickListToScoring = (picklists: readonly TPicklist[]): TScorings =>
  new Map(picklists.flatMap(({ id, selected, scoring }) => (selected ? [[id, scoring]] : [])));

/** The same, by the scorings given. */
export const processSelected = (picklists: readonly TPicklist[], scorings: TScorings): TScorings =>
  new Map(picklists.flatMap(({ id, selected }) => (selected ? [[id, scorings.get(id)]] : [])));

export const getSelectedSet = (items: readonly { id: number; selected: boolean }[]) =>
  new Set(items.flatMap(({ id, selected }) => (selected ? [id] : [])));

/** "All is well" and "not applicable" stand alone. */
const isGOrNAScoring = (scoring?: EScoring) => scoring === EScoring.G || scoring === EScoring.NA;

/**
 * An answer without a scoring never joins others, but doesn't keep others out once chosen. With R
 * and Y chosen, W may join; with G chosen, R may not. G is refused even when nothing is chosen, so
 * a refusal means "not beside others", not "not at all".
 */
const joiningScorings: readonly (EScoring | undefined)[] = [EScoring.R, EScoring.Y, EScoring.W];
/** Whether an answer may join those that are chosen. */
export const getIsMultipleAllowed = (scoring: EScoring | undefined, chosen: TScorings) =>
  joiningScorings.includes(scoring) && ![...chosen.values()].some(isGOrNAScoring);

export const isNotApplicableSelected = (picklists: readonly TPicklist[]) =>
  picklists.some(({ selected, scoring }) => selected && scoring === EScoring.NA);

// What is missing

type TAnswer = Pick<TSubPicklist, 'selected' | 'picklistPhotoRequired' | 'photoCommentType'> & {
  /**
   * Without it an answer is treated like any other, and its text counts as a comment.
   */
  keyName?: string;
};
type TPhotos = TAuditVisit['picklistsPhotos'];
type TComments = TAuditVisit['standardComment'];

const commentTypes: readonly string[] = Object.values(EPhotoCommentType);
/**
 * An answer whose type is missing or unknown asks for no comment at all.
 */
export const isPicklistHasValidCommentType = (type?: string): type is EPhotoCommentType =>
  type !== undefined && commentTypes.includes(type);

/** A comment with a field counts, even if nothing is typed there. */
export const hasComment = (comment?: TAuditComment) => Object.keys(comment ?? {}).length > 0;

/**
 * An empty list counts as missing, so removing the last photo makes the answer ask again.
 */
export const isPicklistSelectedWithoutImages = (
  { selected, picklistPhotoRequired }: TAnswer,
  photos?: readonly TAuditPhoto[],
) => selected && picklistPhotoRequired && !photos?.length;

export function isPicklistSelectedWithoutComments(
  { selected, photoCommentType, keyName }: TAnswer,
  comment: TAuditComment = {},
) {
  if (!selected || !isPicklistHasValidCommentType(photoCommentType)) return false;
  // For `Other`, a comment of only `{ text: 'Door' }` leaves an empty rest and is still missing;
  // any further field satisfies it.
  const { text, ...values } = comment;
  // The text of such an answer only says what it is.
  return !hasComment(keyName === EPicklistSpecialName.Other ? values : comment);
}

/**
 * Expects the second choices of this one answer. An answer that has none asks for nothing here.
 */
export const isPicklistSelectedWithoutSubPicklists = (
  { selected }: TAnswer,
  subPicklists: readonly TSubPicklist[],
) => selected && subPicklists.length > 0 && !subPicklists.some((item) => item.selected);

/**
 * Without this filter, a second choice made for one answer would satisfy its neighbour as well.
 */
const ownOf = ({ id }: TPicklist, subPicklists: readonly TSubPicklist[]) =>
  subPicklists.filter(({ picklistId }) => picklistId === id);

// Below, `subPicklists` are those of all answers of the standard.

export const getIsSubPicklistPhotoRequired = (
  picklistId: number,
  subPicklist: TSubPicklist,
  photos: TPhotos,
) =>
  isPicklistSelectedWithoutImages(
    subPicklist,
    photos?.[generateSubPicklistPhotoReduxStateId(picklistId, subPicklist.id)],
  );

/**
 * The two photo records have the same type, so swapping them compiles, but the keys differ:
 * `photos` goes by standard and answer, `subPicklistPhotos` by answer and second choice.
 */
export const getIsPicklistPhotoRequired = (
  standardId: number,
  picklist: TPicklist,
  photos: TPhotos,
  subPicklists: readonly TSubPicklist[],
  subPicklistPhotos: TPhotos,
) =>
  isPicklistSelectedWithoutImages(
    picklist,
    photos?.[generatePicklistPhotoReduxStateId(standardId, picklist.id)],
  ) ||
  ownOf(picklist, subPicklists).some((item) =>
    getIsSubPicklistPhotoRequired(picklist.id, item, subPicklistPhotos),
  );

export const getIsStandardPhotoRequired = (
  standardId: number,
  picklists: readonly TPicklist[],
  photos: TPhotos,
  subPicklists: readonly TSubPicklist[],
  subPicklistPhotos: TPhotos,
) =>
  picklists.some((picklist) =>
    getIsPicklistPhotoRequired(standardId, picklist, photos, subPicklists, subPicklistPhotos),
  );

/** The kind of the comment that is missing, if one is. */
export const getSubPicklistRequiredCommentType = (
  categoryId: number,
  subPicklist: TSubPicklist,
  comments: TComments,
) =>
  isPicklistSelectedWithoutComments(
    subPicklist,
    comments?.[generateSubPicklistCommentReduxStateId(categoryId, subPicklist.id)],
  )
    ? subPicklist.photoCommentType
    : undefined;

/** The first result that there is. */
function findResult<Item, Result>(items: readonly Item[], find: (item: Item) => Result) {
  for (const item of items) {
    const result = find(item);
    // Only undefined means "nothing missing", so `find` must not return null or false for that.
    if (result !== undefined) return result;
  }
}

/**
 * Comments are keyed by category, not by standard as the photos of answers are. The answer's own
 * comment comes first: if answer 4 and its second choice 9 both lack one, the kind for 4 is
 * returned, and that for 9 only once 4 has its comment.
 */
export const getPicklistRequiredCommentType = (
  categoryId: number,
  picklist: TPicklist,
  subPicklists: readonly TSubPicklist[],
  comments: TComments,
) =>
  isPicklistSelectedWithoutComments(
    picklist,
    comments?.[generatePicklistCommentReduxStateId(categoryId, picklist.id)],
  )
    ? picklist.photoCommentType
    : findResult(ownOf(picklist, subPicklists), (item) =>
        getSubPicklistRequiredCommentType(categoryId, item, comments),
      );

export const getStandardRequiredCommentType = (
  categoryId: number,
  picklists: readonly TPicklist[],
  subPicklists: readonly TSubPicklist[],
  comments: TComments,
) =>
  findResult(picklists, (picklist) =>
    getPicklistRequiredCommentType(categoryId, picklist, subPicklists, comments),
  );

export const getIsPicklistSubPicklistRequired = (
  picklist: TPicklist,
  subPicklists: readonly TSubPicklist[],
) => isPicklistSelectedWithoutSubPicklists(picklist, ownOf(picklist, subPicklists));

/**
 * With answers 1 and 2 chosen and a second choice made only for 1, this stays true until 2 has one
 * too, provided 2 offers any.
 */
export const getIsStandardSubPicklistRequired = (
  picklists: readonly TPicklist[],
  subPicklists: readonly TSubPicklist[],
) => picklists.some((picklist) => getIsPicklistSubPicklistRequired(picklist, subPicklists));
