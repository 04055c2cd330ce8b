import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import { changeItem, storeOf, updateCurrentChecklistItem } from '../answers/changes';
import { getItemKey } from '../questions/keys';
import type { TAttachment, TRoutineItemMeta } from '../questions/types';
import type { TChecklistsState } from '../types';
import {
  deleteCheckListAttachmentsAdapterSuccess,
  deleteCheckListAttachmentsSuccess,
  postCheckListAttachmentsAdapterSuccess,
  postCheckListAttachmentsRequest,
  postCheckListAttachmentsSuccess,
} from './actions';

type TAttached = { payload: TAttachment[]; meta: TRoutineItemMeta };

const setListed = (state: TChecklistsState, { payload: attachments, meta }: TAttached) =>
  updateCurrentChecklistItem(state, meta, { attachments });

function setDynamic(state: TChecklistsState, { payload: attachments, meta }: TAttached) {
  const store = storeOf(state, meta);
  if (store) changeItem(store, getItemKey(meta), { attachments });
}

export const addPhotoCases = (builder: ActionReducerMapBuilder<TChecklistsState>) =>
  builder
    .addCase(postCheckListAttachmentsRequest, (state, { payload: photo, meta }) => {
      state.sentPhoto = { key: getItemKey(meta), photo };
    })
    .addCase(postCheckListAttachmentsSuccess, setListed)
    .addCase(deleteCheckListAttachmentsSuccess, setListed)
    .addCase(postCheckListAttachmentsAdapterSuccess, setDynamic)
    .addCase(deleteCheckListAttachmentsAdapterSuccess, setDynamic);
