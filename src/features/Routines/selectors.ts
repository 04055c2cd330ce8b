/*
 * Reads routines, their history, the offline queue and running requests out of the store. Routines
 * live in two storages: `current`, a list per restaurant with sections nested in each routine, and
 * the dynamic one, with flat adapter tables per kind and restaurant, where `routineDataType` says
 * which kind is being looked at. Selectors for the assigned restaurant go through
 * `selectCurrentStore` or `dataOf`, and the rest build on those. Where a result is put together
 * anew, it is memoised or swapped for an equal earlier record, and shared empty values stand in
 * for missing ones, because `useSelector` redraws on a new reference.
 */
import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { shallowEqual } from 'react-redux';
import { selectAssignedStoreId, selectUserId } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { selectLoadingStatus, type TLoadingState } from '@/state/loading';
import { emptyArray } from '@/state/slices';
import { now } from '@/utils/clock';
import {
  CHECKLIST_STATUS_IN_PROGRESS,
  CHECKLIST_STATUS_NOT_STARTED,
  EChecklistItemInputSources as ESources,
  EStatusDependency,
  ETypeChecklist,
  ExcludedSuccessRoutineTypes,
} from './constants';
import { checklistAdapter, groupsAdapter, itemsAdapter, sectionsAdapter } from './entities';
import { getStateKey, setKeyWithIds } from './keys';
import { findPending, isSubmitted } from './queue/filing';
import { getAllItemsFromSection, getItemIdInputTypeWithConditions, isItemCompleted } from './rules';
import type {
  TChecklist,
  TChecklistGroup,
  TChecklistItem,
  TChecklistSection,
  TChecklistsState,
  THistoryList,
  TPendingAddress,
  TPendingChecklist,
  TRoutineItemMeta,
  TRoutineStoreData,
} from './types';

type TState = { checklists: TChecklistsState };
type TStateWithUser = TState & { profile: TUserProfile };
type TStateWithLoading = { loading: TLoadingState };

/**
 * One object stands for a missing routine, history and queue. A fresh `{}` on each call would be a
 * new reference and redraw whoever selects it. It is shared, so nobody may write to it.
 */
const noRecord = {};

export const selectChecklistsState = (state: TState) => state.checklists;
export const selectCurrentChecklists = (state: TState) => state.checklists.current;
export const selectIsRefreshChecklists = (state: TState) => state.checklists.isRefreshChecklists;
export const selectRoutineDataType = (state: TState) => state.checklists.routineDataType;
export const selectHistoryChecklists = (state: TState) => state.checklists.history;
const noReadings: NonNullable<TChecklistsState['IoTData']> = { data: [], error: 0 };
export const selectIOTData = (state: TState) => state.checklists.IoTData ?? noReadings;
export const selectSnoozeListItems = (state: TState) => state.checklists.snoozeList.items;
export const selectSnoozeListTotalElements = (state: TState) =>
  state.checklists.snoozeList.totalElements;
export const selectSnoozeListOffset = (state: TState) => state.checklists.snoozeList.offset;

// The assigned restaurant's routines in the list storage

const selectCurrentStore = (state: TStateWithUser) => {
  const assignedId = selectAssignedStoreId(state);
  return state.checklists.current.find(({ storeId }) => storeId === assignedId);
};
/**
 * No entry for the restaurant and an entry without a list both come out as the same empty array.
 * To tell a failed load from an empty restaurant, ask `selectAreChecklistsMissing`.
 */
export const selectCurrentChecklistsData = (state: TStateWithUser): TChecklist[] =>
  selectCurrentStore(state)?.data ?? emptyArray;
export const selectIsChecklistsLoaded = (state: TStateWithUser) =>
  selectCurrentStore(state)?.isLoaded ?? false;
/** A load has ended, and yet there is no list: it failed. */
export const selectAreChecklistsMissing = (state: TStateWithUser) =>
  selectIsChecklistsLoaded(state) && !selectCurrentStore(state)?.data;

