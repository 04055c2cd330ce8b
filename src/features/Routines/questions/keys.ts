import { ETypeChecklist } from './constants';
import type { TRoutineItemMeta, TRoutineStateKey } from './types';

export const stateKeys: readonly TRoutineStateKey[] = [
  'dataMandatoryRoutines',
  'dataSuccessRoutines',
];

/** Names a section, group or question inside the state; ids that are absent are left out. */
export const setKeyWithIds = (...ids: (string | number | null | undefined)[]) =>
  ids.filter(Boolean).join('_');

/** The dynamic storage that holds routines of this kind. */
export const getStateKey = (type: ETypeChecklist): TRoutineStateKey =>
  type === ETypeChecklist.MANDATORY_ROUTINE ? 'dataMandatoryRoutines' : 'dataSuccessRoutines';

/** The key of the question at this address. */
export const getItemKey = ({ checklistId, sectionId, groupId, itemId }: TRoutineItemMeta) =>
  setKeyWithIds(checklistId, sectionId, groupId, itemId);
