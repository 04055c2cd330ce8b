import { groupBy } from '@/utils/lists';
import { findItems } from '../lists/findItems';
import { isActive, isItemCompleted } from '../questions/rules';
import type { TChecklistItem, TRoutineItemMeta } from '../questions/types';
import type { TChecklistsState } from '../types';
import { findRoutine } from './filing';

type TPlace = Pick<TRoutineItemMeta, 'storeId' | 'checklistId'>;

const questionsOf = (state: TChecklistsState, { storeId, checklistId }: TPlace) =>
  findItems(state, (_, id, ownStoreId) => id === checklistId && ownStoreId === storeId);

/** Whether something that was entered is still on its way. */
export const isBusy = (state: TChecklistsState, place: TPlace) =>
  questionsOf(state, place).some(({ item }) => item.isUploading || item.isUploadingPhoto);

/** What the question will be once all that is on its way has arrived. Its photos come by themselves. */
const asEntered = ({ type, ...item }: TChecklistItem) => ({
  ...item,
  type: type && { ...type, imageRequired: false },
  isUploading: false,
  isUploadingPhoto: false,
});

/**
 * Whether a routine has all that it needs. A dynamic one asks only some of its questions. One that isn't
 * listed here any more was complete when it was submitted. Of two generations one is out of date.
 */
export function isComplete(state: TChecklistsState, place: TPlace, isOnItsWay = false) {
  if (findRoutine(state, place)?.isPartial) return false;
  const generations = groupBy(questionsOf(state, place), ({ address }) =>
    Boolean(address.stateKey),
  );
  const isWhole = ([isDynamic, questions]: [boolean, ReturnType<typeof questionsOf>]) =>
    questions.every(
      ({ item }) =>
        (isDynamic && !isActive(item)) || isItemCompleted(isOnItsWay ? asEntered(item) : item),
    );
  return generations.size === 0 || [...generations].some(isWhole);
}