export const selectShiftChecklists = createSelector([selectCurrentChecklistsData], (checklists) =>
  checklists.filter(({ dueDate }) => dueDate),
);
/**
 * Only a due date that is absent makes a form; null or an empty string doesn't pass this test.
 */
export const selectSuccessRoutinesChecklists = createSelector(
  [selectCurrentChecklistsData],
  (checklists) => checklists.filter(({ dueDate }) => dueDate === undefined),
);

const noChecklist: Partial<TChecklist> = noRecord;
/**
 * A missing routine gives an empty record, so callers can destructure it, but must expect each
 * field to be undefined. The id is compared strictly: the text "12" doesn't find routine 12.
 */
export const selectChecklistData = (state: TStateWithUser, id: number): Partial<TChecklist> =>
  selectCurrentChecklistsData(state).find((checklist) => checklist.id === id) ?? noChecklist;
/**
 * Whether two states of a routine differ in their answers only. What shows none of them passes this to
 * `useSelector`, and isn't drawn again for each.
 */
export const isSameButAnswers = (
  { sections: _, ...one }: Partial<TChecklist>,
  { sections: __, ...other }: Partial<TChecklist>,
) => shallowEqual(one, other);
/**
 * Compares by position, so the same routines in another order count as different. An answer that
 * replaces only `sections` leaves the lists equal, while a changed `status` doesn't. Other nested
 * fields are compared by reference.
 */
export const areSameButAnswers = (all: readonly TChecklist[], others: readonly TChecklist[]) =>
  all.length === others.length &&
  all.every((one, index) => isSameButAnswers(one, others[index] ?? {}));
export const selectChecklistSections = (state: TStateWithUser, id: number): TChecklistSection[] =>
  selectChecklistData(state, id).sections ?? emptyArray;
export const selectChecklistSection = (state: TStateWithUser, id: number, sectionId: number) =>
  selectChecklistSections(state, id).find((section) => section.id === sectionId);
export const selectChecklistSectionItems = createSelector([selectChecklistSection], (section) =>
  section ? getAllItemsFromSection(section) : emptyArray,
);
export const selectChecklistSectionItemById = (
  state: TStateWithUser,
  checklistId: number,
  sectionId: number,
  itemId: number,
): TChecklistItem | undefined =>
  selectChecklistSectionItems(state, checklistId, sectionId).find(({ id }) => id === itemId);
/**
 * The question at an address, whatever restaurant and kind of routine the user has turned to since.
 * Without a state key, it is one of the list storage.
 */
export const selectItemAt = (
  { checklists }: TState,
  { stateKey, storeId, checklistId, sectionId, groupId, itemId }: TRoutineItemMeta,
): TChecklistItem | undefined => {
  // The state key names the table to read, and the restaurant comes from the address rather than
  // from the profile. That is why this still finds the question after the user has moved on.
  if (stateKey) {
    const key = setKeyWithIds(checklistId, sectionId, groupId, itemId);
    return checklists[stateKey][storeId]?.itemsAdapter.entities[key];
  }
  // The list storage has no keys, so this walks down from restaurant to section, and a step that
  // finds nothing ends in undefined. `groupId` isn't used here: the question is looked for by its
  // id alone among all that the section yields.
  const section = checklists.current
    .find((store) => store.storeId === storeId)
    ?.data?.find(({ id }) => id === checklistId)
    ?.sections?.find(({ id }) => id === sectionId);
  return section && getAllItemsFromSection(section).find(({ id }) => id === itemId);
};
export const selectCheckListSectionItemAttachments = (
  ...args: Parameters<typeof selectChecklistSectionItemById>
) => selectChecklistSectionItemById(...args)?.attachments ?? emptyArray;

/**
 * The total and the completed count both build on this, so the sections are flattened once per
 * change and not for each count.
 */
const selectAllChecklistItems = createSelector([selectChecklistSections], (sections) =>
  sections.flatMap((section) => getAllItemsFromSection(section)),
);
export const selectTotalChecklistItemsNumber = (state: TStateWithUser, id: number) =>
  selectAllChecklistItems(state, id).length;
