/*
 * Splits received routines into separate tables of checklists, sections, groups and items, and
 * counts each routine's progress at the start. Sections, groups and items get keys joined from the
 * ids of their parents, because their own ids may repeat elsewhere. The adapters defined here
 * shape those tables and read the same keys.
 */
import { createEntityAdapter } from '@reduxjs/toolkit';
import { CHECKLIST_STATUS_COMPLETED } from '../questions/constants';
import { setKeyWithIds } from '../questions/keys';
import { toChecklist } from '../questions/received';
import { getChecklistItemsWithIsItemCompleted } from '../questions/rules';
import type {
  TChecklist,
  TChecklistGroup,
  TChecklistItem,
  TChecklistSection,
} from '../questions/types';
import { getListSectionsPercent } from './progress';
import type { TRoutineStoreData } from './types';

/**
 * Falls back to the plain id as a string when an entity has no joined key.
 */
const keyOf = ({ key, id }: { key?: string; id: number }) => key ?? String(id);

export const checklistAdapter = createEntityAdapter<TChecklist>();

export const sectionsAdapter = createEntityAdapter<TChecklistSection, string>({ selectId: keyOf });
export const groupsAdapter = createEntityAdapter<TChecklistGroup, string>({ selectId: keyOf });
export const itemsAdapter = createEntityAdapter<TChecklistItem, string>({ selectId: keyOf });

/** A form that comes again and is done for now: nothing of it can be filled in. */
export const isFinished = ({ recurring, status, lastSubmittedDate }: TChecklist) =>
  recurring && status === CHECKLIST_STATUS_COMPLETED && Boolean(lastSubmittedDate);

/** Takes routines apart into the entities of the dynamic storage. */
export function toStoreData(
  place: Pick<TRoutineStoreData, 'storeId' | 'shiftId'>,
  received: readonly TChecklist[],
): TRoutineStoreData {
  const sections: TChecklistSection[] = [];
  const groups: TChecklistGroup[] = [];
  const items: TChecklistItem[] = [];
  // The address holds the ids of the parents, and its key is the parent's: question 1 under 12_3
  // ends up as 12_3_1.
  const addItems = (own: TChecklistItem[] | undefined, address: Partial<TChecklistItem>) =>
    items.push(...getChecklistItemsWithIsItemCompleted(own ?? [], address));

  const checklists = received.map(toChecklist);
  for (const checklist of checklists) {
    // A finished form stays among the checklists and is still counted, but its sections, groups
    // and questions are left out of the tables.
    if (isFinished(checklist)) {
      // This changes the object in place, and the same object goes into the checklist table below,
      // so the flags are stored with it.
      Object.assign(checklist, { isAllowedMft: false, isAllowedIOT: false });
      continue;
    }
    const { id: checklistId } = checklist;
    for (const section of checklist.sections ?? []) {
      const { id: sectionId } = section;
      const key = setKeyWithIds(checklistId, sectionId);
      sections.push({ ...section, checklistId, key });
      addItems(section.items, { checklistId, sectionId, key });
      for (const group of section.groups ?? []) {
        // Group 1 of section 3 becomes 12_3_1 and group 1 of section 4 becomes 12_4_1; by id alone
        // they would collide. A question may have the same key as a group, which does no harm as
        // they are in different tables.
        const groupKey = setKeyWithIds(key, group.id);
        groups.push({ ...group, checklistId, sectionId, key: groupKey });
        addItems(group.items, { checklistId, sectionId, groupId: group.id, key: groupKey });
      }
    }
  }

  return {
    ...place,
    isLoaded: true,
    checklistAdapter: checklistAdapter.getInitialState(undefined, checklists),
    sectionsAdapter: sectionsAdapter.getInitialState(undefined, sections),
    groupsAdapter: groupsAdapter.getInitialState(undefined, groups),
    itemsAdapter: itemsAdapter.getInitialState(undefined, items),
    completedSections: Object.fromEntries(
      checklists.map((checklist) => [checklist.id, getListSectionsPercent(checklist)]),
    ),
  };
}
