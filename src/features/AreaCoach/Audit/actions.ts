import { createAction } from '@reduxjs/toolkit';
import { networkManager } from '@/network/networkManager';
import { makeApiActions, prepare } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import { noteClock } from '@/utils/notedTimes';
import type { EScoring } from '../Visits/standards';
import type { TVisit } from '../Visits/types';
import type {
  TAuditComment,
  TAuditPhoto,
  TCategoryIcon,
  TItemIds,
  TLocalPhoto,
  TServerPhoto,
  TServerVisit,
  TVisitFeedback,
  TVisitInformation,
} from './types';

const DOMAIN = EReducerBasename.Audit.toUpperCase();
const typeOf = (name: string) => `${name}@${DOMAIN}`;

/** What the sending of something needs to know beside its item. */
type TSendingMeta = {
  /** Under which the visit's pending record lists the request. */
  actionId?: string;
  /** It comes from the back end: nobody has entered it just now. */
  isHeld?: boolean;
};
export type TItemMeta = TItemIds & TSendingMeta;
/** An item as far as the key of its photos tells it. */
export type TPhotosMeta = Partial<TItemIds> & TSendingMeta & { visitId: number };
type TPhotoIds = { photoId?: number | string; localUrl?: string };
type TCallbacks = { onSuccess?: () => void; onFailure?: (error?: unknown) => void };

type TStandardIds = Required<
  Pick<TItemIds, 'visitId' | 'categoryId' | 'subCategoryId' | 'standardId'>
>;
type TPicklistIds = TStandardIds & { picklistId: number };

// What a user enters

/** Every entry says whose it is: it is sent in that name only. */
const ofUser = () => ({ userId: networkManager.session.userId });

const choice = <Payload>(type: string) =>
  createAction(type, (payload: Payload) => ({ payload, meta: ofUser() }));
const itemEntry = <Payload, Meta extends TItemMeta = TItemMeta>(type: string) =>
  createAction(type, (payload: Payload, meta: Meta) => ({
    payload,
    meta: { ...meta, ...ofUser() },
  }));

const sliceTypeOf = (name: string) => `${EReducerBasename.Audit}/${name}`;

/** All answers that are now chosen for a standard. */
export const setStandardAndPicklistSelectedState = choice<TStandardIds & { picklistIds: number[] }>(
  sliceTypeOf('setStandardAndPicklistSelectedState'),
);
/** All second choices that are now made for an answer. */
export const setPicklistAndSubPicklistSelectedState = choice<
  TPicklistIds & { subPicklistIds: number[] }
>(sliceTypeOf('setPicklistAndSubPicklistSelectedState'));

/** Changes the fields given of an item's comment; those given as undefined go. An empty record removes it all. */
export const setStandardOrPicklistComment = itemEntry<
  { comment: TAuditComment },
  TItemMeta & { categoryId: number }
>(sliceTypeOf('setStandardOrPicklistComment'));

/** New photos of an item enter the visit, and go out. */
export const setAuditPhotos = itemEntry<TLocalPhoto[]>(typeOf('SET_AUDIT_PHOTOS_REQUEST'));
export const setAuditPhotoLabel = itemEntry<{ photoLabel: string }, TItemMeta & TPhotoIds>(
  sliceTypeOf('setAuditPhotoLabel'),
);
export const removeAuditPhoto = itemEntry<{ id: number | string }>(sliceTypeOf('removeAuditPhoto'));

/** All that a coach can enter in a visit's form. */
export const visitEntries = [
  setStandardAndPicklistSelectedState,
  setPicklistAndSubPicklistSelectedState,
  setStandardOrPicklistComment,
  setAuditPhotos,
  setAuditPhotoLabel,
  removeAuditPhoto,
];

// The state of the visits on the device

export const setActiveVisitId = createAction<number>(sliceTypeOf('setActiveVisitId'));
export const clearActiveVisit = createAction(sliceTypeOf('clearActiveVisit'));
export const setActiveCategory = createAction<{ categoryId: number; visitId?: number }>(
  sliceTypeOf('setActiveCategory'),
);

