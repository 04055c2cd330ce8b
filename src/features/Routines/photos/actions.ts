/*
 * Defines the actions for adding and deleting a question's photos, each in a plain set for the
 * listed routine and an adapter set for its copy in a dynamic store. The sagas take the plain
 * request, put the adapter request themselves when dynamic routines are switched on, and close
 * each set with its own success or fail. A success carries the question's whole new list of
 * photos, because the reducer replaces the old list with it.
 */
import { makeApiActions } from '@/state/actions';
import { CHECKLIST_DETAILS_DOMAIN } from '../constants';
import type { TAttachment, TRoutineItemMeta } from '../questions/types';
import type { TNewAttachment } from './types';

export const attachmentPost = makeApiActions<
  TNewAttachment,
  TAttachment[],
  unknown,
  TRoutineItemMeta
>('POST_CHECKLIST_ATTACHMENTS', CHECKLIST_DETAILS_DOMAIN);
export const postCheckListAttachmentsRequest = attachmentPost.request;
export const postCheckListAttachmentsSuccess = attachmentPost.success;
export const postCheckListAttachmentsFail = attachmentPost.fail;
export const POST_CHECKLIST_ATTACHMENTS = attachmentPost.actionBaseName;

export const dynamicAttachmentPost = makeApiActions<
  TNewAttachment,
  TAttachment[],
  unknown,
  TRoutineItemMeta
>('POST_CHECKLIST_ATTACHMENTS_ADAPTER', CHECKLIST_DETAILS_DOMAIN);
export const postCheckListAttachmentsAdapterRequest = dynamicAttachmentPost.request;
export const postCheckListAttachmentsAdapterSuccess = dynamicAttachmentPost.success;
export const postCheckListAttachmentsAdapterFail = dynamicAttachmentPost.fail;
export const POST_CHECKLIST_ATTACHMENTS_ADAPTER = dynamicAttachmentPost.actionBaseName;

/**
 * The request carries the id of the photo to remove, the success the photos that are left:
 * deleting 9 from photos 9 and 4 brings a list with just 4.
 */
export const attachmentDelete = makeApiActions<number, TAttachment[], unknown, TRoutineItemMeta>(
  'DELETE_CHECKLIST_ATTACHMENTS',
  CHECKLIST_DETAILS_DOMAIN,
);
export const deleteCheckListAttachments = attachmentDelete.request;
export const deleteCheckListAttachmentsSuccess = attachmentDelete.success;
export const deleteCheckListAttachmentsFail = attachmentDelete.fail;
export const DELETE_CHECKLIST_ATTACHMENTS = attachmentDelete.actionBaseName;

export const dynamicAttachmentDelete = makeApiActions<
  number,
  TAttachment[],
  unknown,
  TRoutineItemMeta
>('DELETE_CHECKLIST_ATTACHMENTS_ADAPTER', CHECKLIST_DETAILS_DOMAIN);
export const deleteCheckListAttachmentsAdapter = dynamicAttachmentDelete.request;
export const deleteCheckListAttachmentsAdapterSuccess = dynamicAttachmentDelete.success;
export const deleteCheckListAttachmentsAdapterFail = dynamicAttachmentDelete.fail;
export const DELETE_CHECKLIST_ATTACHMENTS_ADAPTER = dynamicAttachmentDelete.actionBaseName;