/**
 * V2 in a name doesn't tell the storage: this one reads the list storage, whereas
 * `selectSectionByIdV2` reads the dynamic one.
 */
export const selectCompletedChecklistItemsNumberV2 = createSelector(
  [selectAllChecklistItems],
  (items) => items.filter(isItemCompleted).length,
);
/**
 * A routine that is unknown or has no questions compares 0 with 0 and counts as completed.
 */
export const selectIsAllItemsCompletedV2 = (state: TStateWithUser, id: number) =>
  selectCompletedChecklistItemsNumberV2(state, id) === selectTotalChecklistItemsNumber(state, id);
/**
 * `every` is true for an empty list, so a section without questions counts as completed and is
 * passed over when the next open one is sought.
 */
const isSectionCompleted = (section: TChecklistSection) =>
  getAllItemsFromSection(section).every(isItemCompleted);
/** Where to go on once a section is done: the next one that isn't, the first ones coming last. */
export const selectNextOpenSection = createSelector(
  [selectChecklistSections, (_state: unknown, _id: number, sectionId: number) => sectionId],
  (sections, sectionId) => {
    const index = sections.findIndex(({ id }) => id === sectionId);
    // Turns the list so that it starts at the current section. With sections 1, 2, 3, 4 and
    // section 3 just done, the order is 3, 4, 1, 2, and the search runs through 4, 1 and 2.
    const [section, ...others] = [...sections.slice(index), ...sections.slice(0, index)];
    // Undefined has two meanings here: the current section still has open questions, or there is
    // no other open one.
    return section && isSectionCompleted(section)
      ? others.find((other) => !isSectionCompleted(other))
      : undefined;
  },
);
/** A share from 0 to 1; not a number for a section without questions. */
export const selectRateOfCompletedItemsV2 = createSelector(
  [selectChecklistSectionItems],
  (items) => items.filter(isItemCompleted).length / items.length,
);

// The assigned restaurant's routines in the dynamic storage

const dataOf = (state: TStateWithUser, type: ETypeChecklist): TRoutineStoreData | undefined => {
  // Without an assigned restaurant, or before it has data of this kind, the result is undefined.
  // The selectors built on this pass that on or put an empty value in its place.
  const storeId = selectAssignedStoreId(state);
  return storeId ? state.checklists[getStateKey(type)][storeId] : undefined;
};
export const selectMandatoryRoutinesByStoreId = (state: TStateWithUser) =>
  dataOf(state, ETypeChecklist.MANDATORY_ROUTINE);
export const selectSuccessRoutinesByStoreId = (state: TStateWithUser) =>
  dataOf(state, ETypeChecklist.SUCCESS_ROUTINE);
/**
 * Follows the kind the user has turned to. Whatever builds on this can lose its routine when the
 * kind changes, even though the data is still stored; `dataOf` with a fixed kind doesn't.
 */
const selectData = (state: TStateWithUser) => dataOf(state, selectRoutineDataType(state));

/**
 * Made once, as the adapter selectors memoise on the table's reference. A new empty table per call
 * would make them give a new empty list each time.
 */
const nothing = {
  checklists: checklistAdapter.getInitialState(),
  sections: sectionsAdapter.getInitialState(),
  groups: groupsAdapter.getInitialState(),
  items: itemsAdapter.getInitialState(),
};
type TSelectData = (state: TStateWithUser) => TRoutineStoreData | undefined;
/**
 * Binds the adapter's selectors, such as `selectAll` and `selectById`, to the whole state, so that
 * callers needn't find the table first. The three functions below do the same for the other
 * tables.
 */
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
 * Each call makes its own set of memoised selectors, so reading one kind doesn't disturb what is
 * remembered for the other.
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
  // "12,MANDATORY_ROUTINE" gives the number 12 and the mandatory kind. Any other text after the
  // comma, or none at all, is read as a success routine.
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
  return dataOf(state, type)?.completedSections[id];
}
/**
 * Falls back to the success routines only when the current kind has no data at all for the
 * restaurant. If it has data but not this id, the result is undefined.
 */
