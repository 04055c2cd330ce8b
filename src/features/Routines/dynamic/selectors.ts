/*
 * Reads routines, sections, groups and questions out of the normalized lists, which are kept by
 * kind of routine and then by store. Some selectors are bound to one kind; the others go through
 * selectData and follow the kind set in the state, so the same key can lead to another list once
 * that kind changes. Keys are ids joined by underscores, from the routine down to the question,
 * which lets a section or group find its questions by prefix. Many results keep their identity
 * while their content is the same, and components rely on that to skip a redraw.
 */
import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { emptyArray } from '@/state/slices';
import { now } from '@/utils/clock';
import { ExcludedSuccessRoutineTypes } from '../lists/constants';
import { selectRoutineDataType } from '../lists/selectors';
import {
  CHECKLIST_STATUS_IN_PROGRESS,
  CHECKLIST_STATUS_NOT_STARTED,
  EChecklistItemInputSources as ESources,
  EStatusDependency,
  ETypeChecklist,
} from '../questions/constants';
import { getAskedFollowUps } from '../questions/followUps';
import { getStateKey, setKeyWithIds } from '../questions/keys';
import { getItemIdInputTypeWithConditions } from '../questions/rules';
import type { TChecklistGroup, TChecklistItem } from '../questions/types';
import type { TChecklistsState } from '../types';
import { checklistAdapter, groupsAdapter, itemsAdapter, sectionsAdapter } from './entities';
import type { TRoutineStoreData } from './types';

type TState = { checklists: TChecklistsState };
/**
 * The profile is needed because the lists are looked up by the store of the assigned shift.
 */
type TStateWithUser = TState & { profile: TUserProfile };

/**
 * Undefined covers both cases in which there is nothing to read: no store is assigned, or no list
 * has been stored for it. An empty list is not undefined.
 */
const dataOf = (state: TStateWithUser, type: ETypeChecklist): TRoutineStoreData | undefined => {
  const storeId = selectAssignedStoreId(state);
  return storeId ? state.checklists[getStateKey(type)][storeId] : undefined;
};
export const selectMandatoryRoutinesByStoreId = (state: TStateWithUser) =>
  dataOf(state, ETypeChecklist.MANDATORY_ROUTINE);
export const selectSuccessRoutinesByStoreId = (state: TStateWithUser) =>
  dataOf(state, ETypeChecklist.SUCCESS_ROUTINE);
/**
 * Follows the kind in the state, which the screen for the other forms changes while it is in use.
 */
const selectData = (state: TStateWithUser) => dataOf(state, selectRoutineDataType(state));

/**
 * Stands in for a list that isn't there. It is made once, so the adapters' memoized selectors see
 * the same input on each call and return the same empty array.
 */
const nothing = {
  checklists: checklistAdapter.getInitialState(),
  sections: sectionsAdapter.getInitialState(),
  groups: groupsAdapter.getInitialState(),
  items: itemsAdapter.getInitialState(),
};
/**
 * The readers below take the way to the data as an argument, so one definition serves a fixed kind
 * as well as the kind set in the state.
 */
type TSelectData = (state: TStateWithUser) => TRoutineStoreData | undefined;
const readChecklists = (select: TSelectData) =>
  checklistAdapter.getSelectors(
    (state: TStateWithUser) => select(state)?.checklistAdapter ?? nothing.checklists,
  );
const readSections = (select: TSelectData) =>
  sectionsAdapter.getSelectors(
    (state: TStateWithUser) => select(state)?.sectionsAdapter ?? nothing.sections,
  );
const readGroups = (select: TSelectData) =>
  groupsAdapter.getSelectors(
    (state: TStateWithUser) => select(state)?.groupsAdapter ?? nothing.groups,
  );
const readItems = (select: TSelectData) =>
  itemsAdapter.getSelectors(
    (state: TStateWithUser) => select(state)?.itemsAdapter ?? nothing.items,
  );

/**
 * These pairs are bound to their kind and don't depend on the one set in the state.
 */
export const selectMandatoryCheckList = readChecklists(selectMandatoryRoutinesByStoreId);
export const selectSuccessCheckList = readChecklists(selectSuccessRoutinesByStoreId);
export const selectMandatorySections = readSections(selectMandatoryRoutinesByStoreId);
export const selectSuccessSections = readSections(selectSuccessRoutinesByStoreId);
export const selectMandatoryGroups = readGroups(selectMandatoryRoutinesByStoreId);
export const selectSuccessGroups = readGroups(selectSuccessRoutinesByStoreId);
export const selectMandatoryItems = readItems(selectMandatoryRoutinesByStoreId);
export const selectSuccessItems = readItems(selectSuccessRoutinesByStoreId);
export const selectMandatoryCheckListAll = selectMandatoryCheckList.selectAll;

