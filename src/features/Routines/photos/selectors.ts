/*
 * Reads a question's photos from the listed routines or, by key, from the dynamic ones, and the
 * photo that is still being sent. Without photos the shared emptyArray is given, so that the
 * result stays the same object between calls.
 */
import type { TUserProfile } from '@/auth/profile/types';
import { makeSelectIsLoading } from '@/state/loading';
import { emptyArray } from '@/state/slices';
import { selectItemById } from '../dynamic/selectors';
import { selectChecklistSectionItemById } from '../lists/selectors';
import { getItemKey } from '../questions/keys';
import type { TRoutineItemMeta } from '../questions/types';
import type { TChecklistsState } from '../types';
import { attachmentPost } from './actions';

type TStateWithUser = { checklists: TChecklistsState; profile: TUserProfile };

export const selectCheckListSectionItemAttachments = (
  ...args: Parameters<typeof selectChecklistSectionItemById>
) => selectChecklistSectionItemById(...args)?.attachments ?? emptyArray;

export const selectCheckListSectionItemAttachmentsV2 = (state: TStateWithUser, key: string) =>
  selectItemById(state, key)?.attachments ?? emptyArray;

const selectIsSending = makeSelectIsLoading(attachmentPost);

/** The photo that is on its way to the back end for this question. */
export function selectPhotoOnItsWay(
  state: { checklists: TChecklistsState } & Parameters<typeof selectIsSending>[0],
  meta: TRoutineItemMeta,
) {
  const { sentPhoto } = state.checklists;
  // The loading flag doesn't say which question it is for, and sentPhoto stays after its request
  // has ended, so neither is enough alone.
  return sentPhoto?.key === getItemKey(meta) && selectIsSending(state)
    ? sentPhoto.photo
    : undefined;
}
