/**
 * A visit's answers, photos and comments lie in flat maps. Their keys are made of prefixed ids, such
 * as "c:7_s:701" for standard 701 in category 7; stored state and requests are told by them.
 */
import { AUDIT_IMAGES_FOLDER } from '@/utils/folders';
import { createUuid } from '@/utils/random';
import { EAuditRoutes, PHOTOS_LOCAL_ID_PREFIX } from './constants';
import type { TItemIds, TLocalPhoto } from './types';

type TId = number | string;

export const prefixVisitId = (id: TId) => `v:${id}`;
export const prefixCategoryId = (id: TId) => `c:${id}`;
export const prefixStandardId = (id: TId) => `s:${id}`;
export const prefixPicklistId = (id: TId) => `p:${id}`;
export const prefixSubPicklistId = (id: TId) => `sp:${id}`;

/** The back end knows standards, answers and second choices alike by their ids. */
export const itemIdOf = ({ standardId, picklistId, subPicklistId }: TItemIds) =>
  subPicklistId ?? picklistId ?? standardId;

/** Of a standard's answers, photos and comment. */
export const generatePicklistReduxStateId = (categoryId: TId, standardId: TId) =>
  `${prefixCategoryId(categoryId)}_${prefixStandardId(standardId)}`;
export const generateStandardPhotoReduxStateId = generatePicklistReduxStateId;
export const generateStandardCommentReduxStateId = generatePicklistReduxStateId;

export const generatePicklistReduxStateIdWithVisitId = (
  visitId: TId,
  categoryId: TId,
  standardId: TId,
) => `${prefixVisitId(visitId)}_${generatePicklistReduxStateId(categoryId, standardId)}`;
export const generatePickListsForAllCommentsReduxStateId = generatePicklistReduxStateIdWithVisitId;

/** Of an answer's own answers and of its photos. */
export const generateSubPicklistReduxStateId = (standardId: TId, picklistId: TId) =>
  `${prefixStandardId(standardId)}_${prefixPicklistId(picklistId)}`;
export const generatePicklistPhotoReduxStateId = generateSubPicklistReduxStateId;
export const generatePicklistCommentReduxStateId = (categoryId: TId, picklistId: TId) =>
  `${prefixCategoryId(categoryId)}_${prefixPicklistId(picklistId)}`;

export const generateSubPicklistPhotoReduxStateId = (picklistId: TId, subPicklistId: TId) =>
  `${prefixPicklistId(picklistId)}_${prefixSubPicklistId(subPicklistId)}`;
export const generateSubPicklistCommentReduxStateId = (categoryId: TId, subPicklistId: TId) =>
  `${prefixCategoryId(categoryId)}_${prefixSubPicklistId(subPicklistId)}`;

type TCommentedItem = {
  categoryId: TId;
  standardId: TId;
  picklistId?: TId;
  subPicklistId?: TId;
};
/** Of an item's comment: the last id given is its own. */
export function generateCommentReduxStateId({
  categoryId,
  standardId,
  picklistId,
  subPicklistId,
}: TCommentedItem) {
  if (subPicklistId) return generateSubPicklistCommentReduxStateId(categoryId, subPicklistId);
  if (picklistId) return generatePicklistCommentReduxStateId(categoryId, picklistId);
  return generateStandardCommentReduxStateId(categoryId, standardId);
}

const idNames: Readonly<Record<string, keyof TItemIds | undefined>> = {
  c: 'categoryId',
  s: 'standardId',
  p: 'picklistId',
  sp: 'subPicklistId',
};
/** Whose photos lie under a key: its ids by name. The last one is the item's own. */
export function readPhotoKey(key: string): Partial<TItemIds> & { itemId: number } {
  const ids: Partial<TItemIds> = {};
  let itemId = 0;
  for (const part of key.split('_')) {
    const [prefix = '', id] = part.split(':');
    const name = idNames[prefix];
    itemId = Number(id);
    if (name) ids[name] = itemId;
  }
  return { ...ids, itemId };
}

/** A standard's place in the visit: three positions, from 0. */
export const generateNextStandardKey = (
  categoryIndex: number,
  subCategoryIndex: number,
  standardIndex: number,
) => [categoryIndex, subCategoryIndex, standardIndex].join('_');

export function extractIdsFromNextKey(key = '') {
  const [categoryIndex, subcategoryIndex, standardIndex] = key.split('_');
  return { categoryIndex, subcategoryIndex, standardIndex };
}

export const generateAuditCategoryTabRoute = (categoryIndex: TId) =>
  `${EAuditRoutes.Category}_${categoryIndex}`;
export const generateAuditSubCategoryTabRoute = (categoryIndex: TId, subCategoryIndex: TId) =>
  `${EAuditRoutes.SubCategory}_${categoryIndex}_${subCategoryIndex}`;

// Photos

/** A visit's folder of photos; without a name the folder of all of them. */
export const getAuditImageFolderPath = (name?: string) =>
  name ? `${AUDIT_IMAGES_FOLDER}/${name}` : AUDIT_IMAGES_FOLDER;

/** The back end tells photos by the names of their files, so no two have the same. */
export function generatePhotoInfo(
  localUrl: string,
  { fileName }: { fileName: string },
  visitId: number,
  standardId: number,
): TLocalPhoto {
  const id = createUuid();
  const [, extension = ''] = /(\.\w+)$/.exec(fileName) ?? [];
  return {
    fileName: `${id}${extension}`,
    localUrl,
    photoLabel: '',
    localId: `${PHOTOS_LOCAL_ID_PREFIX}_${id}`,
    visitId,
    standardId,
  };
}

export const getIsPhotoHasBeenUploaded = (photoId: TId) =>
  !String(photoId).includes(PHOTOS_LOCAL_ID_PREFIX);

/** A photo to be removed is told by its id on the back end or, as long as that isn't known, by its file. */
export const isPhotoId = (id: string) => /^\d+$/.test(id);