export const setIsVisitCompletableStatus = createAction<{ visitId: number; status: boolean }>(
  sliceTypeOf('setIsVisitCompletableStatus'),
);
export const setVisitStartedAt = createAction(
  sliceTypeOf('setVisitStartedAt'),
  (payload: { visitId: number; startedAt: string }) => ({ payload, meta: noteClock() }),
);
export const setVisitFinishedAt = createAction(
  sliceTypeOf('setVisitFinishedAt'),
  (payload: { visitId: number; finishedAt: string }) => ({ payload, meta: noteClock() }),
);
export const saveVisitFeedback = createAction<{ visitId: number; feedbacks: TVisitFeedback[] }>(
  sliceTypeOf('saveVisitFeedback'),
);
/** What is said so far of how useful a visit was. Without it, that is decided. */
export const keepRating = createAction<{ visitId: number; rating?: readonly TVisitFeedback[] }>(
  sliceTypeOf('keepRating'),
);
/** Looks again whether a standard is done: its photos or comments have changed. */
export const updateVisitProgress = createAction<TStandardIds>(sliceTypeOf('updateVisitProgress'));

export const setAuditGuides = createAction<{ visitName: string; localizedContent?: string }[]>(
  sliceTypeOf('setAuditGuides'),
);
/** The guide for this type of visit has been read. */
export const setAuditGuidesShown = createAction<string>(sliceTypeOf('setAuditGuidesShown'));

/** Send what waits of one visit, or of all, and say when that has been tried. */
export const syncVisitsData = createAction(
  sliceTypeOf('syncVisitsData'),
  (payload?: number, meta: { onEnd?: () => void } = {}) => ({ payload, meta }),
);
/** Requests are about to be sent. */
export const updatePendingActionsInProgress = createAction<{
  visitId: number;
  actionIds: string[];
}>(sliceTypeOf('updatePendingActionsInProgress'));

// The visit

export const activeVisitFetch = makeApiActions<
  undefined,
  TServerVisit,
  unknown,
  { visitId: number }
>('FETCH_ACTIVE_VISIT', DOMAIN);
export const fetchActiveVisit = activeVisitFetch.request;
export const fetchActiveVisitSuccess = activeVisitFetch.success;

export const categoryIconsFetch = makeApiActions<undefined, TCategoryIcon[]>(
  'FETCH_CATEGORY_ICONS',
  DOMAIN,
);
export const fetchCategoryIcons = categoryIconsFetch.request;
export const fetchCategoryIconsSuccess = categoryIconsFetch.success;

/** Opens a visit that the device has, and fetches it if it hasn't. */
export const activeVisitOfflineFetch = makeApiActions<number>('FETCH_ACTIVE_VISIT_OFFLINE', DOMAIN);
export const fetchActiveVisitOffline = activeVisitOfflineFetch.request;
export const fetchActiveVisitOfflineSuccess = activeVisitOfflineFetch.success;

export const visitInformationUpdate = makeApiActions<
  { visitId: number; data: TVisitInformation },
  { visitId: number; result: TVisitInformation },
  unknown,
  TCallbacks
>('UPDATE_VISIT_INFORMATION', DOMAIN);
export const updateVisitInformation = visitInformationUpdate.request;
export const updateVisitInformationSuccess = visitInformationUpdate.success;
export const updateVisitInformationFail = visitInformationUpdate.fail;

// Answers and comments

export type TStandardSelection = { id: number; picklists: number[]; subPicklists: number[] };
type TSelections = { visitId: number; standards: TStandardSelection[] };
const picklistsSelection = makeApiActions<
  TSelections,
  TSelections,
  unknown,
  TSendingMeta & { visitId?: number }
>('SELECT_MULTI_PICKLISTS', DOMAIN);
export const selectMultiPicklistsSuccess = picklistsSelection.success;
export const selectMultiPicklistsFail = picklistsSelection.fail;

const commentPost = makeApiActions<
  { comment: TAuditComment },
  { comment: TAuditComment },
  unknown,
  TItemMeta
>('POST_STANDARD_OR_PICK_LIST_COMMENTS', DOMAIN);
export const postStandardOrPickListCommentSuccess = commentPost.success;
export const postStandardOrPickListCommentFail = commentPost.fail;
/** These comments are about to be sent, each with its item's id: from now on the back end may have them. */
export const tryComments = createAction<(readonly [itemId: number, comment: TAuditComment])[]>(
  sliceTypeOf('tryComments'),
);
/** What the coach has typed gives way to what another device has said since, once she has read both. */
export const overtakeComment = createAction<{
  visitId: number;
  itemId: number;
  own: TAuditComment;
  held: TAuditComment;
  overtaken: readonly (keyof TAuditComment)[];
  notices: readonly string[];
}>(sliceTypeOf('overtakeComment'));

/** A standard has other answers on record, which the coach has read. */
export const followChoice = createAction<
  TItemIds & { categoryId: number; chosen: readonly number[] }
>(sliceTypeOf('followChoice'));
/** A standard's waiting answers were replaced in the last run, but the back end has nothing newer. */
export const choiceStands = createAction<number>(sliceTypeOf('choiceStands'));

