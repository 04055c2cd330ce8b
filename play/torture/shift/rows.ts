import type { TRootState } from '@/app/rootReducer';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { ESuccessRoutineTypes } from '@/features/Routines/lists/constants';
import { findItems } from '@/features/Routines/lists/findItems';
import type {
  TChecklist,
  TChecklistItem,
  TRoutineItemMeta,
} from '@/features/Routines/questions/types';

export type TRow = { item: TChecklistItem; address: TRoutineItemMeta };

export const isDynamic = (state: TRootState) =>
  selectFeatureDecisions(state).includeDynamicRoutine();

const routineOf = (
  { checklists }: TRootState,
  { stateKey, storeId, checklistId }: TRoutineItemMeta,
): Partial<TChecklist> | undefined =>
  stateKey
    ? checklists[stateKey][storeId]?.checklistAdapter.entities[checklistId]
    : checklists.current
        .find((store) => store.storeId === storeId)
        ?.data?.find(({ id }) => id === checklistId);

/** The questions that the screens hold, of routines that are submitted too. */
export function selectRows(state: TRootState): TRow[] {
  const storeId = selectAssignedStoreId(state);
  return findItems(state.checklists, (_item, _id, ownStoreId) => ownStoreId === storeId).filter(
    ({ address }) =>
      // What the other generation's screens hold isn't shown.
      Boolean(address.stateKey) === isDynamic(state) &&
      // Its lines are written on a screen of their own, which looks after them.
      routineOf(state, address)?.checklistGroup !== ESuccessRoutineTypes.ShiftNotes,
  );
}

export function selectIsSubmitted(state: TRootState, address: TRoutineItemMeta) {
  const { submitTimestamp, isSubmitted } = routineOf(state, address) ?? {};
  return Boolean(address.stateKey ? submitTimestamp : isSubmitted);
}

/** Whether the row shows that something of it is on its way, or couldn't be saved. */
export const isMarked = (item: TChecklistItem) =>
  Boolean(
    item.isUploading ||
      item.isUploadFailed ||
      item.isUploadingPhoto ||
      item.isUploadPhotoFailed ||
      item.areActionsUnsaved ||
      item.refused?.length,
  );