/** The forms done when needed; shift notes have a place of their own. */
export const selectOnDemandForms = createSelector([selectSuccessCheckList.selectAll], (forms) =>
  forms.filter(({ checklistGroup }) => !ExcludedSuccessRoutineTypes.includes(checklistGroup ?? '')),
);

/** Reads "12,MANDATORY_ROUTINE". */
function parseIdAndType(text: string) {
  // "12,MANDATORY_ROUTINE" gives the id 12 and that kind. Any other kind, or none, is read as
  // SUCCESS_ROUTINE, and an id that is no number becomes NaN, under which no routine is found.
  const [id, type] = text.split(',');
  const { MANDATORY_ROUTINE, SUCCESS_ROUTINE } = ETypeChecklist;
  return { id: Number(id), type: type === MANDATORY_ROUTINE ? MANDATORY_ROUTINE : SUCCESS_ROUTINE };
}
/** The argument is the routine's id and its kind, joined by a comma. */
export function selectCheckListByIdAndType(state: TStateWithUser, idAndType: string) {
  const { id, type } = parseIdAndType(idAndType);
  return dataOf(state, type)?.checklistAdapter.entities[id];
}
/** The argument is the routine's id and its kind, joined by a comma. */
export function selectCountCompletedChecklistByType(state: TStateWithUser, idAndType: string) {
  const { id, type } = parseIdAndType(idAndType);
  // The record is kept under the routine's id and holds its total and completed number of
  // questions.
  return dataOf(state, type)?.completedSections[id];
}
/**
 * The forms are tried when there is no list at all for the current kind, not when the list lacks
 * this id.
 */
export const selectCheckListItemById = (state: TStateWithUser, id: number) =>
  (selectData(state) ?? selectSuccessRoutinesByStoreId(state))?.checklistAdapter.entities[id];
/** Whether the routine can be worked on. As long as there is no list, nobody has said that it can't. */
export function selectIsDynamicRoutineOpen(state: TStateWithUser, id: number) {
  const routine = selectCheckListItemById(state, id);
  // A routine that was found is open until it has a submitTimestamp. One that is missing from a
  // loaded list is not open, and with no list the answer is true, so a screen doesn't report a
  // routine as gone before the first load.
  return routine ? !routine.submitTimestamp : selectData(state) === undefined;
}
export const selectCountCompletedChecklistItem = (state: TStateWithUser, id: number) =>
  selectData(state)?.completedSections[id];
export const selectSectionByIdV2 = (state: TStateWithUser, key: string) =>
  selectData(state)?.sectionsAdapter.entities[key];
export const selectItemById = (state: TStateWithUser, key: string) =>
  selectData(state)?.itemsAdapter.entities[key];

const { selectAll: selectAllItems } = readItems(selectData);
/**
 * Keeps "no list" apart from "no questions": the adapter's selectAll would give an empty array for
 * both.
 */
const selectOwnItems = (state: TStateWithUser) =>
  selectData(state) ? selectAllItems(state) : undefined;
/**
 * These three return the same second argument and differ in its type, from which createSelector
 * derives what its callers may pass.
 */
const selectArgument = (_state: unknown, argument?: number | string) => argument;
const selectChecklistId = (_state: unknown, id?: number) => id;
const selectKey = (_state: unknown, key?: string) => key;

/**
 * The result is undefined without an id or a list, and an empty array if the list has no question
 * of this routine. It is kept until the questions change, so callers get the same array in
 * between.
 */
export const selectItemsByChecklistId = createSelector(
  [selectOwnItems, selectChecklistId],
  (items, id) => (id ? items?.filter(({ checklistId }) => checklistId === id) : undefined),
);
/** The questions under a section or a group. */
export const selectItemsByIncludeKey = createSelector([selectOwnItems, selectKey], (items, key) =>
  key ? items?.filter((item) => item.key?.startsWith(`${key}_`)) : undefined,
);

/**
 * Holds the last joined record for each stored group. The keys are held weakly, so an entry can go
 * when the state lets go of its group.
 */