export const selectCheckListItemById = (state: TStateWithUser, id: number) =>
  (selectData(state) ?? selectSuccessRoutinesByStoreId(state))?.checklistAdapter.entities[id];
export const selectCountCompletedChecklistItem = (state: TStateWithUser, id: number) =>
  selectData(state)?.completedSections[id];
export const selectSectionByIdV2 = (state: TStateWithUser, key: string) =>
  selectData(state)?.sectionsAdapter.entities[key];
export const selectItemById = (state: TStateWithUser, key: string) =>
  selectData(state)?.itemsAdapter.entities[key];
export const selectCheckListSectionItemAttachmentsV2 = (state: TStateWithUser, key: string) =>
  selectItemById(state, key)?.attachments ?? emptyArray;

const { selectAll: selectAllItems } = readItems(selectData);
/**
 * `selectAllItems` gives an empty list when there is no data. Undefined is put in its place, so
 * that the selectors below can tell "not loaded" from "no questions".
 */
const selectOwnItems = (state: TStateWithUser) =>
  selectData(state) ? selectAllItems(state) : undefined;
/**
 * `createSelector` passes every argument to each input selector; these three pick the second one,
 * each with its own type.
 */
const selectArgument = (_state: unknown, argument?: number | string) => argument;
const selectChecklistId = (_state: unknown, id?: number) => id;
const selectKey = (_state: unknown, key?: string) => key;

/**
 * Undefined means no id or no data. An id that no question belongs to gives an empty list.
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
 * Keyed by the group record in the store. Once the store holds another record for the group, the
 * earlier join is no longer found and can be collected.
 */
