/*
 * Turns nested routines into flat, keyed collections, so that one question can be read or changed
 * without walking through its routine. toStoreData first prepares each routine with toChecklist,
 * then copies sections, groups and questions into lists of their own, stamped with the ids of what
 * holds them, and counts the progress of each routine. A past routine goes through
 * toHistoryEntities instead, which keeps no collection of groups and counts no progress.
 */
import { createEntityAdapter } from '@reduxjs/toolkit';
import { CHECKLIST_STATUS_COMPLETED, EChecklistItemInputSources as ESources } from './constants';
import { setKeyWithIds } from './keys';
import { getListSectionsPercent } from './progress';
import {
  getAllItemsFromSection,
  getChecklistItemsWithIsItemCompleted,
  isMFTInputTypes,
  verifyValueWithCA,
} from './rules';
import type {
  TChecklist,
  TChecklistGroup,
  TChecklistItem,
  TChecklistSection,
  THistoryChecklist,
  THistoryEntities,
  TRoutineStoreData,
} from './types';

/**
 * Without a key the id serves as text, 12 becoming '12', so it must then be unique within the
 * whole collection.
 */
const keyOf = ({ key, id }: { key?: string; id: number }) => key ?? String(id);

export const checklistAdapter = createEntityAdapter<TChecklist>();
const pastRoutineAdapter = createEntityAdapter<THistoryChecklist>();
export const sectionsAdapter = createEntityAdapter<TChecklistSection, string>({ selectId: keyOf });
export const groupsAdapter = createEntityAdapter<TChecklistGroup, string>({ selectId: keyOf });
export const itemsAdapter = createEntityAdapter<TChecklistItem, string>({ selectId: keyOf });

const hasSource = (sections: TChecklistSection[], takes: (item: TChecklistItem) => boolean) =>
  sections.some((section) => getAllItemsFromSection(section).some(takes));

/**
 * A routine without sections gets false for both flags.
 */
function withDevices(checklist: TChecklist): TChecklist {
  const { sections = [] } = checklist;
  return {
    ...checklist,
    isAllowedMft: hasSource(sections, ({ inputTypes }) => isMFTInputTypes(inputTypes)),
    isAllowedIOT: hasSource(
      sections,
      ({ inputTypes }) => inputTypes?.includes(ESources.IOT) ?? false,
    ),
  };
}

/** A question that comes without a type has no input here, but it must not take the screen away. */
const withTypes = (received: readonly TChecklistItem[] = []) =>
  received.map((item) => (item.type ? item : { ...item, type: { name: '' } }));

/**
 * Runs the change over a section's own questions and those of its groups alike. Absent sections or
 * groups stay absent, but the change is also called for an absent list of questions and decides
 * what takes its place.
 */
const changeItems = (
  sections: readonly TChecklistSection[] | undefined,
  change: (items?: readonly TChecklistItem[]) => TChecklistItem[],
) =>
  sections?.map((section) => ({
    ...section,
    items: change(section.items),
    groups: section.groups?.map((group) => ({ ...group, items: change(group.items) })),
  }));

/** A routine as the back end sends it, with what the app has to know of its questions. */
export const toChecklist = (received: TChecklist) =>
  withDevices({
    ...received,
    sections: changeItems(received.sections, (items) => verifyValueWithCA(withTypes(items))),
  });

/** A form that comes again and is done for now: nothing of it can be filled in. */
const isFinished = ({ recurring, status, lastSubmittedDate }: TChecklist) =>
  recurring && status === CHECKLIST_STATUS_COMPLETED && Boolean(lastSubmittedDate);

/** Takes routines apart into the entities of the dynamic storage. */
export function toStoreData(
  place: Pick<TRoutineStoreData, 'storeId' | 'shiftId'>,
  received: readonly TChecklist[],
): TRoutineStoreData {
  const sections: TChecklistSection[] = [];
  const groups: TChecklistGroup[] = [];
  const items: TChecklistItem[] = [];
  const addItems = (own: TChecklistItem[] | undefined, address: Partial<TChecklistItem>) =>
    items.push(...getChecklistItemsWithIsItemCompleted(own ?? [], address));

  const checklists = received.map(toChecklist);
  for (const checklist of checklists) {
    // A finished routine stays in the list of routines, but its sections, groups and questions are
    // left out of the collections.
    if (isFinished(checklist)) {
      // toChecklist has built a new object, so this overwrites the flags on the copy and not on
      // the received routine.
      Object.assign(checklist, { isAllowedMft: false, isAllowedIOT: false });
      continue;
    }
    const { id: checklistId } = checklist;
    for (const section of checklist.sections ?? []) {
      const { id: sectionId } = section;
      // Routine 7, section 3 and group 5 give the keys '7_3' and '7_3_5'. Starting with the
      // routine's id keeps equal section ids of two routines apart.
      const key = setKeyWithIds(checklistId, sectionId);
      sections.push({ ...section, checklistId, key });
      addItems(section.items, { checklistId, sectionId, key });
      for (const group of section.groups ?? []) {
        const groupKey = setKeyWithIds(key, group.id);
        groups.push({ ...group, checklistId, sectionId, key: groupKey });
        addItems(group.items, { checklistId, sectionId, groupId: group.id, key: groupKey });
      }
    }
  }

  // Progress is counted from the nested sections rather than the lists built above, so a finished
  // routine has its entry, too.
  return {
    ...place,
    isLoaded: true,
    checklistAdapter: checklistAdapter.getInitialState(undefined, checklists),
    sectionsAdapter: sectionsAdapter.getInitialState(undefined, sections),
    groupsAdapter: groupsAdapter.getInitialState(undefined, groups),
    itemsAdapter: itemsAdapter.getInitialState(undefined, items),
    completedSections: Object.fromEntries(
      checklists.map(({ id, sections: own }) => [id, getListSectionsPercent(own)]),
    ),
  };
}

export function toHistoryEntities(checklist: THistoryChecklist): THistoryEntities {
  const sections = changeItems(checklist.sections, withTypes) ?? [];
  const items = sections.flatMap((section) => getAllItemsFromSection(section));
  return {
    checklistAdapter: pastRoutineAdapter.getInitialState(undefined, [{ ...checklist, sections }]),
    sectionsAdapter: sectionsAdapter.getInitialState(undefined, sections),
    itemsAdapter: itemsAdapter.getInitialState(undefined, items),
  };
}