const joinedGroups = new WeakMap<TChecklistGroup, TChecklistGroup>();
/** The group with its questions as they stand now; the same record until one of them changes. */
export function selectGroupItems(state: TStateWithUser, key: string): TChecklistGroup | undefined {
  const data = selectData(state);
  const group = data?.groupsAdapter.entities[key];
  if (!data || !group) return undefined;
  // The stored group has its questions as they were loaded, so just their ids are used: group
  // "12_3_7" with id 8 leads to "12_3_7_8". A question that isn't in the store is left out, as
  // flatMap drops the empty array.
  const items = group.items.flatMap(
    ({ id }) => data.itemsAdapter.entities[setKeyWithIds(key, id)] ?? [],
  );
  const last = joinedGroups.get(group);
  // Compares by identity, which works because a changed question is a new record in the state.
  // Without this step each call would return a new group, and useSelector would redraw for it each
  // time.
  if (last?.items.every((item, index) => item === items[index])) return last;
  const joined = { ...group, items };
  joinedGroups.set(group, joined);
  return joined;
}

/** Equal counts are the same record, so that only what has changed is drawn again. */
const countsOf = weakMapMemoize((countItems: number, countCompleted: number) => ({
  countItems,
  countCompleted,
}));
/**
 * Gives undefined for no questions, so callers have to decide what an empty list means.
 */
const countItems = (items: readonly TChecklistItem[] | undefined) =>
  items?.length
    ? countsOf(items.length, items.filter((item) => item.isItemCompleted).length)
    : undefined;

/**
 * The prefix ends in an underscore, so section "12_3" takes in "12_3_1" and "12_3_7_8" but not
 * "12_30_1".
 */
export const selectSectionItemsCompleted = createSelector([selectItemsByIncludeKey], (items) => {
  if (!items?.length) return undefined;
  // Leaves out snoozed questions and follow-ups whose condition isn't met, so the total grows and
  // shrinks with the answers.
  const asked = items.filter(
    ({ dependency, snooze }) =>
      !snooze && (!dependency?.status || dependency.status === EStatusDependency.FULFILLED),
  );
  // A section with questions of which none is asked now counts 0 of 0; undefined is kept for a
  // section without questions.
  return countItems(asked) ?? countsOf(0, 0);
});
/** Of a group, all questions count, asked or not. */
export const selectGroupItemsCompleted = createSelector(
  [selectOwnItems, selectArgument],
  (items, id) => (id ? countItems(items?.filter(({ groupId }) => groupId === id)) : undefined),
);
/**
 * A question is listed when its flag is exactly false, so one without the flag is left out. The
 * rest object serves the test alone: filter returns the stored records themselves, which keeps
 * their identity.
 */
export const selectInProgressItemsByChecklistId = createSelector(
  [selectItemsByChecklistId],
  (items = emptyArray) =>
    items.filter(
      ({ dependency, snooze, ...item }) =>
        item.isItemCompleted === false &&
        !snooze &&
        (!dependency || dependency.status === EStatusDependency.FULFILLED),
    ),
);

/** Whether this is the routine to go on with: the first open one that isn't late. */
export function selectIsActiveRoutine(state: TStateWithUser, id: number): boolean {
  // The first match in the list's order wins. A routine due at this very moment still counts as in
  // time. Without a due date Date.parse('') gives NaN, the comparison is false, and the routine is
  // passed over.
  const active = selectMandatoryCheckListAll(state).find(
    ({ status, dueDate, submitTimestamp }) =>
      (status === CHECKLIST_STATUS_NOT_STARTED || status === CHECKLIST_STATUS_IN_PROGRESS) &&
      !submitTimestamp &&
      now() <= Date.parse(dueDate ?? ''),
  );
  // If no routine qualifies, active is undefined and the answer is false for each id.
  return active?.id === id;
}

/** The follow-ups that are asked because of the answer of the question with this key. */
export function selectDependentIdsByIdParent(state: TStateWithUser, key?: string) {
  const items = selectData(state)?.itemsAdapter.entities;
  const parent = key ? items?.[key] : undefined;
  // Undefined means that the question is unknown or has no follow-ups; an empty array means that
  // it has some, but its answer asks for none of them.
  if (!items || !parent?.dependents) return undefined;
  // Follow-ups are looked up directly under the parent's section: for parent "12_3_1" and
  // follow-up 2 the key is "12_3_2", without a group in between.
  const { checklistId, sectionId, dependents } = parent;
  return getAskedFollowUps(
    dependents,
    (dependent) => items[setKeyWithIds(checklistId, sectionId, dependent)],
  );
}

/**
 * The rule runs again when the routine's questions change. Without a list it gets the shared empty
 * array, so it needs no case of its own for undefined.
 */
export const selectIdItemInputTypeFirstMFT = createSelector([selectItemsByChecklistId], (items) =>
  getItemIdInputTypeWithConditions(items ?? emptyArray, [ESources.MFT, ESources.MFT_OIL]),
);
export const selectIdItemInputTypeFirstIOT = createSelector([selectItemsByChecklistId], (items) =>
  getItemIdInputTypeWithConditions(items ?? emptyArray, [ESources.IOT]),
);