const joinedGroups = new WeakMap<TChecklistGroup, TChecklistGroup>();
/** The group with its questions as they stand now; the same record until one of them changes. */
export function selectGroupItems(state: TStateWithUser, key: string): TChecklistGroup | undefined {
  const data = selectData(state);
  const group = data?.groupsAdapter.entities[key];
  if (!data || !group) return undefined;
  // The group's own questions serve only for their ids and order; the current ones are taken from
  // the item table. One that the table lacks is dropped.
  const items = group.items.flatMap(
    ({ id }) => data.itemsAdapter.entities[setKeyWithIds(key, id)] ?? [],
  );
  const last = joinedGroups.get(group);
  if (last?.items.every((item, index) => item === items[index])) return last;
  // A copy, because the stored group belongs to the store and is also the key of the cache.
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
 * Counts by the stored `isItemCompleted` flag, whereas the list storage counts with the rule
 * function of the same name. No questions gives undefined, not 0 of 0.
 */
const countItems = (items: readonly TChecklistItem[] | undefined) =>
  items?.length
    ? countsOf(items.length, items.filter((item) => item.isItemCompleted).length)
    : undefined;

/**
 * The prefix in `selectItemsByIncludeKey` ends in an underscore, so section "12_3" takes in
 * "12_3_7" but not "12_31_7".
 */
export const selectSectionItemsCompleted = createSelector([selectItemsByIncludeKey], (items) => {
  if (!items?.length) return undefined;
  // Snoozed questions and follow-ups whose condition isn't met don't count. Of 5 questions with
  // one snoozed, one such follow-up and 2 of the others answered, the result is 3 items, 2
  // completed.
  const asked = items.filter(
    ({ dependency, snooze }) =>
      !snooze && (!dependency?.status || dependency.status === EStatusDependency.FULFILLED),
  );
  // Questions exist but none is asked: this gives 0 of 0, so that undefined keeps meaning that
  // there are no questions.
  return countItems(asked) ?? countsOf(0, 0);
});
/** Of a group, all questions count, asked or not. */
export const selectGroupItemsCompleted = createSelector(
  [selectOwnItems, selectArgument],
  (items, id) => (id ? countItems(items?.filter(({ groupId }) => groupId === id)) : undefined),
);
/**
 * Takes only questions whose flag is exactly false, so one without a flag is left out. A
 * dependency without a status keeps a question out here, whereas `selectSectionItemsCompleted`
 * counts it.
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
  // The first match in the table's order wins. A routine due at this very moment still counts, and
  // one without a due date never does, as comparing with NaN is false. The clock isn't part of the
  // state, so the passing of time shows only when the selector runs again.
  const active = selectMandatoryCheckListAll(state).find(
    ({ status, dueDate, submitTimestamp }) =>
      (status === CHECKLIST_STATUS_NOT_STARTED || status === CHECKLIST_STATUS_IN_PROGRESS) &&
      !submitTimestamp &&
      now() <= Date.parse(dueDate ?? ''),
  );
  return active?.id === id;
}

/**
 * Remembers by the sequence of ids: 4, 7 gives the same array each time, and 7, 4 another one. The
 * array is shared between callers and mustn't be changed.
 */
const idsOf = weakMapMemoize((...ids: number[]) => ids);

/** The follow-ups that an answer has led to and nobody has put off. Equal lists are the same record. */
export const getAskedFollowUps = (
  ids: readonly number[],
  find: (id: number) => TChecklistItem | undefined,
) =>
  idsOf(
    ...ids.filter((id) => {
      // A follow-up that can't be found is left out, since its missing status doesn't equal the
      // fulfilled one.
      const item = find(id);
      return item?.dependency?.status === EStatusDependency.FULFILLED && !item.snooze;
    }),
  );

/** The follow-ups that are asked because of the answer of the question with this key. */
export function selectDependentIdsByIdParent(state: TStateWithUser, key?: string) {
  const items = selectData(state)?.itemsAdapter.entities;
  const parent = key ? items?.[key] : undefined;
  // Undefined says that the question is unknown or has no follow-ups; an empty list says that it
  // has some but none is asked now.
  if (!items || !parent?.dependents) return undefined;
  const { checklistId, sectionId, dependents } = parent;
  // Follow-ups are looked up by the parent's routine and section and their own id, without a group
  // in the key.
  return getAskedFollowUps(
    dependents,
    (dependent) => items[setKeyWithIds(checklistId, sectionId, dependent)],
  );
}

export const selectIdItemInputTypeFirstMFT = createSelector([selectItemsByChecklistId], (items) =>
  getItemIdInputTypeWithConditions(items ?? emptyArray, [ESources.MFT, ESources.MFT_OIL]),
);
export const selectIdItemInputTypeFirstIOT = createSelector([selectItemsByChecklistId], (items) =>
  getItemIdInputTypeWithConditions(items ?? emptyArray, [ESources.IOT]),
);
/**
 * No questions gives undefined, and questions without snooze options give an empty list. The
 * history's counterpart gives an empty list in both cases.
 */
export const selectSnoozeByCheckListId = createSelector([selectItemsByChecklistId], (items) =>
  items?.length ? items.filter(({ snoozeOptions }) => snoozeOptions) : undefined,
);

// History

const noHistory: Partial<THistoryList> = noRecord;
/**
 * The id serves as a property name, so 12 and "12" lead to the same history.
 */
type THistoryKey = { storeId?: number | string };
export const selectHistoryChecklistsById = (
  state: TState,
  { storeId }: THistoryKey,
): Partial<THistoryList> => (storeId && state.checklists.history[storeId]) || noHistory;
export const selectHistoryChecklistsItems = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsById(state, key).items ?? emptyArray;
export const selectHistoryChecklistsNextOffset = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsById(state, key).nextOffset ?? 0;
export const selectHistoryChecklistsTotalElements = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsById(state, key).totalElements ?? 0;
/**
 * With 20 of 45 loaded this is false. Before the first load both sides are 0, so it is true then
 * as well.
 */
export const selectIsAllHistoryChecklistsLoaded = (state: TState, key: THistoryKey) =>
  selectHistoryChecklistsItems(state, key).length >=
  selectHistoryChecklistsTotalElements(state, key);

/**
 * One set of tables for the history's details, not split by restaurant or kind of routine.
 */
const selectHistoryData = (state: TState) => state.checklists.detailHistoryRoutines;
export const selectHistoryCheckListItemById = (state: TState, id: number) =>
  selectHistoryData(state).checklistAdapter.entities[id];
export const selectHistorySectionsItemById = (state: TState, id: number) =>
  selectHistoryData(state).sectionsAdapter.entities[id];
export const { selectAll: selectHistoryItems } = itemsAdapter.getSelectors(
  (state: TState) => selectHistoryData(state).itemsAdapter,
);
/**
 * These tables are read by plain id, so a dependent's id is used as it is. In the dynamic storage
 * the key has to be joined from routine, section and question first.
 */
export function selectDependentIdsByIdParentHistory(state: TState, id?: number) {
  const items = selectHistoryData(state).itemsAdapter.entities;
  const { dependents } = (id && items[id]) || {};
  return dependents && getAskedFollowUps(dependents, (dependent) => items[dependent]);
}
export const selectSnoozeByCheckListIdHistory = createSelector([selectHistoryItems], (items) =>
  items.filter(({ snoozeOptions }) => snoozeOptions),
);

// The offline queue

type TUserPending = TChecklistsState['pending'][string];
const noPending: TUserPending = noRecord;
export const selectUserPendingData = (state: TStateWithUser): TUserPending =>
  state.checklists.pending[selectUserId(state) ?? ''] ?? noPending;
/**
 * The queue is split by user and then by restaurant, so this shows only what the current user has
 * waiting for the assigned one. Undefined means that there is no entry.
 */
export const selectStorePendingData = (state: TStateWithUser) =>
  selectUserPendingData(state)[selectAssignedStoreId(state) ?? ''];
/**
 * Goes by the full address instead of the profile, so it can also find a routine of another
 * restaurant than the assigned one.
 */
export const selectPendingChecklist = (state: TState, address: TPendingAddress) =>
  findPending(state.checklists.pending, address);
/** The routines that were submitted and are still waiting to be sent. */
export const selectPendingSubmittedChecklists = createSelector(
  [selectStorePendingData],
  (records): TPendingChecklist[] =>
    records ? Object.values(records).filter((record) => isSubmitted(record)) : emptyArray,
);

// Requests that run

export const selectIsChecklistsFetching = ({ loading }: TStateWithLoading) =>
  selectLoadingStatus(loading, [
    'FETCH_CHECKLISTS',
    'FETCH_CHECKLISTS_V2',
    'FETCH_POINT_REFERENCE',
  ]);
/**
 * Leaves out `FETCH_CHECKLISTS`, so a running request of that name shows in
 * `selectIsChecklistsFetching` but not here.
 */
export const selectIsChecklistsFetchingV2 = ({ loading }: TStateWithLoading) =>
  selectLoadingStatus(loading, ['FETCH_CHECKLISTS_V2', 'FETCH_POINT_REFERENCE']);
export const selectIsHistoryChecklistsFetching = ({ loading }: TStateWithLoading) =>
  selectLoadingStatus(loading, ['FETCH_HISTORY_CHECKLISTS']);
export const selectIsSetChecklistItemPropertyLoading = ({ loading }: TStateWithLoading) =>
  selectLoadingStatus(loading, ['SET_CHECKLIST_ITEM_PROPERTY']);
/**
 * Saving an answer is tracked under two request names, and each selector sees only its own. A
 * screen has to watch the one that belongs to the action it dispatches.
 */
export const selectIsSetChecklistItemPropertyV2Loading = ({ loading }: TStateWithLoading) =>
  selectLoadingStatus(loading, ['SET_CHECKLIST_ITEM_PROPERTY_ADAPTER']);
export const selectIsSubmitChecklistLoading = ({ loading }: TStateWithLoading) =>
  selectLoadingStatus(loading, ['SUBMIT_CHECKLIST']);
export const selectIsSubmitChecklistV2Loading = ({ loading }: TStateWithLoading) =>
  selectLoadingStatus(loading, ['SUBMIT_CHECKLIST_V2']);
