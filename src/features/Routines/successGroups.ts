import {
  ESuccessRoutineTypes,
  ExcludedSuccessRoutineTypes,
  RequiredSuccessRoutineTypes,
} from './lists/constants';
import type { TChecklist } from './questions/types';

const listedGroups = Object.values(ESuccessRoutineTypes).filter(
  (group) =>
    !ExcludedSuccessRoutineTypes.includes(group) && !RequiredSuccessRoutineTypes.includes(group),
);

/** The forms done when needed by the group that lists them. A group of its own kind lists none. */
export function createSuccessRoutineGroups(routines: readonly TChecklist[]) {
  const groups = new Map<string, TChecklist[]>(listedGroups.map((group) => [group, []]));
  for (const routine of routines) {
    const { checklistGroup } = routine;
    const isRequired = !checklistGroup || RequiredSuccessRoutineTypes.includes(checklistGroup);
    groups.get(isRequired ? ESuccessRoutineTypes.AsRequired : checklistGroup)?.push(routine);
  }
  return groups;
}
