import type { TUserProfile } from '@/auth/profile/types';
import { emptyArray } from '@/state/slices';
import { selectItemById } from '../dynamic/selectors';
import { selectChecklistSectionItemById } from '../lists/selectors';
import type { TChecklistsState } from '../types';

type TStateWithUser = { checklists: TChecklistsState; profile: TUserProfile };

export const selectCheckListSectionItemAttachments = (
  ...args: Parameters<typeof selectChecklistSectionItemById>
) => selectChecklistSectionItemById(...args)?.attachments ?? emptyArray;

export const selectCheckListSectionItemAttachmentsV2 = (state: TStateWithUser, key: string) =>
  selectItemById(state, key)?.attachments ?? emptyArray;
