/*
 * Writes what became of photo uploads and deletions into the routines' state. Plain successes
 * change the listed copy and adapter successes the one in a dynamic store, in both cases by
 * replacing the whole list of photos. A failure leaves that list alone and at most marks the
 * question.
 */
import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import { changeItem, storeOf, updateCurrentChecklistItem } from '../answers/changes';
import { getItemKey } from '../questions/keys';
import type { TAttachment, TRoutineItemMeta } from '../questions/types';
import { findPending, lacksPhoto } from '../queue/filing';
import type { TChecklistsState } from '../types';
import {
  deleteCheckListAttachmentsAdapterSuccess,
  deleteCheckListAttachmentsSuccess,
  postCheckListAttachmentsAdapterFail,
  postCheckListAttachmentsAdapterSuccess,
  postCheckListAttachmentsFail,
  postCheckListAttachmentsRequest,
  postCheckListAttachmentsSuccess,
} from './actions';

type TAttached = { payload: TAttachment[]; meta: TRoutineItemMeta };

const setListed = (state: TChecklistsState, { payload: attachments, meta }: TAttached) =>
  updateCurrentChecklistItem(state, meta, { attachments });

function setDynamic(state: TChecklistsState, { payload: attachments, meta }: TAttached) {
  const store = storeOf(state, meta);
  // Without a store for this meta the result is dropped; the listed copy has its own action.
  if (store) changeItem(store, getItemKey(meta), { attachments });
}

/** One that is filed still goes out later, and its question says so. */
function markWaiting(state: TChecklistsState, { meta }: { meta: TRoutineItemMeta }) {
  // The meta names no user, so the photo is looked for in the pending work of the users one after
  // another.
  const isFiled = Object.keys(state.pending).some((userId) =>
    lacksPhoto(findPending(state.pending, { ...meta, userId }), meta.itemId),
  );
  // The saga settles a photo whose fate is known before it puts the failure, so such a photo gets
  // no mark.
  if (!isFiled) return;
  const store = storeOf(state, meta);
  const mark = { isUploadPhotoFailed: true };
  if (store) changeItem(store, getItemKey(meta), mark);
  else updateCurrentChecklistItem(state, meta, mark);
}

export const addPhotoCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(postCheckListAttachmentsRequest, (state, { payload: photo, meta }) => {
      // There is one slot, so a later request replaces the photo of an earlier one.
      state.sentPhoto = { key: getItemKey(meta), photo };
    })
    .addCase(postCheckListAttachmentsFail, markWaiting)
    .addCase(postCheckListAttachmentsAdapterFail, markWaiting)
    .addCase(postCheckListAttachmentsSuccess, setListed)
    .addCase(deleteCheckListAttachmentsSuccess, setListed)
    .addCase(postCheckListAttachmentsAdapterSuccess, setDynamic)
    .addCase(deleteCheckListAttachmentsAdapterSuccess, setDynamic);