// Photos

const photoUpload = makeApiActions<TAuditPhoto[], TServerPhoto[], TAuditPhoto[], TPhotosMeta>(
  'UPLOAD_AUDIT_PHOTO',
  DOMAIN,
);
export const uploadAuditPhoto = photoUpload.request;
export const uploadAuditPhotoSuccess = photoUpload.success;
export const uploadAuditPhotoFail = photoUpload.fail;

/** These photos of an item leave the back end, and are sent anew from the device. */
export const clearAndReuploadAuditPhotos = createAction(
  typeOf('REUP_AUDIT_PHOTO'),
  prepare<TAuditPhoto[], TPhotosMeta>,
);

type TLabel = { photoLabel: string };
const photoLabelUpload = makeApiActions<TLabel, TLabel, TLabel, TPhotosMeta & TPhotoIds>(
  'UPLOAD_AUDIT_PHOTO_LABEL',
  DOMAIN,
);
export const uploadAuditPhotoLabelSuccess = photoLabelUpload.success;
export const uploadAuditPhotoLabelFail = photoLabelUpload.fail;

type TPhotoId = { id: number | string };
const photoRemoval = makeApiActions<TPhotoId, TPhotoId, TPhotoId, TPhotosMeta>(
  'POST_REMOVE_AUDIT_PHOTO',
  DOMAIN,
);
export const postRemoveAuditPhotoSuccess = photoRemoval.success;
export const postRemoveAuditPhotoFail = photoRemoval.fail;

/** Photos were taken or picked for an item. */
export const selectAuditPhotos = createAction(
  typeOf('SELECT_AUDIT_PHOTO'),
  prepare<TLocalPhoto[], TItemMeta>,
);

// Clean-up

/** The back end takes nothing more of a visit. */
export const visitClosed = createAction<number>(sliceTypeOf('visitClosed'));

export const CLEAR_VISIT_INFO_FROM_STORE = typeOf('CLEAR_VISIT_INFO_FROM_STORE');
export const clearVisitInfoFromStore = createAction<number | undefined>(
  CLEAR_VISIT_INFO_FROM_STORE,
);

export const CLEAN_LOCAL_PHOTO_FOLDER = typeOf('CLEAN_LOCAL_PHOTO_FOLDER');
/** Removes a visit's photos from the device; the name is the visit's id. */
export const cleanLocalPhotoFolder = createAction<{ name: string }>(CLEAN_LOCAL_PHOTO_FOLDER);

export const CHECK_AND_CLEAN_LOCAL_FOLDER = typeOf('CHECK_AND_CLEAN_LOCAL_FOLDER');
/** Removes the photos of all visits but these, and but those with unsent work. */
export const checkAndCleanUnUseFolder = createAction<TVisit[]>(CHECK_AND_CLEAN_LOCAL_FOLDER);

export const REMOVE_STANDARD_CONTENT = typeOf('REMOVE_STANDARD_CONTENT');
export const removeStandardContent = createAction<TStandardIds>(REMOVE_STANDARD_CONTENT);
export const REMOVE_STANDARD_PICKLISTS_CONTENT = typeOf('REMOVE_STANDARD_PICKLISTS_CONTENT');
/** Of all answers but the one that takes their place. */
export const removeStandardPicklistsContent = createAction<TStandardIds & { replacedBy?: number }>(
  REMOVE_STANDARD_PICKLISTS_CONTENT,
);
export const REMOVE_PICKLIST_CONTENT = typeOf('REMOVE_PICKLIST_CONTENT');
export const removePicklistContent = createAction<TPicklistIds>(REMOVE_PICKLIST_CONTENT);
export const REMOVE_SUBPICKLIST_CONTENT = typeOf('REMOVE_SUBPICKLIST_CONTENT');
export const removeSubPicklistContent = createAction<TPicklistIds & { subPicklistId: number }>(
  REMOVE_SUBPICKLIST_CONTENT,
);

// The visit as a whole

export const AUTO_COMPLETE_VISIT = typeOf('AUTO_COMPLETE_VISIT');
/** For developers: answers all that is open. */
export const autoCompleteVisit = createAction<{ scoring?: EScoring } | undefined>(
  AUTO_COMPLETE_VISIT,
);

export const PUT_FAILED_VISIT_ATTEMPT = typeOf('PUT_FAILED_VISIT_ATTEMPT');
export const putFailedVisitAttempt = createAction(
  PUT_FAILED_VISIT_ATTEMPT,
  prepare<
    { reason: string; photo?: { uri: string; fileName: string } },
    TCallbacks & { visitId: number; form?: string }
  >,
);
