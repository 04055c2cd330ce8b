import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { findItems } from '@/features/Routines/lists/findItems';
import type { TChecklistItem, TRoutineItemMeta } from '@/features/Routines/questions/types';
import type { TRootState } from '../../rootReducer';

export type TRow = { item: TChecklistItem; address: TRoutineItemMeta };

export const isDynamic = (state: TRootState) =>
  selectFeatureDecisions(state).includeDynamicRoutine();

/** The questions that the screens hold, of routines that are submitted too. */
export function selectRows(state: TRootState): TRow[] {
  const storeId = selectAssignedStoreId(state);
  return findItems(state.checklists, (_item, _id, ownStoreId) => ownStoreId === storeId).filter(
    // What the other generation's screens hold isn't shown.
    ({ address }) => Boolean(address.stateKey) === isDynamic(state),
  );
}

export const selectIsSubmitted = (
  { checklists }: TRootState,
  { stateKey, storeId, checklistId }: TRoutineItemMeta,
) =>
  Boolean(
    stateKey
      ? checklists[stateKey][storeId]?.checklistAdapter.entities[checklistId]?.submitTimestamp
      : checklists.current
          .find((store) => store.storeId === storeId)
          ?.data?.find(({ id }) => id === checklistId)?.isSubmitted,
  );

/** Whether the row shows that something of it is on its way, or couldn't be saved. */
export const isMarked = (item: TChecklistItem) =>
  Boolean(
    item.isUploading ||
      item.isUploadFailed ||
      item.isUploadingPhoto ||
      item.isUploadPhotoFailed ||
      item.areActionsUnsaved,
  );
